/*
 * Builds heroes and monsters through the battle's own actor creation. SpawnHero and SpawnMonster
 * turn their input into creation data with a fixed side, attackers for the hero and defenders for
 * the monster, and SpawnAt adds the place and a forward facing.
 */
#include "Support/BattleCore/GameActors.h"

namespace BattleCore {
namespace {

ActorEntity* SpawnAt(TestBattle& battle, ActorEntityCreateData createData, const TSVector& position) {
  createData.SetBornPos(position, TSVector::forward);
  return battle.Actors().CreateActorEntity(createData);
}

}  // namespace

PlayerCreateParam NewHero() {
  PlayerCreateParam role;
  role.roleId = 1;
  role.roleName = "少侠";
  role.playerLv = 1;
  role.weaponID = 1;
  role.HP = role.m_baseAttrData.MaxHP = 1000;
  role.m_baseAttrData.MaxMP = 100;
  role.m_baseAttrData.Damage = 50;
  role.m_baseAttrData.MoveSpeed = 3;
  role.m_baseAttrData.AttackSpeed = FP::Half;
  return role;
}

PlayerEntity* SpawnHero(TestBattle& battle, const PlayerCreateParam& role, const TSVector& position) {
  const auto createData = ActorEntityCreateData::CreatePlayerCreateData(role, ActorEntitySide::SideAtk);
  // A static_cast keeps null as null, so a failed creation reaches the caller unchanged.
  return static_cast<PlayerEntity*>(SpawnAt(battle, createData, position));
}

MonsterEntity* SpawnMonster(TestBattle& battle, uint32_t monsterId, const TSVector& position) {
  const auto createData = ActorEntityCreateData::CreateMonsterCreateData(monsterId, ActorEntitySide::SideDef);
  return static_cast<MonsterEntity*>(SpawnAt(battle, createData, position));
}

}  // namespace BattleCore
