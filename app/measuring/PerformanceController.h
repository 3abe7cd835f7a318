#pragma once
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

enum class PerformanceLevel : int
{
    Low = 0,
    Medium = 1,
    High = 2
};

// Grades the device by its frame rate. The grade is kept for later runs and only ever falls.
class PerformanceController : public Component
{
public:
    Event<PerformanceLevel> OnPerformanceLevelUpdated;

    PerformanceLevel CurrentPerformanceLevel = PerformanceLevel::High;
    // Since the last test began.
    float AvarageFPS = 0;
    int CriticalFpsCount = 0;

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void ResetCounters();
    Routine TestPerformance();
    void Judge();

    int _fpsCount = 0;
    KivoLogController _logController{KivoLogLevels::Log, "PerformanceController"};
};
