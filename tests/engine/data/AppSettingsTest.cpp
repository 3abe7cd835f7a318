#include "engine/data/AppSettings.h"

#include <gtest/gtest.h>

#include <cstdio>
#include <fstream>

TEST(AppSettings, ReadsItsFileOrTheSample)
{
    ASSERT_TRUE(AppSettings::Load());
    EXPECT_GT(std::stoi(AppSettings::Text("appVersion")), 0);

    const std::string file = testing::TempDir() + "settings_test.json";
    std::ofstream(file) << R"({"name": "x", "port": 80, "isOn": true})";
    ASSERT_TRUE(AppSettings::Load(file));
    EXPECT_EQ(AppSettings::Text("name"), "x");
    EXPECT_EQ(AppSettings::Int("port"), 80);
    EXPECT_TRUE(AppSettings::Bool("isOn"));
    EXPECT_EQ(AppSettings::Text("port", "none"), "none");
    EXPECT_EQ(AppSettings::Text("appVersion"), "");
    std::remove(file.c_str());

    EXPECT_FALSE(AppSettings::Load(file));
}
