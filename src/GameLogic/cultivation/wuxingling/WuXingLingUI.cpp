/*
 * Runs the token window: a ring of tokens, a fight value, a resonance grade and two tabs. A click
 * on a token raises an event, SelectToken stores the element, and Fill redraws everything, the
 * open page included. Pushes of token data and changes of bag or currency lead to the same Fill,
 * so the selection in m_selectType is the only state that the window keeps for itself.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingUI.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingPages.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/FiveElemTokenLevelConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {
namespace {

enum class TokenTab { Token, Bag };

// In the order of the element numbers, which count from 1, so element 1 takes index 0.
constexpr const char* kTokenIcons[] = {"icon_wxl_jin", "icon_wxl_mu", "icon_wxl_shui", "icon_wxl_huo", "icon_wxl_tu"};

}  // namespace

void WuXingLingElemItem::Fill(int element, bool isSelected) {
  // The role is not checked here; WuXingLingUI::Fill returns before this when there is none.
  const WuXingLingData& tokens = CurrentRole()->WuXingLingData();
  const int level = tokens.GetTokenLevel(element);
  const auto* row = Table<ResDef::FiveElemTokenLevelConfig>().Get(element, level);
  // The clamp keeps the index inside the array if the scene has more places than elements: a sixth
  // would reuse the fifth icon.
  m_imgIcon.sprite(kTokenIcons[std::clamp(element, 1, WuXingLingData::kElementCount) - 1]);
  m_imgIcon.alpha(level > 0 ? 1 : 0.55f);
  m_goSelect.show(isSelected);
  m_textLevel.text(Tr(TextDefine::ID_LABEL_COMM_LV_EN, level));
  m_textElemName.text(row ? row->Name : "");
  m_goRed.show(tokens.CheckWuXingLingTokenRed(element));
}

void WuXingLingUI::OnCreate() {
  HideModelsBeneath(*this);
  ShowHelp(TextDefine::ID_LABEL_WUXINGLING_UI_RULE_TEXT);
  ShowCurrencies();
  for (SceneObject* place : m_tfEquipPos->Children()) {
    m_tokens.push_back(CreateWidget<WuXingLingElemItem>(place));
    // The size after the push is the element number, so the order of the places in the scene
    // decides which token each one is. It is captured by value, as the size goes on growing.
    m_tokens.back()->click(
        [element = static_cast<int>(m_tokens.size())] { IWuXingLingUI::OnSelectWuXingToken(element); });
  }
  AddUIEvent(IWuXingLingUI::OnSelectWuXingToken, [this](int element) { SelectToken(element); });
  Pages().BindChildPage<WuXingLingUIBasePage>(TokenTab::Token, TextDefine::ID_LABEL_WUXINGLING_TAB_BASE_TEXT,
                                              "it_token");
  Pages().BindChildPage<WuXingLingUIBagPage>(TokenTab::Bag, TextDefine::ID_LABEL_WUXINGLING_TAB_BAG_TEXT, "fn_bag");
  ShowTabs(TokenTab::Token);
  // Comes last, because Fill needs the widgets and the pages made above.
  live([this] { Fill(); }, IWuXingLingUI::OnWuXingLingDataChange, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange);
}

void WuXingLingUI::SelectToken(int element) {
  m_selectType = element;
  Fill();
}

void WuXingLingUI::Fill() {
  if (!CurrentRole()) return;
  const WuXingLingData& tokens = CurrentRole()->WuXingLingData();
  int element = 0;
  for (const Ref<WuXingLingElemItem>& token : m_tokens) {
    ++element;
    token->Fill(element, element == m_selectType);
  }
  m_itemPower.m_textFight.number(tokens.FightVal());
  m_itemGrade.m_textInfo.text(Tr(TextDefine::ID_LABEL_WUXINGLING_UI_GONGMING_GRADE_TEXT, tokens.ResonanceLevel()));
  // The tab's mark speaks for the selected token only; the others show theirs on their own icons.
  Pages().SetTabRedNode(TokenTab::Token, tokens.CheckWuXingLingTokenRed(m_selectType));
  // The element is shared before the refresh, so that the page is redrawn for the new token and
  // not the previous one.
  Pages().SetShareParam(0, static_cast<uint32_t>(m_selectType));
  Pages().RefreshCurrentChildPage();
}

}  // namespace TzGame
