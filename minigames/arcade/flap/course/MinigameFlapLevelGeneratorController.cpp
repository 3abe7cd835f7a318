/*
 * Lays pipes and crystals just beyond the right edge of the view, and takes them back once they
 * are well past the left one. The two ground tiles leapfrog each other to make an endless floor. A
 * flight needs SetPet, ResetLevelGeneration and PrepareFirstPipeSetSpawnPosition, in that order,
 * before both status switches go on. From then on OnUpdate alternates between pipe sets and runs
 * of crystals, each starting from the place where the other ended. Both lists stay sorted by x,
 * which recycling relies on.
 */
#include "minigames/arcade/flap/course/MinigameFlapLevelGeneratorController.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "minigames/arcade/flap/course/CoursePictures.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"
#include "minigames/arcade/flap/flight/MinigameFlapPetController.h"

using Constants = MinigameFlapConstants;

namespace
{
// Beyond the camera's edges.
constexpr float DistanceOfPlacing = 10;
constexpr float DistanceOfRecycling = 10;
constexpr float DistanceOfGround = 50;

constexpr float GroundHeight = -76.17f;
// A tile's position is its middle, so the top is -76.17 + 25 = -51.17.
constexpr float GroundTop = GroundHeight + GroundSize.y / 2;
constexpr Color InvisiblePipeColor{1, 1, 1, 0.5f};
} // namespace

void MinigameFlapLevelGeneratorController::OnCreate()
{
    for (const Template& part : {PipeSetTemplate, PipeCrystalTemplate, BonusCrystalTemplate})
        ObjectPool::Warm(part, 5);
}

void MinigameFlapLevelGeneratorController::SetPet(Ref<MinigameFlapPetController> pet)
{
    _pet = pet;
    // Ends the tie to the former pet, so that crystals are taken away for the current one alone.
    _crystalSubscription.End();
    _crystalSubscription = pet->OnCrystalGained.Subscribe(this, [this](const Ref<SceneObject>& crystal, Vector3)
    { TakeCrystalAway(crystal); });
}

// Leaves the spawn positions as they were, so PrepareFirstPipeSetSpawnPosition has to follow
// before pipes are switched on again. The exchanges empty the lists first, and the loops walk over
// the old contents.
void MinigameFlapLevelGeneratorController::ResetLevelGeneration()
{
    for (const auto& pipeSet : std::exchange(_activePipeSetList, {}))
        ObjectPool::Return(pipeSet);
    for (const auto& crystal : std::exchange(_activeCrystalObjectList, {}))
        ObjectPool::Return(crystal);
    _grounds[0]->SetPosition(Vector2{0, GroundHeight});
    _grounds[1]->SetPosition(Vector2{GroundSize.x, GroundHeight});

    _prepareLevelGenerationStatus = _levelGenerationStatus = false;
    _usePowerupPipeDistance = _invisiblePipesStatus = false;
    _spawnedPipeSetCount = 0;
    _isPipeSpawnStarted = _isBonusLevelActive = false;
}

void MinigameFlapLevelGeneratorController::PrepareFirstPipeSetSpawnPosition()
{
    const float distance = Random::Range(Constants::TOKEN_FIRST_PIPE_SPAWN_POSITION_MIN_X_PET_OFFSET,
                                         Constants::TOKEN_FIRST_PIPE_SPAWN_POSITION_MAX_X_PET_OFFSET);
    // With the pet at -14 the first set stands between 86 and 96. A view 72 wide around 0 places
    // things up to 36 + 10 = 46, so the camera moves at least 40 units before the set is due.
    _currentSpawnPosition = {_pet->Object().Position().x + distance,
                             DrawHeight(Constants::TOKEN_MIN_PIPE_SPAWN_POSITION_Y_GROUND_OFFSET,
                                        Constants::TOKEN_MAX_PIPE_SPAWN_POSITION_Y_TOP_SCREEN_OFFSET)};
}

float MinigameFlapLevelGeneratorController::DrawHeight(float aboveGround, float belowTop) const
{
    // In a view whose top is at 64, pipe sets get heights from -51.17 + 21.575 = -29.6 to 64 -
    // 32.375 = 31.6.
    return Random::Range(GroundTop + aboveGround, _gameCamera->WorldRect().max.y - belowTop);
}

// Every frame.

void MinigameFlapLevelGeneratorController::OnUpdate()
{
    // This switch rules the other: while it is off, no pipes or crystals are placed either.
    if (!_prepareLevelGenerationStatus)
        return;
    MoveGroundAhead();
    RecycleWhatFellBehind();
    if (!_levelGenerationStatus)
        return;
    if (_isBonusLevelActive)
        PlaceBonusLevelCrystals();
    else
        PlacePipeSets();
}

void MinigameFlapLevelGeneratorController::MoveGroundAhead()
{
    // A tile moves when its right end is 50 units behind the view. The one at 0 ends at 90.47, so
    // it goes when the left edge reaches 140.47, and lands at 361.87, flush with the tile at
    // 180.93.
    const float end = _gameCamera->WorldRect().min.x - DistanceOfGround;
    for (const auto& ground : _grounds)
    {
        const Vector2 place = ground->Position().XY();
        if (place.x + GroundSize.x / 2 <= end)
            return ground->SetPosition(place + Vector2{2 * GroundSize.x, 0});
    }
}

void MinigameFlapLevelGeneratorController::RecycleWhatFellBehind()
{
    const float end = _gameCamera->WorldRect().min.x - DistanceOfRecycling;
    const auto recycleOldest = [end](auto& placed)
    {
        // Looking at the front is enough, since things are added with rising x. At most one of
        // each list goes per frame, which keeps pace because they stand at least 24 units apart.
        if (placed.empty() || placed.front()->Object().Position().x > end)
            return;
        ObjectPool::Return(placed.front());
        placed.pop_front();
    };
    recycleOldest(_activePipeSetList);
    recycleOldest(_activeCrystalObjectList);
}

bool MinigameFlapLevelGeneratorController::IsDue(Vector2 place) const
{
    // The margin hides the arrival: even the glow of a bonus crystal, 250 / 15 = 16.67 wide,
    // reaches just 8.33 to each side.
    return place.x <= _gameCamera->WorldRect().max.x + DistanceOfPlacing;
}

// Pipe sets.

void MinigameFlapLevelGeneratorController::PlacePipeSets()
{
    // A loop, because a wide view can have several sets due at once. It ends since each set moves
    // the next position on by 38.14.
    while (IsDue(_currentSpawnPosition))
        PlacePipeSet();
    // Without the flag a count of 5 would start a new run as soon as the last one was over, and
    // the count of 0 would start one before the first pipe.
    if (_isPipeSpawnStarted && _spawnedPipeSetCount % Constants::TOKEN_BONUS_LEVEL_PIPE_INTERVAL == 0)
        StartBonusLevel();
}

void MinigameFlapLevelGeneratorController::PlacePipeSet()
{
    const Vector2 place = _currentSpawnPosition;
    const auto pipeSet = ObjectPool::Take<PipeSetController>(PipeSetTemplate, *_pipeSetContainer, place);
    // A set from the pool still has the gap, colliders and colour of its last use, so all three
    // are set here, at once and out of sight.
    pipeSet->SetDistanceBetweenPipes(Gap(), false);
    pipeSet->SetPipeColliderStatus(!_invisiblePipesStatus);
    pipeSet->SetPipeColor(_invisiblePipesStatus ? InvisiblePipeColor : Color::White(), false);
    _activePipeSetList.push_back(pipeSet);
    PlaceCrystal(PipeCrystalTemplate, place);
    ++_spawnedPipeSetCount;
    _isPipeSpawnStarted = true;

    constexpr float farthest = Constants::TOKEN_MAX_Y_DISTANCE_TO_LAST_SPAWN_POSITION_Y;
    const float height = DrawHeight(Constants::TOKEN_MIN_PIPE_SPAWN_POSITION_Y_GROUND_OFFSET,
                                    Constants::TOKEN_MAX_PIPE_SPAWN_POSITION_Y_TOP_SCREEN_OFFSET);
    _lastSpawnPosition = place;
    // Keeps the climb between neighbours within reach: after a set at -20, a drawn height of 31
    // becomes -20 + 29 = 9. The result lies between two allowed heights, so it is allowed too.
    _currentSpawnPosition = {place.x + Constants::TOKEN_PIPE_HORIZONTAL_DISTANCE,
                             std::clamp(height, place.y - farthest, place.y + farthest)};
}

float MinigameFlapLevelGeneratorController::Gap() const
{
    // These are distances of pivots. Each pipe reaches 322 / 15 = 21.47 past its pivot, which
    // leaves an opening of 72.9 - 42.93 = 29.97, or 37.07 with the power-up.
    return _usePowerupPipeDistance ? Constants::TOKEN_PIPE_VERTICAL_DISTANCE_POWERUP
                                   : Constants::TOKEN_PIPE_VERTICAL_DISTANCE;
}

void MinigameFlapLevelGeneratorController::SetWideGaps(bool areWide)
{
    // Set before the loop, because Gap() reads it.
    _usePowerupPipeDistance = areWide;
    for (const auto& pipeSet : _activePipeSetList)
        if (areWide || !HasReached(*pipeSet)) // nothing closes on the pet
            pipeSet->SetDistanceBetweenPipes(Gap(), true);
}

// Also when it will be between the pipes before they have moved.
bool MinigameFlapLevelGeneratorController::HasReached(const PipeSetController& pipeSet) const
{
    // Sets behind the pet give a negative difference and count as reached. A change takes 0.25
    // seconds, in which the pet flies 28.6 * 0.25 = 7.15 units; that leaves 9.85 to the middle of
    // a pipe whose half width is 5.5.
    constexpr float near = 17;
    return pipeSet.Object().Position().x - _pet->Object().Position().x < near;
}

void MinigameFlapLevelGeneratorController::SetInvisiblePipes(bool areInvisible)
{
    _invisiblePipesStatus = areInvisible;
    for (const auto& pipeSet : _activePipeSetList)
    {
        if (!areInvisible && HasReached(*pipeSet)) // nor does it end up inside a pipe
            continue;
        // Colliders switch at once while the colour fades. A set skipped above stays faint and
        // passable until it is recycled.
        pipeSet->SetPipeColliderStatus(!areInvisible);
        pipeSet->SetPipeColor(areInvisible ? InvisiblePipeColor : Color::White(), true);
    }
}

// Runs of crystals.

void MinigameFlapLevelGeneratorController::StartBonusLevel()
{
    _currentBonusLevelCrystalSpawnPosition = {
        _lastSpawnPosition.x + Constants::TOKEN_BONUS_LEVEL_CRYSTAL_START_PIPE_X_OFFSET, 0};
    _remainingBonusLevelCrystalSpawnCount = Constants::TOKEN_BONUS_LEVEL_CRYSTAL_COUNT;
    // Cleared so that the next run waits for new pipes. The event comes last, when the state is
    // complete for its listeners.
    _isPipeSpawnStarted = false;
    _isBonusLevelActive = true;
    OnBonusLevelStarted.Raise();
}

void MinigameFlapLevelGeneratorController::PlaceBonusLevelCrystals()
{
    // Reached in the frame after the last crystal was placed, so the run is finished for the
    // generator while its crystals still lie ahead of the pet.
    if (_remainingBonusLevelCrystalSpawnCount == 0)
        return FinishBonusLevel();
    while (_remainingBonusLevelCrystalSpawnCount > 0 && IsDue(_currentBonusLevelCrystalSpawnPosition))
    {
        const Vector2 place = _currentBonusLevelCrystalSpawnPosition;
        PlaceCrystal(BonusCrystalTemplate, place);
        --_remainingBonusLevelCrystalSpawnCount;
        _lastBonusLevelCrystalSpawnPosition = place;
        _currentBonusLevelCrystalSpawnPosition = {
            place.x + Constants::TOKEN_BONUS_LEVEL_CRYSTAL_HORIZONTAL_DISTANCE,
            DrawHeight(Constants::TOKEN_BONUS_LEVEL_CRYSTAL_MIN_Y_GROUND_OFFSET,
                       Constants::TOKEN_BONUS_LEVEL_CRYSTAL_MAX_Y_TOP_SCREEN_OFFSET)};
    }
}

void MinigameFlapLevelGeneratorController::FinishBonusLevel()
{
    _isBonusLevelActive = false;
    // With the last pipes at x, crystals stand from x + 24.57 to x + 147.42 and the next pipes at
    // x + 171.99. The height is kept from before the run, so it is still within 29 of the last
    // set's.
    _currentSpawnPosition.x =
        _lastBonusLevelCrystalSpawnPosition.x + Constants::TOKEN_BONUS_LEVEL_CRYSTAL_END_PIPE_X_OFFSET;
    OnBonusLevelFinished.Raise();
}

void MinigameFlapLevelGeneratorController::PlaceCrystal(const Template& crystal, Vector2 place)
{
    // Both templates need a collider on their root object, as it is the handle by which the
    // crystal is kept.
    _activeCrystalObjectList.push_back(ObjectPool::Take<Collider>(crystal, *_crystalContainer, place));
}

void MinigameFlapLevelGeneratorController::TakeCrystalAway(const Ref<SceneObject>& crystal)
{
    const auto taken = std::ranges::find_if(_activeCrystalObjectList, [&](const auto& active)
    { return &active->Object() == &*crystal; });
    // A crystal no longer in the list has already gone back, and must not be returned twice.
    if (taken == _activeCrystalObjectList.end())
        return;
    ObjectPool::Return(*taken);
    _activeCrystalObjectList.erase(taken);
}
