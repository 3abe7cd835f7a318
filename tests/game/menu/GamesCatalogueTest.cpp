#include "menu/catalogue/GamesMenuPage.h"
#include "menu/catalogue/GamesPage.h"
#include "tests/game/menu/MenuFixture.h"

namespace
{
class GamesCatalogueTest : public MenuFixture
{
protected:
    void SetUp() override
    {
        MenuFixture::SetUp();
        if (!Scenes::Exists(OtherScene))
            Scenes::Register(OtherScene, [](SceneObject& scene) { scene.AddChild("Camera").Add<Camera>(); });
        DeviceClock::Set(1'700'000'000);
    }

    void OpenGames()
    {
        OpenMenu();
        GoTo(MenuPages::GamesMenu);
        _games = Find<GamesMenuPage>()->_catalogue;
    }

    template <class Items>
    static auto Item(const Items& items, MinigameTypes game)
    {
        return *std::ranges::find_if(items, [=](const auto& item) { return item->_minigameType == game; });
    }
    Ref<GamesPageGameItemUI> Game(MinigameTypes game) const { return Item(_games->_gameItemUIList, game); }

    std::string Installed() const
    {
        std::map<int, std::string> names;
        for (const auto& item : _games->_gameItemUIList)
            if (item->Object().IsActiveSelf())
                names[item->Object().SiblingIndex()] = std::string(NameOf(item->_minigameType)) + " ";
        std::string all;
        for (const auto& [index, name] : names)
            all += name;
        return all;
    }

    static constexpr const char* OtherScene = GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST;
    Ref<GamesCatalogueUI> _games;
};
} // namespace

TEST_F(GamesCatalogueTest, AGameIsFetchedAndPlayed)
{
    OpenGames();
    EXPECT_EQ(Installed(), "Solitaire ");

    DeviceClock::Advance(60);
    Tap("More");
    Tap(Item(_games->_storeItemUIList, MinigameTypes::ZodOdoro)->_downloadButton);
    EXPECT_EQ(Installed(), "ZodOdoro Solitaire ");
    Advance(1.6);
    Tap(Game(MinigameTypes::ZodOdoro)->_gameItemIconImage);
    EXPECT_FALSE(_games->_gameOpeningTransitionBackgroundImage->Object().IsActive()) << "it is still being fetched";

    StartAndArrive();
    OpenGames();
    EXPECT_EQ(Installed(), "ZodOdoro Solitaire ");
    DeviceClock::Advance(60);
    Tap(Game(MinigameTypes::Solitaire)->_gameItemIconImage);
    Advance(2);
    EXPECT_EQ(Scenes::ActiveName(), "MinigameSolitaireScene");
    OpenGames();
    EXPECT_EQ(Installed(), "Solitaire ZodOdoro ");
}

TEST_F(GamesCatalogueTest, ALongPressLetsRemoveGames)
{
    OpenMenu();
    Player().AddMinigameToInstalledMinigames(MinigameTypes::ZodOdoro);
    OpenGames();
    const auto solitaire = Game(MinigameTypes::Solitaire);
    const auto other = Game(MinigameTypes::ZodOdoro);

    PressAt(PlaceOf(other->_gameItemIconImage));
    Advance(1.1);
    EXPECT_TRUE(other->IsShaking() && solitaire->IsShaking());
    EXPECT_FALSE(Menu().IsDragActive());
    ReleaseAt(PlaceOf(other->_gameItemIconImage));
    EXPECT_TRUE(Menu().IsDragActive());
    Advance(1);
    Tap(solitaire->_gameItemIconImage);
    Advance(2);
    EXPECT_EQ(Scenes::ActiveName(), "MenuScene");

    Tap(other->_removeUIButton);
    EXPECT_EQ(Installed(), "Solitaire ");
    EXPECT_TRUE(solitaire->IsShaking());
    GoTo(MenuPages::MainMenu);
    EXPECT_FALSE(solitaire->IsShaking());
}

TEST_F(GamesCatalogueTest, ThePageOverTheLobbyTellsWhatWasChosen)
{
    StartAndArrive();
    GamesPageArgs args;
    MinigameTypes chosen{};
    args.OnGameSelected = [&](MinigameTypes game) { chosen = game; };
    ControllerManager::Instance->PageController->ShowGamesPage(args);
    Advance(0.5);
    Tap(Find<GamesPage>()->_catalogue->_gameItemUIList.front()->_gameItemIconImage);
    Advance(2);
    EXPECT_EQ(chosen, MinigameTypes::Solitaire);
    EXPECT_FALSE(ControllerManager::Instance->PageController->IsPageActive());
}
