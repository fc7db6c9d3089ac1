// The home page of ten places, each of which leads to a challenge or to other people.
#pragma once

#include "GameProto/ResDef/FuncType.h"
#include "UI/mainui/JiangHuPage.ui.h"

namespace TzGame {

class JiangHuPageItem;

class JiangHuPage : public JiangHuPage_tpl {
 public:
  bool CheckRedNote() override { return m_hasRedNote; }
  void OnCenterOn(bool isSelf) override;

 private:
  void OnCreate() override;

  void AddPlace(JiangHuPageItem& item, ResDef::FuncType funcType, const Delegate<void()>& enter);
  void Fill();

  std::vector<Ref<JiangHuPageItem>> m_itemList;
  bool m_hasRedNote = false;
};

}  // namespace TzGame
