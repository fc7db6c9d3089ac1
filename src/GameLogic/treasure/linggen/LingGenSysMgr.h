// The role's spirit pool (LingChi) and the five roots that it feeds, as the server reports them, and which of them
// could be raised now.
#pragma once

#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSLingChiFiveEleEntry.h"

namespace ResDef {
struct FiveElemLevelConfig;
struct LingChiLevelConfig;
}  // namespace ResDef
namespace net {
struct CSNotifyPlayerLingChiData;
struct CSNotifyPlayerLingQiData;
}  // namespace net

namespace TzGame {

// What a root has come to, and its next step.
struct LingGenStep {
  explicit LingGenStep(const net::CSLingChiFiveEleEntry& root);

  // The next level belongs to a further stage.
  bool IsBreakthrough() const;
  // It is a breakthrough, and the pool allows it.
  bool IsNeedBreak() const;
  // Now, be it a breakthrough or a plain level. The pool must hold more LingQi than the step costs.
  bool IsPossible() const;

  // Null where there is no row; `next` above the top level.
  const ResDef::FiveElemLevelConfig* now;
  const ResDef::FiveElemLevelConfig* next;

 private:
  bool HasPoolLevel() const;
};

class LingGenSysMgr : public BaseLogicSys<LingGenSysMgr> {
 public:
  void OnRoleLogout() override { m_state = {}; }

  void HandLingChiData(const net::CSNotifyPlayerLingChiData& push);
  void HandLingQiCount(const net::CSNotifyPlayerLingQiData& push);

  // They stand in the order of their elements, from metal to earth.
  const std::vector<net::CSLingChiFiveEleEntry>& GetLingChiFiveEleEntries() const { return m_state.roots; }
  int GetLingChiLevel() const { return m_state.level; }
  uint32_t GetLingQiCount() const { return m_state.lingQi; }
  // When the pool was last fed, in seconds of the server's clock.
  int GetGenLingQiTime() const { return m_state.fedAt; }
  // In seconds; 0 without a row.
  static int GenLingQiInterval();

  // The pool's level has these rows: null until the server has told it, and `next` above the top.
  const ResDef::LingChiLevelConfig* LevelRow() const;
  const ResDef::LingChiLevelConfig* NextLevelRow() const;
  bool IsCanUpLingChi() const;

  // The red points of the window's pages.
  bool IsNeedRed() const;
  bool CheckSoulPageRedPoint() const;

 private:
  struct State {
    std::vector<net::CSLingChiFiveEleEntry> roots;
    int level = 0;
    uint32_t lingQi = 0;
    int fedAt = 0;
  } m_state;
};

}  // namespace TzGame
