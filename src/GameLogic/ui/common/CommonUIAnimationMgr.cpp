/*
 * Puts entries at their starts and slides them in, all at once or in batches that the entries' own
 * reports set off. Entries are numbered from 1 in the order they are added, and the report of the
 * highest number clears the list and calls the end delegate. The settings must be given before the
 * entries, which take their limit and distance from them.
 */
#include "GameLogic/ui/common/CommonUIAnimationMgr.h"

namespace TzGame {
namespace {

Vector3 UnitOfTravel(UIANIMATIONTYPE direction) {
  switch (direction) {
    case UIANIMATIONTYPE::ANIMAT_TOLEFT: return -Vector3::Right();
    case UIANIMATIONTYPE::ANIMAT_TORIGHT: return Vector3::Right();
    case UIANIMATIONTYPE::ANIMAT_TODOWN: return -Vector3::Up();
    case UIANIMATIONTYPE::ANIMAT_TOUP: return Vector3::Up();
    default: return {};
  }
}

}  // namespace

void CommonUIAnimationMgr::SetAnimatioinItem(SceneObject* object, UIANIMATIONTYPE direction, EntryRank rank) {
  if (!m_owner || std::ssize(m_entries) >= m_settings.limit) return;
  CommonUIAnimationItem* entry = m_owner->CreateWidget<CommonUIAnimationItem>(object);
  if (entry == nullptr) return;
  m_entries.emplace_back(entry);
  const Vector3 place = object->GetTransform().LocalPosition();
  // An entry placed at x = 100 that travels right over 680 starts at x = -580.
  entry->SetValue(place - UnitOfTravel(direction) * m_settings.distance, place, rank,
                  Bind<&CommonUIAnimationMgr::OnEntryReported>(this), static_cast<int>(m_entries.size()));
}

void CommonUIAnimationMgr::StartAnimation() {
  m_runningBatch = 1;
  StartEntries(0, m_settings.inBatches ? m_settings.batchSize : m_entries.size());
}

// An entry may report, and so end the run and this object, as soon as it is started.
void CommonUIAnimationMgr::StartEntries(size_t first, size_t count) {
  const std::vector<Ref<CommonUIAnimationItem>> entries = m_entries;
  for (size_t i = first; i < std::min(first + count, entries.size()); ++i) {
    if (entries[i]) entries[i]->StartAnimation();
  }
}

void CommonUIAnimationMgr::OnEntryReported(int number) {
  // Entries that still slide after the end may report too; the empty list makes that harmless.
  if (m_entries.empty()) return;
  if (number == std::ssize(m_entries) || m_runningBatch >= m_settings.limit) {
    ClearItems();
    return m_onEnd();
  }
  // With batches of 3, the report of entry 3 starts entries 4 to 6. The number counts from 1, so
  // it is also the index of the next batch's first entry.
  if (!m_settings.inBatches || number != m_runningBatch * m_settings.batchSize) return;
  ++m_runningBatch;
  StartEntries(number, m_settings.batchSize);
}

}  // namespace TzGame
