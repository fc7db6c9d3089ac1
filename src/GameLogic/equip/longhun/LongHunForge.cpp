/*
 * Lets the shared forge pages work on dragon-soul gear and works out what melting its pieces gives
 * back. The pages talk to a ForgeKind, and the one here answers their questions from the current
 * role's PlayerLongHunData and the config tables, while their actions go out as requests through
 * LongHunNetMgr. It keeps no copy of a piece: a gid is looked up again when a question is asked,
 * so answers follow the latest pushed data. The suit helpers go by the weakest worn piece and
 * build the ladder of present and next bonus.
 */
#include "GameLogic/equip/longhun/LongHunForge.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/common/names/JoinedWords.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/equip/forge/ForgeInlayPage.h"
#include "GameLogic/equip/forge/ForgeLevelPage.h"
#include "GameLogic/equip/forge/ForgeReforgePage.h"
#include "GameLogic/equip/forge/ForgeStarPage.h"
#include "GameLogic/equip/longhun/ForgeMingKePage.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/equip/longhun/PlayerLongHunData.h"
#include "GameLogic/events/ILongHunUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "GameProto/rules/LongHunTables.h"
#include "GameProto/rules/Qualities.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {
namespace {

// Requires a current role, because the pointer is dereferenced here without a test. WornSoulPiece
// makes that test itself, so it can be called without one.
const PlayerLongHunData& Soul() { return CurrentRole()->LongHunData(); }

const LongHunInfo* WornSoulPiece(uint32_t gid) {
  return CurrentRole() ? Soul().GetEquipLongHunInfoByGid(gid) : nullptr;
}

// A suit is judged by the minimum over the worn pieces, which says nothing about an empty slot.
// The full count is therefore a separate condition for having a suit at present.
bool WearsAllFive() { return Soul().GetEquippedCount() == PlayerLongHunData::kSlotCount; }

// The row is keyed by grade and quality together. A pair without a row yields no bonus, which is
// how a ladder ends up with an empty rung.
std::optional<SuitBonus> SoulQualitySuitAt(uint32_t pinJie, ResDef::ColorQuality quality) {
  const auto* row = Table<ResDef::LongHunEquipQualitySuitConfig>().Find(pinJie, quality);
  if (row == nullptr) return std::nullopt;
  const std::string name = TwoWords(UICommonCfg::GetEquipPinJieName(pinJie), UICommonCfg::GetColorName(quality));
  return SuitBonus{UICommonCfg::GetColorDesc(Tr(TextDefine::ID_LABEL_LONG_HUN_SUIT_FIVE, name), quality),
                   row->ImpactData};
}

// Takes the star level of a wake-up point, not any star level between two points; SoulStarSuits
// passes such points from GetMinStarLvInfo.
std::optional<SuitBonus> SoulStarSuitAt(uint32_t star) {
  const auto* row = Table<ResDef::LongHunEquipStarLvSuitConfig>().Find(star);
  if (row == nullptr) return std::nullopt;
  return SuitBonus{TwoWords(row->SuitName, Tr(TextDefine::ID_LABEL_EQUIP_SUIT)), row->ImpactData,
                   UICommonCfg::GetLongHunStarImageName(row->WakeUpLv), row->WakeUpStep};
}

SuitLadder SoulQualitySuits() {
  const uint32_t pinJie = Soul().GetEquippedMinPinJie();
  const ResDef::ColorQuality quality = Soul().GetEquippedMinQuality();
  // The present suit needs five pieces, but the next one does not, so a role with empty slots
  // still has a goal to look at.
  return {.current = WearsAllFive() ? SoulQualitySuitAt(pinJie, quality) : std::nullopt,
          .next = SoulQualitySuitAt(std::max(pinJie, PlayerLongHunData::kMinPinJie),
                                    std::max(ResDef::NextQuality(quality), ResDef::ColorQuality::COLOR_LV)),
          .condition = TextDefine::ID_LABEL_LONG_HUN_QUALITY_FIVE,
          .atTop = TextDefine::ID_LABEL_EQUIP_MAX_QUALITY_SUIT};
}

SuitLadder SoulStarSuits() {
  const uint32_t reached = Soul().GetMinStarLvInfo().EquipWakeUpStarLv();
  const uint32_t next = Soul().GetMinStarLvInfo().EquipNextWakeUpStarLv();
  return {.current = WearsAllFive() ? SoulStarSuitAt(reached) : std::nullopt,
          .next = next != reached ? SoulStarSuitAt(next) : std::nullopt,
          .condition = TextDefine::ID_LABEL_LONG_HUN_WAKE_UP_FIVE,
          .atTop = TextDefine::ID_LABEL_EQUIP_MAX_WAKEUP_SUIT};
}

class LongHunKind final : public ForgeKind {
 public:
  // These are the fixed differences from other kinds of gear: the currency, the texts and the two
  // events that the pages listen to. What depends on the role is left to the overrides below.
  LongHunKind()
      : ForgeKind({.essence = ResDef::CurrencyType::CURRENCY_LONGSHI,
                   .essenceDisplay = TopDisplayItemType::TOP_DIS_ITEM_TYPE_LONG_SHI,
                   .sellsStarMaterial = false,
                   .marksHoles = false,
                   .piecesChanged = ILongHunUI::PlayerLongHunDataChange,
                   .starResult = ILongHunUI::UpStarResult,
                   .starSuitName = TextDefine::ID_LABEL_LONG_HUN_CUI_LIAN_SUIT,
                   .atLevelCap = TextDefine::ID_LABEL_LONG_HUN_NOT_OVER_LV,
                   .tooPoorToReforge = TextDefine::ID_LABEL_LONG_HUN_LONG_SHI_NOT_ENOUGH,
                   .tooPoorToRefine = TextDefine::ID_LABEL_LONG_HUN_LONG_SHI_NOT_ENOUGH_TO_XILIAN,
                   .holeOpensAt = TextDefine::ID_LABEL_LONG_HUN_UNLOCK_LEVEL,
                   .reforged = TextDefine::ID_LABEL_LONG_HUN_HAS_SHENG_PIN,
                   .notReforged = TextDefine::ID_LABEL_LONG_HUN_NOT_SHENG_PIN}) {}

 private:
  // A gid that is no longer worn gives nullopt, so a page holding an old gid has to cope with an
  // empty answer.
  std::optional<ForgePiece> Piece(uint32_t gid) const override {
    const LongHunInfo* info = WornSoulPiece(gid);
    if (info == nullptr) return std::nullopt;
    // The holes are measured against the dragon soul's level, not the level of the piece.
    ForgePiece piece = ForgePiece::Of<ResDef::LongHunTables>(*info, /*holeLevel=*/LevelCap());
    piece.name = info->FullName();
    // Reforging is recognised by what it would give back. As that amount is rounded down, a return
    // of 0.6 counts as 0 and the piece as not reforged.
    piece.isReforged = info->ReforgeReturnLongShi() > 0;
    return piece;
  }

  std::vector<uint32_t> WornGids() const override { return Soul().WornInForgeOrder(); }
  // The dragon soul's own level caps its pieces, and StarNeeds measures star requirements against
  // the same number.
  uint32_t LevelCap() const override { return Soul().GetLongHunLevel(); }

  SuitLadder Suits(EnumSuitUITabType tab) const override {
    return tab == EnumSuitUITabType::TYPE_QUALITY ? SoulQualitySuits() : SoulStarSuits();
  }

  std::string HoleName(int stoneType) const override {
    using namespace TextDefine;
    constexpr TextId kNames[] = {ID_LABEL_LONG_HUN_HOLE_METAL, ID_LABEL_LONG_HUN_HOLE_WOOD,
                                 ID_LABEL_LONG_HUN_HOLE_WATER, ID_LABEL_LONG_HUN_HOLE_FIRE,
                                 ID_LABEL_LONG_HUN_HOLE_EARTH};
    // Stone types count from 1 and the array from 0: type 1 takes the first name, type 5 the
    // fifth, and 0 or 6 gives an empty name instead of reading outside the array. The order of
    // kNames is thus part of the meaning.
    return stoneType >= 1 && stoneType <= std::ssize(kNames) ? Tr(kNames[stoneType - 1]) : "";
  }

  std::vector<uint32_t> HeldStones(int stoneType) const override { return PlayerLongHunData::HeldStones(stoneType); }

  // The result is a view into the table row, not a copy. An unknown stone gives an empty span.
  std::span<const ResDef::ResAttrImpactData> StoneAttributes(uint32_t stoneId) const override {
    if (const auto* stone = Table<ResDef::LongHunStoneConfig>().Get(stoneId)) return stone->ImpactData;
    return {};
  }

  void DrawCell(uint32_t gid, PinJieBadge badge, EquipItem& cell) const override {
    // The pointer is null when the gid is not worn, and it is handed on as it is;
    // LongHunUIEquipItem passes null in the same way for an empty slot.
    cell.RefreshDataByLongHunInfo(WornSoulPiece(gid), badge);
  }

  void DrawStars(uint32_t gid, FashionStarNode& stars) const override {
    // Without a worn piece the star node is left as it was.
    if (const LongHunInfo* piece = WornSoulPiece(gid)) UICommonCfg::SetEquipStar(*piece, stars);
  }

  void DrawWakeUpModel(ModelView& view) const override {
    if (const auto* level = Soul().LevelRow()) view.ShowModel(level->ModelID);
  }

  void BindPages(SwitchPageMgr& pages) const override {
    pages.BindChildPage<ForgeLevelPage>(EquipForgeType::LevelUp, TextDefine::ID_LABEL_LONG_HUN_STRONGTHEN, "fn_forge");
    pages.BindChildPage<ForgeReforgePage>(EquipForgeType::ReForge, TextDefine::ID_LABEL_LONG_HUN_REFORGE,
                                          "ic_dragonstone");
    pages.BindChildPage<ForgeStarPage>(EquipForgeType::UpStar, TextDefine::ID_LABEL_LONG_HUN_CUI_LIAN, "star");
    pages.BindChildPage<ForgeInlayPage>(EquipForgeType::Inlay, TextDefine::ID_LABEL_LONG_HUN_ZHU_LING, "it_metal");
    pages.BindChildPage<ForgeMingKePage>(EquipForgeType::Soul, TextDefine::ID_LABEL_LONG_HUN_MING_KE, "it_brush");
  }

  bool CheckTabOpen(EquipForgeType tab) const override {
    // Just the star tab depends on an opened function; the other tabs pass at once, without asking
    // FuncOpenMgr.
    return tab != EquipForgeType::UpStar ||
           FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_EQUIP_REFINEMENT, ShowTip::Yes);
  }

  // Levelling and inlaying are the two tabs that can show a dot. The level check needs the role's
  // data, while the inlay check is static and takes the piece alone.
  bool HasRedPoint(EquipForgeType tab, uint32_t gid) const override {
    const LongHunInfo* piece = WornSoulPiece(gid);
    if (piece == nullptr) return false;
    if (tab == EquipForgeType::LevelUp) return Soul().CheckCanLevelUpByData(*piece);
    return tab == EquipForgeType::Inlay && PlayerLongHunData::CheckCanInlayByData(*piece);
  }

  void PlayResultSounds(UIBase& forge) const override {
    // The handler keeps a reference to the forge window, so the window must outlive the
    // subscription. LongHunNetMgr raises this event when a reforge request succeeds.
    forge.AddUIEvent(ILongHunUI::OnEquipReforgeSuccess,
                     [&forge] { PlaySound(forge, SysEffectSoundID::SysSoundStoneInstall); });
  }

  std::string StarNeeds(const ForgePiece& piece) const override {
    const auto* next = Table<ResDef::LongHunEquipUpStarLvConfig>().Find(piece.rank.slot, piece.rank.star + 1);
    // Empty text means that the level is no obstacle, either because there is no further star or
    // because the level suffices. If the next star needs 30, a level of 25 gives the text with 30,
    // and a level of 30 gives none.
    if (next == nullptr || LevelCap() >= next->MinLongHunLv) return {};
    return Tr(TextDefine::ID_LABEL_LONG_HUN_LV_NOT_ENOUGH, next->MinLongHunLv);
  }

  void LevelUp(uint32_t gid, LevelSteps steps) const override {
    // The pages speak in enums and the requests in flags; here and in the overrides below one enum
    // value maps to true and whatever else to false.
    LongHunNetMgr::UpLongHunEquipLevelReq(gid, steps == LevelSteps::Ten);
  }
  void Reforge(uint32_t gid) const override { LongHunNetMgr::LongHunEquipReforgeReq(gid); }
  void Refine(uint32_t gid) const override { LongHunNetMgr::LongHunEquipXilianReq(gid); }
  void DecideRefining(uint32_t gid, RefineChoice choice) const override {
    LongHunNetMgr::DealLongHunXilianResultReq(gid, choice == RefineChoice::TakeNew);
  }
  void Inlay(const StoneHole& hole, uint32_t stoneGid) const override {
    LongHunNetMgr::LongHunEquipInlayReq(hole.pieceGid, stoneGid, hole.holeId);
  }
  void RemoveStone(const StoneHole& hole) const override {
    LongHunNetMgr::LongHunEquipRemoveStoneReq(hole.pieceGid, hole.holeId);
  }
  void RaiseStar(uint32_t gid, uint32_t materialId, StarTries tries) const override {
    LongHunNetMgr::LongHunEquipUpStarLvReq(gid, tries == StarTries::UntilItRises, materialId);
  }
};

}  // namespace

const ForgeKind& LongHunForge() {
  // Built at the first call and kept until the program ends, so callers may hold the reference.
  // Sharing one object works because it stores nothing about a role.
  static const LongHunKind kind;
  return kind;
}

DecomposeReturns ReturnsOfLongHun(std::span<const uint32_t> itemGids) {
  // The daily amounts are read once, before the loop, so the sum for the whole selection is held
  // against the same starting point.
  DecomposeReturns returns({.currency = ResDef::CurrencyType::CURRENCY_LONGSHI,
                            .gained = Soul().GetDailyQiHunNum(),
                            .most = PlayerLongHunData::GetDailyDecomposeQiHun(),
                            .question = TextDefine::ID_LABEL_LONG_HUN_DAILY_MAX_QIHUN_COUNT});
  for (const uint32_t gid : itemGids) {
    // The lookup is in the bag, not among the worn pieces. A gid that is not found there adds
    // nothing to the returns.
    const LongHunInfo* piece = Soul().GetLongHunBagInfoByGid(gid);
    if (piece == nullptr) continue;
    returns.AddPiece(piece->GetEquipUpLevelConfig(), piece->GetEquipReforgeConfig(), piece->ReforgeReturnLongShi());
    // The active row is found by the suit id of the item, which an unengraved piece can have too.
    // The suit type must therefore be tested first, or such a piece would promise back an item
    // that was not spent on it.
    const auto* engraving = piece->MingKeSuitType() != 0 ? piece->GetEquipMingKeActiveCfg() : nullptr;
    if (engraving != nullptr)
      returns.AddItem(engraving->ActiveItemID, static_cast<float>(engraving->DecomposeFanHuanCnt));
  }
  return returns;
}

}  // namespace TzGame
