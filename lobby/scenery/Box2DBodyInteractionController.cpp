#include "lobby/scenery/Box2DBodyInteractionController.h"

#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/util/CommonUtil.h"
#include "lobby/scenery/SceneryClips.h"

void Box2DBodyInteractionController::Interact(const std::string& userData, bool isClientPet)
{
    if (isClientPet && userData.starts_with("eventCrystalRushItem"))
        OnBodyInteract.Raise(userData);
    const auto found = HashCodeBox2DBodyInteractionDataDict.find(userData);
    if (found == HashCodeBox2DBodyInteractionDataDict.end())
        return;

    for (const auto& skeleton : found->second.SkeletonAnimations)
    {
        if (!skeleton.Player)
            continue;
        if (isClientPet)
            PlayInteractionSound(skeleton.SkinName);
        skeleton.Player->Play(SceneryClips::PlantIsPushed(),
                              [player = skeleton.Player] { player->Play(SceneryClips::PlantSways()); });
    }
    for (const auto& particles : found->second.Particles)
        if (particles)
            particles->Play();
}

void Box2DBodyInteractionController::PlayInteractionSound(const std::string& skeletonSkinName)
{
    const AudioClip sound = GetRandomInteractionSoundFromSkeletonSkinName(skeletonSkinName);
    if (!sound.empty())
        ControllerManager::Instance->AudioController->PlaySoundOneShot(sound);
}

AudioClip Box2DBodyInteractionController::GetRandomInteractionSoundFromSkeletonSkinName(const std::string& skeletonSkinName)
{
    static const std::vector<AudioClip> bushes{"bush_1", "bush_2", "bush_3", "bush_4"};
    static const std::vector<AudioClip> stalks{"corn_1", "corn_2", "corn_3", "corn_4"};
    static const std::map<std::string, std::vector<AudioClip>> sounds{
        {"bush_01", bushes}, {"bush_02", bushes}, {"grass_01", {"bush_1"}}, {"corn_01", stalks}, {"sunflower_01", stalks}};
    const auto found = sounds.find(skeletonSkinName);
    return found == sounds.end() ? "" : CommonUtil::GetRandomElementFromList(found->second);
}
