#pragma once
#include <array>

#include "foundation/ui/kit/Area.h"
#include "minigames/frame/leaderboards/BoardRows.h"
#include "pets/view/AnimatedPetController.h"

// One of the first three, with pet, name and score.
struct PodiumPlaceUI
{
    Ref<SceneObject> content;
    Ref<SceneObject> preloader;
    Ref<SceneObject> you; // over the player's own pet
    Ref<SceneObject> bestBadge;
    Ref<AnimatedPetController> pet;
    Ref<Text> nicknameText;
    Ref<Text> highscoreText;
};

// The first three of a board.
class PodiumUI : public Component
{
public:
    // Set by the template.
    std::array<PodiumPlaceUI, 3> _places;

    void ShowPreloader();
    void ShowPlayerWhileLoading(int rank, int score); // nothing when that rank has no place here
    void ShowRows(const BoardRows& rows);

    void SetBestBadgeStatus(bool status); // beside the player's pet
    Vector3 BestBadgePosition() const;    // in the world

private:
    void Show(const PodiumPlaceUI& place, const BoardRow& row);

    std::optional<size_t> _myPlace;
};

namespace ui
{
Ref<PodiumUI> Podium(const Area& panel, Place place); // 864 x 592
} // namespace ui
