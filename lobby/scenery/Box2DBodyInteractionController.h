#pragma once
#include <map>
#include <vector>

#include "engine/clips/ClipPlayer.h"
#include "engine/core/Event.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/sound/SoundSystem.h"

// What moves when a pet steps into a plant. The skin says which sounds it makes.
struct Box2DBodyInteractionData
{
    struct Skeleton
    {
        Ref<ClipPlayer> Player;
        std::string SkinName;
    };
    std::vector<Skeleton> SkeletonAnimations;
    std::vector<Ref<ParticleEffect>> Particles;
};

// Shakes what a pet has stepped into. The player hears it only of the own pet.
class Box2DBodyInteractionController : public Component
{
public:
    Event<const std::string&> OnBodyInteract; // an item of a crystal rush, by the player's own pet

    // Set by the scene.
    std::map<std::string, Box2DBodyInteractionData> HashCodeBox2DBodyInteractionDataDict;

    void Interact(const std::string& userData, bool isClientPet);
    static AudioClip GetRandomInteractionSoundFromSkeletonSkinName(const std::string& skeletonSkinName); // "": none

private:
    static void PlayInteractionSound(const std::string& skeletonSkinName);
};
