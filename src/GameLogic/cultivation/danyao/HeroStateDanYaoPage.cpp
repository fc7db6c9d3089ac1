/*
 * Fills the pill page and acts on its taps. Pill rows come from the config table, while eaten
 * counts, attribute totals and the question whether a pill can be eaten come from DanYaoDataMgr.
 * The page changes none of these itself: a tap sends a request through DanYaoNetMgr, and
 * RefreshDanYaoPage runs Fill over the whole page again.
 */
#include "GameLogic/cultivation/danyao/HeroStateDanYaoPage.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/cultivation/danyao/DanYaoConfigMgr.h"
#include "GameLogic/cultivation/danyao/DanYaoDataMgr.h"
#include "GameLogic/cultivation/danyao/DanYaoNetMgr.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr float kTallestTotals = 108;

// A grade outside 2 to 6, such as 1, falls back to the green background.
const char* GetBgQuali(uint32_t pinJie) {
  switch (pinJie) {
    case 2: return "zb_bk_tips_blue";
    case 3: return "zb_bk_tips_zise";
    case 4: return "zb_bk_tips_orange";
    case 5: return "zb_bk_tips_red";
    case 6: return "zb_bk_tips_caise";
    default: return "zb_bk_tips_green";
  }
}

// The rate is a fraction, so 0.05 becomes 5. Without a tier the text is made from 0.
std::string PercentOfTier(const ResDef::SameDanYaoAttrAddConfig* tier) {
  return GeneralText(tier ? tier->AddRate[0] * 100 : 0);
}

// What the eaten ones give without their tier, and in a last line the tier's extra.
std::vector<std::string> BonusLinesOf(const ResDef::DanYaoConfig& pill, uint32_t useCnt) {
  std::vector<std::string> lines;
  for (const ResDef::ResAttrImpactData& bonus : pill.AttrList) {
    // Type 0 marks an unused slot of the row.
    if (bonus.DataType == 0) continue;
    // The total grows linearly with the eaten count: 2.5 each and 4 eaten make 10. With none eaten
    // the lines still appear, at +0.
    const float total = bonus.Value * static_cast<float>(useCnt);
    const std::string value = AttrHelper::ShowsAsPercent(bonus.DataType, bonus.AddType)
                                  ? Format("{0:P}", total)
                                  : AttrHelper::ValueText(total, /*isPercent=*/false);
    lines.push_back(
        Format("<color=#536361>{0}</color><color=#2a9615> +{1}</color>", AttrHelper::NameOf(bonus.DataType), value));
  }
  // A pill without attributes gets no tier line either, so its list stays empty.
  if (lines.empty()) return lines;
  lines.push_back(
      Format(pill.EffectName, PercentOfTier(DanYaoConfigMgr::GetSameDanYaoAttrAddCfg(pill.DanYaoItemID, useCnt))));
  return lines;
}

// Decides at the moment of the tap, as the held count and the limit may have changed since the
// card was filled.
void EatOrExplain(uint32_t itemId) {
  const int held = CurrentRole()->GetItemCountByItemId(itemId);
  if (!DanYaoDataMgr::Instance().CheckCanEatingById(itemId)) {
    // The count passed on is at least 1, even when the player holds none.
    return EquipItem::SimpleClickFunc(itemId, {}, /*level=*/0, std::max(held, 1));
  }
  // Asks for the whole held stack and leaves the cut at the limit to the server.
  DanYaoNetMgr::Instance().DanYaoUseItemReq(itemId, held);
}

}  // namespace

void HeroStateDanYaoItem::Init(const ResDef::DanYaoConfig& pill) {
  const uint32_t itemId = pill.DanYaoItemID;
  const uint32_t useCnt = DanYaoDataMgr::Instance().GetDanYaoUseCnt(itemId);
  const uint32_t limit = DanYaoConfigMgr::GetDanYaoItemLimitCnt(itemId, CurrentRole()->Level());
  // Null when no further tier follows; the description is then filled with 0 for both the count
  // and the rate.
  const auto* goal = DanYaoConfigMgr::GetNextTier(itemId, useCnt);

  m_imgBgQuality.sprite(GetBgQuali(pill.PinJie));
  m_itemReward.as<RewardItem>().InitItem(itemId, CurrentRole()->GetItemCountByItemId(itemId),
                                         ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  m_textName.text(pill.Name);
  m_textDes.text(Format(pill.Desc, goal ? goal->UseCnt : 0, PercentOfTier(goal)));
  // A limit of 0 would divide by zero, so the bar stays empty then. 3 eaten of 12 fill a quarter.
  m_itemProgress.m_imgFill.fill(limit != 0 ? static_cast<float>(useCnt) / static_cast<float>(limit) : 0);
  m_itemProgress.m_textProgress.text(Format("{0}/{1}", useCnt, limit));
  m_proList.fill(*this, m_gridBonuses, BonusLinesOf(pill, useCnt), &EquipProperty::ShowProperty, m_textAttrVal);
  m_goBonuses.alpha(useCnt != 0 ? 1 : 0.45f);
  m_goCanEat.show(DanYaoDataMgr::Instance().CheckCanEatingById(itemId));
  // Keeps the id by value, so the handler does not depend on the row reference.
  click([itemId] { EatOrExplain(itemId); });
}

void HeroStateDanYaoPage::OnCreate() {
  m_btnEatAll.click([] {
    if (DanYaoDataMgr::Instance().CheckCanEating()) DanYaoNetMgr::Instance().DanYaoUseAllReq();
  });
  live([this] { Fill(); }, IHeroStateUI::RefreshDanYaoPage);
}

void HeroStateDanYaoPage::Fill() {
  const auto showTotal = [](EquipDesItem& line, const ResDef::ResAttrImpactData& total) { line.Init(total); };
  m_totals.fill(*this, m_gridTotals, DanYaoDataMgr::Instance().GetAttrDict(), showTotal, m_itemTotal);
  // Exactly one of the hint and the list is visible.
  m_textNoneEaten.show(m_totals.empty());
  m_scrollTotals.show(!m_totals.empty());
  FitToContent(m_scrollTotals, kTallestTotals);
  m_cards.fill(*this, m_scrollPills, Table<ResDef::DanYaoConfig>().All(), &HeroStateDanYaoItem::Init);
  // Each refill takes the list back to its start, wherever the player had scrolled.
  m_cards.toStart();
  m_btnEatAll.m_goRed.show(DanYaoDataMgr::Instance().CheckCanEating());
  m_btnEatAll.grey(!DanYaoDataMgr::Instance().CheckCanEating());
}

}  // namespace TzGame
