// One thing that the head settings offer: a system head, a photo, a head frame or a chat frame.
#pragma once

#include <optional>
#include <string>

#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/HeadActiveType.h"
#include "GameProto/net/CSPhotoEntry.h"

namespace TzGame {

enum class HeadUIType { Head_IconPage, head_BorderPage, Chat_IconPage };
inline constexpr HeadUIType kHeadUITypes[] = {HeadUIType::Head_IconPage, HeadUIType::head_BorderPage,
                                              HeadUIType::Chat_IconPage};

// The values of a photo's IsVerified.
enum class PhotoReview { Pending, Approved, Rejected };

struct PlayerHeadItemParam {
  // From a row of any of the three tables, whose common columns it keeps.
  template <class Row>
  static PlayerHeadItemParam OfRow(HeadUIType type, uint64_t id, const Row& row);
  static PlayerHeadItemParam OfPhoto(const net::CSPhotoEntry& photo);

  bool IsCustom() const { return m_photoEntry.has_value(); }
  bool IsPhotoThatIs(PhotoReview review) const;
  bool IsLocked() const { return !IsCustom() && !IsActive; }
  // The role holds the items for it. What is bought never counts.
  bool IsCanActive() const;
  bool CanShow() const { return IsActive || IsCanActive() || !isHiddenWhileLocked; }
  bool OutTime() const;

  HeadUIType m_headImgSelectPageType{};
  // A system head's id in the upper half and its sex in the lower one, or a photo's GID.
  uint64_t m_id = 0;
  std::optional<net::CSPhotoEntry> m_photoEntry = {};

  std::string Name = {};
  std::string Desc = {};
  std::string ActiveDesc = {};
  int ValidTime = 0;  // in seconds; below 1 it lasts
  ResDef::HeadActiveType ActiveType{};
  Cost cost = {};
  bool isHiddenWhileLocked = false;

  // As the server last listed it.
  bool IsActive = false;
  uint32_t ActiveTime = 0;
};

template <class Row>
PlayerHeadItemParam PlayerHeadItemParam::OfRow(HeadUIType type, uint64_t id, const Row& row) {
  const auto activeType = static_cast<ResDef::HeadActiveType>(row.ActiveType);
  const auto what = static_cast<uint32_t>(row.ActiveCondition.ArrConditionParam[0]);
  const auto amount = static_cast<uint32_t>(row.ActiveCondition.ArrConditionParam[1]);
  const bool isBought = activeType == ResDef::HeadActiveType::HEAD_ACTIVE_TYPE_MONEY;
  return {.m_headImgSelectPageType = type,
          .m_id = id,
          .Name = row.Name,
          .Desc = row.Desc,
          .ActiveDesc = row.ActiveDesc,
          .ValidTime = row.ValidTime,
          .ActiveType = activeType,
          .cost = isBought ? Cost::Money(static_cast<ResDef::CurrencyType>(what), amount) : Cost::Item(what, amount),
          .isHiddenWhileLocked = row.ShowType == 1};
}

}  // namespace TzGame
