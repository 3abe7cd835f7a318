#pragma once
#include "engine/render/SpriteView.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "minigames/blockpuzzle/board/BlockPuzzleSettings.h"

// One of the three offered pieces: it lies small in its place, and in the hand it has the board's size.
class BlockPieceController : public Component
{
public:
    struct Block
    {
        Ref<SpriteView> picture;
        Ref<SpriteView> shadow;
    };

    // Set by AddBlockPiece.
    BlockPuzzleSettings Settings;
    std::vector<Block> _blocks; // as many as the largest shape has

    void Show(BlockPieceTypes type, std::vector<Sprite> pictures, Vector2 home); // a picture for each block; it grows
    void Hide();
    static constexpr float SecondsToShrink = 0.25f;
    void StartDespawnAnimationTween();

    void PickUp();
    void StartMovePieceToOriginPositionTween(); // to its place
    void GlowWhere(const std::vector<bool>& blocks);

    void SetIsUsable(bool isUsable); // else it is dim, and can't be taken
    void StartTutorialHighlightSequence(); // a lesson asks to take it
    void StopTutorialHighlightSequence();
    void ShowAsGhost(const BlockPieceController& piece, int order); // a pale copy, to point something out

    bool IsResting() const { return Object().IsActive() && !_move.IsRunning() && !_appearing.IsRunning(); }
    bool CanBeTaken() const; // also on its way back
    bool IsTouchedAt(Vector2 place) const;
    Vector2 Home() const { return _home; }
    const BlockShape& Shape() const { return BlockShapes::Of(_type); }
    const std::vector<Sprite>& Pictures() const { return _pictures; }
    Vector2 PlaceOfBlock(std::size_t block) const; // in the world
    Vector2 MiddleOfBlocks() const;

private:
    void Build(BlockPieceTypes type, std::vector<Sprite> pictures);
    Vector2 PlaceInPiece(std::size_t block) const;
    void SetAppeared(float share); // 0 to 1, or more while it swings
    void SetAlpha(float alpha);
    void SetOrder(int order);
    void LiftShadowsTo(float height, float seconds);
    void SetShadows(float height); // 0: at rest, 1: in the hand

    BlockPieceTypes _type = BlockPieceTypes::SingleBlock;
    std::vector<Sprite> _pictures;
    Vector2 _home;
    bool _isUsable = true;
    float _alpha = 1;
    float _shadowHeight = 0;
    Tween _appearing; // or going for good
    Tween _dimming;   // or back again, once it has appeared
    Tween _move;
    Tween _shadowMove;
    Tween _pulse; // in size: a lesson's piece has this or a glow
    Tween _lessonGlow;
};

Ref<BlockPieceController> AddBlockPiece(SceneObject& parent, const BlockPuzzleSettings& settings);
