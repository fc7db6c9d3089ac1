/*
 * Turns the choice between one world and all into the rank list, activity and texts that the
 * shared base shows for recharging, then records the activity as seen and announces the window.
 */
#include "GameLogic/social/rank/ChargeRankUI.h"

#include "GameLogic/common/activity/NewActivityRedSaveData.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

void ChargeRankUI::InitRankType(ChargeRankUIRankType type) {
  using enum ResDef::ActivityType;
  using enum net::CSRankIDCommonList;
  const bool isOfAllWorlds = type == ChargeRankUIRankType::CROSS_SVR;
  const auto activity = isOfAllWorlds ? ACTIVITY_TYPE_CROSS_SVR_CHARGE_RANK : ACTIVITY_TYPE_CHARGE_RANK;
  Show({.kind = isOfAllWorlds ? RANKID_PLAYER_CROSS_SVR_CHARGE_ACT : RANKID_PLAYER_CHARGE_ACT,
        .activity = activity,
        .title = TextDefine::ID_LABEL_CHARGE_RANK_LIST_TAB,
        .toNextPlace = TextDefine::ID_LABEL_CHARGE_RANK_NEED_CHARGE,
        .toLastPlace = TextDefine::ID_LABEL_CHARGE_RANK_LOW_CHARGE,
        .subtractsOwnAmount = true});
  // Comes before the event, so that a listener that asks CheckChargeActRedNote finds the activity
  // already seen.
  ClientSaveData::Instance().GetSaveData<NewActivityRedSaveData>().MarkSeen(activity);
  IPlayerRankUI::OnChargeRankUIShowed();
}

}  // namespace TzGame
