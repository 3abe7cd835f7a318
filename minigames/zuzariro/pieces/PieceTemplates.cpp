#include "minigames/zuzariro/pieces/PieceTemplates.h"

#include "minigames/zuzariro/pieces/MinigameSwapConstants.h"
#include "minigames/zuzariro/pieces/MinigameSwapLightballPieceController.h"
#include "minigames/zuzariro/pieces/MinigameSwapPropellerPieceController.h"

using Constants = MinigameSwapConstants;

namespace
{
template <class Controller>
Ref<Controller> AddPiece(SceneObject& parent, float glowSize)
{
    const auto piece = parent.AddChild("Piece").Add<Controller>();
    piece->_glowRenderer = piece->AddPicture("Glow", Constants::GlowOrder, "effects/fx_glow");
    piece->_glowRenderer->SetSize({glowSize, glowSize});
    piece->_pieceRenderer = piece->AddPicture("Picture", Constants::TOKEN_PIECE_SPRITE_ORDER);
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
    lightball->_ringRenderer = lightball->AddPicture("Ring", Constants::TOKEN_POWERUP_LIGHTBALL_ACTIVATED_SPRITE_ORDER - 1, "match/fx_ring");
    return lightball;
}};

const Template PropellerTemplate{"MinigameSwapPropeller", [](SceneObject& parent)
{
    const auto propeller = AddSpecialPiece<MinigameSwapPropellerPieceController>(parent);
    constexpr int order = Constants::TOKEN_POWERUP_PROPELLER_ACTIVATED_SPRITE_ORDER;
    propeller->_shadowRenderer = propeller->AddPicture("Shadow", order - 2, "effects/fx_glow");
    propeller->_shadowRenderer->SetColor(Color::FromHex(0x14132E, 0.5f));
    propeller->_flyingRenderer = propeller->AddPicture("Flying", order, "match/propeller_flying");
    propeller->_flyingRenderer->SetSize({2, 2});
    propeller->_passengerRenderer = propeller->AddPicture("Passenger", order + 1);
    propeller->_passengerRenderer->SetSize({1.62f, 1.62f});
    return propeller;
}};
} // namespace

const Template MinigameSwapPieceTemplate{"MinigameSwapPiece", [](SceneObject& parent)
{
    const auto piece = AddPiece<MinigameSwapPieceController>(parent, 2.5f);
    piece->_pieceOutlineRenderer = piece->AddPicture("Outline", Constants::TOKEN_PIECE_SPRITE_ORDER - 1);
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
