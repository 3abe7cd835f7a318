#include <atomic>
#include <csignal>
#include <cstdlib>
#include <new>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include "tests/backend/account/PlayerFixture.h"

namespace
{
// KILLS=1000 for a long run.
int KillCount()
{
    const char* kills = std::getenv("KILLS");
    return kills ? std::atoi(kills) : 25;
}

class KilledPlayer : public PlayerFixture
{
protected:
    void SetUp() override
    {
        PlayerFixture::SetUp();
        void* memory = mmap(nullptr, sizeof *_lastOnDisk, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        _lastOnDisk = new (memory) std::atomic<int>(0);
    }

    void TearDown() override
    {
        munmap(_lastOnDisk, sizeof *_lastOnDisk);
        PlayerFixture::TearDown();
    }

    void StartFromDisk()
    {
        Preferences::Open(DataFolder());
        StartAndPlay();
    }

    // Never returns: it is killed.
    [[noreturn]] void EarnAndSaveForEver()
    {
        StartFromDisk();
        while (true)
        {
            _user->EarnGold(1);
            _user->EarnCrystal(1);
            if (Preferences::Save())
                *_lastOnDisk = _user->GetGold();
        }
    }

    void LetItPlayAndKillIt()
    {
        const int before = *_lastOnDisk;
        const pid_t game = fork();
        if (game == 0)
            EarnAndSaveForEver();
        while (*_lastOnDisk == before)
            usleep(100);
        usleep(std::rand() % 5000);
        kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
    }

    std::atomic<int>* _lastOnDisk = nullptr; // shared with the game that is killed
};
}

TEST_F(KilledPlayer, FindsAllThatWasWritten)
{
    for (int i = 0; i < KillCount(); i++)
    {
        LetItPlayAndKillIt();
        StartFromDisk();
        ASSERT_GE(_user->GetGold(), *_lastOnDisk) << "after kill " << i;
        ASSERT_EQ(_user->GetCrystal(), _user->GetGold());
        ASSERT_EQ(_user->GetPetInventory().size(), 1u);
        ASSERT_FALSE(Preferences::Has("current_user_unreadable"));
    }
}
