// A second real player on the playthrough's server, without windows: he asks as a client would, and fights in his
// team's relay rooms with the pilot's modest skill.
//
//   SecondPlayer ben(*this, "ben");
//   EXPECT_EQ(ben.Role().Refusal(net::CSLeaveBattleTeamReq{}), "");
#pragma once

#include <memory>

#include "GameProto/net/PvpBattleResult.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/startup/play/Playthrough.h"

namespace TzGame {

class SecondPlayer {
 public:
  SecondPlayer(Playthrough& game, const std::string& account);
  ~SecondPlayer();

  ServedRole& Role() { return m_role; }
  // Whether he has seen the end of the stage that he was last sent into.
  bool IsStageWon() const;
  // Reports his win, as every client does, and gives the reason of a refusal.
  std::string ReportWin();
  // How his last ranked battle has ended. He confirms each match by himself.
  net::PvpBattleResult PvpResult() const;

 private:
  struct Fight;

  void Step();

  Playthrough& m_game;
  ServedRole m_role;
  std::unique_ptr<Fight> m_fight;
};

}  // namespace TzGame
