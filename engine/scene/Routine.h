#pragma once
#include <concepts>
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <new>
#include <type_traits>
#include <utility>

// A function that goes on over several frames:
//
//     Routine Door::OpenSlowly()
//     {
//         co_await Seconds(0.5f);
//         co_await While([this] { return _isBlocked; });
//         Open();
//     }
//
// It is started with Component::StartRoutine. With g++ 12 `co_await` stands alone in its statement,
// closures inside a routine capture only `this`, Refs and numbers, and a lambda that captures is
// never itself a routine.
class Routine
{
public:
    struct promise_type;
    using Frame = std::coroutine_handle<promise_type>;

    explicit Routine(Frame frame) : _frame(frame) {}
    Routine(Routine&& other) noexcept : _frame(std::exchange(other._frame, nullptr)) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine();

    Frame Release() { return std::exchange(_frame, nullptr); }

private:
    Frame _frame;
};

// A started routine. Stopping one that has ended, or an empty handle, is harmless.
class RoutineHandle
{
public:
    RoutineHandle() = default;
    explicit RoutineHandle(uint64_t id) : _id(id) {}

    bool IsRunning() const;
    void Stop();

private:
    uint64_t _id = 0;
};

enum class WaitKind : uint8_t
{
    NextFrame,
    Seconds,     // scaled
    RealSeconds, // unscaled, without the time away
    FixedStep,
    EndOfFrame,
    Condition
};

// What a routine waits for; a plain value. Conditions are tested once a frame.
struct Wait
{
    static constexpr std::size_t ClosureSize = 48;

    WaitKind kind = WaitKind::NextFrame;
    float seconds = 0;
    bool (*test)(const void* closure) = nullptr; // true: go on
    alignas(8) unsigned char closure[ClosureSize] = {};

    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Frame frame) const noexcept;
    void await_resume() const noexcept {}

    template <class Condition>
    static Wait For(Condition condition, bool goOnWhen);
};

inline Wait NextFrame() { return {WaitKind::NextFrame}; }
inline Wait Seconds(float seconds) { return {WaitKind::Seconds, seconds}; }
inline Wait RealSeconds(float seconds) { return {WaitKind::RealSeconds, seconds}; }
inline Wait FixedStep() { return {WaitKind::FixedStep}; }
inline Wait EndOfFrame() { return {WaitKind::EndOfFrame}; }

template <class Condition>
Wait While(Condition condition)
{
    return Wait::For(condition, false);
}
template <class Condition>
Wait Until(Condition condition)
{
    return Wait::For(condition, true);
}

// The end of another routine or tween: anything that can be copied as plain bytes and asked
// whether it runs. A stopped one counts as ended.
template <class Handle>
Wait EndOf(Handle handle)
{
    return While([handle] { return handle.IsRunning(); });
}

struct Routine::promise_type
{
    Wait wait; // what the routine is waiting for

    Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception(); // logged to the console; the routine has ended
};

template <class Condition>
Wait Wait::For(Condition condition, bool goOnWhen)
{
    static_assert(std::is_trivially_copyable_v<Condition> && std::is_trivially_destructible_v<Condition>,
                  "a closure inside a routine captures only this, Refs and numbers");
    struct Closure
    {
        Condition condition;
        bool goOnWhen;
    };
    static_assert(sizeof(Closure) <= ClosureSize, "the closure captures too much");

    Wait wait{WaitKind::Condition};
    new (wait.closure) Closure{condition, goOnWhen};
    wait.test = [](const void* bytes)
    {
        const auto& closure = *static_cast<const Closure*>(bytes);
        return static_cast<bool>(closure.condition()) == closure.goOnWhen;
    };
    return wait;
}
