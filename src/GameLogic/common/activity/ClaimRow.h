// The row of a task or a tier: what it asks, how far the player is, its rewards, and the button that takes them.
#pragma once

#include "GameLogic/common/activity/Claiming.h"
#include "UI/common/ActivityPieces.ui.h"

namespace TzGame {

struct Claim {
  std::string title;
  net::CSBootyAwardList awards;
  ClaimState state = ClaimState::Open;
  // Without a goal no progress is shown.
  int64_t progress = 0;
  int64_t goal = 0;
  bool showsSurplus = false;  // "12/10" rather than "10/10"
  bool hidesProgressWhenTaken = false;

  Delegate<void()> take = {};
  // The button of an open row leads on by `go`. Without it the button is grey, and a tap does nothing but show
  // `refusal`, if there is one.
  Delegate<void()> go = {};
  std::string refusal = {};
  // In place of the button's usual word for this state.
  std::string label = {};
  // The chapter that opens the row; until then it has a lock in place of its button.
  std::string lockedUntil = {};
  // With it, a tap after the activity's end only says so. Else the server decides.
  ResDef::ActivityType activity{};
  TextId overTip = TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END;
};

// "登录江湖(1/1)", for a row without a goal.
std::string TitleWithProgress(const std::string& title, int64_t progress, int64_t goal);

class ClaimRow : public ClaimRow_tpl {
 public:
  void Fill(const Claim& claim);

 private:
  void OnCreate() override;
  void FillButtons(bool isOver);

  Claim m_claim;
};

}  // namespace TzGame
