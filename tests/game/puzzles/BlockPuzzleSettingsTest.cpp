#include <gtest/gtest.h>

#include "minigames/blast/board/BlastSettings.h"
#include "minigames/redezo/board/RedezoSettings.h"
#include "minigames/zazuzoz/board/ZazuzozSettings.h"

TEST(BlockPuzzleSettings, AHeldPieceCoversWholeCells)
{
    for (const auto* settings : {&BlastSettings, &RedezoSettings, &ZazuzozSettings})
    {
        SCOPED_TRACE(settings->Rows);
        EXPECT_NEAR(settings->BlockPitch * settings->HeldScale, settings->Pitch, 0.0001f);
        for (int row = 0; row < settings->Rows; ++row)
            for (int column = 0; column < settings->Columns; ++column)
            {
                const BlockCell cell{column, row};
                const float almostHalf = settings->CellTouchWidth * 0.49f;
                EXPECT_EQ(settings->CellAt(settings->PlaceOf(cell) + Vector2{almostHalf, -almostHalf}), cell);
            }
        EXPECT_FALSE(settings->CellAt(settings->PlaceOf({0, -1})));
        EXPECT_FALSE(settings->CellAt(settings->PlaceOf({settings->Columns, 0})));
        for (const Vector2 home : settings->Homes)
            EXPECT_FALSE(settings->CellAt(home));
    }
    // Between two cells of Redezo lies a gap that is neither.
    const Vector2 between = (RedezoSettings.PlaceOf({3, 3}) + RedezoSettings.PlaceOf({4, 3})) / 2;
    EXPECT_FALSE(RedezoSettings.CellAt(between));
}
