// The state of TianGong.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace ResDef {
struct TianGongTypeConfig;
}

namespace TzGame {

class TianGongInfo {
 public:
  const ResDef::TianGongTypeConfig* GetTianGongBaseConfig() const { return nullptr; }
};

class TianGongData {
 public:
  const TianGongInfo* GetFightingTianGongInfo() const { return nullptr; }
  bool CheckTianGongEnterRed() const { return false; }
};

}  // namespace TzGame
