// From the player's stick and buttons to the battle's frame commands.
#include <cmath>
#include <numbers>

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/input/BattleRuntimeInput.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/RunningBattle.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

using BattleCore::ActorEntity;

// The other results, a dropped command among them, bring up no tip here.
void TellIfRecordFull(BattleCore::SendCmdResult result) {
  if (result == BattleCore::SendCmdResult::RecordFull) Tip(TextDefine::ID_TIPS_BATTLE_RECORD_FULL);
}

}  // namespace

// The input is asked first, because a battle without one may still have a hero on the scene.
ActorEntity* BattleCoreSys::CommandedHero() const { return Input() ? GetCurrCtrlEntity() : nullptr; }

// The tip is for a battle that is over but still there. Without a battle IsCurrBattleFinish is
// true as well, hence the test of m_running, and null comes back without a tip. So it does for a
// dead hero.
ActorEntity* BattleCoreSys::HeroAbleToFight(TextId tipWhenFinished) const {
  if (m_running && IsCurrBattleFinish()) {
    Tip(tipWhenFinished);
    return nullptr;
  }
  ActorEntity* hero = CommandedHero();
  return hero && !hero->IsDied() ? hero : nullptr;
}

// A paid move is over once the battle's clock has passed the payment, the input has no move under
// way and the caster is not busy. The comparison is strict: after a payment at 12.5 s, a second
// tap before the next tick still reads 12.5 and is refused.
ActorEntity* BattleCoreSys::HeroFreeForMove(TextId tipWhenFinished) const {
  ActorEntity* hero = HeroAbleToFight(tipWhenFinished);
  if (hero == nullptr) return nullptr;
  std::optional<float>& paidAt = m_running->paidMoveTime;
  const bool hasArrived = paidAt && GetBattleTime() > *paidAt && !Input()->IsMoveUnderWay();
  if (hasArrived && !hero->Caster->IsBusySkill()) paidAt.reset();
  return paidAt ? nullptr : hero;
}

// Only a command that was sent starts the wait, so a dropped one leaves the buttons free. Callers
// must have a hero, which also ensures that m_running is set.
void BattleCoreSys::NoteMove(BattleCore::SendCmdResult result, bool isPaidAtTap) const {
  TellIfRecordFull(result);
  if (isPaidAtTap && result == BattleCore::SendCmdResult::Sent) m_running->paidMoveTime = GetBattleTime();
}

// The arc tangent runs from -180 to 180, so negative angles gain a full turn: (0, -1) gives -90,
// then 270, and returns 27000. The remainder folds an angle that ends up at 360 back to 0, which
// keeps the result below 36000 and within 16 bits. Fractions are cut off, not rounded.
uint16_t BattleCoreSys::GetDegree100(Engine::Vector2 direction) {
  constexpr int kFullTurn = 36000;
  const double degrees = std::atan2(double{direction.y}, double{direction.x}) * 180 / std::numbers::pi;
  return static_cast<uint16_t>(static_cast<int>((degrees < 0 ? degrees + 360 : degrees) * 100) % kFullTurn);
}

void BattleCoreSys::SetRuntimeInput(bool touch, Engine::Vector2 direction) {
  if (ActorEntity* hero = CommandedHero()) Input()->SetInputMoveCmd(hero, touch, touch ? GetDegree100(direction) : 0);
}

void BattleCoreSys::UseSkill(uint32_t skillId) {
  ActorEntity* hero = HeroFreeForMove(TextDefine::ID_TIPS_BATTLE_FIN_DISABLE_ZHAOSHI);
  // A further tap on the skill that is being aimed sends no second command.
  if (hero == nullptr || hero->Caster->IsAiming(skillId)) return;
  NoteMove(Input()->SendSkillCmd(hero, skillId), BattleSys::Instance().AreMovesFree());
}

void BattleCoreSys::UseLingQiSkill(uint32_t skillId) {
  ActorEntity* hero = HeroFreeForMove(TextDefine::ID_TIPS_BATTLE_FIN_DISABLE_ZHAOSHI);
  if (hero != nullptr) NoteMove(Input()->SendUseLingQiSkillCmd(hero, skillId), /*isPaidAtTap=*/true);
}

// Is held back by a paid move that waits, but starts no such wait itself.
void BattleCoreSys::UseLongHunSkill() {
  ActorEntity* hero = HeroFreeForMove(TextDefine::ID_TIPS_BATTLE_FIN_DISABLE_YUANSHEN_SKILL);
  if (hero != nullptr) TellIfRecordFull(Input()->SendYuanShenSkillCmd(hero));
}

void BattleCoreSys::SummonPet() {
  // A paid move that waits does not hold this back, unlike the skills.
  ActorEntity* hero = HeroAbleToFight(TextDefine::ID_TIPS_BATTLE_FIN_DISABLE_SUMMON);
  if (hero != nullptr) TellIfRecordFull(Input()->SendSummonPetCmd(hero));
}

void BattleCoreSys::UseBianShen(uint32_t bianShenType) {
  const ActorEntity* current = GetCurrCtrlEntity();
  if (current == nullptr) return;
  // Tested before HeroFreeForMove, so this tip wins even when the battle is already over.
  if (current->IsBianShenState()) return Tip(TextDefine::ID_LABEL_BIANSHEN_CAN_NOT_BIANSHEN);
  ActorEntity* hero = HeroFreeForMove(TextDefine::ID_LABEL_BIANSHEN_END_BATTLE);
  if (hero != nullptr) NoteMove(Input()->SendBianShenCmd(hero, bianShenType), /*isPaidAtTap=*/true);
}

void BattleCoreSys::RelivePlayer(CmdReliveType reliveType) {
  // HeroAbleToFight would not do here, since it gives null for a dead hero.
  ActorEntity* hero = CommandedHero();
  if (hero != nullptr) TellIfRecordFull(Input()->SendReliveCmd(hero, static_cast<uint8_t>(reliveType)));
}

// True means that the choice need not be sent again, which also holds without a hero or after the
// battle's end. A full record brings up its tip and still returns true.
bool BattleCoreSys::SelectRandomSkill(uint32_t eventGid, int skillId) {
  ActorEntity* hero = IsCurrBattleFinish() ? nullptr : CommandedHero();
  if (hero == nullptr) return true;
  const BattleCore::SendCmdResult result = Input()->SendSelectRandomSkillCmd(hero, eventGid, skillId);
  TellIfRecordFull(result);
  return result != BattleCore::SendCmdResult::Dropped;
}

// The player has not asked for this one, and is not told when it finds no room.
void BattleCoreSys::UpdateWorldBossHP(int currHP, int hpCount) {
  if (Input()) Input()->SendUpdateBossHPCmd(currHP, hpCount);
}

void BattleCoreSys::SendBattleGm(const std::string& line) {
  // Needs the input but no hero; without one, null goes along with the line.
  if (Input()) TellIfRecordFull(Input()->SendGmCmd(line, GetCurrCtrlEntity()));
}

}  // namespace TzGame
