// What a caller fills in for ICommUI::ShowCommonChooseUI, the dialog in which the player ticks qualities.
#pragma once

#include <string>
#include <vector>

#include "GameProto/TextId.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

// The names are part of the saved data.
NAMED_ENUM(CommonChooseType, int, NoneType, ChoosePet, ChooseQiYuan, ChooseFaBaoHunLing);

struct CommonChooseParam {
  std::string m_textName;  // the title
  std::string m_textTip;   // beside the OK button
  CommonChooseType m_ChooseType{};
  // Gets the qualities in the order in which they were ticked; there is one at least.
  Delegate<void(const std::vector<int>& qualities)> OkBtnCb;
  TextId m_notChooseTips{};
};

}  // namespace TzGame
