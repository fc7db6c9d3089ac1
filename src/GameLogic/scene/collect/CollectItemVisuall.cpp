/*
 * Makes the scene object for a pick-up's entity and keeps it in step through the entity's events.
 * A binder carries the entity's transform over to the object, and the drawing order is worked out
 * anew after each move. If the table row or the object is missing, m_go stays null and all events
 * are ignored.
 */
#include "GameLogic/scene/collect/CollectItemVisuall.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/items/CollectItemEntity.h"
#include "Engine/Render/SpriteRenderer.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/services/DResources.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/stage/LevelHelper.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISpriteHelper.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/CollectItemConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

CollectItemVisuall::CollectItemVisuall(const BattleCore::CollectItemEntity& entity) : m_entity(entity) {
  const auto* config = Table<ResDef::CollectItemConfig>().Get(entity.ItemId());
  if (!config) return;
  // ResPath has two meanings: for experience it is the template to create, for all else the sprite
  // put into one shared template.
  const bool isExp = entity.FuncType() == BattleCore::PvpItemFuncType::AddExp;
  m_go =
      DResources::AllocObject(isExp ? config->ResPath : "Level/Collect/CollectItem", BattleSys::Instance().SceneRoot());
  if (!m_go) return;
  if (!isExp) ShowIcon(config->ResPath);
  m_binder.Create(entity.transform, BattleCoreUtil::SmoothDeltaTime());
  m_binder.AddTrans(m_go->GetTransform());
  Sort();
}

CollectItemVisuall::~CollectItemVisuall() { QorUtil::SafeDestroy(m_go); }

void CollectItemVisuall::OnEntityEvent(BattleCore::EntityVisualEvent eventId,
                                       const BattleCore::EntityVisualEventParam& param) {
  if (!m_go) return;
  switch (eventId) {
    using enum BattleCore::EntityVisualEvent;
    // The exchange yields false the first time only, so the first event goes to SyncInit and the
    // later ones to Sync.
    case BASE_TRANSFROM_CHANGE:
      // An item gets its place only after its visual has been made, and must not be seen to fly there.
      std::exchange(m_isPlaced, true) ? m_binder.Sync() : m_binder.SyncInit();
      // The order depends on z, so it has to follow each move.
      return Sort();
    case LEVEL_COLLECTITEM_DATA_CHG:
      // Only hides the object; the destructor destroys it.
      if (m_entity.ItemState() == BattleCore::CollectItemState::Collected) m_go->SetActive(false);
      return;
    case LEVEL_CANT_GET_COLLECTITEM: return TellRefusal(std::get<BattleCore::ActorEntity*>(param));
    default: return;
  }
}

void CollectItemVisuall::ShowIcon(std::string_view spriteName) const {
  constexpr int kShadowOrder = 101;
  UISpriteHelper::SetSprite(DEngineUtil::FindChildComponent<SpriteRenderer>(m_go, "item"), spriteName);
  // The shadow gets a fixed order in the background's layer, while the icon above it is sorted by
  // its z.
  DEngineUtil::SetRendererOrder(m_go->Find("shadow"), "MapBackground", kShadowOrder, /*rendererQueue=*/0);
}

void CollectItemVisuall::Sort() const {
  const float z = m_entity.transform.Position().z.AsFloat();
  const int order = LevelHelper::GetOder(LevelHelper::GetSceneItemBaseOrderByZ(z, LevelHelper::ActorPosScale));
  // A template without a child "item" is sorted as a whole. Where there is one, only the icon
  // changes, and the shadow keeps the order it got in ShowIcon.
  const SceneObject* icon = m_go->Find("item");
  DEngineUtil::SetRendererOrder(icon ? icon : m_go.Get(), {}, order, /*rendererQueue=*/0);
}

void CollectItemVisuall::TellRefusal(const BattleCore::ActorEntity* collector) {
  // The event names whoever was refused; only the player's own role gets a tip.
  if (!collector || !ActorHelper::IsSelfRoleId(collector->CreateData.RoleId())) return;
  const int now = TimeUtil::GetServerSeconds();
  const int interval = IntParam(ResDef::FuncIdDef::LevelCollectTipsIntervalTime);
  // With an interval of 3 and a tip at second 100, second 103 is still silent and 104 tells again.
  // The time is kept in this object, so each pick-up counts its own interval.
  if (now - m_lastTipsTime <= interval) return;
  m_lastTipsTime = now;
  Tip(TextDefine::ID_TIPS_SKILL_LV_MAX);
}

}  // namespace TzGame
