/*
 * Shows the island gift's board, offers the next draw and runs the light to the prize that was
 * hit. FillBoard builds the rows and gathers their prizes in m_track, whose order gives the light
 * its cell numbers. The answer to a draw arrives as an event, and PlayDraw turns it into steps for
 * m_light. While the light turns, FillBoard does nothing, and the end of the run calls it to catch
 * up. m_track points into m_tiers, so the two must be rebuilt together.
 */
#include "GameLogic/festival/island/IslandGiftUI.h"

#include <algorithm>
#include <span>

#include "Engine/Math/Random.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/ResDef/LadderPriceConfig.h"
#include "GameProto/net/CSIslandGiftDrawReq.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr uint32_t kTopTier = 1;

// Seconds before each jump of the light. With one prize left it makes only the last four.
constexpr float kJumpWaits[] = {0.01f, 0.01f, 0.01f, 0.01f, 0.01f, 0.01f, 0.01f, 0.005f, 0.01f};
constexpr size_t kFewJumps = 4;

const IslandGiftData& Island() { return WelfareDataMgr::Instance().IslandGift; }

// After the tenth draw a tip says why nothing happens. With draws left but no price, it refuses
// without a tip.
bool MayDraw() {
  if (Island().GetIslandGiftTotalDrawCnt() < IslandGiftData::kMaxDraws) return Island().NextPrice() != nullptr;
  Tip(TextDefine::ID_LABEL_WELFARE_MAX_CNT);
  return false;
}

void Draw() {
  // Without a current role the bag is not checked, and the request goes out.
  if (CurrentRole() && CurrentRole()->EquipData().CheckBagIsFull()) return Tip(TextDefine::ID_LABEL_EQUIP_BAG_FULL);
  Ask(net::CSIslandGiftDrawReq{}, {}, {.tip = ShowTip::No});  // the answer's own handler tells a refusal
}

}  // namespace

// Each jump picks at random from the open cells, leaving out the one it stands on. With cells 0
// and 2 of five won and the light on 3, it picks 1 or 4. The first jump leaves nothing out, as
// last is -1. The random jumps have no regard to the target, which is added at the end.
std::vector<WheelStepData> IslandSteps(const std::vector<bool>& isWon, int target, size_t wonCount) {
  std::vector<WheelStepData> steps;
  int last = -1;
  const auto jump = [&] {
    std::vector<int> open;
    for (int cell = 0; cell < static_cast<int>(isWon.size()); ++cell) {
      if (!isWon[cell] && cell != last) open.push_back(cell);
    }
    // With one cell left, the first jump lands on it and the next finds nothing open. From there
    // on the steps stay on the target, so open is never indexed while empty.
    const bool isOver = wonCount >= isWon.size() || open.empty();
    return last = isOver ? target : open[Engine::Random::Range(0, static_cast<int>(open.size()))];
  };
  const std::span<const float> waits(kJumpWaits);
  // With ten cells, 8 won still gives all nine jumps, and 9 won gives four. Adding 1 on the left,
  // and not subtracting it on the right, keeps an empty board from wrapping below zero.
  for (const float wait : wonCount + 1 < isWon.size() ? waits : waits.last(kFewJumps)) steps.push_back({jump(), wait});
  AddLastFlashes(steps, target);
  return steps;
}

void IslandPrize::Fill(const IslandGiftData::Cell& cell) {
  // Must be set before ShowWon, which looks the win up by it.
  m_cellId = cell.CellID;
  m_itemPrize.show(!cell.BootyList.AwardItem.empty());
  if (!cell.BootyList.AwardItem.empty()) m_itemPrize.as<RewardCell>().Fill(cell.BootyList.AwardItem[0]);
  ShowWon();
}

// Keeps the flag it has shown. PlayDraw reads this flag, so the light avoids the prizes that look
// won on the screen.
void IslandPrize::ShowWon() {
  m_isWon = Island().IsWon(m_cellId);
  m_goHasGet.show(m_isWon);
  m_itemPrize.grey(m_isWon);
}

void IslandPrizeGrand::OnCreate() {
  PlayEffect(*this, FindChild("m_goEffect"), CommonEffectID::EffectIslandTeDengJiang);
}

// The cells must not be empty, since the first one gives the tier's number and title.
void IslandTier::Fill(const std::vector<IslandGiftData::Cell>& cells, std::vector<IslandPrize*>& track) {
  const bool isTop = cells.front().DangWei == kTopTier;
  m_textName.text(cells.front().Title);
  m_imgFlag.sprite(isTop ? "flag_ready" : "flag_open");
  using Cells = std::vector<IslandGiftData::Cell>;
  // Both lists are filled, one of them with nothing, so a tier shows either plain or grand prizes
  // and just one of the loops below adds to the track.
  m_prizes.fill(*this, m_gridPrizes, isTop ? Cells() : cells, &IslandPrize::Fill);
  m_grandPrizes.fill(*this, m_hlayGrand, isTop ? cells : Cells(), &IslandPrize::Fill);
  for (IslandPrize* prize : m_prizes.all()) track.push_back(prize);
  for (IslandPrize* prize : m_grandPrizes.all()) track.push_back(prize);
}

void IslandGiftUI::OnCreate() {
  m_btnRule.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_WELFARE_RULE_CONTENT)); });
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_ISLAND_GIFT);
  live([this] { FillBoard(); }, IWelfareUI::UpdateIslandGiftData);
  AddUIEvent(IWelfareUI::SendTruningGiftData, [this](const net::CSIslandGiftDrawRes& draw) { PlayDraw(draw); });
}

void IslandGiftUI::OnPageShowed(int /*oldChildId*/, int /*newChildId*/) {
  // Saved before the event, so that a red mark tested on it finds today's look.
  IslandGiftData::MarkSeen();
  IWelfareUI::RefreshIslandGiftRed();
}

// A prize is marked as won only when the light has stopped on it.
void IslandGiftUI::FillBoard() {
  // A rebuild now would swap the prizes under the running light and give the result away early.
  if (m_light.IsTurning()) return;
  // The rows append to the track, so the pointers of the last fill must go first.
  m_track.clear();
  std::vector<std::vector<IslandGiftData::Cell>> tiers;
  for (const auto& [tier, cells] : Island().GetIslandGiftCellCfgs()) tiers.push_back(cells);
  m_tiers.fill(*this, m_tfContent, tiers, [this](IslandTier& row, const auto& cells) { row.Fill(cells, m_track); });
  FillProgress();
}

void IslandGiftUI::FillProgress() {
  for (IslandPrize* prize : m_track) prize->ShowWon();
  const uint32_t drawn = Island().GetIslandGiftTotalDrawCnt();
  m_textCnt.text(Tr(TextDefine::ID_LABEL_WELFARE_REAMIN_NUM, drawn, IslandGiftData::kMaxDraws));
  const ResDef::LadderPriceConfig* price = Island().NextPrice();
  DrawOffer offer = {.name = Tr(TextDefine::ID_LABEL_WELFARE_TAB_ISLAND_GIFT),
                     .isUsedUp = price == nullptr,
                     .mayDraw = {this, [this] { return !m_light.IsTurning() && MayDraw(); }},
                     .draw = Draw};
  if (price != nullptr) offer.money = Cost::Money(price->CurrencyType, price->CurrencyNum);
  // With no price to show, the button carries the count, such as 10/10.
  if (price == nullptr) offer.priceText = Format("{0}/{1}", drawn, IslandGiftData::kMaxDraws);
  m_itemDraw->Fill(offer);
}

void IslandGiftUI::PlayDraw(const net::CSIslandGiftDrawRes& draw) {
  std::vector<bool> isWon;
  for (const IslandPrize* prize : m_track) isWon.push_back(prize->IsWon());
  const auto hit = std::ranges::find(m_track, draw.HitCellID, &IslandPrize::CellID);
  // A hit that is not on the board falls back to the first cell.
  const int target = hit != m_track.end() ? static_cast<int>(hit - m_track.begin()) : 0;
  const auto light = [this](int cell) {
    // On an empty board the target is still 0, which this keeps from being read.
    if (cell < static_cast<int>(m_track.size())) m_track[cell]->Flash();
  };
  // The prizes are copied into the callback, because draw is a reference and the light stops much
  // later. The light must no longer count as turning when the callback runs, or FillBoard would
  // return at once.
  m_light.Play(IslandSteps(isWon, target, Island().WonCount()), light, [this, prizes = draw.BootyAwardList] {
    ICommUI::ShowGetRewardUI(prizes, /*bShowExp=*/false);
    FillBoard();
  });
}

}  // namespace TzGame
