/*
 * Puts the lobby together: links to the server, island, players, sounds and the bars on top.
 * LobbySceneController is created first and serves as the meeting point, as each later step stores
 * its part there and the next ones take it from there. That makes the order binding: AddPlayers
 * copies the links that AddLinks made, and AddSounds needs the trees from AddScenery and the
 * players. The controller uses these fields without checks when it starts, so they all have to be
 * filled by the time the scene function ends.
 */
#include "app/warnings/NoConnectionWarningController.h"
#include "engine/scene/Scenes.h"
#include "engine/sound/AudioSource.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/GameLayers.h"
#include "lobby/LobbySceneController.h"
#include "lobby/chat/ChatSocketController.h"
#include "lobby/chat/ChatUserController.h"
#include "lobby/hud/LobbyHud.h"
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
    // The two are connected afterwards, because the chat's users are created while there is no
    // socket yet.
    lobby->ChatUserController->_chatSocketController = lobby->ChatSocketController;
    lobby->LobbyUdpController = link.Add<LobbyUdpController>();
    lobby->LobbyHttpController = link.Add<LobbyHttpController>();
    // This controller is not stored in the lobby; AddPlayers finds it by searching the scene for
    // its type.
    const auto connection = link.Add<LobbyConnectionController>();
    connection->_lobbyUdpController = lobby->LobbyUdpController;
    // Lets the connection ask for another search without knowing the lobby controller. Repeated
    // calls do no harm, as LookForGameServer ignores them while a search is running.
    connection->LookForServerAgain = [lobby] { lobby->LookForGameServer(); };
}

// Only prepares the source. It stays silent until someone calls Play: Ambience does so for loops,
// and the lobby's PlayBirdCalls for single calls.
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
    // Only the sources in this list follow SetLandAudioMuteStatus. The sea and the birds are left
    // out, so muting the land does not change their volume.
    lobby->_landAudioSources = {land};
    for (const char* bird : {"bird_1", "bird_2", "bird_3"})
        lobby->_additionalAmbienceAudioSources.push_back(AddSound(sounds, bird, false));
    // The last tree in the list counts as the one with the birds. The list must not be empty here,
    // and a tree appended to it later would take over the calls.
    const auto birdsTree = lobby->LobbySpineSkeletonController->_treeSkeletonAnimations.back();
    birdsTree->Object().Add<SpriteVisibilityAudioController>()->_audioSources = lobby->_additionalAmbienceAudioSources;

    const auto sea = AddSound(sounds, "air_sea", true);
    sea->Object().Add<Ambience>();
    // The sea is heard from a strip and not from a single point: the box, 8 wide and 40 high and
    // moved 15 to the left, gives the distance controller a shape to measure to.
    const auto shore = sea->Object().Add<BoxCollider>();
    shore->Offset = {-15, 0};
    shore->Size = {8, 40};
    const auto distance = sea->Object().Add<ClosestPoint2DAudioController>();
    distance->_audioSource = sea;
    distance->_audioSourceCollider = shore;
    // The listener is the object that holds the players, which LookAtOwnPet moves to the player's
    // own pet at the start. It is a plain pointer, and both ends belong to the same scene.
    distance->_listenerTransform = &players->Object();
}

// Between the bars, where words can be read.
Ref<ChatBubbles> AddChatBubbles(SceneObject& scene, const Ref<Camera>& camera)
{
    const auto canvas = ui::Canvas(scene, "Bubbles", camera, GameLayers::Board, 1);
    canvas->FitTo = Canvas::Fit::Both;
    const auto screen = ui::Box(canvas, ui::Fill(), "SafeArea");
    screen->Object().Add<SafeArea>();
    // The margins count from the safe area, as the box is a child of it, so the bubbles also keep
    // clear of notches and rounded corners.
    return ui::Box(screen, ui::Fill({16, 264, 16, 220}), "ChatBubbles")->Object().Add<ChatBubbles>();
}

Ref<LobbyPlayers> AddPlayers(SceneObject& scene, SceneObject& island, const Ref<LobbySceneController>& lobby, const Ref<Camera>& camera)
{
    const auto players = scene.AddChild("Players").Add<LobbyPlayers>();
    players->_lobbyHttpController = lobby->LobbyHttpController;
    players->_lobbyUdpController = lobby->LobbyUdpController;
    players->_lobbyConnectionController = scene.FindInChildren<LobbyConnectionController>();
    players->_chatUserController = lobby->ChatUserController;
    // Pets become children of the island and not of this object, so they stand among the plants
    // there.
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
    // Waits for the start because the follower and the own pet are needed here, and neither has to
    // exist yet when the component is added. The camera is given a target to follow, whereas the
    // players' object merely takes over the pet's position once.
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
    // The scenery is named as the listener and also held by the lambda. Players thus report only
    // the name of a plant and whether the step was the player's own, and know nothing of the
    // scenery.
    players->SteppedInto.Subscribe(&*scenery.Interactions, [interactions = scenery.Interactions](const std::string& plant, bool isOwn)
    {
        interactions->Interact(plant, isOwn);
    });
    lobby->CameraFollowController = camera->Object().Add<CameraFollowController>();
    lobby->CameraFollowController->_cameraFollow = camera;
    lobby->CameraFollowController->_followX = lobby->CameraFollowController->_followY = true;
    camera->Object().Add<LookAtOwnPet>()->Players = players;
    // Input is taken on the island but measured with the camera, which moves along with the pet.
    lobby->InputController = island.Add<BoardInput>();
    lobby->InputController->_inputCamera = camera;
    AddSounds(scene, lobby, players);

    const auto canvas = ui::Canvas(scene, "Hud", camera, GameLayers::Hud);
    canvas->FitTo = Canvas::Fit::Both;
    const ui::Area screen(ui::Box(canvas, ui::Fill(), "SafeArea"));
    screen.Add<SafeArea>();
    // The bars see the controller only as LobbyActions, so their buttons reach no more of it than
    // that interface offers.
    const LobbyHud hud = AddLobbyHud(screen, lobby.As<LobbyActions>(), lobby->ChatUserController);
    lobby->LobbyGameplayUI = hud.GameplayUI;
    lobby->LobbyCrystalBarUI = hud.GameplayUI->_lobbyCrystalBarUI;
    lobby->EggTutorialController = hud.EggTutorial;
    lobby->GamesTutorialController = hud.GamesTutorial;
    Build(OfflineSignTemplate, screen.Object());
}};
} // namespace
