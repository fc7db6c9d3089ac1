/*
 * Adapts ordinary equipment to the forge, whose windows know a piece only by its gid and ask a
 * ForgeKind for the rest. GearKind looks the piece up afresh through GearPieceOf whenever it has
 * to read one, takes the other figures from the current role, and passes the player's actions on
 * to EquipNetMgr as requests. It holds no piece itself, so one shared object serves every caller.
 * ReturnsOfGear uses the same look-up to add up what decomposing gives back.
 */
#include "GameLogic/equip/gear/GearForge.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/equip/forge/ForgeInlayPage.h"
#include "GameLogic/equip/forge/ForgeLevelPage.h"
#include "GameLogic/equip/forge/ForgeReforgePage.h"
#include "GameLogic/equip/forge/ForgeStarPage.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameLogic/equip/gear/ForgeSkinPage.h"
#include "GameLogic/equip/gear/GearSuits.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/role/GoodsSorting.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "GameProto/rules/GearTables.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// Gives null without a role, for an unknown gid, for goods that are not equipment and for
// equipment without a configuration row, so a piece that comes back has its EquipCfg. The order of
// the tests matters: IsEquip takes the raw pointer, which may be null, before anything is read
// through it.
GoodsInfoPtr GearPieceOf(uint32_t gid) {
  const GoodsInfoPtr item = CurrentRole() ? CurrentRole()->EquipData().GetItemDataByGID(gid) : nullptr;
  return GoodsInfo::IsEquip(item.get()) && item->EquipCfg() != nullptr ? item : nullptr;
}

class GearKind final : public ForgeKind {
 public:
  GearKind()
      : ForgeKind({.essence = ResDef::CurrencyType::CURRENCY_EQUIP_QIHUN,
                   .essenceDisplay = TopDisplayItemType::TOP_DIS_ITEM_TYPE_QIHUN,
                   .sellsStarMaterial = true,
                   .marksHoles = true,
                   .piecesChanged = IActorLogicEvent::OnMainPlayerEquipChange,
                   .starResult = IEquipUI::UpStarResult,
                   .starSuitName = TextDefine::ID_LABEL_EQUIP_WAKEUP_SUIT,
                   .atLevelCap = TextDefine::ID_LABEL_MAX_LEVEL,
                   .tooPoorToReforge = TextDefine::ID_LABEL_EQUIP_QIHUN_NOT_ENOUGH_REFORGE,
                   .tooPoorToRefine = TextDefine::ID_LABEL_EQUIP_CAN_NOT_XILIAN}) {}

 private:
  std::optional<ForgePiece> Piece(uint32_t gid) const override {
    const GoodsInfoPtr info = GearPieceOf(gid);
    if (info == nullptr) return std::nullopt;
    // The level of the holes is a separate argument; for ordinary gear it is the level of the
    // piece itself.
    ForgePiece piece = ForgePiece::Of<ResDef::GearTables>(*info, /*holeLevel=*/info->Level());
    // A piece counts as reforged as soon as there is QiHun from reforging to give back, the same
    // figure that ReturnsOfGear adds.
    piece.isReforged = info->ReforgeReturnQiHun() > 0;
    return piece;
  }

  std::vector<uint32_t> WornGids() const override {
    const PlayerEquipData& gear = CurrentRole()->EquipData();
    GoodsList worn = gear.GetEquippedData();
    // Sorts the local list before the gids are taken from it, so the result carries the forge's
    // order.
    GoodsSorting::SortListForForgeUI(worn, gear, nullptr);
    std::vector<uint32_t> gids;
    for (const GoodsInfoPtr& piece : worn) gids.push_back(piece->ItemGID());
    return gids;
  }

  // The cap moves with the role: at role level 30 it is 30.
  uint32_t LevelCap() const override { return CurrentRole()->Level(); }

  SuitLadder Suits(EnumSuitUITabType tab) const override {
    const PlayerEquipData& gear = CurrentRole()->EquipData();
    // Any tab other than quality gets the wake-up ladder.
    return tab == EnumSuitUITabType::TYPE_QUALITY ? QualitySuitsOf(gear) : WakeUpSuitsOf(gear);
  }

  std::string HoleName(int stoneType) const override {
    switch (static_cast<ResDef::StoneType>(stoneType)) {
      case ResDef::StoneType::StoneTypeAttack: return Tr(TextDefine::ID_LABEL_EQUIP_HOLE_ATTACK);
      case ResDef::StoneType::StoneTypeDefense: return Tr(TextDefine::ID_LABEL_EQUIP_HOLE_DEFENSE);
      // Every stone type besides attack and defence shares the support name.
      default: return Tr(TextDefine::ID_LABEL_EQUIP_HOLE_SUPPORT);
    }
  }

  std::vector<uint32_t> HeldStones(int stoneType) const override {
    std::vector<uint32_t> ids;
    const auto type = static_cast<ResDef::StoneType>(stoneType);
    for (const auto* stone : CurrentRole()->EquipData().GetStoneConfigsByStoneType(type)) ids.push_back(stone->ItemID);
    return ids;
  }

  // The span looks into the table's row and copies nothing. An unknown stone gives an empty span,
  // so callers can loop over the result without a test.
  std::span<const ResDef::ResAttrImpactData> StoneAttributes(uint32_t stoneId) const override {
    if (const auto* stone = Table<ResDef::StoneConfig>().Get(stoneId)) return stone->ImpactData;
    return {};
  }

  void DrawCell(uint32_t gid, PinJieBadge badge, EquipItem& cell) const override {
    // A gid that no longer leads to a piece leaves the cell as it was.
    if (const GoodsInfoPtr piece = GearPieceOf(gid)) cell.RefreshData(*piece, badge);
  }

  void DrawStars(uint32_t gid, FashionStarNode& stars) const override {
    if (const GoodsInfoPtr piece = GearPieceOf(gid)) UICommonCfg::SetEquipStar(*piece, stars);
  }

  void DrawWakeUpModel(ModelView& view) const override { view.ShowRole(); }

  // The tab values bound here are the ones that CheckTabOpen and HasRedPoint tell apart, so a new
  // page needs a look at both.
  void BindPages(SwitchPageMgr& pages) const override {
    pages.BindChildPage<ForgeLevelPage>(EquipForgeType::LevelUp, TextDefine::ID_LABEL_EQUIP_LEVELUP, "fn_forge");
    pages.BindChildPage<ForgeReforgePage>(EquipForgeType::ReForge, TextDefine::ID_LABEL_EQUIP_REFORGE, "it_fire");
    pages.BindChildPage<ForgeInlayPage>(EquipForgeType::Inlay, TextDefine::ID_LABEL_EQUIP_INLAY, "it_crystal_red");
    pages.BindChildPage<ForgeSkinPage>(EquipForgeType::Soul, TextDefine::ID_LABEL_EQUIP_FORGE_TAB_SOUL, "it_mirror");
    pages.BindChildPage<ForgeStarPage>(EquipForgeType::UpStar, TextDefine::ID_LABEL_EQUIP_UPSTAR, "star");
  }

  // Only the skin and star tabs depend on an unlocked function; the others are open from the
  // start. The check asks for a tip to be shown, so it suits a tap on a tab rather than a silent
  // query.
  bool CheckTabOpen(EquipForgeType tab) const override {
    using enum ResDef::FuncType;
    const FuncOpenMgr& functions = FuncOpenMgr::Instance();
    if (tab == EquipForgeType::Soul) return functions.CheckFuncOpen(FUNC_TYPE_EQUIP_FARAME_FASHION, ShowTip::Yes);
    return tab != EquipForgeType::UpStar || functions.CheckFuncOpen(FUNC_TYPE_EQUIP_REFINEMENT, ShowTip::Yes);
  }

  // Only the inlay and skin tabs can carry a red point. For skins the piece merely names the slot:
  // the point appears when some skin of that slot's fashion type can be activated or raised by a
  // star, whichever piece is worn there.
  bool HasRedPoint(EquipForgeType tab, uint32_t gid) const override {
    const GoodsInfoPtr piece = GearPieceOf(gid);
    if (tab == EquipForgeType::Inlay) return PlayerEquipData::CheckCanInlayByData(piece.get());
    if (tab != EquipForgeType::Soul || piece == nullptr) return false;
    const ResDef::FashionType skins = GoodsInfo::GetEquipRangeFashionType(piece->EquipPos());
    const PlayerFashionData& fashions = CurrentRole()->FashionData();
    return fashions.CheckCanActiveByFashionType(skins) || fashions.CheckCanUpStarByFashionType(skins);
  }

  // The handlers hold the window by reference, so they are registered through the window itself
  // and must not outlive it. A failed level-up gets only the plain click, and taking a stone out
  // sounds the same as putting one in.
  void PlayResultSounds(UIBase& forge) const override {
    using enum SysEffectSoundID;
    forge.AddUIEvent(IEquipUI::OnEquipLevelUpResult, [&forge](uint32_t, bool isSuccess) {
      PlaySound(forge, isSuccess ? SysSoundEquipLvUp : SysSoundClick);
    });
    forge.AddUIEvent(IEquipUI::OnEquipReforgeSuccess, [&forge] { PlaySound(forge, SysSoundEquipReforge); });
    forge.AddUIEvent(IEquipUI::OnEquipInlaySuccess, [&forge] { PlaySound(forge, SysSoundStoneInstall); });
    forge.AddUIEvent(IEquipUI::OnEquipRemoveSuccess, [&forge] { PlaySound(forge, SysSoundStoneInstall); });
  }

  void LevelUp(uint32_t gid, LevelSteps steps) const override {
    // The flag is true for ten steps and false for any other choice.
    EquipNetMgr::Instance().RequestLevelUp(gid, steps == LevelSteps::Ten);
  }
  void Reforge(uint32_t gid) const override { EquipNetMgr::Instance().EquipReforgeReq(gid); }
  void Refine(uint32_t gid) const override { EquipNetMgr::Instance().EquipXiLianReq(gid); }
  void DecideRefining(uint32_t gid, RefineChoice choice) const override {
    // The flag is true when the new result is taken and false when it is not.
    EquipNetMgr::Instance().EquipDealXiLianReq(gid, choice == RefineChoice::TakeNew);
  }
  void Inlay(const StoneHole& hole, uint32_t stoneGid) const override {
    // The request wants the stone before the hole.
    EquipNetMgr::Instance().EquipInlayReq(hole.pieceGid, stoneGid, hole.holeId);
  }
  void RemoveStone(const StoneHole& hole) const override {
    EquipNetMgr::Instance().EquipRemoveStoneReq(hole.pieceGid, hole.holeId);
  }
  void RaiseStar(uint32_t gid, uint32_t materialId, StarTries tries) const override {
    // The request takes the flag before the material, the reverse of this method's parameters.
    EquipNetMgr::Instance().EquipUpStarLvReq(gid, tries == StarTries::UntilItRises, materialId);
  }
};

}  // namespace

// Built on the first call and kept until the program ends, so windows may hold on to the
// reference.
const ForgeKind& GearForge() {
  static const GearKind kind;
  return kind;
}

DecomposeReturns ReturnsOfGear(std::span<const uint32_t> itemGids) {
  // Starts from the QiHun already gained today and the most a day allows, so that the sum can be
  // held against the limit. The role is read here without a test, so callers must make sure that
  // there is one.
  DecomposeReturns returns({.currency = ResDef::CurrencyType::CURRENCY_EQUIP_QIHUN,
                            .gained = CurrentRole()->EquipData().GetDailyQiHunNum(),
                            .most = PlayerEquipData::GetDailyDecomposeQiHun(),
                            .question = TextDefine::ID_LABEL_EQUIP_DAILY_MAX_QIHUN_COUNT});
  for (const uint32_t gid : itemGids) {
    const GoodsInfoPtr piece = GearPieceOf(gid);
    // A gid without a valid piece is passed over and the rest still count.
    if (piece == nullptr) continue;
    returns.AddPiece(piece->GetEquipUpLevelConfig(), piece->GetEquipReforgeConfig(), piece->ReforgeReturnQiHun());
  }
  return returns;
}

}  // namespace TzGame
