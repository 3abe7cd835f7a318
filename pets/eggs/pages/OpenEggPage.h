#pragma once
#include "pets/eggs/pages/EggPage.h"

class OpenEggAnimationController;

// Here hatches an egg that has been bought in the store, or the free one.
class OpenEggPage : public EggPage
{
public:
    // Set by the template.
    Ref<OpenEggAnimationController> _openEggAnimationController;

    void ArrangePage(const PageArgs& args) override;

protected:
    SharedPet ShownPet() const override { return _petData; }

private:
    void PrepareTutorial();

    SharedPet _petData;
};
