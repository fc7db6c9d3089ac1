/*
 * Shows the soul's level, its attributes now and after the next step, and the price, and asks the
 * server to raise it. Both the page and the taps start from LevelRow and NextLevelRow: the current
 * row holds the price and the role level needed, and a missing next row means the top level.
 * Nothing is changed locally; the new level arrives through PlayerLongHunDataChange, which runs
 * Fill again.
 */
#include "GameLogic/equip/longhun/LongHunUIBasePage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/LongHunLvUpConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// The role's level that the next step waits for; 0 when the role has it.
uint32_t MissingRoleLevel(const ResDef::LongHunLvUpConfig& level) {
  // The role must be above MinPlayerLv. With MinPlayerLv 50, a role at 50 gets 51 back, and a role
  // at 51 gets 0.
  return CurrentRole()->Level() <= level.MinPlayerLv ? level.MinPlayerLv + 1 : 0;
}

// Of the levels that one tap adds. A breakthrough goes alone.
std::vector<Cost> CostsOfSoulLevels(const ResDef::LongHunLvUpConfig* level) {
  // With rows 8, 9 and 10 whose TuPoLv is 0, 0 and 1, starting at 8 gives only the cost of row 8,
  // because the step from 9 to 10 is a breakthrough and the list is no longer empty. Starting at 9
  // gives the cost of row 9 and stops there. The role's level is tested again for each row, so the
  // run also ends where the role falls short. The row passed in must not be null.
  std::vector<Cost> costs;
  while (costs.size() < StepRun::kMostSteps && MissingRoleLevel(*level) == 0) {
    const auto* next = Table<ResDef::LongHunLvUpConfig>().Find(level->LongHunLv + 1);
    const bool isBreakthrough = next && next->TuPoLv != level->TuPoLv;
    if (!next || (isBreakthrough && !costs.empty())) break;
    costs.push_back(Cost::Of(*level));
    if (isBreakthrough) break;
    level = next;
  }
  return costs;
}

void AskForSoulLevel(bool isAuto) {
  const PlayerLongHunData& soul = CurrentRole()->LongHunData();
  const ResDef::LongHunLvUpConfig* level = soul.LevelRow();
  // The checks run from what the player cannot buy to what can be bought, and the first that fails
  // picks the tip. The request goes out only after the last one has passed.
  if (level == nullptr || soul.NextLevelRow() == nullptr) return Tip(TextDefine::ID_LABEL_TIANFU_MAX_LV);
  if (const uint32_t missing = MissingRoleLevel(*level)) return Tip(TextDefine::ID_LABEL_TIANFU_LV_NOT_ENOUGH, missing);
  const Cost cost = Cost::Of(*level);
  if (!cost.HasItem()) return Tip(TextDefine::ID_TIPS_HORSE_NOT_ENOUGH_ITEM);
  if (cost.Check()) LongHunNetMgr::UpLongHunLevelReq(isAuto);
}

}  // namespace

void LongHunUIBasePage::OnCreate() {
  m_btnUpLv.click([] { AskForSoulLevel(/*isAuto=*/false); });
  m_btnBreak.click([] { AskForSoulLevel(/*isAuto=*/false); });
  m_btnUpLvTen.click([] { AskForSoulLevel(/*isAuto=*/true); });
  live([this] { Fill(); }, ILongHunUI::PlayerLongHunDataChange, IActorLogicEvent::OnMainPlayerEquipChange,
       IActorLogicEvent::OnMainPlayerCurrencyChange, IActorLogicEvent::OnMainPlayerLevelChange);
}

void LongHunUIBasePage::Fill() {
  if (!CurrentRole()) return;
  const PlayerLongHunData& soul = CurrentRole()->LongHunData();
  const ResDef::LongHunLvUpConfig* level = soul.LevelRow();
  const ResDef::LongHunLvUpConfig* next = soul.NextLevelRow();
  // Without a row for the current level, the page keeps what it last showed.
  if (level == nullptr) return;
  m_itemStep->Fill(Tr(TextDefine::ID_LABEL_EQUIP_LEVEL, level->LongHunLv),
                   next ? Tr(TextDefine::ID_LABEL_EQUIP_LEVEL, next->LongHunLv) : "");
  m_itemAttrs->Fill(next ? AttrSteps(level->ImpactData, next->ImpactData) : AttrSteps(level->ImpactData));
  next ? m_itemCost->Fill(Cost::Of(*level)) : m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_TIANFU_MAX_LV));

  // CheckLongHunCanBreak also demands the price and the role's level. The break button therefore
  // replaces the other two only when the breakthrough can be done now; until then they stay,
  // greyed if the role's level or the material is missing.
  const bool canBreak = soul.CheckLongHunCanBreak();
  m_btnBreak.show(canBreak);
  m_btnUpLvTen.show(!canBreak);
  m_btnUpLv.show(!canBreak);
  const bool hasMaterial = Cost::Of(*level).HasItem();
  m_btnBreak.grey(!hasMaterial);
  const bool canRise = next != nullptr && MissingRoleLevel(*level) == 0 && hasMaterial;
  m_btnUpLvTen.grey(!canRise);
  m_btnUpLv.grey(!canRise);
  m_btnUpLv.m_textName.text(LevelUpCaption(next != nullptr));
  // The red point is stricter than the grey state: it needs the whole cost to be met, where the
  // grey state looks at the item alone.
  m_btnUpLv.m_goRed.show(soul.CheckLongHunCanUpLv());
  FillTen(StepRun::Of(CostsOfSoulLevels(level)));
}

void LongHunUIBasePage::FillTen(const StepRun& run) {
  // A count of 0 means that there is no step to price, for example at the top level. The caption
  // then names kMostSteps, and the price parts are hidden.
  const bool hasPrice = run.count != 0;
  m_btnUpLvTen.m_textName.text(Tr(TextDefine::ID_LABEL_EQUIP_RAISE_LEVELS, hasPrice ? run.count : StepRun::kMostSteps));
  for (const ObjectHandle& part : std::initializer_list<ObjectHandle>{m_btnUpLvTen.m_imgCost, m_btnUpLvTen.m_textCost,
                                                                      m_imgMaterial, m_textMaterial}) {
    part.show(hasPrice);
  }
  if (!hasPrice) return;
  ShowCost(m_btnUpLvTen.m_textCost, m_btnUpLvTen.m_imgCost, run.total.currency, run.total.amount);
  m_imgMaterial.sprite(UICommonCfg::ItemCfgIconNameBySex(Table<ResDef::GoodsConfig>().Get(run.total.itemId)));
  m_textMaterial.text(ShortCount(run.total.itemCount));
}

}  // namespace TzGame
