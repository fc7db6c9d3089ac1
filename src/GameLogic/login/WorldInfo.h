// One world (server) of the directory.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace TzGame {

struct WorldInfo {
  enum StateFlag { kOpen = 2, kRunning = 4, kNew = 8, kHot = 16 };

  // Reads a text such as "open|run|new"; other words add nothing.
  static int ParseState(std::string_view text);

  bool Is(StateFlag flag) const { return (state & flag) != 0; }
  std::string StateText() const;
  std::string_view StateIconName() const;
  // When it can't, `tipsText` tells the player why.
  bool CanEnter(std::string& tipsText) const;

  int world_id = 0;
  std::string name = {};
  std::string host = {};
  int port = 0;
  int state = 0;
  // Unless it is 0, an account without a role here is shown the notice instead of being let in.
  uint32_t uin_open_time = 0;
  std::string enter_svr_notice = {};
};

}  // namespace TzGame
