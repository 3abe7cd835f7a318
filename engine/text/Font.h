#pragma once
#include <cstdint>
#include <string_view>
#include <unordered_map>
#include <vector>

#include <SDL_ttf.h>

#include "engine/text/TextRaster.h"

// How much of each pixel a letter covers. Its place counts from the letter's origin on the base line.
struct LetterMask
{
    int left = 0;
    int top = 0; // y down
    int width = 0;
    int height = 0;
    std::vector<uint8_t> coverage;
};

// A font file. It is open twice: to measure in its own grid, and to draw at any size.
struct FontFace
{
    TTF_Font* measures = nullptr;
    TTF_Font* pen = nullptr;

    explicit FontFace(const char* file);
    bool Has(char32_t letter) const;
};

// The letters of one weight. Lengths without a pixel size are shares of the font size. Letters that the
// game's own font lacks, as in names of other scripts, come from a plainer one.
class Font
{
public:
    static constexpr float CapitalHeight = 0.731f;
    static constexpr float LineHeight = 1.2f;

    static Font& Get(FontWeight weight);

    bool Has(char32_t letter) const;
    float Advance(char32_t letter);
    float Kerning(char32_t left, char32_t right);

    // A letter whose origin lies `shift` (0 to 1) to the right of a whole pixel, drawn with a round
    // pen that reaches `outline` pixels beyond it. Stays in memory until ForgetSome.
    const LetterMask& Mask(char32_t letter, float pixelSize, float shift, float outline);
    void ForgetSome();

private:
    explicit Font(const char* file) : _own(file) {}
    const FontFace& FaceOf(char32_t letter) const;
    LetterMask Draw(char32_t letter, float pixelSize, int step, int steps, float outline);

    FontFace _own;
    std::unordered_map<char32_t, float> _advances;
    std::unordered_map<uint64_t, float> _kernings;
    std::unordered_map<uint64_t, LetterMask> _masks;
};
