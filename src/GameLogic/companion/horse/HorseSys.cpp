/*
 * Keeps the mount's state as the server pushes it and answers what can be learned or raised. The
 * pushes registered in OnInit overwrite the growth fields, the worn flag or the skill list, then
 * announce the change by an event. Growth lives in the inherited m_state, and WornGrowth gets the
 * mount's own functions, tables, events and requests through kMount; the skills are kept here. The
 * skill checks weigh that list against table rows and the role's means, and CheckSkillRed joins
 * them into one flag.
 */
#include "GameLogic/companion/horse/HorseSys.h"

#include <algorithm>

#include "GameLogic/companion/horse/HorseCfgMgr.h"
#include "GameLogic/companion/horse/HorseNetMsgMgr.h"
#include "GameLogic/events/IHorseLogic.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/HorseAwakeConfig.h"
#include "GameProto/ResDef/HorseLevelConfig.h"
#include "GameProto/ResDef/HorseSkillConfig.h"
#include "GameProto/ResDef/HorseSkillUpgradeConfig.h"
#include "GameProto/net/HorseMessages.h"
#include "GameProto/texts/CompanionTexts.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using namespace ResDef;

const WornKind kMount = {.function = FuncType::FUNC_TYPE_HORSE,
                         .awakeningFunction = FuncType::FUNC_TYPE_HORSE_AWAKE,
                         .costumeFunction = FuncType::FUNC_TYPE_HORSE_FASHION,
                         .skillFunction = FuncType::FUNC_TYPE_HORSESKILL,
                         .soulType = ResSoulType::SOUL_RES_HORSE,
                         .costumeType = FashionType::HorseFashionType,
                         .levelAt = &WornLevelOf<HorseLevelConfig>,
                         .awakeningAt = &WornLevelOf<HorseAwakeConfig>,
                         .awakeningNeedsLevel = TextDefine::ID_LABEL_HORSE_UI_HORSE_LV_NOT_ENOUGH,
                         .dataChanged = IHorseLogic::OnHorseDataChange,
                         .wornChanged = IHorseLogic::OnHorseRideStateChange,
                         .askForLevel = &HorseNetMsgMgr::AskForLevel,
                         .askToAwaken = [] { Ask(net::CSHorseAwakeLevelUpReq{}); },
                         .askToWear = [] { Ask(net::CSHorseRideOnReq{}); },
                         .askToTakeOff = [] { Ask(net::CSHorseRideOffReq{}); }};

}  // namespace

HorseSys::HorseSys() : WornGrowth(kMount) {}

bool HorseSys::OnInit() {
  // The state is written before the event goes out, so a listener that reads Level() at once gets
  // the new value. The handlers below keep the same order. The worn flag is left alone here
  // because it has its own push.
  OnPush<net::CSNotifyHorseData>([this](const net::CSNotifyHorseData& push) {
    m_state.level = push.Level;
    m_state.awakeLevel = push.AwakeLevel;
    m_state.fightVal = push.FightVal;
    IHorseLogic::OnHorseDataChange();
  });
  OnPush<net::CSNotifyHorseIsRiding>([this](const net::CSNotifyHorseIsRiding& push) {
    m_state.isWorn = push.IsRiding == 1;
    IHorseLogic::OnHorseRideStateChange();
  });
  OnPush<net::CSHorseSkillData>([this](const net::CSHorseSkillData& push) {
    // The pushed list replaces the old one entirely: a skill that it omits is gone, and pointers
    // into the old list no longer hold.
    m_skills = push.SkillList;
    IHorseLogic::OnHorseSkillDataChange();
  });
  return true;
}

void HorseSys::OnRoleLogout() {
  m_state = {};
  m_skills.clear();
}

const HorseLevelConfig* HorseSys::GetCurHorseLvCfg() const { return Table<HorseLevelConfig>().Find(Level()); }

std::string HorseSys::NameIn(uint32_t triedFashionId) const {
  const HorseLevelConfig* level = GetCurHorseLvCfg();
  // Example: nothing is tried on and the level row has HorseFashionID 7. If CurFashionId() is 7
  // too, the row's HorseName is used; if it is 9, WornGrowth::NameIn decides, as it does for any
  // costume tried on or an absent level row.
  const bool isPlain = triedFashionId == 0 && level && level->HorseFashionID == CurFashionId();
  return isPlain ? level->HorseName : WornGrowth::NameIn(triedFashionId);
}

uint32_t HorseSys::GetSkillID(uint32_t skillGid) const {
  const auto* skill = FindIn(m_skills, &net::CSHorseSkillEntry::SkillGID, skillGid);
  return skill != nullptr ? skill->SkillID : 0;
}

uint32_t HorseSys::GetCurCanLearnSkillNum() const {
  const HorseLevelConfig* level = GetCurHorseLvCfg();
  return level ? level->MaxSkillNum : 0;
}

bool HorseSys::CheckSkillCanUp(uint32_t skillId) {
  const auto* step = Table<HorseSkillUpgradeConfig>().Find(skillId);
  // UpgradeSkillID 0 marks the last step. The role is tested before its level is read, since there
  // may be none.
  return step && step->UpgradeSkillID != 0 && CurrentRole() && CurrentRole()->Level() >= step->MinRoleLv &&
         Cost::Of(*step).IsMet();
}

bool HorseSys::CanActiveSkillByGroup(uint32_t activeGroupId) const {
  const auto learned = std::ranges::count_if(m_skills, [activeGroupId](const net::CSHorseSkillEntry& entry) {
    const auto* skill = Table<HorseSkillConfig>().Find(entry.SkillID);
    return (skill ? skill->ActiveGroupID : 0) == activeGroupId;
  });
  // With a limit of 2, one learned skill of the group gives 1 < 2 and leaves room; two give 2 < 2
  // and do not. The count is signed, and cmp_less compares rightly whatever the sign type of the
  // limit.
  return std::cmp_less(learned, HorseCfgMgr::GetCanActiveNum(activeGroupId));
}

bool HorseSys::CheckBookCanLearn(uint32_t itemId) const {
  const auto* skill = Table<HorseSkillConfig>().Find(HorseCfgMgr::GetSkillIDByBook(itemId));
  // Whether the mount has a free place at all is not asked here; CheckSkillRed tests that before
  // it looks at the books.
  return skill && Cost::Money(skill->ConsumeMoneyType, skill->ConsumeMoneyNum).IsMet() &&
         CanActiveSkillByGroup(skill->ActiveGroupID);
}

bool HorseSys::CheckSkillRed() const {
  if (!CurrentRole()) return false;
  const GoodsList books = CurrentRole()->EquipData().GetAllHorseSkillItemInfos(PlayerEquipData::HorseSkillItems::All);
  // With 3 skills learned and 3 places open, 3 < 3 fails and no book is examined. Raising a
  // learned skill takes no new place, so that check below runs regardless of free places.
  const bool canLearn =
      m_skills.size() < GetCurCanLearnSkillNum() &&
      std::ranges::any_of(books, [this](const auto& book) { return CheckBookCanLearn(book->ItemID()); });
  return canLearn || std::ranges::any_of(m_skills, [](const auto& entry) { return CheckSkillCanUp(entry.SkillID); });
}

}  // namespace TzGame
