#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Matrix.h"
#include "engine/core/Ref.h"
#include "engine/scene/Component.h"

class UiRect;

// Decides the whole place of an object, as a canvas does that follows its camera.
class WorldPlace
{
public:
    virtual ~WorldPlace() = default;
    virtual Matrix WorldMatrix() const = 0;
};

// A thing in the scene: a place, children in order, and components.
class SceneObject final : public Referable
{
public:
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    int Layer() const { return _layer; } // 0 to 31, for collider queries
    void SetLayer(int layer) { _layer = layer; }
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }

    bool IsActiveSelf() const { return _isActiveSelf; }
    bool IsActive() const; // with all its parents
    void SetActive(bool isActive);

    // Disables and destroys at the end of the frame; references test as empty from now on.
    void Destroy();
    void SurviveSceneLoads();

    // Hierarchy. The topmost objects of a scene hang below its root, which has no parent.
    Ref<SceneObject> Parent() const { return _parent; }
    void SetParent(SceneObject& parent, bool keepWorldPlace = true);
    SceneObject& AddChild(std::string name);
    int ChildCount() const;               // without destroyed ones
    SceneObject& Child(int index) const;  // likewise
    std::vector<Ref<SceneObject>> Children() const;
    Ref<SceneObject> FindChild(std::string_view name) const; // at any depth, first in order
    int SiblingIndex() const;
    void SetSiblingIndex(int index); // clamped
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();
    bool IsInside(const SceneObject& ancestor) const; // also true for the object itself

    // Components.
    template <class T, class... Args>
    Ref<T> Add(Args&&... args)
    {
        ComponentOwner owner(*this);
        return Ref<T>(static_cast<T*>(Attach(std::make_unique<T>(std::forward<Args>(args)...))));
    }
    template <class T>
    Ref<T> Find() const;
    template <class T>
    Ref<T> FindInParents() const; // beginning with this object
    template <class T>
    Ref<T> FindInChildren() const; // beginning with this object; also inactive ones
    template <class T>
    Ref<T> FindActiveInChildren() const; // enabled ones on active objects
    template <class T>
    std::vector<Ref<T>> FindAllInChildren() const;
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    // Place. Angles in degrees; local angles keep full turns.
    Vector3 LocalPosition() const;
    void SetLocalPosition(Vector3 position);
    Vector3 LocalAngles() const { return _localAngles; }
    void SetLocalAngles(Vector3 angles) { _localAngles = angles; }
    Vector3 LocalScale() const { return _localScale; }
    void SetLocalScale(Vector3 scale) { _localScale = scale; }
    void SetLocalScale(float scale) { _localScale = {scale, scale, scale}; }

    Vector3 Position() const;
    void SetPosition(Vector3 position);
    Vector3 Angles() const;
    void SetAngles(Vector3 angles);
    Vector3 Scale() const;

    Matrix LocalMatrix() const;
    Matrix WorldMatrix() const;

    // The object's UI rectangle, or null.
    UiRect* Rectangle() const { return _rectangle; }
    void SetWorldPlace(const WorldPlace* place) { _worldPlace = place; }

    ~SceneObject() override;

private:
    friend class World;
    friend class Lifecycle;
    friend class Component;
    friend class UiRect;
    friend class Renderer;

    // Lets Component's constructor know its object.
    struct ComponentOwner
    {
        explicit ComponentOwner(SceneObject& object) : previous(std::exchange(current, &object)) {}
        ~ComponentOwner() { current = previous; }
        SceneObject* previous;
        static SceneObject* current;
    };

    explicit SceneObject(std::string name) : _name(std::move(name)) {}
    Component* Attach(std::unique_ptr<Component> component);
    std::unique_ptr<Component> Detach(const Component& component);
    void Adopt(std::unique_ptr<SceneObject> child);
    std::unique_ptr<SceneObject> LeaveParent();
    void MoveTo(const Matrix& worldPlace);

    std::string _name;
    std::string _tag;
    int _layer = 0;
    bool _isActiveSelf = true;
    SceneObject* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;
    std::vector<std::unique_ptr<Component>> _components;

    Vector3 _localPosition;
    Vector3 _localAngles;
    Vector3 _localScale{1, 1, 1};
    UiRect* _rectangle = nullptr;
    const WorldPlace* _worldPlace = nullptr;
};

template <class T>
Ref<T> SceneObject::Find() const
{
    for (const auto& component : _components)
        if (auto* found = dynamic_cast<T*>(component.get()))
            return found;
    return nullptr;
}

template <class T>
Ref<T> SceneObject::FindInParents() const
{
    for (auto* object = this; object; object = object->_parent)
        if (auto found = object->Find<T>())
            return found;
    return nullptr;
}

template <class T>
Ref<T> SceneObject::FindInChildren() const
{
    if (auto found = Find<T>())
        return found;
    for (const auto& child : _children)
        if (auto found = child->FindInChildren<T>())
            return found;
    return nullptr;
}

template <class T>
Ref<T> SceneObject::FindActiveInChildren() const
{
    if (!_isActiveSelf)
        return nullptr;
    for (const auto& component : _components)
        if (component->IsEnabled())
            if (auto* found = dynamic_cast<T*>(component.get()))
                return found;
    for (const auto& child : _children)
        if (auto found = child->FindActiveInChildren<T>())
            return found;
    return nullptr;
}

template <class T>
std::vector<Ref<T>> SceneObject::FindAllInChildren() const
{
    std::vector<Ref<T>> all;
    for (const auto& component : _components)
        if (auto* found = dynamic_cast<T*>(component.get()))
            all.push_back(found);
    for (const auto& child : _children)
        for (auto found : child->FindAllInChildren<T>())
            all.push_back(found);
    return all;
}
