/*
 * Splits a rule text into paragraphs, fills a scrolling list with a row for each and fits the view
 * to them; two of the entries just look up a fixed text first.
 */
#include "GameLogic/common/rules/XiangYangRuleUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IXiangYangUI.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

constexpr float kTallestRules = 830;

}  // namespace

// The windows below hide their models meanwhile, which would be drawn over this one.
void XiangYangRuleUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  IXiangYangUI::OnXiangYangRuleUIShow();
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
}

// The counterpart of the event in OnCreate, sent however the window comes to its end.
void XiangYangRuleUI::OnDestroy() { IXiangYangUI::OnXiangYangRuleUIClose(); }

void XiangYangRuleUI::InitContent(const std::string& content) {
  m_rules.fill(*this, m_scrollRules.content(), RulesIn(content), &RuleRow::Fill);
  // Comes after the fill, since the view is fitted to the rows, with 830 as its limit.
  FitToContent(m_scrollRules, kTallestRules);
}

void XiangYangRuleUI::InitXiangYangRule() { InitContent(Tr(TextDefine::ID_LABEL_XY_RULE_CONTENT)); }

void XiangYangRuleUI::InitWorldBossRule() { InitContent(Tr(TextDefine::ID_LABEL_WORLD_BOSS_RULE_TIP)); }

}  // namespace TzGame
