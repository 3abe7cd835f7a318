#include <filesystem>
#include <random>

#include <gtest/gtest.h>

#include "tools/common/Files.h"
#include "tools/sprite_packer/AtlasLayout.h"
#include "tools/sprite_packer/PngFile.h"
#include "tools/sprite_packer/SvgDrawing.h"

namespace
{
bool Overlap(Size a, Spot at, Size b, Spot bt)
{
    return at.page == bt.page && at.x < bt.x + b.width && bt.x < at.x + a.width && at.y < bt.y + b.height &&
           bt.y < at.y + a.height;
}
}

TEST(AtlasLayout, KeepsBoxesApartAndOnTheirPages)
{
    std::mt19937 random(7);
    for (int round = 0; round < 200; round++)
    {
        std::vector<Size> boxes(random() % 60);
        for (auto& box : boxes)
            box = {int(1 + random() % 300), int(1 + random() % 300)}; // some larger than the limit
        const auto layout = ArrangeBoxes(boxes, 256);
        for (std::size_t i = 0; i < boxes.size(); i++)
        {
            const auto spot = layout.spots[i];
            const auto page = layout.pages.at(spot.page);
            ASSERT_TRUE(spot.x >= 0 && spot.x + boxes[i].width <= page.width);
            ASSERT_TRUE(spot.y >= 0 && spot.y + boxes[i].height <= page.height);
            for (std::size_t j = 0; j < i; j++)
                ASSERT_FALSE(Overlap(boxes[i], spot, boxes[j], layout.spots[j]));
        }
    }
}

TEST(SvgDrawing, IsPremultipliedAndFillsWholePixels)
{
    const auto file = std::filesystem::temp_directory_path() / ("drawing" + std::to_string(getpid()) + ".svg");
    WriteFile(file, R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 3 2">
        <rect width="3" height="1" fill="#ff0000" fill-opacity="0.2"/></svg>)");
    const auto drawing = DrawSvg(file, 1.5);
    std::filesystem::remove(file);

    EXPECT_EQ(drawing.width, 3);
    EXPECT_EQ(drawing.picture.width, 5);
    EXPECT_EQ(drawing.picture.height, 3);
    const std::uint32_t red = 0x33000033; // A, B, G, R: both at a fifth
    EXPECT_EQ(drawing.picture.At(0, 0), red);
    EXPECT_EQ(drawing.picture.At(4, 0), red);
    EXPECT_EQ(drawing.picture.At(0, 2), 0u);
}

TEST(SvgDrawing, CutsOutALayerAndKeepsItsOrigin)
{
    const auto file = std::filesystem::temp_directory_path() / ("layers" + std::to_string(getpid()) + ".svg");
    WriteFile(file, R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="-10 -20 40 40">
        <g id="back"><rect x="-10" y="-20" width="40" height="40"/></g>
        <g id="front"><rect x="10" y="-4" width="8" height="2" fill="#ffffff"/></g></svg>)");
    const auto layer = DrawSvgLayer(file, 2, "front");
    std::filesystem::remove(file);

    // 16 by 4 pixels, and 4 clear ones on each side.
    EXPECT_EQ(layer.picture.width, 24);
    EXPECT_EQ(layer.picture.height, 12);
    EXPECT_EQ(layer.width, 12);
    EXPECT_EQ(layer.picture.At(3, 4), 0u);
    EXPECT_EQ(layer.picture.At(4, 4), 0xFFFFFFFFu);
    EXPECT_DOUBLE_EQ(layer.originX * layer.picture.width, -16); // pixels from the lower left corner
    EXPECT_DOUBLE_EQ(layer.originY * layer.picture.height, 0);
}

TEST(PngFile, TellsThatTheDiskIsFull)
{
    EXPECT_THROW(WritePng("/dev/full", Picture(2, 2)), std::runtime_error);
}
