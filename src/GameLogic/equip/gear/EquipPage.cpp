/*
 * Draws the role page in separate parts: worn pieces, figures, model, pets, title and bag.
 * OnCreate ties each part to the events that can change it, so one event redraws only the parts
 * that depend on it. Filling reads from the current role and keeps no copy of his goods; the
 * page's own state is little more than the chosen bag tab. Clicks on worn pieces and on bag places
 * both end in ShowTipsWithButtons, which looks the item up again by its gid.
 */
#include "GameLogic/equip/gear/EquipPage.h"

#include "GameBase/services/DUIUitl.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipPropertyTipsUI.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/equip/forge/ForgeWindows.h"
#include "GameLogic/equip/gear/EquipEntryRow.h"
#include "GameLogic/equip/gear/EquipPropertyDetailUIType.h"
#include "GameLogic/equip/gear/GearForge.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/pet/pets/FightingPetModel.h"
#include "GameLogic/pet/pets/PetNetMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/GoodsSorting.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/JingMaiChengHaoConfig.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// Used to pad the list to whole rows, so it has to agree with the number of columns that the bag's
// grid shows.
constexpr size_t kBagColumns = 5;
// Enough empty places to fill the tallest screen.
constexpr size_t kFewestBagSlots = 25;

struct BagTab {
  EquipPageTapType type;
  TextId name;
  void (*sort)(GoodsList&);
};

// This gives the order of the tabs and the sorting of each. FillBag looks the current tab up here
// and uses the result unchecked, so each type that can become current needs a line.
constexpr BagTab kBagTabs[] = {
    {EquipPageTapType::All, TextDefine::ID_LABEL_XIALV_TAB_ALL, GoodsSorting::SortByAll},
    {EquipPageTapType::Equip, TextDefine::ID_LABEL_CHAT_TAB_EQUIP, GoodsSorting::SortByQuality},
    {EquipPageTapType::Material, TextDefine::ID_LABEL_EQUIP_GOODS_TYPE_RES, GoodsSorting::SortByID},
    {EquipPageTapType::Consumable, TextDefine::ID_LABEL_EQUIP_GOODS_TYPE_CONSUMABLE, GoodsSorting::SortByID}};

// A piece from the bag stands beside the one that it would replace.
void ShowTipsWithButtons(uint32_t gid) {
  const PlayerEquipData& gear = CurrentRole()->EquipData();
  const GoodsInfoPtr item = gear.GetItemDataByGID(gid);
  // The item may have left the bag between the drawing of its cell and the click.
  if (item == nullptr) return;
  // Goods that activate a fashion go to the common click handling and never reach the tips window
  // below.
  if (item->GoodsCfg() != nullptr && item->GoodsCfg()->ActiveFashionID != 0) return EquipItem::CommonClickFunc(*item);
  EquipPropertyTipsUI* tips = UISys::Mgr().ShowWindow<EquipPropertyTipsUI>();
  if (tips == nullptr) return;
  tips->Init(*item, {.showBtn = true});
  // Only an unworn piece of equipment goes on to the comparison and loses its mark as new. Other
  // goods and worn pieces stop here.
  if (!GoodsInfo::IsEquip(item.get()) || GoodsInfo::IsWearing(item.get())) return;
  // The position may be empty, and then the tips stand alone.
  if (const GoodsInfoPtr worn = gear.GetEquippedEquipDataByPos(item->EquipPos())) tips->SetOtherInfo(*worn);
  gear.RemoveNewEquipItemGid(gid);
}

}  // namespace

void EquipPage::OnCreate() {
  const auto gearChanged = IActorLogicEvent::OnMainPlayerEquipChange;
  const auto levelled = IActorLogicEvent::OnMainPlayerLevelChange;
  const auto dressed = IFashionUI::UpdateFashionData;

  m_btnDetail.click([] { ICommUI::ShowPropertyDetailUI(EquipPropertyDetailUIType::player); });
  m_btnQuality.click([] { ForgeWindows::ShowSuits(GearForge()); });
  m_itemEntries->Show(true);
  // The model is filled again when it comes back into view, not when it is hidden.
  AddUIEvent(ICommUI::ShowEquipPageModel, [this](bool isShown) {
    m_itemStand.m_rectModelNode.show(isShown);
    if (isShown) FillModel();
  });

  // Gold redraws the slots only. A level change redraws the slots and the bag, but not the figures
  // or the model.
  live([this] { FillSlots(); }, gearChanged, levelled, dressed, IActorLogicEvent::OnMainPlayerGoldChange);
  live([this] { FillFigures(); }, gearChanged, IActorLogicEvent::OnMainPlayerFightValChange);
  live([this] { FillModel(); }, gearChanged, dressed);
  live([this] { FillPets(); }, IPetUI::UpdatePetData, dressed);
  live([this] { FillTitle(); }, IJingMaiUI::RefreshJingMaiData, IFuncOpenLogic::OnFuncOpenDataChange);
  live([this] { FillBag(); }, gearChanged, levelled);
}

// Pet data is asked for each time the page comes into view. The pets are not drawn here; FillPets
// is tied to UpdatePetData for that.
void EquipPage::OnVisible() { PetNetMgr::Instance().PetDataReq(); }

// Aura and wings reach beyond the page, into the one beside it.
void EquipPage::OnUpdate() {
  // Checked on each update and not by an event, so both effects follow the current page without a
  // signal for the change.
  const bool isCentred = HomePages::Current() == GameMainButton::BtnRole;
  UIActorWidget& actor = m_itemStand.m_itemModel->Actor();
  actor.SetInterfaceShow(ModelType::EffectModelType, isCentred);
  actor.SetInterfaceShow(ModelType::WingModelType, isCentred);
}

void EquipPage::FillSlots() {
  using enum ResDef::EquipPosDefine;
  if (!CurrentRole()) return;
  // The order here is the order of the cells in the grid.
  const std::array positions = {EquipWeapon, EquipCloth, EquipTrousers, EquipShoe, EquipNecklace, EquipRing};
  m_equippedEquipItems.fill(*this, m_gridEquip, positions,
                            [](EquipPageEquipItem& cell, ResDef::EquipPosDefine position) {
                              const GoodsInfoPtr piece = CurrentRole()->EquipData().GetEquippedEquipDataByPos(position);
                              cell.Init(*piece, position);
                              cell.click([gid = piece->ItemGID()] { ShowTipsWithButtons(gid); });
                            });
}

void EquipPage::FillFigures() {
  if (!CurrentRole()) return;
  m_itemPower.m_textFight.number(CurrentRole()->FightVal());
  m_textCnt.text(Format("{0}/{1}", CurrentRole()->EquipData().GetAllBagItemCnt(), PlayerEquipData::kBagCapacity));
}

void EquipPage::FillModel() {
  if (CurrentRole()) m_itemStand.m_itemModel->ShowRole();
}

void EquipPage::FillPets() {
  ShowFightingPet(m_itemLeftPet.as<ModelView>(), net::PET_FIGHT_SLOT::PET_FIGHT_FIRST_SLOT);
  ShowFightingPet(m_itemRightPet.as<ModelView>(), net::PET_FIGHT_SLOT::PET_FIGHT_SECOND_SLOT);
}

void EquipPage::FillTitle() {
  const bool isOpen = FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_JING_MAI);
  // A null title stands for two cases, a closed function and a role without a title yet. Both hide
  // the node, and the return below leaves the old text and colours untouched.
  const ResDef::JingMaiChengHaoConfig* title = isOpen ? JingMaiSys::Instance().GetCurChengHao() : nullptr;
  m_goJingMaiChengHao.show(title != nullptr);
  if (title == nullptr) return;
  m_textJingMaiChengHao.text(title->ChengHaoName);
  DUIUitl::SetGradientColor(m_textJingMaiChengHao.rect(), {.colorTop = UICommonCfg::ParseColor(title->TopColor),
                                                           .colorBottom = UICommonCfg::ParseColor(title->BottomColor),
                                                           .colorLeft = Color::White(),
                                                           .colorRight = Color::White()});
}

void EquipPage::FillBag() {
  if (!CurrentRole()) return;
  m_tapItems.fill(
      *this, m_hlayTap, kBagTabs,
      [this](SheetTab& cell, const BagTab& tab) {
        cell.UpdateTabName(Tr(tab.name), CaptionWidth::AsAuthored);
        cell.SetState(tab.type == m_curTapType);
        cell.click([this, type = tab.type] {
          // Set before the refill, because FillBag reads it both to mark the chosen tab and to
          // fetch the list.
          m_curTapType = type;
          FillBag();
          // The jump to the start belongs to the click and not to FillBag, so a refill after a
          // change of gear or level does not ask for it.
          m_bag.toStart();
        });
      },
      m_itemTap);

  GoodsList items = CurrentRole()->EquipData().GetItemListByTapType(m_curTapType);
  // Sorted before the list is padded, so the sorting functions never meet the empty places.
  std::ranges::find(kBagTabs, m_curTapType, &BagTab::type)->sort(items);
  // Rounds up to whole rows of five, with 25 as the least: 27 items give 30 places, 12 give 15 and
  // are raised to 25, and an empty bag gives 25. The added places are null pointers.
  items.resize(std::max((items.size() + kBagColumns - 1) / kBagColumns * kBagColumns, kFewestBagSlots));
  m_bag.fill(*this, m_scrollEquip, items, [this](EquipBagSlot& slot, const GoodsInfoPtr& item) {
    // Set in both cases, since a cell that held an item may now stand for an empty place, or the
    // other way round.
    slot.m_itemBag.show(item != nullptr);
    if (item == nullptr) return;
    slot.m_itemBag->Init(*item, m_scrollEquip);
    // The click keeps the gid and not the item, so it acts on the goods as they are when it
    // happens.
    slot.m_itemBag.click([gid = item->ItemGID()] { ShowTipsWithButtons(gid); });
  });
}

}  // namespace TzGame
