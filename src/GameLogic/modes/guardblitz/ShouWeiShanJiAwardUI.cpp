/*
 * Shows the guard blitz awards on two tabs and sends the requests that take them or buy the senior
 * treasury. Both pages draw wholly from ShouWeiShanJiDataMgr and keep no copy of the progress. A
 * click only sends a request; the pages are filled anew when the data manager raises its change
 * event. The treasury page and the red points also follow the role's currency, because the tokens
 * decide what is reached there.
 */
#include "GameLogic/modes/guardblitz/ShouWeiShanJiAwardUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiDataMgr.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiNetMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using namespace TextDefine;

// Serves as page id and as key for the red points, so a page must be bound under the same value
// that SetTabRedNode is given.
enum class BlitzAwardTab { Score, Treasury };

ShouWeiShanJiDataMgr& BlitzData() { return ShouWeiShanJiDataMgr::Instance(); }

// Measures the award against the day's best score, not the best ever. The bound is inclusive: with
// 500 needed, a best of 500 is enough. The action holds a copy of the id, since a new config push
// replaces the list that the award belongs to.
Claim ScoreClaimOf(const net::CSGuardBlitzScoreAwardEntry& award) {
  const uint32_t best = BlitzData().ShouWeiShanJiData().DailyMaxScore;
  return {.title = Tr(ID_LABEL_SHOUWEISHANJI_SCORE_REWARD_ITEM_TITLE, award.NeedDailyMaxScore),
          .awards = award.BootyList,
          .state = ClaimStateOf(best >= award.NeedDailyMaxScore, BlitzData().GetAwardIsRec(award.ID)),
          .take = [id = award.ID] { ShouWeiShanJiNetMgr::Instance().ShowWeiGetScoreRewardReq(id); }};
}

// Nothing happens before the shop has listed its goods.
void BuySeniorTreasury() {
  const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetShouWeiShanJiGoodsInfo();
  if (goods != nullptr) ShopNetMsgMgr::Instance().ChargeCheckReq(static_cast<uint32_t>(goods->GoodsID));
}

}  // namespace

void ShouWeiShanJiAwardUI::OnCreate() {
  Pages().BindChildPage<ShouWeiShanJiAwardPageUI>(BlitzAwardTab::Score, ID_LABEL_SHOUWEISHANJI_SCORE_TAB_TEXT,
                                                  "fn_achieve");
  Pages().BindChildPage<ShouWeiShanJiBaoKuAwardPageUI>(BlitzAwardTab::Treasury, ID_LABEL_SHOUWEISHANJI_BAOKU_TAB_TEXT,
                                                       "fn_treasure");
  // The node is shown with the score tab only, as the quick button in OnCreate asks for score
  // awards and no treasury ones. The action is added before ShowTabs, so it is in place when the
  // first page is chosen.
  Pages().AddSwitchAction(
      [this](PageId, PageId shown) { m_goBtnNode.show(shown.value == PageId(BlitzAwardTab::Score).value); });
  ShowTabs(BlitzAwardTab::Score);
  // Asks also when it is grey: the server then says why not.
  m_btnQuickGet.click([] { ShouWeiShanJiNetMgr::Instance().GetAllScoreRewardsReq(); });
  live([this] { ShowRedPoints(); }, IShouWeiShanJiUI::ShouWeiShanJiDataChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void ShouWeiShanJiAwardUI::ShowRedPoints() {
  // Grey follows the same test as the score tab's red point: the button is bright while at least
  // one reached score award is untaken.
  m_btnQuickGet.grey(!BlitzData().IsShouWeiScoreAwardRed());
  Pages().SetTabRedNode(BlitzAwardTab::Score, BlitzData().IsShouWeiScoreAwardRed());
  Pages().SetTabRedNode(BlitzAwardTab::Treasury, BlitzData().IsShouWeiBaoKuAwardRed());
}

void ShouWeiShanJiAwardPageUI::OnCreate() {
  live([this] { Fill(); }, IShouWeiShanJiUI::ShouWeiShanJiDataChange);
}

void ShouWeiShanJiAwardPageUI::Fill() {
  m_itemBanner.m_textTip.text(Tr(ID_LABEL_SHOUWEISHANJI_TODAY_SCORE, BlitzData().ShouWeiShanJiData().DailyMaxScore));
  std::vector<Claim> claims;
  for (const auto& award : BlitzData().ShouWeiShanJiCfg().ScoreAwardList) claims.push_back(ScoreClaimOf(award));
  m_itemList->Fill(std::move(claims), RowOrder::AsGiven);
}

void ShouWeiBaoKuAwardItem::Fill(const net::CSBootyAwardItem& award, bool isLocked) {
  InitItem(award);
  ShowNum(AwardCountText(award.AwardItemCnt));
  ObjectHandle(rootObject()->Find("m_imgLock")).show(isLocked);
  // The lambda holds its own copy of the award, because the caller's list is a local vector that
  // is gone by the time of a click. The pointer handed on points to that copy.
  click([award] { EquipItem::ClickItemFunc(nullptr, &award, {.activeCloseBtn = true}); });
}

// Moves the row through three states: m_btnGet until the free award is taken, then m_btnHighGet
// until the senior one is, then m_goAwarded. One entry id serves both awards, so both buttons can
// send the same request.
void ShouWeiShanJiBaoKuAwardPageUIItem::Fill(const net::CSGuardBlitzTreasuryAwardEntry& award) {
  const bool isFreeTaken = BlitzData().GetBaoKuFreeAwardIsRec(award.ID);
  const bool isSeniorTaken = BlitzData().GetBaoKuHighAwardIsRec(award.ID);
  const bool isSeniorOpen = BlitzData().ShouWeiShanJiData().IsSeniorTreasury == 1;
  const bool isReached = ShouWeiShanJiDataMgr::TokenCount() >= award.NeedToken;
  // Does nothing while the tokens fall short. With NeedToken 30 and 20 tokens the button is grey,
  // reads as undone, and a click sends no request. Both captures are copies, right until the next
  // Fill.
  const auto take = [id = award.ID, isReached] {
    if (isReached) ShouWeiShanJiNetMgr::Instance().ShowWeiGetBaoKuRewardReq(id);
  };

  m_textTitle.number(award.NeedToken);
  m_btnGet.show(!isFreeTaken);
  m_btnGet.grey(!isReached);
  m_btnGet.click(take);
  m_textGet.text(Tr(isReached ? ID_LABEL_ACHIEVE_GET : ID_LABEL_ACHIEVE_UNDONE));
  m_btnHighGet.show(isFreeTaken && !isSeniorTaken);
  // While the senior treasury is closed this button leads to buying it, whether or not the tokens
  // suffice. Once it is open, the button asks for the award, and only if the row is reached.
  m_btnHighGet.click(isSeniorOpen ? Delegate<void()>(take) : Delegate<void()>(BuySeniorTreasury));
  m_goAwarded.show(isFreeTaken && isSeniorTaken);

  std::vector<net::CSBootyAwardItem> rewards(award.FreeBootyList.AwardItem.begin(),
                                             award.FreeBootyList.AwardItem.end());
  // Counted before the senior rewards are appended, as it marks where they begin. With 2 free and
  // 3 senior rewards, the cells 2 to 4 are locked until the senior treasury is open, and the cells
  // 0 and 1 never are.
  const auto freeCount = std::ssize(rewards);
  rewards.insert(rewards.end(), award.SeniorBootyList.AwardItem.begin(), award.SeniorBootyList.AwardItem.end());
  m_cells.fill(*this, m_tfAwardNode, rewards,
               [=](ShouWeiBaoKuAwardItem& cell, const net::CSBootyAwardItem& reward, int index) {
                 cell.Fill(reward, index >= freeCount && !isSeniorOpen);
               });
}

void ShouWeiShanJiBaoKuAwardPageUI::OnCreate() {
  // Asked for as the page is created, because BuySeniorTreasury finds nothing to buy until the
  // shop data holds this mode's goods.
  ShopDataMgr::Instance().UpdateDataFromSrv();
  m_btnUnlock.click(BuySeniorTreasury);
  live([this] { Fill(); }, IShouWeiShanJiUI::ShouWeiShanJiDataChange, IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void ShouWeiShanJiBaoKuAwardPageUI::Fill() {
  const net::CSNotifyGuardBlitzData& record = BlitzData().ShouWeiShanJiData();
  m_itemBanner->CountDownTo(record.NextWeekTime,
                            {.running = ID_LABEL_SHOUWEISHANJI_REMAKE_TIME, .format = FormatTimeType::DayHourMinType});
  m_textLingPaiCnt.number(ShouWeiShanJiDataMgr::TokenCount());
  m_btnUnlock.show(record.IsSeniorTreasury == 0);

  const auto& awards = BlitzData().ShouWeiShanJiCfg().TreasuryAwardList;
  m_rows.fill(*this, m_scrollAwards.content(), awards,
              [](ShouWeiShanJiBaoKuAwardPageUIItem& row, const net::CSGuardBlitzTreasuryAwardEntry& award, int index) {
                row.Fill(award);
                row.m_imgRedLine.sprite(index == 0 ? "sj_sz_01" : "sj_sz_02");
              });
  m_itemFinal.show(!awards.empty());
  // Has to come before the last entry is read: with an empty list, as before the config has
  // arrived, there is no last index.
  if (awards.empty()) return;
  const net::CSGuardBlitzTreasuryAwardEntry& last = awards[awards.size() - 1];
  // The last entry is shown twice, in the list and in this item. Fill must run before the click
  // below is set, because it sets a handler of its own on the same button, one that sends nothing
  // until the entry is reached.
  m_itemFinal->Fill(last);
  // Asks also before it is reached: the server then says why not.
  m_itemFinal->m_btnGet.click([id = last.ID] { ShouWeiShanJiNetMgr::Instance().ShowWeiGetBaoKuRewardReq(id); });
}

}  // namespace TzGame
