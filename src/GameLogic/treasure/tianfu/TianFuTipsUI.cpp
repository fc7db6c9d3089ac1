/*
 * Shows one talent item and offers to level it up, wear it, take it off or refine it. Only its gid
 * is kept: Fill and the four action buttons look the item up again each time, so a click after it
 * is gone does nothing. An EquipPos of 0 means not worn, and that decides which buttons and which
 * amounts appear. Data, equipment and ZhenQi events run Fill again while the window is open.
 */
#include "GameLogic/treasure/tianfu/TianFuTipsUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/items/ItemTipsPanel.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameLogic/treasure/tianfu/TianFuRequests.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/net/TianFuPos.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

std::vector<EquipProTipItemParam> AttributesNow(const TianFuInfo& item) {
  const TianFuDataMgr& talents = TianFuDataMgr::Instance();
  // At the top the second list stays empty, so no level beyond MaxLv is looked up. With a MaxLv of
  // 10, level 9 is paired with level 10, and level 10 with nothing.
  const bool isAtTop = item.Level() >= item.MaxLv();
  return EquipProTipItemParam::OfLevel(
      talents.AttributesOf(item, item.Level()),
      isAtTop ? std::vector<ResDef::ResAttrImpactData>() : talents.AttributesOf(item, item.Level() + 1));
}

// A QiHun shows its bonuses instead.
std::vector<EquipProTipItemParam> AttributesAtTop(const TianFuInfo& item) {
  if (item.IsQiHun()) return {};
  return EquipProTipItemParam::OfLevel(TianFuDataMgr::Instance().AttributesOf(item, item.MaxLv()));
}

// The order of the checks picks the message: the item's own MaxLv comes first, then IsMaxLv, which
// can stop an item that is still below MaxLv. The request is for a single level and goes out only
// if the cost check passes.
void LevelUpOnce(const TianFuInfo& item) {
  if (item.Level() >= item.MaxLv()) return Tip(TextDefine::ID_LABEL_TIANFU_MAX_LIMIT_LV);
  if (item.IsMaxLv()) return Tip(TextDefine::ID_LABEL_TIANFU_MAX_LV);
  if (Cost::Money(item.GetCurrencyType(), item.GetUpLevelNeedNum()).Check()) UpLevelTianFu(item, 1);
}

}  // namespace

void TianFuTipsUI::OnCreate() {
  // Wraps an action so that it gets the item as it is at the click, not as it was when the window
  // was made. A null lookup skips the action.
  const auto act = [this](auto action) {
    return [this, action] {
      if (const TianFuInfo* item = TianFuDataMgr::Instance().GetTianFuInfo(m_gid)) action(*item);
    };
  };
  m_btnClose.click([this] { Close(); });
  m_btnWear.click(act([this](const TianFuInfo& item) { Wear(item); }));
  m_btnTiLian.click(act([this](const TianFuInfo& item) { AskToRefine(item); }));
  m_btnLevelUp.click(act(&LevelUpOnce));
  m_btnUnWear.click(act([this](const TianFuInfo& item) {
    UnWearTianFu(item);
    Close();
  }));
  AddUIEvent(IShopUI::UseItemSuccessRes, [this] { Close(); });
  live([this] { Fill(); }, ITianFuUI::UpdateTianFuData, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerQiYuanZhenQiChange, IActorLogicEvent::OnMainPlayerQiHunZhenQiChange);
}

void TianFuTipsUI::Init(uint32_t gid) {
  // Has to be stored before Fill, which finds the item by it.
  m_gid = gid;
  Fill();
}

void TianFuTipsUI::Fill() {
  const TianFuInfo* item = TianFuDataMgr::Instance().GetTianFuInfo(m_gid);
  if (item == nullptr) return;
  const bool isWorn = item->EquipPos() != 0;
  m_btnLevelUp.show(isWorn);
  m_btnUnWear.show(isWorn);
  m_btnWear.show(!isWorn);
  m_btnTiLian.show(!isWorn);
  FillPrice(*item);
  FillBonuses(*item);

  const BootyBaseShowData look = item->Look();
  m_itemPanel.m_itemEquipTemp.m_itemEquip.as<EquipItem>().RefreshData(look, 0);
  m_itemPanel.as<ItemTipsPanel>().Draw(
      {.name = look.ItemName,
       .quality = look.Quality,
       .facts = {Tr(TextDefine::ID_LABEL_EQUIP_PRO_TYPE, TianFuInfo::GetTianFuTypeName(item->DataType())),
                 Tr(TextDefine::ID_LABEL_TIANFU_LEVEL) + std::to_string(item->Level())},
       .power = static_cast<int>(TianFuDataMgr::Instance().GetFight(*item)),
       .baseAttrs = AttributesNow(*item),
       .extraAttrs = AttributesAtTop(*item),
       .description = look.Des});
}

void TianFuTipsUI::FillBonuses(const TianFuInfo& item) {
  m_goBonus.show(item.IsQiHun());
  m_bonuses.fill(*this, m_goBonus, item.Bonuses(), [](EquipProperty& line, const net::CSAddQiYuanAttrEntry& bonus) {
    // The rate is multiplied by 100 before it becomes text, so 0.05 is passed on as 5.
    line.ShowProperty(Tr(TextDefine::ID_LABEL_TIANFU_PRO_UP, TianFuInfo::GetQiYuanName(bonus.QiYuanType),
                         AttrHelper::ToSixDecimals(bonus.AddAttrRate * 100)));
    line.SetColor(UICommonCfg::GetQualityColor(bonus.Quality));
  });
}

// At the bottom, what is worn shows the price of its next level, and all else what refining brings.
void TianFuTipsUI::FillPrice(const TianFuInfo& item) {
  const bool isWorn = item.EquipPos() != 0;
  const uint32_t amount = isWorn ? item.GetUpLevelNeedNum() : item.GetTiLianGetNum();
  // An amount of 0 hides the whole block, be it a price or a yield. What is set below then stays
  // unseen.
  m_goRemain.show(amount != 0);
  m_textName.text(Tr(isWorn ? TextDefine::ID_LABEL_TIANFU_REMAIN : TextDefine::ID_LABEL_TIANFU_TILIAN_GET));
  m_imgIcon.sprite(UICommonCfg::GetCurrencyIconName(item.GetCurrencyType()));
  m_textValue.number(amount);
  // The block above is taken by the refining yield when the item isn't worn, so its level-up price
  // gets a place of its own. An item that yields 30 and needs 50 shows both; a worn one shows just
  // the 50, above.
  m_goNeed.show(!isWorn && item.GetUpLevelNeedNum() != 0);
  m_imgNeed.sprite(UICommonCfg::GetCurrencyIconName(item.GetCurrencyType()));
  m_textNeedNum.number(item.GetUpLevelNeedNum());
}

// A QiYuan takes the first free position; a QiHun replaces the one that is worn.
void TianFuTipsUI::Wear(const TianFuInfo& item) {
  // The QiHun case comes first because it has a fixed position and needs no free one. For a
  // QiYuan, lack of room is reported before the limit on its number. If the free list holds 3 and
  // 5, it goes to 3.
  const std::vector<uint32_t> free = TianFuDataMgr::Instance().GetRemainPosList();
  if (item.IsQiHun()) {
    WearTianFu(item, net::TianFuPos::kQiHun);
  } else if (free.empty()) {
    Tip(TextDefine::ID_LABEL_TIANFU_MAX_POS);
  } else if (TianFuDataMgr::Instance().IsMaxEquipNum(item)) {
    Tip(TextDefine::ID_LABEL_TIANFU_MAX_NUM);
  } else {
    WearTianFu(item, free.front());
  }
  // Closes in every case, also when a tip has just told that nothing was worn.
  Close();
}

void TianFuTipsUI::AskToRefine(const TianFuInfo& item) {
  const BootyBaseShowData look = item.Look();
  // Holds a copy of the item, because the answer can come after this call has returned. Close is
  // part of the callback, so the window goes only along with the request.
  const auto refine = [this, item] {
    RefineTianFu(item);
    Close();
  };
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_COMM_TIP),
               Tr(TextDefine::ID_LABEL_TIANFU_SURE_TILIAN, UICommonCfg::GetColorDesc(look.ItemName, look.Quality)),
               refine, {.skipTag = "TianFuTiLianReq", .align = TextPivotType::Center, .warns = true});
}

}  // namespace TzGame
