#include "engine/clips/ClipPlayer.h"
#include "engine/testing/EngineFixture.h"
#include "engine/ui/UiBuilder.h"

namespace
{
class ClipPlayerTest : public EngineFixture
{
protected:
    void SetUp() override
    {
        EngineFixture::SetUp();
        SceneObject& pet = Scenes::Root().AddChild("Pet");
        _player = pet.Add<ClipPlayer>();
        _head = &pet.AddChild("Body").AddChild("Head");
        _head->SetLocalPosition({1, 2, 0});
        _head->SetLocalAngles({0, 0, 5});
        Frame();
    }

    // Long frames, so that times are round.
    void Run(double seconds)
    {
        for (; seconds > 0.01; seconds -= 0.1)
            Frame(0.1);
    }

    Ref<ClipPlayer> _player;
    Ref<SceneObject> _head;
};

const Clip Nod{{.Name = "Nod",
                .Length = 1,
                .Tracks = {{.Part = "Head",
                            .Place = {{0, {0, 0}, Ease::Linear}, {1, {10, 0}, Ease::Linear}},
                            .Turn = {{0.5f, 20, Ease::Linear}}}},
                .Events = {{0, "begin"}, {0.5f, "middle"}, {1, "end"}}}};
const Clip Stretch{{.Name = "Stretch", .Length = 1, .Tracks = {{.Part = "Head", .Turn = {{1, 0, Ease::Linear}}}}}};
} // namespace

TEST_F(ClipPlayerTest, MovesPartsFromTheirRest)
{
    _player->Play(Nod);
    Run(0.2);
    EXPECT_NEAR(_head->LocalPosition().x, 3, 0.01);
    EXPECT_NEAR(_head->LocalAngles().z, 13, 0.01);
    Run(1);
    EXPECT_NEAR(_head->LocalPosition().x, 11, 0.01) << "A clip that has ended keeps its last pose";
    EXPECT_FALSE(_player->IsPlaying());
}

TEST_F(ClipPlayerTest, GoesOnFromWhereThePartIsAndRestsWhatTheClipLeavesAlone)
{
    _player->Play(Nod);
    Run(0.5);
    _player->Play(Stretch);
    EXPECT_NEAR(_head->LocalPosition().x, 1, 0.01);
    EXPECT_NEAR(_head->LocalAngles().z, 25, 0.01);
    Run(0.5);
    EXPECT_NEAR(_head->LocalAngles().z, 15, 0.01);
    _player->Stop();
    EXPECT_NEAR(_head->LocalAngles().z, 5, 0.01);
}

TEST_F(ClipPlayerTest, TellsEveryEventOnceAndThenItsEnd)
{
    std::string heard;
    const auto listen = [&](const std::string& event) { heard += event + " "; };
    _player->Speed = 2;
    _player->Play(Nod, [&] { heard += "complete"; }, listen);
    Run(2);
    EXPECT_EQ(heard, "begin middle end complete");

    heard = "";
    _player->Speed = 1;
    ClipContent endless = *Nod.operator->();
    endless.IsLooping = true;
    _player->Play(endless, {}, listen);
    Run(1.7);
    EXPECT_EQ(heard, "begin middle end begin middle ");
}

TEST_F(ClipPlayerTest, IsSilentOnceAListenerPlaysSomethingElse)
{
    std::string heard;
    const auto listen = [&](const std::string& event)
    {
        heard += event + " ";
        _player->Play(Stretch);
    };
    _player->Play(Nod, [&] { heard += "complete"; }, listen);
    Run(3);
    EXPECT_EQ(heard, "begin ");
    EXPECT_EQ(_player->Current(), Stretch);
}

TEST_F(ClipPlayerTest, SkinsDressPartsThatNoClipDresses)
{
    const auto picture = _head->Add<SpriteView>();
    picture->SetSprite("kit/star_empty");
    _player->Skins["golden"] = {{"Head", "kit/star"}};
    const Clip blink{{.Length = 0.2f, .Tracks = {{.Part = "Head", .Sprite = {{0, "kit/coin"}}}}}};

    _player->SetSkin("golden");
    EXPECT_EQ(picture->GetSprite().Name(), "kit/star");
    _player->Play(blink);
    _player->SetSkin("golden");
    EXPECT_EQ(picture->GetSprite().Name(), "kit/coin");
    _player->Stop();
    EXPECT_EQ(picture->GetSprite().Name(), "kit/star");
}
