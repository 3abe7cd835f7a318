#include "engine/core/Ref.h"

#include <gtest/gtest.h>

#include <memory>

namespace
{
struct Opener
{
    virtual ~Opener() = default;
    virtual int Open() = 0;
};

struct Door : Referable, Opener
{
    int Open() override { return ++openings; }
    int openings = 0;
};

struct Window : Referable
{
};
} // namespace

TEST(Ref, TestsEmptyOnceDestroyedButWorksUntilTheMemoryGoes)
{
    auto door = std::make_unique<Door>();
    const Ref<Door> ref = door.get();
    ASSERT_TRUE(ref);

    door->MarkDestroyed();
    EXPECT_FALSE(ref);
    EXPECT_EQ(ref.Get(), nullptr);
    EXPECT_EQ(ref->Open(), 1);

    door.reset();
    EXPECT_FALSE(ref);
    EXPECT_THROW((void)*ref, MissingReference);
}

TEST(Ref, NamesWhatIsMissing)
{
    Ref<Door> empty;
    try
    {
        empty->Open();
        FAIL();
    }
    catch (const MissingReference& missing)
    {
        EXPECT_NE(std::string(missing.what()).find("Door"), std::string::npos);
    }
}

TEST(Ref, IsNotFooledByANewObjectInTheOldPlace)
{
    alignas(Door) unsigned char memory[sizeof(Door)];
    auto* first = new (memory) Door;
    const Ref<Door> ref = first;
    first->~Door();
    auto* second = new (memory) Door;

    EXPECT_FALSE(ref);
    EXPECT_THROW((void)*ref, MissingReference);
    EXPECT_FALSE(ref == Ref<Door>(second));
    second->~Door();
}

TEST(Ref, SpeaksThroughInterfaces)
{
    Door door;
    Window window;
    const Ref<Opener> opener = Ref<Door>(&door);
    EXPECT_EQ(opener->Open(), 1);
    EXPECT_TRUE(opener.As<Door>());
    EXPECT_FALSE(Ref<Referable>(&window).As<Opener>());
}

TEST(Ref, EmptyOnesAreEqual)
{
    auto door = std::make_unique<Door>();
    const Ref<Door> ref = door.get();
    EXPECT_FALSE(ref == Ref<Door>());
    door.reset();
    EXPECT_TRUE(ref == Ref<Door>());
}
