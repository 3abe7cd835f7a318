#pragma once
#include "engine/render/SpriteView.h"
#include "engine/scene/Template.h"
#include "minigames/zuzariro/rules/Board.h"

// Shows one piece as it is at this moment. It decides nothing.
class MinigameSwapPieceController : public Component
{
public:
    struct Look
    {
        float betweenSteps = 1; // 0: as it was one step ago
        Vector2 nudge;          // of a hint, in the board's units
        float highlight = 0;    // of a hint, or under the finger
        int now = 0;
    };

    // Set by the template.
    Ref<SpriteView> _pieceRenderer;
    Ref<SpriteView> _pieceOutlineRenderer;
    Ref<SpriteView> _glowRenderer;
    Ref<SpriteView> _passengerRenderer;
    Ref<SpriteView> _ringRenderer; // around a lightball that marks pieces

    void Show(const BoardPiece& piece, const Look& look);

private:
    void ShowPair(const BoardPiece& piece, int now);
    void ShowMarking(const BoardPiece& piece, int now);
    void ShowFlight(const BoardPiece& piece, int now);
};

extern const Template MinigameSwapPieceTemplate;
