#pragma once
#include "engine/render/SpriteView.h"
#include "engine/scene/SceneObject.h"
#include "minigames/zuzariro/rules/Board.h"

// Shows one piece as it is at this moment. It decides nothing. Special pieces have heirs.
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
    Ref<SpriteView> _pieceOutlineRenderer; // a lightball has marked it
    Ref<SpriteView> _glowRenderer;         // behind it

    Ref<SpriteView> AddPicture(const char* name, int order, const Sprite& sprite = {});

    virtual void Show(const BoardPiece& piece, const Look& look);

protected:
    static float SecondsSince(int step, int now) { return static_cast<float>(now - step) * MatchBoard::StepSeconds; }
    void ShowPicture(const BoardPiece& piece, const Look& look); // at its place

    virtual float ScaleOf(const BoardPiece& piece, int now) const;
    virtual int OrderOf(const BoardPiece& piece, int now) const;
};
