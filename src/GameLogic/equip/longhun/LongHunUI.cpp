/*
 * Runs the dragon-soul window: five gear slots, the dragon with its aura, the total power and
 * three tabs with red dots. OnCreate sets up buttons and tabs and registers Fill for the events
 * that can change what is shown. Fill then redraws the whole window from the role's data instead
 * of tracking single changes, and the gear slots pass a click on to the common item tips.
 */
#include "GameLogic/equip/longhun/LongHunUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/equip/longhun/LongHunUIBagPage.h"
#include "GameLogic/equip/longhun/LongHunUIBasePage.h"
#include "GameLogic/equip/longhun/LongHunUISkillPage.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameProto/ResDef/LongHunLvUpConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

CommonEffectID AuraOf(uint32_t effectId) {
  constexpr uint32_t kAuraCount = 7;
  // Effect ids count from 1: id 1 gives the first aura and 7 the one six further on, while 0 or 8
  // falls back to the first. This relies on the seven enum values being consecutive.
  const uint32_t step = effectId >= 1 && effectId <= kAuraCount ? effectId - 1 : 0;
  return static_cast<CommonEffectID>(static_cast<uint32_t>(CommonEffectID::EffectYuanShen1) + step);
}

}  // namespace

void LongHunUIEquipItem::UpdateItem(const LongHunInfo& piece) {
  constexpr int kTipsY = -100;
  const bool isEmpty = piece.ItemGID() == 0;
  m_goNoEquip.show(isEmpty);
  m_itemEquip->RefreshDataByLongHunInfo(isEmpty ? nullptr : &piece, PinJieBadge::Show, QualityFrame::Round);
  m_itemEquip->SetTextNumString(Tr(TextDefine::ID_LABEL_EQUIP_LEVEL, piece.Level()));
  // Needs a current role; Fill has made sure of one before it updates the slots.
  m_goUpTip.show(CurrentRole()->LongHunData().CheckCanStronger(piece));
  // The piece is captured by value, so the click does not depend on the slot data that later
  // pushes overwrite.
  click([piece, isEmpty] {
    if (isEmpty) return;
    // Captures are const inside the lambda, so a local copy supplies an object that can be passed
    // by a non-const pointer.
    LongHunInfo shown = piece;
    EquipItem::CommonClickFunc(&shown, {.yOffset = kTipsY, .activeLock = true, .showBtn = true});
  });
}

void LongHunUI::OnCreate() {
  using enum TopDisplayItemType;
  HideModelsBeneath(*this);
  ShowHelp(TextDefine::ID_LABEL_LONG_HUN_UI_HELP_CONTENT);
  ShowCurrencies({TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_LONG_SHI});
  // The tabs must be bound before Fill runs, since it sets their red dots by page.
  CreateTabs();

  // Read once when the window is created; Fill updates just the red dot of this button.
  m_btnTask.show(FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_LONGHUN_TASK));
  m_btnTask.click([] { ILongHunUI::ShowLongHunZhiBaoUI(); });
  m_btnSuit.click([] { ILongHunUI::ShowLongHunQualitySuitUI(); });
  m_btnGetEquip.click([this] {
    Close();
    HomePages::Choose(GameMainButton::BtnShop);
  });
  // The dots and upgrade marks depend on more than the gear, so the role's currency, level and
  // ordinary equipment also trigger a redraw.
  live([this] { Fill(); }, ILongHunUI::PlayerLongHunDataChange, ILongHunUI::OnLongHunSkillDataChange,
       ILongHunUI::OnLongHunTaskDataChange, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerLevelChange);
}

void LongHunUI::CreateTabs() {
  using enum LongHunUITabType;
  Pages().BindChildPage<LongHunUIBasePage>(TYPE_BASE, TextDefine::ID_LABEL_LONG_HUN_BASIC, "pet_dragon");
  Pages().BindChildPage<LongHunUIBagPage>(TYPE_BAG, TextDefine::ID_LABEL_LONG_HUN_BAG, "fn_bag");
  Pages().BindChildPage<LongHunUISkillPage>(TYPE_SKILL, TextDefine::ID_LABEL_LONG_HUN_UI_TAB_SKILL, "it_thunder");
  ShowTabs(TYPE_BASE, [](PageId tab) {
    // True keeps the tab shut. Just the skill tab can be shut, and the function check asks for a
    // tip to explain it.
    return tab.value == PageId(TYPE_SKILL).value &&
           !FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_LONGHUN_SKILL, ShowTip::Yes);
  });
}

void LongHunUI::Fill() {
  using enum LongHunUITabType;
  if (!CurrentRole()) return;
  const PlayerLongHunData& soul = CurrentRole()->LongHunData();
  // The iterator moves along with the widgets, so the order of the list must match the order of
  // the slots, and Slots must hold at least five entries.
  auto piece = soul.Slots().begin();
  for (const auto& slot : {m_itemEquip1, m_itemEquip2, m_itemEquip3, m_itemEquip4, m_itemEquip5})
    slot->UpdateItem(*piece++);
  m_itemPower.m_textFight.number(soul.GetTotalFight());
  FillDragon();

  m_btnTask.m_goRed.show(soul.CheckTaskCanTake());
  // A dot joins the reasons found on one page: here a breakthrough or a level-up is enough.
  Pages().SetTabRedNode(TYPE_BASE, soul.CheckLongHunCanBreak() || soul.CheckLongHunCanUpLv());
  Pages().SetTabRedNode(TYPE_BAG, soul.CheckCanEquip() || soul.CheckCanExchange());
  Pages().SetTabRedNode(TYPE_SKILL, soul.CheckCanUpSkillLv());
}

void LongHunUI::FillDragon() {
  const ResDef::LongHunLvUpConfig* level = CurrentRole()->LongHunData().LevelRow();
  // Without a row for the level, the model and the aura stay as they were.
  if (level == nullptr) return;
  m_itemStand.m_itemModel->ShowModel(level->ModelID);
  m_aura.Show(*this, m_tfYuanShenEffectNode, AuraOf(level->EffectID));
}

}  // namespace TzGame
