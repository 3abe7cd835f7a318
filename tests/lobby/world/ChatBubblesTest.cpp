#include "engine/testing/UiFixture.h"
#include "lobby/world/ChatBubbles.h"
#include "lobby/world/PetChatComponent.h"

namespace
{
class ChatBubblesTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        _bubbles = ui::Canvas(Scenes::Root(), "Bubbles", Scenes::Root().AddChild("Camera").Add<Camera>())->Object().Add<ChatBubbles>();
    }

    SceneObject& PetAt(Vector2 place)
    {
        SceneObject& pet = Scenes::Root().AddChild("Pet");
        pet.SetPosition(place);
        return pet;
    }

    Rect PlaceOf(const std::string& words) const
    {
        for (const auto& bubble : _bubbles->Object().FindAllInChildren<PetChatComponent>())
            if (bubble->_chatText->GetText() == words)
            {
                const auto corners = bubble->_bubble->WorldCorners();
                return {corners[0].XY(), corners[2].XY()};
            }
        ADD_FAILURE() << "nobody says " << words;
        return {};
    }

    Ref<ChatBubbles> _bubbles;
};
} // namespace

TEST_F(ChatBubblesTest, OlderWordsRiseAboveNewerOnes)
{
    SceneObject& first = PetAt({});
    _bubbles->Say(first, "one");
    Advance(0.5);
    const Rect alone = PlaceOf("one");
    _bubbles->Say(PetAt({0.3f, 0.2f}), "two");
    _bubbles->Say(PetAt({}), "three");
    Advance(1);
    EXPECT_EQ(PlaceOf("three").min.y, alone.min.y);
    EXPECT_GT(PlaceOf("two").min.y, PlaceOf("three").max.y);
    EXPECT_GT(PlaceOf("one").min.y, PlaceOf("two").max.y);

    _bubbles->Say(first, "four");
    Advance(1);
    EXPECT_EQ(PlaceOf("four").min.y, alone.min.y) << "in place of what it said before";
    EXPECT_EQ(_bubbles->Object().FindAllInChildren<PetChatComponent>().size(), 3u);
}

TEST_F(ChatBubblesTest, WordsAtTheEdgeMoveIntoSight)
{
    const Vector2 corner = _bubbles->Object().Rectangle()->WorldCorners()[2].XY();
    _bubbles->Say(PetAt(corner - Vector2(0.9f, 2.2f)), "What a lovely day.");
    Advance(0.5);
    const Rect place = PlaceOf("What a lovely day.");
    EXPECT_LE(place.max.x, corner.x + 0.001f);
    EXPECT_LE(place.max.y, corner.y + 0.001f);
}
