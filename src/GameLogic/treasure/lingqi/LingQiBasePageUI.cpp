/*
 * Describes one artefact to the shared UnitLevelPage: its unit, its attributes and what each
 * button asks of the server. The buttons only send requests and change no data here.
 */
#include "GameLogic/treasure/lingqi/LingQiBasePageUI.h"

#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameProto/ResDef/LingQiLevelConfig.h"
#include "GameProto/net/LingQiMessages.h"

namespace TzGame {

void LingQiBasePageUI::ShowUnit(uint32_t lingQiId) {
  const LingQiData& data = CurrentRole()->LingQiData();
  const GrowthUnit unit = data.UnitOf(lingQiId);
  // One artefact fights at a time, so there is one free place while the fighting id is 0, else
  // none. The callbacks copy the id and hold no pointer into LingQiData.
  Fill({.unit = unit,
        .attributes = AttrStepsWithSpecial<ResDef::LingQiLevelConfig>(unit, AtTop::RepeatsPresent),
        .canAnotherLevelUp = data.CheckLingQiCanLvUp(),
        .freeFightPlaces = data.GetFightingLingQiID() == 0 ? 1 : 0,
        .activate = [lingQiId] { Ask(net::CSActivateLingQiReq{lingQiId}); },
        .levelUp = [lingQiId] { Ask(net::CSLingQiUpLvReq{lingQiId}); },
        .fight = [lingQiId] { Ask(net::CSWearLingQiReq{lingQiId}); },
        .rest = [lingQiId] { Ask(net::CSUnWearLingQiReq{lingQiId}); }});
}

}  // namespace TzGame
