/*
 * Shows the road's entries with their progress, today's total and the switch. The window keeps no
 * figures of its own: Refresh() reads both of XiaKeRoadDataMgr's records again at every change.
 * The switch only sends a request, and its position is set again from the data.
 */
#include "GameLogic/social/xiakeroad/XiaKeRoadUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/events/IXiaKeRoadUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/social/xiakeroad/XiaKeRoadDataMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSSetXiaKeStateReq.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

// With 30 gained of at most 120, the row reads "30/120", its bar is filled to 0.25 and the mark of
// completion is hidden; from 120 on the mark shows.
void XiaKeRoadItem::Fill(const net::CSXiaKeValueConfigEntry& entry) {
  // Every difficulty other than normal gets the second text.
  const bool isNormal = entry.Difficult == ResDef::LevelDifficultType::DifficultNormal;
  const std::string chapter =
      Tr(isNormal ? TextDefine::ID_LABEL_RANK_EASY_AND_LEVEL : TextDefine::ID_LABEL_RANK_HARD_AND_LEVEL, entry.Name);
  const auto* row = Table<ResDef::ChapterConfig>().Get(entry.ChapterID, entry.Difficult);
  if (row != nullptr) m_imgChapter.sprite(row->IconName);
  const uint32_t gained = XiaKeRoadDataMgr::Instance().GainedOn(entry.ID);
  m_textDesc.text(Tr(TextDefine::ID_LABEL_XIAYIROAD_PASS_ROAD_VAL, chapter, entry.Value));
  m_itemProgress.m_textProgress.text(Format("{0}/{1}", gained, entry.ValueMax));
  // The casts matter, as whole numbers would give 0 until the bar is full. A maximum of 0 leaves
  // the bar empty instead of dividing by zero.
  m_itemProgress.m_imgFill.fill(entry.ValueMax != 0 ? static_cast<float>(gained) / static_cast<float>(entry.ValueMax)
                                                    : 0);
  m_goDone.show(gained >= entry.ValueMax);
}

void XiaKeRoadUI::OnCreate() {
  m_btnShop.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_XIAKE_ROAD); });
  // The server's next push tells whether it holds.
  m_toggleTeam.changed([](bool isOn) { Tell(net::CSSetXiaKeStateReq{isOn}); });
  live([this] { Refresh(); }, IXiaKeRoadUI::OnXiaKeRoadDataChange);
}

void XiaKeRoadUI::Refresh() {
  const net::CSNotifyXiaKeChapterConfig& config = XiaKeRoadDataMgr::Instance().GetXiaKeChapterConfig();
  const net::CSNotifyXiaKeChapterData& data = XiaKeRoadDataMgr::Instance().GetXiaKeChapterData();
  // Despite its name, config.ChapterID is the list of entries, one for each row.
  m_entries.fill(*this, m_scrollEntries, config.ChapterID, &XiaKeRoadItem::Fill);
  m_textTodayVal.text(Tr(TextDefine::ID_LABEL_XIAYIROAD_TODAY_ROAD_VAL, data.DailyXiaKeValue, config.DailyValueMax));
  m_toggleTeam.on(data.IsXiaKe != 0);
}

}  // namespace TzGame
