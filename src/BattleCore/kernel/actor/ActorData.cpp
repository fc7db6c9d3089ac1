/*
 * Keeps an actor's HP, MP, shield and attributes, and runs the cooldowns of its long-hun skills
 * and summons. Attributes pass through cached stages: the base data with the base sets, then the
 * runtime sets, then the bonuses for lost HP. A dirty flag marks the first stage to redo, and
 * RefreshAttr redoes it and those after it. A change of HP can start a refresh, and a refresh that
 * moves the maximum adjusts HP through ActorEntityHelper.
 */
#include "BattleCore/kernel/actor/ActorData.h"

#include <algorithm>

#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/LingQiConfigMgr.h"
#include "BattleCore/kernel/config/LongHunConfigMgr.h"
#include "QorFixLib/TSMath.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {
namespace {

// The sets work on one struct in the order of registration, so a later set sees what the earlier
// ones wrote.
void ApplyAll(const std::vector<ActorAttrImpactMgr*>& impacts, ActorAttrValues& attr) {
  for (const ActorAttrImpactMgr* impact : impacts) impact->RefreshFinalAttr(attr);
}

// Each callback holds a pointer to this ActorData, so it is cut before the list is emptied; the
// sets must still exist here.
void ClearImpactList(std::vector<ActorAttrImpactMgr*>& impacts) {
  for (ActorAttrImpactMgr* impact : impacts) impact->m_changed = nullptr;
  impacts.clear();
}

// With 3 of 12 seconds left this gives 0.25; with nothing left it gives zero without dividing.
FP ShareLeft(FP leftTime, const SkillCDInfo& cooldown) {
  return leftTime > 0 ? leftTime / cooldown.m_cdTime : FP::Zero;
}

}  // namespace

// Read once, when the component is added; until then the limit is 0 and SetRage can store only 0.
void ActorData::Awake() { m_rageLimit = LingQiConfigMgr::Instance().GetIntParam(LingQiFuncParam::LINGQI_PARAM_4); }

void ActorData::OnDestroy() {
  ClearImpactList(m_listImpact);
  ClearImpactList(m_listRuntimeImpact);
  TotalReliveCnt = 0;
}

void ActorData::SetHP(int32_t value) {
  if (value == m_hp) return;
  const bool isDecrease = value < m_hp;
  m_hp = value;
  // 30 of 120 gives 0.25. A maximum of 0 counts as full health, which avoids the division and
  // gives no bonus for lost HP. Only the share is clamped; m_hp keeps the value as given.
  m_hpPercent = m_attrData.MaxHP == 0 ? FP::One : TSMath::Clamp01(FP(value) / m_attrData.MaxHP);
  if (NeedHpPercentChgRefresh()) {
    m_hpPercentChanged = true;
    RefreshAttr();
  }

  // Sent after the refresh, so that listeners read attributes that already fit the new HP.
  ActorEntityEventHelper::SendHpChg(OwnActor(), m_hpPercent, isDecrease);
  if (isDecrease) OwnActor()->SendVisualEvent(EntityVisualEvent::PLAYER_ENTITY_DECREASE_HP, VisualDelivery::Merged);
  OwnActor()->OnCheckHpPercentChange();
}

// The events go by the requested value: asking for more than the maximum sends them even at the maximum.
void ActorData::SetMP(int32_t value) {
  // With a maximum of 100, a request for 130 stores 100 and one for -5 stores 0.
  const int32_t oldMp = std::exchange(m_mp, value < 0 ? 0 : std::min(value, m_attrData.MaxMP));
  if (value == oldMp) return;
  ActorEntityEventHelper::SendMpChg(OwnActor());
  OwnActor()->SendVisualEvent(EntityVisualEvent::PLAYER_ENTITY_MP_CHG, value < oldMp, VisualDelivery::Merged);
}

void ActorData::SetShield(int32_t value) {
  if (value == m_shield) return;
  const int32_t oldValue = std::exchange(m_shield, value);
  BLogger::Info("shield value: {0}", value);
  ActorEntityEventHelper::SendShieldChg(OwnActor(), oldValue, value);
}

void ActorData::SetNoDeathCount(int32_t value) {
  if (value == m_noDeathCount) return;
  const int32_t oldValue = std::exchange(m_noDeathCount, value);
  ActorEntityEventHelper::SendNoDeathChg(OwnActor(), oldValue, value);
}

// Clamped to 0 and the limit from Awake; unlike HP and MP, a change sends no event.
void ActorData::SetRage(int32_t value) { m_rage = std::max(0, std::min(value, m_rageLimit)); }

void ActorData::SetTotalUseZhaoShiNum(int32_t value) {
  if (value == m_totalUseZhaoShiNum) return;
  m_totalUseZhaoShiNum = value;
  BLogger::Info("TotalUseZhaoShiNum value: {0}", value);
}

void ActorData::RegAttrImpact(ActorAttrImpactMgr& impactMgr) {
  m_listImpact.push_back(&impactMgr);
  impactMgr.m_changed = [this] { MarkBaseImpactDirty(); };
  // Only the flag is set here, so several sets can be registered for the price of one refresh; a
  // later m_changed call refreshes at once.
  m_baseChanged = true;
}

void ActorData::RegRuntimgAttrImpact(ActorAttrImpactMgr& impactMgr) {
  m_listRuntimeImpact.push_back(&impactMgr);
  impactMgr.m_changed = [this] { MarkRuntimeImpactDirty(); };
  m_runtimeChanged = true;
}

void ActorData::MarkBaseImpactDirty() {
  m_baseChanged = true;
  RefreshAttr();
}

// The result of the base sets stays cached; only the runtime sets and the bonuses for lost HP are
// redone.
void ActorData::MarkRuntimeImpactDirty() {
  m_runtimeChanged = true;
  RefreshAttr();
}

void ActorData::RefreshAttr() {
  // The old values must be read before the recompute, which overwrites m_attrData.
  const FP oldMoveSpeed = m_attrData.MoveSpeed;
  const int32_t oldMaxHp = m_attrData.MaxHP;
  RecomputeChangedStages();

  if (m_attrData.MoveSpeed != oldMoveSpeed) ActorEntityEventHelper::SendMoveSpeedChanged(OwnActor());

  // A rise of the maximum raises HP alike; a fall takes only the HP that no longer fits.
  const int32_t rise = m_attrData.MaxHP - oldMaxHp;
  // With HP 80, a maximum going from 100 to 150 adds 50, and one going from 100 to 60 takes 20; at
  // HP 50 that fall takes nothing. The flags are already cleared, so a refresh started from here
  // redoes only what was marked since.
  if (rise > 0) {
    ActorEntityHelper::DirectAddHp(OwnActor(), rise);
  } else if (rise < 0 && m_attrData.MaxHP < m_hp) {
    ActorEntityHelper::DirectAddHp(OwnActor(), m_attrData.MaxHP - m_hp);
  }
}

// Each stage starts from a fresh copy of the one before, so bonuses never pile up over repeated
// refreshes. A redone stage marks the next, which is why the checks must run in this order.
void ActorData::RecomputeChangedStages() {
  if (std::exchange(m_baseChanged, false)) {
    m_runtimeBase = m_baseData;
    ApplyAll(m_listImpact, m_runtimeBase);
    m_runtimeChanged = true;
  }
  if (std::exchange(m_runtimeChanged, false)) {
    m_hpPercentBase = m_runtimeBase;
    ApplyAll(m_listRuntimeImpact, m_hpPercentBase);
    m_hpPercentChanged = true;
  }
  if (std::exchange(m_hpPercentChanged, false)) {
    m_attrData = m_hpPercentBase;
    RefreshHpPercentAttr();
  }
}

// HPPercentAddDamageReduceRatio is left out, as on the server: alone, it waits for another cause of a refresh.
bool ActorData::NeedHpPercentChgRefresh() const {
  return m_attrData.HPPercentAddAtkDamage != 0 || m_attrData.HPPercentAddAtkSpeed != 0 ||
         m_attrData.HPPercentAddRecoveryHp != 0 || m_attrData.HPPercentAddDogeRatio != 0;
}

// Works on the copy just made from m_hpPercentBase; a second run on the same values would compound
// the bonuses. At a quarter of HP, lost is 0.75: Damage 101 with a bonus of 0.5 gains 37.875,
// floored to 37.
void ActorData::RefreshHpPercentAttr() {
  const FP lost = FP::One - m_hpPercent;
  ActorAttrValues& attr = m_attrData;
  attr.Damage += FP::Floor(lost * attr.HPPercentAddAtkDamage * attr.Damage);
  // Subtracted, unlike the others: a positive bonus makes the AttackSpeed value smaller.
  attr.AttackSpeed -= lost * attr.HPPercentAddAtkSpeed * attr.AttackSpeed;
  attr.RecoveryHpVal += lost * attr.HPPercentAddRecoveryHp * attr.RecoveryHpVal;
  attr.RecoveryHpPercent += lost * attr.HPPercentAddRecoveryHp * attr.RecoveryHpPercent;
  attr.DodgeRatio += lost * attr.HPPercentAddDogeRatio * attr.DodgeRatio;
  // The two reductions grow by the bonus itself, not in proportion to their own value, so they
  // rise even from zero.
  attr.BulletDamageReduceRatio += lost * attr.HPPercentAddDamageReduceRatio;
  attr.CollisionDamageReduceRatio += lost * attr.HPPercentAddDamageReduceRatio;
}

BianShenEntry* ActorData::GetBianShenEntry(uint32_t bianShenType) {
  return FindIn(BianShenEntrys, &BianShenEntry::m_bianShenType, static_cast<int32_t>(bianShenType));
}

void ActorData::AddLearnBianShenSkillId(uint32_t skillId) { AppendOnce(m_learnBianShenSkillIdList, skillId); }

void ActorData::AddLearnFiveElemSkillId(uint32_t skillId) { AppendOnce(m_activeFiveElemSkillIdList, skillId); }

void ActorData::AddBianShenBondSkillID(uint32_t skillID) { AppendOnce(m_bianshenBondSkillIDList, skillID); }

const LongHunSkillEntry* ActorData::GetLongHunSkillEntry(int32_t index) const {
  // The cast turns a negative index into a huge one, so a single comparison covers both ends.
  return static_cast<size_t>(index) < LongHunSkillEntrys.size() ? &LongHunSkillEntrys[index] : nullptr;
}

bool ActorData::LongHunSkillIsInCD() const {
  // Index 0 means that no skill was used yet, so the cooldown record has no meaning.
  return CurLongHunSkillIndex != 0 && LongHunSkillCDInfo.LeftTime(Context().time) > 0;
}

void ActorData::UseLongHunSkill() {
  if (LongHunSkillIsInCD()) return;
  const LongHunSkillEntry* entry = GetCurLongHunSkillEntry();
  if (!entry || entry->m_skillID == 0 || entry->m_skillLevel == 0) return;
  const LongHunSkillConfig* skill = LongHunConfigMgr::Instance().GetSkillCfg(entry->m_skillID, entry->m_skillLevel);
  if (!skill) return;

  // Moved on only after every check, so a failed attempt keeps its slot. Past the last slot the
  // current entry is null and further calls do nothing.
  ++CurLongHunSkillIndex;
  LongHunSkillCDInfo = {.m_startTime = Context().time, .m_cdTime = skill->SkillCoolTime};
}

FP ActorData::GetLongHunSkillCDPercent() const {
  return ShareLeft(LongHunSkillCDInfo.LeftTime(Context().time), LongHunSkillCDInfo);
}

void ActorData::PlayerSummon(FP cdTime) {
  if (SummonIsInCD()) return;
  ++CurSummonIndex;
  // Time carried over by SetSummonTime belongs to the previous summon and would shorten this one.
  CurSummonUseTime = 0;
  SummonCDInfo = {.m_startTime = Context().time, .m_cdTime = cdTime};
}

bool ActorData::SummonIsInCD() const { return CurSummonIndex != 0 && GetSummonLeftTime() > 0; }

FP ActorData::GetSummonLeftTime() const {
  // A restored summon with 55 seconds left on the record and 20 spent before this battle has 35
  // left.
  return TSMath::Max(SummonCDInfo.LeftTime(Context().time) - CurSummonUseTime, 0);
}

FP ActorData::GetSummonCDPercent() const { return ShareLeft(GetSummonLeftTime(), SummonCDInfo); }

uint32_t ActorData::GetCurSummonID() const {
  const std::optional<PlayerCreateParam>& player = OwnActor()->CreateData.m_playerParam;
  // The number used is also the index of the next summon; once all are used it lies past the end,
  // and the result is 0.
  if (!player || static_cast<size_t>(CurSummonIndex) >= player->summonData.m_elemDatas.size()) return 0;
  return player->summonData.m_elemDatas[CurSummonIndex].SummonID;
}

// The summon that is out is the one before the count: after the first use the count is 1 and this
// gives 0.
int32_t ActorData::GetCurSummoningIndex() const { return SummonIsInCD() ? CurSummonIndex - 1 : -1; }

// The record restarts now with the full time, and the part already spent is kept apart.
// CurSummonIndex is not touched: while it is 0, SummonIsInCD stays false whatever is set here.
void ActorData::SetSummonTime(int32_t useTime, int32_t fightTime) {
  CurSummonUseTime = useTime;
  SummonCDInfo = {.m_startTime = Context().time, .m_cdTime = fightTime};
}

// Includes the time before this battle: 60 in all with 35 left gives 25.
int32_t ActorData::GetSummonUseTime() const { return (SummonCDInfo.m_cdTime - GetSummonLeftTime()).AsInt(); }

int32_t ActorData::GetSummonFightTime() const { return SummonCDInfo.m_cdTime.AsInt(); }

}  // namespace BattleCore
