#include "engine/data/Preferences.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <functional>

#include "engine/core/Console.h"
#include "engine/data/Files.h"
#include "engine/testing/TemporaryFolder.h"

namespace
{
int stepsUntilKill = 0; // 0: never

void TakeStep()
{
    if (stepsUntilKill > 0 && --stepsUntilKill == 0)
        raise(SIGKILL);
}
} // namespace

// These stand before the system's own, so that a test can end the program exactly there.
extern "C" int rename(const char* from, const char* to) noexcept
{
    TakeStep();
    return renameat(AT_FDCWD, from, AT_FDCWD, to);
}
extern "C" int link(const char* from, const char* to) noexcept
{
    TakeStep();
    return linkat(AT_FDCWD, from, AT_FDCWD, to, 0);
}

namespace
{
class PreferencesTest : public testing::Test
{
protected:
    void SetUp() override
    {
        _folder = std::filesystem::path(_place.Path()) / "saved";
        Preferences::Open(_folder);
    }
    void TearDown() override { Preferences::Open(); }

    // Another program plays and is killed: by itself, or after so many microseconds.
    void RunAndKill(const std::function<void()>& play, int microseconds = 0)
    {
        const pid_t child = fork();
        if (child == 0)
        {
            play();
            _exit(0);
        }
        if (microseconds > 0)
        {
            usleep(static_cast<useconds_t>(microseconds));
            kill(child, SIGKILL);
        }
        int status = 0;
        waitpid(child, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status));
    }

    static std::string RecordOf(int count) { return std::string(20000, static_cast<char>('a' + count % 26)); }
    std::string File() const { return _folder / "preferences.json"; }

    TemporaryFolder _place;
    std::filesystem::path _folder;
};
} // namespace

TEST_F(PreferencesTest, RemembersWhatWasSaved)
{
    Preferences::SetInt("count", -3);
    Preferences::SetFloat("half", 0.5f);
    Preferences::SetFloat("whole", 2);
    Preferences::SetText("name", "Zo\xC3\xAB \"\n");
    Preferences::SetInt("gone", 1);
    Preferences::Delete("gone");
    ASSERT_TRUE(Preferences::Save());
    Preferences::SetInt("count", 99); // not saved

    Preferences::Open(_folder);
    EXPECT_EQ(Preferences::GetInt("count"), -3);
    EXPECT_EQ(Preferences::GetFloat("half"), 0.5f);
    EXPECT_EQ(Preferences::GetFloat("whole"), 2);
    EXPECT_EQ(Preferences::GetText("name"), "Zo\xC3\xAB \"\n");
    EXPECT_FALSE(Preferences::Has("gone"));

    EXPECT_EQ(Preferences::GetInt("gone", 7), 7);
    EXPECT_EQ(Preferences::GetInt("name", 7), 7);
    EXPECT_EQ(Preferences::GetFloat("name", 0.5f), 0.5f);
    EXPECT_EQ(Preferences::GetText("count", "none"), "none");
}

TEST_F(PreferencesTest, OnlyTheOwnerCanReadThem)
{
    Preferences::SetText("token", "hush");
    Preferences::Save();
    struct stat folder{};
    struct stat file{};
    stat(_folder.c_str(), &folder);
    stat(File().c_str(), &file);
    EXPECT_EQ(folder.st_mode & 0777, 0700u);
    EXPECT_EQ(file.st_mode & 0777, 0600u);
}

TEST_F(PreferencesTest, WritesOnlyWhenSomethingHasChanged)
{
    const auto writes = [this]
    {
        std::filesystem::remove(File());
        Preferences::Save();
        return std::filesystem::exists(File());
    };
    EXPECT_FALSE(writes());
    Preferences::SetInt("count", 1);
    EXPECT_TRUE(writes());
    Preferences::SetInt("count", 1);
    Preferences::Delete("other");
    EXPECT_FALSE(writes());
    Preferences::DeleteAll();
    EXPECT_TRUE(writes());
}

TEST_F(PreferencesTest, DamagedFileFallsBackToTheCopyBefore)
{
    int errors = 0;
    Subscription listening = Console::MessageLogged().Subscribe(
        [&](const std::string&, const std::string&, LogLevel level) { errors += level == LogLevel::Error; });
    for (const char* damage : {"", "{\"count\":", "\xFF\xFF", "[]"})
    {
        Preferences::SetInt("count", 1);
        Preferences::Save();
        Preferences::SetInt("count", 2);
        Preferences::Save();
        std::FILE* file = std::fopen(File().c_str(), "w");
        std::fputs(damage, file);
        std::fclose(file);

        errors = 0;
        Preferences::Open(_folder);
        EXPECT_EQ(Preferences::GetInt("count"), 1) << damage;
        EXPECT_EQ(errors, 1);

        // The next save must not lose the good copy to the damaged file.
        stepsUntilKill = 1;
        RunAndKill([] { Preferences::SetInt("count", 3), Preferences::Save(); });
        stepsUntilKill = 0;
        Preferences::Open(_folder);
        EXPECT_EQ(Preferences::GetInt("count"), 1) << damage;
    }
    listening.End();
}

TEST_F(PreferencesTest, KilledBetweenWriteAndRenameLosesNothing)
{
    for (const int step : {1, 2})
    {
        Preferences::SetInt("count", step);
        Preferences::Save();
        stepsUntilKill = step;
        RunAndKill([] { Preferences::SetInt("count", 100), Preferences::Save(); });
        stepsUntilKill = 0;

        EXPECT_TRUE(std::filesystem::exists(File())); // and not only the copy before
        Preferences::Open(_folder);
        EXPECT_EQ(Preferences::GetInt("count"), step);
    }
}

// A change that leaves the text readable would go unnoticed otherwise.
TEST_F(PreferencesTest, AnyFlippedBitLeadsToTheCopyBefore)
{
    Preferences::SetInt("crystals", 1234);
    Preferences::SetText("name", "Anna");
    Preferences::Save();
    Preferences::SetInt("visits", 1);
    Preferences::Save();
    std::string whole;
    std::string previous;
    ASSERT_TRUE(ReadFile(File(), whole) && ReadFile(File() + ".previous", previous));

    for (size_t bit = 0; bit < whole.size() * 8; ++bit)
    {
        std::string damaged = whole;
        damaged[bit / 8] = static_cast<char>(damaged[bit / 8] ^ 1 << bit % 8);
        std::ofstream(File()) << damaged;
        std::ofstream(File() + ".previous") << previous;
        Preferences::Open(_folder);
        EXPECT_EQ(Preferences::GetInt("crystals"), 1234) << damaged;
        EXPECT_EQ(Preferences::GetText("name"), "Anna") << damaged;
    }

    std::ofstream(File()) << R"({"crystals":5})"; // of an older version
    Preferences::Open(_folder);
    EXPECT_EQ(Preferences::GetInt("crystals"), 5);
}

TEST_F(PreferencesTest, ADraftIsWrittenWhenItIsNeeded)
{
    int amount = 0;
    int writes = 0;
    {
        Preferences::Draft draft("record", [&] { return ++writes, std::to_string(amount); });
        for (amount = 1; amount < 10; ++amount)
            draft.Change();
        EXPECT_EQ(writes, 0);
        EXPECT_EQ(Preferences::GetText("record"), "10");
        EXPECT_EQ(Preferences::GetText("record"), "10");
        EXPECT_EQ(writes, 1);

        amount = 11;
        draft.Change();
        Preferences::Save();
        Preferences::Open(_folder);
        EXPECT_EQ(Preferences::GetText("record"), "11");

        draft.Change();
        Preferences::SetText("record", "of somebody else");
        EXPECT_EQ(Preferences::GetText("record"), "of somebody else");
        amount = 12;
        draft.Change();
    }
    EXPECT_EQ(Preferences::GetText("record"), "12");
}

TEST_F(PreferencesTest, WipedStoreLeavesNoCopyBehind)
{
    Preferences::SetText("token", "hush");
    Preferences::Save();
    Preferences::SetInt("count", 1);
    Preferences::Save();
    std::filesystem::copy(File(), File() + ".damaged");

    Preferences::DeleteAll();
    Preferences::SetInt("count", 2);
    Preferences::Save();
    for (const auto& entry : std::filesystem::directory_iterator(_folder))
    {
        std::string text;
        ReadFile(entry.path(), text);
        EXPECT_EQ(text.find("hush"), text.npos) << entry.path();
    }
    Preferences::Open(_folder);
    EXPECT_EQ(Preferences::GetInt("count"), 2);
}

TEST_F(PreferencesTest, KilledAtAnyMomentLosesNothing)
{
    int reports[2];
    ASSERT_EQ(pipe2(reports, O_NONBLOCK), 0);
    int lastSaved = 0;
    srand(1);
    for (int round = 0; round < 100; round++)
    {
        RunAndKill(
            [&]
            {
                for (int count = lastSaved + 1;; count++)
                {
                    Preferences::SetInt("count", count);
                    Preferences::SetText("record", RecordOf(count));
                    if (Preferences::Save() && write(reports[1], &count, sizeof count) < 0)
                        break;
                }
            },
            1 + rand() % (lastSaved > 0 ? 5'000 : 100'000)); // a busy machine is slow to save anything at all
        while (read(reports[0], &lastSaved, sizeof lastSaved) > 0)
            continue;

        Preferences::Open(_folder);
        const int count = Preferences::GetInt("count");
        ASSERT_GE(count, lastSaved);
        ASSERT_TRUE(count == 0 || Preferences::GetText("record") == RecordOf(count));
        lastSaved = count;
    }
    EXPECT_GT(lastSaved, 0);
    close(reports[0]);
    close(reports[1]);
}

TEST_F(PreferencesTest, OneGameHasTheFolderUntilItIsKilled)
{
    RunAndKill([this]
    {
        if (TakeFolder(_folder))
            raise(SIGKILL);
    });
    EXPECT_TRUE(TakeFolder(_folder));
}

TEST_F(PreferencesTest, FailedSaveIsToldAndTriedAgain)
{
    Preferences::SetInt("count", 1);
    std::filesystem::remove_all(_folder);
    EXPECT_FALSE(Preferences::Save());
    std::filesystem::create_directory(_folder);
    EXPECT_TRUE(Preferences::Save());
    Preferences::Open(_folder);
    EXPECT_EQ(Preferences::GetInt("count"), 1);
}
