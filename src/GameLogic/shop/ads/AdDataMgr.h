// Rewarded adverts: whether one may be watched, playing it, and asking for its reward. On a desktop the film is
// skipped. IADLogic::AdWatchNotify tells the caller that the server has counted it, TurnOffAdNotify that it has come to
// nothing.
#pragma once

#include <map>
#include <string>

#include "GameProto/ResDef/AdType.h"
#include "GameProto/net/CSAdConfigEntry.h"
#include "GameProto/net/CSAdTypeDataEntry.h"
#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct CSWatchAdRewardRes;
}

namespace TzGame {

class AdDataMgr : public Singleton<AdDataMgr> {
 public:
  void Init();
  void OnRoleLogout() { m_state = {}; }

  // Null until the server has sent one; they last until its next push.
  const net::CSAdTypeDataEntry* GetAdData(ResDef::AdType type) const;
  const net::CSAdConfigEntry* GetAdConfigDataEntry(ResDef::AdType type) const;
  bool CanShowAd(ResDef::AdType type) const;
  // For today.
  int GetADRemainCnt(ResDef::AdType type) const;
  bool CheckRedPoint(ResDef::AdType type) const;

  // A type takes as many of the parameters as it needs. False, after a tip, when no advert starts: then no event
  // follows. `onRewarded` runs once, however late the reward comes, unless another advert of the type starts before.
  bool ShowAd(ResDef::AdType type, int param1 = 0, int param2 = 0, const Delegate<void()>& onRewarded = {});
  // What the host is told to play in builds of the home area.
  static std::string GetADParam(const net::CSAdConfigEntry& config);

  // The host's answers; the first two get its whole message.
  void OnSuccess(const std::string& message);
  void OnTurnOff(const std::string& message);
  void OnError(int errCode, const std::string& error);

 private:
  struct State {
    std::map<ResDef::AdType, net::CSAdTypeDataEntry> watched;
    std::map<ResDef::AdType, net::CSAdConfigEntry> configs;
    std::map<ResDef::AdType, int> lastStartTimes;
    std::map<ResDef::AdType, Delegate<void()>> onRewarded;
  };

  template <class Request>
  Request RequestFor(ResDef::AdType type, int param1, int param2);
  void ShowReward(const net::CSWatchAdRewardRes& reward);

  State m_state;
  ResDef::AdType m_lastStartedType{};
  // It belongs to the last request; listeners get it with the reward.
  int m_firstParam = 0;
};

}  // namespace TzGame
