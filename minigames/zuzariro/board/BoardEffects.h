#pragma once
#include "engine/pool/ObjectPool.h"
#include "engine/render/SpriteView.h"
#include "engine/scene/Component.h"
#include "engine/sound/AudioSource.h"
#include "minigames/zuzariro/rules/BoardEvents.h"

class BoardVibrations;
class MinigameSwapCameraController;

// What bursts, flies and sounds when something begins on the board.
class BoardEffects : public Component
{
public:
    // Set by the scene.
    Ref<SceneObject> _sky; // above the pieces, not clipped
    Ref<MinigameSwapCameraController> _cameraController;
    Ref<Visual> _blackOverlay; // over the board, below a pair of lightballs

    void Show(const std::vector<BoardEvent>& events); // of one frame

protected:
    void OnCreate() override;

private:
    void Show(const BoardEvent& event);
    void ShowRocket(const BoardEvent& event);
    void ShowLine(Vector2 place, bool isUpright);
    void ShowExplosion(const BoardEvent& event);
    void ShowMarker(const BoardEvent& event);
    void CutThreads(Vector2 lightball);
    void Play(const std::string& sound, float pitch = 1);
    // A sprite that grows from one width to another while it fades.
    void Flash(const Sprite& sprite, Vector2 place, float from, float to, float seconds, Color color = Color::White());
    void Burst(Vector2 place, std::vector<Color> colors, int count, float distance,
               const Sprite& picture = "effects/fx_chip", float size = 0.28f);

    struct Thread
    {
        Vector2 lightball;
        Pooled<SpriteView> view;
    };

    Ref<BoardVibrations> _vibrations;
    Ref<AudioSource> _audioSource;
    std::vector<Thread> _threads; // from lightballs to what they have marked
};
