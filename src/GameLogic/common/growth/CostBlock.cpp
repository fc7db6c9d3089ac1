/*
 * Shows a cost as a row of cells, each with one material or currency and how much is held of it.
 * The public fills all go through FillAll, which splits the costs into m_things and hides the
 * extra texts, so a fill that wants the "or", the source or the note shows it after that call.
 * Redraw builds the cells from m_things alone. It also runs when the main player's equipment or
 * currency changes, so the held counts stay current without another fill.
 */
#include "GameLogic/common/growth/CostBlock.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"

namespace TzGame {
namespace {

constexpr float kWidestCostItem = 290;
constexpr float kRoomForOr = 46;
constexpr float kOrBelowNames = -17;  // beside the count, which is short

// Gives 0 for a currency without a row in the table.
uint32_t ItemOfCurrency(ResDef::CurrencyType currency) {
  const ResDef::CurrencyTypeConfig* row = ItemConfigMgr::Instance().GetCurrencyTypeCfg(currency);
  return row ? row->ItemId : 0;
}

// GetMoney doesn't tell these four.
uint32_t HeldOfCurrency(ResDef::CurrencyType currency) {
  using enum ResDef::CurrencyType;
  // These three come from their own systems and are answered before the role is asked for; the
  // others count as 0 while there is no role.
  if (currency == CURRENCY_XIUWEI) return HeroSateData::Instance().Data().XiuWei;
  if (currency == CURRENCY_MAILUO) return JingMaiSys::Instance().CurMaiLuo();
  if (currency == CURRENCY_LINGQI) return LingGenSysMgr::Instance().GetLingQiCount();
  if (!CurrentRole()) return 0;
  return currency == CURRENCY_SPIRIT_CRYSTAL ? CurrentRole()->HunLingJieJing() : CurrentRole()->GetMoney(currency);
}

}  // namespace

void CostItem::Fill(const Cost& cost) {
  const bool isMaterial = cost.itemId != 0;
  const uint32_t itemId = isMaterial ? cost.itemId : ItemOfCurrency(cost.currency);
  const uint32_t held = isMaterial ? ActorHelper::GetItemNum(itemId) : HeldOfCurrency(cost.currency);
  const BootyBaseShowData thing = BootyHelper::GetBaseShowData(itemId, 0, ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  m_itemReward.as<RewardItem>().InitItem(thing);
  // The tips get the count as it was when the cell was filled; a redraw binds the click anew with
  // the new one.
  m_itemReward.click([itemId, held] { EquipItem::SimpleClickFunc(itemId, {.activeCloseBtn = true}, 0, held); });
  m_textItemName.text(thing.ItemName);
  ShowCost(m_textItemNum, held, isMaterial ? cost.itemCount : cost.amount);
}

void CostBlock::OnCreate() {
  live([this] { Redraw(); }, IActorLogicEvent::OnMainPlayerEquipChange, IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void CostBlock::Fill(const Cost& cost, const std::string& source) {
  FillAll({cost});
  m_textSource.text(source);
  m_textSource.show(m_things.size() < 2);
}

// The mode is set on each call, so a later Fill, FillEither or FillNote brings hidden counts back.
void CostBlock::FillAll(const std::vector<Cost>& costs, CostCounts counts) {
  m_counts = counts;
  m_things.clear();
  for (const Cost& cost : costs) {
    // A cost of 3 of an item and 200 of a currency becomes two entries, since CostItem shows the
    // material alone when it gets both. An amount of 0 adds nothing.
    if (cost.itemId != 0) m_things.push_back(Cost::Item(cost.itemId, cost.itemCount));
    if (cost.amount != 0) m_things.push_back(Cost::Money(cost.currency, cost.amount));
  }
  m_textLabel.show(!m_things.empty());
  for (const TextHandle& extra : {m_textOr, m_textSource, m_textNote}) extra.show(false);
  Redraw();
}

void CostBlock::FillEither(const Cost& first, const Cost& second) {
  FillAll({first, second});
  m_textOr.show(m_things.size() == 2);
  // CellWidth divides by the number of things, so this comes after FillAll. In a row 600 wide two
  // cells get 290 each, and the word starts 290 - 46 = 244 from the row's left edge.
  m_textOr.rect()->SetAnchoredPosition({m_hlayCosts.rect()->OffsetMin().x + CellWidth() - kRoomForOr, kOrBelowNames});
}

void CostBlock::FillNote(const std::string& note) {
  FillAll({});
  m_textNote.show(true);
  m_textNote.text(note);
}

// The things share the row evenly up to the widest cell: in a row of 600, three get 200 each, but
// two get 290 and not 300.
float CostBlock::CellWidth() const {
  return std::min(m_hlayCosts.rect()->Width() / static_cast<float>(m_things.size()), kWidestCostItem);
}

void CostBlock::Redraw() {
  m_cells.fill(*this, m_hlayCosts, m_things, [this](CostItem& cell, const Cost& thing) {
    cell.transform()->SetExtent(Axis::Horizontal, CellWidth());
    cell.Fill(thing);
    // Read from the field, so a redraw by an event keeps the mode of the last fill.
    cell.m_textItemNum.show(m_counts == CostCounts::Shown);
  });
}

}  // namespace TzGame
