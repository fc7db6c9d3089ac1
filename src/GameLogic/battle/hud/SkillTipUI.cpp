/*
 * Fills the tip from one library entry: a cell for its look, a text for its description. Init
 * looks the entry up itself, since an unknown id has to close the window instead of leaving it
 * open without content.
 */
#include "GameLogic/battle/hud/SkillTipUI.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/hud/LibrarySkillLook.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"

namespace TzGame {

void SkillTipUI::Init(int librarySkillId) {
  const auto* entry = SkillConfigMgr::Instance().GetRandomSkillLibraryConfigById(librarySkillId);
  if (entry == nullptr) {
    Close();
    return DLogger::EditorFatal("invalid random skill config: {0}", librarySkillId);
  }
  // The cell gets no tip of its own, or holding it would ask for this window again.
  m_itemSkill->RefreshData(librarySkillId, {.name = true, .quality = true});
  m_textDes.text(LibrarySkillLook::Of(*entry).description);
}

}  // namespace TzGame
