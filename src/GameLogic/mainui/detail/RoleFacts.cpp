/*
 * Turns ids and counts of a role into text for its card by looking up chapter, division and sect
 * rows. Division and sect fall back to translated words when the row is missing, while progress
 * returns nothing and leaves the choice to the caller.
 */
#include "GameLogic/mainui/detail/RoleFacts.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/modes/pvp/PvpConfigMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/MenPaiBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/MainUiTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame::RoleFacts {

std::optional<Progress> ProgressIn(int chapterId, int passedStages) {
  const ResDef::ChapterConfig* chapter = Table<ResDef::ChapterConfig>().Find(chapterId, kStoryDifficulty);
  if (chapter == nullptr) return std::nullopt;
  // Seven stages passed in a chapter of twelve give "7/12"; the count is printed as it comes,
  // without a cap.
  return Progress{chapter->Name, Format("{0}/{1}", passedStages, chapter->StageCount)};
}

std::string DivisionName(int divisionId) {
  const ResDef::PvpDivisionConfig* division = PvpConfigMgr::GetPvpDivisionCfgById(divisionId);
  return division ? division->Name : Tr(TextDefine::ID_LABEL_SETTING_NO_RANK);
}

std::string SectName(uint32_t sectId) {
  const ResDef::MenPaiBaseConfig* sect = Table<ResDef::MenPaiBaseConfig>().Find(sectId);
  return sect ? sect->Name : Tr(TextDefine::ID_LABEL_COMM_NONE);
}

}  // namespace TzGame::RoleFacts
