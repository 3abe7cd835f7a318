#include "minigames/frame/boards/PodiumUI.h"

#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Spinner.h"
#include "pets/view/PetTemplates.h"

namespace
{
constexpr Vector2 PodiumSize{864, 592};

// Middles, from the well's upper left corner.
struct Measures
{
    Vector2 pet;
    float petScale;
    Vector2 name;
    float nameSize;
    float scoreHeight;
    float scoreSize;
};
constexpr Measures Places[] = {
    {{426, 186}, 40, {432, 382}, 52, 454, 70},
    {{135, 292}, 34, {140, 458}, 46, 515, 54},
    {{719, 324}, 34, {724, 490}, 46, 547, 54},
};

ui::Place InWell(Vector2 middle, float width = 0, float height = 0)
{
    return ui::At(middle.x - PodiumSize.x / 2, PodiumSize.y / 2 - middle.y, width, height);
}

Ref<Text> AddText(const ui::Area& well, Vector2 middle, TextStyle style, float size)
{
    const auto text = well.Label(InWell(middle, 250, size * 1.3f), style, "", size);
    text->IsWrapped = false;
    text->IsAutoSized = true;
    return text;
}

Ref<LeaderboardTopRankItemUI> AddPlace(const ui::Area& well, const Measures& measures)
{
    const ui::Area area = well.Box(ui::Fill(), "Place");
    const auto item = area.Add<LeaderboardTopRankItemUI>();
    const auto spinner = ui::Spinner(area, InWell(measures.pet, 60, 60));
    spinner->SetColor(Palette::Ink);
    item->_preloader = &spinner->Object();

    const ui::Area content = area.Box(ui::Fill(), "Content");
    item->_content = &content.Object();
    const auto pet = AddAnimatedPet(content.Object(), "Pet");
    pet->Object().SetLocalPosition({measures.pet.x - PodiumSize.x / 2, PodiumSize.y / 2 - measures.pet.y});
    pet->Object().SetLocalScale(measures.petScale);
    item->_minigameResultPetController = pet;
    item->_nicknameText = AddText(content, measures.name, TextStyle::Heading, measures.nameSize);
    item->_nicknameText->HasTags = false;
    item->_highscoreText =
        AddText(content, {measures.name.x, measures.scoreHeight}, TextStyle::Title, measures.scoreSize);

    const float head = 4.2f * measures.petScale;
    const ui::Area you(content.Image(InWell({measures.pet.x, measures.pet.y - head}, 132, 84), "boards/you_marker"));
    you.Label(ui::At(0, 10, 120, 60), TextStyle::Hud, "You", 44);
    item->_youContent = &you.Object();
    const Vector2 cornerOfStep = measures.name - Vector2{130, 72};
    item->_bestBadge = &content.Image(InWell(cornerOfStep, 92, 98), "boards/badge_best")->Object();
    item->_bestBadge->SetActive(false);
    return item;
}
} // namespace

void LeaderboardTopRankItemUI::InitializeTopRankItem(const BoardRow& row)
{
    _content->SetActive(true);
    _minigameResultPetController->Object().SetActive(row.pet != nullptr);
    if (row.pet)
        _minigameResultPetController->InitializePet(row.pet);
    _nicknameText->SetText(row.name);
    _highscoreText->SetText(std::to_string(row.score));
    _youContent->SetActive(row.isMine);
}

void LeaderboardTopRankItemUI::SetPreloaderStatus(bool status)
{
    _preloader->SetActive(status);
    _content->SetActive(false);
}

void PodiumUI::ShowPreloader()
{
    for (const auto& item : _topRankItems)
        item->SetPreloaderStatus(true);
}

void PodiumUI::ShowPlayerWhileLoading(int rank, int score)
{
    if (rank >= 1 && rank <= static_cast<int>(PlaceCount()))
        _topRankItems[rank - 1]->InitializeTopRankItem({.score = score, .isMine = true});
}

void PodiumUI::ShowRows(const BoardRows& rows)
{
    _myPlace.reset();
    for (const auto& item : _topRankItems)
        item->SetPreloaderStatus(false);
    for (const BoardRow& row : rows)
    {
        const auto place = static_cast<size_t>(row.line);
        if (place >= PlaceCount())
            break;
        _topRankItems[place]->InitializeTopRankItem(row);
        if (row.isMine)
            _myPlace = place;
    }
}

void PodiumUI::SetBestBadgeStatus(bool status)
{
    for (size_t place = 0; place < PlaceCount(); ++place)
        _topRankItems[place]->_bestBadge->SetActive(status && place == _myPlace);
}

Vector3 PodiumUI::BestBadgePosition() const
{
    return _topRankItems[_myPlace.value_or(0)]->_bestBadge->Position();
}

Ref<PodiumUI> ui::Podium(const Area& panel, Place place)
{
    const Area well(panel.Image(place, "boards/well_podium"));
    well.Image(Bottom(0, 864, 310), "boards/podium");
    const auto podium = well.Add<PodiumUI>();
    for (size_t i = podium->_topRankItems.size(); i-- > 0;) // the first stands in front
        podium->_topRankItems[i] = AddPlace(well, Places[i]);
    return podium;
}
