#pragma once
#include "foundation/registry/ControllerManager.h"

// Follows the creation of a registry, on whose object it sits, and comes before all other controllers:
// settings of the engine that hold for the whole app, then the configuration.
class RegistrySetup : public Component
{
protected:
    void OnCreate() override;
    int LoadOrder() const override { return -999; }

private:
    static void NameEmptyFields(const ControllerManager& registry);
    static void SeedRandom();
    static void ChooseResolution();
};
