#pragma once
#include "engine/scene/Template.h"

// For the fields of WarningController.
extern const Template NoConnectionWarningTemplate;
extern const Template MaintenanceWarningTemplate;
extern const Template UpdateWarningTemplate;
extern const Template RestartWarningTemplate;
extern const Template BannedAccountWarningTemplate;
