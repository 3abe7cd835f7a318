#include "minigames/solitaire/screens/WinCheer.h"

#include "engine/tween/TweenTargets.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/solitaire/screens/ScreenParts.h"

namespace
{
struct Scrap
{
    const char* sprite;
    Color color;
    Vector2 place; // from the middle of the frame's upper edge
    float width;
    float angle;
};

constexpr Scrap Scraps[]{
    {"fx_star", Palette::Yellow, {-440, 250}, 46, -12}, {"fx_chip", Palette::Pink, {-364, 384}, 26, -30},
    {"fx_chip", Palette::Cyan, {-308, 160}, 24, -20},   {"fx_dot", Palette::Green, {-486, 94}, 24, 0},
    {"fx_star", Palette::Cyan, {-252, 412}, 36, 10},    {"fx_dot", Palette::Pink, {-114, 528}, 22, 0},
    {"fx_chip", Palette::Green, {108, 530}, 26, -40},   {"fx_star", Palette::Yellow, {266, 420}, 42, -14},
    {"fx_dot", Palette::Cyan, {364, 376}, 26, 0},       {"fx_chip", Palette::Yellow, {440, 250}, 28, -25},
    {"fx_chip", Palette::Orange, {310, 160}, 24, -60},  {"fx_star", Palette::Pink, {486, 94}, 36, 14},
    {"fx_chip", Palette::Yellow, {-492, -110}, 24, -40}, {"fx_dot", Palette::Green, {494, -162}, 22, 0},
    {"fx_star", Palette::Cyan, {-480, -356}, 30, -10},  {"fx_chip", Palette::Pink, {484, -430}, 22, -15},
};

ui::Place FromTop(Vector2 place, float width = 0, float height = 0)
{
    return {{0.5f, 1}, {0.5f, 1}, {0.5f, 0.5f}, place, {width, height}};
}
} // namespace

void WinCheer::OnCreate()
{
    _kingPlace = _king->AnchoredPosition();
    for (const auto& scrap : _scraps)
        _scrapPlaces.push_back(scrap->AnchoredPosition());
}

void WinCheer::OnEnable()
{
    _king->SetAnchoredPosition(_kingPlace - Vector2{0, 160});
    AnchoredMoveTo(_king, _kingPlace, 0.35f).SetEase(Ease::OutBack).SetDelay(0.08f).SetUnscaled().Start(this);

    for (std::size_t i = 0; i < _scraps.size(); ++i)
    {
        _scraps[i]->SetAnchoredPosition(_kingPlace);
        auto flight = AnchoredMoveTo(_scraps[i], _scrapPlaces[i], 0.7f);
        flight.SetEase(Ease::OutCubic).SetDelay(0.12f).SetUnscaled().Start(this);
    }
}

void AddWinCheer(ui::Parent frame)
{
    ui::Image(frame, FromTop({0, 250}, 1200, 1200), "effects/fx_glow", Color::FromHex(0x7FF0D6).WithAlpha(0.6f));
    const auto cheer = frame->Add<WinCheer>();
    for (const Scrap& scrap : Scraps)
    {
        const auto image = ui::Image(frame, FromTop(scrap.place), std::string("effects/") + scrap.sprite, scrap.color);
        image->SetOwnSize(scrap.width / image->GetSprite().Size().x);
        image->Object().SetLocalAngles({0, 0, scrap.angle});
        cheer->_scraps.push_back(image->Object().Rectangle());
    }
    const auto king = ui::Image(frame, FromTop({0, 244}, 446, 366), solitaire::ScreenPicture("king_cheers"));
    cheer->_king = king->Object().Rectangle();
}
