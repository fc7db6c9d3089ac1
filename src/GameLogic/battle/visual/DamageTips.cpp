#include "GameLogic/battle/visual/DamageTips.h"

#include <algorithm>
#include <tuple>

#include "Engine/Math/Blend.h"
#include "GameBase/services/DUIUitl.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/visual/DamageText.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/MiJingFuncID.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr float kTipSeconds = 1;
constexpr float kFadeSeconds = 0.45f;  // at the end, so that the newest of many stands out
constexpr float kTipSpeed = 4.8f;      // the share of its remaining way that it goes in a second
constexpr float kFirstTipScale = 0.7f;
constexpr float kLastTipScale = 1.2f;
constexpr float kSumSeconds = 0.4f;  // so long a number takes in further hits
constexpr size_t kMostSpareTips = 200;
constexpr size_t kSlotCount = 7;

// The secret realm has so many monsters that their numbers would hide the fight.
bool AreTipsAtLimit() {
  if (!BattleSys::Instance().IsMiJing()) return false;
  return std::cmp_greater_equal(DamgeTipsCtrl::Instance().GetTipsNum(),
                                IntParam(ResDef::MiJingFuncID::MiJingMaxTipsNum));
}

void ShakeCameraFor(const GameActor& victim) {
  const auto* monster = Table<ResDef::MonsterCfg>().Find(victim.GetActorConfigId());
  CameraMgr* camera = BattleSys::Instance().GetCameraMgr();
  if (camera)
    camera->Shake(monster ? static_cast<CameraShakeType>(monster->CritHitShakeType) : CameraShakeType::eCritHit);
}

// Only numbers of one kind can be added up.
auto KindOf(const BattleCore::DamageInfo& hit) {
  const BattleCore::DamageRuntimeOption& held = hit.m_runtimeOption;
  return std::tuple(hit.addMP > 0, held.m_hitShield > 0, held.m_noDeathBlock > 0, hit.isCrit, hit.isMiss,
                    hit.isBlockDamage, hit.damage < 0, hit.magicType);
}

BattleCore::DamageInfo Sum(const BattleCore::DamageInfo& first, const BattleCore::DamageInfo& second) {
  BattleCore::DamageInfo sum = first;
  const auto add = [](int32_t& total, int32_t more) { total = Saturate<int32_t>(static_cast<double>(total) + more); };
  add(sum.damage, second.damage);
  add(sum.addMP, second.addMP);
  add(sum.m_runtimeOption.m_hitShield, second.m_runtimeOption.m_hitShield);
  add(sum.m_runtimeOption.m_noDeathBlock, second.m_runtimeOption.m_noDeathBlock);
  if (second.isHaveFiveEleDamage) add(sum.fiveEleDamage, second.fiveEleDamage);
  sum.isHaveFiveEleDamage |= second.isHaveFiveEleDamage;
  return sum;
}

Color ColorOfText(TextId id) { return UICommonCfg::ParseColor(Tr(id)); }

}  // namespace

void DamageTips::CreateDamageTips(GameActor& actor, const BattleCore::DamageInfo& damage, uint32_t casterActorID) {
  if (!DamageText::Of(damage) || AreTipsAtLimit()) return;
  DamgeTipsCtrl::Instance().AddTips(actor, damage);
  if (damage.isCrit && ActorHelper::IsCtrlActor(casterActorID)) ShakeCameraFor(actor);
}

void DamageTips::ShowDamage(GameActor& actor, const BattleCore::DamageInfo& damage, size_t slot) {
  if (!m_tag.Node()) m_tag.Create("UI/DamageTipRoot", "UI/DamageTip");
  if (!m_tag.Node()) return;
  m_tag.Node().show(true);
  m_tag.Node().alpha(1);
  // The newest lies on top.
  m_tag.Node()->SetSiblingIndex(SIZE_MAX);

  m_extraSpeedScale = damage.isCrit ? Param(ResDef::FuncIdDef::CritSpeedScale) : 1;
  m_extraFontScale = damage.isCrit ? Param(ResDef::FuncIdDef::CritFontScale) : 1;
  const Transform* head = actor.GetDummyPoint(DummyPoint::DM_ACTOR_S_HEAD);
  m_owner = actor;
  m_damage = damage;
  m_slot = slot;
  m_position = head ? head->Position() : actor.Position();
  m_moveTo = m_position + DamgeTipsCtrl::SlotOffset(slot);
  if (BattleSys::Instance().IsPvp()) {
    m_moveTo = m_position + DamgeTipsCtrl::SlotBeside(slot);
    m_position = Lerp(m_position, m_moveTo, .5f);
  }
  m_scale = kFirstTipScale;
  m_startTime = GameTime::time;
  SetText(DamageText::Of(damage).value());
  Place();
}

bool DamageTips::TakeIn(const GameActor& actor, const BattleCore::DamageInfo& damage) {
  if (m_owner != &actor || GameTime::time - m_startTime > kSumSeconds || KindOf(damage) != KindOf(m_damage))
    return false;
  m_damage = Sum(m_damage, damage);
  SetText(DamageText::Of(m_damage).value());
  return true;
}

void DamageTips::SetText(const DamageText& text) const {
  const auto main = m_tag.Find<TextHandle>("m_text");
  if (!main) return;
  main.text(text.main);
  main->SetOutline(ColorOfText(text.colors.outline));
  DUIUitl::SetGradientColor(main.rect(),
                            {.colorTop = ColorOfText(text.colors.top), .colorBottom = ColorOfText(text.colors.bottom)});
  main.find("Image").show(m_damage.isCrit);

  const auto element = m_tag.Find<TextHandle>("m_textFiveEle");
  element.show(text.fiveEleDamage.has_value());
  if (text.fiveEleDamage) element.number(*text.fiveEleDamage);
}

bool DamageTips::PlayAnimation() {
  const float secondsLeft = m_startTime + kTipSeconds - GameTime::time;
  if (!m_tag.Node() || secondsLeft < 0) return false;
  m_tag.Node().alpha(std::min(secondsLeft / kFadeSeconds, 1.0f));
  const float share = GameTime::deltaTime * kTipSpeed * m_extraSpeedScale;
  m_position = Lerp(m_position, m_moveTo, share);
  m_scale = Lerp(m_scale, kLastTipScale, share);
  Place();
  return true;
}

void DamageTips::Place() {
  m_tag.PlaceAt(m_position);
  const float scale = m_scale * m_extraFontScale;
  m_tag.Node()->GetTransform().SetLocalScale({scale, scale, 1});
}

Vector3 DamgeTipsCtrl::SlotOffset(size_t index) {
  constexpr float kStepAside = 0.25f;
  constexpr float kStepUp = 0.8f;
  const size_t slot = index % kSlotCount;
  return Vector3{slot % 2 == 1 ? -kStepAside : kStepAside, kStepUp, 0} * static_cast<float>(slot);
}

Vector3 DamgeTipsCtrl::SlotBeside(size_t index) {
  constexpr float kAside = 1.5f;
  constexpr float kRowHeight = 0.6f;
  const size_t slot = index % kSlotCount;
  return {slot % 2 == 1 ? -kAside : kAside, kRowHeight * static_cast<float>(slot / 2), 0};
}

void DamgeTipsCtrl::AddTips(GameActor& actor, const BattleCore::DamageInfo& damage) {
  if (std::ranges::any_of(m_shown, [&](const auto& tips) { return tips->TakeIn(actor, damage); })) return;
  const size_t slot = SlotFor(actor);
  if (m_spare.empty()) m_spare.push_back(std::make_unique<DamageTips>());
  m_shown.push_back(std::move(m_spare.back()));
  m_spare.pop_back();
  m_shown.back()->ShowDamage(actor, damage, slot);
}

size_t DamgeTipsCtrl::SlotFor(const GameActor& actor) const {
  size_t slot = 0;
  const auto isTaken = [&](const auto& tips) { return tips->m_owner == &actor && tips->m_slot == slot; };
  while (std::ranges::any_of(m_shown, isTaken)) ++slot;
  return slot;
}

void DamgeTipsCtrl::LateFrameUpdate() {
  for (std::unique_ptr<DamageTips>& tips : m_shown) {
    if (tips->PlayAnimation()) continue;
    tips->m_tag.Node().show(false);
    if (m_spare.size() < kMostSpareTips) m_spare.push_back(std::move(tips));
    tips.reset();
  }
  std::erase(m_shown, nullptr);
}

}  // namespace TzGame
