/*
 * Looks up the scene, name and icons of games by their type, for games it knows and for one it
 * doesn't.
 */
#include "minigames/frame/catalogue/MinigameInfoController.h"

#include "engine/testing/EngineFixture.h"

class MinigameInfoTest : public EngineFixture
{
};

TEST_F(MinigameInfoTest, KnowsEveryGame)
{
    const auto info = Scenes::Root().Add<MinigameInfoController>();
    // The name of the scene can't be derived from the name of the game, so both have to be looked
    // up.
    EXPECT_EQ(info->GetAppropriateMinigameSceneName(MinigameTypes::Zivivar), "MinigameZazuzozScene");
    EXPECT_EQ(info->GetAppropriateMinigameName(MinigameTypes::Zivivar), "Zivivar");
    for (const auto game : {MinigameTypes::Zivivar, MinigameTypes::ZuzAriro, MinigameTypes::RudezeZod,
                            MinigameTypes::Redezo, MinigameTypes::ZodOdoro, MinigameTypes::Solitaire})
    {
        // The size is that of the picture itself, so an icon entered under the wrong resolution is
        // found.
        EXPECT_EQ(info->GetAppropriateMinigameIcon(game, MinigameIconResolutions::Res172x172).Size(),
                  Vector2(172, 172));
        EXPECT_EQ(info->GetAppropriateMinigameIcon(game, MinigameIconResolutions::Res300x300).Size(),
                  Vector2(300, 300));
    }

    // No game has this number. Asking for it must be harmless and give neither texts nor an icon.
    const auto noGame = static_cast<MinigameTypes>(41);
    EXPECT_EQ(info->GetAppropriateMinigameSceneName(noGame), "");
    EXPECT_EQ(info->GetAppropriateMinigameName(noGame), "");
    EXPECT_FALSE(info->GetAppropriateMinigameIcon(noGame, MinigameIconResolutions::Res300x300));
}
