/*
 * Answers questions about the logged-in role and the controlled actor by passing them on to
 * PlayerData and ActorManager. Each role question first tests for a role and falls back to a fixed
 * answer, so callers need no test of their own. The item check can also open the shop's buy
 * window, and the rename check can show a tip.
 */
#include "GameLogic/role/ActorHelper.h"

#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame::ActorHelper {
namespace {

// As a plain pointer the role can be compared with null before use. It is fetched anew on each
// call, so nothing here outlives a logout.
const PlayerData* Role() { return CurrentRole(); }

}  // namespace

GameActor* GetGameActor(const Engine::SceneObject* model) {
  return model != nullptr ? ActorManager::Instance().GetActor(*model) : nullptr;
}

bool IsCtrlActor(const GameActor& actor) { return actor.IsCtrlActor; }

bool IsCtrlActor(uint32_t actorId) {
  const GameActor* controlled = ActorManager::Instance().CtrlActor();
  // Without a controlled actor no id matches, not even 0.
  return controlled != nullptr && controlled->ActorID == actorId;
}

bool IsSelfRoleId(uint64_t roleId) { return Role() != nullptr && Role()->roleid() == roleId; }

std::string GetSelfName() { return Role() != nullptr ? Role()->roleName() : std::string(); }

bool CheckCurrencyEnough(ResDef::CurrencyType type, uint32_t need, ShowTip showTip,
                         const Delegate<void()>& onBuySuccess) {
  return Role() != nullptr && Role()->CheckCurrencyEnough(type, need, showTip, onBuySuccess);
}

void ShowConfirmUICostDiamond(ResDef::CurrencyType type, uint32_t cost, const Delegate<void()>& confirm,
                              const Delegate<void()>& close) {
  // The dialog is a static function of PlayerData; the role serves only as the condition for
  // showing it.
  if (Role() != nullptr) PlayerData::ShowConfirmUICostDiamond(type, cost, confirm, close);
}

uint32_t GetItemNum(uint32_t itemId) { return Role() != nullptr ? Role()->GetItemNum(itemId) : 0; }

bool CheckItemEnough(uint32_t itemId, uint32_t need, QuickBuy quickBuy) {
  const uint32_t held = GetItemNum(itemId);
  // A need of 0 is met even without a role, as GetItemNum then gives 0.
  if (held >= need) return true;
  if (quickBuy == QuickBuy::Offer && ShopDataMgr::Instance().GetQuickBuyItemData(itemId) != nullptr) {
    // Asks only for the shortfall: with 3 held of 10 needed, the window opens for 7. The
    // subtraction cannot wrap, because held is below need here. The answer stays false, since
    // opening the window brings no items yet.
    IShopUI::ShowShopBuyGoodsUIById(static_cast<int>(itemId), static_cast<int>(need - held));
  }
  return false;
}

bool CheckCanChangeName(ShowTip showTip) {
  const int dailyLimit = IntParam(ResDef::FuncIdDef::RenameCardDailyUseNum);
  // With a limit of 3, counts 0 to 2 pass and 3 is refused.
  if (Role() != nullptr && Role()->DailyRoleRenameCount() < dailyLimit) return true;
  if (showTip == ShowTip::Yes) Tip(TextDefine::ID_TIPS_CHANGE_NAME_NUM_LIMIT, dailyLimit);
  return false;
}

int GetLeadStudentBootyCount() { return Role() != nullptr ? Role()->GetLeadStudentBootyCount() : 0; }

int GetMaxPassStage(int chapterId, ResDef::LevelDifficultType difficult) {
  // PlayerData takes these two arguments in the opposite order.
  return Role() != nullptr ? Role()->GetMaxPassStage(difficult, chapterId) : 1;
}

int GetCurUnlockChapterID(ResDef::LevelDifficultType difficult, ResDef::ChapterType type) {
  return Role() != nullptr ? Role()->GetCurUnlockChapterID(difficult, type) : 1;
}

}  // namespace TzGame::ActorHelper
