/*
 * Fills the pet, fashion and martial art pages of another player's card from his record. Each page
 * takes a list from the record, shows or hides itself by whether that list is empty, sorts it and
 * fills one cell per element. The pet page also pads or cuts its list to a fixed number of places.
 * Clicks on pets and arts keep pointers into the record, so it must outlive the cells.
 */
#include "GameLogic/mainui/detail/PlayerCollectionPages.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/cultivation/wuxue/WuXueEquipItem.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameProto/ResDef/PetBaseConfig.h"
#include "GameProto/Table.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

constexpr size_t kShownPetCount = 4;

// The best first; among equals weapons, clothes, wings, mounts.
auto FashionOrderOf(const FashionInfo* fashion) {
  using enum ResDef::FashionType;
  const ResDef::FashionConfig& row = *Table<ResDef::FashionConfig>().Find(fashion->FashionID());
  const auto type = static_cast<ResDef::FashionType>(row.FashionType);
  // Tuples compare from left to right and false sorts before true, so each negated test puts its
  // kind first. Quality outweighs kind: a wing of quality 5 gives -5 and comes before a weapon of
  // quality 4. The id settles what is still equal.
  return std::tuple(-row.Quality.number, !ItemConfigMgr::CheckFashionTypeIsWeapon(type), type != ClothFashionType,
                    type != WingFashionType, type != HorseFashionType, row.FashionID);
}

}  // namespace

void PlayerPetItemIcon::Init(PetInfo* pet, bool inFight) {
  m_goempty.show(pet == nullptr);
  m_gofight.show(inFight);
  m_textPrefix.show(pet != nullptr);
  m_itemPet->RefreshDataByPetInfo(pet);
  // An empty place gets a handler too, one that does nothing, because the return for null comes
  // only after this.
  click([pet] {
    if (pet) IPetUI::ShowOtherPetTipUI(pet);
  });
  if (pet == nullptr) return;
  m_textPrefix.text(PlayerPetData::GetPetPrefixName(pet->PetPrefix()));
  m_textPrefix.color(UICommonCfg::GetPrefixTypeColor(pet->PetPrefix()));
}

void PlayerPetInfoPage::Init(OtherPlayerData& player) {
  PlayerPetData& data = player.PetData();
  std::vector<PetInfo*> pets = data.GetAllPetInfos(PlayerPetData::Fighting::Included);
  // Pets without a table row are dropped before the test for empty, so a player who has only such
  // pets gets no page.
  std::erase_if(pets, [](const PetInfo* pet) { return Table<ResDef::PetBaseConfig>().Get(pet->PetID()) == nullptr; });
  Show(!pets.empty());
  PlayerPetData::SortPetInfos(pets);
  // Two pets become two pets and two nulls; six are cut to the first four. This must follow both
  // the sort and the test for empty, since the list is never empty afterwards.
  pets.resize(kShownPetCount);
  m_itemIcons.fill(*this, m_tfcontent, pets, [&data](PlayerPetItemIcon& cell, PetInfo* pet) {
    cell.Init(pet, pet && data.IsFighting(pet->PetGID()));
  });
}

void PlayerFashionInfoPage::Init(const OtherPlayerData& player) {
  std::vector<const FashionInfo*> fashions = player.FashionData().GetShowFashionInfoList();
  Show(!fashions.empty());
  std::ranges::sort(fashions, {}, FashionOrderOf);
  m_itemIcons.fill(*this, m_tfItemNode, fashions, [](EquipItem& cell, const FashionInfo* fashion) {
    cell.RefreshDataByFashionInfo(fashion);
    cell.click([id = fashion->FashionID()] {
      IFashionUI::ShowFashionItemTipsUI(ItemConfigMgr::Instance().GetFashionItemID(id), 1);
    });
  });
}

void PlayeSkillInfoPage::Init(ResDef::WuXueConfigType type, OtherPlayerData& player) {
  PlayerWuXueData& data = player.WuXueData();
  std::vector<const WuXueInfo*> arts = data.GetWuXueInfosByWuXueType(type, Unlearnt::Skip);
  Show(!arts.empty());
  PlayerWuXueData::SortZhaoShiUseList(arts);
  const bool isMoves = type == ResDef::WuXueConfigType::ZhaoShi;
  m_texttitle.text(Tr(isMoves ? TextDefine::ID_LABEL_WUXUE_ZHAOSHI : TextDefine::ID_LABEL_WUXUE_GONGFA));
  m_skillItems.fill(*this, m_tfcontent, arts, [&data](PlayerSkillItem& cell, const WuXueInfo* art) {
    cell.m_itemIcon->Init(*art);
    cell.m_textArt.text(art->Base().Name);
    cell.m_textlv.text(Format("LV.{0}", art->WuXueLevel()));
    cell.m_gofight.show(art->IsInstalled());
    cell.click([&data, id = art->WuXueID()] { IWuXueUI::ShowOtherWuXueDetailUI(&data, id); });
  });
}

}  // namespace TzGame
