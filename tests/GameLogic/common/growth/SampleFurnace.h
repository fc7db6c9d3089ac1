// A window that decomposes, made of the shared pieces alone; it picks three things at most.
#pragma once

#include "Engine/Template/TemplateLibrary.h"
#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/growth/Furnace.h"
#include "GameLogic/common/growth/FurnacePicks.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class SampleFurnace : public FullWindow {
 public:
  void Burn() {
    // With nothing picked, CheckAny answers with a tip and the furnace is not started.
    if (!picks.CheckAny()) return;
    m_furnace->Burn(
        {.glowingList = m_bagView}, [this] { m_bag.refresh(); },
        [this] {
          // The goods must go before the picks are cleared, since the picks decide which goods to
          // erase. Fill then draws the bag and the yields anew.
          std::erase_if(goods, [this](uint32_t itemId) { return picks.Has(itemId); });
          picks.Clear();
          Fill();
        });
  }

  std::vector<uint32_t> goods = {2002, 2003, 2004, 2005, 2901, 3001, 3002, 3011, 4001};
  FurnacePicks picks{3};

 private:
  void OnCreate() override {
    // The template has to be registered before Instantiate can find it by its name.
    TemplateLibrary::Instance().AddFile("UI/SampleFurnace.ui", R"(
widget SampleFurnaceRoom fill
  furnace =Furnace tc 0,100
  sheet fill 0,580,0,0 img=sheet
    bag fill 34,30,34,130 :scroll
      Viewport fill clip
        Content top *x~ :grid cols=5 gap=15,14 pad=6,6
    burn =MainButton bc 0,22
      row/m_textName "分解"
)");
    const ObjectHandle room(TemplateLibrary::Instance().Instantiate("UI/SampleFurnaceRoom", m_tfContent));
    m_imgGround.sprite("bg_battle");
    SetTitle("分解");
    // The furnace and the bag view must both be set before Fill, which uses them.
    m_furnace = CreateWidget<Furnace>(room.find("furnace").object());
    m_bagView = room.find<ScrollHandle>("sheet/bag");
    room.find("sheet/burn").click([this] { Burn(); });
    Fill();
  }

  void Fill() {
    m_bag.fill(*this, m_bagView, goods, [this](DecomposeBagEquipItem& cell, uint32_t itemId) {
      GoodsInfo item;
      item.UpdateData(itemId, 0, 1);
      cell.Init(item, picks.Has(itemId));
      m_furnace->Feed(cell);
      // Holds the item id by value, because cells are recycled and may show another thing later.
      // The refill after each toggle updates the marks and the yields together.
      const auto toggle = [this, itemId] {
        picks.Toggle(itemId);
        Fill();
      };
      BindPick(cell, {.tap = toggle, .hold = [itemId] { EquipItem::SimpleClickFunc(itemId); }});
    });
    const size_t count = picks.Gids().size();
    std::vector<FurnaceYield> yields;
    // The yields grow with the number of picks: three give 3600 and 45. With no pick the list
    // stays empty and the hint is passed along with it.
    if (count > 0) yields = {{"ic_gold", 1200 * count}, {"ic_qihun", 15 * count, "（返还 10）"}};
    m_furnace->ShowYields(yields, "选择要分解之物，可得铜钱与器魂");
  }

  Ref<Furnace> m_furnace;
  ScrollHandle m_bagView;
  RecycledCells<DecomposeBagEquipItem> m_bag;
};

}  // namespace TzGame
