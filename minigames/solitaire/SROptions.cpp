#include "minigames/solitaire/SROptions.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <iterator>
#include <sstream>
#include <variant>

#include "engine/app/Application.h"
#include "engine/app/CommandLine.h"
#include "engine/core/Format.h"
#include "engine/core/ParseNumber.h"
#include "minigames/solitaire/moves/MinigameSolitairePlaceCardMove.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "services/advertising/AdvertisementController.h"

namespace
{
using Card = MinigameSolitaireCardController;
using Table = MinigameSolitaireCardLogicController;

struct Option
{
    const char* name;
    std::variant<float*, Ease::Kind*> value;
};

#define TABLE_OPTION(name) {#name, &Table::name}

const Option Options[]{
    {"CardShakeDistance1", &Card::_cardShakeSequenceDistance1},
    {"CardShakeDistance2", &Card::_cardShakeSequenceDistance2},
    {"CardShakeDistance3", &Card::_cardShakeSequenceDistance3},
    {"CardShakeDuration1", &Card::_cardShakeSequenceDuration1},
    {"CardShakeDuration2", &Card::_cardShakeSequenceDuration2},
    {"CardShakeDuration3", &Card::_cardShakeSequenceDuration3},

    {"_autoCompletePlaceCardInterval", &MinigameSolitaireAutoCompleteController::_autoCompletePlaceCardInterval},
    {"_autoCompletePlaceCardDuration", &MinigameSolitairePlaceCardMove::_autoCompletePlaceCardDuration},
    {"_autoCompletePlaceCardEase", &MinigameSolitairePlaceCardMove::_autoCompletePlaceCardEase},

    TABLE_OPTION(_dealCardsSequenceStartPosition),
    TABLE_OPTION(_dealCardsSequenceCardMoveDuration),
    TABLE_OPTION(_dealCardsSequenceCardMoveEase),
    TABLE_OPTION(_dealCardsSequenceCardMoveInterval),
    TABLE_OPTION(_dealCardsSequenceCardOpenStartDelay),
    TABLE_OPTION(_dealCardsSequenceCardOpenInterval),

    TABLE_OPTION(_shuffleSequenceMoveWasteCardsToPackDuration),
    TABLE_OPTION(_shuffleSequenceMoveWasteCardsToPackEase),
    TABLE_OPTION(_shuffleSequenceOpenedCardsTopPositionOffset),
    TABLE_OPTION(_shuffleSequenceOpenedCardsDistanceInterval),
    TABLE_OPTION(_shuffleSequenceMoveOpenedCardsDuration),
    TABLE_OPTION(_shuffleSequenceMoveOpenedCardsEase),
    TABLE_OPTION(_shuffleSequenceCollectionPositionOffset),
    TABLE_OPTION(_shuffleSequenceCollectionCardMovementTweenStartPosition),
    TABLE_OPTION(_shuffleSequenceCollectClosedCardsDuration),
    TABLE_OPTION(_shuffleSequenceCollectClosedCardsEase),
    TABLE_OPTION(_shuffleSequenceShuffleCardsInterval1),
    TABLE_OPTION(_shuffleSequenceShuffleCardsInterval2),
    TABLE_OPTION(_shuffleSequenceShuffleCardMovementDuration),
    TABLE_OPTION(_shuffleSequenceShuffleCardMovementEase),
    TABLE_OPTION(_shuffleSequencePlaceBackOpenedCardsDuration),
    TABLE_OPTION(_shuffleSequencePlaceBackOpenedCardsEase),
};

// In the order of Ease::Kind.
constexpr const char* EaseNames[]{
    "Linear",     "InSine",  "OutSine",  "InOutSine",  "InQuad",  "OutQuad",  "InOutQuad",  "InCubic", "OutCubic",
    "InOutCubic", "InQuart", "OutQuart", "InOutQuart", "InQuint", "OutQuint", "InOutQuint", "InExpo",  "OutExpo",
    "InOutExpo",  "InCirc",  "OutCirc",  "InOutCirc",  "InBack",  "OutBack",  "InOutBack"};

std::string Write(const float& value) { return Format("{0}", value); }
std::string Write(const Ease::Kind& value) { return EaseNames[value]; }

bool Read(const std::string& text, float& value)
{
    const auto number = ParseNumber<float>(text);
    value = number.value_or(value);
    return number.has_value();
}

bool Read(const std::string& text, Ease::Kind& value)
{
    const auto name = std::ranges::find(EaseNames, text);
    if (name == std::end(EaseNames))
        return false;
    value = static_cast<Ease::Kind>(name - std::begin(EaseNames));
    return true;
}

// "51,50,...": every card once, the last one is dealt first.
bool ReadDeal(const std::string& text)
{
    std::vector<int> cards;
    std::istringstream numbers(text);
    for (std::string number; std::getline(numbers, number, ',');)
        cards.push_back(ParseNumber(number).value_or(-1));
    if (!solitaire::HoldsEveryCard(cards))
        return false;
    std::ranges::copy(cards, MinigameSolitaireSceneController::ForcedDealOrder.emplace().begin());
    return true;
}
} // namespace

std::string SROptions::List()
{
    std::string list;
    for (const Option& option : Options)
        list += std::visit([&](auto* value) { return std::string(option.name) + "=" + Write(*value) + "\n"; },
                           option.value);
    return list;
}

bool SROptions::Set(const std::string& nameAndValue)
{
    const auto sign = nameAndValue.find('=');
    const auto* option = std::ranges::find(Options, nameAndValue.substr(0, sign), &Option::name);
    if (sign == std::string::npos || option == std::end(Options))
        return false;
    return std::visit([&](auto* value) { return Read(nameAndValue.substr(sign + 1), *value); }, option->value);
}

void SROptions::ShowMediationDebugger()
{
    AdvertisementController::IsMediationDebuggerWanted = true;
}

void SROptions::AddTo(CommandLine& options)
{
    options.AddSwitch("--card-options", "prints what can be changed about the cards' animations", []
    {
        std::printf("%s", List().c_str());
        Application::Quit();
    });
    options.AddOption("--card-option", "NAME=VALUE", "changes one of them; may be given several times", Set);
    options.AddSwitch("--mediation-debugger", "opens the advertising service's own debugger", ShowMediationDebugger);
    options.AddOption("--deal", "N,N,...",
                      "the 52 cards of the first solitaire game, 0 to 51, the last one dealt first", ReadDeal);
}
