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

PodiumPlaceUI AddPlace(const ui::Area& well, const Measures& measures)
{
    PodiumPlaceUI place;
    const auto spinner = ui::Spinner(well, InWell(measures.pet, 60, 60));
    spinner->SetColor(Palette::Ink);
    place.preloader = &spinner->Object();
    const ui::Area content = well.Box(ui::Fill(), "Place");
    place.content = &content.Object();
    place.pet = AddAnimatedPet(content.Object(), "Pet");
    place.pet->Object().SetLocalPosition({measures.pet.x - PodiumSize.x / 2, PodiumSize.y / 2 - measures.pet.y});
    place.pet->Object().SetLocalScale(measures.petScale);
    place.nicknameText = AddText(content, measures.name, TextStyle::Heading, measures.nameSize);
    place.nicknameText->HasTags = false;
    place.highscoreText =
        AddText(content, {measures.name.x, measures.scoreHeight}, TextStyle::Title, measures.scoreSize);

    const float head = 4.2f * measures.petScale;
    const ui::Area you(content.Image(InWell({measures.pet.x, measures.pet.y - head}, 132, 84), "boards/you_marker"));
    you.Label(ui::At(0, 10, 120, 60), TextStyle::Hud, "You", 44);
    place.you = &you.Object();
    const Vector2 cornerOfStep = measures.name - Vector2{130, 72};
    place.bestBadge = &content.Image(InWell(cornerOfStep, 92, 98), "boards/badge_best")->Object();
    place.bestBadge->SetActive(false);
    return place;
}
} // namespace

void PodiumUI::ShowPreloader()
{
    for (const auto& place : _places)
    {
        place.content->SetActive(false);
        place.preloader->SetActive(true);
    }
}

void PodiumUI::ShowPlayerWhileLoading(int rank, int score)
{
    if (rank >= 1 && rank <= static_cast<int>(_places.size()))
        Show(_places[rank - 1], {.score = score, .isMine = true});
}

void PodiumUI::ShowRows(const BoardRows& rows)
{
    _myPlace.reset();
    for (size_t i = 0; i < _places.size(); ++i)
    {
        _places[i].preloader->SetActive(false);
        _places[i].content->SetActive(i < rows.size());
        if (i >= rows.size())
            continue;
        Show(_places[i], rows[i]);
        if (rows[i].isMine)
            _myPlace = i;
    }
}

void PodiumUI::Show(const PodiumPlaceUI& place, const BoardRow& row)
{
    place.content->SetActive(true);
    place.pet->Object().SetActive(row.pet != nullptr);
    if (row.pet)
        place.pet->InitializePet(row.pet);
    place.nicknameText->SetText(row.name);
    place.highscoreText->SetText(std::to_string(row.score));
    place.you->SetActive(row.isMine);
}

void PodiumUI::SetBestBadgeStatus(bool status)
{
    for (size_t i = 0; i < _places.size(); ++i)
        _places[i].bestBadge->SetActive(status && i == _myPlace);
}

Vector3 PodiumUI::BestBadgePosition() const
{
    return _places[_myPlace.value_or(0)].bestBadge->Position();
}

Ref<PodiumUI> ui::Podium(const Area& panel, Place place)
{
    const Area well(panel.Image(place, "boards/well_podium"));
    well.Image(Bottom(0, 864, 310), "boards/podium");
    const auto podium = well.Add<PodiumUI>();
    for (size_t i = 0; i < podium->_places.size(); ++i)
        podium->_places[i] = AddPlace(well, Places[i]);
    return podium;
}
