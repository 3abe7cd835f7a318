/*
 * Runs the application in child processes and judges it by exit code, error output and the
 * preferences it leaves behind. RunGame never returns: the scene opener runs the test's code, and
 * the result of the run becomes the exit code.
 */
#include "engine/app/Application.h"

#include <csignal>

#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/core/Console.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/testing/TemporaryFolder.h"

namespace
{
// A program of its own, without a window. `play` is its first frame.
[[noreturn]] void RunGame(std::string folder, void (*play)())
{
    std::string words[] = {"game", "--headless", "--data", folder};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data()};
    ApplicationSetup game;
    game.openScene = [play](const CommandLine&) { play(); };
    std::exit(Application::Run(4, arguments, game));
}

void CloseConsole()
{
    int console[2];
    // Standard error becomes a pipe whose reading end is then closed, so later writes to it fail
    // and raise SIGPIPE.
    if (pipe(console) != 0 || dup2(console[1], STDERR_FILENO) < 0)
        std::abort();
    close(console[0]);
}
} // namespace

TEST(Application, SavesAndEndsWhenItsTerminalIsClosed)
{
    const TemporaryFolder folder;
    const auto play = []
    {
        Preferences::SetInt("count", 7);
        CloseConsole();
        std::raise(SIGHUP);
        std::raise(SIGHUP); // from the shell, and from the system
        // Logging to the closed console must not kill the process, or the exit code would not be
        // 0.
        Console::Log("a last word");
    };
    EXPECT_EXIT(RunGame(folder.Path(), play), testing::ExitedWithCode(0), "");
    // The child's memory is gone, so the 7 can only come from what it saved in the folder.
    Preferences::Open(folder.Path());
    EXPECT_EQ(Preferences::GetInt("count"), 7);
    Preferences::Open();
}

TEST(Application, GoesOnWithoutItsTerminalWhenStartedSo)
{
    const TemporaryFolder folder;
    const auto hangUp = std::signal(SIGHUP, SIG_IGN); // as nohup does
    // std::signal returns the previous handler: 3 means the run left the signal ignored, 4 that it
    // was replaced.
    const auto play = [] { std::_Exit(std::signal(SIGHUP, SIG_DFL) == SIG_IGN ? 3 : 4); };
    EXPECT_EXIT(RunGame(folder.Path(), play), testing::ExitedWithCode(3), "");
    std::signal(SIGHUP, hangUp);
}

TEST(Application, StartsOnceInAFolder)
{
    const TemporaryFolder folder;
    // This process holds the folder, so the child has to refuse it. Quit would only end a child
    // that did start.
    ASSERT_TRUE(TakeFolder(folder.Path()));
    EXPECT_EXIT(RunGame(folder.Path(), &Application::Quit), testing::ExitedWithCode(1), "running already");
}
