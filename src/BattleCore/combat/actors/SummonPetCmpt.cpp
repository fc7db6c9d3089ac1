/*
 * Creates a player's summons beside him and links them to him. Start brings back the one that the
 * data still list, with the time it had left, while the summon event calls the current one for its
 * full time unless a cooldown runs. Both ways check the index with HasSummon before Summon uses
 * it.
 */
#include "BattleCore/combat/actors/SummonPetCmpt.h"

#include "BattleCore/combat/actors/SummonPetEntity.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/SummonConfigMgr.h"

namespace BattleCore {

void SummonPetCmpt::Awake() {
  AddEventListener<ActorEntityEventType::ActorSummonPet, &SummonPetCmpt::OnActorSummonPet>();
}

void SummonPetCmpt::Start() {
  const int32_t index = Data().GetCurSummoningIndex();
  // The flag keeps a summon that was called before Start from being joined by a second one.
  if (!m_hasSummoned && HasSummon(index)) Summon(index, Data().GetSummonLeftTime().AsInt());
}

void SummonPetCmpt::OnActorSummonPet() {
  if (Data().SummonIsInCD() || !HasSummon(Data().CurSummonIndex)) return;
  const uint32_t seconds = FullSeconds();
  Summon(Data().CurSummonIndex, seconds);
  // Start doesn't do this, since it restores a summon that the data already know.
  Data().PlayerSummon(seconds);
  Player().SendVisualEvent(EntityVisualEvent::ACTOR_SUMMON_OVER, VisualDelivery::Queued);
}

bool SummonPetCmpt::HasSummon(int32_t index) const {
  // The signed size lets a negative index be compared properly; with three entries 0 to 2 pass,
  // and with none nothing does.
  return index >= 0 && index < std::ssize(Player().Role().summonData.m_elemDatas);
}

uint32_t SummonPetCmpt::FullSeconds() const {
  return SummonConfigMgr::Instance().GetSummonTime(Player().Role().summonData.StoveLevel);
}

// Takes the time left apart from the full time, as a restored summon may have 12 of its 30 seconds
// left.
void SummonPetCmpt::Summon(int32_t index, uint32_t secondsLeft) {
  auto createData = ActorEntityCreateData::CreateSummonPetCreateData(Player().Role().summonData.m_elemDatas[index],
                                                                     Player().Side, secondsLeft, FullSeconds());
  createData.SetBornPos(Player().Position(), Player().Forward());
  auto* summon = dynamic_cast<SummonPetEntity*>(Context().actorMgr->CreateActorEntity(createData));
  if (!summon) return;
  // Set after the cast has succeeded, so a failed creation doesn't count as a summon.
  m_hasSummoned = true;
  summon->SetOwnerEntity(Player());
}

}  // namespace BattleCore
