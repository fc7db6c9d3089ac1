/*
 * Lists the costumes of one pet, shows the selected one with its stars, attributes and price, and
 * sends the requests to activate, raise, wear or take it off. The pet is kept by id and the
 * costume by the list's selection, so both are looked up afresh for each drawing or tap. The
 * buttons only send requests and change nothing here themselves; Init follows the event of changed
 * fashion data.
 */
#include "GameLogic/pet/pets/PetIllusionUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/fashion/FashionModel.h"
#include "GameLogic/pet/fashion/FashionNetMgr.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

constexpr int kStarSpacing = 9;

// What the costume gives the pets, and then what they inherit from the role.
std::vector<AttrStep> AttributesOfCostume(const FashionInfo& fashion) {
  const ResDef::FashionUpQualityConfig& now = fashion.FashionUpQualityConfig();
  // Only an active costume is compared with its next star. For an inactive one the present row
  // stands alone, and the same happens at the last star, where Find gives null. A costume at star
  // 2 is compared with the row of star 3.
  const auto* next = fashion.IsActive()
                         ? Table<ResDef::FashionUpQualityConfig>().Find(fashion.FashionID(), fashion.FashionStar() + 1)
                         : nullptr;
  std::vector<AttrStep> steps =
      next != nullptr ? AttrSteps(now.ImpactData, next->ImpactData) : AttrSteps(now.ImpactData);
  for (AttrStep& step : steps) {
    step.name = Tr(TextDefine::ID_LABEL_PET_All, step.name, Tr(TextDefine::ID_LABEL_PET_ENHANCE));
  }
  std::vector<AttrStep> inherited =
      next != nullptr ? AttrSteps(now.InheritAttrList, next->InheritAttrList) : AttrSteps(now.InheritAttrList);
  for (AttrStep& step : inherited) {
    const std::string source = TwoWords(Tr(TextDefine::ID_LABEL_SPIRIT_INHERIT), Tr(TextDefine::ID_LABEL_SPIRIT_ROLE));
    // The inherited attributes get another name, built from the two source words and the
    // attribute's own, so that a line for the same attribute in both lists can be told apart.
    step.name = Tr(TextDefine::ID_LABEL_PET_All, TwoWords(source, step.name), "");
    steps.push_back(step);
  }
  return steps;
}

}  // namespace

void PetIllusionUI::OnCreate() {
  // The selection is read at the tap, not when the button is bound, so one binding serves
  // whichever costume is chosen later.
  m_btnIllusion.click([this] { FashionNetMgr::Instance().ActiveFashionReq(m_itemUnits->Selected()); });
  m_btnLevelUp.click([this] { FashionNetMgr::Instance().UpQualityFashionReq(m_itemUnits->Selected()); });
  m_btnWearing.click([this] { WearOrTakeOff(); });
  Model().ShowBy(IPetUI::ShowPetIllutionUIModel);
  // Raised when the window's scope ends, so that whoever shows the pet can redraw it with the
  // costume chosen here.
  Scope().AtEnd([] { IPetUI::RefreshPetFashionModel(); });
}

void PetIllusionUI::Init(uint32_t petGid) {
  // The id is set before following the event, since ListUnits and ShowUnit both depend on it.
  m_petGid = petGid;
  Follow(IFashionUI::UpdateFashionData);
}

std::vector<UnitLook> PetIllusionUI::ListUnits() {
  std::vector<const FashionInfo*> costumes = PlayerPetData::GetPetFashionInfos(m_petGid);
  PlayerFashionData::SortFashionList(costumes);
  std::vector<UnitLook> units;
  for (const FashionInfo* costume : costumes) {
    units.push_back({.id = costume->FashionID(),
                     .icon = costume->FashionIcon(),
                     .quality = costume->FashionConfig().Quality,
                     .isLocked = !costume->IsActive(),
                     .isFighting = costume->IsWearing(),
                     .fightingWord = Tr(TextDefine::ID_LABEL_HEAD_UESING)});
  }
  return units;
}

void PetIllusionUI::ShowUnit(uint32_t fashionId) {
  const FashionInfo* costume = FindOwnFashion(fashionId);
  // A costume that cannot be found leaves the window as it was drawn last.
  if (costume == nullptr) return;
  const PetInfo* pet = CurrentRole()->PetData().GetPetInfoByGID(m_petGid);
  // A pet that is no longer there shows a fight value of 0, while the costume is still drawn.
  ShowFight(pet != nullptr ? pet->PetFight() : 0);
  ShowName(costume->FashionConfig().Name);
  ShowFashion(*costume, Model());
  UICommonCfg::SetFashionStar(static_cast<int>(costume->FashionStar()), *m_itemStars.operator->(), kStarSpacing);
  m_itemAttrs->Fill(AttributesOfCostume(*costume));
  ShowCostOf(*costume);
  // Activating excludes the other two buttons. At the last star the button to raise stays visible
  // but grey, so an active costume keeps the same layout.
  m_btnIllusion.show(!costume->IsActive());
  m_btnWearing.show(costume->IsActive());
  m_btnLevelUp.show(costume->IsActive());
  m_btnLevelUp.grey(costume->IsMaxStar());
  m_textWearing.text(Tr(costume->IsWearing() ? TextDefine::ID_LABEL_UNLOAD : TextDefine::ID_LABEL_SUMMON_WEAR));
}

void PetIllusionUI::ShowCostOf(const FashionInfo& fashion) {
  if (!fashion.IsActive()) {
    // Before activation the price comes from the costume's own row: the first parameter is taken
    // as the item's id, the second as its number.
    const ResDef::FashionActiveData& source = fashion.FashionConfig().ActiveData;
    return m_itemCost->Fill(Cost::Item(source.ConditionParam1, source.ConditionParam2),
                            fashion.FashionConfig().Description);
  }
  const ResDef::FashionUpQualityConfig& star = fashion.FashionUpQualityConfig();
  // A star without an item to consume is the last one, so a note replaces the price. The check
  // must come before Fill, which would otherwise get item 0.
  if (star.ConsumeItemID == 0) return m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_EQUIP_MAX_UPSTAR));
  m_itemCost->Fill(Cost::Item(star.ConsumeItemID, star.ConsumeItemNum));
}

void PetIllusionUI::WearOrTakeOff() const {
  const FashionInfo* costume = FindOwnFashion(m_itemUnits->Selected());
  if (costume == nullptr) return;
  FashionNetMgr& server = FashionNetMgr::Instance();
  // Which request goes out depends on the costume's state at the tap, so the same button undoes
  // its own effect once the data has changed.
  costume->IsWearing() ? server.UnWearFashionReq(costume->FashionID()) : server.WearFashionReq(costume->FashionID());
}

}  // namespace TzGame
