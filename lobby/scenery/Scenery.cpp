#include "lobby/scenery/Scenery.h"

#include "engine/input/Collider.h"
#include "engine/render/SpriteView.h"
#include "lobby/scenery/Box2DBodyInteractionController.h"
#include "lobby/scenery/LobbyWaveSpawnerController.h"
#include "lobby/scenery/Plants.h"
#include "lobby/scenery/SceneryClips.h"

namespace
{
constexpr int BehindAll = -2;

// Feet of things, in the drawing's units from the upper left corner of the island's picture.
using Places = std::vector<Vector2>;

const Places Waves{{150, 1000}, {130, 1960}, {2230, 800}, {2260, 1700}, {1000, 110},
                   {1500, 2910}, {700, 2890}, {1900, 150}, {2180, 2500}, {260, 300}};

Vector2 OnIsland(Vector2 drawn)
{
    return {(drawn.x - 1200) / 100, (1500 - drawn.y) / 100};
}

Ref<SpriteView> Place(SceneObject& parent, const std::string& sprite, Vector2 drawn, const std::string& name)
{
    auto& object = parent.AddChild(name);
    object.SetLocalPosition(OnIsland(drawn));
    const auto view = object.Add<SpriteView>();
    view->SetSprite("lobby/" + sprite);
    return view;
}

// Its player is switched off until its turn comes.
Ref<ClipPlayer> Animate(const Ref<SpriteView>& view, const Clip& clip)
{
    const auto player = view->Object().Add<ClipPlayer>();
    player->PlaysWhenShown = clip;
    player->SetEnabled(false);
    return player;
}

class Gardener
{
public:
    Gardener(SceneObject& parent, Scenery& scenery) : _parent(parent), _scenery(scenery) {}

    void PlantTrees(const std::string& sprite, const Places& places)
    {
        for (const Vector2 place : places)
        {
            const auto tree = Animate(Place(_parent, sprite, place, sprite), SceneryClips::TreeSways());
            tree->Speed = 0.85f + 0.05f * static_cast<float>(++_count % 7); // each in its own time
            _scenery.Animations->_treeSkeletonAnimations.push_back(tree);
        }
    }

    // What pets can step into.
    void Plant(const std::string& sprite, const std::string& skin, const Places& places, Vector2 size,
               LobbySpineSkeletonController::Players& group)
    {
        for (const Vector2 place : places)
        {
            const std::string name = sprite + "_at_" + std::to_string(++_count);
            const auto view = Place(_parent, sprite, place, name);
            const auto player = Animate(view, SceneryClips::PlantSways());
            group.push_back(player);
            view->Object().SetLayer(Plants::Layer);
            const auto body = view->Object().Add<BoxCollider>();
            body->Size = size;
            body->Offset = {0, size.y / 4};
            _scenery.Interactions->HashCodeBox2DBodyInteractionDataDict[name] = {.SkeletonAnimations = {{player, skin}}};
        }
    }

private:
    SceneObject& _parent;
    Scenery& _scenery;
    int _count = 0;
};

const Template PassingWaveTemplate{"PassingWave", [](SceneObject& parent)
{
    auto& object = parent.AddChild("PassingWave");
    const auto view = object.Add<SpriteView>();
    view->SetSprite("lobby/wave");
    view->SetOrder(BehindAll + 1);
    const auto player = object.Add<ClipPlayer>();
    player->PlaysWhenShown = SceneryClips::WavePasses();
    return player;
}};

void AddSea(SceneObject& parent, Scenery& scenery)
{
    const auto addGround = [&parent](const std::string& sprite, Vector2 size, int order)
    {
        const auto view = parent.AddChild("Ground").Add<SpriteView>();
        view->SetSprite("lobby/" + sprite);
        view->SetSize(size);
        view->SetOrder(order);
    };
    addGround("lobby_ground", {24, 30}, BehindAll);
    addGround("lobby_sea", {80, 30}, BehindAll - 1); // in wide windows it goes on
    for (const Vector2 place : Waves)
    {
        const auto wave = Place(parent, "wave", place, "wave");
        wave->SetOrder(BehindAll + 1);
        scenery.Animations->_waveSkeletonAnimations.push_back(Animate(wave, SceneryClips::WaveRolls()));
    }
    for (const Vector2 place : Places{{60, 1420}, {90, 700}, {2290, 1240}})
    {
        const auto spawner = parent.AddChild("WaveSpawner").Add<LobbyWaveSpawnerController>();
        spawner->Object().SetLocalPosition(OnIsland(place));
        spawner->_waveTemplate = PassingWaveTemplate;
        spawner->_waveContainer = &parent;
        spawner->_waveSpawnStartDelay = place.y / 400;
    }
}

Places CornField()
{
    Places places;
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 4; ++column)
            places.push_back({1700.0f + 96 * static_cast<float>(column), 1060.0f + 84 * static_cast<float>(row)});
    return places;
}
} // namespace

Scenery AddScenery(SceneObject& parent)
{
    Scenery scenery;
    scenery.Animations = parent.AddChild("SceneryAnimations").Add<LobbySpineSkeletonController>();
    scenery.Interactions = parent.AddChild("SceneryInteractions").Add<Box2DBodyInteractionController>();
    AddSea(parent, scenery);

    auto& animations = *scenery.Animations;
    Gardener gardener(parent, scenery);
    gardener.PlantTrees("tree_1", {{430, 760}, {1130, 560}, {2010, 900}, {1960, 1480}, {330, 1420}, {300, 2330},
                                   {850, 2520}, {1900, 2420}, {1400, 1120}});
    gardener.PlantTrees("tree_2", {{900, 700}, {1480, 620}, {2040, 1900}, {850, 1400}, {1380, 2560}, {330, 1850}});
    gardener.Plant("bush_1", "bush_01", {{560, 860}, {1400, 1900}, {420, 1660}, {1010, 2500}}, {1.7f, 0.7f},
                   animations._bushSkeletonAnimations);
    gardener.Plant("bush_2", "bush_02", {{1020, 1130}, {850, 1900}, {1950, 2160}, {1640, 860}, {780, 2190}},
                   {1.7f, 0.7f}, animations._bushSkeletonAnimations);
    gardener.Plant("grass", "grass_01", {{800, 1080}, {700, 1520}, {880, 2120}, {1560, 1980}, {1250, 900}, {390, 2390},
                                         {1750, 1700}, {470, 1010}}, {0.9f, 0.5f}, animations._miscSkeletonAnimations);
    gardener.Plant("sunflower", "sunflower_01", {{1300, 2120}, {1400, 2166}, {1500, 2120}, {1600, 2166}, {950, 930},
                                                 {1050, 966}, {1010, 880}}, {0.7f, 0.5f}, animations._miscSkeletonAnimations);
    gardener.Plant("corn", "corn_01", CornField(), {0.8f, 0.5f}, animations._cornSkeletonAnimations);

    for (const Vector2 place : Places{{940, 1780}, {1480, 1440}, {540, 1180}, {1230, 2260}})
        Place(parent, "lantern", place, "lantern");
    Place(parent, "fountain", {1200, 1600}, "fountain");
    return scenery;
}
