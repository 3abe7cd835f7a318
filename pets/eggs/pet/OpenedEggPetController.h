#pragma once
#include <vector>

#include "engine/clips/ClipPlayer.h"
#include "engine/render/SpriteOutline.h"
#include "engine/scene/Template.h"
#include "engine/tween/TweenSlot.h"
#include "pets/view/BasePetController.h"

// A pet that has just hatched: first a white silhouette, outlined in the colour of its rarity, then the
// pet itself.
class OpenedEggPetController : public BasePetController
{
public:
    // Set by the template.
    Ref<ClipPlayer> _petAnimator;

    static Color OutlineColorOf(PetRarityTitles rarity); // black for a rarity without one

    // Hides the pet that has been drawn, until it appears.
    void InitalizeOpenedEggPet(float targetOutlineAlpha, Color outlineColor);
    void TriggerAppearFromEggAnimation();

    void SetTargetOutlineAlpha(float alpha) { _targetOutlineAlpha = alpha; }
    void SetBodyPartColor(Color color); // its alpha
    void SetBodyPartTint(Color color);  // white makes a white silhouette, black the pet's own colours
    void SetBodyPartOutlineColor(Color color);

    void StartShowSilhouetteSequence();
    void StopShowSilhouetteSequence() { _showSilhouetteSequence.Stop(); }
    void StartHideSilhouetteSequence();
    void StopHideSilhouetteSequence() { _hideSilhouetteSequence.Stop(); }

protected:
    void InitializeVariables() override;

private:
    void OnAppearFromEggAnimationStart();
    void OnAppearFromEggAnimationPetRevealStart();
    static Ref<SpriteOutline> AddOutline(const Ref<SpriteView>& sprite, float width, int order);
    Sequence FadeOutlines(float alpha, float seconds) const;

    float _targetOutlineAlpha = 0;
    TweenSlot _showSilhouetteSequence{this};
    TweenSlot _hideSilhouetteSequence{this};
    std::vector<Ref<SpriteView>> _bodyPartSpriteRenderers;
    std::vector<Ref<SpriteOutline>> _bodyPartOutlineSpriteRenderers;
    std::vector<Ref<SpriteOutline>> _haloSpriteRenderers; // a paler outline around the outline
};

extern const Template OpenedEggPetTemplate;
