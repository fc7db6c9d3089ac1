// The advert button of the reel and of the box, for which the server grants a second offer. It shows itself only while
// one may be watched.
#pragma once

#include <optional>
#include <string>

#include "GameProto/ResDef/AdType.h"
#include "GameProto/net/CSLevelEventData.h"
#include "UI/battle/SkillChoice.ui.h"

namespace TzGame {

class ExtraPickAdvert : public ExtraPickAdvert_tpl {
 public:
  // With `skipTag` the player can have the question of ConfirmPick skipped.
  void Init(ResDef::AdType type, std::string skipTag);
  // Picks at once, or after asking whether he wants to do without the advert.
  void ConfirmPick(const Delegate<void()>& pick);
  // To be shown after the first pick; it is given once.
  std::optional<net::CSLevelEventData> TakeGrantedOffer() { return std::exchange(m_grantedOffer, std::nullopt); }

 private:
  int64_t WatchesLeft() const;
  void Watch();

  ResDef::AdType m_type{};
  std::string m_skipTag;
  // One film may be answered twice.
  bool m_isAwaitingOffer = false;
  std::optional<net::CSLevelEventData> m_grantedOffer;
};

}  // namespace TzGame
