/*
 * Animates the loading screen with two independent runs: a routine that changes the dots, and a
 * sequence of ever slower fills that stops short of the end. The scene controller's SceneChanging
 * event replaces the sequence with one quick fill to the end.
 */
#include "app/loading/LoadingUI.h"

#include <cmath>

#include "app/loading/SceneLoadingController.h"
#include "engine/core/Format.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
constexpr float DotInterval = 0.45f;
constexpr float FastFill = 0.15f;
} // namespace

void LoadingUI::OnStart()
{
    // The very first scene has no registry yet.
    if (ControllerManager::Instance)
        ControllerManager::Instance->SceneLoadingController->SceneChanging.Subscribe(
            this, [this](const std::string&, const std::string&) { FillLoadingBarFast(); });
    StartRoutine(RunTextSequence());
    StartBarSequence();
}

Routine LoadingUI::RunTextSequence()
{
    while (true)
    {
        ShowLoadingText("LOADING.");
        co_await RealSeconds(DotInterval);
        ShowLoadingText("LOADING..");
        co_await RealSeconds(DotInterval);
        ShowLoadingText("LOADING...");
        co_await RealSeconds(DotInterval);
    }
}

void LoadingUI::StartBarSequence()
{
    _loadingBar->SetShare(0);
    ShowPercentage();
    // The steps end at 50% after 1 second, 75% after 3, 87.5% after 7, 93.75% after 15 and 95%
    // after 31. There the bar waits for SceneChanging.
    _barSequence.Append(FillTo(0.5f, 1))
        .Append(FillTo(0.75f, 2))
        .Append(FillTo(0.875f, 4))
        .Append(FillTo(0.9375f, 8))
        .Append(FillTo(0.95f, 16))
        .SetUnscaled()
        .Start(this);
}

void LoadingUI::FillLoadingBarFast()
{
    // Otherwise the rest of the sequence would go on moving the bar against the quick fill.
    _barSequence.Kill();
    FillTo(1, FastFill).SetUnscaled().Start(this);
}

Tween LoadingUI::FillTo(float share, float seconds)
{
    return _loadingBar->ShareTo(share, seconds).SetEase(Ease::Linear).OnUpdate([this] { ShowPercentage(); });
}

void LoadingUI::ShowLoadingText(const std::string& text)
{
    for (const auto& loadingText : _loadingTexts)
        if (loadingText)
            loadingText->SetText(text);
}

void LoadingUI::ShowPercentage()
{
    // Rounds instead of cutting off: a share of 0.9375 gives 93.75 and shows as 94%.
    const int percentage = static_cast<int>(std::nearbyint(_loadingBar->Share() * 100));
    for (const auto& percentageText : _loadingBarPercentageTexts)
        if (percentageText)
            percentageText->SetText(Format("{0}%", percentage));
}
