/*
 * Builds the records from which actors are created, with factories for players, monsters, pets,
 * shadow players and summoned pets. Each one starts from Blank, directly or through another
 * factory, and then fills in the parts its kind needs; the rest keeps the defaults of the header.
 * No factory sets a birth position: it is added to the finished record with SetBornPos.
 */
#include "BattleCore/kernel/actor/ActorEntityCreateData.h"

#include "QorProtoBase/Format.h"

namespace BattleCore {
namespace {

ActorEntityCreateData Blank(ActorEntityType type, ActorEntitySide side) {
  ActorEntityCreateData data;
  data.m_actorType = type;
  data.m_side = side;
  return data;
}

}  // namespace

ActorEntityCreateData ActorEntityCreateData::CreatePlayerCreateData(const PlayerCreateParam& param,
                                                                    ActorEntitySide side) {
  ActorEntityCreateData data = Blank(ActorEntityType::eGamePlayer, side);
  data.m_playerParam = param;
  return data;
}

ActorEntityCreateData ActorEntityCreateData::CreateMonsterCreateData(uint32_t monsterID, ActorEntitySide side) {
  ActorEntityCreateData data = Blank(ActorEntityType::eMonster, side);
  data.m_monsterID = monsterID;
  return data;
}

ActorEntityCreateData ActorEntityCreateData::CreateMonsterCreateData(const MonsterCreateParam& param,
                                                                     ActorEntitySide side) {
  // Going through the overload by id also copies the param's id to m_monsterID, so code that needs
  // only the id can read one field for both sorts of monster record.
  ActorEntityCreateData data = CreateMonsterCreateData(param.m_monsterID, side);
  data.m_monsterParam = param;
  return data;
}

ActorEntityCreateData ActorEntityCreateData::CreatePetCreateData(const PetCreateParam& petData, ActorEntitySide side) {
  ActorEntityCreateData data = Blank(ActorEntityType::ePet, side);
  data.m_petParam = petData;
  return data;
}

ActorEntityCreateData ActorEntityCreateData::CreateShadowPlayerCreateData(const PlayerCreateParam& param,
                                                                          ActorEntitySide side) {
  ActorEntityCreateData data = Blank(ActorEntityType::eShadowPlayer, side);
  data.m_playerParam = param;
  return data;
}

ActorEntityCreateData ActorEntityCreateData::CreateSummonPetCreateData(const PlayerSummonElemData& summonData,
                                                                       ActorEntitySide side, uint32_t summonShowedTime,
                                                                       uint32_t summonShowTime) {
  ActorEntityCreateData data = Blank(ActorEntityType::eSummonPet, side);
  data.m_summonData = summonData;
  // Both times are plain uint32_t, so a call that swaps them still compiles: the third argument
  // ends up here and the fourth in m_summonShowTime.
  data.m_summonCanShowTime = summonShowedTime;
  data.m_summonShowTime = summonShowTime;
  return data;
}

// The flag is what tells a given position from an untouched one, since a given position may equal
// the default vector. A second call replaces the first.
void ActorEntityCreateData::SetBornPos(const TSVector& bornPos, const TSVector& forward) {
  m_hasBornPos = true;
  m_bornPos = bornPos;
  m_bornForward = forward;
}

std::string ActorEntityCreateData::ToString() const {
  // A record without a player param, such as a monster's, prints 0 for body type and cloth.
  const int32_t bodyType = m_playerParam ? m_playerParam->bodyType : 0;
  const uint32_t clothId = m_playerParam ? m_playerParam->clothID : 0;
  return Format("monsterid:{0}\n bodytype:{1}\n clothid:{2}\n actortype:{3}\n", m_monsterID, bodyType, clothId,
                m_actorType);
}

}  // namespace BattleCore
