// The currency bar at the top of a window. It keeps its values current, and a tap on stamina, gold or diamonds offers
// to buy some. A FullWindow has one (ShowCurrencies); elsewhere insert `=CurrencyDisplayBlock` and call SetShowType.
#pragma once

#include <array>
#include <bitset>

#include "GameLogic/common/currency/CurrencyDisplayBlockItem.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

// At first it shows level, stamina, gold and diamonds.
class CurrencyDisplayBlock : public CurrencyDisplayBlock_tpl {
 public:
  using Types = std::initializer_list<TopDisplayItemType>;

  // They stand in the order of the enumeration.
  void SetShowType(Types types) { SetShowType(MaskOf(types)); }
  void SetShowType(int mask);
  void SetNotShowTopDisplayItemType(Types types) { SetShowType(~MaskOf(types)); }
  // The items grow narrower to fit it.
  void SetMaxWidth(float width);
  void SetShowLayoutBG(bool shown) { m_goLayoutBG.show(shown); }

  // A tap then buys nothing, though the plus stays.
  void NoClickCB() { m_blockClick.set(); }
  void BlockClickCB(TopDisplayItemType type, bool block) { m_blockClick.set(static_cast<size_t>(type), block); }

  // In the world, for rewards that fly there; zero for an item that is not shown.
  Vector3 GetItemPosByType(TopDisplayItemType type) const;
  // One more item at the end, which the caller fills and keeps current.
  CurrencyDisplayBlockItem* CreateCustomBlockItem();

  // "-num" drops from the stamina item; `useMask` keeps taps away meanwhile. `onEnd` is not called for an animation
  // that is stopped or replaced, nor while no stamina is shown.
  void PlayUseStmaAnime(bool useMask, int num, const Delegate<void()>& onEnd);
  void StopStmaAnime();

 private:
  static constexpr size_t kTypeCount = static_cast<size_t>(TopDisplayItemType::MAX);
  static int MaskOf(Types types);

  void OnCreate() override;
  void OnDestroy() override;

  CurrencyDisplayBlockItem* ShownItem(TopDisplayItemType type) const;
  void CreateItem(TopDisplayItemType type);
  void Arrange();
  void Fill();
  void ClickCB(TopDisplayItemType type) const;

  // Made when they are first shown.
  std::array<Ref<CurrencyDisplayBlockItem>, kTypeCount> m_items;
  std::vector<Ref<CurrencyDisplayBlockItem>> m_customItems;
  std::bitset<kTypeCount> m_blockClick;
  float m_maxWidth = 700;
  TweenId m_useStmaMoveTween = 0;
};

// Plays one shower and sound for a gain of gold or diamonds while any bar is alive, and lets the bars show what
// stamina is spent.
class CurrencyDiplayBlockMgr : public Singleton<CurrencyDiplayBlockMgr> {
 public:
  CurrencyDiplayBlockMgr();

  void Add() { ++m_blockCount; }
  void Destroy() { --m_blockCount; }
  // Off while a window hands out currency in bulk; that window switches it on again.
  void SetShowGetEffect(bool show) { m_showGetEff = show; }

 private:
  bool ShowsGain(uint32_t before, uint32_t after) const { return after > before && m_showGetEff && m_blockCount > 0; }

  uint32_t m_blockCount = 0;
  bool m_showGetEff = true;
};

}  // namespace TzGame
