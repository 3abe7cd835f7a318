#pragma once
#include "engine/pool/ObjectPool.h"
#include "engine/tween/Tween.h"

class BlockPopup;

// The words that rise over the board after a great move. It lies on a canvas in the world.
class BlockMatchPopups : public Component
{
public:
    // Set by the scene.
    float _bestScoreSize = 1;
    bool _showOnlyOneStreakMatchPopup = false; // in a chain they would lie over each other

    // So many lines in one move, or else so many moves in a row; for less there is none.
    void ShowClear(int matchCount, int streak, Vector2 place);
    void ShowBestScore(); // with confetti
    Vector2 BelowBestScore(Vector2 place) const; // where other words stand while it is to be seen

protected:
    void OnStart() override;

private:
    Pooled<BlockPopup> ShowCount(const Template& word, int count, Vector2 place);
    Tween Rise(const Pooled<BlockPopup>& popup, float size, float height, float seconds);

    Tween _bestScore;
    Pooled<BlockPopup> _lastCount;
};
