#include "app/warnings/NoConnectionWarningController.h"
#include "economy/widgets/CurrencyPlate.h"
#include "engine/scene/Scenes.h"
#include "engine/sound/AudioSource.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/tutorial/TutorialHand.h"
#include "lobby/LobbySceneController.h"
#include "lobby/chat/ChatSocketController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/hud/LobbyChatMessageUI.h"
#include "lobby/hud/LobbyCrystalBarUI.h"
#include "lobby/hud/LobbyDailyLimitBarUI.h"
#include "lobby/link/LobbyConnectionController.h"
#include "lobby/link/LobbyHttpController.h"
#include "lobby/link/LobbyUdpController.h"
#include "lobby/scenery/Box2DBodyInteractionController.h"
#include "lobby/scenery/Scenery.h"
#include "lobby/scenery/SceneryComponents.h"
#include "lobby/world/ChatBubbles.h"
#include "lobby/world/LobbyPlayers.h"

namespace
{
// The chat's users come before its socket: they have a last word to say when the scene ends.
void AddLinks(SceneObject& scene, const Ref<LobbySceneController>& lobby)
{
    auto& link = scene.AddChild("Link");
    lobby->ChatUserController = link.Add<ChatUserController>();
    lobby->ChatSocketController = link.Add<ChatSocketController>();
    lobby->ChatUserController->_chatSocketController = lobby->ChatSocketController;
    lobby->LobbyUdpController = link.Add<LobbyUdpController>();
    lobby->LobbyHttpController = link.Add<LobbyHttpController>();
    const auto connection = link.Add<LobbyConnectionController>();
    connection->_lobbyUdpController = lobby->LobbyUdpController;
    connection->LookForServerAgain = [lobby] { lobby->LookForGameServer(); };
}

Ref<AudioSource> AddSound(SceneObject& parent, const std::string& clip, bool isLooping)
{
    const auto source = parent.AddChild(clip).Add<AudioSource>();
    source->Clip = clip;
    source->IsLooping = isLooping;
    return source;
}

// Loops begin when their scene does.
class Ambience : public Component
{
protected:
    void OnStart() override { Object().Find<AudioSource>()->Play(); }
};

void AddSounds(SceneObject& scene, const Ref<LobbySceneController>& lobby, const Ref<LobbyPlayers>& players)
{
    auto& sounds = scene.AddChild("Sounds");
    const auto land = AddSound(sounds, "air_land", true);
    land->Object().Add<Ambience>();
    lobby->_landAudioSources = {land};
    for (const char* bird : {"bird_1", "bird_2", "bird_3"})
        lobby->_additionalAmbienceAudioSources.push_back(AddSound(sounds, bird, false));
    const auto birdsTree = lobby->LobbySpineSkeletonController->_treeSkeletonAnimations.back();
    birdsTree->Object().Add<SpriteVisibilityAudioController>()->_audioSources = lobby->_additionalAmbienceAudioSources;

    const auto sea = AddSound(sounds, "air_sea", true);
    sea->Object().Add<Ambience>();
    const auto shore = sea->Object().Add<BoxCollider>();
    shore->Offset = {-15, 0};
    shore->Size = {8, 40};
    const auto distance = sea->Object().Add<ClosestPoint2DAudioController>();
    distance->_audioSource = sea;
    distance->_audioSourceCollider = shore;
    distance->_listenerTransform = &players->Object();
}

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

void AddBottomBar(const ui::Area& screen, const Ref<LobbyGameplayUI>& hud, const Ref<LobbySceneController>& lobby)
{
    const auto field = screen.InputField(OnBottomBar(-262, 58, 476, 140), "Say hi!");
    field->Label->Object().Parent()->Rectangle()->SetOffsets({108, 5}, {-30, -11}); // behind the sign
    ui::Area(field).Image(ui::Left(22, 72, 64), "lobby/sign_chat");
    const auto chat = field->Object().Add<LobbyChatMessageUI>();
    chat->_chatInputField = field;
    chat->_chatUserController = lobby->ChatUserController;
    hud->_lobbyChatMessageUI = chat;

    const auto eggs = AddTile(screen, 82, "eggs/egg_gold", {90, 112}, [hud] { hud->OnEggButtonClicked(); });
    hud->_gamesButton = AddTile(screen, 422, "kit/icon_games", {108, 108}, [hud] { hud->OnGamesButtonClicked(); });
    hud->_inventoryButton = AddTile(screen, 252, "kit/icon_pets", {100, 100}, [hud] { hud->OnPetInventoryButtonClicked(); });

    // For whoever leads a new player here; nobody does yet.
    lobby->EggTutorialController = ui::PointingTutorial(screen, {PlaceToPointAt(eggs)});
    lobby->GamesTutorialController = ui::PointingTutorial(screen, {PlaceToPointAt(hud->_gamesButton)});
}

// Between the bars, where words can be read.
Ref<ChatBubbles> AddChatBubbles(SceneObject& scene, const Ref<Camera>& camera)
{
    const auto canvas = ui::Canvas(scene, "Bubbles", camera, GameLayers::Board, 1);
    canvas->FitTo = Canvas::Fit::Both;
    const auto screen = ui::Box(canvas, ui::Fill(), "SafeArea");
    screen->Object().Add<SafeArea>();
    return ui::Box(screen, ui::Fill({16, 264, 16, 220}), "ChatBubbles")->Object().Add<ChatBubbles>();
}

Ref<LobbyPlayers> AddPlayers(SceneObject& scene, SceneObject& island, const Ref<LobbySceneController>& lobby, const Ref<Camera>& camera)
{
    const auto players = scene.AddChild("Players").Add<LobbyPlayers>();
    players->_lobbyHttpController = lobby->LobbyHttpController;
    players->_lobbyUdpController = lobby->LobbyUdpController;
    players->_lobbyConnectionController = scene.FindInChildren<LobbyConnectionController>();
    players->_chatUserController = lobby->ChatUserController;
    players->_petParent = &island;
    players->_chatBubbles = AddChatBubbles(scene, camera);
    return players;
}

// Keeps the player's own pet in the middle.
class LookAtOwnPet : public Component
{
public:
    Ref<LobbyPlayers> Players;

protected:
    void OnStart() override
    {
        Object().Find<CameraFollowController>()->SetTargetTransform(&Players->Own()->Object());
        Players->Object().SetPosition(Players->Own()->Object().Position());
    }
};

const SceneDefinition LobbyScene{GameConstants::TOKEN_SCENE_NAME_LOBBY, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({10.8f, 19.2f});
    camera->SortAxis = {0, 1}; // what stands lower on the screen stands in front
    camera->Background = Color::FromHex(0x58BEDA);

    const auto lobby = scene.AddChild("LobbySceneController").Add<LobbySceneController>();
    AddLinks(scene, lobby);
    auto& island = scene.AddChild("Island");
    const Scenery scenery = AddScenery(island);
    lobby->LobbySpineSkeletonController = scenery.Animations;
    const auto players = AddPlayers(scene, island, lobby, camera);
    players->SteppedInto.Subscribe(&*scenery.Interactions, [interactions = scenery.Interactions](const std::string& plant, bool isOwn)
    {
        interactions->Interact(plant, isOwn);
    });
    lobby->CameraFollowController = camera->Object().Add<CameraFollowController>();
    lobby->CameraFollowController->_cameraFollow = camera;
    lobby->CameraFollowController->_followX = lobby->CameraFollowController->_followY = true;
    camera->Object().Add<LookAtOwnPet>()->Players = players;
    lobby->InputController = island.Add<BoardInput>();
    lobby->InputController->_inputCamera = camera;
    AddSounds(scene, lobby, players);

    const auto canvas = ui::Canvas(scene, "Hud", camera, GameLayers::Hud);
    canvas->FitTo = Canvas::Fit::Both;
    const ui::Area screen(ui::Box(canvas, ui::Fill(), "SafeArea"));
    screen.Add<SafeArea>();
    const auto hud = screen.Add<LobbyGameplayUI>();
    hud->_lobbySceneController = lobby.As<LobbyActions>();
    AddTopBar(screen, hud);
    AddBottomBar(screen, hud, lobby);
    Build(OfflineSignTemplate, screen.Object());
    lobby->LobbyGameplayUI = hud;
    lobby->LobbyCrystalBarUI = hud->_lobbyCrystalBarUI;
}};
} // namespace
