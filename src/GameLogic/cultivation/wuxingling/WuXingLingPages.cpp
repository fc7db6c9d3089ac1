/*
 * Fills the two pages of the token window. The base page looks up the level row of one token and
 * the row after it, and draws the step, attributes, cost and button from that pair; a missing next
 * row means the highest level. It ends with the resonance block, which depends on all tokens and
 * not on the chosen one. The bag page lists the five-element goods and opens their tips on a
 * click.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingPages.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/items/EquipPropertyTipsUI.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingCfgMgr.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingNetMgr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/FiveElemTokenLevelConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

// Activation is tested first, so a step from level 0 bears that name even if BreachLevel rises
// with it. Otherwise a rise in BreachLevel, say from 1 to 2, gives the TUPO name, and an equal one
// the plain level-up name.
TextId NameOfTokenStep(const ResDef::FiveElemTokenLevelConfig& now, const ResDef::FiveElemTokenLevelConfig& next) {
  if (now.Level == 0) return TextDefine::ID_LABEL_WUXINGLING_UI_BTN_NAME_ACTIVE;
  return next.BreachLevel > now.BreachLevel ? TextDefine::ID_LABEL_WUXINGLING_UI_BTN_NAME_TUPO
                                            : TextDefine::ID_LABEL_WUXINGLING_UI_BTN_NAME_UPLEVEL;
}

// Null gives an empty headline, which is what the next level's side gets at the highest level.
std::string TokenHeadline(const ResDef::FiveElemTokenLevelConfig* row) {
  return row ? Format("{0} {1}", row->Name, Tr(TextDefine::ID_LABEL_WUXUE_LEVEL, row->Level)) : std::string();
}

// With their buttons, by which chips are joined.
void OpenTokenGoodsTips(const GoodsInfo& item) {
  EquipPropertyTipsUI* tips = UISys::Mgr().ShowWindow<EquipPropertyTipsUI>();
  if (tips == nullptr) return;
  tips->Init(item, {.showBtn = true});
  tips->SetPosY(-90);
}

}  // namespace

void WuXingLingUIBasePage::ShowUnit(uint32_t element) {
  if (!CurrentRole()) return;
  const WuXingLingData& tokens = CurrentRole()->WuXingLingData();
  const int type = static_cast<int>(element);
  // A token that is not activated has level 0, so the table needs a row for level 0 too, or the
  // page is left as it was.
  const auto* now = Table<ResDef::FiveElemTokenLevelConfig>().Get(type, tokens.GetTokenLevel(type));
  if (now == nullptr) return;
  const auto* next = Table<ResDef::FiveElemTokenLevelConfig>().Find(type, now->Level + 1);

  m_itemStep->Fill(TokenHeadline(now), TokenHeadline(next));
  m_itemAttrs->Fill(next ? AttrSteps(WithNewAttributes(now->AttrList, next->AttrList), next->AttrList)
                         : AttrSteps(now->AttrList));
  // The cost stands in the row being left, not the one being reached; CheckWuXingLingTokenRed
  // reads it from the same row, so mark and price agree.
  next ? m_itemCost->Fill(Cost::Of(*now)) : m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL));
  m_btnUpLevel.show(next != nullptr);
  if (next != nullptr) m_btnUpLevel.m_textName.text(Tr(NameOfTokenStep(*now, *next)));
  m_btnUpLevel.m_goRed.show(tokens.CheckWuXingLingTokenRed(type));
  // The request carries only the element. The page changes when the new level has been pushed, not
  // on the click.
  m_btnUpLevel.click([type] { WuXingLingNetMgr::Instance().ReqFiveElemTokenUpLevel(type); });
  ShowGongMing(tokens.ResonanceLevel());
}

// Before the first level, that one is shown as the goal.
void WuXingLingUIBasePage::ShowGongMing(int reachedLevel) {
  m_btnXiangQing.click([] { IWuXingLingUI::ShowWuXingLingGongMingInfoUI(); });
  const int firstLevel = WuXingLingCfgMgr::MinGongMingLv();
  // The larger of the two picks the level to show. If the first level is 2, a role at 0 sees level
  // 2 under the "next" title, and a role at 3 sees level 3 under the "current" title with the
  // token level it asks for.
  const auto* shown = Table<ResDef::FiveElemResonanceConfig>().Find(std::max(reachedLevel, firstLevel));
  m_goGongMing.show(shown != nullptr);
  if (shown == nullptr) return;
  m_textGongMingTitle.text(reachedLevel < firstLevel
                               ? Tr(TextDefine::ID_LABEL_WUXINGLING_UI_GONGMING_TITLE_NEXT_TEXT, firstLevel)
                               : Tr(TextDefine::ID_LABEL_WUXINGLING_UI_GONGLING_TITLE_CUR_TEXT, shown->MinTokenLevel));
  m_textGongMingAttr.text(WuXingLingCfgMgr::EffectText(*shown));
}

void WuXingLingUIBagPage::OnCreate() {
  live([this] { Fill(); }, IActorLogicEvent::OnMainPlayerEquipChange);
}

void WuXingLingUIBagPage::Fill() {
  if (!CurrentRole()) return;
  const GoodsList goods =
      CurrentRole()->EquipData().GetInfosByFuncType(ResDef::GoodsFuncType::GOODS_FUNCTYPE_FIVE_ELEM_TOKEN);
  m_itemEmpty->ShowIf(goods.empty());
  m_itemPlaces->ShowBehind(goods.size());
  m_bag.fill(*this, m_scrollEquip, goods, [this](BagEquipItem& cell, const GoodsInfoPtr& item) {
    cell.Init(*item, m_scrollEquip);
    // The pointer is captured by value, because the list it comes from is local to Fill and gone
    // by the time of a click.
    cell.click([item] { OpenTokenGoodsTips(*item); });
  });
}

}  // namespace TzGame
