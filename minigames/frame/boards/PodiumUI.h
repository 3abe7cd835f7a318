#pragma once
#include <array>

#include "foundation/ui/kit/Area.h"
#include "minigames/frame/leaderboards/BoardRows.h"
#include "pets/view/AnimatedPetController.h"

// One of the first three of a board, with pet, name and score.
class LeaderboardTopRankItemUI : public Component
{
public:
    // Set by the template.
    Ref<MinigameResultPetController> _minigameResultPetController;
    Ref<SceneObject> _preloader;
    Ref<SceneObject> _content;
    Ref<SceneObject> _youContent; // over the player's own pet
    Ref<SceneObject> _bestBadge;
    Ref<Text> _nicknameText;
    Ref<Text> _highscoreText;

    void InitializeTopRankItem(const BoardRow& row);
    void SetPreloaderStatus(bool status); // either way without a player
};

// The podium with the first three of a board. Who can't be shown leaves the place empty.
class PodiumUI : public Component
{
public:
    // Set by the template.
    std::array<Ref<LeaderboardTopRankItemUI>, 3> _topRankItems;

    void ShowPreloader();
    void ShowPlayerWhileLoading(int rank, int score); // nothing when that rank has no place here
    void ShowRows(const BoardRows& rows);

    void SetBestBadgeStatus(bool status); // beside the player's pet
    Vector3 BestBadgePosition() const;    // in the world

private:
    size_t PlaceCount() const { return _topRankItems.size(); }

    std::optional<size_t> _myPlace;
};

namespace ui
{
Ref<PodiumUI> Podium(const Area& panel, Place place); // 864 x 592
} // namespace ui
