// One place of a rank list, as a row or on the podium, and the row of a band of places with its rewards.
#pragma once

#include <optional>

#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/CSRoleBaseShowData.h"
#include "UI/common/RankPieces.ui.h"

namespace TzGame {

struct RankEntry {
  int place = 0;                                       // 0: not on the list
  std::optional<net::CSRoleBaseShowData> player = {};  // none: the place is vacant
  std::string value = {};                              // of a vacant place, what it takes
  std::string note = {};                               // below the name: the sect, the server
  // Without it, a tap opens the player's details.
  Delegate<void()> tap = {};
};

class RankRow : public RankRow_tpl {
 public:
  void Fill(const RankEntry& entry);
  // The current role, whatever the entry's player; it takes no tap.
  void FillSelf(const RankEntry& entry);

 private:
  void FillPlace(const RankEntry& entry);
};

class PodiumPlace : public PodiumPlace_tpl {
 public:
  void Fill(const RankEntry& entry);
};

class RankBandRow : public RankBandRow_tpl {
 public:
  void Fill(int bestPlace, int worstPlace, const net::CSBootyAwardList& awards);
};

}  // namespace TzGame
