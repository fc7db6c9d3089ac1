// Not built yet: the looks and the kinds of actors do nothing, and answer false, 0 or null.
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorKinds.h"

namespace TzGame {

// The header only declares this class, but destroying the list of unique pointers to it needs a
// complete type.
class ActorModel {};

// Answers null for every entity type, so a caller has to test the result before using it.
std::unique_ptr<GameActor> CreateGameActorObject(BattleCore::EntityTypeDefine) { return nullptr; }
void GamePlayer::HandEmjio(int) {}
bool GamePlayer::OnCreate(BattleCore::ActorEntity&) { return false; }
void GamePlayer::OnEnterMap() {}
void GamePlayer::OnLeaveMap() {}

void ActorDisplayInfo::SetPlayerDisplay(const ActorDisplaySource&) {}
void ActorDisplayInfo::SetMonsterDisplay(uint32_t) {}
void ActorDisplayInfo::SetBianShenDisplay(uint32_t) {}
void ActorDisplayInfo::SetSpiritID(uint32_t) {}
float ActorDisplayInfo::GetModelCfgHigh() const { return 0; }

// Constructor and destructor stand here and not in the header, since both need ActorModel to be
// complete.
ActorDisplayCmpt::ActorDisplayCmpt() = default;
ActorDisplayCmpt::~ActorDisplayCmpt() = default;
// The one function here with an effect: it looks up the dummy points on the actor's model object.
void ActorDisplayCmpt::Awake() { m_actorDummyPoint.Refresh(OwnActor().GoModel()); }
void ActorDisplayCmpt::OnDestroy() {}
void ActorDisplayCmpt::Update() {}
void ActorDisplayCmpt::AddModel(ModelType) {}
SceneObject* ActorDisplayCmpt::GetModelGo(ModelType) const { return nullptr; }
void ActorDisplayCmpt::SetModelDirty(ModelType) {}
// Leaves the dirty flag unset, so IsReady stays true and no update is requested.
void ActorDisplayCmpt::MarkModelDirty() {}
void ActorDisplayCmpt::RefreshShaderParam() {}
void ActorDisplayCmpt::OnVisibleChg(bool) {}
void ActorDisplayCmpt::OnVisibleChgToModel(ModelType, bool) {}
void ActorDisplayCmpt::SetModelVisibleByType(bool, ModelType) {}
void ActorDisplayCmpt::RefreshStaticDummyPos() {}

}  // namespace TzGame
