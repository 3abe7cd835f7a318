/*
 * Builds the main menu page in code and wires it to the objects that drive it. The template first
 * creates the page component, then adds the scenery, the daily limit, the game, the highscore and
 * the buttons, in that order. Each helper puts its elements on the screen area and hands the
 * references that change later to the page, the menu or the scene controller. The last step copies
 * the button references from the page to the menu, so it relies on all the buttons being there.
 */
#include "engine/clips/ClipPlayer.h"
#include "menu/bars/MenuScrollWatermarkUI.h"
#include "menu/pages/MainMenuPage.h"
#include "menu/strip/MenuSceneController.h"
#include "menu/strip/MenuUI.h"
#include "menu/strip/PageGround.h"

namespace
{
// One round lasts 3 seconds: the scale is still 1 at 1.8, then peaks twice at 1.04, at 2.1 and
// 2.7. It ends on 1, the value it starts from, so the loop has no jump. Part repeats the face name
// given to the play button in AddButtons; change both together.
const Clip PlayButtonAnim{
    {.Name = "PlayButtonAnim",
     .Length = 3,
     .IsLooping = true,
     .Tracks = {
         {.Part = "button_green",
          .Scale = {{1.8f, {1, 1}}, {2.1f, {1.04f, 1.04f}}, {2.4f, {1, 1}}, {2.7f, {1.04f, 1.04f}}, {3, {1, 1}}}},
     }}};

// Returns the object that holds all the tiles, so that the page can switch the whole watermark at
// once.
SceneObject& AddWatermark(const ui::Area& page)
{
    constexpr int tileCount = 8; // fills the longest screens
    constexpr float tileHeight = 500;
    const ui::Area ground = page.Box(ui::Fill(), "Watermark");
    const auto watermark = ground.Add<MenuScrollWatermarkUI>();
    watermark->_topReference = ground.Box(ui::Top(-200), "Top").Object().Rectangle();
    for (int i = 0; i < tileCount; ++i)
    {
        // The first tile starts one height below the lower edge, to leave no gap there while
        // scrolling: i = 0 gives -500, i = 7 gives 3000, so the column reaches up to 3500.
        const auto tile = ground.Image(ui::Bottom(tileHeight * (i - 1), 0, tileHeight).Wide(), "menu/watermark");
        tile->Mode = SpriteMode::Tiled;
        watermark->_scrollItems.push_back(tile->Object().Rectangle());
    }
    return ground.Object();
}

// How much of the day's crystals has been collected.
void AddDailyLimit(const ui::Area& page, MenuUI& menu)
{
    const ui::Area place = page.Box(ui::Top(228, 680, 76), "DailyLimit");
    const auto bar = place.Add<MenuDailyLimitBarUI>();
    bar->_progressFillForegroundImage = place.ProgressBar(ui::Fill());
    const ui::Area track(bar->_progressFillForegroundImage);
    bar->_progressBarRectTransform = &track.Object();
    track.Image(ui::At(-334, -2, 108, 108), "crystal")->KeepsAspect = true;
    bar->_progressBarTexts = {track.Label(ui::At(16, 2), TextStyle::Button, "", 52)};
    bar->_countdown = place.Add<CountdownUI>();
    // The countdown writes into the same label as the bar, so the two share one text and must not
    // both fill it at the same time.
    bar->_countdown->_texts = bar->_progressBarTexts;
    menu.MenuDailyLimitBarUI = bar;
}

// The icon and the name start out empty and are filled through the references given to the menu.
// The order of the calls is the order of drawing: the paws come after the icon because they lie
// over its upper edge, which is at 148 + 212 = 360, with the paws at 352.
void AddGame(const ui::Area& page, MenuUI& menu)
{
    page.Image(ui::At(0, 200, 1000, 1000), "effects/fx_glow")->SetColor({1, 1, 1, 0.8f});
    page.Image(ui::At(31, 463), "menu/pet_menu");
    menu._minigameIconImage = ui::Image(page, ui::At(0, 148, 424, 424), Sprite());
    page.Image(ui::At(-78, 352), "menu/paw_edge");
    page.Image(ui::At(78, 352), "menu/paw_edge");
    const ui::Area ribbon(page.Image(ui::At(0, -70, 700, 136), "ribbon"));
    const auto name = ribbon.Label(ui::At(0, 16, 540, 110), TextStyle::Title, "", 86);
    name->IsAutoSized = true;
    menu._minigameNameTexts = {name};
}

// The trophy and the number share a layout row, so they move together as the number grows. The
// caller passes the returned text to the scene controller, and "0" stands there until it is set.
Ref<Text> AddHighscore(const ui::Area& page)
{
    const ui::Area plate(page.Image(ui::At(0, -200, 268, 76), "menu/currency"));
    const ui::Area row = plate.Box(ui::At(0, -2, 268, 76), "Row");
    row.Add<HorizontalLayout>()->Spacing.x = 16;
    const auto trophy = row.Image(ui::Centre(50, 54), "trophy");
    trophy->KeepsAspect = true;
    const auto text = row.Label(ui::Centre(), TextStyle::Hud, "0", 54);
    text->IsWrapped = false;
    text->Object().Add<TextFit>();
    return text;
}

// A card at the side, with a picture and its name.
Ref<Button> AddSideButton(const ui::Area& page, float x, const std::string& picture, float width,
                          const std::string& name, Callback<> onClick)
{
    const auto button = ui::Button(page, ui::At(x, 150, 184, 220), "kit/panel", std::move(onClick));
    button->PressedScale = 0.94f;
    const ui::Area face(button->Content);
    const auto image = face.Image(ui::At(0, 32), picture);
    // Scales the picture to the wanted width and keeps its proportions: a sprite 184 wide with a
    // width of 92 gets the factor 0.5. The sprite must have a width above zero.
    image->SetOwnSize(width / image->GetSprite().Size().x);
    face.Label(ui::At(0, -54, 180, 60), TextStyle::Heading, name, 46);
    return button;
}

// Needs the page's MenuSceneController to be set already, since it is read here once and kept by
// the play button's callback.
void AddButtons(const ui::Area& page, const Ref<MainMenuPage>& mainPage)
{
    const auto start = mainPage->MenuSceneController;
    const ui::Area playArea = page.Box(ui::At(0, -363, 700, 190), "PlayArea");
    mainPage->_playButton = playArea.Button(ui::Centre(700, 190), "button_green", {"Play", "sign_play"},
                                            [start] { start->OnPlayButtonClicked(); });
    mainPage->_playButton->Label->Size = 126;
    mainPage->_playButton->Sign->SetOwnSize(1.4f);
    // The clip player sits on the area around the button, not on the button itself, and finds the
    // part to scale by its name.
    playArea.Add<ClipPlayer>()->PlaysWhenShown = PlayButtonAnim;

    mainPage->_removeAdsButton = page.Button(ui::At(0, -581, 380, 118), "button_orange", {"No Ads", "menu/no_ads"},
                                             [mainPage] { mainPage->OnRemoveAdsButtonClicked(); });
    mainPage->_selectMinigameButton = page.RoundButton(ui::At(204, 320, 108), "menu/sign_swap",
                                                       [mainPage] { mainPage->OnSelectMinigameButtonClicked(); });
    // Built but hidden from the start; the handler it is bound to does nothing.
    mainPage->_selectMinigameButton->Object().SetActive(false);
    mainPage->_eggButton =
        AddSideButton(page, -416, "eggs/egg_bronze", 92, "Egg", [mainPage] { mainPage->OnEggButtonClicked(); });
    mainPage->_metaverseButton =
        AddSideButton(page, 416, "menu/icon_lobby", 138, "Lobby", [mainPage] { mainPage->OnMetaverseButtonClicked(); });

    // The button is 184 by 220, so an offset of 82, 100 from its middle puts the mark on the upper
    // right corner. It stays hidden until something switches it on.
    const auto mark = ui::Area(mainPage->_eggButton->Content).Image(ui::At(82, 100, 68, 75), "menu/mark");
    mainPage->_eggExclamationMark = mark->Object().Add<ExclamationMarkUI>();
    mark->Object().SetActive(false);
}
} // namespace

const Template MainMenuPageTemplate{"MainMenuPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "MainMenuPage"));
    // Comes before the helpers, because they use the menu and the scene controller that the page
    // refers to.
    const auto page = AddMenuPage<MainMenuPage>(screen.Object(), MenuPages::MainMenu);
    MenuUI& menu = *page->MenuUI;
    ui::PageGround(screen, "menu/ground_home");
    page->_watermarkRectTransform = &AddWatermark(screen);

    AddDailyLimit(screen, menu);
    AddGame(screen, menu);
    page->MenuSceneController->_highscoreText = AddHighscore(screen);
    AddButtons(screen, page);
    // Copies just the MenuButtons part of the page into the menu. It is a copy made once: a button
    // reference set on the page after this line would not reach the menu.
    static_cast<MenuButtons&>(menu) = *page;
    // The mark is declared in MainMenuPage and not in MenuButtons, so the copy above leaves it
    // out.
    menu._eggExclamationMark = page->_eggExclamationMark;
    return page;
}};
