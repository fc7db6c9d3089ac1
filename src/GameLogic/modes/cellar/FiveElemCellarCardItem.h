// One card of a cellar floor: face down until it is explored, then a boss, a buff, booty, the portal or the final
// award. The clips of UI/CellarCard turn it.
#pragma once

#include <optional>

#include "GameLogic/ui/effects/EffectSlot.h"
#include "GameProto/net/CSWuXingDungeonEventData.h"
#include "GameProto/net/WXDungeonEventTypeGroup.h"
#include "UI/modes/cellar/FiveElementCellarUI.ui.h"

namespace TzGame {

class FiveElemCellarCardItem : public FiveElemCellarCardItem_tpl {
 public:
  // While the card turns, its face waits for the half.
  void Refresh(const net::CSWuXingDungeonEventData& event);
  // Turns it over. The awards show when it lies.
  void StartOpenCard(const net::CSWuXingDungeonEventData& event);
  void StartCloseCard();
  bool IsTurning() const { return m_isTurning; }
  // Lays it down at once.
  void FinishTurn();
  // Those that the turn of the card leads up to.
  void ShowAwards();
  // What a tap does, by what the card shows. `index` is its place on the floor.
  void Use(int index) const;

 private:
  void OnCreate() override;
  void OnDestroy() override { ShowAwards(); }
  void FillFace(const net::CSWuXingDungeonEventData& event);
  void ShowSide();
  void StartTurn(std::string_view trigger);
  void AnimEvent(int eventId);

  net::WXDungeonEventTypeGroup m_itemType{};
  bool m_isOpen = false;
  bool m_isTurning = false;
  std::optional<net::CSBootyAwardList> m_awardsToShow;
  EffectSlot m_effect;
};

}  // namespace TzGame
