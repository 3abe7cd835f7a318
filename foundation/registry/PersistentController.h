#pragma once
#include "foundation/registry/ControllerManager.h"

// The base of a controller that lives as long as the app: it takes its place in every new registry.
//
//     AnalyticsController() : PersistentController(&ControllerManager::AnalyticsController, this) {}
class PersistentController : public Component
{
protected:
    template <class T>
    PersistentController(Ref<T> ControllerManager::* field, T* self)
    {
        ControllerManager::OnInitialized.Subscribe(this, [this, field, self]
        {
            *ControllerManager::Instance.*field = self;
            BindToControllerManager();
        });
    }

    // Takes the references that the controller needs from the registry, and subscribes where it hasn't
    // yet. Called when a registry is new, before its other controllers have been created, and again a
    // frame later, when they run.
    virtual void InitializeControllers() {}

private:
    void BindToControllerManager()
    {
        InitializeControllers();
        AfterFrame([this] { InitializeControllers(); });
    }
};
