#include "engine/data/AppSettings.h"
#include "engine/testing/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <fstream>

TEST(AppSettings, ReadsItsFileOrTheSample)
{
    ASSERT_TRUE(AppSettings::Load());
    EXPECT_GT(std::stoi(AppSettings::Text("appVersion")), 0);

    const TemporaryFolder folder;
    const std::string file = folder.Path() + "/settings.json";
    std::ofstream(file) << R"({"name": "x", "port": 80, "isOn": true})";
    ASSERT_TRUE(AppSettings::Load(file));
    EXPECT_EQ(AppSettings::Text("name"), "x");
    EXPECT_EQ(AppSettings::Int("port"), 80);
    EXPECT_TRUE(AppSettings::Bool("isOn"));
    EXPECT_EQ(AppSettings::Text("port", "none"), "none");
    EXPECT_EQ(AppSettings::Text("appVersion"), "");

    EXPECT_FALSE(AppSettings::Load(folder.Path() + "/none.json"));
}
