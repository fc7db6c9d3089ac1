/*
 * Maps window names to the taps or the callable that show them. Most entries tap their way in from
 * the main screen. The two result windows skip the fight instead: SeatResult makes up the server's
 * final message, and ShowSeatResult hands it to the UI under this mode's chapter type.
 */
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "GameProto/net/CSGetXianYuanRecordRes.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void ShowSeatResult(const net::CSFinChapterRes& result) {
  IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_XIANYUAN, result);
}

// Won and lost carry the same awards and damage, so whatever differs between the two windows comes
// from IsFinChapter. The currencies leave the item id at 0; goods need one, here 2003.
net::CSFinChapterRes SeatResult(bool isWon) {
  const auto award = [](ResDef::BootyItemType type, int count, int itemId = 0) {
    return net::CSBootyAwardItem{
        .AwardItemType = static_cast<uint8_t>(type), .AwardItemID = itemId, .AwardItemCnt = count};
  };
  using enum ResDef::BootyItemType;
  return {.BootyAwardList = {.AwardItem = {award(BOOTY_ITEM_TYPE_XIANJING, 60), award(BOOTY_ITEM_TYPE_GOLD, 2000),
                                           award(BOOTY_ITEM_TYPE_GOODS, 2, 2003)}},
          .PlayerStatDataList = {{.TotalDamage = 1'286'000}},
          .WorldBossTotalDamage = 9'640'000,
          .IsFinChapter = isWon};
}

const WindowSamples kXianYuanSamples = {
    {"XianYuanMainUI", "m_btnJiangHu m_itemCT"},
    {"XianYuanUI", "m_btnJiangHu m_itemCT m_itemTianDao XianYuanItem[2]; wait 1"},
    {"XianYuanUI.guards", "m_btnJiangHu m_itemCT m_itemDanXia m_itemThird; wait 1"},
    {"XianYuanRecordUI", "m_btnJiangHu m_itemCT m_btnRecord"},
    {"XianYuanRecordUI.none",
     [](Playthrough& game) {
       // The window has to be open before the empty record arrives, since the update is what
       // clears the rows already listed.
       game.Play("m_btnJiangHu m_itemCT m_btnRecord");
       IXianYuanMainUI::UpdateXianYuanRecord({});
     }},
    {"XianYuanBuyGiftUI", "m_btnJiangHu m_itemCT m_itemLimitGft"},
    {"XianYuanBossResultUI", [](Playthrough&) { ShowSeatResult(SeatResult(true)); }},
    {"XianYuanBossResultUI.lost", [](Playthrough&) { ShowSeatResult(SeatResult(false)); }},
};

}  // namespace
}  // namespace TzGame
