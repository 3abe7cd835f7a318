#include "engine/core/Random.h"
#include "engine/render/Screen.h"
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

TEST_F(ChatBubblesTest, FiftyOneAfterAnotherCanAllBeRead)
{
    const std::string words[] = {"I", "What a lovely day.", std::string(40, 'a'), "My egg hatched today, and it has golden hair!"};
    for (const auto& [width, height] : {std::pair{360, 640}, {1080, 1920}, {1080, 2340}, {1536, 2048}})
    {
        Screen::SetResolution(width, height);
        const Rect sight = Camera::Main()->WorldRect();
        const Vector2 rounding{0.001f, 0.001f};
        for (int i = 0; i < 50; ++i)
        {
            const std::string text = std::to_string(i) + " " + words[i % 4];
            _bubbles->Say(PetAt({Random::Range(sight.min.x, sight.max.x), Random::Range(sight.min.y, sight.max.y)}), text);
            Advance(1.3);
            const Rect place = PlaceOf(text);
            EXPECT_TRUE(sight.Contains(place.min + rounding) && sight.Contains(place.max - rounding)) << width << " " << text;
            for (const auto& other : _bubbles->Object().FindAllInChildren<PetChatComponent>())
                EXPECT_TRUE(other->_chatText->GetText() == text || !place.Overlaps(PlaceOf(other->_chatText->GetText()))) << text;
        }
    }
}

TEST_F(ChatBubblesTest, WordsOutOfSightAreNotSeen)
{
    SceneObject& pet = PetAt({0, 0});
    _bubbles->Say(pet, "hello");
    Advance(0.5);
    EXPECT_TRUE(Sees("hello"));
    pet.SetPosition({0, 50});
    Frame();
    EXPECT_FALSE(Sees("hello"));
}

TEST_F(ChatBubblesTest, NobodyFillsTheScreen)
{
    SceneObject& pet = PetAt({});
    const auto heightOf = [&](const std::string& words)
    {
        _bubbles->Say(pet, words);
        Advance(0.2);
        const Vector2 size = _bubbles->Object().FindInChildren<PetChatComponent>()->_bubble->Size();
        return size.y;
    };
    const float oneLine = heightOf("I");
    EXPECT_EQ(heightOf("a" + std::string(138, '\n') + "b"), oneLine);
    EXPECT_LT(heightOf(std::string(140, 'W')), 8 * oneLine);
    EXPECT_GT(heightOf(std::string(140, 'W')), 3 * oneLine);
}
