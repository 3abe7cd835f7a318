#include "minigames/zuzariro/board/BoardEffects.h"

#include <algorithm>

#include "engine/particles/ParticleEffect.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/view/ParticleSpawner.h"
#include "minigames/zuzariro/board/BoardVibrations.h"
#include "minigames/zuzariro/board/MinigameSwapCameraController.h"
#include "minigames/zuzariro/pieces/BoardPictures.h"
#include "minigames/zuzariro/pieces/MinigameSwapConstants.h"

namespace
{
using Constants = MinigameSwapConstants;
constexpr int BehindSpecialPieces = Constants::TOKEN_POWERUP_LIGHTBALL_ACTIVATED_SPRITE_ORDER - 1; // that appear or go off
constexpr Color Gold = Color::FromHex(0xFFF3C2);

const Template FlashTemplate{"MatchFlash", [](SceneObject& parent)
{
    return parent.AddChild("Flash").Add<SpriteView>();
}};

const Template BurstTemplate{"MatchBurst", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Burst");
    const auto spawner = object.Add<ParticleSpawner>();
    spawner->ParticleSystem = object.Add<ParticleEffect>();
    spawner->ParticleSystem->SetOrder(Constants::EffectOrder);
    return spawner;
}};

// Drawn flying up, with its trail behind it.
const Template RocketHalfTemplate{"MatchRocketHalf", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("RocketHalf");
    const auto trail = object.AddChild("Trail").Add<SpriteView>();
    trail->SetSprite("match/rocket_trail");
    trail->SetSize({1.12f, 3.3f});
    trail->Object().SetLocalPosition({0, -1.65f});
    trail->SetOrder(Constants::TOKEN_POWERUP_ROCKET_ACTIVATED_SPRITE_ORDER - 1);
    const auto half = object.AddChild("Half").Add<SpriteView>();
    half->SetSprite("match/rocket_half");
    half->SetOrder(Constants::TOKEN_POWERUP_ROCKET_ACTIVATED_SPRITE_ORDER);
    return &object;
}};
} // namespace

void BoardEffects::OnCreate()
{
    _vibrations = Object().Add<BoardVibrations>();
    _audioSource = Object().Add<AudioSource>();
}

void BoardEffects::Show(const std::vector<BoardEvent>& events)
{
    for (const BoardEvent& event : events)
    {
        Show(event);
        _vibrations->Feel(event);
    }
}

void BoardEffects::Show(const BoardEvent& event)
{
    const Vector2 place = BoardPictures::InWorld(event.place);
    switch (event.kind)
    {
    case BoardEvent::Swapped:
    {
        Play("match_swap");
        const auto trail = ObjectPool::Take<SpriteView>(FlashTemplate, *_sky, place, {0, 0, event.isUpright ? 90.0f : 0.0f});
        trail->SetSprite("match/swap_trail");
        trail->SetSize({2.24f, 0.96f});
        trail->SetOrder(Constants::TOKEN_PIECE_SPRITE_ORDER - 2);
        trail->SetColor(Color::White().WithAlpha(0));
        Sequence().Append(FadeTo(trail, 1, 0.07f).SetEase(Ease::Linear)).Append(FadeTo(trail, 0, 0.07f).SetEase(Ease::Linear))
            .AppendCallback([trail] { ObjectPool::Return(trail); }).Start(this);
        return;
    }
    case BoardEvent::SwappedBack: return Play("match_back");
    case BoardEvent::Matched: return Play("match_match", std::min(2.0f, 1 + 0.06f * static_cast<float>(event.amount - 1)));
    case BoardEvent::Created:
        Flash("effects/fx_glow", place, 1.2f, 3.6f, 0.45f, Color::FromHex(0xD9FFE2));
        Flash("match/fx_ring", place, 0.8f, 2.1f, 0.35f);
        return Burst(place, {Gold}, 6, 1);
    case BoardEvent::Cleared:
        Flash("match/fx_ring", place, 0.5f, 1.2f, 0.25f, BoardPictures::ColorOf(event.type).WithAlpha(0.75f));
        return Burst(place, {BoardPictures::ColorOf(event.type)}, 7, 0.55f);
    case BoardEvent::RocketSetOff: return ShowRocket(event);
    case BoardEvent::TNTSetOff: return ShowExplosion(event);
    case BoardEvent::PropellerSetOff:
        Play("match_propeller");
        Flash("match/fx_ring", place, 0.4f, 1.04f, 0.35f);
        return Flash("match/fx_ring", place, 0.6f, 1.7f, 0.35f);
    case BoardEvent::PropellerArrived:
        Flash("match/fx_ring", place, 0.6f, 1.7f, 0.35f);
        return Burst(place, {Color::White(), Color::FromHex(0xF25C62)}, 6, 0.8f);
    case BoardEvent::LightballSetOff:
        Play("match_lightball");
        return Flash("effects/fx_glow", place, 1.5f, 4.6f, 0.6f);
    case BoardEvent::MarkerSent: return ShowMarker(event);
    case BoardEvent::LightballExploded:
        CutThreads(event.place);
        FadeTo(_blackOverlay, 0, 0.5f).SetEase(Ease::Linear).Start(this);
        return Flash("match/fx_ring", place, 1.4f, event.amount > 0 ? 16.0f : 5.0f, 0.5f);
    case BoardEvent::PairJoined:
        if (event.type == MinigameSwapPieceTypes::Lightball)
        {
            Play("match_lightball");
            FadeTo(_blackOverlay, 0.75f, 0.5f).SetEase(Ease::Linear).Start(this);
        }
        return Flash("effects/fx_glow", place, 1, 4.5f, static_cast<float>(event.amount) / 60, Gold);
    case BoardEvent::TNTAndRocketCollided:
        Play("match_tnt");
        return _cameraController->StartShakeCamera();
    case BoardEvent::Shuffled: return Play("match_shuffle");
    case BoardEvent::RoundWon: return Play("ui_reward");
    default: return;
    }
}

void BoardEffects::ShowRocket(const BoardEvent& event)
{
    constexpr float distance = 20 * BoardPictures::Scale;
    const Vector2 place = BoardPictures::InWorld(event.place);
    Play("match_rocket");
    Flash("effects/fx_glow", place, 1.5f, 3.3f, 0.3f, Gold);
    ShowLine(place, event.isUpright);
    for (const float side : {1.0f, -1.0f})
    {
        const float angle = (event.isUpright ? 0.0f : 90.0f) + (side > 0 ? 0.0f : 180.0f);
        const Vector2 way = event.isUpright ? Vector2{0, side} : Vector2{-side, 0};
        const auto half = ObjectPool::Take<SpriteView>(RocketHalfTemplate, *_sky, place, {0, 0, angle});
        MoveTo(half->Object().Parent(), place + way * distance, 1.1765f).SetEase(Ease::Linear)
            .OnComplete([half] { ObjectPool::Return(half); }).Start(this);
    }
}

// Across the whole board.
void BoardEffects::ShowLine(Vector2 place, bool isUpright)
{
    const Vector2 middle = isUpright ? Vector2{place.x, BoardPictures::Middle.y} : Vector2{BoardPictures::Middle.x, place.y};
    const auto line = ObjectPool::Take<SpriteView>(FlashTemplate, *_sky, middle, {0, 0, isUpright ? 90.0f : 0.0f});
    line->SetSprite("match/fx_line");
    line->SetSize({10.36f, 1.4f});
    line->SetOrder(Constants::RocketLineOrder);
    line->SetColor(Color::FromHex(0xFFE9A8, 0.5f));
    FadeTo(line, 0, 0.6f).SetEase(Ease::InQuad).OnComplete([line] { ObjectPool::Return(line); }).Start(this);
}

void BoardEffects::ShowExplosion(const BoardEvent& event)
{
    const Vector2 place = BoardPictures::InWorld(event.place);
    const float size = event.amount > 2 ? 1.8f : 1;
    Play("match_tnt");
    _cameraController->StartShakeCamera();
    Burst(place, {Color::White()}, 12, 1.2f * size, "match/smoke", 1.3f * size);
    Flash("match/boom", place, 2 * size, 5.4f * size, 0.4f);
    Flash("match/fx_ring", place, 1, 6.4f * size, 0.4f, Gold);
    Burst(place, {Color::FromHex(0xFFCB47), Color::FromHex(0xFF9A3D), Color::FromHex(0xF25C62), Color::White()}, 24, 3.2f * size);
}

void BoardEffects::ShowMarker(const BoardEvent& event)
{
    const Vector2 from = BoardPictures::InWorld(event.place);
    const Vector2 to = BoardPictures::InWorld(event.goal);
    const Vector2 way = to - from;
    const float angle = std::atan2(way.y, way.x) * 57.29578f;
    const auto thread = ObjectPool::Take<SpriteView>(FlashTemplate, *_sky, (from + to) / 2, {0, 0, angle});
    thread->SetSprite("match/marker_thread");
    thread->SetSize({std::max(0.1f, way.Length() - 0.6f), 0.34f});
    thread->SetOrder(BehindSpecialPieces - 1);
    thread->SetColor(Color::FromHex(0xCFEBFF));
    _threads.push_back({event.place, thread});
    const auto marker = ObjectPool::Take<SpriteView>(FlashTemplate, *_sky, from, {0, 0, angle});
    marker->SetSprite("match/marker");
    marker->SetSize({0.96f, 0.96f});
    marker->SetOrder(BehindSpecialPieces + 2);
    marker->SetColor(Color::White());
    MoveTo(Ref<SpriteView>(marker), to, 0.11f).SetEase(Ease::Linear).OnComplete([marker] { ObjectPool::Return(marker); }).Start(this);
}

void BoardEffects::CutThreads(Vector2 lightball)
{
    for (const Thread& thread : _threads)
        if (thread.lightball == lightball)
            FadeTo(thread.view, 0, 0.25f).SetEase(Ease::Linear).OnComplete([view = thread.view] { ObjectPool::Return(view); }).Start(this);
    std::erase_if(_threads, [lightball](const Thread& thread) { return thread.lightball == lightball; });
}

void BoardEffects::Play(const std::string& sound, float pitch)
{
    _audioSource->Pitch = pitch;
    _audioSource->PlayOneShot(sound);
}

void BoardEffects::Flash(const Sprite& sprite, Vector2 place, float from, float to, float seconds, Color color)
{
    const auto flash = ObjectPool::Take<SpriteView>(FlashTemplate, *_sky, place);
    flash->SetSprite(sprite);
    flash->SetSize({1, 1});
    flash->SetOrder(sprite == Sprite("effects/fx_glow") ? BehindSpecialPieces : Constants::EffectOrder);
    flash->SetColor(color);
    flash->Object().SetLocalScale(from);
    ScaleTo(Ref<SpriteView>(flash), to, seconds).Start(this);
    FadeTo(flash, 0, seconds).SetEase(Ease::InQuad).OnComplete([flash] { ObjectPool::Return(flash); }).Start(this);
}

void BoardEffects::Burst(Vector2 place, std::vector<Color> colors, int count, float distance, const Sprite& picture, float size)
{
    const auto burst = ObjectPool::Take<ParticleSpawner>(BurstTemplate, *_sky, place);
    burst->ParticleSystem->Settings = {.Picture = picture,
                                       .Burst = count,
                                       .Speed = {distance * 2, distance * 3.2f},
                                       .Gravity = 3,
                                       .Drag = 0.9f,
                                       .Life = {0.35f, 0.55f},
                                       .Size = {size / 2, size},
                                       .Colors = std::move(colors),
                                       .Rotation = {0, 360}};
    burst->PlayParticle(1);
}
