/*
 * Takes the rewards from the fight's result, but the floor in the title from the cellar's data as
 * it stands when the window is filled.
 */
#include "GameLogic/modes/cellar/FiveElementCellarBossResultUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {

void FiveElementCellarBossResultUI::Fill(const net::CSFinChapterRes& result) {
  m_textCurrent.text(Tr(TextDefine::ID_LABEL_FIVE_ELEM_CELLAR_TITLE, FiveElementCellarDataMgr::Instance().CurLayer()));
  ShowRewards(result.BootyAwardList);
}

}  // namespace TzGame
