#pragma once
#include <vector>

#include "engine/render/Camera.h"
#include "minigames/arcade/shell/MinigameShellCupController.h"

class PetGeneratorController;

// Heights of a row of cups.
struct ShellLayout
{
    float OpenedCupYPosition = 0;
    float ClosedCupYPosition = 0;
    float FlyingYOffset = 0;
    float ItemYPosition = 0;

    static ShellLayout Of(int cupCount);
};

// Sets the table: more cups as the rounds go on, each with what it hides.
class MinigameShellLevelGeneratorController : public Component
{
public:
    static constexpr float DistanceBetweenCups = 1.8f;

    // Set by the scene.
    Ref<Camera> _gameCamera;

    // From left to right, as the last shuffle left them.
    std::vector<Ref<MinigameShellCupController>> CupList;

    void GenerateLevel(int round);
    const ShellLayout& Layout() const { return _layout; }

    static int CupCountOfRound(int round);

protected:
    void OnCreate() override;
    void OnLateUpdate() override { ShowCups(); } // also when the window changes its shape

private:
    void AddCup(bool isPet);
    SceneObject& SpawnPetCupItem();
    void ApproachAllCups(float seconds);
    void ShowCups();

    Ref<PetGeneratorController> _petGeneratorController;
    float _cupsInSight = 2; // in between while the camera draws back
    ShellLayout _layout;
};
