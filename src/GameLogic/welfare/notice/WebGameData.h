// The web game that the home screen leads to.
#pragma once

#include "GameProto/net/CSNotifyH5GameCfg.h"

namespace TzGame {

class WebGameData {
 public:
  void Update(const net::CSNotifyH5GameCfg& config) { m_url = config.Url; }

  const std::string& H5GameUrl() const { return m_url; }

 private:
  std::string m_url;
};

}  // namespace TzGame
