#pragma once
#include "engine/render/Camera.h"
#include "minigames/arcade/memory/MinigameMemoryCardController.h"
#include "plugins/kivo/grid/KivoGridController.h"

// Deals the cards of a round onto a grid.
class MinigameMemoryLevelGeneratorController : public Component
{
public:
    using CardList = std::vector<Ref<MinigameMemoryCardController>>;

    // Set by the scene.
    Ref<Camera> _gameCamera;
    Ref<KivoGridController> _gridController;
    Ref<UiRect> _timerRectTransform; // the clock, which hangs above the board

    void PrepareLevelGeneration(int rowCount, int columnCount);
    void DestroyLevelGeneration();

    const CardList& GetInstantiatedCardList() const { return _instantiatedCardList; }

    // Each of so many foods twice, in any order.
    static std::vector<MinigameMemoryCardTypes> DealCards(int pairCount);

protected:
    void OnCreate() override;

private:
    void PrepareGameArea();
    void CreateGrid(int rowCount, int columnCount);
    void SpawnCard(MinigameMemoryCardTypes cardType, KivoGridPoint place);

    bool _isGameAreaPrepared = false;
    float _boardY = 0; // of its middle
    CardList _instantiatedCardList;
};
