/*
 * Fills the celebration window from the role's own record of the costume. Init sets the sounds and
 * the closing tap, then ties Fill to UpdateFashionData, so that the window follows the role's
 * data. Fill shows the model or skin first, then the name and one joined list of attributes.
 */
#include "GameLogic/pet/fashion/FashionActiveUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/pet/fashion/FashionModel.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void FashionActiveUI::Init(uint32_t fashionId) {
  HideModelsBeneath(*this);
  PlaySound(*this, SysEffectSoundID::SysSoundPopFashionActiveUI);
  PlaySound(*this, SysEffectSoundID::SysSoundFashionActiveUILoop);  // until the window closes
  m_btnMask.click([this] { Close(); });
  live([this, fashionId] { Fill(fashionId); }, IFashionUI::UpdateFashionData);
}

void FashionActiveUI::Fill(uint32_t fashionId) {
  const FashionInfo* fashion = FindOwnFashion(fashionId);
  // While the role has no such costume the window stays as it is; a later update can still fill
  // it.
  if (fashion == nullptr) return;
  // This fails for an equipment skin when its slot holds no piece to show it on.
  if (!ShowFashion(*fashion, m_itemStand.m_itemModel.as<ModelView>(), m_itemFrame.as<EquipItem>())) return Close();
  m_textActiveName.text(fashion->FashionConfig().Name);
  std::vector<AttrStep> steps = AttrSteps(fashion->FashionUpQualityConfig().ImpactData);
  std::ranges::move(AttrSteps(fashion->FashionUpQualityConfig().InheritAttrList, {},
                              TwoWords(Tr(TextDefine::ID_LABEL_SPIRIT_INHERIT), Tr(TextDefine::ID_LABEL_SPIRIT_ROLE))),
                    std::back_inserter(steps));
  // Runs after the two lists are joined, so inherited attributes get the sign too: "120" becomes
  // "+120".
  for (AttrStep& step : steps) step.now = "+" + step.now;
  m_itemAttrs.show(!steps.empty());
  m_itemAttrs->Fill(steps);
}

}  // namespace TzGame
