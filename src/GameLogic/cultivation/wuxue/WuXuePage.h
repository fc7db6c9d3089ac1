// The martial-arts page of the home screen: a tab for each type with its arts, the sum of the GongFa, and the two slots
// from which moves are cast.
#pragma once

#include "GameLogic/common/activity/KeptPlaces.h"
#include "GameLogic/cultivation/wuxue/DianCangItem.h"
#include "GameLogic/cultivation/wuxue/WuXueItem.h"
#include "UI/cultivation/WuXuePage.ui.h"

namespace TzGame {

class WuXueTapItem : public WuXueTapItem_tpl {
 public:
  void ShowTap(ResDef::WuXueConfigType type, bool isChosen);
};

class WuXueSelectEquipItem : public WuXueSelectEquipItem_tpl {
 public:
  void Init(net::WuXueInstallPos pos);
};

class WuXuePlace : public WuXuePlace_tpl {};

class WuXuePage : public WuXuePage_tpl {
 private:
  void OnCreate() override;
  void OnCenterOn(bool isSelf) override;
  void Choose(ResDef::WuXueConfigType type);
  void Fill();
  void FillArts();
  void ShowPlacesBehind(size_t artCount);
  void ShowGongFaTotalAttr();

  ResDef::WuXueConfigType m_type = ResDef::WuXueConfigType::GongFa;
  std::map<uint32_t, uint32_t> m_shownLevels;  // by art
  KeptPlaces m_order;
  Cells<WuXueTapItem> m_tabs;
  Cells<WuXueItem> m_rows;
  Cells<DianCangItem> m_dianCangRows;
  Cells<WuXuePlace> m_places;
  Cells<EquipProperty> m_totals;
};

}  // namespace TzGame
