/*
 * Moves one object by the tracks of a clip and remembers how it stood before. The constructor
 * records the resting state. Show samples the tracks that have keys and hands the results to the
 * setters, which note them in _now and write them to the object on top of the rest. Begin copies
 * _now to _from, so a new clip starts from the pose last shown.
 */
#include "engine/clips/ClipPart.h"

#include "engine/render/SpriteView.h"
#include "engine/ui/Image.h"

namespace
{
// The first key that is still to come.
template <class T>
std::size_t NextKey(const std::vector<Key<T>>& keys, float time)
{
    std::size_t next = 0;
    // Needs keys in order of time. A key counts as passed at its own moment: with keys at 0.1 and
    // 0.4, time 0.1 gives 1.
    while (next < keys.size() && keys[next].Time <= time)
        ++next;
    return next;
}

template <class T>
T ValueAt(const std::vector<Key<T>>& keys, float time, T from)
{
    const std::size_t next = NextKey(keys, time);
    // Past the last key its value holds. The list must not be empty, which Show checks before it
    // calls.
    if (next == keys.size())
        return keys.back().Value;
    const float begin = next > 0 ? keys[next - 1].Time : 0;
    const T before = next > 0 ? keys[next - 1].Value : from;
    const auto& key = keys[next];
    // The later key's ease shapes the way to it. Between keys at 0.1 and 0.4, time 0.25 gives the
    // ease (0.25 - 0.1) / 0.3 = 0.5. The divisor is above zero for times from 0 on, as the next
    // key is later than the time.
    return Lerp(before, key.Value, key.By((time - begin) / (key.Time - begin)));
}

// Null before the first key.
template <class T>
const T* LastValue(const std::vector<Key<T>>& keys, float time)
{
    const std::size_t next = NextKey(keys, time);
    return next > 0 ? &keys[next - 1].Value : nullptr;
}
} // namespace

// Place, Alpha and GetSprite read _object, _visual and _group, so those three must stay declared
// ahead of the resting values.
ClipPart::ClipPart(SceneObject& object)
    : _object(&object), _visual(object.Find<Visual>()), _group(object.Find<UiGroup>()), _place(Place()),
      _angle(object.LocalAngles().z), _scale(object.LocalScale().XY()), _alpha(Alpha()), _sprite(GetSprite()),
      _order(_visual ? _visual->Order() : 0)
{
    // Alpha is kept as it is, not relative to the rest, so it can't start from a neutral value as
    // the others do.
    _now.alpha = _alpha;
}

void ClipPart::Show(const ClipTrack& track, float time)
{
    if (!track.Place.empty())
        SetPlace(ValueAt(track.Place, time, _from.place));
    if (!track.Turn.empty())
        SetTurn(ValueAt(track.Turn, time, _from.turn));
    if (!track.Scale.empty())
        SetScale(ValueAt(track.Scale, time, _from.scale));
    if (!track.Alpha.empty())
        SetAlpha(ValueAt(track.Alpha, time, _from.alpha));
    if (const auto* sprite = LastValue(track.Sprite, time))
        SetSprite(*sprite);
    if (const auto* order = LastValue(track.Order, time); order && _visual)
        _visual->SetOrder(*order);
}

void ClipPart::ReturnToRest(const ClipTrack& track)
{
    // Properties without keys are left alone, as something else may have set them.
    if (!track.Place.empty())
        SetPlace({});
    if (!track.Turn.empty())
        SetTurn(0);
    if (!track.Scale.empty())
        SetScale({1, 1});
    if (!track.Alpha.empty())
        SetAlpha(_alpha);
    if (!track.Sprite.empty())
        SetSprite(_sprite);
    if (!track.Order.empty() && _visual)
        _visual->SetOrder(_order);
}

void ClipPart::SetRestingSprite(const std::string& sprite)
{
    // Asked before _sprite changes. While a clip shows another sprite only the rest is replaced,
    // and the new one appears on the return to it.
    const bool isShown = GetSprite() == _sprite;
    _sprite = sprite;
    if (isShown)
        SetSprite(_sprite);
}

// UI elements keep their anchors.
Vector2 ClipPart::Place() const
{
    const UiRect* rectangle = _object->Rectangle();
    return rectangle ? rectangle->AnchoredPosition() : _object->LocalPosition().XY();
}

void ClipPart::SetPlace(Vector2 place)
{
    // Noted before the resting place is added, since _from must hold an offset as the keys do.
    _now.place = place;
    place += _place;
    if (UiRect* rectangle = _object->Rectangle())
        return rectangle->SetAnchoredPosition(place);
    _object->SetLocalPosition({place.x, place.y, _object->LocalPosition().z});
}

void ClipPart::SetTurn(float turn)
{
    _now.turn = turn;
    const Vector3 angles = _object->LocalAngles();
    _object->SetLocalAngles({angles.x, angles.y, _angle + turn});
}

void ClipPart::SetScale(Vector2 scale)
{
    _now.scale = scale;
    _object->SetLocalScale({_scale.x * scale.x, _scale.y * scale.y, 1});
}

float ClipPart::Alpha() const
{
    // The group goes before the visual here and in SetAlpha, so that the value read is the one
    // later written.
    if (_group)
        return _group->Alpha;
    return _visual ? _visual->Alpha() : 1;
}

void ClipPart::SetAlpha(float alpha)
{
    _now.alpha = alpha;
    if (_group)
        _group->Alpha = alpha;
    else if (_visual)
        _visual->SetAlpha(alpha);
}

Sprite ClipPart::GetSprite() const
{
    if (const auto image = _visual.As<Image>())
        return image->GetSprite();
    if (const auto view = _visual.As<SpriteView>())
        return view->GetSprite();
    return {};
}

void ClipPart::SetSprite(Sprite sprite)
{
    if (const auto image = _visual.As<Image>())
        image->SetSprite(sprite);
    else if (const auto view = _visual.As<SpriteView>())
        view->SetSprite(sprite);
}
