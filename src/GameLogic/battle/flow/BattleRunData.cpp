/*
 * Keeps what one player carries through a chapter: the parameters his actor is created from, his
 * level, experience and gold, the skills he has taken and those still on offer. The data comes
 * from the server through InitData, which builds on InitDataForVisit, or from the local role
 * through InitWithPlayerDataForClient. Afterwards AddSkill, SetAttrKvData and OnLevelResult follow
 * the battle's progress. For the main player, new skills and experience are also announced to the
 * battle's UI.
 */
#include "GameLogic/battle/flow/BattleRunData.h"

#include "BattleCore/verify/BattleAttrUtil.h"
#include "BattleCore/verify/BattleHelper.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/battle/flow/AddExpParam.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/cultivation/wuxue/WuXueInfo.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/RandomSkillConfig.h"
#include "GameProto/ResDef/WuXueLevelUpConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSActorBattleData.h"
#include "GameProto/net/CSNotifyLevelAttrKvDataEntry.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

// The battle takes a chance of 1 as certain, so in the guide every hit is a critical one.
constexpr float kGuideCritChanceScale = 10'000;

// Returns 0 when the piece in that position does not pass as equipment; the test comes before the
// piece is read.
uint32_t WornItemId(const PlayerData& role, ResDef::EquipPosDefine position) {
  const GoodsInfoPtr piece = role.EquipData().GetEquippedEquipDataByPos(position);
  return GoodsInfo::IsEquip(piece.get()) ? piece->ItemID() : 0;
}

// An empty slot also for an art whose level has no row.
BattleCore::ZhaoShiEntry InstalledZhaoShi(const PlayerData& role, net::WuXueInstallPos position) {
  const WuXueInfo* art = role.WuXueData().GetCurEquipZhaoShiWuXueInfo(position);
  if (!art) return {};
  const ResDef::WuXueLevelUpConfig& level = art->LevelRow();
  return {.m_id = level.ID, .m_level = level.Level, .m_skillID = static_cast<uint32_t>(level.SkillID)};
}

BattleCore::PlayerCreateParam GuideBuildOf(const PlayerData& role) {
  BattleCore::PlayerCreateParam build;
  BattleCore::BattleAttrUtil::RoleAttrToBattleAttr(role.AttrData(), build.m_baseAttrData);
  // Has to follow the conversion above, which fills the same attributes. A ratio of 0.02 becomes
  // 200, far above the 1 that counts as certain.
  build.m_baseAttrData.CritAtkRatio = BattleCore::FP::FromFloat(role.AttrData().CritAtkRatio * kGuideCritChanceScale);
  build.roleId = role.roleid();
  build.bodyType = static_cast<int32_t>(role.BodyType());
  build.playerLv = static_cast<int32_t>(role.Level());
  build.weaponID = WornItemId(role, ResDef::EquipPosDefine::EquipWeapon);
  build.clothID = WornItemId(role, ResDef::EquipPosDefine::EquipCloth);
  // Starts him at full health, and so needs the converted attributes.
  build.HP = build.m_baseAttrData.MaxHP;
  build.m_zhaoShiList = {InstalledZhaoShi(role, net::WuXueInstallPos::WUXUE_INSTALL_POS_LEFT),
                         InstalledZhaoShi(role, net::WuXueInstallPos::WUXUE_INSTALL_POS_RIGHT)};
  return build;
}

}  // namespace

// The order matters. The offer is loaded first, so that AddSkill can strike the skills already
// taken from it. InitDataForVisit sets the role's id and clears m_isMainPlayer, so the comparison
// with the current role has to come after it.
void BattleRunData::InitData(int chapterID, const net::CSActorBattleData& actorBattleData) {
  InitChapterRandomSkill(chapterID);
  InitDataForVisit(actorBattleData.PlayerData);
  m_isMainPlayer = CurrentRole() && CurrentRole()->roleid() == m_roleID;
  m_heroLv = actorBattleData.ActorLevel;
  m_exp = actorBattleData.ActorExp;
  ReliveCnt = actorBattleData.ReliveCnt;
  // These skills were chosen earlier, so isInit keeps them from being announced as new choices.
  for (const uint32_t skillId : actorBattleData.PlayerData.SkillList) AddSkill(skillId, /*isInit=*/true);
  Gold = actorBattleData.Gold;
}

void BattleRunData::InitDataForVisit(const net::CSBattleLevelPlayData& csPlayerData) {
  m_isMainPlayer = false;
  m_roleID = csPlayerData.BaseData.RoleID;
  m_worldID = csPlayerData.BaseData.WorldID;
  m_createParam = BattleCore::BattleHelper::GetPlayerCreateParamFromCSPlayerData(csPlayerData);
}

// Without a current role everything stays as it was. The hero begins at level 1 whatever the
// role's own level, which goes only into the create parameters.
void BattleRunData::InitWithPlayerDataForClient() {
  const Ref<PlayerData> role = CurrentRole();
  if (!role) return;
  m_createParam = GuideBuildOf(*role);
  m_isMainPlayer = true;
  m_roleID = role->roleid();
  m_worldID = static_cast<int>(role->WorldID());
  m_heroLv = 1;
  m_exp = Gold = 0;
  ReliveCnt = 0;
}

void BattleRunData::InitChapterRandomSkill(int chapterID) {
  m_randomSkillList.clear();
  for (const auto* row : Table<ResDef::RandomSkillConfig>().Where(&ResDef::RandomSkillConfig::ChapterID, chapterID)) {
    m_randomSkillList.push_back(row->RandomSkillLibraryId);
  }
}

// Strikes only the first match from the offer: with 5, 7, 5 on offer, taking 5 leaves 7, 5. A
// skill that was not on offer is still recorded as taken.
void BattleRunData::AddSkill(int skillId, bool isInit) {
  if (m_isMainPlayer && !isInit) IBattleUI::ChooseRandomSkillId(skillId);
  m_skillList.push_back(skillId);
  const auto offered = std::find(m_randomSkillList.begin(), m_randomSkillList.end(), skillId);
  if (offered != m_randomSkillList.end()) m_randomSkillList.erase(offered);
}

// Returns 0 when nothing is left on offer. The upper bound passed is the size itself, so this
// relies on RandomRangeInt leaving it out: with three skills the index must be 0, 1 or 2.
int BattleRunData::GetRandomSkillID() const {
  if (m_randomSkillList.empty()) return 0;
  return m_randomSkillList[DEngineUtil::RandomRangeInt(0, static_cast<int>(m_randomSkillList.size()))];
}

// Takes over the two maxima and passes over other attributes. If one comes twice, the later value
// stays. Current health is not touched.
void BattleRunData::SetAttrKvData(const net::CSNotifyLevelAttrKvDataEntry& attrKvData) {
  BattleCore::ActorAttrData& attributes = m_createParam.m_baseAttrData;
  for (const net::CSLevelAttrKvItem& item : attrKvData.AttrItem) {
    if (item.AttrID == ResDef::ActorAttrDataType::MaxHp) attributes.MaxHP = static_cast<int32_t>(item.Value);
    if (item.AttrID == ResDef::ActorAttrDataType::MaxMp) attributes.MaxMP = static_cast<int32_t>(item.Value);
  }
}

void BattleRunData::OnLevelResult(int level, uint32_t exp) {
  if (m_isMainPlayer) {
    // Sent before the fields below are overwritten, as it needs the old level and experience. The
    // difference is taken in 64 bits, where it cannot overflow, and then fitted into an int: from
    // level 3 to 5 the count is 2.
    IBattleUI::OnInsideExpChange({.OldLv = m_heroLv,
                                  .BeginVal = static_cast<int>(m_exp),
                                  .TargetVal = static_cast<int>(exp),
                                  .Count = Saturate<int>(int64_t{level} - m_heroLv)});
  }
  m_heroLv = level;
  m_exp = exp;
}

}  // namespace TzGame
