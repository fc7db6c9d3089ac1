// What a list shows while nothing is in it. Its words stand in the template that inserts it.
//
//   m_itemEmpty->ShowIf(friends.empty(), OpenSearch);
#pragma once

#include "UI/common/FeaturePieces.ui.h"

namespace TzGame {

class EmptyState : public EmptyState_tpl {
 public:
  // Without a way on there is no button.
  void ShowIf(bool isEmpty, const Delegate<void()>& wayOn = {}) {
    Show(isEmpty);
    m_btnGo.show(static_cast<bool>(wayOn));
    m_btnGo.click(wayOn);
  }
};

}  // namespace TzGame
