/*
 * Plays tweens on one time line, pass by pass. Rewind returns to the first pass, and BeginPass
 * settles direction and length of the coming pass and rewinds its parts. ShowValues and RunParts
 * give a part the time since its own begin, which BeginOf derives from the current pass; RunParts
 * also moves on to the next pass. Values are shown in order of begin, callbacks run in order of
 * insertion.
 */
#include "engine/tween/SequenceState.h"

#include <algorithm>

#include "engine/core/Console.h"

SequenceState::~SequenceState()
{
    // A handle can keep a part alive longer than its sequence, so the part has to be told.
    for (const Part& part : _parts)
        part.tween->LeaveSequence();
}

void SequenceState::Append(std::shared_ptr<TweenState> tween)
{
    // The longest part counts, not the last: after a step of 2 s joined by one of 3 s, the next
    // begins at 3 s. A Join before any Append begins at 0.
    _lastAppended = Length();
    Insert(_lastAppended, std::move(tween));
}

void SequenceState::Join(std::shared_ptr<TweenState> tween)
{
    Insert(_lastAppended, std::move(tween));
}

void SequenceState::Insert(Ticks begin, std::shared_ptr<TweenState> tween)
{
    if (!tween)
        return;
    if (tween->IsInSequence() || IsInside(*tween))
        return Console::Error("A tween can be in one sequence only, and only once");

    tween->EnterSequence(*this);
    // Among equal begins the new part goes last, so its value is shown over the others. Its index
    // is the size of _parts before the push.
    const auto place = std::upper_bound(_byBegin.begin(), _byBegin.end(), begin,
                                        [this](Ticks time, std::size_t index) { return time < _parts[index].begin; });
    _byBegin.insert(place, _parts.size());
    _parts.push_back({begin, std::move(tween)});
}

Ticks SequenceState::Length() const
{
    Ticks length = 0;
    for (const Part& part : _parts)
        length = std::max(length, part.begin + part.tween->TotalLength());
    return length;
}

void SequenceState::End()
{
    TweenState::End();
    for (const Part& part : _parts)
        part.tween->End();
}

void SequenceState::ForgetCallbacks()
{
    TweenState::ForgetCallbacks();
    for (const Part& part : _parts)
        part.tween->ForgetCallbacks();
}

void SequenceState::Visit(const std::function<void(TweenState&)>& visit)
{
    TweenState::Visit(visit);
    for (const Part& part : _parts)
        part.tween->Visit(visit);
}

Ticks SequenceState::BeginOf(const Part& part) const
{
    // Played back, a part is mirrored within the pass: in one of 5 s, a part of 2 s that begins at
    // 1 s now begins at 5 - 1 - 2 = 2 s.
    return PassBegin() + (_isPassBackward ? _passLength - part.begin - part.tween->TotalLength() : part.begin);
}

Ticks SequenceState::NextMomentWithin() const
{
    const Ticks passEnd = PassBegin() + Length();
    Ticks next = passEnd > Time() ? passEnd : TotalLength(); // Played back, the delay follows.
    for (const Part& part : _parts)
        if (!part.tween->IsThrough())
            next = std::min(next, BeginOf(part) + part.tween->NextMoment());
    return next;
}

void SequenceState::ShowValues()
{
    for (std::size_t i = 0; i < _byBegin.size(); ++i)
    {
        const Part& part = _parts[_byBegin[i]];
        if (part.tween->IsPlaying())
            part.tween->Show(Time() - BeginOf(part));
    }
}

void SequenceState::RunParts()
{
    while (true)
    {
        // Callbacks may add parts.
        for (std::size_t i = 0; i < _parts.size() && CanGoOn(); ++i)
            _parts[i].tween->RunDue(Time() - BeginOf(_parts[i]));

        if (!CanGoOn() || Time() < PassBegin() + Length() || !HasFurtherPass())
            return;
        // One long frame can finish several passes, each run to its end before the next is
        // rewound. A pass counts with its length at its end, including parts added meanwhile.
        _timeOfPasses += Length();
        ++_pass;
        BeginPass();
    }
}

void SequenceState::RunUpdates()
{
    for (std::size_t i = 0; i < _parts.size() && CanGoOn(); ++i)
        _parts[i].tween->RunUpdates();
    TweenState::RunUpdates();
}

bool SequenceState::IsMoving() const
{
    return std::ranges::any_of(_parts, [](const Part& part) { return part.tween->IsMoving(); });
}

void SequenceState::Rewind(bool isBackward)
{
    TweenState::Rewind(isBackward);
    _timeOfPasses = 0;
    _pass = 0;
    BeginPass();
}

void SequenceState::BeginPass()
{
    const int place = IsBackward() ? Passes() - 1 - _pass : _pass;
    // Played back, three passes back and forth start with place 2. It is even, so it would run
    // forward, and now runs backward.
    _isPassBackward = IsBackward() != (isBackAndForth && place % 2 == 1);
    _passLength = Length();

    // From the end of the coming pass to its beginning, so that each value is left where it begins.
    for (std::size_t i = 0; i < _byBegin.size(); ++i)
        _parts[_byBegin[_isPassBackward ? i : _byBegin.size() - 1 - i]].tween->Rewind(_isPassBackward);
}
