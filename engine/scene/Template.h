#pragma once
#include <functional>
#include <string>
#include <utility>

#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"

// What a scene object is made of: a name and a function that builds it below a parent. It is a
// value that fields can hold; the name tells templates apart, so a name belongs to one template.
class Template
{
public:
    Template() = default;

    // The function takes the parent and returns the new object, or any component of it.
    template <class Function>
    Template(std::string name, Function build)
        : _name(std::move(name)), _build([build = std::move(build)](SceneObject& parent) { return ObjectOf(build(parent)); })
    {
    }

    const std::string& Name() const { return _name; }
    explicit operator bool() const { return static_cast<bool>(_build); }
    bool operator==(const Template& other) const { return _name == other._name; }

private:
    friend SceneObject& Build(const Template&, SceneObject&);

    static SceneObject* ObjectOf(SceneObject& object) { return &object; }
    static SceneObject* ObjectOf(SceneObject* object) { return object; }
    static SceneObject* ObjectOf(Ref<SceneObject> object) { return &*object; }
    static SceneObject* ObjectOf(Component* component) { return &component->Object(); }
    template <class T>
    static SceneObject* ObjectOf(const Ref<T>& component)
    {
        return &component->Object();
    }

    std::string _name;
    std::function<SceneObject*(SceneObject&)> _build;
};

// Builds a copy. OnCreate and OnEnable run before this returns (held back until the template's
// function has returned, so its references are set by then), OnStart later in the frame: a caller
// fills a screen between the two. Inside another Build or a scene's function they wait for the
// outermost one.
SceneObject& Build(const Template& object, SceneObject& parent);

template <class T>
Ref<T> Build(const Template& object, SceneObject& parent)
{
    return Build(object, parent).template FindInChildren<T>();
}
