// The players of the battle: their run data, their relives, and what the server changes about them between stages.
#include "BattleCore/kernel/entity/EntityVisualEventParam.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/role/OwnRoleId.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/MiJingFuncID.h"
#include "GameProto/net/CSNotifyLearnSkill.h"
#include "GameProto/net/CSNotifyLevelAttrKvData.h"

namespace TzGame {
namespace {

// Writes a line with the source and the time, padded with zeros so that hour 9 reads 09, and then
// the numbered role ids. For a roster without ids the text ends after the first line.
std::string Describe(std::string_view source, int serverTime, const std::vector<uint64_t>& roleIds) {
  const DateTime at = DateTime::FromSeconds(serverTime);
  std::string text = Format("[{0}]Time:{1:D4}-{2:D2}-{3:D2}T{4:D2}:{5:D2}:{6:D2}\n", source, at.Year, at.Month, at.Day,
                            at.Hour, at.Minute, at.Second);
  for (size_t i = 0; i < roleIds.size(); ++i) text += Format(" roleId[{0}]:{1} ", i, roleIds[i]);
  return text;
}

}  // namespace

// The pointer leads into m_listRunData. It must not be kept across a new stage or LeaveBattle,
// since both clear that list.
BattleRunData* BattleSys::GetRunData(uint64_t roleId) {
  if (roleId == 0) roleId = OwnRoleId();
  for (BattleRunData& player : m_listRunData) {
    if (player.GetRoleID() == roleId) return &player;
  }
  // A call outside a battle counts as a miss as well, because the list is empty then.
  ReportMissingRunData(roleId);
  return nullptr;
}

// Puts the wanted id and one's own beside the ids that are present and both rosters from the
// server. This shows whether the server never named the player or the client has lost him since.
void BattleSys::ReportMissingRunData(uint64_t roleId) const {
  std::string report = Format("role info:{0}, {1}. ", roleId, OwnRoleId());
  for (const BattleRunData& player : m_listRunData) report += Format("exist roleid:{0} ", player.GetRoleID());
  report +=
      Format("\n[IsPvp]{0}\n{1}\n{2}", IsPvp(), Describe("PveSvrData", m_stageRoster.serverTime, m_stageRoster.roleIds),
             Describe("PvpSvrData", m_pvpRoster.serverTime, m_pvpRoster.roleIds));
  DCrashTrace::ReportException("can find run data", report, "");
}

// A view into m_listRunData, valid just as long as the pointers from GetRunData.
std::span<BattleRunData> BattleSys::AllRunData() { return m_listRunData; }

int BattleSys::GetPlayerCnt() const { return static_cast<int>(m_listRunData.size()); }

BattleCore::ActorEntity* BattleSys::GetMainPlayerEntity() const {
  return BattleCoreSys::Instance().GetCurrCtrlEntity();
}

int BattleSys::GetReliveCnt() {
  const BattleRunData* hero = GetRunData();
  return hero ? hero->ReliveCnt : 0;
}

// Run data is filled in after ChangeChapter has set the config, so a hero that is found means that
// the config can be read. With a limit of 3 and 2 relives used, 1 is left; CanRelive refuses at 0
// and below.
int BattleSys::GetLeftReliveCnt() {
  const BattleRunData* hero = GetRunData();
  if (hero == nullptr) return 0;
  if (IsMiJing()) return IntParam(ResDef::MiJingFuncID::MiJingMaxReliveTime) - hero->ReliveCnt;
  return m_chapter.config->MaxReliveCount - hero->ReliveCnt;
}

// In a match only those that were paid for raise the price of the next: the server hears of no others.
void BattleSys::TryRelive(CmdReliveType reliveType) {
  // Missing run data skips the count alone; the player is still revived and the window closed.
  BattleRunData* hero = GetRunData();
  if (hero && reliveType != CmdReliveType::PVP_FREE_TYPE) ++hero->ReliveCnt;
  BattleCoreSys::Instance().RelivePlayer(reliveType);
  IBattleUI::CloseReliveUI();
}

void BattleSys::SetAttrKvData(const net::CSNotifyLevelAttrKvData& changes) {
  for (const net::CSNotifyLevelAttrKvDataEntry& change : changes.PlayerData) {
    BattleRunData* player = GetRunData(change.RoleID);
    if (player == nullptr) {
      DLogger::EditorFatal("找不到{0}的关卡数据", change.RoleID);
      // One unknown role must not keep the other players from their changes.
      continue;
    }
    player->SetAttrKvData(change);
    // Comes after SetAttrKvData, so that GetInitAttr() already holds the new limits when they are
    // passed to the running stage.
    if (!change.AttrItem.empty()) m_logicVisual->SyncPlayerAttr(change.RoleID, player->GetInitAttr());

    const net::CSLevelActorRunData& state = change.ActorRunData;
    // Four zeros are taken as no state sent, or an entry with attributes alone would pass on an HP
    // of 0. If one value is set, all four go along: a Shield of 50 with Hp 0 passes both.
    if (state.Hp != 0 || state.AutoReliveNum != 0 || state.NoDeathCount != 0 || state.Shield != 0) {
      m_logicVisual->SyncPlayerData(change.RoleID, state.Hp, state.AutoReliveNum, state.NoDeathCount, state.Shield);
    }
  }
}

// A skill from the server is new to both sides, so it is recorded in the run data and also handed
// on to the running battle.
void BattleSys::LearnSkill(const net::CSNotifyLearnSkill& fromServer) {
  BattleRunData* player = GetRunData(fromServer.RoleID);
  if (player == nullptr) return DLogger::Error("找不到{0}的角色数据", fromServer.RoleID);
  for (const int32_t skillId : fromServer.SkillList) {
    player->AddSkill(skillId, false);
    m_logicVisual->SyncPlayerSkill(fromServer.RoleID, skillId);
  }
}

// These skills come out of the battle itself, so they are recorded and not synced back as in the
// other overload.
void BattleSys::LearnSkill(const BattleCore::LearnSkillParam& fromBattle) {
  BattleRunData* player = GetRunData(fromBattle.RoleId);
  if (player == nullptr) return DLogger::Error("找不到{0}的角色数据. client.", fromBattle.RoleId);
  for (const int32_t skillId : fromBattle.SkillList) player->AddSkill(skillId, false);
}

}  // namespace TzGame
