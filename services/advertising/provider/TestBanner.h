#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"

// Stands in for other people's banners: a strip at the upper edge, in front of everything.
class TestBanner : public Component
{
public:
    Callback<> OnSeen; // for so long that the next banner takes its place
    bool IsRefreshing = false;

    static Ref<TestBanner> Create(); // hidden

    void SetShown(bool isShown) { Object().SetActive(isShown); }
    void SetBackgroundColor(const Color& color) { _background->SetColor(color); }

protected:
    void OnUpdate() override;

private:
    Ref<Image> _background;
    float _seenSeconds = 0;
};
