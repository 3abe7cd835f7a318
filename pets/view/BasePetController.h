#pragma once
#include "pets/body/BodyPartConfigs.h"
#include "pets/view/BodyPartItemController.h"
#include "pets/view/BodyShapeItemController.h"

class BodyConfigController;

// What draws the items of one pet. Whatever the catalogue lacks is null.
struct PetItemConfigs
{
    const BodyShapeItemConfig* BodyShape = nullptr;
    const EarBodyPartItemConfig* Ear = nullptr;
    const EyeBodyPartItemConfig* Eye = nullptr;
    const FootBodyPartItemConfig* Foot = nullptr;
    const HairBodyPartItemConfig* Hair = nullptr;
    const MouthBodyPartItemConfig* Mouth = nullptr;
    const TailBodyPartItemConfig* Tail = nullptr;
    const PatternBodyPartItemConfig* Pattern = nullptr;
};

struct PetColors
{
    PetColor Main;
    PetColor Secondary;
    PetColor Line;
    PetColor Eye;
};

// A pet on the screen. AddPet (PetTemplates.h) builds one; InitializePet draws a record on it, and may
// be called again for another. Without a record it stays as it is.
class BasePetController : public Component
{
public:
    SharedPet PetData;

    // Set by the template.
    Ref<SceneObject> PetParent; // all of the pet but its shadow
    Ref<SceneObject> PetShadow;
    Ref<::BodyShapeItemController> BodyShapeItemController;
    Ref<EarBodyPartItemController> EarLeftBodyPartItemController;
    Ref<EarBodyPartItemController> EarRightBodyPartItemController;
    Ref<EyeBodyPartItemController> EyeLeftBodyPartItemController;
    Ref<EyeBodyPartItemController> EyeRightBodyPartItemController;
    Ref<FootBodyPartItemController> FootLeftFrontBodyPartItemController;
    Ref<FootBodyPartItemController> FootLeftBackBodyPartItemController;
    Ref<FootBodyPartItemController> FootRightFrontBodyPartItemController;
    Ref<FootBodyPartItemController> FootRightBackBodyPartItemController;
    Ref<::HairBodyPartItemController> HairBodyPartItemController;
    Ref<::MouthBodyPartItemController> MouthBodyPartItemController;
    Ref<::TailBodyPartItemController> TailBodyPartItemController;
    Ref<::PatternBodyPartItemController> PatternBodyPartItemController;

    void InitializePet(SharedPet pet);
    void GeneratePet(const PetItemConfigs& configs, const PetColors& colors);

protected:
    void OnCreate() override { InitializeVariables(); }
    virtual void InitializeVariables() {}

private:
    void EmptySlots();

    Ref<BodyConfigController> _bodyConfigController;
};
