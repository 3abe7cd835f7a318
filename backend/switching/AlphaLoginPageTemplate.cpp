#include "backend/switching/AlphaLoginPage.h"
#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Palette.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/kit/Spinner.h"

const Template AlphaLoginPageTemplate{"AlphaLoginPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "AlphaLoginPage"));
    const auto page = screen.Add<AlphaLoginPage>();
    ui::WholeScreenImage(screen, "system/ground_lilac");

    const ui::Panel panel(screen, ui::Centre(860, 900));
    panel.Ribbon("Welcome Back");
    panel.Label(ui::Top(130, 748, 120), TextStyle::Body, "Sign in with your account\nfrom the early days.");
    page->_emailInput = panel.InputField(ui::Top(300, 748, 110), "Email");
    page->_passwordInput = panel.InputField(ui::Top(440, 748, 110), "Password");
    page->_passwordInput->IsSecret = true;
    page->_errorMessage = panel.Label(ui::Top(574, 748, 60), TextStyle::Body);
    page->_errorMessage->SetColor(Palette::Red);
    page->_createAccountButton = panel.Button(ui::Bottom(74), "button_green", "Sign In", [page] { page->OnLoginButtonClicked(); });
    panel.CloseButton([page] { page->OnCloseButtonClicked(); });

    page->_preloader = ui::Preloader(screen);
    return page;
}};
