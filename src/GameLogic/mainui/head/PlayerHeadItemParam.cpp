/*
 * Answers what an entry's stored data alone cannot tell, by asking the items held and the server's
 * clock.
 */
#include "GameLogic/mainui/head/PlayerHeadItemParam.h"

#include "GameLogic/app/TimeUtil.h"

namespace TzGame {

PlayerHeadItemParam PlayerHeadItemParam::OfPhoto(const net::CSPhotoEntry& photo) {
  return {.m_headImgSelectPageType = HeadUIType::Head_IconPage, .m_id = photo.GID, .m_photoEntry = photo};
}

bool PlayerHeadItemParam::IsPhotoThatIs(PhotoReview review) const {
  return m_photoEntry && static_cast<PhotoReview>(m_photoEntry->IsVerified) == review;
}

bool PlayerHeadItemParam::IsCanActive() const {
  return !IsActive && ActiveType == ResDef::HeadActiveType::HEAD_ACTIVE_TYPE_ITEM && cost.HasItem();
}

bool PlayerHeadItemParam::OutTime() const {
  // Activated at 1000 for 3600 seconds, it is out from 4600 on. The 64-bit sum cannot wrap.
  return IsActive && ValidTime > 0 && TimeUtil::GetServerSeconds() >= int64_t{ActiveTime} + ValidTime;
}

}  // namespace TzGame
