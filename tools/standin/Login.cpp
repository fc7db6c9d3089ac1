#include "standin/Login.h"

#include "GameProto/net/CSNotifyRoleDataDirty.h"

namespace StandIn {

void PushBaseData(GameSession& session, const Role& role) {
  net::CSNotifyRoleDataDirty change;
  change.RoleData.HaveBaseData = 1;
  change.RoleData.BaseData = role.Base();
  session.Push(change);
}

}  // namespace StandIn
