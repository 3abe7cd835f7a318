#include "backend/switching/AccountSwitch.h"

#include <filesystem>

#include "backend/switching/AlphaLoginPage.h"
#include "foundation/registry/GameConstants.h"
#include "tests/backend/account/PlayerFixture.h"

namespace
{
class AccountSwitchTest : public PlayerFixture
{
protected:
    std::string OnDisk() const
    {
        std::string all;
        for (const auto& file : std::filesystem::directory_iterator(DataFolder()))
        {
            std::string text;
            ReadFile(file.path(), text);
            all += text;
        }
        return all;
    }
    bool IsOnDisk(const std::string& text) const { return OnDisk().find(text) != std::string::npos; }
};
} // namespace

// Whenever the game is killed, the disk holds the keys of the old account or of the new one.
TEST_F(AccountSwitchTest, ReachesTheDiskInOnePiece)
{
    Scenes::Register(GameConstants::TOKEN_SCENE_NAME_GAME_LOADER, [](SceneObject&) {});
    Preferences::Open(DataFolder());
    StartAndPlay();
    _user->SetUserEmailPassword({"old-one", "old-two", "old-three"});
    Preferences::Save();

    std::string story;
    AccountSwitch::To(
        {"new-one", "new-two", "new-three"},
        [&]
        {
            story += IsOnDisk("old-three") && !IsOnDisk("new-three") ? "old " : "early ";
            _user->SetFacebookId("friend");
        },
        [&] { story += IsOnDisk("new-three") && IsOnDisk("friend") ? "new" : "late"; });
    EXPECT_EQ(story, "old new");
    EXPECT_FALSE(_user->GetIsServerFirstSyncCompleted());
    Frames(2);
    EXPECT_FALSE(ControllerManager::Instance) << "the game begins anew";
}

TEST(AlphaLoginPage, KnowsAnEmailAddress)
{
    const struct
    {
        const char* email;
        bool isValid;
    } cases[] = {
        {"anna@example.com", true}, {" anna@example.com ", true}, {"a.b+c@home", true},
        {"anna@example.com.", false}, {"anna", false}, {"", false}, {"@example.com", false}, {"anna@", false},
        {"Anna <anna@example.com>", false}, {"anna b@example.com", false}, {"a@b@c.com", false},
    };
    for (const auto& c : cases)
        EXPECT_EQ(AlphaLoginPage::IsValidEmail(c.email), c.isValid) << c.email;
}
