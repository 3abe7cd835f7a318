#pragma once
#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"
#include "engine/tween/Tween.h"
#include "minigames/blast/rules/BlastGame.h"

// One of the three offered pieces: it lies small in its place, and in the hand it has the board's size.
class MinigameBlastPieceController : public Component
{
public:
    // Set by the template.
    std::vector<Ref<SpriteView>> _blocks;
    std::vector<Ref<SpriteView>> _shadows;

    void Show(const BlastPiece& piece, Vector2 home); // it grows
    void Hide();
    void PickUp();
    void GoBack(); // to its place

    bool IsResting() const { return Object().IsActive() && !_move.IsRunning(); }
    Vector2 PlaceOf(BlockCell cell) const; // of the shape's own cells, in the world
    Vector2 Home() const { return _home; }

    void ShowAsGhost(const BlastPiece& piece, int order); // of the board's size, to point something out

private:
    void Build(const BlastPiece& piece);
    void SetIsInHand(bool isInHand);

    BlastPiece _piece;
    Vector2 _home;
    Tween _move;
};

extern const Template MinigameBlastPieceTemplate;
