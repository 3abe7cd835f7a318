#include "tools/sound_renderer/Score.h"

#include <cmath>
#include <sstream>
#include <stdexcept>
#include <string>

namespace
{
// A note such as C5 or F#4; A4 is 440 Hz.
double NoteHertz(const std::string& note)
{
    static const std::string letters = "C D EF G A B";
    const auto step = letters.find(note[0]);
    const auto octave = note.find_first_of("0123456789-");
    if (step == std::string::npos || note[0] == ' ' || octave == std::string::npos)
        throw std::runtime_error("\"" + note + "\" is no note");
    double semitones = static_cast<double>(step);
    for (char sign : note.substr(1, octave - 1))
        semitones += sign == '#' ? 1 : -1;
    return 440.0 * std::pow(2, (semitones - 9) / 12 + std::stoi(note.substr(octave)) - 4);
}

// Hz; several notes stand in one text.
std::vector<double> Pitches(const Settings& layer)
{
    const auto* pitch = layer.Find("pitch");
    if (!pitch || pitch->IsNumber())
        return {layer.Number("pitch", 0)};
    std::vector<double> pitches;
    std::istringstream notes(pitch->GetString());
    for (std::string note; notes >> note;)
        pitches.push_back(NoteHertz(note));
    return pitches;
}

class Player
{
public:
    Player(const rapidjson::Value& voices, NoiseSource& noise, const std::function<void(const Tone&)>& play)
        : _voices(voices), _noise(noise), _play(play)
    {
    }

    void PlayLayer(const rapidjson::Value& layer, double factor)
    {
        const Settings settings{&layer};
        const double start = settings.Number("start", 0), level = settings.Number("level", 1);
        const auto* scatter = settings.Find("scatter");
        if (!scatter)
            return PlayNotes(layer, start, level, factor);

        const Settings spread{scatter};
        const int count = (*scatter)["count"].GetInt();
        for (int i = 0; i < count; i++)
        {
            const double later = std::pow((i + _noise.Fraction()) / count, spread.Number("lean", 1));
            const double shift = (2 * _noise.Fraction() - 1) * spread.Number("pitch", 0);
            const double drop = _noise.Fraction() * spread.Number("drop", 0);
            PlayNotes(layer, start + (*scatter)["over"].GetDouble() * later, level * (1 - drop),
                      factor * std::pow(2, shift / 12));
        }
    }

private:
    void PlayNotes(const rapidjson::Value& layer, double start, double level, double factor)
    {
        const Settings settings{&layer};
        const auto pitches = Pitches(settings);
        for (std::size_t i = 0; i < pitches.size(); i++)
            PlayNote(layer, start + i * settings.Number("step", 0), pitches[i],
                     level * std::pow(settings.Number("grow", 1), i), factor);
    }

    void PlayNote(const rapidjson::Value& layer, double start, double hertz, double level, double factor)
    {
        const Settings settings{&layer};
        const auto* voice = settings.Find("voice");
        const double stretch = settings.Number("time", 1);
        if (!voice)
            return _play({settings, start, hertz, level, factor, stretch});

        for (const auto& part : _voices[voice->GetString()].GetArray())
        {
            const Settings own{&part};
            // High notes ring shorter.
            const double ringing = hertz != 0 ? std::pow(523.25 / (hertz * factor), 0.35) : 1;
            _play({Settings{&layer, &part}, start + own.Number("start", 0), hertz * own.Number("ratio", 1),
                   level * own.Number("level", 1), factor, own.Number("time", 1) * stretch * ringing});
        }
    }

    const rapidjson::Value& _voices;
    NoiseSource& _noise;
    const std::function<void(const Tone&)>& _play;
};
}

void ForEachTone(const rapidjson::Value& voices, const Settings& recipe, NoiseSource& noise,
                 const std::function<void(const Tone&)>& play)
{
    Player player(voices, noise, play);
    const double factor = std::pow(2, recipe.Number("transpose", 0) / 12);
    for (const auto& layer : recipe.Find("layers")->GetArray())
        player.PlayLayer(layer, factor);
}
