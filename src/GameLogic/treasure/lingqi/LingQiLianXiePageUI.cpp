/*
 * Shows the bead link that an artefact has reached on one card and the following link on another.
 * ShowUnit picks the two steps by the ids in the artefact's entry. Each card then looks for the
 * step of the same level and next quality, and StepsOf sets the two side by side, row by row.
 * Before any link is reached, the first card gives the condition instead.
 */
#include "GameLogic/treasure/lingqi/LingQiLianXiePageUI.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiConfigMgr.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameProto/ResDef/LingZhuLianXieConfig.h"
#include "GameProto/Table.h"
#include "GameProto/rules/Qualities.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/TreasureTexts.h"

namespace TzGame {
namespace {

using ResDef::LingZhuLianXieConfig;

// The step shown as next while the artefact has none.
constexpr uint32_t kFirstLink = 1;

// Attributes are compared place by place.
std::vector<AttrStep> StepsOf(const LingZhuLianXieConfig& step, const LingZhuLianXieConfig* better) {
  // This is a copy, so the changes below don't touch the table.
  auto next = better ? better->AttrList : step.AttrList;
  for (size_t i = 0; i < next.size(); ++i) {
    // Where the types differ, the present value stands on both sides. With attack 10 and health
    // 100 against attack 15 and defence 5, `next` becomes attack 15 and health 100, so no row sets
    // health against defence.
    if (next[i].DataType != step.AttrList[i].DataType) next[i] = step.AttrList[i];
  }
  std::vector<AttrStep> steps = better ? AttrSteps(step.AttrList, next) : AttrSteps(step.AttrList);
  // The ratio is no entry of AttrList, so it gets a row of its own at the end; its next value
  // stays blank without a better step.
  steps.push_back({.name = Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_INHERIT_ATTR),
                   .now = AttrHelper::ValueText(step.LingQiAttrRatio, /*isPercent=*/true),
                   .next = better ? AttrHelper::ValueText(better->LingQiAttrRatio, /*isPercent=*/true) : "",
                   .icon = "lq_link"});
  return steps;
}

}  // namespace

void LianXieQuality::Fill(ResDef::ColorQuality quality) {
  m_imgFrame.sprite(UICommonCfg::GetItemQualityImgName(quality));
  m_textName.text(UICommonCfg::GetColorName(quality));
  DUIUitl::SetGradientColor(m_textName.rect(), {.colorTop = UICommonCfg::GetQualityColor(quality, ColorEnd::Top),
                                                .colorBottom = UICommonCfg::GetQualityColor(quality, ColorEnd::Bottom),
                                                .colorLeft = Color::White(),
                                                .colorRight = Color::White()});
}

void LianXieCard::Fill(const std::string& title, const LingZhuLianXieConfig& step) {
  // Null when the table has no step of this level with the next quality. The arrow and the second
  // quality are then hidden, and the rows show present values only.
  const LingZhuLianXieConfig* better =
      LingQiConfigMgr::Instance().GetLingZhuLianXieConfig(step.NeedLingZhuLv, ResDef::NextQuality(step.NeedLingZhuQua));
  m_goLink.show(true);
  m_goCondition.show(false);
  m_textTitle.text(title);
  m_itemQuality->Fill(step.NeedLingZhuQua);
  m_goArrow.show(better != nullptr);
  m_itemBetter.show(better != nullptr);
  if (better) m_itemBetter->Fill(better->NeedLingZhuQua);
  m_rows.fill(*this, m_tfRows, StepsOf(step, better), &LingZhuAttrRow::Fill);
}

// Fill and FillCondition each set both groups, because the same card can change from one to the
// other when another artefact is shown.
void LianXieCard::FillCondition(const std::string& title, const std::string& condition) {
  m_goLink.show(false);
  m_goCondition.show(true);
  m_textTitle.text(title);
  m_textCondition.text(condition);
}

void LingQiLianXiePageUI::OnCreate() {
  m_btnJueXingTip.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_TIP)); });
}

void LingQiLianXiePageUI::ShowUnit(uint32_t lingQiId) {
  const net::CSLingQiEntry* lingQi = CurrentRole()->LingQiData().GetLingQiInfo(lingQiId);
  const Table<LingZhuLianXieConfig> steps;
  // There is no current link if the artefact isn't active, if its LianXieID is 0, or if the table
  // lacks that row.
  const auto* current = lingQi && lingQi->LianXieID != 0 ? steps.Get(lingQi->LianXieID) : nullptr;
  if (current) {
    m_itemCur->Fill(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_CUR_ATTR_TITLE, current->NeedLingZhuLv), *current);
  } else {
    m_itemCur->FillCondition(Tr(TextDefine::ID_LABEL_BIANSHEN_NOT_ACTIVE),
                             Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_ACTIVE_TIP));
  }
  // `current` is set only when lingQi is, so lingQi can be read here. A NextLianXieID of 0 means
  // that no link follows, and the second card is hidden.
  const uint32_t nextId = current ? lingQi->NextLianXieID : kFirstLink;
  const auto* next = nextId != 0 ? steps.Get(nextId) : nullptr;
  m_itemNext.show(next != nullptr);
  if (next) m_itemNext->Fill(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_NEXT_ATTR_TITLE, next->NeedLingZhuLv), *next);
}

}  // namespace TzGame
