#pragma once

// While one of these exists the game asks for news in every frame, also when the screen stands still:
// an answer may come from outside.
class Attention
{
public:
    Attention() { ++_count; }
    ~Attention() { --_count; }
    Attention(const Attention&) = delete;

    static bool IsWanted() { return _count > 0; }

private:
    static inline int _count = 0;
};
