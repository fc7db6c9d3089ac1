/*
 * Lets the player pick unlocked beads, by hand or by quality, and burn them for currency. FillBag
 * copies the beads from the role and draws the cells, and ShowPicks adds up what the picked ones
 * return. Decompose sends the picks; the answer raises OnLingZhuDecomposeSuccess, whose handler
 * plays the fire and refills the bag when it is over. From the request until then Reload does
 * nothing, so the old beads stay on show even if the new bag arrives earlier.
 */
#include "GameLogic/treasure/lingqi/LingZhuBagDecomposeUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/growth/Furnace.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/names/ChosenQuality.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingZhuAttrTipsUI.h"
#include "GameLogic/treasure/lingqi/LingZhuCells.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/rules/LingZhuWorth.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

constexpr FurnaceTiming kBeadsBurn = {.gatherSeconds = 1.5f, .hoverSeconds = 1, .dropSeconds = 0};

}  // namespace

void LingZhuBagDecomposeUI::OnCreate() {
  HideModelsBeneath(*this);
  ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_LINGZHU_CRYSTAL});
  m_ddQuality.changed([this](int) {
    PaintChosenQuality(m_ddQuality);
    PickByQuality();
  });
  m_btnDecompose.click([this] { Decompose(); });
  m_btnExchange.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_LINGQI); });
  AddUIEvent(ILingQiUI::OnLingZhuDecomposeSuccess, [this] { OnDecomposed(); });
  live([this] { Reload(); }, ILingQiUI::LingZhuBagDataChange);
}

void LingZhuBagDecomposeUI::Reload() {
  // The two conditions follow on each other: the flag covers the wait for the answer, and
  // IsBurning the fire after it.
  if (m_isAwaitingAnswer || m_itemFurnace->IsBurning()) return;
  m_ddQuality.options(QualityFilterOptions(TextDefine::ID_LABEL_COMM_NONE));
  PaintChosenQuality(m_ddQuality);
  FillBag();
}

void LingZhuBagDecomposeUI::FillBag() {
  if (!CurrentRole()) return;
  m_beads = CurrentRole()->LingQiData().GetLingZhuInfos();
  // Locked beads leave the copy here, so neither a tap nor a choice by quality can reach them.
  std::erase_if(m_beads, [](const net::CSLingZhuEntry& bead) { return bead.IsLock != 0; });
  // Takes off picks whose bead has gone or been locked since. The loop runs over a copy of the
  // GIDs because Set may change the list itself.
  for (const uint32_t gid : std::vector(m_picks.Gids()))
    m_picks.Set(gid, std::ranges::count(m_beads, gid, &net::CSLingZhuEntry::GID) > 0);
  m_goEmpty.show(m_beads.empty());
  m_itemPlaces->ShowBehind(m_beads.size());
  m_bag.fill(*this, m_scrollView, m_beads, [this](DecomposeBagEquipItem& cell, const net::CSLingZhuEntry& bead) {
    ShowLingZhu(cell.m_itemEquip.as<EquipItem>(), bead);
    cell.m_goSelect.show(m_picks.Has(bead.GID));
    cell.DestroyIconEffect();
    m_itemFurnace->Feed(cell);
    // Both closures keep the GID and not the bead, since the next FillBag replaces m_beads and a
    // reference into it would dangle.
    const auto toggle = [this, gid = bead.GID] {
      m_picks.Toggle(gid);
      ShowPicks();
    };
    const auto showTips = [gid = bead.GID] { ILingQiUI::ShowLingZhuAttrTipsUI(gid); };
    BindPick(cell, {.tap = toggle, .hold = showTips});
  });
  ShowPicks();
}

void LingZhuBagDecomposeUI::ShowPicks() {
  // Summed by currency: two beads that return 30 each of the same one make a single yield of 60. A
  // bead without a type or goods row adds nothing.
  OrderedMap<ResDef::CurrencyType, uint64_t> returns;
  for (const net::CSLingZhuEntry& bead : m_beads) {
    if (!m_picks.Has(bead.GID)) continue;
    const auto* type = Table<ResDef::LingZhuTypeConfig>().Get(bead.LingZhuType, bead.Quality);
    const auto* goods = type ? Table<ResDef::GoodsConfig>().Get(type->ItemID) : nullptr;
    if (goods) returns[goods->DecomposeMoneyType] += ResDef::LingZhuWorth::Of(bead).decomposeReturn;
  }
  std::vector<FurnaceYield> yields;
  for (const auto& [currency, amount] : returns) yields.push_back({UICommonCfg::GetCurrencyIconName(currency), amount});
  m_itemFurnace->ShowYields(yields, Tr(TextDefine::ID_LABEL_EQUIP_CHOOSE_DECOMPOSE_EQUIP));
  // Redraws the cells, so that their selection marks follow the picks.
  m_bag.refresh();
}

// Picks what it fits as long as there is room; a better bead that was picked by hand goes.
void LingZhuBagDecomposeUI::PickByQuality() {
  const ResDef::ColorQuality best = ChosenQuality(m_ddQuality);
  if (best == ResDef::ColorQuality::COLOR_NONE) m_picks.Clear();
  // With a chosen quality of 3, beads up to 3 are picked and a picked one of 4 is dropped.
  for (const net::CSLingZhuEntry& bead : m_beads) m_picks.Set(bead.GID, bead.Quality <= best);
  ShowPicks();
}

void LingZhuBagDecomposeUI::Decompose() {
  if (!m_picks.CheckAny()) return;
  net::CSLingZhuGongFengReq request;
  request.LingZhuList.assign(m_picks.Gids());
  // Runs when the request is refused or lost. Without it the flag would stay set and Reload would
  // pass over every later change; the reload also catches up on those missed during the wait.
  const auto followBag = [this] {
    m_isAwaitingAnswer = false;
    Reload();
  };
  // Set before the request leaves, so that a bag push ahead of the answer can't replace the beads
  // that are about to burn.
  m_isAwaitingAnswer = true;
  Ask(request,
      {this,
       [this](const net::CSLingZhuGongFengRes& answer) {
         ICommUI::ShowGetRewardUI(answer.BootyList, /*bShowExp=*/false);
         ILingQiUI::OnLingZhuDecomposeSuccess();
       }},
      {.onRefused = {this, [followBag](const net::ProtoResult&) { followBag(); }}, .onLost = {this, followBag}});
}

void LingZhuBagDecomposeUI::OnDecomposed() {
  m_isAwaitingAnswer = false;
  // The list is known only at run time, so it is added to a copy of the constant timing.
  FurnaceTiming timing = kBeadsBurn;
  timing.glowingList = m_scrollView;
  m_itemFurnace->Burn(
      timing, [this] { m_bag.refresh(); },
      [this] {
        // The burnt picks go first, then the new bag comes in, and only then does the quality
        // filter pick again, because it runs over m_beads.
        m_picks.Clear();
        FillBag();
        PickByQuality();
      });
}

}  // namespace TzGame
