/*
 * Builds a window with two tabs, one listing the titles with their score ranges and one listing
 * the rules. Each page fills its list once, when it is created, from the title table or from the
 * rule text. The score is read from JingMaiSys during that fill, so the marked row shows the score
 * as it was then.
 */
#include "GameLogic/cultivation/jingmai/JingMaiRuleUI.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/CultivationTexts.h"

namespace TzGame {

void JingMaiScorePageItem::Fill(const ResDef::JingMaiChengHaoConfig& title) {
  m_textDuanwei.text(title.ChengHaoName);
  DUIUitl::SetGradientColor(m_textDuanwei.rect(), {.colorTop = UICommonCfg::ParseColor(title.TopColor),
                                                   .colorBottom = UICommonCfg::ParseColor(title.BottomColor),
                                                   .colorLeft = Color::White(),
                                                   .colorRight = Color::White()});
  // The arrow reaches through the handle, so an empty one has to be ruled out first.
  if (m_textDuanwei) m_textDuanwei->SetOutline(UICommonCfg::ParseColor(title.OutLineColor));
  m_textDesc.text(Tr(TextDefine::ID_LABEL_PVP_DUANWEI_SCORE1, title.MinScore, title.MaxScore));
  const uint32_t score = JingMaiSys::Instance().CurJingMaiScore();
  // Both ends count, as in GetCurChengHao. A score outside every range marks no row, though
  // GetCurChengHao would still give the last title.
  m_imgBG.sprite(title.MinScore <= score && score <= title.MaxScore ? "xj_bk_weidu" : "xj_bk_yidu");
}

void JingMaiScorePage::OnCreate() {
  m_rows.fill(*this, m_scrollTitles.content(), Table<ResDef::JingMaiChengHaoConfig>().All(),
              &JingMaiScorePageItem::Fill);
}

void JingMaiRulePage::OnCreate() {
  m_rules.fill(*this, m_scrollRules.content(), RulesIn(Tr(TextDefine::ID_LABEL_JINGMAI_RULE_CONTEN)), &RuleRow::Fill);
}

void JingMaiRuleUI::OnCreate() {
  enum Page { Titles = 1, Rules };
  m_btnClose.click([this] { Close(); });
  // The manager is built in place because it takes the window's nodes. Both pages are bound to it
  // before the tabs are made.
  SwitchPageMgr& pages = m_pages.emplace(m_tfTabNode, m_tfPageNode, *this);
  pages.BindChildPage<JingMaiScorePage>(Titles, TextDefine::ID_LABEL_JINGMAI_TAB_CHENGHAO);
  pages.BindChildPage<JingMaiRulePage>(Rules, TextDefine::ID_LABEL_JINGMAI_TAB_RULE);
  pages.CreatTab<SheetTab>(Titles, nullptr, CaptionWidth::AsAuthored);
}

}  // namespace TzGame
