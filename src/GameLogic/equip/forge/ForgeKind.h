// All in which one kind of gear differs from another at the forge: its pieces, pages, words and requests. The windows
// of this folder are written over it; gear/GearForge.h is the kind of ordinary equipment.
#pragma once

#include "GameLogic/app/events/GameEvent.h"
#include "GameLogic/common/attributes/SuitCard.h"
#include "GameLogic/common/currency/TopDisplayItemType.h"
#include "GameLogic/equip/forge/ForgePiece.h"
#include "GameProto/texts/EquipTexts.h"

namespace TzGame {

class EquipItem;
class FashionStarNode;
class ModelView;
class SwitchPageMgr;
class UIBase;
enum class PinJieBadge;

// `Soul` is the page that a kind has for itself.
enum class EquipForgeType { LevelUp, ReForge, Inlay, Soul, UpStar };
enum class EnumSuitUITabType { TYPE_NONE, TYPE_QUALITY, TYPE_WAKE_UP };
enum class LevelSteps { One, Ten };
enum class StarTries { Once, UntilItRises };
enum class RefineChoice { KeepOld, TakeNew };

struct SuitLadder {
  std::optional<SuitBonus> current;
  std::optional<SuitBonus> next;
  // They stand in for the two.
  TextId condition{};
  TextId atTop{};
};

class ForgeKind {
 public:
  struct Traits {
    // What decomposing gives and reforging takes.
    ResDef::CurrencyType essence;
    TopDisplayItemType essenceDisplay;
    bool sellsStarMaterial;
    bool marksHoles;  // each with the red point of the whole piece
    EventId piecesChanged;
    Event<bool> starResult;
    TextId starSuitName;
    TextId atLevelCap;
    TextId tooPoorToReforge;
    TextId tooPoorToRefine;
    TextId holeOpensAt = TextDefine::ID_LABEL_EQUIP_UNLOCK_LEVEL;
    TextId reforged = TextDefine::ID_LABEL_EQUIP_HAS_REFOREGE;
    TextId notReforged = TextDefine::ID_LABEL_EQUIP_NOT_REFORGE;
  };

  explicit ForgeKind(const Traits& own) : traits(own) {}
  virtual ~ForgeKind() = default;

  // Each says why it can't be done, or else sends its request and answers true.
  bool TryLevelUp(const ForgePiece& piece, LevelSteps steps) const;
  bool TryReforge(const ForgePiece& piece) const;
  bool TryRefine(const ForgePiece& piece) const;
  bool TryRaiseStar(const ForgePiece& piece, const StarMaterial* material, StarTries tries) const;

  // Silent: whether the three above could get him on now.
  bool CanReforge(const ForgePiece& piece) const;
  bool CanRefine(const ForgePiece& piece) const;
  bool CanRaiseStar(const ForgePiece& piece, const StarMaterial* material) const;

  // The pieces.
  virtual std::optional<ForgePiece> Piece(uint32_t gid) const = 0;
  virtual std::vector<uint32_t> WornGids() const = 0;
  virtual uint32_t LevelCap() const = 0;
  virtual SuitLadder Suits(EnumSuitUITabType tab) const = 0;
  virtual std::string HoleName(int stoneType) const = 0;
  // The item ids of the stones of that type in the bag.
  virtual std::vector<uint32_t> HeldStones(int stoneType) const = 0;
  virtual std::span<const ResDef::ResAttrImpactData> StoneAttributes(uint32_t stoneId) const = 0;
  // The level that the next star asks for, in words; empty where it asks for none that is not reached.
  virtual std::string StarNeeds(const ForgePiece&) const { return {}; }

  // The windows.
  virtual void DrawCell(uint32_t gid, PinJieBadge badge, EquipItem& cell) const = 0;
  virtual void DrawStars(uint32_t gid, FashionStarNode& stars) const = 0;
  virtual void DrawWakeUpModel(ModelView& view) const = 0;
  // In the order of their tabs.
  virtual void BindPages(SwitchPageMgr& pages) const = 0;
  // Says what opens a tab that is shut.
  virtual bool CheckTabOpen(EquipForgeType tab) const = 0;
  virtual bool HasRedPoint(EquipForgeType tab, uint32_t gid) const = 0;
  // For as long as the forge is open.
  virtual void PlayResultSounds(UIBase& forge) const = 0;

  // The requests that need no check.
  virtual void Inlay(const StoneHole& hole, uint32_t stoneGid) const = 0;
  virtual void RemoveStone(const StoneHole& hole) const = 0;
  virtual void DecideRefining(uint32_t gid, RefineChoice choice) const = 0;

  const Traits traits;

 private:
  bool HasEssenceToReforge(const ForgePiece& piece) const;
  bool SellsStarMaterial(const StarMaterial& material) const;
  bool CheckStarMaterial(const StarMaterial& material) const;

  virtual void LevelUp(uint32_t gid, LevelSteps steps) const = 0;
  virtual void Reforge(uint32_t gid) const = 0;
  virtual void Refine(uint32_t gid) const = 0;
  virtual void RaiseStar(uint32_t gid, uint32_t materialId, StarTries tries) const = 0;
};

}  // namespace TzGame
