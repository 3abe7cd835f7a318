#include "pets/eggs/popup/EggInfo.h"

const EggInfo& EggInfo::Of(PetEggTypes petEggType)
{
    static const EggInfo bronze{.Title = "Bronze Egg",
                                .TitleText = Color::FromBytes(173, 78, 43),
                                .HeaderReflection = Color::FromBytes(238, 144, 103),
                                .HeaderTopShading = Color::FromBytes(234, 157, 123),
                                .HeaderBackground = Color::FromBytes(237, 136, 92),
                                .CloseButtonReflection = Color::FromBytes(245, 192, 166),
                                .CloseButtonCross = Color::FromBytes(173, 78, 43),
                                .CloseButtonBackground = Color::FromBytes(240, 180, 152)};
    static const EggInfo silver{.Title = "Silver Egg",
                                .TitleText = Color::FromBytes(128, 128, 128),
                                .HeaderReflection = Color::FromBytes(217, 217, 217),
                                .HeaderTopShading = Color::FromBytes(230, 230, 230),
                                .HeaderBackground = Color::FromBytes(204, 204, 204),
                                .CloseButtonReflection = Color::FromBytes(237, 237, 237),
                                .CloseButtonCross = Color::FromBytes(107, 107, 107),
                                .CloseButtonBackground = Color::FromBytes(230, 230, 230)};
    static const EggInfo gold{.Title = "Gold Egg",
                              .TitleText = Color::FromBytes(214, 134, 4),
                              .HeaderReflection = Color::FromBytes(250, 213, 64),
                              .HeaderTopShading = Color::FromBytes(252, 229, 140),
                              .HeaderBackground = Color::FromBytes(255, 206, 10),
                              .CloseButtonReflection = Color::FromBytes(253, 238, 178),
                              .CloseButtonCross = Color::FromBytes(214, 134, 4),
                              .CloseButtonBackground = Color::FromBytes(250, 232, 160)};
    switch (petEggType)
    {
    case PetEggTypes::Silver:
        return silver;
    case PetEggTypes::Gold:
        return gold;
    default:
        return bronze;
    }
}
