/*
 * Stores the wing state that the server pushes and describes to WornGrowth what is particular to
 * wings: their functions, tables, texts, events and requests. The level, awakening and wearing
 * requests change nothing in m_state. It changes when a push arrives through HandWingData or
 * HandWingIsEquip, or is cleared at logout.
 */
#include "GameLogic/pet/wing/WingDataMgr.h"

#include "GameLogic/events/IWingUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/WingAwakeConfig.h"
#include "GameProto/ResDef/WingLevelConfig.h"
#include "GameProto/net/FashionMessages.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

using namespace ResDef;

// The role's level comes last.
void AskForWingLevel() {
  const WingDataMgr& wings = WingDataMgr::Instance();
  const std::optional<WornLevel> level = wings.CurLevel();
  // Without a row for the present level, or when its cost check fails, no request is sent and the
  // limit is not looked at.
  if (!level || !level->cost.Check()) return;
  if (wings.IsLvLimit()) {
    // The limit has two causes. No next row means that the wings are at their highest level;
    // otherwise the role's level is too low, and the tip names the one needed.
    const std::optional<WornLevel> next = wings.NextLevel();
    if (!next) return Tip(TextDefine::ID_LABEL_WING_UPLEVEL_MAX_LEVEL_TIP);
    return Tip(TextDefine::ID_LABEL_WING_UPLEVEL_ROLE_LEVEL_ENOUGH_TIP, next->neededLevel);
  }
  Ask(net::CSWingLevelUpReq{});
}

// WornGrowth reaches the wings' tables, events and requests through these members, so a wrong
// entry here would make the shared code act on something other than the wings.
const WornKind kWings = {.function = FuncType::FUNC_TYPE_WING,
                         .awakeningFunction = FuncType::FUNC_TYPE_WING_AWAKE,
                         .costumeFunction = FuncType::FUNC_TYPE_WING_FASION,
                         .soulType = ResSoulType::SOUL_RES_WING,
                         .costumeType = FashionType::WingFashionType,
                         .levelAt = &WornLevelOf<WingLevelConfig>,
                         .awakeningAt = &WornLevelOf<WingAwakeConfig>,
                         .awakeningNeedsLevel = TextDefine::ID_TIPS_WING_LV_NOT_ENOUGH_TO_WAKEUP,
                         .dataChanged = IWingUI::OnWingDataChange,
                         .wornChanged = IWingUI::OnWingStateChange,
                         .askForLevel = &AskForWingLevel,
                         .askToAwaken = [] { Ask(net::CSWingAwakeLevelUpReq{}); },
                         .askToWear = [] { Ask(net::CSWingEquipReq{}); },
                         .askToTakeOff = [] { Ask(net::CSWingEquipUnloadReq{}); }};

}  // namespace

WingDataMgr::WingDataMgr() : WornGrowth(kWings) {}

void WingDataMgr::HandWingData(const net::CSWingData& push) {
  m_state.level = push.Level;
  m_state.awakeLevel = push.AwakeLevel;
  m_state.fightVal = push.FightVal;
  // Raised after all three values are stored, so that listeners who read them see one consistent
  // state.
  IWingUI::OnWingDataChange();
}

void WingDataMgr::HandWingIsEquip(const net::CSNotifyHorseIsEquip& push) {
  // Only the value 1 counts as worn. This push leaves the levels alone and raises its own event,
  // not the one for data.
  m_state.isWorn = push.IsEquip == 1;
  IWingUI::OnWingStateChange();
}

}  // namespace TzGame
