#include "GameLogic/battle/visual/DamageTips.h"

#include <algorithm>
#include <array>
#include <cstdlib>

#include "BattleCore/combat/damage/DamageInfo.h"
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

namespace TzGame {
namespace {

constexpr float kTipSeconds = 1;
constexpr float kFadeSeconds = 0.45f;  // at the end, so that the newest of many stands out
constexpr float kTipSpeed = 4.8f;      // the share of its remaining way that it goes in a second
constexpr float kFirstTipScale = 0.7f;
constexpr float kLastTipScale = 1.2f;
constexpr size_t kMostSpareTips = 200;
// One that is below this share of the greatest beside it is drawn small, and below the others.
constexpr float kSmallShare = 0.4f;
constexpr float kSmallScale = 0.72f;
// From the head, in metres: a fan that is broad rather than high, so that it stays clear of the bars above. The widest
// numbers fit beside each other, with the element's share below them.
constexpr std::array<Vector3, 9> kSlots = {{{0, .1f, 0},
                                            {1.9f, -.3f, 0},
                                            {-1.9f, -.3f, 0},
                                            {0, 1.6f, 0},
                                            {1.9f, 1.2f, 0},
                                            {-1.9f, 1.2f, 0},
                                            {0, 3.1f, 0},
                                            {1.9f, 2.7f, 0},
                                            {-1.9f, 2.7f, 0}}};
// All rise, so that the first place is soon free again, and single blows stay over their victim.
constexpr float kRiseSpeed = 1.6f;  // metres a second
constexpr float kSecondsInSlot = 0.42f;
// They set out apart, since several come at once.
constexpr float kShareOfWayAtFirst = 0.5f;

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

Color ColorOfText(TextId id) { return UICommonCfg::ParseColor(Tr(id)); }

}  // namespace

void DamageTips::CreateDamageTips(GameActor& actor, const BattleCore::DamageInfo& damage, uint32_t casterActorID) {
  const std::optional<DamageText> text = DamageText::Of(damage);
  if (!text || AreTipsAtLimit()) return;
  DamgeTipsCtrl::Instance().AddTips(actor, *text, damage);
  if (damage.isCrit && ActorHelper::IsCtrlActor(casterActorID)) ShakeCameraFor(actor);
}

void DamageTips::ShowDamage(GameActor& actor, const DamageText& text, const BattleCore::DamageInfo& damage,
                            size_t slot) {
  if (!m_tag.Node()) m_tag.Create("UI/DamageTipRoot", "UI/DamageTip");
  if (!m_tag.Node()) return;
  m_tag.Node().show(true);
  m_tag.Node().alpha(1);
  m_amount = std::abs(int64_t{damage.damage});
  const int64_t greatest = DamgeTipsCtrl::Instance().GreatestAmount(actor);
  const bool isSmall = m_amount > 0 && static_cast<float>(m_amount) < static_cast<float>(greatest) * kSmallShare;
  // Of the others, the newest lies on top.
  m_tag.Node()->SetSiblingIndex(isSmall ? 0 : SIZE_MAX);

  m_extraSpeedScale = damage.isCrit ? Param(ResDef::FuncIdDef::CritSpeedScale) : 1;
  m_extraFontScale = (damage.isCrit ? Param(ResDef::FuncIdDef::CritFontScale) : 1) * (isSmall ? kSmallScale : 1);
  const Transform* head = actor.GetDummyPoint(DummyPoint::DM_ACTOR_S_HEAD);
  m_owner = actor;
  m_slot = slot;
  const Vector3 origin = head ? head->Position() : actor.Position();
  m_moveTo = origin + kSlots.at(slot);
  m_position = Lerp(origin, m_moveTo, kShareOfWayAtFirst);
  m_scale = kFirstTipScale;
  m_startTime = GameTime::time;
  SetText(text, damage.isCrit);
  Place();
}

void DamageTips::SetText(const DamageText& text, bool isCrit) const {
  const auto main = m_tag.Find<TextHandle>("m_text");
  if (!main) return;
  main.text(text.main);
  main->SetOutline(ColorOfText(text.colors.outline));
  DUIUitl::SetGradientColor(main.rect(),
                            {.colorTop = ColorOfText(text.colors.top), .colorBottom = ColorOfText(text.colors.bottom)});
  main.find("Image").show(isCrit);

  const auto element = m_tag.Find<TextHandle>("m_textFiveEle");
  element.show(text.fiveEleDamage.has_value());
  if (text.fiveEleDamage) element.number(*text.fiveEleDamage);
}

bool DamageTips::PlayAnimation() {
  const float secondsLeft = m_startTime + kTipSeconds - GameTime::time;
  if (!m_tag.Node() || secondsLeft < 0) return false;
  m_tag.Node().alpha(std::min(secondsLeft / kFadeSeconds, 1.0f));
  m_moveTo.y += kRiseSpeed * GameTime::deltaTime;
  const float share = GameTime::deltaTime * kTipSpeed * m_extraSpeedScale;
  m_position = Lerp(m_position, m_moveTo, share);
  m_scale = Lerp(m_scale, kLastTipScale, share);
  Place();
  return true;
}

void DamageTips::Place() const {
  m_tag.PlaceAt(m_position);
  const float scale = m_scale * m_extraFontScale;
  m_tag.Node()->GetTransform().SetLocalScale({scale, scale, 1});
}

size_t DamgeTipsCtrl::FreeSlot(const GameActor& actor) const {
  std::vector<size_t> held;
  for (const auto& tips : m_shown) {
    const bool hasRisen = GameTime::time - tips->m_startTime > kSecondsInSlot;
    if (tips->m_owner == &actor && !hasRisen) held.push_back(tips->m_slot);
  }
  for (size_t slot = 0; slot < kSlots.size(); ++slot) {
    if (std::ranges::count(held, slot) == 0) return slot;
  }
  return held[held.size() % kSlots.size()];
}

int64_t DamgeTipsCtrl::GreatestAmount(const GameActor& actor) const {
  int64_t greatest = 0;
  for (const auto& tips : m_shown) {
    if (tips->m_owner == &actor) greatest = std::max(greatest, tips->m_amount);
  }
  return greatest;
}

void DamgeTipsCtrl::AddTips(GameActor& actor, const DamageText& text, const BattleCore::DamageInfo& damage) {
  const size_t slot = FreeSlot(actor);
  if (m_spare.empty()) m_spare.push_back(std::make_unique<DamageTips>());
  m_shown.push_back(std::move(m_spare.back()));
  m_spare.pop_back();
  m_shown.back()->ShowDamage(actor, text, damage, slot);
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
