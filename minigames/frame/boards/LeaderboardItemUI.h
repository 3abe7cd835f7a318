#pragma once
#include "engine/scene/Template.h"
#include "engine/ui/UiBuilder.h"
#include "minigames/frame/leaderboards/BoardRows.h"

// What stands in one line of a board's list. The last three are for the player's climb.
struct BoardLine
{
    enum class Kind
    {
        Waiting,
        Player,
        FreePlace, // where the player will arrive
        Dots,      // left-out ranks
        Gap
    };
    Kind kind = Kind::Waiting;
    BoardRow row{};
};

// One line of a board: rank, name and score.
class LeaderboardItemUI : public Component
{
public:
    // Set by the template.
    Ref<Image> _groundImage;
    Ref<Image> _rankImage;
    Ref<Image> _dotsImage;
    Ref<Text> _rankText;
    Ref<Text> _nicknameText;
    Ref<Text> _highscoreText;
    Ref<SceneObject> _preloader;
    Ref<SceneObject> _content;

    void Show(const BoardLine& line);

private:
    void InitializeLeaderboardItem(const BoardRow& row);
};

extern const Template LeaderboardItemTemplate;
constexpr Vector2 LeaderboardItemSize{864, 112};
