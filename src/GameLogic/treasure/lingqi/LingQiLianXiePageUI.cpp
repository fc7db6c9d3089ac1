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

namespace TzGame {
namespace {

using ResDef::LingZhuLianXieConfig;

constexpr uint32_t kFirstLink = 1;

void PaintQuality(const TextHandle& label, uint32_t quality) {
  const auto colour = static_cast<ResDef::ColorQuality>(quality);
  label.text(UICommonCfg::GetColorName(colour));
  DUIUitl::SetGradientColor(label.rect(), {.colorTop = UICommonCfg::GetQualityColor(colour, ColorEnd::Top),
                                           .colorBottom = UICommonCfg::GetQualityColor(colour, ColorEnd::Bottom),
                                           .colorLeft = Color::White(),
                                           .colorRight = Color::White()});
}

AttrStep StepOf(const std::string& name, float now, float next, bool isPercent) {
  AttrStep step{.name = name, .now = AttrHelper::ValueText(now, isPercent)};
  if (next > now) step.next = AttrHelper::ValueText(next, isPercent);
  return step;
}

// Attributes are compared place by place.
std::vector<AttrStep> StepsOf(const LingZhuLianXieConfig& step, const LingZhuLianXieConfig* better) {
  std::vector<AttrStep> steps;
  for (size_t i = 0; i < step.AttrList.size(); ++i) {
    const ResDef::ResAttrImpactData& now = step.AttrList[i];
    if (now.DataType == 0) continue;
    const bool isComparable = better && better->AttrList[i].DataType == now.DataType;
    steps.push_back(StepOf(AttrHelper::NameOf(now.DataType), now.Value, isComparable ? better->AttrList[i].Value : 0,
                           AttrHelper::ShowsAsPercent(now.DataType, now.AddType)));
  }
  steps.push_back(StepOf(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_INHERIT_ATTR), step.LingQiAttrRatio,
                         better ? better->LingQiAttrRatio : 0, /*isPercent=*/true));
  return steps;
}

}  // namespace

void LianXieRow::Fill(const AttrStep& step) {
  m_textName.text(step.name);
  m_textVal.text(step.now);
  m_goArrow.show(!step.next.empty());
  m_textUp.text(step.next);
}

void LianXieCard::Fill(const std::string& title, const LingZhuLianXieConfig& step) {
  const LingZhuLianXieConfig* better =
      LingQiConfigMgr::Instance().GetLingZhuLianXieConfig(step.NeedLingZhuLv, step.NeedLingZhuQua + 1);
  ShowLink(true);
  m_textTitle.text(title);
  PaintQuality(m_textQuality, step.NeedLingZhuQua);
  m_goNextQuality.show(better != nullptr);
  if (better) PaintQuality(m_textNextQuality, better->NeedLingZhuQua);
  m_rows.fill(*this, m_tfRows, StepsOf(step, better), &LianXieRow::Fill);
}

void LianXieCard::FillCondition(const std::string& condition) {
  ShowLink(false);
  m_textCondition.text(condition);
  m_rows.resize(*this, m_tfRows, 0);
}

void LianXieCard::ShowLink(bool isReached) {
  m_textTitle.show(isReached);
  m_goQuality.show(isReached);
  m_textNoLink.show(!isReached);
  m_goCondition.show(!isReached);
}

void LingQiLianXiePageUI::OnCreate() {
  m_btnJueXingTip.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_TIP)); });
}

void LingQiLianXiePageUI::ShowUnit(uint32_t lingQiId) {
  const net::CSLingQiEntry* lingQi = CurrentRole()->LingQiData().GetLingQiInfo(lingQiId);
  const Table<LingZhuLianXieConfig> steps;
  const auto* current = lingQi && lingQi->LianXieID != 0 ? steps.Get(lingQi->LianXieID) : nullptr;
  if (current) {
    m_itemCur->Fill(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_CUR_ATTR_TITLE, current->NeedLingZhuLv), *current);
  } else {
    m_itemCur->FillCondition(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_ACTIVE_TIP));
  }
  const uint32_t nextId = current ? lingQi->NextLianXieID : kFirstLink;
  const auto* next = nextId != 0 ? steps.Get(nextId) : nullptr;
  m_itemNext.show(next != nullptr);
  m_goTop.show(next == nullptr);
  if (next) m_itemNext->Fill(Tr(TextDefine::ID_LABEL_LINGQI_LIANCXIE_NEXT_ATTR_TITLE, next->NeedLingZhuLv), *next);
}

}  // namespace TzGame
