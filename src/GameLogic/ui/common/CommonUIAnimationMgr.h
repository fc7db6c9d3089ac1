// Slides the entries of a window to their places, all at once or batch after batch. It serves one run:
//
//   m_slideIn.emplace(*this, [this] { m_btnGet.show(true); });
//   m_slideIn->SetAnimationData({.distance = 680, .inBatches = true, .limit = 12});
//   for (SceneObject* card : cards) m_slideIn->SetAnimatioinItem(card, UIANIMATIONTYPE::ANIMAT_TORIGHT);
//   m_slideIn->StartAnimation();
#pragma once

#include "GameLogic/ui/common/CommonUIAnimationItem.h"

namespace TzGame {

// The direction of travel.
enum class UIANIMATIONTYPE { ANIMAT_TOLEFT, ANIMAT_TORIGHT, ANIMAT_TODOWN, ANIMAT_TOUP, ANIMAT_NONE };

class CommonUIAnimationMgr : public RefTarget {
 public:
  struct Settings {
    float distance = 0;  // from an entry's start to its place
    bool inBatches = false;
    int batchSize = 1;
    int limit = 0;  // of the entries, and of the batches
  };

  CommonUIAnimationMgr(UIWindowBase& owner, const Delegate<void()>& onEnd) : m_owner(owner), m_onEnd(onEnd) {}

  void SetAnimationData(const Settings& settings) { m_settings = settings; }
  // The object becomes a widget of the owner, and jumps to its start. Null, and entries beyond the limit, are ignored.
  void SetAnimatioinItem(SceneObject* object, UIANIMATIONTYPE direction, EntryRank rank = EntryRank::NotLast);
  void StartAnimation();
  void ClearItems() { m_entries.clear(); }

 private:
  void StartEntries(size_t first, size_t count);
  void OnEntryReported(int number);

  Ref<UIWindowBase> m_owner;
  Delegate<void()> m_onEnd;
  Settings m_settings;
  std::vector<Ref<CommonUIAnimationItem>> m_entries;
  int m_runningBatch = 0;  // from 1
};

}  // namespace TzGame
