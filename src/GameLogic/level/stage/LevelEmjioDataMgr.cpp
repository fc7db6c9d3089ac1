/*
 * Merges the server's emoji list into the role's unlocked list and then tells the battle UI, even
 * when nothing was added.
 */
#include "GameLogic/level/stage/LevelEmjioDataMgr.h"

#include <algorithm>

#include "GameLogic/events/IBattleUI.h"
#include "GameProto/net/CSNotifyGifData.h"

namespace TzGame {

void LevelEmjioDataMgr::UpdataEmjioList(const net::CSNotifyGifData& data) {
  for (const net::CsMultiplayerGifEntry& emoji : data.GifList) {
    // The list grows inside the loop, so an ID that comes twice in one message is still added
    // once.
    const bool isNew = std::ranges::count(m_unlockedEmojiList, emoji.GifID) == 0;
    if (emoji.IsActive == 1 && isNew) m_unlockedEmojiList.push_back(emoji.GifID);
  }
  IBattleUI::UpdateLevelEmjioData();
}

}  // namespace TzGame
