// The round icon that item cells show for a fragment, in place of their plain one.
#pragma once

#include "UI/common/Pieces.ui.h"

namespace TzGame {

class FragmentItemUI : public FragmentItemUI_tpl {
 public:
  void RefreshIcon(std::string_view spriteName) { m_imgIcon.sprite(spriteName); }
};

}  // namespace TzGame
