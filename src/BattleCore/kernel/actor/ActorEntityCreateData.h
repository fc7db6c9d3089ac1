// The record that an actor is created from.
#pragma once

#include <optional>
#include <string>

#include "BattleCore/kernel/actor/ActorEntitySide.h"
#include "BattleCore/kernel/actor/ActorEntityType.h"
#include "BattleCore/kernel/start/MonsterCreateParam.h"
#include "BattleCore/kernel/start/PlayerCreateParam.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

// A plain value with one optional part per source of data. Nothing ties m_actorType to the parts
// that are filled, so use the factories, which keep them in step.
struct ActorEntityCreateData {
  static ActorEntityCreateData CreatePlayerCreateData(const PlayerCreateParam& param, ActorEntitySide side);
  // Leaves m_monsterParam empty; only the overload that takes a MonsterCreateParam fills it.
  static ActorEntityCreateData CreateMonsterCreateData(uint32_t monsterID, ActorEntitySide side);
  static ActorEntityCreateData CreateMonsterCreateData(const MonsterCreateParam& param, ActorEntitySide side);
  static ActorEntityCreateData CreatePetCreateData(const PetCreateParam& petData, ActorEntitySide side);
  static ActorEntityCreateData CreateShadowPlayerCreateData(const PlayerCreateParam& param, ActorEntitySide side);
  static ActorEntityCreateData CreateSummonPetCreateData(const PlayerSummonElemData& summonData, ActorEntitySide side,
                                                         uint32_t summonShowedTime, uint32_t summonShowTime);

  void SetBornPos(const TSVector& bornPos, const TSVector& forward);
  // 0 for an actor that is made from no role.
  uint64_t RoleId() const { return m_playerParam ? m_playerParam->roleId : 0; }
  std::string ToString() const;

  ActorEntitySide m_side = ActorEntitySide::SideNone;
  ActorEntityType m_actorType = ActorEntityType::eActorNone;
  // Filled for players and shadow players alike, so RoleId() gives an id for both; m_actorType
  // tells them apart.
  std::optional<PlayerCreateParam> m_playerParam;
  // Set by both monster factories and left at 0 by the others.
  uint32_t m_monsterID = 0;
  std::optional<MonsterCreateParam> m_monsterParam;
  std::optional<PetCreateParam> m_petParam;
  std::optional<PlayerSummonElemData> m_summonData;
  uint32_t m_summonCanShowTime = 0;
  uint32_t m_summonShowTime = 0;
  // While this is false, m_bornPos and m_bornForward hold no chosen place and should not be read
  // as one.
  bool m_hasBornPos = false;
  TSVector m_bornPos;
  TSVector m_bornForward;
};

}  // namespace BattleCore
