// Offers for a while after a level, a victory or a defeat.
#pragma once

#include <set>

#include "GameProto/ResDef/TargetGiftType.h"
#include "GameProto/net/CSNotifyTargetGiftData.h"

namespace TzGame {

class TargetGiftData {
 public:
  // What could not be bought by the last push is new, except at the login.
  void Update(const net::CSNotifyTargetGiftData& data);

  // The first that can still be bought, also when its time is up; null without any.
  const net::CSTargetGiftEntry* GetTargetGiftEntry(ResDef::TargetGiftType type) const;
  bool CheckTargetGiftOpen(ResDef::TargetGiftType type) const;

  bool IsNew(ResDef::TargetGiftType type) const { return m_newTypes.contains(type); }
  void MarkSeen(ResDef::TargetGiftType type) { m_newTypes.erase(type); }

 private:
  net::CSNotifyTargetGiftData m_data;
  std::set<ResDef::TargetGiftType> m_newTypes;
};

}  // namespace TzGame
