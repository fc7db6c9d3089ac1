// The one item cell: goods, a piece of equipment, a reward, a fashion, a pet or a dragon-soul piece, at any size.
//
//   m_itemEquip->RefreshData(*goods);
//   m_itemEquip.click([goods] { EquipItem::CommonClickFunc(*goods); });  // the cell binds no tap by itself
#pragma once

#include <optional>

#include "GameLogic/common/items/ItemTipOptions.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/role/GoodsInfo.h"
#include "GameLogic/ui/effects/EffectSlot.h"
#include "UI/common/Items.ui.h"

namespace TzGame {

class FashionInfo;
class FragmentItemUI;
class LongHunInfo;
class PetInfo;
class PlayerEquipData;
class PlayerFashionData;

enum class PinJieBadge { Hide, Show };
enum class QualityFrame { None, Square, Round };

// Another player whose gear a cell shows; left empty, it is the current role.
struct Wearer {
  const PlayerEquipData* equipment = nullptr;
  const PlayerFashionData* fashions = nullptr;
};

class EquipItem : public EquipItem_tpl {
 public:
  // These open the tips of an item: a costume's for goods that activate one, and a card's for a hero card.
  static void CommonClickFunc(const GoodsInfo& info, const ItemTipOptions& options = {});
  static void SimpleClickFunc(uint32_t itemId, const ItemTipOptions& options = {}, uint32_t level = 0,
                              uint32_t count = 0);
  // The row wins when both are given.
  static void ClickItemFunc(const ResDef::BootyConfig* booty, const net::CSBootyAwardItem* award,
                            const ItemTipOptions& options = {});
  static void CommonClickFunc(LongHunInfo* piece, const LongHunTipOptions& options = {});

  // Each shows the cell, or hides it for an empty item or null. Only a worn piece changes the star badge.
  void RefreshData(const GoodsInfo& item, PinJieBadge pinJie = PinJieBadge::Show, const Wearer& wearer = {});
  // With another row, count and level than those of the current item, which still gives quality, lock and stars.
  void RefreshData(const ItemConfigData* config, uint32_t count, uint32_t level, PinJieBadge pinJie = PinJieBadge::Show,
                   const Wearer& wearer = {});
  void RefreshData(const BootyBaseShowData& reward, uint32_t count, uint32_t level = 0);
  void RefreshDataByItemId(uint32_t itemId, uint32_t count,
                           ResDef::BootyItemType type = ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS);
  void RefreshDataByFashionInfo(const FashionInfo* fashion);
  void RefreshDataByPetInfo(const PetInfo* pet, QualityFrame frame = QualityFrame::Square);
  void RefreshDataByLongHunInfo(const LongHunInfo* piece, PinJieBadge pinJie = PinJieBadge::Show,
                                QualityFrame frame = QualityFrame::Square);

  void SetHasGetItemState(bool isOwned) { m_goHasGet.show(isOwned); }
  void SetTextNumState(bool shown) { m_textNum.show(shown); }
  void SetTextNumString(const std::string& text) { m_textNum.text(text); }
  void SetLockState(bool shown) { m_goLock.show(shown); }
  void SetStarState(bool shown) { m_imgStar.show(shown); }
  void SetItemScale(float scale);
  // 0 before an item or a reward has been shown.
  uint32_t GetItemID() const { return m_curInfo ? m_curInfo->ItemID() : 0; }
  // Clips a head frame's effect to the view.
  void SetScrollRect(ScrollView* scrollView) { m_frameEffect.ClipTo(scrollView); }

  // The frame that the wearer's costume puts around the current item's slot, or that of a fashion; 0 is none.
  void UpdatePlayerEquipRange(const Wearer& wearer = {});
  void SetEquipFashionRange(uint32_t fashionId);

 private:
  void OnDestroy() override { m_rangeEffect.Clear(); }

  void DrawIcon(uint32_t itemId);
  void DrawPlainIcon(const std::string& spriteName);
  void DrawCount(uint32_t count, uint32_t level, std::string_view levelPrefix);
  void DrawPinJie(PinJieBadge badge, uint32_t pinJie);
  void DrawStars(uint32_t starLv, uint32_t stageStartLv, const std::string& spriteName, bool isLocked);
  // Answers whether the piece is worn.
  bool DrawLockAndStars(const Wearer& wearer);
  void DrawGoodsRange();
  void HideEquipMarks();
  void ShowFrameEffect(uint32_t itemId);

  std::optional<GoodsInfo> m_curInfo;
  Ref<FragmentItemUI> m_fragmentItemUI;
  EffectSlot m_frameEffect;
  EffectSlot m_rangeEffect;
};

// A padlock that can be tapped.
class EquipLockNode : public EquipLockNode_tpl {
 public:
  void Init(const Delegate<void()>& onTap) { click(onTap); }
  void RefreshLockState(bool isLocked);
  void SetLockActive(bool shown) { Show(shown); }
};

// The cell at the top of the tips, with a mark while the role wears the piece.
class PropertyEquipItem : public PropertyEquipItem_tpl {
 public:
  void Init(const GoodsInfo& item);
  void Init(const LongHunInfo& piece);
  void SetTextNumState(bool shown) { m_itemEquip->SetTextNumState(shown); }
  void SetLockState(bool shown) { m_itemEquip->SetLockState(shown); }
};

}  // namespace TzGame
