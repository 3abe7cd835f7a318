/*
 * Runs an egg from its idle stirring through the taps that crack it to the burst that reveals the
 * pet. Each tap moves the damage state one step on, and Damage picks the clip, sound and particle
 * for it. The last step hands control to the burst clip: its events play sounds and bring out the
 * pet, and its end hides the shell. PreparePet must have run by then, as the explosion uses the
 * pet it stored.
 */
#include "pets/eggs/egg/BaseEggController.h"

#include "engine/core/Random.h"
#include "engine/pool/ObjectPool.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/view/ParticleSpawner.h"
#include "pets/eggs/egg/EggClips.h"
#include "pets/eggs/pet/OpenedEggPetController.h"
#include "pets/generator/PetGeneratorController.h"

namespace
{
constexpr float DamageParticleScale = 175;
constexpr float DamageParticleTurn = -45;
constexpr float DamageParticleTime = 1;

// A missing key gives an empty value, such as an empty clip or a null Ref, so callers test the
// result instead of the map.
template <class Key, class Value>
Value Find(const std::map<Key, Value>& values, Key key)
{
    const auto found = values.find(key);
    return found != values.end() ? found->second : Value();
}

void Show(const Ref<SceneObject>& effect)
{
    if (effect)
        effect->SetActive(true);
}
} // namespace

void BaseEggController::OnCreate()
{
    _petGeneratorController = ControllerManager::Instance->PetGeneratorController;
    _audioController = ControllerManager::Instance->AudioController;
}

// Needs _petData to be set, since both the pet and its outline colour come from it.
void BaseEggController::PreparePet()
{
    const auto pet = _petGeneratorController->GenerateOpenedEggPet(_petData);
    pet->Object().SetParent(*_openedEggPetParent);
    pet->Object().SetPosition(_petSpawnPointRectTransform->Object().Position());
    pet->Object().SetLocalScale(PetScale);
    pet->InitalizeOpenedEggPet(1, OpenedEggPetController::OutlineColorOf(_petData->rarity));
    pet->Object().SetActive(false);
    // Kept for OnAnimationEvent, which activates the pet at the explosion.
    _openedEggPetController = pet;
}

void BaseEggController::SetEggSkeletonSkin(const std::string& name)
{
    _eggSkeletonGraphic->SetSkin(name);
}

void BaseEggController::OnEggButtonClicked()
{
    // A burst egg ignores further taps, which also keeps the state from running past its last
    // value.
    if (_currentEggDamageState == EggDamageStates::FullDamage)
        return;
    // Idle clips run only until the first crack, so later taps have nothing to stop.
    if (_currentEggDamageState == EggDamageStates::NoDamage)
        StopIdleAnimationRoutine();
    // Relies on the states being numbered in the order they are reached, one step per tap.
    _currentEggDamageState = static_cast<EggDamageStates>(static_cast<int>(_currentEggDamageState) + 1);
    Damage(_currentEggDamageState);
}

void BaseEggController::StartIdleAnimationRoutine()
{
    // Calling this again while the routine runs changes nothing, so two loops never compete for
    // the skeleton.
    if (!_idleAnimationRoutine.IsRunning())
        _idleAnimationRoutine = StartRoutine(PlayIdleAnimations());
}

void BaseEggController::StopIdleAnimationRoutine()
{
    _idleAnimationRoutine.Stop();
}

Routine BaseEggController::PlayIdleAnimations()
{
    co_await Seconds(_delayBeforeIdleAnimations);
    // With no idle clips the routine simply ends after the first delay.
    while (!_eggIdleAnimations.empty())
    {
        // Stored before playing so that the next pick can avoid it.
        _currentIdleAnimation = PickIdleAnimation();
        _eggSkeletonGraphic->Play(_currentIdleAnimation);
        co_await While([this] { return _eggSkeletonGraphic->IsPlaying(); });
        co_await Seconds(_delayBetweenIdleAnimations);
    }
}

// Never the same twice in a row, unless there is no other.
Clip BaseEggController::PickIdleAnimation() const
{
    // With one clip the loop ends after a single pick, even if it repeats; with two different
    // clips they alternate. The list mustn't be empty, which the caller's loop condition ensures.
    const int count = static_cast<int>(_eggIdleAnimations.size());
    Clip picked;
    do
        picked = _eggIdleAnimations[Random::Range(0, count)];
    while (count > 1 && picked == _currentIdleAnimation);
    return picked;
}

void BaseEggController::Damage(EggDamageStates state)
{
    const Clip animation = AnimationOf(state);
    const AudioClip sound = Find(_eggDamageStateAudioClipDict, state);
    // Both a clip and a sound are required: without either, nothing is played, spawned or raised,
    // although the tap has already advanced the state.
    if (!animation || sound.empty())
        return;

    if (state == EggDamageStates::FullDamage)
    {
        // Only the burst passes callbacks: one for the end of the clip, one for the named events
        // along the way.
        _eggSkeletonGraphic->Play(
            animation, [this] { OnBurstCompleted(); }, [this](const std::string& event) { OnAnimationEvent(event); });
        ShowBurst();
        OnEggOpeningStarted.Raise();
    }
    else
        _eggSkeletonGraphic->Play(animation);
    SpawnDamageParticle();
    _audioController->PlaySoundOneShot(sound);
}

Clip BaseEggController::AnimationOf(EggDamageStates state) const
{
    if (state == EggDamageStates::FullDamage)
        return Find(_petRarityFullDamageAnimationDict, BurstRarity());
    return Find(_eggDamageStateAnimationDict, state);
}

// An egg must open, whatever it is that hatches.
PetRarityTitles BaseEggController::BurstRarity() const
{
    // A rarity without a burst clip of its own counts as Common. ShowBurst uses the same result,
    // so the particles match the clip even where the rarity has effects of its own.
    return _petRarityFullDamageAnimationDict.contains(_petData->rarity) ? _petData->rarity : PetRarityTitles::Common;
}

void BaseEggController::ShowBurst()
{
    Show(Find(_petRarityFullDamageFrontParticleParentDict, BurstRarity()));
    Show(Find(_petRarityFullDamageBackParticleParentDict, BurstRarity()));
    Show(_eggFullDamageGeneralParticleParent);
}

void BaseEggController::OnAnimationEvent(const std::string& event)
{
    // Any event other than the explosion is taken as the name of a sound to play.
    if (event != EggClips::Explosion)
        return _audioController->PlaySoundOneShot(event);
    // The pet was left inactive by PreparePet, so it is switched on before its animation is
    // triggered.
    _openedEggPetController->Object().SetActive(true);
    _openedEggPetController->TriggerAppearFromEggAnimation();
    OnEggExploded.Raise();
}

void BaseEggController::OnBurstCompleted()
{
    // The shell is hidden before the event goes out, so listeners find it already gone.
    _eggSkeletonGraphic->Object().SetActive(false);
    OnEggOpeningCompleted.Raise();
}

void BaseEggController::SpawnDamageParticle()
{
    const Vector3 place = _eggDamageParticleSpawnPointRectTransform->Object().Position();
    const auto particle = ObjectPool::Take<ParticleSpawner>(_eggDamageParticle, *_eggDamageParticleContainer);
    // Set anew on every take, because a pooled particle may have been used before. Only x and y
    // come from the spawn point; z is fixed at 0.
    particle->Object().SetPosition({place.x, place.y, 0});
    particle->Object().SetLocalAngles({0, 0, DamageParticleTurn});
    particle->Object().SetLocalScale(DamageParticleScale);
    particle->PlayParticle(DamageParticleTime);
}
