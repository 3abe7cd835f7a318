#pragma once
#include "engine/render/Sprite.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"

class VibrationController;

// Blocks that have left the board vanish in waves, each with a star. Their cells are free meanwhile.
class BlockClearWaves : public Component
{
public:
    struct Block
    {
        Sprite picture;
        Vector2 place;
    };

    static constexpr float SecondsBetweenWaves = 0.032f;

    // When each of these places has its turn: from the centre outwards, those equally far away together.
    static std::vector<float> TimesFrom(Vector2 centre, const std::vector<Vector2>& places);

    // A block that is listed twice throws two stars. The tween ends when the last ones begin to vanish.
    Tween ClearBlocks(Vector2 centre, const std::vector<Block>& blocks);

    // One after the other, by dynamite.
    Tween ClearBlocksWithDynamite(const std::vector<Block>& blocks);

protected:
    void OnCreate() override;

private:
    void Vanish(const Block& block, float time, Sequence& waves);
    void Burst(const Template& effect, Vector2 place);

    Ref<VibrationController> _vibrationController;
};
