/*
 * Shows the reward and the remaining count of one advert type, both read from AdDataMgr, and
 * starts that advert on a click. Fill is tied to OnADDataChange, so a new watch count from the
 * server redraws the window.
 */
#include "GameLogic/shop/ads/WatchADGetXiuweiUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

constexpr ResDef::AdType kXiuWeiAdvert = ResDef::AdType::AD_TYPE_XIUWEI;

}  // namespace

void WatchADGetXiuweiUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnAD.click([] { AdDataMgr::Instance().ShowAd(kXiuWeiAdvert); });
  live([this] { Fill(); }, IADLogic::OnADDataChange);
}

void WatchADGetXiuweiUI::Fill() {
  const net::CSAdConfigEntry* config = AdDataMgr::Instance().GetAdConfigDataEntry(kXiuWeiAdvert);
  // Without a configuration there is nothing to offer, so the window closes.
  if (config == nullptr) return Close();
  m_awardList.fill(*this, m_tfContent, config->BootyList.AwardItem,
                   [](RewardItem& cell, const net::CSBootyAwardItem& award) { cell.InitItem(award); });
  // Reads the second and third entries, so BootyParam needs at least three.
  m_textAward.text(Tr(TextDefine::ID_LABEL_AD_XIUWEI, config->BootyParam[1], config->BootyParam[2]));
  const net::CSAdTypeDataEntry* watched = AdDataMgr::Instance().GetAdData(kXiuWeiAdvert);
  // A maximum of 3 with 1 watched leaves 2.
  const auto left = config->DailyMaxWatchNum - (watched != nullptr ? watched->DailyWatchNum : 0);
  m_textLeftCnt.text(ToText(left));
  m_btnAD.grey(left == 0);
}

}  // namespace TzGame
