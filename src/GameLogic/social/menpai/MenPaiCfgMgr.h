// What the sects' tables say beyond a single row. A row by its key is Table<ResDef::MenPaiNpcConfig>().Find(npcId).
#pragma once

#include <span>
#include <string>
#include <vector>

#include "GameProto/ResDef/MenPaiNpcFuncType.h"
#include "GameProto/ResDef/MenPaiRows.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/Table.h"
#include "GameProto/net/XiuLianType.h"

namespace ResDef {
struct BootyConfig;
}

namespace TzGame::MenPaiCfgMgr {

const ResDef::MenPaiParamConfig& MenPaiParamCfg();

// The first sentence of the sect's story.
std::string MottoOf(const ResDef::MenPaiBaseConfig& sect);

// In the order of their SortID.
std::vector<const ResDef::MenPaiNpcConfig*> GetMenPaiNpcCfgs(uint32_t menPaiId);
// The one whose SortID is 1, or null.
const ResDef::MenPaiNpcConfig* GetNpcLeaderCfg(uint32_t menPaiId);

// Donations a day: -1 without a limit, and 0 for a kind that the table lacks.
int GetDonateLimitCnt(uint32_t donateType);

// The lowest office comes first.
std::vector<const ResDef::MenPaiOfficeConfig*> GetOfficeCfgs(uint32_t menPaiId);
// Empty without a row.
std::string GetOfficeName(uint32_t menPaiId, uint32_t officeLv);
const char* GetMenPaiOfficeIcon(uint32_t officeLv);
// The daily salary.
std::vector<const ResDef::BootyConfig*> GetFengluRewardInfo(uint32_t menPaiId, uint32_t officeLv);

// What a practice yields that is begun at that level of the role.
uint32_t GetXiuWeiOfPractice(net::XiuLianType type, uint32_t roleLevel);

// Those of the role's own office first, the rest from the lowest office on.
std::vector<const ResDef::MenPaiTaskConfig*> GetMenPaiTaskCfgs(uint32_t menPaiId);
// The first task of that office in the role's sect, or null.
const ResDef::MenPaiTaskConfig* GetSelfMaxTaskCfg(uint32_t office);

// The lines that an NPC says at a talk or a greeting.
std::vector<const ResDef::MenPaiTalkConfig*> GetNpcTalkCfgs(uint32_t npcId, ResDef::MenPaiNpcFuncType type);
// The gifts that the windows offer: the first three rows.
std::span<const ResDef::MenPaiNpcGiftConfig> GetOfferedNpcGifts();
// Whether one of that body may take him for a partner.
bool SuitsAsPartner(const ResDef::MenPaiNpcConfig& npc, ResDef::RoleBodyType body);
// An NPC's favour is described by the row above his level. Null above the last.
const ResDef::MenPaiNpcHaoGanConfig* GetNextHaoGanCfg(uint32_t haoGanLv);

}  // namespace TzGame::MenPaiCfgMgr
