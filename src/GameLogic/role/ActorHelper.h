// Questions about the current role and its actor that are safe to ask while no role is logged in.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "GameLogic/app/ShowTip.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

class GameActor;

namespace ActorHelper {

enum class QuickBuy { No, Offer };

// The height at which level positions stand; the actor manager replaces it by its parameter.
inline float GroundHeight = 0.01f;

GameActor* GetGameActor(const Engine::SceneObject* model);
bool IsCtrlActor(const GameActor& actor);
bool IsCtrlActor(uint32_t actorId);

// Without a role these answer false, 0 or an empty text, and do nothing.
bool IsSelfRoleId(uint64_t roleId);
std::string GetSelfName();
bool CheckCurrencyEnough(ResDef::CurrencyType type, uint32_t need, ShowTip showTip = ShowTip::No,
                         const Delegate<void()>& onBuySuccess = {});
void ShowConfirmUICostDiamond(ResDef::CurrencyType type, uint32_t cost, const Delegate<void()>& confirm,
                              const Delegate<void()>& close = {});
uint32_t GetItemNum(uint32_t itemId);
// QuickBuy::Offer opens the buy window for what is missing, if the shop sells the item that way.
bool CheckItemEnough(uint32_t itemId, uint32_t need, QuickBuy quickBuy = QuickBuy::No);
bool CheckCanChangeName(ShowTip showTip);
int GetLeadStudentBootyCount();

// Without a role these answer 1.
int GetMaxPassStage(int chapterId, ResDef::LevelDifficultType difficult);
int GetCurUnlockChapterID(ResDef::LevelDifficultType difficult, ResDef::ChapterType type);

// Effects on a model (ActorHelperEffects.cpp). One whose row or resource is missing is left out.
using Effects = std::vector<Ref<Engine::SceneObject>>;
Effects CreateFashionKindEffectByEffID(Engine::SceneObject& model, uint32_t effectId);
Effects CreateFaBaoEffect(Engine::SceneObject* faBao, uint32_t faBaoId);
// At the named dummy point, or at the model's origin when it has no such point.
Engine::SceneObject* CreateEffect(Engine::SceneObject& model, const std::string& path, float scale,
                                  const std::string& dummyPoint);

}  // namespace ActorHelper
}  // namespace TzGame
