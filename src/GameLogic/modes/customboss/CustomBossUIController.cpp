#include "GameLogic/modes/customboss/CustomBossUIController.h"

#include "GameLogic/modes/customboss/CustomBossResultUI.h"

namespace TzGame {

void CustomBossUIController::RegUIMessage() {
  ShowModeResultOn<CustomBossResultUI>(ResDef::ChapterType::CHAPTER_TYPE_CUSTOM_BOSS);
}

}  // namespace TzGame
