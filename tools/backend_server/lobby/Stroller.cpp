#include "tools/backend_server/lobby/Stroller.h"

#include "engine/core/LowerCase.h"
#include "engine/core/Random.h"
#include "tools/backend_server/rules/PetMaker.h"

namespace
{
struct Person
{
    const char* Name;
    int64_t PetSeed;
    int Stop;
};

constexpr Person People[] = {{"Mochi", 11, 1}, {"Biscuit", 25, 3},  {"Pepper", 38, 6},
                             {"Waffle", 47, 9}, {"Clover", 59, 11}, {"Nugget", 64, 8}};

// What somebody may have said, words by their beginnings, and what one says to that.
const struct
{
    std::vector<std::string> Words;
    std::vector<std::string> Answers;
} Talks[] = {
    {{" hi", " hello", " hey", " hallo"}, {"Hi there!", "Hello you!", "Hey! Nice hair.", "Oh, hi!"}},
    {{" how are"}, {"Great, thanks!", "A bit sleepy.", "Very well!"}},
    {{" bye", " good night"}, {"See you!", "Bye bye!", "Sleep well!"}},
    {{" thank"}, {"You're welcome!", "Any time!"}},
    {{" name"}, {"It's on my collar!", "Guess!"}},
    {{"?"}, {"Good question.", "Maybe!", "I think so.", "Ask the fountain!"}},
    {{""}, {"Ha ha!", "Really?", "Me too!", "I like that.", "So true."}},
};

const std::vector<std::string> Chatter{"Who wants to race?",       "Smell the sunflowers!",     "I found a beetle.",
                                       "The water is so warm.",    "My egg hatched today!",     "Is the corn ripe yet?",
                                       "I beat my best score!",    "Look, a bird!",             "Nap time soon...",
                                       "Which game do you play?",  "The bushes tickle.",        "What a lovely day."};
}

Stroller::Stroller(int number, double now)
{
    const Person& person = People[static_cast<size_t>(number) % std::size(People)];
    Id = "islander-" + std::to_string(number + 1);
    Pet = PetMaker::OfRarity(static_cast<PetRarityTitles>(1 + number % 5), person.PetSeed);
    Pet.petId = Id;
    Pet.name = person.Name;
    _stop = person.Stop;
    Where = Paths::Of(_stop);
    _restsUntil = now + number * 0.4;
}

void Stroller::Step(double now, float seconds, const std::function<bool(Place)>& isCrowded)
{
    Heading = {};
    if (now < _restsUntil)
        return;
    Heading = Walk(Where, Goal(), WalkingSpeed * seconds);
    if (Heading.X != 0 || Heading.Y != 0)
        return;

    if (Random::Range(0, 3) == 0 && !isCrowded(Where))
        _restsUntil = now + Random::Range(2.0f, 7.0f);
    _before = std::exchange(_stop, NextStop(isCrowded));
}

// Straight on rather than back.
int Stroller::NextStop(const std::function<bool(Place)>& isCrowded) const
{
    constexpr int mostTries = 4;
    const auto& next = Paths::From(_stop);
    int chosen = _before;
    for (int i = 0; i < mostTries && (chosen == _before || isCrowded(Paths::Of(chosen))); ++i)
        chosen = next[static_cast<size_t>(Random::Range(0, static_cast<int>(next.size())))];
    return chosen;
}

std::string Stroller::Greeting(const std::string& name)
{
    return Pick({"Hi " + name + "!", "Hello " + name + "!", "Welcome, " + name + "!"});
}

std::string Stroller::Answer(const std::string& words)
{
    const std::string heard = " " + LowerCase(words);
    for (const auto& talk : Talks)
        for (const std::string& word : talk.Words)
            if (heard.find(word) != heard.npos)
                return Pick(talk.Answers);
    return Pick(Chatter);
}

std::string Stroller::SmallTalk()
{
    return Pick(Chatter);
}

std::string Stroller::Pick(const std::vector<std::string>& lines)
{
    std::string line;
    do
        line = lines[static_cast<size_t>(Random::Range(0, static_cast<int>(lines.size())))];
    while (line == _lastLine);
    return _lastLine = line;
}
