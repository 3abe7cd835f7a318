#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/log/CrashLog.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "foundation/ui/screens/WarningController.h"

namespace
{
std::string story; // what has happened, in words

struct EggPopupArgs : PopupArgs
{
    std::string Egg;
};

class TestPopup : public Popup
{
public:
    Ref<Text> _title;

    void ArrangePopup(const PopupArgs& args) override
    {
        _onClose = args.OnPopupClose;
        if (const auto* egg = dynamic_cast<const EggPopupArgs*>(&args))
            _title->SetText(egg->Egg);
    }
    void OnCloseButtonClicked() override { ClosePopup(true, _onClose); }
    void OnPopupScaleCompleted() override { story += "scaled "; }
    void OnPopupHideStarted() override { story += "hides "; }
    void Leave(bool closeDark) { ClosePopup(closeDark, _onClose); }

private:
    Callback<> _onClose;
};

class TestPage : public Page
{
public:
    void ArrangePage(const PageArgs& args) override { _onClose = args.OnPageClose; }
    void OnPageScaleCompleted() override { story += "scaled "; }
    void OnCloseButtonClicked() override { ClosePage(true, _onClose); }

private:
    Callback<> _onClose;
};

const Template TestPopupTemplate{"TestPopup", [](SceneObject& parent)
{
    const auto panel = ui::Panel(parent, ui::Centre(860, 600));
    const auto popup = panel.Add<TestPopup>();
    popup->_title = panel.Ribbon("Popup");
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};

const Template TestPageTemplate{"TestPage", [](SceneObject& parent)
{
    const ui::Area area(ui::Box(parent, ui::Fill(), "TestPage"));
    area.Label(ui::Top(100), TextStyle::Title, "Page");
    return area.Add<TestPage>();
}};

const SceneDefinition Start{"ScreensTestStart", [](SceneObject& scene)
{
    scene.AddChild("Camera").Add<Camera>();
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::AudioController);
    registry->Add(&ControllerManager::SupportLogController);
    registry->Add(&ControllerManager::WarningController);
    const auto pages = registry->Add(&ControllerManager::PageController);
    pages->_shopPage = pages->_buyPetEggPage = pages->_adBreakPage = TestPageTemplate;
    const auto popups = registry->Add(&ControllerManager::PopupController);
    popups->_settingsPopup = popups->_supportPopup = popups->_eggInfoPopup = popups->_switchAccountPopup = TestPopupTemplate;
}};
const SceneDefinition Other{"ScreensTestOther", [](SceneObject& scene) { scene.AddChild("Camera").Add<Camera>(); }};

class ScreensTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        story.clear();
        Open("ScreensTestStart");
        _pages = ControllerManager::Instance->PageController;
        _popups = ControllerManager::Instance->PopupController;
        _pages->OnPageOpened.Subscribe([] { story += "opened "; });
        _pages->OnPageClosed.Subscribe([] { story += "closed "; });
        _popups->OnPopupOpened.Subscribe([] { story += "opened "; });
        _popups->OnPopupClosed.Subscribe([] { story += "closed "; });
    }

    template <class Args>
    static Args WithClose(Callback<> onClose)
    {
        Args args;
        if constexpr (std::derived_from<Args, PopupArgs>)
            args.OnPopupClose = std::move(onClose);
        else
            args.OnPageClose = std::move(onClose);
        return args;
    }

    Ref<TestPopup> Popup() const { return _popups->GetCurrentActivePopup().As<TestPopup>(); }
    bool IsDark(const Ref<ScreenController>& controller) const { return controller->GetCanvas()->Object().FindChild("cover")->IsActive(); }
    std::string TakeStory() { return std::exchange(story, ""); }

    Ref<PageController> _pages;
    Ref<PopupController> _popups;
};
} // namespace

TEST_F(ScreensTest, PopupsWaitForEachOther)
{
    EggPopupArgs egg;
    egg.Egg = "Bronze";
    egg.OnPopupOpen = [] { story += "never "; };
    egg.OnPopupClose = [] { story += "bronze "; };
    _popups->ShowEggInfoPopup(egg);
    egg.Egg = "Silver";
    egg.OnPopupClose = [] { story += "silver "; };
    _popups->ShowEggInfoPopup(egg);
    Advance(0.3);
    EXPECT_EQ(TakeStory(), "opened scaled ");
    EXPECT_TRUE(Sees("Bronze"));
    EXPECT_FALSE(Sees("Silver"));

    Tap(Popup()->Object().FindChild("close"));
    EXPECT_EQ(TakeStory(), "hides bronze closed opened ");
    EXPECT_TRUE(Sees("Silver"));
    EXPECT_TRUE(IsDark(_popups));

    Advance(0.4); // a double tap would close only the first
    Tap(Popup()->Object().FindChild("close"));
    EXPECT_FALSE(_popups->IsPopupActive());
    EXPECT_FALSE(IsDark(_popups));
}

TEST_F(ScreensTest, OpensInTheSameTimeWhileTheGameIsPaused)
{
    Time::SetScale(0);
    _popups->ShowSupportPopup();
    EXPECT_FLOAT_EQ(Popup()->Object().LocalScale().x, 1.04f);
    Advance(0.2);
    EXPECT_EQ(TakeStory(), "opened ");
    Advance(0.04);
    EXPECT_FLOAT_EQ(Popup()->Object().LocalScale().x, 1);
    EXPECT_EQ(TakeStory(), "scaled ");
}

TEST_F(ScreensTest, ThePagesRecordDecidesAboutBackdropAndOpening)
{
    AdBreakPageArgs adBreak;
    adBreak.OnPageOpen = [] { story += "shown "; };
    _pages->ShowAdBreakPage(adBreak);
    EXPECT_EQ(TakeStory(), "scaled shown opened ");
    EXPECT_FALSE(IsDark(_pages));

    _pages->ShowBuyPetEggPage({});
    _pages->ShowShopPage({});
    _pages->CloseActivePage(true);
    EXPECT_TRUE(IsDark(_pages));
    _pages->CloseActivePage(false);
    EXPECT_FALSE(IsDark(_pages));
}

TEST_F(ScreensTest, TheBackdropStaysForWhatFollows)
{
    _popups->ShowSettingsPopup(WithClose<SettingsPopupArgs>([this] { _popups->ShowSupportPopup(); }));
    Popup()->Leave(true);
    EXPECT_TRUE(_popups->IsPopupActive());
    EXPECT_TRUE(IsDark(_popups)) << "opened from the close callback";

    Popup()->Leave(false);
    EXPECT_FALSE(_popups->IsPopupActive());
    EXPECT_TRUE(IsDark(_popups)) << "closed with closeDark false";

    _popups->CloseActivePopup(true);
    EXPECT_TRUE(IsDark(_popups)) << "there was nothing to close";
    _popups->SetDarkStatus(false);
    EXPECT_FALSE(IsDark(_popups));
}

TEST_F(ScreensTest, ASecondCloseDoesNothing)
{
    _popups->ShowSettingsPopup(WithClose<SettingsPopupArgs>([] { story += "settings "; }));
    _popups->ShowSupportPopup();
    const auto settings = Popup();
    settings->Leave(true);
    settings->Leave(true);
    EXPECT_EQ(TakeStory(), "opened hides settings closed opened ");
    EXPECT_TRUE(_popups->IsPopupActive());

    _popups->CloseActivePopup(true);
    _popups->CloseActivePopup(true, [] { story += "nothing "; });
    EXPECT_EQ(TakeStory(), "hides closed nothing closed ");
}

TEST_F(ScreensTest, AThrowingCallbackHoldsNothingUp)
{
    ExpectError("broken");
    _popups->ShowSettingsPopup(WithClose<SettingsPopupArgs>([] { throw std::runtime_error("broken"); }));
    _popups->ShowSupportPopup();
    const auto settings = Popup();
    settings->Leave(true);
    EXPECT_FALSE(settings);
    EXPECT_TRUE(_popups->IsPopupActive());
    EXPECT_EQ(TakeStory(), "opened hides closed opened ");
}

TEST_F(ScreensTest, WhatCantBeShownCountsAsClosed)
{
    ExpectError("template isn't set");
    _popups->ShowRateUsPopup(WithClose<RateUsPopupArgs>([] { story += "unset "; }));
    EXPECT_EQ(TakeStory(), "unset closed ");

    ExpectError("no such picture");
    _popups->_crystalPopup = Template("Broken", [](SceneObject& parent) -> SceneObject&
    {
        parent.AddChild("Half");
        throw std::runtime_error("no such picture");
    });
    _popups->ShowCrystalPopup(WithClose<CrystalPopupArgs>([] { story += "broken "; }));
    _popups->ShowSettingsPopup({});
    EXPECT_EQ(TakeStory(), "broken closed opened ");
    EXPECT_FALSE(_popups->GetCanvas()->Object().FindChild("Half"));
    Popup()->Leave(true);
    EXPECT_FALSE(IsDark(_popups));
}

TEST_F(ScreensTest, FingersHaveLetGoWhenAScreenOpens)
{
    Input::Press(0, {10, 10});
    Frames(2);
    _popups->ShowSettingsPopup({});
    Frame();
    ASSERT_EQ(Input::Touches().size(), 1u);
    EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Cancelled);
}

TEST_F(ScreensTest, TheBackKeyReachesPageAndPopup)
{
    _pages->ShowShopPage(WithClose<ShopPageArgs>([] { story += "page "; }));
    _popups->ShowSettingsPopup(WithClose<SettingsPopupArgs>([this] { _popups->ShowSupportPopup(); }));
    Frame();
    Popup()->Object().Find<UiGroup>()->IsInteractable = false;
    TakeStory();
    PressKey("Back");
    EXPECT_EQ(TakeStory(), "page closed ") << "a popup that waits for an answer stays";

    Popup()->Object().Find<UiGroup>()->IsInteractable = true;
    PressKey("Back");
    EXPECT_EQ(TakeStory(), "hides opened closed ") << "one press closes one popup, not the next one too";
    EXPECT_TRUE(_popups->IsPopupActive());
}

TEST_F(ScreensTest, TheBackKeyIsNotForAScreenThatOpensBehindAnAd)
{
    FrameLoop::LoseFocus();
    _popups->ShowSettingsPopup({});
    Frame();
    PressKey("Back");
    EXPECT_TRUE(_popups->IsPopupActive());

    FrameLoop::RegainFocus();
    PressKey("Back");
    EXPECT_FALSE(_popups->IsPopupActive());
}

TEST_F(ScreensTest, SceneLoadingClearsPagesAndPopups)
{
    _pages->ShowBuyPetEggPage({});
    _pages->ShowShopPage({});
    _pages->ClearPageQueue();
    _pages->CloseActivePageImmediate();
    EXPECT_EQ(TakeStory(), "opened closed ");
    EXPECT_FALSE(IsDark(_pages));

    Open("ScreensTestOther");
    EXPECT_EQ(_pages->GetCanvas()->BoundCamera, Camera::Main());
    EXPECT_FALSE(_pages->IsPageActive());
    _pages->ShowShopPage({});
    Frame();
    EXPECT_TRUE(Sees("Page"));
}

TEST_F(ScreensTest, RequestsAreLogged)
{
    std::string trail;
    const auto listening = CrashLog::Logged.Subscribe([&](const std::string& line) { trail += line + " "; });
    _popups->ShowSwitchAccountPopup({});
    ExpectError("ShowRateUsPopup");
    _popups->ShowRateUsPopup({});
    CrashLog::Logged.Clear();
    EXPECT_EQ(trail, "ShowSwitchAccountPopupPopup ShowRateUsPopup ");
}
