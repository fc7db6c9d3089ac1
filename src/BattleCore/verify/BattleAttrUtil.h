// Attributes between the protocol's records and the battle. Fixed-point numbers travel as their raw value.
#pragma once

namespace net {
struct CSActorAttrData;
struct CSActorBattleAttrData;
}  // namespace net

namespace BattleCore {

class ActorAttrData;

namespace BattleAttrUtil {

// The ZhaoShi bonuses are appended to those that the target has.
void CSAttrToBattleAttr(const net::CSActorBattleAttrData& csAttrData, ActorAttrData& attrData);
// Likewise, as far as the record has room. BuffAttrPromote does not travel.
void BattleAttrToCSAttr(const ActorAttrData& attrData, net::CSActorBattleAttrData& csAttrData);

// The plain numbers that a role shows, as far as a battle without a server uses them: what strengthens ZhaoShi, MP
// and treasures is left out.
void RoleAttrToBattleAttr(const net::CSActorAttrData& roleAttrData, ActorAttrData& attrData);

}  // namespace BattleAttrUtil
}  // namespace BattleCore
