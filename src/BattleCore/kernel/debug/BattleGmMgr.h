// Runs GM texts. They arrive as frame commands, so they are recorded and replayed like any other input.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "BattleCore/kernel/battle/BattleSystem.h"

namespace BattleCore {

class ActorEntity;

// `actor`, for whom the command is run, may be null.
using HandleGM = std::function<void(ActorEntity* actor, const std::vector<std::string>& params)>;

class BattleGmMgr final : public BattleSystem {
 public:
  // The game itself registers none: the server, which replays the battle, would not know it.
  void RegCmd(const std::string& command, HandleGM handler) { m_dictCmd[command] = std::move(handler); }

  // The text is a command word and its parameters, parted by blanks.
  void HandleClientGM(std::string_view gmText, ActorEntity* bindActor);

 private:
  std::map<std::string, HandleGM> m_dictCmd;
};

}  // namespace BattleCore
