// Whether a battle, or a countdown in it, waits for a player who is asked something, has left the program or has lost
// his line.
#pragma once

#include <optional>

#include "GameLogic/ui/UIScope.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class UIWindow;

// What a countdown decides about. One that ends the chapter waits behind whatever covers its window, and for a lost
// line; one that takes the offered skills waits behind the shop alone.
enum class AtStake { Chapter, OfferedSkills };

class BattlePause : public Singleton<BattlePause> {
 public:
  // Stops a single player's battle for as long as the window or widget of that scope lives.
  void PauseFor(UIScope& scope);
  // Whether a window like that is open; a team's battle goes on behind it.
  bool IsPlayerAsked() const;
  // The program has gone into the background, or is back. Only a fight against computer foes waits for him.
  void SetPlayerAway(bool isAway) { m_isPlayerAway = isAway; }
  // Whether the countdown in that window may run on now, and so decide for the player. None may in a fight that waits
  // for who has left the program.
  bool MayCountdownDecide(const UIWindow& window, AtStake atStake) const;

  // Once a frame, from BattleSys.
  void Update();

 private:
  bool IsLeftAlone() const;

  int m_windowsInTeamFight = 0;
  bool m_isPlayerAway = false;
  std::optional<UIScope> m_absence;
};

}  // namespace TzGame
