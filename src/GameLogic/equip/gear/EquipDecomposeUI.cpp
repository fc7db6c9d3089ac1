/*
 * Lets the player break down gear, other goods or pets, one tab for each. Reload lists what the
 * tab can take, the cells feed picks back through Pick, and ShowPicks shows what the picked things
 * would return. Decompose sends the picks, and the success event either burns them in the furnace
 * or starts anew at once. While m_playEffect is up or the furnace burns, changes to the player's
 * equipment do not reload the list, so the cells stay in place for the effect. StartAnew then
 * reloads it and applies the filters again.
 */
#include "GameLogic/equip/gear/EquipDecomposeUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/UseGoods.h"
#include "GameLogic/common/names/ChosenQuality.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/equip/gear/GearForge.h"
#include "GameLogic/equip/gear/PetReturns.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/pet/pets/PetInfo.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/GoodsSorting.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

constexpr int kHighestGradeFilter = 20;
constexpr int kHeldTipsOffset = -100;
// What stays free below the list: the filters' row as well, or the buttons alone.
constexpr float kBelowPieces = 196;
constexpr float kBelowOthers = 112;

struct FurnaceTab {
  DecomposeTabType type;
  TextId name;
  TextId hint;
};

constexpr FurnaceTab kFurnaceTabs[] = {
    {DecomposeTabType::Equip, TextDefine::ID_LABEL_CHAT_TAB_EQUIP, TextDefine::ID_LABEL_EQUIP_EQUIP_DECOMPOSE_TIP},
    {DecomposeTabType::Other, TextDefine::ID_LABEL_EQUIP_OTHER, TextDefine::ID_LABEL_EQUIP_ITEM_DECOMPOSE_TIP},
    {DecomposeTabType::Pet, TextDefine::ID_LABEL_EQUIP_PET, TextDefine::ID_LABEL_EQUIP_PET_DECOMPOSE_TIP}};

std::vector<std::string> GradeFilterOptions() {
  // The first option means no filter, so an option's index equals its grade: index 3 is grade 3,
  // and the list has 21 entries.
  std::vector<std::string> options = {Tr(TextDefine::ID_LABEL_COMM_NONE)};
  for (int grade = 1; grade <= kHighestGradeFilter; ++grade)
    options.push_back(Tr(TextDefine::ID_LABEL_EQUIP_PINJIE_DOWN, grade));
  return options;
}

GoodsList UnlockedPieces() {
  GoodsList pieces = CurrentRole()->EquipData().GetItemListByType(net::ItemType::ITEM_EQUIP);
  // Locked pieces are left out here already, so the filters cannot pick them from the list.
  std::erase_if(pieces, [](const GoodsInfoPtr& piece) { return piece->EquipLockState(); });
  GoodsSorting::SortByQuality(pieces);
  return pieces;
}

GoodsList DecomposableGoods() {
  GoodsList goods = CurrentRole()->EquipData().GetItemListByType(net::ItemType::ITEM_GOODS);
  // Goods without a config, or whose config names no currency to return, cannot be decomposed and
  // are dropped.
  std::erase_if(goods, [](const GoodsInfoPtr& stack) {
    return stack->GoodsCfg() == nullptr || stack->GoodsCfg()->DecomposeMoneyType.number == 0;
  });
  GoodsSorting::SortByAll(goods);
  return goods;
}

std::vector<uint32_t> IdleUnlockedPets() {
  // Pets that are fighting are left out by the query, and locked ones by the loop below, which
  // keeps the sorted order.
  std::vector<PetInfo*> pets = CurrentRole()->PetData().GetAllPetInfos(PlayerPetData::Fighting::LeftOut);
  PlayerPetData::SortPetInfos(pets);
  std::vector<uint32_t> gids;
  for (const PetInfo* pet : pets) {
    if (!pet->IsLocked()) gids.push_back(pet->PetGID());
  }
  return gids;
}

}  // namespace

void EquipDecomposeUI::OnCreate() {
  HideModelsBeneath(*this);
  m_ddPinJie.options(GradeFilterOptions());
  m_ddQuality.options(QualityFilterOptions(TextDefine::ID_LABEL_COMM_NONE));
  m_ddPinJie.changed([this](int) { ChooseFilters(); });
  m_ddQuality.changed([this](int) {
    PaintChosenQuality(m_ddQuality);
    ChooseFilters();
  });
  m_btnDecompose.click([this] { Decompose(); });
  m_btnExchange.click([] { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_FENJIE); });

  AddUIEvent(IEquipUI::SetDecomposeEffectFlag, [this](bool flag) {
    m_playEffect = flag;
    // With the flag down and the furnace cold nothing else is about to reload the list, so changes
    // held back in the meantime are caught up here.
    if (!flag && !m_itemFurnace->IsBurning()) Reload();
  });
  AddUIEvent(IEquipUI::OnEquipDecomposeSuccess, [this] { OnDecomposed(); });
  AddUIEvent(IEquipUI::OnPetDecomposeSuccess, [this] { OnDecomposed(); });
  const auto reloadAtRest = [this] {
    if (!m_playEffect && !m_itemFurnace->IsBurning()) Reload();
  };
  live(reloadAtRest, IActorLogicEvent::OnMainPlayerEquipChange);
}

void EquipDecomposeUI::Init(DecomposeTabType tab) {
  // None is no tab of its own and has no entry in the table of tabs, so it opens the goods.
  SwitchTab(tab == DecomposeTabType::None ? DecomposeTabType::Other : tab);
}

void EquipDecomposeUI::SwitchTab(DecomposeTabType tab) {
  using enum TopDisplayItemType;
  m_tab = tab;
  const bool isGear = tab == DecomposeTabType::Equip;
  ShowCurrencies({TOP_DIS_ITEM_TYPE_GOLD, TOP_DIS_ITEM_TYPE_DIAMOND,
                  isGear ? TOP_DIS_ITEM_TYPE_QIHUN : TOP_DIS_ITEM_TYPE_LINGSHI});
  m_goChoose.show(isGear);
  for (UiRect* list : {m_itemPlaces.rect(), m_scrollEquip.rect()})
    list->SetOffsets({list->OffsetMin().x, isGear ? kBelowPieces : kBelowOthers}, list->OffsetMax());
  // Goods go one stack at a time through their own window, so the shared button has nothing to
  // send on that tab.
  m_btnDecompose.show(tab != DecomposeTabType::Other);
  FillTabs();
  // The tab must be set before this, as Reload and the cells that it fills read m_tab.
  Reload();
  m_bag.toStart();
}

void EquipDecomposeUI::FillTabs() {
  m_tabs.fill(*this, m_hlayTabs, kFurnaceTabs, [this](SheetTab& cell, const FurnaceTab& tab) {
    cell.Show(tab.type != DecomposeTabType::Pet || CurrentRole()->PetData().IsUnlockPetDecompose());
    cell.UpdateTabName(Tr(tab.name), CaptionWidth::AsAuthored);
    cell.SetState(tab.type == m_tab);
    cell.click([this, type = tab.type] { SwitchTab(type); });
  });
}

void EquipDecomposeUI::Reload() {
  m_listedGids.clear();
  m_listedItems.clear();
  if (m_tab == DecomposeTabType::Pet) {
    m_listedGids = IdleUnlockedPets();
  } else {
    for (const GoodsInfoPtr& item : m_tab == DecomposeTabType::Equip ? UnlockedPieces() : DecomposableGoods()) {
      m_listedGids.push_back(item->ItemGID());
      // The list keeps its own copy of each item, so cells can still be drawn from it after the
      // bag has changed.
      m_listedItems[item->ItemGID()] = *item;
    }
  }
  if (m_tab != DecomposeTabType::Other) {
    // Picks that are no longer listed are dropped: with 5, 8 and 9 picked and only 5 and 9 listed,
    // 8 goes. The loop walks a copy of the ids because Set may change the picks themselves.
    for (const uint32_t gid : std::vector(Picks().Gids())) Picks().Set(gid, std::ranges::count(m_listedGids, gid) > 0);
  }
  m_goEmpty.show(m_listedGids.empty());
  m_itemPlaces->ShowBehind(m_listedGids.size());
  m_bag.fill(*this, m_scrollEquip, m_listedGids,
             [this](DecomposeBagEquipItem& cell, uint32_t gid) { FillCell(cell, gid); });
  ShowPicks();
}

void EquipDecomposeUI::FillCell(DecomposeBagEquipItem& cell, uint32_t gid) {
  if (m_tab != DecomposeTabType::Pet) {
    cell.Init(m_listedItems[gid], m_pickedPieces.Has(gid), m_scrollEquip);
  } else if (const PetInfo* pet = CurrentRole()->PetData().GetPetInfoByGID(gid)) {
    cell.Init(*pet, m_pickedPets.Has(gid));
  }
  m_itemFurnace->Feed(cell);
  // Goods carry no mark of being picked.
  if (m_tab == DecomposeTabType::Other && gid == m_chosenGoodsGid && m_playEffect && m_itemFurnace->IsBurning()) {
    cell.ShowIconEffect(m_itemFurnace.m_tfEffectFly.rect()->Position());
  }
  BindPick(cell, {.tap = [this, gid] { Pick(gid); },
                  .hold = [this, gid] { ShowTipsOf(gid); },
                  .release = [] { IEquipUI::CloseEquipProTipUI(); }});
}

void EquipDecomposeUI::ShowPicks() {
  // The goods tab keeps these returns empty and shows its hint alone, since nothing is picked
  // there.
  DecomposeReturns returns;
  if (m_tab == DecomposeTabType::Equip) returns = ReturnsOfGear(m_pickedPieces.Gids());
  if (m_tab == DecomposeTabType::Pet) returns = ReturnsOfPets(m_pickedPets.Gids());
  // The result is used unchecked, so every tab that can be current needs an entry in kFurnaceTabs.
  const TextId hint = std::ranges::find(kFurnaceTabs, m_tab, &FurnaceTab::type)->hint;
  m_itemFurnace->ShowYields(returns.Yields(TextDefine::ID_LABEL_EQUIP_REFORGE_RETURN), Tr(hint));
  m_bag.refresh();
}

void EquipDecomposeUI::Pick(uint32_t gid) {
  const bool isPet = m_tab == DecomposeTabType::Pet;
  const PetInfo* pet = isPet ? CurrentRole()->PetData().GetPetInfoByGID(gid) : nullptr;
  const GoodsInfoPtr item = isPet ? nullptr : CurrentRole()->EquipData().GetBagItemByGID(gid);
  // The thing is looked up again at the tap, and one that has left the bag since the list was made
  // is ignored.
  if (pet == nullptr && item == nullptr) return;
  if (m_tab == DecomposeTabType::Other) {
    m_chosenGoodsGid = gid;
    return IEquipUI::ShowUseGoodsUI({UseGoodsType::DecomposeGoods, Tr(TextDefine::ID_LABEL_EQUIP_BATCH_DECOMPOSE),
                                     Tr(TextDefine::ID_LABEL_EQUIP_DECOMPOSE), *item});
  }
  // The lock is read from the live data, as it may have been set after the list was filled.
  if (pet ? pet->IsLocked() : item->EquipLockState()) return Tip(TextDefine::ID_LABEL_EQUIP_CAN_NOT_DEC_LOCK_ITEM);
  // Pets are numbered apart from pieces.
  if (!isPet && m_pickedPieces.Has(gid)) {
    // A piece unpicked by hand is remembered, so that the filters do not pick it again after the
    // next decomposition. Picking it by hand takes it off that list.
    m_sparedGids.insert(gid);
  } else if (!isPet) {
    m_sparedGids.erase(gid);
  }
  Picks().Toggle(gid);
  ShowPicks();
}

void EquipDecomposeUI::ShowTipsOf(uint32_t gid) const {
  if (m_tab == DecomposeTabType::Pet) {
    const PetInfo* pet = CurrentRole()->PetData().GetPetInfoByGID(gid);
    if (pet != nullptr) EquipItem::SimpleClickFunc(pet->PetID(), {}, /*level=*/0, /*count=*/1);
  } else if (const GoodsInfoPtr item = CurrentRole()->EquipData().GetBagItemByGID(gid)) {
    EquipItem::CommonClickFunc(*item, {.yOffset = kHeldTipsOffset, .activeCloseBtn = false});
  }
}

void EquipDecomposeUI::ChooseFilters() {
  // A new choice of filter counts for all pieces again, including those that the player had
  // unpicked under the old one.
  m_sparedGids.clear();
  ApplyFilters();
}

// A filter's index is the highest grade or quality that it picks; with both at 0 nothing is picked. Pieces with stars
// are left to the player's own hand.
void EquipDecomposeUI::ApplyFilters() {
  if (m_tab != DecomposeTabType::Equip) return;
  const int grade = m_ddPinJie.value();
  const ResDef::ColorQuality quality = ChosenQuality(m_ddQuality);
  const bool isAnyQuality = quality == ResDef::ColorQuality::COLOR_NONE;
  // The filters replace the whole selection, so picks made by hand are lost as well.
  m_pickedPieces.Clear();
  for (const uint32_t gid : m_listedGids) {
    const GoodsInfo& piece = m_listedItems[gid];
    // A piece without a config fails as soon as a grade is chosen, as its grade cannot be told.
    // With grade 3 chosen, grades up to 3 fit and 4 does not.
    const bool fitsGrade = grade == 0 || (piece.EquipCfg() != nullptr && piece.EquipCfg()->PinJie <= grade);
    // With both filters set a piece has to pass both; one left at none lets every piece through.
    const bool fitsQuality = isAnyQuality || piece.EquipQuality() <= quality;
    const bool isWanted = (grade > 0 || !isAnyQuality) && piece.EquipStarLv() == 0 && !m_sparedGids.contains(gid);
    m_pickedPieces.Set(gid, isWanted && fitsGrade && fitsQuality);
  }
  ShowPicks();
}

void EquipDecomposeUI::Decompose() {
  if (!Picks().CheckAny()) return PlaySound(*this, SysEffectSoundID::SysSoundClick);
  // The ids are copied, so the request sends what was picked at the tap even if the picks change
  // before the player confirms.
  const std::vector<uint32_t> gids = Picks().Gids();
  if (m_tab == DecomposeTabType::Pet) {
    // The flag goes up before the request, so that changes arriving ahead of the success event do
    // not reload the list under the effect.
    m_playEffect = true;
    return EquipNetMgr::Instance().PetDecomposeReq(gids);
  }
  // Gear is sent from a callback, and the flag is raised there too: if the player does not
  // confirm, it stays down and the list goes on reloading.
  ReturnsOfGear(gids).ConfirmAndSend(*this, "EquipDecompose", [this, gids] {
    m_playEffect = true;
    EquipNetMgr::Instance().EquipDecomposeReq(gids);
  });
}

void EquipDecomposeUI::OnDecomposed() {
  if (!m_playEffect) {
    PlaySound(*this, SysEffectSoundID::SysSoundEquipDecompose);
    return StartAnew();
  }
  // The list is started anew only from the last callback; until then the cells being burnt stay in
  // it.
  m_itemFurnace->Burn({}, [this] { m_bag.refresh(); }, [this] { StartAnew(); });
  // Lowered only after Burn has been called, because FillCell needs the flag up and the furnace
  // burning to light the chosen goods, and a refresh made within Burn still finds both.
  m_playEffect = false;
}

void EquipDecomposeUI::StartAnew() {
  m_chosenGoodsGid = 0;
  if (m_tab != DecomposeTabType::Other) Picks().Clear();
  // Old picks are cleared first and the filters come last, since they choose from the list that
  // Reload has just built. On the other tabs ApplyFilters returns at once.
  Reload();
  ApplyFilters();
}

}  // namespace TzGame
