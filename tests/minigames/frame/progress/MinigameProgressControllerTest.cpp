/*
 * Saves, loads and deletes the progress of a game through the controller, and looks into
 * Preferences directly to see what is really stored. A game adds its own fields by deriving from
 * BaseMinigameProgress.
 */
#include "minigames/frame/progress/MinigameProgressController.h"

#include "engine/data/Preferences.h"
#include "engine/testing/EngineFixture.h"

namespace
{
struct PuzzleProgress : BaseMinigameProgress
{
    std::vector<int> Board;
    // Names the base as well, so that ToJson writes its fields along with Board.
    RECORD_FIELDS_AFTER(BaseMinigameProgress, Board)
};
} // namespace

class MinigameProgressTest : public EngineFixture
{
protected:
    static constexpr auto Game = MinigameTypes::Zivivar;
    // Must match the key that the controller forms for this game, or the tests would look at
    // another entry.
    static constexpr const char* Entry = "minigame-progress-zivivar";

    std::optional<PuzzleProgress> Load() { return _progress->LoadMinigameProgress<PuzzleProgress>(Game); }

    Ref<MinigameProgressController> _progress = nullptr;

    void SetUp() override
    {
        EngineFixture::SetUp();
        _progress = Scenes::Root().Add<MinigameProgressController>();
    }
};

TEST_F(MinigameProgressTest, KeepsAGameUntilItIsDeleted)
{
    EXPECT_FALSE(Load());
    PuzzleProgress progress;
    progress.MinigameType = Game;
    progress.AllTimeScore = 120;
    progress.PlayTimeInSeconds = 7.5f;
    progress.IsReviveUsed = true;
    progress.Board = {1, 2};
    _progress->SaveMinigameProgress(Game, progress);
    EXPECT_EQ(Preferences::GetText(Entry), ToJson(progress));
    ASSERT_TRUE(Load());
    // The records are compared as JSON, which covers the fields of the base and Board at once.
    EXPECT_EQ(ToJson(*Load()), ToJson(progress));

    _progress->DeleteMinigameProgress(Game);
    EXPECT_FALSE(_progress->IsMinigameProgressExist(Game));
}

TEST_F(MinigameProgressTest, DeletesWhatItCannotRead)
{
    Preferences::SetText(Entry, "");
    EXPECT_FALSE(Load());
    EXPECT_TRUE(Preferences::Has(Entry));

    // JSON that breaks off in the middle of a list. A failed load also removes the entry, so Load
    // isn't a mere question.
    Preferences::SetText(Entry, "{\"Board\":[1,");
    EXPECT_FALSE(Load());
    EXPECT_FALSE(Preferences::Has(Entry));
}
