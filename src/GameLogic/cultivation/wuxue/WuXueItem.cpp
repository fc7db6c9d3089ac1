/*
 * Shows one art as a row with its cost and buttons, and sends the requests to learn or raise it. A
 * refresh copies the art into m_info, and the taps bound once in OnCreate read that copy when they
 * fire, so the row can be reused for another art. Each tap checks the conditions again before it
 * sends. A flag then marks the row as waiting, because the result events do not say which art they
 * answer.
 */
#include "GameLogic/cultivation/wuxue/WuXueItem.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/cultivation/wuxue/WuXueConfigMgr.h"
#include "GameLogic/cultivation/wuxue/WuXueNetMgr.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/WuXueLevelUpType.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

// A percentage is cut to three decimals here.
void ShowBonusLine(EquipProperty& line, ResDef::ResAttrImpactData bonus) {
  // Five decimals of the fraction are three of the percentage: 0.0123456 becomes 1234.56, rounds
  // to 1235 and gives 0.01235, or 1.235%. The bonus is taken by value, so the caller's data keeps
  // its full precision.
  constexpr float kSteps = 100'000;
  if (AttrHelper::ShowsAsPercent(bonus.DataType, bonus.AddType))
    bonus.Value = std::round(bonus.Value * kSteps) / kSteps;
  line.ShowProperty(AttrHelper::NameOf(bonus.DataType) + WuXueConfigMgr::SignedValueOf(bonus));
}

template <class... Values>
void TellShortfall(TextId reason, const Values&... values) {
  // The translated text goes in as an argument and not as the pattern, so braces in it are not
  // read as places to fill.
  UISys::Mgr().ShowErrTips("{0}", Tr(reason, values...));
}

}  // namespace

void PlayStudySound(UIBase& row, bool isLearnt) {
  PlaySound(row, isLearnt ? SysEffectSoundID::SysSoundWuXueActive : SysEffectSoundID::SysSoundClick);
}

void WuXueItem::OnCreate() {
  m_btnActive.click([this] { OnClickActiveBtn(); });
  m_btnLevelUp.click([this] { OnClickLevelUpBtn(); });
  m_btnCost.click([this] { ShowItemDetailUI(); });
  m_itemIcon.click([this] { IWuXueUI::ShowWuXueDetailUI(m_info.WuXueID()); });
  AddUIEvent(IWuXueUI::WuXueActiveResult, [this](bool isLearnt) {
    if (std::exchange(m_awaitsStudy, false)) PlayStudySound(*this, isLearnt);
  });
  AddUIEvent(IWuXueUI::WuXueLvUpResult, [this](bool isRaised) {
    // The flag is cleared whatever the result, or a later answer to another row would be taken for
    // this one's. A success makes no sound here; the icon's PlayLevelUpEffect has its own.
    const bool isOwnAnswer = std::exchange(m_awaitsLevelUp, false);
    if (isOwnAnswer && !isRaised) PlaySound(*this, SysEffectSoundID::SysSoundClick);
  });
}

void WuXueItem::RefreshData(const WuXueInfo* info) {
  // The copy comes first because both steps below read m_info and not the argument.
  m_info = *info;
  ShowProperty(SlotMark::None);
  ShowWuXueState();
}

void WuXueItem::RefreshDataFromZhaoshi(const WuXueInfo& info, SlotMark mark) {
  m_info = info;
  ShowProperty(mark);
  // A row used for filling a slot shows neither buttons nor cost, so ShowWuXueState is not called.
  m_goState.show(false);
}

void WuXueItem::ShowProperty(SlotMark mark) {
  const ResDef::WuXueLevelUpConfig& level = m_info.LevelRow();
  m_itemIcon->Init(m_info, mark);
  m_textProName.text(m_info.NameWithLevel());
  m_itemForceCost.show(m_info.IsMove());
  m_itemForceCost.m_textForceCost.text(WuXueConfigMgr::CostMpOf(level));
  m_textSkill.show(m_info.IsMove());
  m_textSkill.text(WuXueConfigMgr::SkillDescOf(level));
  m_gridProperty.show(!m_info.IsMove());
  m_proList.fill(*this, m_gridProperty, WuXueConfigMgr::BonusesOf(level), ShowBonusLine, m_textProVal);
}

void WuXueItem::ShowWuXueState() {
  const bool isLearnt = m_info.IsActive();
  // Both states count only for a learnt art, and they exclude each other, since the top level asks
  // for no role level. A learnt art whose next level needs 30, with the role at 25, shows a grey
  // level-up button and the needed level, but no cost.
  const bool isAtTop = isLearnt && m_info.IsMaxLevel();
  const bool isRoleTooLow = isLearnt && m_info.IsRoleTooLow();
  m_btnActive.show(!isLearnt);
  m_btnActive.grey(!m_info.NextCost().IsMet());
  m_btnLevelUp.show(isLearnt && !isAtTop);
  m_btnLevelUp.grey(isRoleTooLow);
  m_goMaxLevel.show(isAtTop);
  m_textNeedLevel.show(isRoleTooLow);
  m_textNeedLevel.text(Tr(TextDefine::ID_LABEL_WUXUE_NEED_ROLE_LV, m_info.NeedRoleLevel()));
  // Hidden first, because ShowCostItemAndCount only ever shows it and leaves it alone when there
  // is neither an item nor gold to pay.
  m_btnCost.show(false);
  if (!isAtTop && !isRoleTooLow) ShowCostItemAndCount();
}

void WuXueItem::ShowCostItemAndCount() {
  const Cost cost = m_info.NextCost();
  if (cost.itemId != 0) {
    // The form depends on whether the bag covers the cost; the text sets the number held beside
    // the number needed.
    const auto form =
        cost.HasItem() ? TextDefine::ID_LABEL_WUXUE_ITEM_ENOUGH_RGB : TextDefine::ID_LABEL_WUXUE_ITEM_NOT_ENOUGH_RGB;
    m_textCost.text(Tr(form, ShortCount(ActorHelper::GetItemNum(cost.itemId)), cost.itemCount));
    const auto* goods = Table<ResDef::GoodsConfig>().Get(cost.itemId);
    if (goods != nullptr) m_imgCost.sprite(UICommonCfg::ItemCfgIconNameBySex(goods));
    m_btnCost.show(goods != nullptr);
  } else if (m_info.IsActive() && m_info.LevelRow().LevelUpType == ResDef::WuXueLevelUpType::CostGoldLevelUp) {
    m_textCost.text(Format(cost.HasMoney() ? "{0}" : "<color=#FF0000>{0}</color>", cost.amount));
    m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(cost.currency));
    m_btnCost.show(true);
  }
}

void WuXueItem::ShowItemDetailUI() const {
  const Cost cost = m_info.NextCost();
  // A JueXue opens the general item view. Other arts open the card that starts from the art's id
  // and finds the item by NextCost.
  if (m_info.Type() == ResDef::WuXueConfigType::JueXue) return EquipItem::SimpleClickFunc(cost.itemId);
  IWuXueUI::ShowWuXueItemDetailUI(m_info.WuXueID());
}

void WuXueItem::OnClickActiveBtn() {
  // The cost is worked out anew, because the bag may have changed since the button was last drawn.
  if (!m_info.NextCost().IsMet()) {
    TellShortfall(TextDefine::ID_LABEL_WUXUE_ROLE_ITEM_NOT_ENOUGH_ACTIVE);
    return PlaySound(*this, SysEffectSoundID::SysSoundClick);
  }
  m_awaitsStudy = true;
  WuXueNetMgr::Instance().StudyWuXueReq(m_info.WuXueID());
}

void WuXueItem::OnClickLevelUpBtn() {
  // CheckLevelUp has already told the player the reason or taken over with an offer, so only the
  // click sound is left to play.
  if (!CheckLevelUp()) return PlaySound(*this, SysEffectSoundID::SysSoundClick);
  m_awaitsLevelUp = true;
  WuXueNetMgr::Instance().UpWuXueLvReq(m_info.WuXueID());
}

// The role level is tested first, so that nobody is offered items for a level that is still closed
// to them.
bool WuXueItem::CheckLevelUp() const {
  if (m_info.IsRoleTooLow()) {
    TellShortfall(TextDefine::ID_LABEL_WUXUE_ROLE_LEVEL_NOT_ENOUGH, m_info.NeedRoleLevel());
    return false;
  }
  const Cost cost = m_info.NextCost();
  if (cost.HasItem()) return cost.Check();
  const QuickBuyItemData* offer = ShopDataMgr::Instance().GetQuickBuyItemData(cost.itemId);
  // The purchase is offered only if GetCanBuyCnt reaches the whole itemCount: with 10 needed, 10
  // passes and 9 goes on to the shortfall tip.
  if (offer != nullptr && offer->GetCanBuyCnt(cost.itemCount) >= cost.itemCount) {
    return ActorHelper::CheckItemEnough(cost.itemId, cost.itemCount, ActorHelper::QuickBuy::Offer);
  }
  TellShortfall(TextDefine::ID_LABEL_WUXUE_ROLE_ITEM_NOT_ENOUGH_LEVELUP);
  return false;
}

}  // namespace TzGame
