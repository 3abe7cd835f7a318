#include "minigames/frame/bars/BarTemplates.h"

#include "economy/widgets/CurrencyPlate.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/frame/bars/CollectItemController.h"
#include "minigames/frame/bars/MinigameCrystalBarUI.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"

namespace
{
Ref<Text> Number(const ui::Area& area, ui::Place place, TextStyle style, float size)
{
    const auto label = area.Label(place, style, "0", size);
    label->IsWrapped = false;
    label->IsAutoSized = true;
    return label;
}
} // namespace

const Template CollectedCrystalTemplate{"CollectedCrystal", [](SceneObject& parent)
{
    const auto image = ui::Image(parent, ui::Centre(104, 96), "kit/crystal");
    const auto crystal = image->Object().Add<CollectItemController>();
    crystal->_spriteRenderers = {image};
    return crystal;
}};

Ref<MinigameScoreBarUI> ui::ScoreBar(const Area& top)
{
    const Area panel(top.Image(TopLeft(32, 176, 876, 166), "panel"));
    const auto bar = panel.Add<MinigameScoreBarUI>();
    bar->_scoreText = Number(panel, TopLeft(24, 8, 400, 124), TextStyle::Number, 104);

    const auto best = panel.Button(TopLeft(454, 13, 409, 99), "button_purple", "", [bar] { bar->OnHighscoreBarClicked(); });
    const Area face(best->Content);
    bar->_highscoreTypeText = face.Label(Top(2, 380, 44), TextStyle::Hud, "", 36);
    bar->_highscoreTypeText->SetColor(Color::FromHex(0xEADFFF));
    bar->_highscoreText = Number(face, Top(36, 370, 70), TextStyle::Button, 60);
    return bar;
}

Ref<MinigameCrystalBarUI> ui::CrystalBar(const Area& top)
{
    const Area plate(top.Image(TopLeft(62, 360, 490, 98), "hud/plate_bar"));
    const auto bar = plate.Add<MinigameCrystalBarUI>();
    bar->_crystalCountText = Number(plate, TopLeft(76, 6, 114, 70), TextStyle::Hud, 58);
    bar->_crystalCountText->MinSize = 30;

    const Area today(plate.Image(TopLeft(196, 12, 282, 56), "hud/plate_bar_inner"));
    bar->_dailyLimitProgressText = Number(today, Fill({12, 0, 12, 0}), TextStyle::Hud, 42);
    bar->_dailyLimitSlashColor = Palette::Cyan;

    bar->_crystalImage = plate.Image(TopLeft(-32, -6, 104, 96), "crystal");
    bar->_crystalItemTemplate = CollectedCrystalTemplate;
    return bar;
}

Ref<MinigameScoreBarUI> ui::SmallScoreBar(const Area& top, float x, float y)
{
    const Area plate(top.Image(TopLeft(x, y, 444, 106), "hud/hud_score"));
    const auto bar = plate.Add<MinigameScoreBarUI>();
    bar->_scoreText = Number(plate, TopLeft(16, 6, 130, 76), TextStyle::Hud, 66);

    const auto best = Button(plate, TopLeft(160, 0, 284, 88), {}, [bar] { bar->OnHighscoreBarClicked(); });
    best->Face->SetColor(Color::Clear()); // the plate has its own
    const Area face(best->Content);
    bar->_highscoreTypeText = face.Label(Left(10, 150, 50), TextStyle::Hud, "", 36);
    bar->_highscoreTypeText->SetColor(Color::FromHex(0xCFCDEB));
    bar->_highscoreText = Number(face, Right(30, 96, 60), TextStyle::Hud, 50);
    return bar;
}

Ref<MinigameCrystalBarUI> ui::SmallCrystalBar(const Area& top, float x, float y)
{
    const Area plate(top.Image(TopLeft(x, y, 444, 106), "hud/hud_crystals"));
    const auto bar = plate.Add<MinigameCrystalBarUI>();
    bar->_crystalCountText = Number(plate, TopLeft(82, 6, 110, 76), TextStyle::Hud, 62);
    bar->_crystalCountText->MinSize = 30;
    bar->_dailyLimitProgressText = Number(plate, TopLeft(200, 12, 222, 64), TextStyle::Hud, 42);
    bar->_dailyLimitProgressText->SetColor(Color::FromHex(0xCFCDEB));
    bar->_dailyLimitSlashColor = Color::FromHex(0x8C89C4);
    bar->_crystalImage = plate.Image(TopLeft(18, 14, 64, 59), "crystal");
    bar->_crystalItemTemplate = CollectedCrystalTemplate;
    return bar;
}

Ref<MinigameGoldBarUI> ui::GoldBar(const Area& top)
{
    const Area plate(top.Image(Top(33, 470, 98), "hud/plate_bar"));
    const auto bar = plate.Add<MinigameGoldBarUI>();
    bar->_addButton = CurrencyPlate(plate, bar, CurrencyBar::Currency::Gold, [bar] { bar->OnAddButtonClicked.Raise(); });
    bar->_addImage = bar->_addButton->Face;
    bar->Icons->SendsInRealTime = true; // the game is paused while something is sold
    plate.Object().SetActive(false);
    return bar;
}
