#include "lobby/world/IslandPet.h"

#include "engine/core/Time.h"
#include "engine/input/Collider.h"
#include "engine/render/Sorting.h"
#include "lobby/scenery/Plants.h"
#include "pets/view/PetClips.h"
#include "pets/view/PetTemplates.h"

namespace
{
constexpr float SecondsBetweenWords = 0.12f; // of the server, and a little more
constexpr float LongestStep = 3;             // beyond it the pet has been away
constexpr float RestAfter = 0.25f;

// Hops from foot to foot.
const Clip& Walk()
{
    static const Clip clip{{.Name = "Walk",
                            .Length = 0.44f,
                            .IsLooping = true,
                            .Tracks = {
                                {.Part = "Pet",
                                 .Place = {{0, {}}, {0.11f, {0, 0.35f}, Ease::OutSine}, {0.22f, {}, Ease::InSine}, {0.33f, {0, 0.35f}, Ease::OutSine}, {0.44f, {}, Ease::InSine}},
                                 .Turn = {{0, 0}, {0.11f, 4}, {0.22f, 0}, {0.33f, -4}, {0.44f, 0}},
                                 .Scale = {{0, {1.03f, 0.96f}}, {0.11f, {0.98f, 1.03f}}, {0.22f, {1.03f, 0.96f}}, {0.33f, {0.98f, 1.03f}}, {0.44f, {1.03f, 0.96f}}}},
                                {.Part = "Tail", .Turn = {{0, -6}, {0.22f, 6}, {0.44f, -6}}},
                            }}};
    return clip;
}
} // namespace

void IslandPet::Dress(const LobbyPetDTO& pet)
{
    if (!View->PetData || !(View->LobbyPetData == pet))
        View->InitializePet(pet);
}

void IslandPet::StandAt(Vector2 place)
{
    Object().SetPosition(place);
    _goal = place;
    _speed = 0;
}

void IslandPet::WalkTo(Vector2 place)
{
    const float distance = Distance(Object().Position().XY(), place);
    if (distance > LongestStep || !Object().IsActive())
        return StandAt(place);
    _goal = place;
    _speed = distance / SecondsBetweenWords;
}

void IslandPet::OnUpdate()
{
    const Vector2 place = Object().Position().XY();
    const float distance = Distance(place, _goal);
    if (distance < 0.005f)
    {
        _sinceStep += Time::Delta();
        if (_isWalking && _sinceStep > RestAfter)
            ShowWalking(false);
        return;
    }
    _sinceStep = 0;
    const float way = _speed * Time::Delta();
    Object().SetPosition(way >= distance ? _goal : place + (_goal - place) * (way / distance));
    ShowWalking(true);
    LookForPlants();
}

void IslandPet::ShowWalking(bool isWalking)
{
    if (_isWalking != isWalking)
        View->_petAnimator->Play(isWalking ? Walk() : PetClips::Idle());
    _isWalking = isWalking;
}

void IslandPet::LookForPlants()
{
    const auto plant = Colliders::At(Object().Position().XY(), 1u << Plants::Layer);
    const std::string name = plant ? plant->Object().Name() : "";
    if (name == std::exchange(_plant, name) || name.empty())
        return;
    SteppedInto.Raise(name, IsOwn);
}

const Template IslandPetTemplate{"IslandPet", [](SceneObject& parent)
{
    const auto pet = parent.AddChild("IslandPet").Add<IslandPet>();
    pet->Object().Add<SortingGroup>();
    pet->View = AddPet<BaseLobbyPetController>(pet->Object(), "View");
    pet->View->Object().SetLocalScale(IslandPet::ViewScale);
    pet->View->Object().SetLocalPosition({0, PetClips::FeetDepth * IslandPet::ViewScale});
    pet->View->_petAnimator = pet->View->Object().Add<ClipPlayer>();
    pet->View->_petAnimator->PlaysWhenShown = PetClips::Idle();
    return pet;
}};
