#include "GameLogic/social/chat/ChatSys.h"

#include "GameLogic/net/Ask.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameProto/net/CSRoleDetailReq.h"
#include "GameProto/net/CSRoleDetailRes.h"

namespace TzGame {

void ChatSys::RequestRoleDetail(uint64_t roleId, uint32_t worldId,
                                const Delegate<void(std::shared_ptr<OtherPlayerData>)>& onFetched) {
  Ask(net::CSRoleDetailReq{roleId, worldId}, [onFetched](const net::CSRoleDetailRes& answer) {
    const auto player = std::make_shared<OtherPlayerData>();
    player->ProcessRoleData(answer.RoleData);
    onFetched(player);
  });
}

}  // namespace TzGame
