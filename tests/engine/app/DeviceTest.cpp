/*
 * Checks which addresses the device hands to the browser and in what form, then a few facts it
 * reports about itself. A small script placed first in PATH plays the browser and writes its
 * arguments to a file, which the test reads back.
 */
#include "engine/app/Device.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/data/Files.h"
#include "engine/testing/TemporaryFolder.h"

TEST(Device, OpensOnlyWebAddressesAndWithoutAShell)
{
    // Takes the browser's place and writes down what it is given.
    const TemporaryFolder temporary;
    const std::filesystem::path folder = temporary.Path();
    const std::string given = folder / "given";
    // Each argument is followed by "|", which makes their number visible. Writing to "new" and
    // renaming it keeps the waiting loop from reading half a file.
    std::ofstream(folder / "xdg-open") << "#!/bin/sh\ncd " << folder << " && printf '%s|' \"$@\" > new && mv new given\n";
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    // Copied into a string, because setenv may invalidate the pointer from getenv.
    const std::string path = std::getenv("PATH");
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);

    for (const char* address : {"file:///etc/passwd", "--help", "javascript:alert(1)", "", "https://a b", "xhttp://a"})
        EXPECT_FALSE(Device::OpenLink(address)) << address;
    EXPECT_FALSE(std::filesystem::exists(given));

    // The upper-case scheme is accepted, and the shell's special characters must arrive unchanged
    // in a single argument, so only one "|" follows.
    const std::string address = "HTTPS://example.org/?a=$(id)&b='\";c";
    EXPECT_TRUE(Device::OpenLink(address));
    std::string text;
    // The script may still be running when OpenLink returns, so this waits up to 200 * 10 ms, or 2
    // seconds.
    for (int i = 0; i < 200 && !ReadFile(given, text); i++)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(text, address + "|");

    setenv("PATH", path.c_str(), 1);
}

TEST(Device, KnowsItself)
{
    const TemporaryFolder folder;
    Device::SetDataFolder(folder.Path());
    EXPECT_NE(Device::Model(), "");
    EXPECT_NE(Device::System().find("Linux"), std::string::npos);
    EXPECT_EQ(Device::Language().size(), 2u);
    EXPECT_GT(Device::FreeStorageMegabytes(), 0);
}
