// The base of a window that offers one bundle for one deed: a first recharge, a review, binding the account. Its
// template is a copy with its own prize and words, `window FirstChargeUI =BundleWindow base=BundleWindow`.
//
//   Fill({.awards = gift.Awards(), .state = gift.State(), .go = OpenRecharge, .take = TakeGift});
#pragma once

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/RewardStrip.h"

namespace TzGame {

struct Bundle {
  net::CSBootyAwardList awards;
  ClaimState state = ClaimState::Open;
  // The button while it is open, and once it is ready. A stamp takes its place in the end.
  Delegate<void()> go = {};
  Delegate<void()> take = {};
};

class BundleWindow : public BundleWindow_tpl {
 public:
  void Fill(const Bundle& bundle);

  void ScriptGenerator(SceneObject& root) override;

 private:
  Cells<RewardCell> m_cells;
};

}  // namespace TzGame
