// The role's achievements: the server's progress beside the rows of the table. IAchieveUI::OnAchieveChanged tells of
// changes.
#pragma once

#include <map>
#include <span>
#include <vector>

#include "GameProto/ResDef/ResAchieveClassType.h"
#include "GameProto/net/CSAchieveEntry.h"
#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct AchieveBaseConfig;
}

namespace TzGame {

struct AchieveInfo {
  bool HaveDrawn() const { return entry.HaveDrawn != 0; }
  // Achievements of the level class wait for a chapter.
  bool Unlock() const;
  // Its reward can be claimed.
  bool IsDone() const;

  const ResDef::AchieveBaseConfig* row = nullptr;
  net::CSAchieveEntry entry;
};

class AchieveInfoMgr : public Singleton<AchieveInfoMgr> {
 public:
  using Entries = std::span<const net::CSAchieveEntry>;

  // A full list; what it leaves out has not been begun.
  void Update(Entries entries);
  void UpdateIncrement(Entries entries);
  void OnRoleLogout() { m_entries.clear(); }

  // In the order to show. A chain is represented by its first achievement that has not been claimed, or by its last.
  std::vector<AchieveInfo> AchieveInfos(ResDef::ResAchieveClassType type) const;
  // Whether a reward can be claimed, in any class or in this one.
  bool IsQuickGetAward() const;
  bool IsCanGetAward(ResDef::ResAchieveClassType type) const;

 private:
  void Store(Entries entries);

  std::map<uint32_t, net::CSAchieveEntry> m_entries;
};

}  // namespace TzGame
