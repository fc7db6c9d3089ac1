// What a battle tells the server: all that is needed to play it again, and the results of the modes.
#pragma once

#include <cstdint>

namespace net {
struct CSBattleLevelStartParam;
struct CSBattlePackData;
struct CSBattlePlayerRunCheckData;
struct CSBootyAwardList;
struct MiJingBattleResult;
struct PvpBattleResult;
}  // namespace net

namespace BattleCore {

class Battle;
struct BattlePlayRuntimeData;
struct BattleRuntimeCheckSnap;
struct StartLevelParam;

namespace BattleReport {

// `startParam` is what the battle was started with. False when the record of its commands is too long to send.
bool FillCSLevelStartParam(Battle& battle, const StartLevelParam& startParam, net::CSBattleLevelStartParam& csParam,
                           net::CSBattlePackData& csInputData, net::CSBattlePlayerRunCheckData& checkData,
                           int32_t& totalMoveFrame);
// The start alone: the parameters, and the context's tick rate, seed and weakening ratio.
void FillCsInputData(const Battle& battle, const StartLevelParam& startParam, net::CSBattleLevelStartParam& csParam);

// These take Battle::GetCurrSnap().
void FillCheckData(const BattleRuntimeCheckSnap& snap, net::CSBattlePlayerRunCheckData& checkData);
// The players in the order of their ranks.
void FillCSPvpBattleResult(const BattleRuntimeCheckSnap& snap, net::PvpBattleResult& pvpBattleResult);
void FillCSMiJingBattleResult(const BattleRuntimeCheckSnap& snap, net::MiJingBattleResult& miJingBattleResult);

// The gold first, if there is any, then the drops, as many as the list holds.
void SetStageBootyList(const BattlePlayRuntimeData& data, net::CSBootyAwardList& bootyList);

}  // namespace BattleReport
}  // namespace BattleCore
