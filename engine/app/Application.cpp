#include "engine/app/Application.h"

#include <algorithm>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <ctime>
#include <memory>
#include <thread>

#include <SDL.h>

#include "engine/app/Device.h"
#include "engine/app/FrameLoop.h"
#include "engine/app/Rest.h"
#include "engine/app/Script.h"
#include "engine/app/Window.h"
#include "engine/app/WindowEvents.h"
#include "engine/canvas/Touchable.h"
#include "engine/core/Console.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/AppSettings.h"
#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/input/Input.h"
#include "engine/lists/Layout.h"
#include "engine/render/Graphics.h"
#include "engine/render/Renderer.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundSystem.h"

namespace
{
constexpr double FrameSeconds = 1.0 / 60;
bool isQuitWanted = false;

// Tells the time and keeps the frames apart. At another speed than 1 every frame lasts equally long,
// however long it really takes, and the device's clock goes along.
class Clock
{
public:
    explicit Clock(float speed) : _speed(speed), _isStepped(speed != 1)
    {
        if (_isStepped)
            DeviceClock::Set(DeviceClock::UtcSeconds());
    }

    double Now() const { return _isStepped ? _stepped : RealSeconds(); }

    void WaitForNextFrame(bool hasDisplayWaited)
    {
        const double length = FrameSeconds / _speed;
        const double rest = _frameStart + length - RealSeconds();
        // A display that shows as many frames as we make does the waiting itself.
        if (rest > 0 && (!hasDisplayWaited || rest > length / 4))
            std::this_thread::sleep_for(std::chrono::duration<double>(rest));
        const double now = RealSeconds();
        _frameStart = rest > 0 && !hasDisplayWaited ? _frameStart + length : now;
        if (!_isStepped)
            return;
        _stepped += FrameSeconds;
        DeviceClock::Advance(FrameSeconds);
    }

    void BeginFrame() { _frameStart = RealSeconds(); } // it comes at once

private:
    // Goes on while the device sleeps, as std::chrono::steady_clock doesn't.
    static double SecondsSinceBoot()
    {
        timespec now{};
        clock_gettime(CLOCK_BOOTTIME, &now);
        return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) / 1e9;
    }
    double RealSeconds() const { return SecondsSinceBoot() - _start; }

    double _start = SecondsSinceBoot();
    double _speed;
    bool _isStepped;
    double _stepped = 0;
    double _frameStart = 0;
};

// A script in place of a person.
class ScriptedPerson : public ScriptTarget
{
public:
    ScriptedPerson(const Window& window, const Clock& clock) : _window(window), _clock(clock) {}

    void Touch(TouchPhase phase, Vector2 position) override
    {
        const Vector2 place = _window.ToScreen(position);
        if (phase == TouchPhase::Began)
            Input::Press(0, place);
        else if (phase == TouchPhase::Moved)
            Input::Move(0, place);
        else
            Input::Release(0, place);
    }
    void Type(const std::string& text) override { Input::Type(text); }
    void Key(const std::string& name) override
    {
        Input::SetKey(name, true);
        Input::SetKey(name, false);
    }
    void Background() override { FrameLoop::EnterBackground(); }
    void Foreground() override { FrameLoop::EnterForeground(_clock.Now()); }
    void Screenshot(const std::string& file) override
    {
        const Picture picture = Renderer::TakePicture();
        if (picture.width > 0)
            WritePng(file, picture);
    }
    void Quit() override { isQuitWanted = true; }

private:
    const Window& _window;
    const Clock& _clock;
};

// Whoever closes the terminal ends the game, as with SIGTERM: it saves first.
void OutliveTerminal()
{
    std::signal(SIGPIPE, [](int) {}); // Nobody reads the console any more.
    if (std::signal(SIGHUP, SIG_IGN) != SIG_IGN) // else nohup wants it to go on
        std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
}

bool StartEngine(const CommandLine& options, const ApplicationSetup& setup)
{
    if (!AppSettings::Load(options.SettingsFile))
        return false;
    const std::string& folder = options.DataFolder;
    Device::SetDataFolder(folder.empty() ? Device::SystemDataFolder(setup.dataFolderName) : folder);
    if (!TakeFolder(Device::DataFolder()))
        return false;
    Preferences::Open(Device::DataFolder());
    if (options.Seed)
        Random::LockSeed(*options.Seed);
    return true;
}

FrameHooks HooksFor(const CommandLine& options, bool& hasNewPicture)
{
    FrameHooks hooks;
    hooks.readInput = []
    {
        Input::BeginFrame();
        UiPointers::Step();
    };
    hooks.layOut = &Layout::LayOutAll;
    hooks.draw = [&hasNewPicture] { hasNewPicture = Renderer::DrawFrame(); };
    if (options.IsHeadless) // Nobody sees it: only screenshots go through the graphics.
        hooks.draw = [unseen = std::make_shared<DrawList>()] { Renderer::FillList(*unseen); };
    hooks.cancelPointers = &UiPointers::Cancel;
    return hooks;
}

void RunFrames(const CommandLine& options, Window& window, Script& script, const ApplicationSetup& setup)
{
    Clock clock(options.Speed);
    ScriptedPerson person(window, clock);
    WindowEvents events(window, [&clock] { return clock.Now(); });
    bool hasNewPicture = false;
    FrameLoop::Start(HooksFor(options, hasNewPicture));
    setup.openScene(options);

    const bool mayRest = options.Speed == 1 && !options.IsHeadless;
    Rest rest;
    const auto runFrame = [&]
    {
        hasNewPicture = false;
        FrameLoop::Run(clock.Now());
        if (!hasNewPicture)
            return;
        window.ShowFrame();
        rest.Disturb(clock.Now());
    };

    double last = clock.Now();
    while (!isQuitWanted && !events.IsQuitWanted())
    {
        const bool hasEvents = events.Handle(); // The player may have been away meanwhile.
        const double now = clock.Now();
        if (hasEvents || !Input::Touches().empty() || !script.IsFinished())
            rest.Disturb(now);
        script.Advance(static_cast<float>(now - last), person);
        last = now;
        runFrame();

        const double restLength = mayRest ? rest.Length(clock.Now(), FrameLoop::SecondsUntilTimer()) : 0;
        Time::SetHasRested(restLength > 0);
        if (restLength == 0)
        {
            clock.WaitForNextFrame(hasNewPicture && window.IsPacedByDisplay());
            continue;
        }
        if (events.WaitForAny(restLength))
            runFrame(); // The time slept passes before a touch counts, or what that starts would jump.
        clock.BeginFrame();
    }
    FrameLoop::EnterBackground();
    FrameLoop::Start({});
}
} // namespace

int Application::Run(int argumentCount, char** arguments, const ApplicationSetup& setup)
{
    CommandLine options;
    if (setup.addOptions)
        setup.addOptions(options);
    if (!options.Parse(argumentCount, arguments))
    {
        std::fprintf(options.HasError() ? stderr : stdout, "%s\n", options.Message().c_str());
        return options.HasError() ? 2 : 0;
    }
    Script script;
    std::string error;
    if (!options.ScriptFile.empty() && !script.Load(options.ScriptFile, error))
    {
        Console::Error(error);
        return 2;
    }

    OutliveTerminal();
    Window window;
    const Vector2 size{static_cast<float>(options.Width), static_cast<float>(options.Height)};
    if (!StartEngine(options, setup) || (!window.Open(setup.title, size, options.IsHeadless) && !options.IsHeadless))
        return 1;
    SoundSystem::Start(options.IsHeadless);
    RunFrames(options, window, script, setup);
    SoundSystem::Stop();
    return 0;
}

void Application::Quit()
{
    isQuitWanted = true;
}
