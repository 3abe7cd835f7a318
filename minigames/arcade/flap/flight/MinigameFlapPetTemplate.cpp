/*
 * Builds the pet for the flight: a pet scaled up, dressed with propellers, a cap and a shield, and
 * given a body and a round collider. The controller's references are filled in as the parts are
 * made, so PreparePet can be called once the template has returned. The order numbers of the parts
 * decide which covers which, while the sorting group places the pet as a whole.
 */
#include "engine/input/Collider.h"
#include "engine/render/Sorting.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"
#include "minigames/arcade/flap/flight/MinigameFlapPetController.h"
#include "pets/parts/PartTemplates.h"
#include "pets/view/PetTemplates.h"

namespace
{
constexpr float ScaleOfPet = 1.8f;
constexpr float RadiusOfPet = 3.5f; // less than is seen of it, so that it passes where it seems to

// Places and sizes are those of the pet's drawings, y up.
Ref<SpriteView> AddGear(SceneObject& pet, const char* name, const char* sprite, Vector2 place, int order)
{
    SceneObject& object = pet.AddChild(name);
    object.SetLocalPosition(place / PartTemplates::UnitsPerPetUnit);
    // Turns the sprite's own units into the pet's, so that a part drawn beside the pet keeps its
    // size and fits its place.
    object.SetLocalScale(SpriteView::UnitsPerWorldUnit / PartTemplates::UnitsPerPetUnit);
    const auto view = object.Add<SpriteView>();
    view->SetSprite(sprite);
    view->SetOrder(order);
    return view;
}

const Clip& SpinningOnTop()
{
    // Four pictures of 0.04 seconds fill the 0.16. Going 1, 2, 3 and back over 2 lets the loop
    // start again without a jump.
    static const Clip clip{{.Name = "Spinning",
                            .Length = 0.16f,
                            .IsLooping = true,
                            .Tracks = {{.Part = "",
                                        .Sprite = {{0, "flight/top_propeller_1"},
                                                   {0.04f, "flight/top_propeller_2"},
                                                   {0.08f, "flight/top_propeller_3"},
                                                   {0.12f, "flight/top_propeller_2"}}}}}};
    return clip;
}
} // namespace

const Template MinigameFlapPetTemplate{"MinigameFlapPet", [](SceneObject& parent)
{
    const auto pet = AddPet<MinigameFlapPetController>(parent, "MinigameFlapPet");
    SceneObject& object = pet->Object();
    object.SetLocalScale({ScaleOfPet, ScaleOfPet, 1});
    object.Find<SortingGroup>()->Order = FlapOrders::Pet;
    pet->PetShadow->SetActive(false);

    constexpr int behindPet = 1;
    constexpr int beforePet = 200;
    pet->_backPropellerObject = &AddGear(object, "BackPropeller", "flight/back_propeller", {-178, -26}, behindPet)->Object();
    AddGear(object, "Cap", "flight/flyer_cap", {0, 151}, beforePet);
    const auto top = AddGear(object, "TopPropeller", "flight/top_propeller_1", {0, 208}, beforePet + 1);
    pet->_topPropellerAnimator = top->Object().Add<ClipPlayer>();
    pet->_topPropellerAnimator->PlaysWhenShown = SpinningOnTop();

    pet->_shieldSpriteRenderer = AddGear(object, "Shield", "flight/flight_shield", {-8, 34}, beforePet + 2);
    pet->_shieldSpriteRenderer->SetSize(Vector2{540, 540} / SpriteView::UnitsPerWorldUnit);
    // Hidden until a power-up shows it; this uses the renderer, so it has to follow the lines that
    // set it.
    pet->SetShieldStatus(false);

    pet->_rigidbody = object.Add<Body>();
    // Collisions don't spin the pet; its tilt comes from the controller's TurnTo.
    pet->_rigidbody->HoldsTurn = true;
    // A separate child, so that the controller can change the layer of the colliders and leave the
    // pet's own alone.
    pet->_collidersParentObject = &object.AddChild("Colliders");
    // The pet's scale enlarges this too: 3.5 / 1.8 is about 1.94, which times 1.8 is 3.5 again.
    pet->_collidersParentObject->Add<CircleCollider>()->Radius = RadiusOfPet / ScaleOfPet;
    return pet;
}};
