/*
 * Keeps one entry for each achievement id and joins it with its table row when a list is asked
 * for. Update rebuilds the map and UpdateIncrement writes over it; both go through Store, which
 * tells the listeners. The claim checks build the same lists, so they see only the achievement
 * that stands for each chain.
 */
#include "GameLogic/welfare/achieve/AchieveInfoMgr.h"

#include <algorithm>
#include <utility>

#include "GameLogic/events/IAchieveUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/ResDef/AchieveBaseConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
namespace {

using ResDef::AchieveBaseConfig;
using ResDef::ResAchieveClassType;

// False sorts before true, so claimable ones come first, then those in progress, then the locked,
// and the claimed last. SortNO decides within each group.
auto DisplayOrder(const AchieveInfo& info) {
  return std::tuple(info.HaveDrawn(), !info.Unlock(), !info.IsDone(), info.row->SortNO);
}

}  // namespace

bool AchieveInfo::Unlock() const {
  return ResAchieveClassType::ACHIEVE_CLASS_LEVEL != row->Classify ||
         ActorHelper::GetCurUnlockChapterID(ResDef::LevelDifficultType::DifficultNormal,
                                            ResDef::ChapterType::CHAPTER_TYPE_NORMAL) >= row->Behavior.Param[0];
}

bool AchieveInfo::IsDone() const {
  // The comparison is by value, even if the two types differ in sign.
  return std::cmp_greater_equal(entry.Progress, row->MaxProgress) && !HaveDrawn() && Unlock();
}

void AchieveInfoMgr::Update(Entries entries) {
  m_entries.clear();
  // Each row needs an entry, because AchieveInfos skips rows without one.
  for (const AchieveBaseConfig& row : Table<AchieveBaseConfig>()) m_entries[row.ID].AchieveID = row.ID;
  Store(entries);
}

void AchieveInfoMgr::UpdateIncrement(Entries entries) {
  if (!entries.empty()) Store(entries);
}

void AchieveInfoMgr::Store(Entries entries) {
  for (const net::CSAchieveEntry& entry : entries) m_entries[entry.AchieveID] = entry;
  IAchieveUI::OnAchieveChanged();
}

std::vector<AchieveInfo> AchieveInfoMgr::AchieveInfos(ResAchieveClassType type) const {
  std::vector<AchieveInfo> listed;
  for (const AchieveBaseConfig& row : Table<AchieveBaseConfig>()) {
    const auto entry = m_entries.find(row.ID);
    if (type != row.Classify || entry == m_entries.end()) continue;
    const AchieveInfo info = {&row, entry->second};
    auto* ofChain =
        FindIn(listed, [](const AchieveInfo& other) { return other.row->ClassifySubType; }, row.ClassifySubType);
    // With A, B and C of one chain in table order and only A claimed, A is listed, B replaces it,
    // and C is passed over because B is still unclaimed.
    if (ofChain == nullptr) {
      listed.push_back(info);
    } else if (ofChain->HaveDrawn()) {
      *ofChain = info;
    }
  }
  std::ranges::stable_sort(listed, {}, DisplayOrder);
  return listed;
}

bool AchieveInfoMgr::IsQuickGetAward() const {
  using enum ResAchieveClassType;
  return std::ranges::any_of(
      std::array{ACHIEVE_CLASS_LEVEL, ACHIEVE_CLASS_PERSONAL, ACHIEVE_CLASS_PVP, ACHIEVE_CLASS_SOCIAL},
      [this](ResAchieveClassType type) { return IsCanGetAward(type); });
}

bool AchieveInfoMgr::IsCanGetAward(ResAchieveClassType type) const {
  return std::ranges::any_of(AchieveInfos(type), &AchieveInfo::IsDone);
}

}  // namespace TzGame
