// A role as others see it, put together by the features' hooks.
#pragma once

#include "GameProto/net/CSRoleBaseShowData.h"
#include "standin/play/Player.h"

namespace StandIn {

// For rank lists, friends, teams and chat.
net::CSRoleBaseShowData ShowDataOf(const Player& player);

}  // namespace StandIn
