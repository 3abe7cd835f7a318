#include "minigames/arcade/memory/MinigameMemoryLevelGeneratorController.h"

#include "engine/pool/ObjectPool.h"
#include "engine/scene/UiRect.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/util/CommonUtil.h"

void MinigameMemoryLevelGeneratorController::OnCreate()
{
    constexpr int cardsOfLargestBoard = 36;
    ObjectPool::Warm(MinigameMemoryCardTemplate, cardsOfLargestBoard);
}

void MinigameMemoryLevelGeneratorController::PrepareLevelGeneration(int rowCount, int columnCount)
{
    if (!std::exchange(_isGameAreaPrepared, true))
        PrepareGameArea();
    CreateGrid(rowCount, columnCount);

    const auto cardTypes = DealCards(rowCount * columnCount / 2);
    for (int i = 0; const MinigameMemoryCardTypes cardType : cardTypes)
    {
        SpawnCard(cardType, {i % columnCount, i / columnCount});
        ++i;
    }
}

// Long screens have the board lower, nearer to the thumbs; the clock stays with it.
void MinigameMemoryLevelGeneratorController::PrepareGameArea()
{
    constexpr float referenceSize = 6.5f;
    constexpr float referenceY = -1.06f;
    constexpr float clockAboveBoard = 3.6f; // its lower edge, above the board's middle
    const float size = _gameCamera->Size();
    _boardY = size * referenceY / referenceSize + (referenceSize - size) * 0.5f;

    const SceneObject& canvas = *_timerRectTransform->Object().Parent();
    const float clockY = canvas.WorldMatrix().Inverse().Apply({0, _boardY + clockAboveBoard, 0}).y;
    _timerRectTransform->SetAnchoredPosition({0, clockY});
}

void MinigameMemoryLevelGeneratorController::CreateGrid(int rowCount, int columnCount)
{
    const Vector3 firstCell{-0.5f * static_cast<float>(columnCount - 1),
                            _boardY - 0.5f * static_cast<float>(rowCount - 1)};
    _gridController->PrepareGrid(rowCount, columnCount, firstCell, {1, 1, 1}, {});
}

std::vector<MinigameMemoryCardTypes> MinigameMemoryLevelGeneratorController::DealCards(int pairCount)
{
    std::vector<MinigameMemoryCardTypes> foods;
    for (int i = 0; i < static_cast<int>(std::size(MinigameMemoryCardNames)); ++i)
        foods.push_back(static_cast<MinigameMemoryCardTypes>(i));

    std::vector<MinigameMemoryCardTypes> cards = CommonUtil::GetRandomElementsFromList(foods, pairCount);
    cards.insert(cards.end(), cards.begin(), cards.end());
    CommonUtil::ShuffleList(cards);
    return cards;
}

void MinigameMemoryLevelGeneratorController::SpawnCard(MinigameMemoryCardTypes cardType, KivoGridPoint place)
{
    const auto cell = _gridController->GetGridNodeFromGridPoint(place);
    cell->IsBlocked = true;
    const Ref<MinigameMemoryCardController> card =
        ObjectPool::Take<MinigameMemoryCardController>(MinigameMemoryCardTemplate, Object(), cell->Object().Position());
    card->InitializeCard(cardType);
    card->Object().SetLocalScale(0.6f);
    ScaleTo(card, 1, 0.3f).SetEase(Ease::OutBack).Start(this);
    _instantiatedCardList.push_back(card);
}

void MinigameMemoryLevelGeneratorController::DestroyLevelGeneration()
{
    for (const auto& card : _instantiatedCardList)
        ObjectPool::Return(card->Object());
    _instantiatedCardList.clear();
    _gridController->DestroyGrid();
}
