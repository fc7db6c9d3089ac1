/*
 * Gives feeding windows their shared pieces: the bar of points, the dialog that asks for qualities
 * and the effect of swallowing. The derived window decides when to call them and with what
 * numbers.
 */
#include "GameLogic/common/growth/FeedingWindow.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/ICommUI.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void FeedingWindow::ScriptGenerator(SceneObject& root) {
  FeedingWindow_tpl::ScriptGenerator(root);
  HideModelsBeneath(*this);
}

void FeedingWindow::ShowPoints(uint32_t points, std::optional<uint32_t> need) {
  // 30 points of 120 fill a quarter. The bar is full without a next step and from the needed
  // points on. A need of 0 ends there too, as no unsigned number is below it, so nothing is
  // divided by 0.
  const float share = need && points < *need ? static_cast<float>(points) / static_cast<float>(*need) : 1;
  m_itemPoints.m_imgFill.fill(share);
  m_itemPoints.m_textProgress.text(need ? Format("{0}/{1}", points, *need) : Tr(TextDefine::ID_LABEL_PET_MAX_QUALITY));
}

void FeedingWindow::AskForQualities(CommonChooseType type, TextId title, TextId hint,
                                    const Delegate<void(const std::vector<int>&)>& onChosen) {
  CommonChooseParam param;
  param.m_textName = Tr(title);
  param.m_textTip = Tr(hint);
  param.m_ChooseType = type;
  param.m_notChooseTips = title;
  param.OkBtnCb = onChosen;
  ICommUI::ShowCommonChooseUI(param);
}

void FeedingWindow::PlaySwallowing() {
  m_swallowing.Clear();
  m_swallowing.Show(*this, m_goRightEff, CommonEffectID::EffectPetSwallow);
}

}  // namespace TzGame
