/*
 * Keeps one constant table of the buttons on the role page's row and answers what the row asks
 * about each of them. A table line ties a button type to its sprite, the game function behind it,
 * a captureless lambda that opens its window, and the tests for its red points. The tests read the
 * role they are given or the managers of the systems and store nothing, so a caller has to ask
 * again after the data changes. The second test is for the arrow and may be narrower than the
 * first; where it is left out, the arrow uses the button's own test.
 */
#include "GameLogic/equip/gear/EquipEntries.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/companion/horse/EnumHorseMainUITabType.h"
#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/companion/summon/EnumSummonUITabType.h"
#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/cultivation/danyao/DanYaoDataMgr.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"
#include "GameLogic/equip/gear/DecomposeTabType.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IFaBaoUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IHeroStateUI.h"
#include "GameLogic/events/IHorseUI.h"
#include "GameLogic/events/IJingMaiUI.h"
#include "GameLogic/events/ILingGenUI.h"
#include "GameLogic/events/ILingQiUI.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/events/IPetUI.h"
#include "GameLogic/events/ISpiritUI.h"
#include "GameLogic/events/ISummonUI.h"
#include "GameLogic/events/ITianFuUI.h"
#include "GameLogic/events/ITianGongUI.h"
#include "GameLogic/events/IWingUI.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/pet/wing/EnumWingMainUITabType.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/treasure/fabao/FaBaoData.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameLogic/treasure/lingqi/LingQiData.h"
#include "GameLogic/treasure/tianfu/TianFuDataMgr.h"
#include "GameLogic/treasure/tiangong/TianGongData.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace EquipEntryRules {
namespace {

using enum EquipBtnType;
using enum ResDef::FuncType;
using Role = const PlayerData&;

// Fills a test slot that must stay dark. As the arrow test of TianFu and LingQi it differs from
// leaving the slot empty, since a null there falls back to isRed and the arrow would light with
// the button. For Decompose it is isRed itself, so the fallback keeps its arrow dark too.
bool Never(Role) { return false; }

// Serves Cloth twice: alone for the arrow, and joined with BYuanFenShowRed for the button. When
// only that last check holds, the button is red and the arrow is not.
bool CanRaiseFashion(Role role) {
  return role.FashionData().CheckFashionNodeCanActive() || role.FashionData().CheckFashionNodeHaveCanUpStar();
}

bool CanRaiseRealm(Role) {
  const HeroSateData& realm = HeroSateData::Instance();
  // NeedRed is enough by itself. The advert's red point counts only while NeedMostLevel is false.
  // The pills of DanYaoDataMgr are left out here because they light the button but not the arrow.
  return realm.NeedRed() ||
         (!realm.NeedMostLevel() && AdDataMgr::Instance().CheckRedPoint(ResDef::AdType::AD_TYPE_XIUWEI));
}

// The pet button is shown for owning a pet and not for the open function, so the function has to
// be checked here. Without that check the red point could light while FUNC_TYPE_PET is still
// closed.
bool CanSendPet(Role role) {
  return role.PetData().CheckPetCanFight() && FuncOpenMgr::Instance().CheckFuncOpen(FUNC_TYPE_PET);
}

bool CanRaiseRoots(Role) {
  return LingGenSysMgr::Instance().IsNeedRed() || LingGenSysMgr::Instance().CheckSoulPageRedPoint();
}

// One of the three checks is enough. With no arrow test in its table line, the arrow lights on the
// same condition as the button.
bool CanRaiseLongHun(Role role) {
  const PlayerLongHunData& souls = role.LongHunData();
  return souls.CheckCanOperare() || souls.CheckCanUpSkillLv() || souls.CheckTaskCanTake();
}

// The role goes unused, but the parameter is needed to fit the Test pointer. The arrow of ZhaoHuan
// also asks for HasSummon, so without a summon the button can be red while the arrow stays dark.
bool CanRaiseSummon(Role) { return SummonDataMgr::Instance().CheckAllPageRed(); }

// clang-format off
constexpr EquipEntry kEntries[] = {
    {Horse, "zb_rukou_zuoqi", FUNC_TYPE_HORSE, [] { IHorseUI::ShowHorseMainUI(EnumHorseMainUITabType::TYPE_BASE_INFO); },
     [](Role) { return HorseSys::Instance().CheckAllPageRed(); }},
    {Cloth, "zb_rukou_txt_yc", FUNC_TYPE_YIGUI, [] { IFashionUI::ShowFashionUI(); },
     [](Role role) { return CanRaiseFashion(role) || role.FashionData().BYuanFenShowRed(); }, CanRaiseFashion},
    {JingJie, "zb_rukou_txt_jj", FUNC_TYPE_JINGJIE, [] { IHeroStateUI::ShowHeroStateUI(/*isShow=*/true); },
     [](Role role) { return CanRaiseRealm(role) || DanYaoDataMgr::Instance().CheckCanEating(); }, CanRaiseRealm},
    {Pet, "zb_rukou_txt_cw", FUNC_TYPE_PET, [] { IPetUI::ShowPetUI(); }, CanSendPet},
    {StoneCompound, "zb_rukou_txt_lz", FUNC_TYPE_STONE_COMPOUND, [] { IEquipUI::ShowStoneCompoundUI(); },
     [](Role role) { return role.EquipData().CheckCanCombound(); }},
    {Decompose, "zb_rukou_txt_fl", FUNC_TYPE_EQUIP_DECOMPOSE,
     [] { IEquipUI::ShowEquipDecomposeUI(DecomposeTabType::Equip); }, Never},
    {Wing, "zb_rukou_txt_yy", FUNC_TYPE_WING, [] { IWingUI::ShowWingMainUI(EnumWingMainUITabType::TYPE_BASE_INFO); },
     [](Role) { return WingDataMgr::Instance().CheckAllPageRed(); }},
    {TianFu, "zb_rukou_txt_tf", FUNC_TYPE_TIAN_FU, [] { ITianFuUI::ShowTianFuUI(); },
     [](Role) { return TianFuDataMgr::Instance().CheckCanOperate(); }, Never},
    {FaBao, "zb_rukou_txt_sq", FUNC_TYPE_FA_BAO, [] { IFaBaoUI::ShowFaBaoUI(); },
     [](Role role) { return role.FaBaoData().CheckCanOperate(); }},
    {JingMai, "zb_rukou_txt_lt", FUNC_TYPE_JING_MAI, [] { IJingMaiUI::ShowJingMaiUI(); },
     [](Role) { return JingMaiSys::Instance().ChckJingMaiRed(); }},
    {LingGen, "zb_rukou_txt_lg", FUNC_TYPE_LINGGEN, [] { ILingGenUI::ShowLingGenSysUI(); }, CanRaiseRoots},
    {BianShen, "zb_rukou_txt_bs", FUNC_TYPE_BIANSHEN, [] { IBianShenUI::ShowBianShenUI(); },
     [](Role role) { return role.BianShenData().CheckCanOperate(); }},
    {Spirit, "zb_rukou_fuling", FUNC_TYPE_SPIRIT, [] { ISpiritUI::ShowSpiritUI(); },
     [](Role role) { return role.SpiritData().CheckCanOperate(); }},
    {LongHun, "zb_rukou_txt_ys", FUNC_TYPE_LONGHUN, [] { ILongHunUI::ShowLongHunUI(); }, CanRaiseLongHun},
    {WuXingLing, "zb_rukou_wxl", FUNC_TYPE_FIVE_ELEM_TOKEN, [] { IWuXingLingUI::ShowWuXingLingUI(); },
     [](Role role) { return role.WuXingLingData().CheckWuXingLingRed(); }},
    {ZhaoHuan, "zb_rukou_zh", FUNC_TYPE_SUMMON, [] { ISummonUI::ShowSummonUI(EnumSummonUITabType::TYPE_BASE_INFO); },
     CanRaiseSummon, [](Role role) { return SummonDataMgr::Instance().HasSummon() && CanRaiseSummon(role); }},
    {TianGong, "zb_rukou_txt_ljxt", FUNC_TYPE_TIANGONG, [] { ITianGongUI::ShowTianGongUI(); },
     [](Role role) { return role.TianGongData().CheckTianGongEnterRed(); }},
    {LingQi, "zb_rukou_lingqi", FUNC_TYPE_LINGQI, [] { ILingQiUI::ShowLingQiUI(); },
     [](Role role) { return role.LingQiData().CheckLingQiEnterRed(); }, Never},
};
// clang-format on

}  // namespace
}  // namespace EquipEntryRules

// The table lives as long as the program, so pointers to its entries stay valid; EquipEntryRow
// keeps such pointers between two fills.
std::span<const EquipEntry> EquipEntry::All() { return EquipEntryRules::kEntries; }

// The names follow each other in the order of the types.
std::string EquipEntry::Name() const {
  // The offset is the enum value and not the place in the table: Horse adds 0, Pet 3, LingQi 17.
  // Lines of the table can therefore change places freely, but a type put into the middle of the
  // enum shifts the names of those after it unless the texts shift as well.
  return Tr(TextDefine::ID_LABEL_EQUIP_PAGE_BTN_NAME_HORSE.value + static_cast<int>(type));
}

// The first pet opens its window, whatever the function says.
bool EquipEntry::IsShown(const PlayerData& role) const {
  // Fighting pets are counted in, so a player whose only pet is in the fight still finds the
  // button.
  if (type == EquipBtnType::Pet) return !role.PetData().GetAllPetInfos(PlayerPetData::Fighting::Included).empty();
  return FuncOpenMgr::Instance().CheckFuncOpen(function);
}

}  // namespace TzGame
