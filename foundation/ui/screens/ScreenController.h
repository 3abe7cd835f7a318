#pragma once
#include <deque>
#include <memory>
#include <string>

#include "engine/core/Event.h"
#include "engine/ui/Image.h"
#include "foundation/ui/AppCanvas.h"
#include "foundation/ui/screens/QueuedScreen.h"

class SupportLogController;

// Shows screens one at a time on a canvas of its own, in the order in which they were requested.
// Pages, popups and warnings each have such a controller. A screen that can't be built counts as closed at once.
// Fingers that are down when one opens have let go.
class ScreenController : public Component
{
public:
    Event<> OnOpenStoreTriggered;
    void TriggerOpenStore() { OnOpenStoreTriggered.Raise(); }

    Ref<Canvas> GetCanvas() const { return _canvas; }

protected:
    explicit ScreenController(const char* sortingLayer) : _sortingLayer(sortingLayer) {}
    void OnCreate() override;

    // Logs the request and shows the screen when its turn comes.
    template <std::derived_from<ScreenArgs> Args>
    void Request(const char* logText, const Template& screen, Args args)
    {
        args.ScreenTemplate = screen;
        AddToQueue(logText, std::make_shared<Args>(std::move(args)));
    }

    void CloseActive(bool closeDark, const Callback<>& onComplete);
    void CloseActiveImmediate(const Callback<>& onComplete); // without the steps of hiding
    void ClearQueue() { _queue.clear(); }

    Ref<QueuedScreen> Active() const { return _active; }
    void SetDark(bool isShown) { _darkImage->Object().SetActive(isShown); }

    Event<> _opened;
    Event<> _closed;

private:
    friend class QueuedScreen;

    virtual void OnShown(const ScreenArgs&) {}

    void AddToQueue(const char* logText, std::shared_ptr<ScreenArgs> args);
    void ShowFromQueue();
    void Open(const ScreenArgs& args);
    Ref<QueuedScreen> BuildScreen(const Template& screen);
    void TellClosed(const Callback<>& onComplete);
    void ShowNextOrClear(bool closeDark);

    const char* _sortingLayer;
    Ref<SupportLogController> _supportLogController;
    Ref<Canvas> _canvas;
    Ref<UiRect> _safeArea;
    Ref<Image> _darkImage;

    std::deque<std::shared_ptr<ScreenArgs>> _queue;
    Ref<QueuedScreen> _active;
};
