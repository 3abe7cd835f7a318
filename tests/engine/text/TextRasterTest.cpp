/*
 * Checks when the letters of a label are drawn anew into their texture, judged by the draw list
 * that Renderer fills. Each call of FillList stands for one drawing, so the tests call it
 * repeatedly to let time pass.
 */
#include "engine/render/Renderer.h"
#include "engine/testing/UiFixture.h"

namespace
{
class TextRasterTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        _text = ui::Label(ui::Canvas(Scenes::Root(), "Canvas", nullptr), ui::Centre(800, 200), "Hello", {FontWeight::Bold, 60});
    }

    // Of the letters' picture, as a share of its texture: it tells when they are drawn anew.
    float PictureWidth()
    {
        Renderer::FillList(_list);
        return _list.Vertices().at(3).picture.x - _list.Vertices().at(0).picture.x;
    }

    Ref<Text> _text;
    DrawList _list;
};
} // namespace

TEST_F(TextRasterTest, KeepsItsPictureWhileItGrows)
{
    _text->Object().SetLocalScale(0.1f);
    const float width = PictureWidth();
    for (float scale : {0.5f, 0.9f, 1.1f, 1.5f, 2.0f})
    {
        _text->Object().SetLocalScale(scale);
        EXPECT_EQ(PictureWidth(), width) << scale;
    }
    for (int i = 0; i < 5; i++)
        PictureWidth();
    // Only after several drawings at one scale is the picture renewed. It doubles although the
    // scale rose twentyfold from 0.1, so small text keeps a picture of full size.
    EXPECT_NEAR(PictureWidth(), 2 * width, 0.005f) << "sharp again when it rests";
}

TEST_F(TextRasterTest, TellsOfNewLettersInAnOldPlace)
{
    DrawList last;
    // Swapping makes the current list the one to compare with next time. The first call meets an
    // empty list, so its answer is ignored.
    const auto looksNew = [&]
    {
        Renderer::FillList(_list);
        const bool isNew = !_list.LooksLike(last);
        std::swap(_list, last);
        return isNew;
    };
    _text->SetText("69");
    looksNew();
    EXPECT_FALSE(looksNew());
    _text->SetText("96");
    EXPECT_TRUE(looksNew());
}
