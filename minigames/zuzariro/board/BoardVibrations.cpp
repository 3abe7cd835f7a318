#include "minigames/zuzariro/board/BoardVibrations.h"

#include "foundation/registry/ControllerManager.h"

void BoardVibrations::OnCreate()
{
    _vibrationController = ControllerManager::Instance->VibrationController;
}

void BoardVibrations::Feel(const BoardEvent& event)
{
    using enum HapticPresetTypes;
    const bool isOfPair = event.amount > 2; // a blast, not one after the other
    switch (event.kind)
    {
    case BoardEvent::SwappedBack:
        Vibrate(SoftImpact);
        After(0.14f, [this] { Vibrate(LightImpact); });
        return;
    case BoardEvent::Matched: return Vibrate(IsHeads() ? LightImpact : RigidImpact);
    case BoardEvent::PieceMarked: return Vibrate(LightImpact);
    case BoardEvent::RocketSetOff: return Vibrate(RigidImpact, 6, 0.02f);
    case BoardEvent::TNTSetOff: return isOfPair ? Vibrate(RigidImpact, 2, 0.1f) : Vibrate(RigidImpact, 4, 0.02f);
    case BoardEvent::LightballExploded:
        if (event.type != MinigameSwapPieceTypes::None)
            return Vibrate(LightImpact); // like all that it has made
        return isOfPair ? Vibrate(LightImpact, 6, 0.1f) : Vibrate(RigidImpact, 4, 0.02f);
    case BoardEvent::PropellerSetOff: return Vibrate(RigidImpact, IsHeads() ? 1 : 4, 0.02f);
    case BoardEvent::PropellerArrived:
    case BoardEvent::LightballSetOff: return Vibrate(RigidImpact);
    case BoardEvent::PairJoined: // two of a kind: until they go off
        return Vibrate(RigidImpact, event.type == event.other ? event.amount / 6 : 1, 0.1f);
    default: return;
    }
}

void BoardVibrations::Vibrate(HapticPresetTypes preset, int count, float interval)
{
    _vibrationController->VibratePresetInGame(preset);
    if (count > 1)
        After(interval, [=, this] { Vibrate(preset, count - 1, interval); });
}
