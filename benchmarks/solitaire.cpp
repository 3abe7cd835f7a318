// What a frame of the card table costs before the graphics driver sees it, and how long a player waits for
// the first card.
#include <cstdio>

#include "benchmarks/Milliseconds.h"
#include "benchmarks/WholeGame.h"
#include "engine/app/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"

namespace
{
double now = 0;

template <class Condition>
void RunWhile(const char* what, Condition condition)
{
    int frames = 0;
    const double time = Milliseconds(1, [&]
    {
        for (; condition(frames); ++frames)
            FrameLoop::Run(now += 1.0 / 60);
    });
    std::printf("%s: %.3f ms a frame\n", what, time / frames);
}

Ref<MinigameSolitaireSceneController> Game()
{
    return Scenes::Root().FindInChildren<MinigameSolitaireSceneController>();
}
} // namespace

int main()
{
    const WholeGame wholeGame;
    RunWhile("start-up and the deal", [](int) { return !Game() || Game()->InputLock().IsLocked() || now < 1; });
    std::printf("the first card can be dragged after %.1f s\n", now);

    const auto game = Game();
    RunWhile("nothing moves", [](int frames) { return frames < 600; });
    game->_minigameSolitaireMoveController->ExecuteShuffleMove();
    RunWhile("all cards fly", [game](int) { return game->InputLock().IsLocked(); });
    FrameLoop::Start({});
}
