#pragma once
#include "menu/strip/BaseMenuPage.h"

// The place of the leaderboards, until there are any.
class LeaderboardMenuPage : public BaseMenuPage
{
public:
    void PreparePage() override {}
    void RepreparePage() override {}
    void ShowPage() override {}
    void HidePage() override {}
};

extern const Template LeaderboardMenuPageTemplate;
