#pragma once
#include <map>
#include <vector>

#include "backend/records/PetDTO.h"
#include "engine/clips/ClipPlayer.h"
#include "engine/core/Event.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioSource.h"
#include "foundation/types/PetRarityTitles.h"
#include "pets/eggs/egg/EggDamageStates.h"

class AudioController;
class OpenedEggPetController;
class PetGeneratorController;

// An egg that stirs until it is tapped, cracks three times and bursts at the fourth tap, which brings its
// pet to light.
class BaseEggController : public Component
{
public:
    static constexpr float PetScale = 57.69231f; // that it gives its pet

    Event<> OnEggOpeningStarted;   // the fourth tap
    Event<> OnEggExploded;         // the pet comes into view
    Event<> OnEggOpeningCompleted; // the last shell has flown off

    // Set by the template. Effects may be missing.
    Ref<UiRect> _rectTransform;
    Ref<SceneObject> _openedEggPetParent;
    Ref<UiRect> _petSpawnPointRectTransform;
    Ref<ClipPlayer> _eggSkeletonGraphic;
    std::vector<Clip> _eggIdleAnimations;
    std::map<EggDamageStates, Clip> _eggDamageStateAnimationDict; // the cracks
    std::map<PetRarityTitles, Clip> _petRarityFullDamageAnimationDict;
    std::map<EggDamageStates, AudioClip> _eggDamageStateAudioClipDict;
    Template _eggDamageParticle; // at every tap
    Ref<SceneObject> _eggDamageParticleContainer;
    Ref<UiRect> _eggDamageParticleSpawnPointRectTransform;
    Ref<SceneObject> _eggFullDamageGeneralParticleParent; // shown at every burst
    std::map<PetRarityTitles, Ref<SceneObject>> _petRarityFullDamageFrontParticleParentDict;
    std::map<PetRarityTitles, Ref<SceneObject>> _petRarityFullDamageBackParticleParentDict;

    SharedPet _petData;

    void PreparePet(); // hidden until the egg bursts
    void SetEggSkeletonSkin(const std::string& name);
    void OnEggButtonClicked();

    void StartIdleAnimationRoutine();
    void StopIdleAnimationRoutine();

protected:
    explicit BaseEggController(float delayBeforeIdleAnimations) : _delayBeforeIdleAnimations(delayBeforeIdleAnimations)
    {
    }
    void OnCreate() override;

private:
    Routine PlayIdleAnimations();
    Clip PickIdleAnimation() const;

    void Damage(EggDamageStates state);
    Clip AnimationOf(EggDamageStates state) const;
    PetRarityTitles BurstRarity() const;
    void ShowBurst();
    void OnAnimationEvent(const std::string& event);
    void OnBurstCompleted();
    void SpawnDamageParticle();

    const float _delayBeforeIdleAnimations;
    static constexpr float _delayBetweenIdleAnimations = 1;

    Ref<PetGeneratorController> _petGeneratorController;
    Ref<AudioController> _audioController;
    Ref<OpenedEggPetController> _openedEggPetController;
    Clip _currentIdleAnimation;
    EggDamageStates _currentEggDamageState = EggDamageStates::NoDamage;
    RoutineHandle _idleAnimationRoutine;
};
