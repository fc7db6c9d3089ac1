// One costume of a role: whether he owns and wears it, its star, and what its table rows say.
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/app/ShowTip.h"
#include "GameProto/ResDef/FashionActiveType.h"
#include "GameProto/ResDef/FashionRows.h"
#include "GameProto/ResDef/FashionType.h"

namespace net {
struct CSFashionEntry;
}

namespace TzGame {

class FashionInfo {
 public:
  // One that he does not own.
  explicit FashionInfo(uint32_t fashionId = 0) : m_fashionId(fashionId) {}
  // The server lists only what he owns.
  void UpdateInfo(const net::CSFashionEntry& entry);

  uint32_t FashionID() const { return m_fashionId; }
  bool IsActive() const { return m_isActive; }
  bool IsWearing() const { return m_isWearing; }
  uint32_t FashionStar() const { return m_fashionStar; }        // 0 while he does not own it
  uint32_t FashionEndTime() const { return m_fashionEndTime; }  // server time; 0 for one that lasts

  // Empty rows stand in for missing ones. The star's row has its attributes and the price of the next star; before the
  // first star it is that of the first.
  const ResDef::FashionConfig& FashionConfig() const;
  const ResDef::FashionUpQualityConfig& FashionUpQualityConfig() const;
  ResDef::FashionType FashionType() const;
  ResDef::FashionActiveType FashionActiveType() const;
  const std::string& FashionIcon() const;  // for the body of the current role

  // The rest looks into the current role's bag.
  // Whether lists of costumes have it: some are hidden until he owns them or holds what activates them.
  bool IsListed() const;
  // He holds a piece of what activates it.
  bool CanActive() const;
  bool IsCanUpStarType() const;
  bool IsMaxStar() const;
  bool CheckUpStarCost(ShowTip showTip) const;
  bool IsCanUpStar() const;

 private:
  uint32_t m_fashionId;
  bool m_isActive = false;
  bool m_isWearing = false;
  uint32_t m_fashionStar = 0;
  uint32_t m_fashionEndTime = 0;
};

}  // namespace TzGame
