// The account that is logged in on the game server.
#pragma once

#include <cstdint>
#include <string>

namespace TzGame {

struct AccountData {
  void Reset() { *this = {}; }

  uint32_t m_uin = 0;
  uint32_t m_authtime = 0;
  std::string m_channelname = {};
  int m_channeltype = 0;
  bool m_isbind = false;
};

}  // namespace TzGame
