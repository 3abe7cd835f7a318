#include "minigames/zuzariro/pieces/PieceTemplates.h"

#include "minigames/zuzariro/pieces/MinigameSwapLightballPieceController.h"
#include "minigames/zuzariro/pieces/MinigameSwapPropellerPieceController.h"

namespace
{
template <class Controller>
Ref<Controller> AddPiece(SceneObject& parent, float glowSize)
{
    const auto piece = parent.AddChild("Piece").Add<Controller>();
    piece->_glowRenderer = piece->AddPicture("Glow", 20, "effects/fx_glow");
    piece->_glowRenderer->SetSize({glowSize, glowSize});
    piece->_pieceRenderer = piece->AddPicture("Picture", 100);
    return piece;
}

template <class Controller>
Ref<Controller> AddSpecialPiece(SceneObject& parent)
{
    const auto piece = AddPiece<Controller>(parent, 1.7f);
    piece->_glowRenderer->SetColor(Color::White().WithAlpha(0.55f));
    return piece;
}

const Template SpecialPieceTemplate{"MinigameSwapSpecialPiece", [](SceneObject& parent)
{
    return AddSpecialPiece<BaseMinigameSwapPowerupPieceController>(parent);
}};

const Template LightballTemplate{"MinigameSwapLightball", [](SceneObject& parent)
{
    const auto lightball = AddSpecialPiece<MinigameSwapLightballPieceController>(parent);
    lightball->_ringRenderer = lightball->AddPicture("Ring", 199, "match/fx_ring");
    return lightball;
}};

const Template PropellerTemplate{"MinigameSwapPropeller", [](SceneObject& parent)
{
    const auto propeller = AddSpecialPiece<MinigameSwapPropellerPieceController>(parent);
    propeller->_shadowRenderer = propeller->AddPicture("Shadow", 1198, "effects/fx_glow");
    propeller->_shadowRenderer->SetColor(Color::FromHex(0x14132E, 0.5f));
    propeller->_flyingRenderer = propeller->AddPicture("Flying", 1200, "match/propeller_flying");
    propeller->_flyingRenderer->SetSize({2, 2});
    propeller->_passengerRenderer = propeller->AddPicture("Passenger", 1201);
    propeller->_passengerRenderer->SetSize({1.62f, 1.62f});
    return propeller;
}};
} // namespace

const Template MinigameSwapPieceTemplate{"MinigameSwapPiece", [](SceneObject& parent)
{
    const auto piece = AddPiece<MinigameSwapPieceController>(parent, 2.5f);
    piece->_pieceOutlineRenderer = piece->AddPicture("Outline", 99);
    return piece;
}};

const Template& PieceTemplateOf(MinigameSwapPieceTypes type)
{
    switch (type)
    {
        using enum MinigameSwapPieceTypes;
    case Propeller: return PropellerTemplate;
    case Lightball: return LightballTemplate;
    default: return IsPowerupPiece(type) ? SpecialPieceTemplate : MinigameSwapPieceTemplate;
    }
}
