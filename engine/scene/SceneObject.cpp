/*
 * Keeps the tree of scene objects and works out their places. A parent owns its children through
 * unique pointers and they point back with a plain one; moving an object means taking it out with
 * LeaveParent and handing it to Adopt. Only local places are stored, and world places are computed
 * from them up the tree. Changes that can start or stop components are passed on to Lifecycle.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/core/Console.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/UiRect.h"
#include "engine/scene/World.h"

namespace
{
// Takes one element out of a vector of unique pointers.
template <class T>
std::unique_ptr<T> TakeOut(std::vector<std::unique_ptr<T>>& elements, const T& element)
{
    const auto found = std::find_if(elements.begin(), elements.end(), [&](const auto& e) { return e.get() == &element; });
    if (found == elements.end())
        return nullptr;
    auto taken = std::move(*found);
    elements.erase(found);
    return taken;
}

bool IsNear(Vector3 a, Vector3 b)
{
    // The tolerance grows with the first vector: for a length of 2 it is 0.00002.
    return Distance(a, b) <= 1e-5f * a.Length();
}
} // namespace

SceneObject* SceneObject::ComponentOwner::current = nullptr;

SceneObject::~SceneObject()
{
    // The last added goes first, as members do; all of them may still speak to this object.
    while (!_children.empty())
        _children.pop_back();
    while (!_components.empty())
        _components.pop_back();
}

bool SceneObject::IsActive() const
{
    for (auto* object = this; object; object = object->_parent)
        if (!object->_isActiveSelf)
            return false;
    return true;
}

void SceneObject::SetActive(bool isActive)
{
    if (_isActiveSelf == isActive)
        return;
    _isActiveSelf = isActive;
    // Below an inactive parent the switch has no effect yet; it is kept and counts once the
    // parents are active.
    if (!_parent || _parent->IsActive())
        Lifecycle::Refresh(*this);
}

void SceneObject::Destroy()
{
    if (IsDestroyed())
        return;
    if (!_parent)
        return Console::Error("The root of a scene can't be destroyed");
    // Leaving the parent right away hides the object from ChildCount and FindChild, while its
    // memory passes to Lifecycle.
    Lifecycle::Destroy(*this, LeaveParent());
}

void SceneObject::SurviveSceneLoads()
{
    if (!IsInside(World::PersistentRoot()))
        SetParent(World::PersistentRoot());
}

void SceneObject::SetParent(SceneObject& parent, bool keepWorldPlace)
{
    if (&parent == _parent || IsDestroyed())
        return;
    // IsInside is also true for the object itself, so this refuses both itself and its descendants
    // as parents; either would close a circle.
    if (!_parent || parent.IsInside(*this))
        return Console::Error("\"" + _name + "\" can't hang below \"" + parent.Name() + "\"");
    if (parent.IsDestroyed())
        return Destroy();

    // Activity and place both depend on the old parents, so they are read before the move.
    const bool wasActive = IsActive();
    const Matrix place = keepWorldPlace ? WorldMatrix() : Matrix{};
    parent.Adopt(LeaveParent());
    if (keepWorldPlace)
        MoveTo(place);
    if (IsActive() != wasActive)
        Lifecycle::Refresh(*this);
}

SceneObject& SceneObject::AddChild(std::string name)
{
    std::unique_ptr<SceneObject> child(new SceneObject(std::move(name)));
    SceneObject& added = *child;
    if (IsDestroyed())
        added.MarkDestroyed();
    Adopt(std::move(child));
    return added;
}

int SceneObject::ChildCount() const
{
    return static_cast<int>(_children.size());
}

SceneObject& SceneObject::Child(int index) const
{
    // A negative index turns into a huge unsigned number, so at() throws for it just as for one
    // past the end.
    return *_children.at(static_cast<std::size_t>(index));
}

std::vector<Ref<SceneObject>> SceneObject::Children() const
{
    std::vector<Ref<SceneObject>> children;
    for (const auto& child : _children)
        children.push_back(child.get());
    return children;
}

// Depth first: with children A and X, and another X below A, the one below A is found.
Ref<SceneObject> SceneObject::FindChild(std::string_view name) const
{
    for (const auto& child : _children)
    {
        if (child->_name == name)
            return child.get();
        if (auto found = child->FindChild(name))
            return found;
    }
    return nullptr;
}

int SceneObject::SiblingIndex() const
{
    if (!_parent)
        return 0;
    const auto& siblings = _parent->_children;
    const auto self = std::find_if(siblings.begin(), siblings.end(), [this](const auto& s) { return s.get() == this; });
    return self == siblings.end() ? 0 : static_cast<int>(self - siblings.begin());
}

// The index counts among the siblings without this object: in A, B, C, moving A to 1 gives B, A,
// C, and 5 is clamped to 2. A destroyed object has already left the list, so without the check a
// null pointer would be inserted.
void SceneObject::SetSiblingIndex(int index)
{
    if (!_parent || IsDestroyed())
        return;
    auto& siblings = _parent->_children;
    auto self = TakeOut(siblings, *this);
    index = std::clamp(index, 0, static_cast<int>(siblings.size()));
    siblings.insert(siblings.begin() + index, std::move(self));
}

void SceneObject::SetAsLastSibling()
{
    if (_parent)
        SetSiblingIndex(_parent->ChildCount());
}

bool SceneObject::IsInside(const SceneObject& ancestor) const
{
    for (auto* object = this; object; object = object->_parent)
        if (object == &ancestor)
            return true;
    return false;
}

Vector3 SceneObject::LocalPosition() const
{
    // With a rectangle, x and y come from it and only z from the stored position.
    return _rectangle ? Vector3(_rectangle->LocalPivotPosition(), _localPosition.z) : _localPosition;
}

void SceneObject::SetLocalPosition(Vector3 position)
{
    _localPosition = position;
    if (_rectangle)
        _rectangle->SetLocalPivotPosition(position.XY());
}

Vector3 SceneObject::Position() const
{
    return WorldMatrix().origin;
}

void SceneObject::SetPosition(Vector3 position)
{
    SetLocalPosition(_parent ? _parent->WorldMatrix().Inverse().Apply(position) : position);
}

Vector3 SceneObject::Angles() const
{
    return WorldMatrix().Angles();
}

void SceneObject::SetAngles(Vector3 angles)
{
    const Vector3 parentAngles = _parent ? _parent->Angles() : Vector3{};
    // Below an unturned parent the angles are stored as given, so 720 stays 720; the way through
    // matrices would lose the full turns.
    if (parentAngles == Vector3{})
        return SetLocalAngles(angles);
    const Matrix parentTurn = Matrix::FromPlace({}, parentAngles, {1, 1, 1});
    SetLocalAngles((parentTurn.Inverse() * Matrix::FromPlace({}, angles, {1, 1, 1})).Angles());
}

Vector3 SceneObject::Scale() const
{
    return WorldMatrix().Scale();
}

Matrix SceneObject::LocalMatrix() const
{
    return Matrix::FromPlace(LocalPosition(), _localAngles, _localScale);
}

Matrix SceneObject::WorldMatrix() const
{
    // A world place replaces the whole chain above this object, and its children build on the
    // result.
    if (_worldPlace)
        return _worldPlace->WorldMatrix();
    return _parent ? _parent->WorldMatrix() * LocalMatrix() : LocalMatrix();
}

void SceneObject::MoveTo(const Matrix& worldPlace)
{
    const Matrix parentPlace = _parent->WorldMatrix();
    const Matrix place = parentPlace.Inverse() * worldPlace;
    SetLocalPosition(place.origin);

    // Angles and scale are only taken apart where they change: full turns stay what they were.
    const Matrix current = LocalMatrix();
    // The axes hold turn and scale together. Local angles of 360 and 0 give nearly the same axes,
    // so 360 survives a move between unturned parents.
    if (IsNear(place.axisX, current.axisX) && IsNear(place.axisY, current.axisY) && IsNear(place.axisZ, current.axisZ))
        return;
    _localAngles = place.Angles();
    _localScale = place.Scale();
}

Component* SceneObject::Attach(std::unique_ptr<Component> component)
{
    Component* attached = component.get();
    // It is listed before Lifecycle hears of it, so callbacks that run from Refresh already find
    // it among the components.
    _components.push_back(std::move(component));
    if (IsDestroyed())
        Lifecycle::MarkDestroyed(*attached);
    else
        Lifecycle::Refresh(*attached);
    return attached;
}

std::unique_ptr<Component> SceneObject::Detach(const Component& component)
{
    return TakeOut(_components, component);
}

void SceneObject::Adopt(std::unique_ptr<SceneObject> child)
{
    child->_parent = this;
    _children.push_back(std::move(child));
}

// Needs a parent. The pointer to it is not cleared: Adopt overwrites it on a move, while a
// destroyed object still names the parent it left, which is why SiblingIndex may not find it
// there.
std::unique_ptr<SceneObject> SceneObject::LeaveParent()
{
    return TakeOut(_parent->_children, *this);
}
