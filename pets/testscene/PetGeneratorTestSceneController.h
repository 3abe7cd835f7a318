#pragma once
#include <string>
#include <vector>

#include "engine/particles/ParticleEffect.h"
#include "engine/tween/TweenSlot.h"
#include "engine/ui/Text.h"
#include "pets/view/AnimatedPetController.h"

class BodyConfigController;

// For a look at pets: shows one of chance parts and colours. Space makes a new one, E lets a new one
// fall in, C changes the background, L takes a picture, the right mouse button says something.
class PetGeneratorTestSceneController : public Component
{
public:
    // Set by the scene.
    Ref<GeneratorTestPetController> _generatorTestPetController;
    Ref<SpriteView> _backgroundImage;
    Ref<Text> _informationText;
    Ref<ParticleEffect> _changeParticle;
    Ref<ParticleEffect> _loveParticle;
    std::vector<std::string> _randomTexts;
    std::vector<Sprite> _randomBackgrounds;

    float _lineColorMultiplier = 0.64f;
    float _fallDelay = 0.26f;
    float _fallDuration = 0.26f;
    Ease _fallEase = Ease::InQuad;
    int _screenShotWidth = 1920;
    int _screenShotHeight = 1080;

    // The first that is set keeps to the looks of this rarity.
    bool _isLegendary = false;
    bool _isEpic = false;
    bool _isRare = false;
    bool _isUncommon = false;
    bool _isCommon = false;

    // What isn't random has the look with this index of the catalogue.
    struct Look
    {
        bool IsRandom = true;
        int Index = 0;
    };
    Look _shape;
    Look _ear;
    Look _eye;
    Look _foot;
    Look _hair;
    Look _mouth;
    Look _tail;
    Look _pattern;

    void GenerateRandomPet(bool isDropped);
    void ShowInfoText(const std::string& text, float rise, bool isIndependentOfTimeScale);
    void HideInfoText();
    void TakeHiResShot() const;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void DropPet();
    void ChooseLooks(PetDTO& pet) const;
    void KeepToRarity(PetDTO& pet) const;
    void ChooseColors(PetDTO& pet) const;
    template <class Visit>
    void ForEachLook(PetDTO& pet, Visit visit) const;
    std::string ScreenShotName(int width, int height) const;

    Ref<BodyConfigController> _bodyConfigController;
    TweenSlot _fall{this};
    TweenSlot _informationTextSequence{this};
};
