#pragma once
#include "engine/core/Event.h"
#include "lobby/world/BaseLobbyPetController.h"

// A pet that stands and walks on the island. Its own object is where its feet are, by which it is sorted.
class IslandPet : public Component
{
public:
    static constexpr float ViewScale = 0.28f; // of a pet view, in the world

    // Set by the template.
    Ref<BaseLobbyPetController> View;

    std::string Id;
    Event<const std::string&, bool> SteppedInto; // a plant, by its name; whether this is the player's own pet
    bool IsOwn = false;

    void Dress(const LobbyPetDTO& pet);
    void StandAt(Vector2 place);
    void WalkTo(Vector2 place); // it is there by the next word from the server; unseen, at once
    bool IsWalking() const { return _isWalking; }

protected:
    void OnUpdate() override;

private:
    void ShowWalking(bool isWalking);
    void LookForPlants();

    Vector2 _goal;
    float _speed = 0;
    float _sinceStep = 0;
    bool _isWalking = false;
    std::string _plant; // that it stands in
};

extern const Template IslandPetTemplate;
