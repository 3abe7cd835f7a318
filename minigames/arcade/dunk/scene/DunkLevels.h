#pragma once
#include <vector>

// What each level of a game has in store. Levels of one phase use its numbers of hoops equally often.
class DunkLevels
{
public:
    struct Hoop
    {
        bool isOnLeftWall = false;
        bool isMoving = false;
        float height = 0; // of one that doesn't move: 0 lowest, 1 highest
    };

    std::vector<Hoop> HoopsOf(int level); // in their order

private:
    int TakeHoopCount(int level);

    int _phase = -1;
    std::vector<int> _hoopCounts; // still to come in this phase
};
