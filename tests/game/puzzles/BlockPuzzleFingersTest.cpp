#include "minigames/blockpuzzle/feedback/BlockTutorialHand.h"
#include "tests/game/puzzles/AnyBlockPuzzleFixture.h"

using enum BlockPieceTypes;

// Fingers that hesitate, hurry and rest. No move can be taken back, so only what the player meant is one.
class BlockPuzzleFingersTest : public AnyBlockPuzzleFixture
{
protected:
    void Offer(const std::array<BlockPieceTypes, BlockPuzzleGame::Places>& types)
    {
        _game->Game().Clear();
        for (int place = 0; const BlockPieceTypes type : types)
            _game->Game().PutPiece(place++, type);
        _game->ShowBoard();
        _game->ShowPieces();
        Advance(0.3);
    }
    Vector2 Home(int place) const { return _game->PieceMatchController->Settings().Homes[static_cast<std::size_t>(place)]; }
    bool IsHolding() const { return _game->PieceMatchController->IsHoldingPiece(); }

    Vector2 FingerOfTheHand()
    {
        return Find<BlockTutorialHand>()->_picture->Object().Position().XY() - BlockTutorialHand::MiddleFromFingerTip;
    }
    // Until it jumps back to begin anew.
    std::vector<Vector2> WayOfTheHand()
    {
        std::vector<Vector2> way{FingerOfTheHand()};
        for (Frame(); Distance(FingerOfTheHand(), way.back()) < 1; Frame())
            way.push_back(FingerOfTheHand());
        return way;
    }
};

TEST_F(BlockPuzzleFingersTest, ATapAndAPieceThatIsBroughtBackPlaceNothing)
{
    const struct
    {
        const char* name;
        Vector2 start; // from the piece's place
        std::vector<Vector2> way;
        double seconds; // for each part of it
    } cases[] = {{"a tap", {}, {{}}, 0.1},
                 {"a slow tap high on the piece", {0, 0.6f}, {{0.1f, 0.7f}}, 0.3},
                 {"a finger that rests", {0.3f, 0.3f}, {{0.3f, 0.4f}}, 2},
                 {"back to its place", {0, -0.5f}, {{1, 6}, {0, 0.2f}}, 0.3},
                 {"back to where it was taken", {0.2f, 0.7f}, {{-1, 5}, {0.3f, 0.8f}}, 0.3}};
    for (const char* sceneName : SceneNames)
    {
        OpenWithoutLesson(sceneName);
        for (const auto& c : cases)
        {
            SCOPED_TRACE(std::string(sceneName) + ", " + c.name);
            Offer({SingleBlock, Square2x2Blocks, VerticalThreeBlocks});
            for (int place = 0; place < BlockPuzzleGame::Places; ++place)
            {
                Vector2 finger = Home(place) + c.start;
                PressAt(OnScreen(finger));
                EXPECT_TRUE(IsHolding());
                for (const Vector2 next : c.way)
                {
                    finger = Home(place) + next;
                    Input::Move(0, OnScreen(finger));
                    Advance(c.seconds);
                }
                ReleaseAt(OnScreen(finger));
                Advance(0.3);
                EXPECT_NE(_game->Game().PieceAt(place), None) << place;
            }
        }
    }
}

TEST_F(BlockPuzzleFingersTest, TheNextPieceIsTakenRightAfterADrop)
{
    const struct
    {
        const char* name;
        double pause;
        std::array<BlockPieceTypes, BlockPuzzleGame::Places> pieces;
    } cases[] = {{"at once", 0, {SingleBlock, Square2x2Blocks, SingleBlock}},
                 {"a moment later", 0.3, {SingleBlock, Square2x2Blocks, SingleBlock}},
                 {"before it was dealt", 0.1, {SingleBlock, None, None}}};
    for (const char* sceneName : SceneNames)
    {
        OpenWithoutLesson(sceneName);
        for (const auto& c : cases)
        {
            SCOPED_TRACE(std::string(sceneName) + ", " + c.name);
            Offer(c.pieces);
            Drop(0, {4, 7});
            Advance(c.pause);
            PressAt(OnScreen(Home(1)));
            const Vector2 aim = OnScreen({0.3f, -1});
            MoveFinger(aim);
            Advance(0.4);
            EXPECT_TRUE(IsHolding());
            ReleaseAt(aim);
            Advance(1);
            EXPECT_EQ(_game->Game().PieceAt(1), None);
        }
    }
}

TEST_F(BlockPuzzleFingersTest, AQuickDragLandsWhereItEnds)
{
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        OpenWithoutLesson(sceneName);
        const auto& settings = _game->PieceMatchController->Settings();
        const BlockShape& shape = BlockShapes::Of(HorizontalFiveBlocks);
        int landedAt = -1;
        _game->PieceMatchController->OnPiecePlacingStarted.Subscribe(_game.Get(), [&](const BlockLanding& landing)
        { landedAt = landing.corner.column; });
        for (int column = 0; column + shape.width <= settings.Columns; ++column)
        {
            const Vector2 aim = OnScreen(settings.MiddleOf(shape, {column, 5}) - Vector2{0, settings.HeightInHand(shape)});
            for (const bool isBoardBusy : {false, true})
            {
                Offer({HorizontalFiveBlocks, SingleBlock, SingleBlock});
                if (isBoardBusy)
                    _game->LockInput(_game);
                PressAt(OnScreen(Home(0)));
                MoveFinger(aim);
                Frames(2);
                _game->UnlockInput(_game);
                Frames(isBoardBusy); // just now the piece is taken
                ReleaseAt(aim);
                EXPECT_EQ(landedAt, column) << (isBoardBusy ? "the finger has waited" : "");
                landedAt = -1;
                Advance(1);
            }
        }
    }
}

TEST_F(BlockPuzzleFingersTest, APieceLandsWhereItWasSeenUnlessALongFrameHidItsWay)
{
    const struct { const char* name; double frame; float way; int landsAt; } cases[] = {
        {"in a usual frame the finger goes on", FrameTime, 1, 2},
        {"in a long one", 0.05, 1, 3},
        {"in a long one it only rolls off", 0.05, 0.2f, 2},
    };
    for (const char* sceneName : SceneNames)
    {
        OpenWithoutLesson(sceneName);
        const auto& settings = _game->PieceMatchController->Settings();
        int landedAt = -1;
        _game->PieceMatchController->OnPiecePlacingStarted.Subscribe(_game.Get(), [&](const BlockLanding& landing)
        { landedAt = landing.corner.column; });
        for (const auto& c : cases)
        {
            Offer({SingleBlock, SingleBlock, SingleBlock});
            const Vector2 nearTheEdge{0.4f * settings.Pitch, -settings.HeightInHand(BlockShapes::Of(SingleBlock))};
            const Vector2 finger = settings.PlaceOf({2, 5}) + nearTheEdge;
            PressAt(OnScreen(Home(0)));
            MoveFinger(OnScreen(finger));
            Advance(0.3);
            Input::Release(0, OnScreen(finger + Vector2{c.way, 0}));
            Frame(c.frame);
            EXPECT_EQ(landedAt, c.landsAt) << sceneName << ": " << c.name;
            Advance(1);
        }
    }
}

TEST_F(BlockPuzzleFingersTest, ATapThatSlipsAsItEndsPlacesNothing)
{
    for (const char* sceneName : SceneNames)
    {
        OpenWithoutLesson(sceneName);
        Offer({SingleBlock, Square2x2Blocks, VerticalThreeBlocks});
        for (int place = 0; place < BlockPuzzleGame::Places; ++place)
        {
            const Vector2 finger = Home(place) + Vector2{0, 0.2f};
            PressAt(OnScreen(finger));
            Advance(0.1);
            Input::Release(0, OnScreen(finger + Vector2{0, 0.7f}));
            Frame(0.05);
            Advance(0.3);
            EXPECT_NE(_game->Game().PieceAt(place), None) << sceneName << ": " << place;
        }
    }
}

TEST_F(BlockPuzzleFingersTest, TwoThumbsTakeTurns)
{
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        OpenWithoutLesson(sceneName);
        Offer({SingleBlock, Square2x2Blocks, SingleBlock});
        Hold(0, {4, 7});
        PressAt(OnScreen(Home(1)), 1);
        MoveFinger(OnScreen({0.3f, -1}), 1);
        LetGo();
        Advance(1.5);
        EXPECT_EQ(_game->Game().PieceAt(0), None);
        EXPECT_TRUE(IsHolding());
        ReleaseAt(OnScreen({0.3f, -1}), 1);
        Advance(1);
        EXPECT_EQ(_game->Game().PieceAt(1), None);
    }
}

TEST_F(BlockPuzzleFingersTest, AThumbThatRestsSomewhereIsNoHindrance)
{
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        OpenWithoutLesson(sceneName);
        Offer({SingleBlock, Square2x2Blocks, SingleBlock});
        PressAt(OnScreen({-4.9f, -2}), 1);
        Drop(0, {4, 7});
        Advance(1);
        EXPECT_EQ(_game->Game().PieceAt(0), None);
    }
}

TEST_F(BlockPuzzleFingersTest, WhoFollowsTheHandFinishesTheLesson)
{
    BlockPuzzleOptions::StartsWithLesson = true;
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        _sceneName = sceneName;
        OpenNewGame();
        ASSERT_TRUE(_game->TutorialController->IsTutorialActive());
        for (int step = 0; step < 3 && _game->TutorialController->IsTutorialActive(); ++step)
        {
            WayOfTheHand(); // the rest of one that has begun
            const std::vector<Vector2> way = WayOfTheHand();
            PressAt(OnScreen(way.front()));
            for (const Vector2 finger : way)
                MoveFinger(OnScreen(finger));
            ReleaseAt(OnScreen(way.back()));
            PressAt(OnScreen(Home(1)));
            Advance(5);
            EXPECT_TRUE(IsHolding()) << "it came before the next piece";
            ReleaseAt(OnScreen(Home(1)));
            Advance(0.5);
        }
        EXPECT_FALSE(_game->TutorialController->IsTutorialActive());
    }
}
