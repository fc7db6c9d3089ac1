/*
 * Fills the detail window of one pet from a copy in m_pet, and turns its buttons into server
 * requests or further windows. Init and InitOther take that copy. For an own pet, Fill takes it
 * again from the role's data on each event given to live, so the buttons act on the latest state;
 * another player's pet stays as it was handed over. No button changes the pet here: a request goes
 * out, and what is shown changes when Fill runs again.
 */
#include "GameLogic/pet/pets/PetTipUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/pets/PetCompoundUI.h"
#include "GameLogic/pet/pets/PetItem.h"
#include "GameLogic/pet/pets/PetNetMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

using namespace ResDef;

// Null when the pet is at its highest level.
const PetLvUpConsumeConfig* NextLevelOf(const PetInfo& pet) {
  const Table<PetLvUpConsumeConfig> levels;
  // The row of a level holds the cost of leaving it, so the present level's row is returned, and
  // the row above only proves that there is a level to reach. With rows 1 to 50, level 49 gives
  // row 49, while level 50 gives null although row 50 exists.
  return levels.Find(pet.PetLevel() + 1) != nullptr ? levels.Find(pet.PetLevel()) : nullptr;
}

// Hides the label for an empty text, so an attribute without growth, illusion or promotion shows
// no blank label.
void ShowOrHide(const TextHandle& label, const std::string& text) {
  label.show(!text.empty());
  label.text(text);
}

}  // namespace

void PetAttrLine::Fill(const PetAttribute& attribute) {
  m_imgIcon.sprite(attribute.icon);
  m_textName.text(attribute.name);
  m_textVal.text(attribute.value);
  ShowOrHide(m_textGrowth, attribute.growth);
  ShowOrHide(m_textIllusion, attribute.illusion);
  ShowOrHide(m_textPromotion, attribute.promotion);
}

void PetTalentLine::Fill(uint32_t talentId, bool isKnown) {
  // An id of 0 is an empty place and is not looked up. It hides the line, as does an id without a
  // row.
  const auto* talent = talentId != 0 ? Table<PetTalentConfig>().Get(talentId) : nullptr;
  Show(talent != nullptr);
  if (talent == nullptr) return;
  m_textDesc.text(talent->Desc);
  m_textDesc.alpha(isKnown ? 1 : 0.6f);
  m_goKnown.show(isKnown);
  m_goLock.show(!isKnown);
}

void PetTipUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // Asks for the opposite of the state in the copy; the lock's picture follows only when Fill runs
  // again.
  m_btnLock.click([this] { PetNetMgr::Instance().PetLockReq(m_pet.PetGID(), !m_pet.IsLocked()); });
  m_btnReset.click([this] { AskToReset(); });
  m_btnFight.click([this] { FightOrRest(); });
  m_btnLevelUp.click([this] { LevelUp(); });
  m_btnQualityUp.click([this] { OpenFeeding(); });
  m_btnPromotion.click([this] { OpenPromotion(); });
  m_btnIllution.click([this] { OpenIllusion(); });
  // This only plays a sound, the plain click for a gid of 0. The new level is shown by Fill,
  // through the events below.
  AddUIEvent(IPetUI::PetLvUpResult, [this](uint32_t petGid) {
    PlaySound(*this, petGid != 0 ? SysEffectSoundID::SysSoundPetLvUp : SysEffectSoundID::SysSoundClick);
  });
  live([this] { Fill(); }, IPetUI::UpdatePetData, IPetUI::RefreshPetFashionModel, IFashionUI::UpdateFashionData,
       IActorLogicEvent::OnMainPlayerEquipChange);
}

void PetTipUI::Init(uint32_t petGid) {
  const PetInfo* pet = FindOwnPet(petGid);
  // A pet that the role does not have closes the window before anything is filled.
  if (pet == nullptr) return Close();
  m_pet = *pet;
  Fill();
}

void PetTipUI::InitOther(const PetInfo* pet) {
  if (pet == nullptr) return Close();
  m_pet = *pet;
  // Must be set before Fill, which would otherwise look for the pet among the role's own, find
  // none and leave the window unfilled.
  m_owner = PetOwner::OtherPlayer;
  Fill();
}

void PetTipUI::Fill() {
  // There is nothing to show until Init or InitOther has set a pet.
  if (m_pet.PetGID() == 0) return;
  const bool isOwn = m_owner == PetOwner::CurrentRole;
  // Only an own pet has a newer state to fetch. All the parts filled below read m_pet, so it is
  // renewed before them.
  if (isOwn) {
    const PetInfo* pet = FindOwnPet(m_pet.PetGID());
    if (pet == nullptr) return;
    m_pet = *pet;
  }
  FillTop();
  FillGrowth();
  m_attributes.fill(*this, m_vlayPro, AttributesOfPet(m_pet, m_owner), &PetAttrLine::Fill);
  FillTalents();
  const auto* feature = Table<PetFeaturesConfig>().Find(m_pet.VariedFeatureId());
  m_textVariation.text(feature != nullptr ? feature->FeaturesDes : Tr(TextDefine::ID_LABEL_PET_NONE));
  m_goBtn.show(isOwn);
  m_goWays.show(isOwn);
  m_btnLock.show(isOwn);
  FillCost();
}

void PetTipUI::FillTop() {
  const ColorQuality quality = m_pet.PetQuality();
  m_imgTopBg.sprite(UICommonCfg::GetEquipTipQualityImgName(quality));
  if (const PetBaseConfig* kind = m_pet.GetPetBaseConfig()) {
    // The same pattern is used twice for a varied pet: first it joins the prefix and the kind's
    // name, then the word for varied and that result. Without a row for the kind, the label keeps
    // its former text.
    std::string name =
        Tr(TextDefine::ID_LABEL_PET_PET_NAME, PlayerPetData::GetPetPrefixName(m_pet.PetPrefix()), kind->PetName);
    if (m_pet.IsVaried()) name = Tr(TextDefine::ID_LABEL_PET_PET_NAME, Tr(TextDefine::ID_LABEL_PET_VARIED), name);
    m_textPetName.text(name);
  }
  m_textPetName.color(UICommonCfg::GetQualityColor(quality));
  m_itemPet->Init(&m_pet);
  m_textPower.number(m_pet.PetFight());
  m_textGrowVal.text(GeneralText(m_pet.GrowValue()));
  m_imgLock.sprite(UICommonCfg::GetLockImgName(m_pet.IsLocked()));
}

void PetTipUI::FillGrowth() {
  const PetComposeConfig* grade = m_pet.GetPetComposeConfig();
  // Falls back to 1 when the grade has no row or needs no score, so that the division below never
  // has a zero divisor. A score of 30 with a need of 120 fills the bar to 0.25 and reads 30/120;
  // at the top grade the bar is simply full.
  const uint32_t need = grade != nullptr && grade->QualityUpNeedScore != 0 ? grade->QualityUpNeedScore : 1;
  const bool isTop = m_pet.IsMaxQualityAndPrefix();
  m_itemPoints.m_imgFill.fill(isTop ? 1 : static_cast<float>(m_pet.PetScore()) / static_cast<float>(need));
  m_itemPoints.m_textProgress.text(isTop ? Tr(TextDefine::ID_LABEL_PET_MAX_QUALITY)
                                         : Format("{0}/{1}", m_pet.PetScore(), need));
}

// All that the kind can learn stands in the row of its top grade.
void PetTipUI::FillTalents() {
  const PetQualityConfig* now = m_pet.GetPetQualityConfig();
  const PetGrade top = PetGrade::Top();
  const auto* full = Table<PetQualityConfig>().Find(m_pet.PetID(), top.quality, top.prefix);
  if (now == nullptr || full == nullptr) return;
  // Both rows are read at the same index, so a talent must keep its place from grade to grade. If
  // the top row holds 11, 12, 13 and the present one 11, 0, 0, the first line is shown as known
  // and the other two as locked.
  m_talents.fill(*this, m_vlaySkill, full->TalentSkill, [now](PetTalentLine& line, uint32_t talentId, int index) {
    line.Fill(talentId, now->TalentSkill[index] != 0);
  });
}

void PetTipUI::FillCost() {
  const PetLvUpConsumeConfig* level = NextLevelOf(m_pet);
  m_btnLevelUp.grey(level == nullptr);
  if (level == nullptr) {
    m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL));
  } else {
    std::vector<Cost> costs;
    for (const PetLvUpConsume& item : level->Consume) costs.push_back(Cost::Item(item.ItemID, item.ItemNum));
    // The cost is shown for another player's pet as well, but the role's own item counts have no
    // meaning there and are hidden.
    m_itemCost->FillAll(costs, m_owner == PetOwner::CurrentRole ? CostCounts::Shown : CostCounts::Hidden);
  }
  const bool isFighting = PetInfo::IsFighting(m_pet.PetGID());
  m_textFight.text(Tr(isFighting ? TextDefine::ID_LABEL_PET_REST : TextDefine::ID_LABEL_PET_FIGHT));
}

void PetTipUI::AskToReset() {
  // At level 1 no level has been paid for, so there is nothing to give back and no question is
  // asked.
  if (m_pet.PetLevel() <= 1) return Tip(TextDefine::ID_LABEL_PET_CAN_NOT_RESET);
  const float share = Param(FuncIdDef::PetResetReturnRate);
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_PET_RESET_TIP),
               Tr(TextDefine::ID_LABEL_PET_RESET_CONTENT, PercentText(share)),
               [petGid = m_pet.PetGID()] { PetNetMgr::Instance().PetResetReq(petGid); });
}

void PetTipUI::FightOrRest() {
  using enum net::PET_FIGHT_SLOT;
  // The window closes on every path. When a slot has to be chosen, that happens in PetUI, which
  // listens to ShowSelectPetChange.
  Close();
  if (!CurrentRole()) return;
  const uint32_t petGid = m_pet.PetGID();
  const PlayerPetData& pets = CurrentRole()->PetData();
  const uint32_t first = pets.GetFightPetGID(PET_FIGHT_FIRST_SLOT);
  const uint32_t second = pets.GetFightPetGID(PET_FIGHT_SECOND_SLOT);
  PetNetMgr& server = PetNetMgr::Instance();
  if (first == petGid) return server.PetRestReq(PET_FIGHT_FIRST_SLOT);
  if (second == petGid) return server.PetRestReq(PET_FIGHT_SECOND_SLOT);
  // A pet that already fights was sent to rest above, so here it is an idle one, and with both
  // slots taken the player must say which pet leaves.
  if (first != 0 && second != 0) return IPetUI::ShowSelectPetChange(petGid);
  // The second slot is used only when the first is taken and the second is open. With pet 7 in the
  // first slot and the second empty, pet 9 goes to the second if that is open; otherwise the
  // request names the first, where pet 7 stands.
  const bool takesSecond = first != 0 && FuncOpenMgr::Instance().CheckFuncOpen(FuncType::FUNC_TYPE_PET_SECOND_POS);
  server.PetFightReq(petGid, takesSecond ? PET_FIGHT_SECOND_SLOT : PET_FIGHT_FIRST_SLOT);
}

// At the highest level, its own or its grade's, the server says so, and nobody is sold food for it.
void PetTipUI::LevelUp() {
  const PetQualityConfig* grade = m_pet.GetPetQualityConfig();
  // Without a row for the grade only the level table sets a limit. When no further level is
  // allowed the cost list is empty, the loop does nothing and the request still goes out for the
  // server to answer.
  const bool mayGrow = grade == nullptr || m_pet.PetLevel() < grade->MaxLevel;
  const auto* level = mayGrow ? Table<PetLvUpConsumeConfig>().Find(m_pet.PetLevel()) : nullptr;
  for (const PetLvUpConsume& item : level != nullptr ? std::span(level->Consume) : std::span<const PetLvUpConsume>()) {
    // Places with item 0 cost nothing and are skipped. The first item that is short ends the call
    // without a request, after the purchase has been offered.
    if (item.ItemID == 0 || ActorHelper::CheckItemEnough(item.ItemID, item.ItemNum, ActorHelper::QuickBuy::Offer))
      continue;
    return PlaySound(*this, SysEffectSoundID::SysSoundClick);
  }
  PetNetMgr::Instance().PetLvUpReq(m_pet.PetGID());
}

void PetTipUI::OpenFeeding() const {
  if (m_pet.IsMaxQualityAndPrefix()) return Tip(TextDefine::ID_LABEL_PET_MAX_PREFIX);
  ShowWith(&PetCompoundUI::Init, m_pet.PetGID());
}

void PetTipUI::OpenPromotion() const {
  const bool isOpen = FuncOpenMgr::Instance().CheckFuncOpen(FuncType::FUNC_TYPE_PET_PROMOTION);
  // The function must be open and the pet at its top grade. If either fails, the player gets the
  // same tip, the one from the function's own row.
  if (isOpen && m_pet.IsMaxQualityAndPrefix()) return IPetUI::ShowPetPromotionUI(m_pet.PetGID());
  const auto* function = Table<FuncOpenConfig>().Get(FuncType::FUNC_TYPE_PET_PROMOTION);
  if (function != nullptr) Tip(function->NotOpenTipsDesc);
}

void PetTipUI::OpenIllusion() const {
  // A closed function shows its own tip, so the tip about missing costumes appears only once the
  // function is open.
  if (!FuncOpenMgr::Instance().CheckFuncOpen(FuncType::FUNC_TYPE_PET_FASHION, ShowTip::Yes)) return;
  if (PlayerPetData::GetPetFashionInfos(m_pet.PetGID()).empty()) return Tip(TextDefine::ID_LABEL_PET_NOT_ILLUSION);
  IPetUI::ShowPetIllusionUI(m_pet.PetGID());
}

}  // namespace TzGame
