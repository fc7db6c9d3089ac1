/*
 * Answers questions about sects that need a filter, a sort or a fallback on top of the config
 * tables. It keeps no state of its own, but the task functions read the role's sect and office
 * from MenPaiDataMgr, so their results change with membership. Where a row is missing, the lookups
 * by key give null, zero or something empty, which callers have to expect.
 */
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"

#include <algorithm>

#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/role/PlayerExpConfigMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameProto/ResDef/XiaLvType.h"
#include "QorProtoBase/Find.h"

namespace TzGame::MenPaiCfgMgr {

using net::XiuLianType;
using namespace ResDef;

const MenPaiParamConfig& MenPaiParamCfg() { return Table<MenPaiParamConfig>().Only(); }

std::string MottoOf(const MenPaiBaseConfig& sect) {
  // The earlier of the two stops wins, and the stop itself is cut off: "Old. New." gives "Old". A
  // missing stop is npos, the largest value, so it loses to one that was found; if both are
  // missing, the whole text is returned.
  return sect.Desc.substr(0, std::min(sect.Desc.find("。"), sect.Desc.find(". ")));
}

std::vector<const MenPaiNpcConfig*> GetMenPaiNpcCfgs(uint32_t menPaiId) {
  auto npcs = Table<MenPaiNpcConfig>().Where(&MenPaiNpcConfig::MenPaiID, menPaiId);
  std::ranges::stable_sort(npcs, {}, &MenPaiNpcConfig::SortID);
  return npcs;
}

const MenPaiNpcConfig* GetNpcLeaderCfg(uint32_t menPaiId) {
  const auto npcs = GetMenPaiNpcCfgs(menPaiId);
  const auto* leader = FindIn(npcs, &MenPaiNpcConfig::SortID, 1);
  // FindIn points at an element of the local vector, so the row pointer is copied out before that
  // vector is destroyed.
  return leader == nullptr ? nullptr : *leader;
}

int GetDonateLimitCnt(uint32_t donateType) {
  const MenPaiDonateConfig* donation = Table<MenPaiDonateConfig>().Find(donateType);
  if (donation == nullptr) return 0;
  // The table writes "no limit" as 0, which becomes -1 here because 0 already stands for a missing
  // row. GetDonateLeftCnt tests for that -1.
  return donation->DailyDonateTimes == 0 ? -1 : static_cast<int>(donation->DailyDonateTimes);
}

std::vector<const MenPaiOfficeConfig*> GetOfficeCfgs(uint32_t menPaiId) {
  auto offices = Table<MenPaiOfficeConfig>().Where(&MenPaiOfficeConfig::MenPaiID, menPaiId);
  std::ranges::stable_sort(offices, {}, &MenPaiOfficeConfig::OfficeLevel);
  return offices;
}

std::string GetOfficeName(uint32_t menPaiId, uint32_t officeLv) {
  const MenPaiOfficeConfig* office = Table<MenPaiOfficeConfig>().Find(menPaiId, officeLv);
  return office ? office->OfficeName : "";
}

const char* GetMenPaiOfficeIcon(uint32_t officeLv) {
  switch (officeLv) {
    case 1: return "mp_icon_wmdz";
    case 2: return "mp_icon_nmdz";
    case 3: return "mp_icon_zfdz";
    case 4: return "mp_icon_qcdz";
    case 5: return "mp_icon_sx";
    // Also reached for 0, which GetMenPaiOffice returns for a sect without a record.
    default: return "mp_icon_wjr";
  }
}

std::vector<const BootyConfig*> GetFengluRewardInfo(uint32_t menPaiId, uint32_t officeLv) {
  const MenPaiOfficeConfig* office = Table<MenPaiOfficeConfig>().Find(menPaiId, officeLv);
  if (office == nullptr) return {};
  return BootyConfigMgr::Instance().GetBootyConfigByBootyID(static_cast<int>(office->DailyFengLuBootyID));
}

uint32_t GetXiuWeiOfPractice(XiuLianType type, uint32_t roleLevel) {
  const PlayerExpConfig* level = PlayerExpConfigMgr::Instance().GetPlayerExpConfigSafely(roleLevel);
  if (level == nullptr) return 0;
  return type == XiuLianType::Taught ? level->TeachXiuLianAddXiuWei : level->SelfXiuLianAddXiuWei;
}

std::vector<const MenPaiTaskConfig*> GetMenPaiTaskCfgs(uint32_t menPaiId) {
  const uint32_t ownOffice = MenPaiDataMgr::Instance().GetCurMenPaiOfficeLv();
  auto tasks = Table<MenPaiTaskConfig>().Where(&MenPaiTaskConfig::MenPaiID, menPaiId);
  std::ranges::sort(tasks, {}, [ownOffice](const MenPaiTaskConfig* task) {
    // False sorts before true, so the role's own office leads: for office 3, offices 1 to 4 come
    // out as 3, 1, 2, 4. TaskID settles the order within an office.
    return std::tuple(task->MinOffice != ownOffice, task->MinOffice, task->TaskID);
  });
  return tasks;
}

const MenPaiTaskConfig* GetSelfMaxTaskCfg(uint32_t office) {
  const auto tasks = GetMenPaiTaskCfgs(MenPaiDataMgr::Instance().GetCurMenPaiId());
  // Tasks of one office are sorted by TaskID, so the match is the one with the lowest id.
  const auto* task = FindIn(tasks, &MenPaiTaskConfig::MinOffice, office);
  return task == nullptr ? nullptr : *task;
}

std::vector<const MenPaiTalkConfig*> GetNpcTalkCfgs(uint32_t npcId, MenPaiNpcFuncType type) {
  auto lines = Table<MenPaiTalkConfig>().Where(&MenPaiTalkConfig::MenPaiNpcID, npcId);
  std::erase_if(
      lines, [type](const MenPaiTalkConfig* line) { return static_cast<MenPaiNpcFuncType>(line->FuncType) != type; });
  return lines;
}

std::span<const MenPaiNpcGiftConfig> GetOfferedNpcGifts() {
  constexpr size_t kOfferedGifts = 3;
  const auto gifts = Table<MenPaiNpcGiftConfig>().All();
  // A span's first() must not be asked for more than it holds, hence the min for a table with
  // fewer than three rows.
  return gifts.first(std::min(gifts.size(), kOfferedGifts));
}

bool SuitsAsPartner(const MenPaiNpcConfig& npc, RoleBodyType body) {
  return npc.XiaLvType == XiaLvType::kEverybodys || npc.XiaLvType == static_cast<uint32_t>(body);
}

const MenPaiNpcHaoGanConfig* GetNextHaoGanCfg(uint32_t haoGanLv) {
  // At level 3 this looks up row 4.
  return Table<MenPaiNpcHaoGanConfig>().Find(haoGanLv + 1);
}

}  // namespace TzGame::MenPaiCfgMgr
