/*
 * Shows numbers that rise and grow over an actor when it is hit. CreateDamageTips turns a hit into
 * text and hands it to DamgeTipsCtrl, which takes a spare tip or makes one, picks a place by how
 * many the actor already has, and starts it. LateFrameUpdate then moves all shown tips and puts
 * the finished ones back among the spares. As tips are used again, ShowDamage has to set
 * everything an earlier use may have left behind.
 */
#include "GameLogic/battle/visual/DamageTips.h"

#include <algorithm>

#include "Engine/Math/Blend.h"
#include "Engine/Render/Camera.h"
#include "GameBase/services/DUIUitl.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/visual/DamageText.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/MiJingFuncID.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

constexpr float kTipSeconds = 1;
constexpr float kTipSpeed = 4.8f;  // the share of its remaining way that it goes in a second
constexpr float kFirstTipScale = 0.7f;
constexpr float kLastTipScale = 1.2f;
// Finished tips beyond this are destroyed instead of kept.
constexpr size_t kMostSpareTips = 200;

// The secret realm has so many monsters that their numbers would hide the fight.
bool AreTipsAtLimit() {
  if (!BattleSys::Instance().IsMiJing()) return false;
  // Compares by value whatever the signs of the two types, so a negative limit is not read as a
  // huge one.
  return std::cmp_greater_equal(DamgeTipsCtrl::Instance().GetTipsNum(),
                                IntParam(ResDef::MiJingFuncID::MiJingMaxTipsNum));
}

void ShakeCameraFor(const GameActor& victim) {
  const auto* monster = Table<ResDef::MonsterCfg>().Find(victim.GetActorConfigId());
  CameraMgr* camera = BattleSys::Instance().GetCameraMgr();
  // A victim without an entry in the monster table gets the common shake for critical hits.
  if (camera)
    camera->Shake(monster ? static_cast<CameraShakeType>(monster->CritHitShakeType) : CameraShakeType::eCritHit);
}

// Actors lean back from the camera, and their numbers climb with them.
Vector3 LeanBack(Vector3 point) {
  const Camera* camera = UISys::sceneCamera();
  if (!camera) return point;
  // Only the height is turned, so the foot stays in place: with a lean of 30 degrees, a height of
  // 2 becomes about 1.73 up and 1 along z.
  return Vector3{point.x, 0, point.z} + Quaternion::AngleAxis(camera->lean, Vector3::Right()) * Vector3{0, point.y, 0};
}

Color ColorOfText(TextId id) { return UICommonCfg::ParseColor(Tr(id)); }

}  // namespace

void DamageTips::CreateDamageTips(GameActor& actor, const BattleCore::DamageInfo& damage, uint32_t casterActorID) {
  const std::optional<DamageText> text = DamageText::Of(damage);
  // A hit left out here does not shake the camera either.
  if (!text || AreTipsAtLimit()) return;
  DamgeTipsCtrl::Instance().AddTips(actor, *text, damage.isCrit);
  if (damage.isCrit && ActorHelper::IsCtrlActor(casterActorID)) ShakeCameraFor(actor);
}

void DamageTips::ShowDamage(GameActor& actor, const DamageText& text, bool isCrit, size_t slot) {
  // The node is made on first use and kept while the tip lies among the spares.
  if (!m_tag.Node()) m_tag.Create("UI/DamageTipRoot", "UI/DamageTip");
  if (!m_tag.Node()) return;
  m_tag.Node().show(true);
  // The newest lies on top.
  m_tag.Node()->SetSiblingIndex(SIZE_MAX);

  m_extraSpeedScale = isCrit ? Param(ResDef::FuncIdDef::CritSpeedScale) : 1;
  m_extraFontScale = isCrit ? Param(ResDef::FuncIdDef::CritFontScale) : 1;
  const Transform* head = actor.GetDummyPoint(DummyPoint::DM_ACTOR_S_HEAD);
  m_owner = actor;
  m_position = head ? head->Position() : actor.Position();
  m_moveTo = m_position + DamgeTipsCtrl::SlotOffset(slot);
  m_scale = kFirstTipScale;
  m_startTime = GameTime::time;
  SetText(text, isCrit);
  Place();
}

void DamageTips::SetText(const DamageText& text, bool isCrit) const {
  const auto main = m_tag.Find<TextHandle>("m_text");
  if (!main) return;
  main.text(text.main);
  main->SetOutline(ColorOfText(text.colors.outline));
  DUIUitl::SetGradientColor(main.rect(),
                            {.colorTop = ColorOfText(text.colors.top), .colorBottom = ColorOfText(text.colors.bottom)});
  // Set both ways, since the tip may have shown a critical hit before.
  main.find("Image").show(isCrit);

  const auto element = m_tag.Find<TextHandle>("m_textFiveEle");
  element.show(text.fiveEleDamage.has_value());
  if (text.fiveEleDamage) element.number(*text.fiveEleDamage);
}

bool DamageTips::PlayAnimation() {
  if (!m_tag.Node() || GameTime::time - m_startTime > kTipSeconds) return false;
  // At 60 frames a second this is 0.08 for a normal hit: the scale goes from 0.7 to 0.74 in the
  // first step, then by ever smaller ones.
  const float share = GameTime::deltaTime * kTipSpeed * m_extraSpeedScale;
  m_position = Lerp(m_position, m_moveTo, share);
  m_scale = Lerp(m_scale, kLastTipScale, share);
  Place();
  return true;
}

void DamageTips::Place() const {
  // The lean is applied only for display. Were it stored in m_position, it would add up from frame
  // to frame.
  m_tag.PlaceAt(LeanBack(m_position));
  const float scale = m_scale * m_extraFontScale;
  m_tag.Node()->GetTransform().SetLocalScale({scale, scale, 1});
}

Vector3 DamgeTipsCtrl::SlotOffset(size_t index) {
  constexpr size_t kSlotCount = 7;
  constexpr float kStepAside = 0.25f;
  constexpr float kStepUp = 0.8f;
  // Slots fan out to alternating sides, further and higher each time: 0 stays at the start, 1 goes
  // to (-0.25, 0.8), 2 to (0.5, 1.6), 3 to (-0.75, 2.4). The eighth tip, index 7, starts again at
  // 0.
  const size_t slot = index % kSlotCount;
  return Vector3{slot % 2 == 1 ? -kStepAside : kStepAside, kStepUp, 0} * static_cast<float>(slot);
}

void DamgeTipsCtrl::AddTips(GameActor& actor, const DamageText& text, bool isCrit) {
  // Counted before the new tip joins, so an actor's first one gets slot 0. It is a count and not a
  // search for a gap: if 0, 1 and 2 are shown and 0 ends, the next tip gets 2 again.
  const auto slot = std::ranges::count_if(m_shown, [&actor](const auto& tips) { return tips->m_owner == &actor; });
  if (m_spare.empty()) m_spare.push_back(std::make_unique<DamageTips>());
  m_shown.push_back(std::move(m_spare.back()));
  m_spare.pop_back();
  m_shown.back()->ShowDamage(actor, text, isCrit, static_cast<size_t>(slot));
}

void DamgeTipsCtrl::LateFrameUpdate() {
  for (std::unique_ptr<DamageTips>& tips : m_shown) {
    if (tips->PlayAnimation()) continue;
    tips->m_tag.Node().show(false);
    if (m_spare.size() < kMostSpareTips) m_spare.push_back(std::move(tips));
    // Leaves null in the list whether the tip was moved to the spares or is destroyed now; the
    // nulls are erased after the loop, so that it does not change the list it walks.
    tips.reset();
  }
  std::erase(m_shown, nullptr);
}

}  // namespace TzGame
