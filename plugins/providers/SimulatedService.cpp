#include "plugins/providers/SimulatedService.h"

#include "engine/data/AppSettings.h"
#include "plugins/kivo/KivoCoroutineController.h"

SimulatedService::SimulatedService(std::string name, std::string usualProvider)
    : _name(std::move(name)), _usualProvider(std::move(usualProvider))
{
}

bool SimulatedService::Exists() const
{
    return AppSettings::Text(_name + "Provider", _usualProvider) != "none";
}

void SimulatedService::Note(std::string_view call, const ServiceValues& values) const
{
    ServiceJournal::Write(_name, call, values);
}

void SimulatedService::NoteEvent(std::string_view call, const std::string& event, const ServiceValues& values) const
{
    ServiceValues all{{"event", event}};
    all.insert(all.end(), values.begin(), values.end());
    Note(call, all);
}

void SimulatedService::Answer(Callback<bool> onAnswer)
{
    const bool isSuccess = Exists() && _failures >= AppSettings::Int(_name + "Failures");
    if (!isSuccess)
        ++_failures;
    AnswerWell([onAnswer = std::move(onAnswer), isSuccess] { onAnswer(isSuccess); });
}

void SimulatedService::AnswerWell(Callback<> onAnswer)
{
    const float seconds = AppSettings::Int("providerMilliseconds", 300) / 1000.0f;
    KivoCoroutineController::Instance()->AfterReal(seconds, std::move(onAnswer));
}
