#include "lobby/hud/LobbyHud.h"

#include "economy/widgets/CurrencyPlate.h"
#include "foundation/ui/tutorial/TutorialHand.h"
#include "lobby/hud/LobbyChatMessageUI.h"
#include "lobby/hud/LobbyCrystalBarUI.h"
#include "lobby/hud/LobbyDailyLimitBarUI.h"

namespace
{
void AddDailyLimit(const ui::Area& bar)
{
    const ui::Area place = bar.Box(ui::TopRight(40, 190, 416, 64), "DailyLimit");
    const auto limit = place.Add<LobbyDailyLimitBarUI>();
    const ui::Area progress = place.Box(ui::Fill(), "Progress");
    limit->_progressBarRectTransform = &progress.Object();
    limit->_progressFillForegroundImage = progress.ProgressBar(ui::Fill());
    limit->_progressBarTexts = {progress.Label(ui::Centre(400, 64), TextStyle::Title, "", 44)};

    const ui::Area countdown = place.Box(ui::Fill(), "Countdown");
    limit->_countdownTimerRectTransform = &countdown.Object();
    countdown.Image(ui::Fill(), "progress_track");
    limit->_countdownTimerText = countdown.Label(ui::At(22, 0, 300, 64), TextStyle::Title, "", 46);
    limit->_clockRectTransform = countdown.Image(ui::At(-98, 0, 48, 50), "hud/icon_clock")->Object().Rectangle();
    limit->_countdown = place.Add<CountdownUI>();
    limit->_countdown->_texts = {limit->_countdownTimerText};
}

void AddTopBar(const ui::Area& screen, const Ref<LobbyGameplayUI>& hud)
{
    const ui::Area bar = screen.Box(ui::Fill(), "TopBar");
    hud->_topBarRectTransform = &bar.Object();
    AddDailyLimit(bar);
    hud->_homeButton = bar.RoundButton(ui::TopLeft(40, 64, 128), "sign_home", [hud] { hud->OnHomeButtonClicked(); });

    const ui::Area plate(bar.Image(ui::TopRight(56, 68, 400, 106), "eggs/hud_plate"));
    hud->_lobbyCrystalBarUI = plate.Add<LobbyCrystalBarUI>();
    ui::CurrencyPlate(plate, hud->_lobbyCrystalBarUI, CurrencyBar::Currency::Crystal, [hud] { hud->OnAddButtonClicked(); });
    hud->_lobbyCrystalBarUI->Icons->Start = screen.Box(ui::At(-160, 430), "Crystals").Object().Rectangle(); // over the island
    const auto collected = hud->_lobbyCrystalBarUI->Icons->AmountText;
    collected->Object().Rectangle()->SetAnchoredPosition({-12, -209}); // below the day's limit
    collected->SetColor(Color::FromHex(0xBDF6FC));
    collected->Size = 72;

    hud->_settingButton = bar.RoundButton(ui::TopLeft(40, 228, 128), "sign_settings", [hud] { hud->OnSettingsButtonClicked(); });
}

// Its middle from that of the screen, its lower edge from the screen's.
ui::Place OnBottomBar(float x, float y, float width, float height)
{
    ui::Place place = ui::Bottom(y, width, height);
    place.position.x = x;
    return place;
}

Ref<Button> AddTile(const ui::Area& screen, float x, const std::string& picture, Vector2 size, Callback<> onClick)
{
    const auto button = screen.SpriteButton(OnBottomBar(x, 32, 156, 172), "lobby/tile", std::move(onClick));
    const auto image = ui::Area(button).Image(ui::At(0, 14, size.x, size.y), picture);
    image->KeepsAspect = true;
    return button;
}

// Turned, as the hand takes it over: it comes from above, since there is no room below.
Ref<UiRect> PlaceToPointAt(const Ref<Button>& tile)
{
    const auto place = ui::Box(tile, ui::At(0, 40), "PlaceToPointAt");
    place->Object().SetLocalAngles({0, 0, 165});
    return place;
}

void AddBottomBar(const ui::Area& screen, LobbyHud& parts, const Ref<ChatUserController>& chatUsers)
{
    const auto hud = parts.GameplayUI;
    const auto field = screen.InputField(OnBottomBar(-262, 58, 476, 140), "Say hi!");
    field->Label->Object().Parent()->Rectangle()->SetOffsets({108, 5}, {-30, -11}); // behind the sign
    ui::Area(field).Image(ui::Left(22, 72, 64), "lobby/sign_chat");
    const auto chat = field->Object().Add<LobbyChatMessageUI>();
    chat->_chatInputField = field;
    chat->_keyboard = field->Object().Add<SubmitInputField>();
    chat->_chatUserController = chatUsers;
    hud->_lobbyChatMessageUI = chat;

    const auto eggs = AddTile(screen, 82, "eggs/egg_bronze", {90, 112}, [hud] { hud->OnEggButtonClicked(); });
    hud->_gamesButton = AddTile(screen, 422, "kit/icon_games", {108, 108}, [hud] { hud->OnGamesButtonClicked(); });
    hud->_inventoryButton = AddTile(screen, 252, "kit/icon_pets", {100, 100}, [hud] { hud->OnPetInventoryButtonClicked(); });

    // Unused: for whoever leads a new player here.
    parts.EggTutorial = ui::PointingTutorial(screen, {PlaceToPointAt(eggs)});
    parts.GamesTutorial = ui::PointingTutorial(screen, {PlaceToPointAt(hud->_gamesButton)});
}
} // namespace

LobbyHud AddLobbyHud(const ui::Area& screen, const Ref<LobbyActions>& actions, const Ref<ChatUserController>& chatUsers)
{
    LobbyHud hud;
    hud.GameplayUI = screen.Add<LobbyGameplayUI>();
    hud.GameplayUI->_lobbySceneController = actions;
    AddTopBar(screen, hud.GameplayUI);
    AddBottomBar(screen, hud, chatUsers);
    return hud;
}
