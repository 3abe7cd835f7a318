#include "tools/backend_server/Launcher.h"

#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

#include "engine/testing/TemporaryFolder.h"
#include "tools/backend_server/BackendServer.h"

TEST(Launcher, LeavesARunningServerItsFiles)
{
    const TemporaryFolder data;
    const std::string log = BackendServer::TakeFolderIn(data.Path()) + "/requests.log";
    std::ofstream(log) << "{}\n";
    EXPECT_EXIT(Launcher::Play({"/bin/true", "--data", data.Path()}), testing::ExitedWithCode(1), "running already");
    EXPECT_TRUE(std::filesystem::exists(log));
}
