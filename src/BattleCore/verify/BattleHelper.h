// Start parameters between the protocol's records and the battle. Every way into a battle, and the server's check of
// it, goes through these, so that all build the same one.
#pragma once

#include "BattleCore/kernel/start/StartLevelParam.h"

namespace net {
struct CSBattleLevelPlayData;
struct CSBattleLevelStartParam;
struct CSLevelNotifyEnterStage;
}  // namespace net

namespace BattleCore::BattleHelper {

// Sets the parameters of those of the six modes that the record has, and nothing else.
void ModeParamsFromCs(const net::CSLevelNotifyEnterStage& stage, StartLevelParam& modes);
void ModeParamsFromCs(const net::CSBattleLevelStartParam& csStartParam, StartLevelParam& modes);

// Fps, seed and weakening ratio belong to the battle's context, and are left to the caller.
StartLevelParam CreateBattleParam(const net::CSBattleLevelStartParam& csStartParam);
// The way back, but for the custom boss's WeakRatio: it arrives as 0.25 and leaves as its raw value, 1073741824.0,
// which is how the server takes it.
void ConvertInputParamToCsParam(const StartLevelParam& startParam, net::CSBattleLevelStartParam& csParam);

// Equipment buffs are only ever written: the server has already counted them into the attributes.
PlayerCreateParam GetPlayerCreateParamFromCSPlayerData(const net::CSBattleLevelPlayData& csPlayerParam);
void PlayerCreateParamToCs(const PlayerCreateParam& player, net::CSBattleLevelPlayData& csPlayerParam);

}  // namespace BattleCore::BattleHelper
