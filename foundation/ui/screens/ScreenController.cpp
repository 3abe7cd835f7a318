#include "foundation/ui/screens/ScreenController.h"

#include "foundation/log/CrashLog.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/kit/Panel.h"

namespace
{
// Whatever a screen or its caller throws is logged: screens after it must come and go as ever.
template <class Action>
void RunGuarded(const Action& action)
{
    try
    {
        action();
    }
    catch (...)
    {
        Console::CurrentException();
    }
}
} // namespace

void ScreenController::OnCreate()
{
    _supportLogController = ControllerManager::Instance->SupportLogController;

    _canvas = ui::AppCanvas(this, std::string(_sortingLayer) + "Canvas", _sortingLayer);
    _darkImage = ui::Cover(_canvas);
    _safeArea = ui::Box(_canvas, ui::Fill(), "SafeArea");
    _safeArea->Object().Add<SafeArea>();
    SetDark(false);
}

void ScreenController::AddToQueue(const char* logText, std::shared_ptr<ScreenArgs> args)
{
    CrashLog::Log(logText);
    if (_supportLogController)
        _supportLogController->Log(logText, typeid(*this), SupportLogType::INFO);
    if (!args->ScreenTemplate)
        Console::Error(std::string(logText) + ": its template isn't set");
    _queue.push_back(std::move(args));
    ShowFromQueue();
}

void ScreenController::ShowFromQueue()
{
    if (_active || _queue.empty())
        return;
    const auto args = _queue.front();
    _queue.pop_front();
    Open(*args);
}

void ScreenController::Open(const ScreenArgs& args)
{
    // Active before it is filled: what it requests meanwhile has to wait.
    _active = BuildScreen(args.ScreenTemplate);
    if (!_active)
    {
        TellClosed(args.CloseAction());
        return ShowNextOrClear(true);
    }
    SetDark(args.ShowDark);
    _active->_controller = this;

    const auto screen = _active;
    RunGuarded([&] { screen->Arrange(args); });
    if (!screen) // it has closed itself
        return;
    args.ShowWithoutScale ? screen->Show() : screen->Show(ui::Opening(screen));
    RunGuarded([&] { OnShown(args); });
    _opened.Raise();
}

Ref<QueuedScreen> ScreenController::BuildScreen(const Template& screen)
{
    if (!screen)
        return nullptr;
    const int countBefore = _safeArea->Object().ChildCount();
    Ref<QueuedScreen> built;
    RunGuarded([&] { built = Build<QueuedScreen>(screen, _safeArea->Object()); });
    while (!built && _safeArea->Object().ChildCount() > countBefore)
        _safeArea->Object().Child(countBefore).Destroy();
    return built;
}

void ScreenController::CloseActive(bool closeDark, const Callback<>& onComplete)
{
    const auto closing = _active;
    if (!closing)
        return TellClosed(onComplete);
    if (std::exchange(closing->_isHiding, true))
        return;

    closing->_isAlreadyClosed = true;
    RunGuarded([&] { closing->OnHideStarted(); });
    _active = nullptr;
    TellClosed(onComplete);
    ShowNextOrClear(closeDark);
    closing->Object().Destroy();
}

void ScreenController::CloseActiveImmediate(const Callback<>& onComplete)
{
    const auto closing = _active;
    if (!closing)
        return TellClosed(onComplete);

    closing->Object().Destroy();
    _active = nullptr;
    TellClosed(onComplete);
    ShowNextOrClear(true);
}

void ScreenController::TellClosed(const Callback<>& onComplete)
{
    if (onComplete)
        RunGuarded(onComplete);
    _closed.Raise();
}

// The callbacks may have opened the next screen already; it keeps its backdrop.
void ScreenController::ShowNextOrClear(bool closeDark)
{
    ShowFromQueue();
    if (!_active && closeDark)
        SetDark(false);
}
