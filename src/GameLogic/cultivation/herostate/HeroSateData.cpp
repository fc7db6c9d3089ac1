/*
 * Holds the last pushed state together with its table rows and answers what the player can do from
 * both. UpHeroStateData replaces the two as a pair and then raises HeroStateUIUpdate, so listeners
 * read matching values. The questions are computed on each call and nothing has to be invalidated.
 */
#include "GameLogic/cultivation/herostate/HeroSateData.h"

#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerLevelData.h"
#include "GameProto/Table.h"

namespace TzGame {

using ResDef::JINGJIE_OPERATE_TYPE;

void HeroSateData::UpHeroStateData(const net::CSJingJieDataNotify& data) {
  m_data = data;
  // Dropped first, so that a level or state without rows does not keep the previous realm.
  m_realm.reset();
  const bool isKnown = Table<ResDef::JingJieLevelConfig>().Get(data.Level) != nullptr;
  if (const auto rows = isKnown ? HeroStateConfigDataMgr::RowsOf(data.Level) : std::nullopt) {
    const auto* state = Table<ResDef::JingJieStateConfig>().Get(rows->major->Major, data.State);
    if (state != nullptr) m_realm = Realm{*rows, state};
  }
  // Raised even when no realm was found, so that the views can hide theirs.
  IHeroStateUI::HeroStateUIUpdate();
}

void HeroSateData::OnRoleLogout() {
  m_data = {};
  m_realm.reset();
}

JINGJIE_OPERATE_TYPE HeroSateData::GetOperateType() const {
  return static_cast<JINGJIE_OPERATE_TYPE>(m_realm ? m_realm->level->Operate : 0);
}

bool HeroSateData::NeedPractive() const {
  if (!m_realm) return false;
  // A level that asks for no operation allows practice even when full; the others stop it once Exp
  // reaches the level's value.
  return GetOperateType() == JINGJIE_OPERATE_TYPE::JINGJIE_OPERATE_NONE || (!IsFull() && !NeedMostLevel());
}

bool HeroSateData::NeedTupo() const {
  return GetOperateType() == JINGJIE_OPERATE_TYPE::JINGJIE_OPERATE_MINOR && IsFull();
}

bool HeroSateData::NeedPojing() const {
  return GetOperateType() == JINGJIE_OPERATE_TYPE::JINGJIE_OPERATE_MAJOR && IsFull() && !NeedMostLevel();
}

bool HeroSateData::NeedMostLevel() const {
  constexpr uint32_t kLastMajorRealm = 1;
  return GetOperateType() == JINGJIE_OPERATE_TYPE::JINGJIE_OPERATE_MAJOR && m_realm->major->Operate == kLastMajorRealm;
}

bool HeroSateData::ChallengeCurNeedLevel() const {
  if (!NeedPojing() || !CurrentRole()) return false;
  constexpr auto kNormal = ResDef::LevelDifficultType::DifficultNormal;
  const int latestId = CurrentRole()->GetCurUnlockChapterID(kNormal, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  const ChapterInfo* latest = CurrentRole()->GetChapterInfo(latestId, kNormal);
  // Waits while the needed chapter is not behind the latest unlocked one and that one is unpassed.
  // With chapter 12 needed and 12 the latest, one pass ends the wait; with 13 the latest it is
  // already over.
  return m_realm->major->ChapterID >= latestId && (latest == nullptr || latest->PassCount < 1);
}

bool HeroSateData::IsRoleTooLow() const {
  return m_realm && !NeedMostLevel() && CurrentRole() &&
         std::cmp_less(CurrentRole()->Level(), m_realm->level->RoleLevel);
}

bool HeroSateData::NeedRed() const {
  // One affordable practice is enough for the red point.
  return CurrentRole() && !IsRoleTooLow() && (CanBreakThrough() || (NeedPractive() && CanAffordPractice()));
}

}  // namespace TzGame
