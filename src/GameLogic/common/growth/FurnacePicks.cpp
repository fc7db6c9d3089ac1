/*
 * Keeps the picked ids, without duplicates and never more than m_most, and binds a cell's tap and
 * long press. Toggle checks the limit itself to give its tip, then leaves the change to Set.
 */
#include "GameLogic/common/growth/FurnacePicks.h"

#include <algorithm>

#include "GameBase/ui/QorButton.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

bool FurnacePicks::Has(uint32_t gid) const { return std::ranges::find(m_gids, gid) != m_gids.end(); }

void FurnacePicks::Toggle(uint32_t gid) {
  // Only a new pick is refused. With a limit of 2 and 4 and 9 picked, a tap on 7 gives the tip,
  // while a tap on 9 still takes it out.
  if (!Has(gid) && m_gids.size() >= m_most) return Tip(TextDefine::ID_LABEL_EQUIP_MAX_DECOMPOSE_NUM);
  Set(gid, !Has(gid));
}

void FurnacePicks::Set(uint32_t gid, bool isPicked) {
  if (!isPicked) std::erase(m_gids, gid);
  if (isPicked && !Has(gid) && m_gids.size() < m_most) m_gids.push_back(gid);
}

bool FurnacePicks::CheckAny() const {
  if (m_gids.empty()) Tip(TextDefine::ID_LABEL_EQUIP_CHOOSE_DECOMPOSE_EQUIP);
  return !m_gids.empty();
}

void BindPick(UIWindowWidget& cell, const PickActions& actions) {
  QorButton& button = cell.rootObject()->GetOrAdd<QorButton>();
  button.durationThreshold = Param(ResDef::FuncIdDef::EquipDecomposeUIShowTipTime);
  // The button may be there from an earlier bind; without the Clear its old actions would run
  // beside the new ones.
  const auto replace = [](Multicast<void()>& listeners, const Delegate<void()>& action) {
    listeners.Clear();
    listeners += action;
  };
  replace(button.onClick, actions.tap);
  replace(button.onLongPress, actions.hold);
  replace(button.onLongPressCancel, actions.release);
}

}  // namespace TzGame
