#include "minigames/blockpuzzle/rules/BlockShapes.h"

#include <algorithm>
#include <string_view>

namespace
{
// In the order of their numbers; rows from the bottom.
constexpr std::array<std::string_view, BlockShapes::Count> Pictures{
    "1", "11", "111", "1111", "11111", "110/011", "011/110", "1/1", "1/1/1", "1/1/1/1", "1/1/1/1/1", "01/11/10",
    "10/11/01", "10/01", "100/010/001", "1000/0100/0010/0001", "01/10", "001/010/100", "0001/0010/0100/1000", "11/10",
    "10/11", "01/11", "11/01", "111/100/100", "100/100/111", "001/001/111", "111/001/001", "111/010", "10/11/10",
    "010/111", "01/11/01", "111/100", "10/10/11", "001/111", "11/01/01", "111/001", "11/10/10", "100/111", "01/01/11",
    "010/010/111", "001/111/001", "111/010/010", "100/111/100", "111/101", "11/10/11", "101/111", "11/01/11", "11/11",
    "111/111/111", "111/111", "11/11/11", "010/111/010",
};

BlockShape Read(std::string_view picture)
{
    BlockShape shape;
    int row = 0;
    int column = 0;
    for (const char sign : picture)
    {
        if (sign == '/')
        {
            ++row;
            column = 0;
            continue;
        }
        if (sign == '1')
        {
            shape.rows[static_cast<std::size_t>(row)] |= 1u << column;
            shape.cells.push_back({column, row});
        }
        shape.width = std::max(shape.width, ++column);
    }
    shape.height = row + 1;
    return shape;
}
} // namespace

bool BlockShapes::Exists(BlockPieceTypes type)
{
    return static_cast<int>(type) >= 1 && static_cast<int>(type) <= Count;
}

const BlockShape& BlockShapes::Of(BlockPieceTypes type)
{
    static const std::vector<BlockShape> shapes = []
    {
        std::vector<BlockShape> read;
        std::ranges::transform(Pictures, std::back_inserter(read), &Read);
        return read;
    }();
    return shapes.at(static_cast<std::size_t>(type) - 1);
}
