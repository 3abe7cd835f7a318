#pragma once
#include "engine/ui/Text.h"
#include "minigames/frame/scene/MinigameSceneController.h"

struct TrialMinigameProgress : BaseMinigameProgress
{
    int32_t TapCount = 0;

    RECORD_FIELDS_AFTER(BaseMinigameProgress, TapCount)
};

// A game of buttons, for people who work on what all mini-games share: each brings points or crystals, or loses.
//
//     ./run --scene TrialMinigameScene
class TrialMinigame : public MinigameSceneController<TrialMinigameProgress>
{
public:
    static constexpr const char* SceneName = "TrialMinigameScene";

    // What the next opening of the scene plays like. It counts as the game of its type.
    static inline MinigameTraits NextTraits{.MinigameType = MinigameTypes::Zivivar,
                                            .LevelStartName = "trial",
                                            .LevelEndName = "trial",
                                            .ProgressName = "trial",
                                            .ResultScreen = MinigameTraits::Result::Page};

    // Set by the scene.
    Ref<Text> _boardText;

    void PlayAnimation(); // that nothing may disturb, for two seconds

    int TapCount = 0; // fingers lifted from the board
    int CancelledCount = 0;

protected:
    void PrepareBoard() override {}
    void StartNewBoard() override { UpdateBoardText(); }
    void SaveBoard(TrialMinigameProgress& progress) const override { progress.TapCount = TapCount; }
    void RestoreBoard(const TrialMinigameProgress& progress) override;
    void RegisterEvents() override;

private:
    void UpdateBoardText();
};
