/*
 * Treats the index of a drop-down list as a quality, both for reading the choice and for colouring
 * its caption.
 */
#include "GameLogic/common/names/ChosenQuality.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameProto/rules/Qualities.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

using ResDef::ColorQuality;

ColorQuality ChosenQuality(const Engine::DropdownHandle& list) { return static_cast<ColorQuality>(list.value()); }

void PaintChosenQuality(const Engine::DropdownHandle& list) {
  list->Caption()->SetColor(UICommonCfg::GetQualityColor(ChosenQuality(list)));
}

std::vector<std::string> QualityFilterOptions(TextId none) {
  // The index is cast straight to a quality, so the entry for none must stay first and the rest
  // must follow the order of the enum's values.
  std::vector<std::string> options = {Tr(none)};
  for (const ColorQuality quality : ResDef::QualitiesUpTo(ColorQuality::COLOR_HONG))
    options.push_back(Tr(TextDefine::ID_LABEL_EQUIP_DOWN, UICommonCfg::GetColorName(quality)));
  return options;
}

}  // namespace TzGame
