// The state of the theme event, whose tasks, gifts and ranked places all come from the server.
#pragma once

#include <map>
#include <optional>

#include "GameProto/net/ThemeActivityMessages.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ThemeActivityDataMgr : public Singleton<ThemeActivityDataMgr> {
 public:
  // Each raises its event.
  void UpdateThemeActCfg(const net::CSNotifyThemeActCfg& config);
  // All entries, or only those that have changed.
  void UpdateThemeActData(const net::CSNotifyThemeActData& data);
  void OnRoleLogout() { m_state = {}; }

  // Null until the server has told of it.
  const net::CSNotifyThemeActCfg* ThemeActCfg() const { return m_state.config ? &*m_state.config : nullptr; }
  // Null for a task that has no progress yet.
  const net::CSThemeActTaskEntry* GetThemeActTaskDataEntry(uint32_t taskId) const;
  int TimesGoodsBought(uint32_t goodsId) const;
  int TimesGiftBought(uint32_t giftId) const;

  bool CheckHasCanGetAwardTask() const;
  // A task can be claimed, or the role has not looked at this round yet.
  bool CheckRedPoint() const;

 private:
  struct State {
    std::optional<net::CSNotifyThemeActCfg> config;
    std::map<uint32_t, net::CSThemeActTaskEntry> tasks;
    std::map<uint32_t, uint32_t> goodsBought;
    std::map<uint32_t, uint32_t> giftsBought;
  };

  State m_state;
};

}  // namespace TzGame
