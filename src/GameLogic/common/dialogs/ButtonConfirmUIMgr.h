// The questions that the player does not want to be asked again before the logout.
#pragma once

#include <set>

#include "GameLogic/ui/ConfirmParams.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ButtonConfirmUIMgr : public Singleton<ButtonConfirmUIMgr> {
 public:
  // True for a question that is skipped; its last button's action has then run.
  bool CheckSkip(const ButtonTipTitleConfirmUIParam& param) const;
  // An empty tag is ignored.
  void AddSkip(const std::string& tag);
  void OnRoleLogout() { m_skippedTags.clear(); }

 private:
  std::set<std::string> m_skippedTags;
};

}  // namespace TzGame
