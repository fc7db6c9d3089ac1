// The emoji that the role may show to the other players of a stage.
#pragma once

#include <cstdint>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"

namespace net {
struct CSNotifyGifData;
}

namespace TzGame {

class LevelEmjioDataMgr : public BaseLogicSys<LevelEmjioDataMgr> {
 public:
  // Only adds: what is unlocked stays so.
  void UpdataEmjioList(const net::CSNotifyGifData& data);
  const std::vector<uint32_t>& UnlockEmjioList() const { return m_unlockedEmojiList; }
  void OnRoleLogout() override { m_unlockedEmojiList.clear(); }

 private:
  std::vector<uint32_t> m_unlockedEmojiList;
};

}  // namespace TzGame
