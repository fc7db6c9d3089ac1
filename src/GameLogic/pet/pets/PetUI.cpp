/*
 * Shows the role between the two fighting pets, with their slots and a bag of the idle ones, all
 * filled again from the role's data on each event given to live. m_waitingPetGid switches between
 * two modes: at 0 a tapped slot opens the details of its pet, otherwise it receives the waiting
 * pet. PetTipUI starts the second mode by an event when both slots are taken.
 */
#include "GameLogic/pet/pets/PetUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/EmptyState.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/equip/gear/DecomposeTabType.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/pet/pets/FightingPetModel.h"
#include "GameLogic/pet/pets/PetCompoundUI.h"
#include "GameLogic/pet/pets/PetFightItem.h"
#include "GameLogic/pet/pets/PetNetMgr.h"
#include "GameLogic/pet/pets/PetTipUI.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

using enum net::PET_FIGHT_SLOT;

// Used only in the text of the count; nothing here stops a larger number.
constexpr int kMostPets = 200;
constexpr size_t kFewestBagPlaces = 20;  // down to the dock, whose edge cuts the last of them

void ShowDetails(uint32_t petGid) { ShowWith(&PetTipUI::Init, petGid); }

}  // namespace

void PetUI::OnCreate() {
  HideModelsBeneath(*this);
  ShowCurrencies();
  m_btnDecompose.click([] { IEquipUI::ShowEquipDecomposeUI(DecomposeTabType::Pet); });
  m_btnCompound.click([] { UISys::Mgr().ShowWindow<PetCompoundUI>(); });
  m_btnCloseChoose.click([this] { ChooseSlotFor(0); });
  m_itemFirst.click([this] { TapSlot(PET_FIGHT_FIRST_SLOT); });
  m_itemSecond.click([this] { TapSlot(PET_FIGHT_SECOND_SLOT); });
  m_itemStand.m_itemModel->ShowBy(IPetUI::ShowPetUIModel);
  for (const auto& pet : {m_itemLeftModel, m_itemRightModel}) pet.as<ModelView>().ShowBy(IPetUI::ShowPetUIModel);
  AddUIEvent(IPetUI::ShowSelectPetChange, [this](uint32_t petGid) { ChooseSlotFor(petGid); });
  AddUIEvent(IPetUI::CloseSelectPetChange, [this] { ChooseSlotFor(0); });
  live([this] { Fill(); }, IPetUI::UpdatePetData, IPetUI::RefreshPetFashionModel, IFashionUI::UpdateFashionData,
       IActorLogicEvent::OnMainPlayerLevelChange, IFuncOpenLogic::OnFuncOpenDataChange);
}

void PetUI::Fill() {
  if (!CurrentRole()) return;
  m_itemStand.m_itemModel->ShowRole();
  ShowFightingPet(m_itemLeftModel.as<ModelView>(), PET_FIGHT_FIRST_SLOT);
  ShowFightingPet(m_itemRightModel.as<ModelView>(), PET_FIGHT_SECOND_SLOT);
  FillSlots();
  FillBag();
}

void PetUI::FillSlots() {
  // The view goes by the pet that is found, so a gid without a pet brings the bag and the hint
  // back just as 0 does.
  const PetInfo* waiting = FindOwnPet(m_waitingPetGid);
  m_itemFirst->Init(PET_FIGHT_FIRST_SLOT, waiting != nullptr);
  m_itemSecond->Init(PET_FIGHT_SECOND_SLOT, waiting != nullptr);
  m_goSelectChange.show(waiting != nullptr);
  m_goBag.show(waiting == nullptr);
  m_goHint.show(waiting == nullptr);
  m_itemWaiting->Init(waiting);
  m_textSelectPower.number(waiting != nullptr ? waiting->PetFight() : 0);
}

void PetUI::FillBag() {
  // The role is not checked here, because Fill, the only caller, has done so.
  PlayerPetData& data = CurrentRole()->PetData();
  std::vector<PetInfo*> idle = data.GetAllPetInfos(PlayerPetData::Fighting::LeftOut);
  PlayerPetData::SortPetInfos(idle);
  std::vector<uint32_t> gids;
  for (const PetInfo* pet : idle) gids.push_back(pet->PetGID());
  m_itemEmpty->ShowIf(gids.empty());
  // Pads the list with 0 for empty places: 7 idle pets get 13 more, 25 get none. A bag without
  // pets is not padded, since the empty note takes its place.
  if (!gids.empty()) gids.resize(std::max(gids.size(), kFewestBagPlaces));
  m_bag.fill(*this, m_scrollPet, gids, [](PetBagItem& place, uint32_t gid) {
    place.m_itemPet->Init(FindOwnPet(gid));
    // A cell is used for different places in turn, so each fill must replace the click with one
    // for the new gid. Holding the gid rather than a pointer means that the pet is looked up at
    // the time of the tap.
    place.click([gid] {
      if (gid != 0) ShowDetails(gid);
    });
  });
  m_btnDecompose.show(data.IsUnlockPetDecompose());
  // The count includes the fighting pets, which the bag leaves out: 7 idle and 2 fighting give 9.
  m_textCnt.text(Tr(TextDefine::ID_LABEL_EQUIP_BAG_CNT, data.GetPetCnt(), kMostPets));
}

void PetUI::ChooseSlotFor(uint32_t petGid) {
  m_waitingPetGid = petGid;
  // Only the mode has changed, not the pets, so the bag's cells need no new fill.
  FillSlots();
}

void PetUI::TapSlot(net::PET_FIGHT_SLOT slot) {
  // A closed slot shows its tip and stops here, also while a pet is waiting for a place.
  if (!CurrentRole() || !FuncOpenMgr::Instance().CheckFuncOpen(PetFightItem::FunctionOf(slot), ShowTip::Yes)) return;
  // The waiting pet stays set after the request; the close button or CloseSelectPetChange ends the
  // choice.
  if (m_waitingPetGid != 0) return PetNetMgr::Instance().PetFightReq(m_waitingPetGid, slot);
  const uint32_t petGid = CurrentRole()->PetData().GetFightPetGID(slot);
  petGid != 0 ? ShowDetails(petGid) : Tip(TextDefine::ID_LABEL_PET_SELECT_FIGHT_PET);
}

}  // namespace TzGame
