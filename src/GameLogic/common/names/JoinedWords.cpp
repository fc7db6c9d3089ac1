/*
 * Joins names through localized patterns, so that order and spacing can differ by language.
 */
#include "GameLogic/common/names/JoinedWords.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

std::string TitledName(const std::string& title, const std::string& name) {
  return Tr(TextDefine::ID_LABEL_PET_PET_NAME, title, name);
}

std::string TwoWords(const std::string& first, const std::string& second) {
  // Without a first word the pattern is skipped, so no stray separator remains.
  return first.empty() ? second : Tr(TextDefine::ID_LABEL_HEROSTATE_JINGJIE_NAME_TIP, first, second);
}

std::string CountedName(std::string_view name, int64_t count) {
  // The two patterns differ only in the space: "Ore" and 3 give "Orex3" or "Ore x3".
  return Format(LocalizationManager::Pattern("{0}x{1}", "{0} x{1}"), name, count);
}

}  // namespace TzGame
