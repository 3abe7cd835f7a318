#pragma once
#include "engine/lists/RecycledList.h"
#include "foundation/util/BackOff.h"
#include "menu/strip/BaseMenuPage.h"
#include "pets/leaderboard/PetLeaderboardController.h"

// The menu's page of the strongest pets of all players. Who still has a name that the game made up is
// asked for one here, once a day.
class LeaderboardMenuPage : public BaseMenuPage, public CellSource, public CellData
{
public:
    // Set by the template.
    Ref<RecycledList> _petList;
    Ref<SceneObject> _preloader;

    void PreparePage() override;
    void RepreparePage() override {}
    void ShowPage() override;
    void HidePage() override;

    Ref<SceneObject> GetObject(int index) override;
    void ReturnObject(SceneObject& cell) override;
    void ProvideData(SceneObject& cell, int index) override;

protected:
    void OnStart() override;

private:
    void ShowPreloader();
    void FitRowsToWidth();

    bool IsFetching() const { return _isAsking || _nextAttempt.IsRunning(); }
    void StartFetching();
    Routine BeginOnceSignedIn();
    bool ShouldShowChangeNicknamePopup() const;
    void ShowChangeNicknamePopup();
    Routine GetPetLeaderboardOnceAvailable();
    void GetPetLeaderboard();
    void OnGetPetLeaderboard(ReturnCodes returnCode, const PetBoard& board);
    void InitializeScrollView(const PetBoard& board);
    void OnRequestsCancelled();

    Ref<PetLeaderboardController> _petLeaderboardController;
    PetBoard _petLeaderboard;
    bool _isInitialized = false; // a board is shown
    bool _isAsking = false;
    BackOff _backOff;
    RoutineHandle _nextAttempt;
    float _rowScale = 1;
};

extern const Template LeaderboardMenuPageTemplate;
