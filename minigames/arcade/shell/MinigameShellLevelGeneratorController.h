#pragma once
#include <vector>

#include "engine/render/Camera.h"
#include "minigames/arcade/shell/MinigameShellCupController.h"

class PetGeneratorController;

// Heights of a row of cups, and what the camera has to show.
struct ShellLayout
{
    float OpenedCupYPosition = 0;
    float ClosedCupYPosition = 0;
    float FlyingYOffset = 0;
    float ItemYPosition = 0;
    float CameraSize = 0;

    static ShellLayout Of(int cupCount, float cameraSizePerCup);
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

private:
    void AddCup(bool isPet);
    SceneObject& SpawnPet();
    void ShowAllCups(float seconds);

    Ref<PetGeneratorController> _petGeneratorController;
    float _cameraSizePerCup = 0;
    ShellLayout _layout;
};
