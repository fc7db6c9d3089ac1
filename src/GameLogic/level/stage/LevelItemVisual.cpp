/*
 * Shows one map item by allocating its template under the battle's scene root and tying it to the
 * entity's transform. The constructor looks up the item's row, picks the template, binds the
 * transforms and then sets draw order and tint; a missing row or object ends it early. After that,
 * entity events drive it: a changed transform syncs the binder, and a trap's visibility sets an
 * animator flag.
 */
#include "GameLogic/level/stage/LevelItemVisual.h"

#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/items/LevelItemEntity.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/services/DResources.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/config/MonsterCfgMgr.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/level/stage/LevelMgr.h"

namespace TzGame {
namespace {

// In characters: the ending of a water template's path that TemplateOf replaces.
constexpr size_t kWaterSuffixLength = 2;
constexpr int kWaterOrder = 100;

bool IsWaterItem(const ResDef::MapItemCfg& item) {
  return item.Type == static_cast<uint8_t>(BattleCore::MapItemType::MapItemWater);
}

std::string TemplateOf(const ResDef::MapItemCfg& item, BattleCore::TSVector2 cell) {
  const LevelMgr& level = LevelMgr::Instance();
  const std::string& path = item.ResPath[level.MapResIdx()];
  // The length check keeps the unsigned subtraction below from wrapping around on a very short
  // path.
  if (!IsWaterItem(item) || path.size() < kWaterSuffixLength) return path;
  // The ending depends on which neighbouring cells hold water, so the map's grid must be built
  // before its water items are created.
  return path.substr(0, path.size() - kWaterSuffixLength) + level.Map().GetWaterRes(cell.x.AsInt(), cell.y.AsInt());
}

void SortAmongActors(const SceneObject& object, const ResDef::MapItemCfg& item) {
  if (item.ForbidAdjustOrder) return;
  // Water gets a fixed order in the background layer, so its row plays no part.
  if (IsWaterItem(item)) return DEngineUtil::SetRendererOrder(&object, "MapBackground", kWaterOrder, 0);
  // The row comes from the object's z at the time of the call; the constructor sorts only after
  // the binder has the transform.
  const int row = LevelHelper::GetSceneItemBaseOrderByZ(object.GetTransform().Position().z, LevelHelper::ActorPosScale);
  DEngineUtil::SetRendererOrder(&object, "Default", LevelHelper::GetOder(row), 0);
}

}  // namespace

LevelItemVisual::LevelItemVisual(BattleCore::LevelItemEntity& entity) {
  const ResDef::MapItemCfg* item = MonsterCfgMgr::Instance().GetMapItemCfg(entity.ItemID());
  if (item == nullptr) return;
  m_object = DResources::AllocObject(TemplateOf(*item, entity.GridPos()), BattleSys::Instance().SceneRoot());
  if (m_object == nullptr) return;

  m_binder.Create(entity.transform, BattleCoreUtil::SmoothDeltaTime());
  m_binder.AddTrans(m_object->GetTransform());
  SortAmongActors(*m_object, *item);
  // A scene colour of 0 means no tint.
  if (const uint32_t tint = LevelMgr::Instance().GetSceneColor()) DEngineUtil::SetSpriteRendererColor(*m_object, tint);
}

LevelItemVisual::~LevelItemVisual() {
  // The binding goes first because it refers to the transform of the object destroyed next.
  m_binder.Destroy();
  DResources::DestroyObject(m_object.Get());
}

void LevelItemVisual::OnEntityEvent(BattleCore::EntityVisualEvent eventId,
                                    const BattleCore::EntityVisualEventParam& param) {
  if (m_object == nullptr) return;
  if (eventId == BattleCore::EntityVisualEvent::BASE_TRANSFROM_CHANGE) m_binder.Sync();
  if (eventId != BattleCore::EntityVisualEvent::LEVEL_JIANCI_TRAP_VISIBLE_CHG) return;
  auto* animator = m_object->GetBelow<Animator>();
  // std::get throws when the parameter holds another type, so this event has to carry a bool.
  if (animator != nullptr) animator->SetBool(Animator::StringToHash("Visible"), std::get<bool>(param));
}

}  // namespace TzGame
