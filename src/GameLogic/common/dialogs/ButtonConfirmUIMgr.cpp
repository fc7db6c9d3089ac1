/*
 * Finds skipped questions by tag and answers them with the last shown button, which is index 1 of
 * two.
 */
#include "GameLogic/common/dialogs/ButtonConfirmUIMgr.h"

namespace TzGame {

bool ButtonConfirmUIMgr::CheckSkip(const ButtonTipTitleConfirmUIParam& param) const {
  if (!m_skippedTags.contains(param.m_showOnceTag)) return false;
  param.m_arrBtnAction[param.ShownButtons() - 1]();
  return true;
}

void ButtonConfirmUIMgr::AddSkip(const std::string& tag) {
  if (!tag.empty()) m_skippedTags.insert(tag);
}

}  // namespace TzGame
