// The tips of a dragon-soul piece: the window and the panel of all items, with this gear's buttons.
#pragma once

#include "GameLogic/common/items/EquipPropertyTipsUI.h"
#include "GameLogic/common/items/ItemTipOptions.h"
#include "GameLogic/equip/longhun/LongHunInfo.h"
#include "UI/equip/LongHunDialogs.ui.h"

namespace TzGame {

class LongHunAttrTipsWidget : public ItemTipsPanel {
 public:
  void Init(const LongHunInfo& piece, const LongHunTipOptions& options, const LongHunInfo* comparedWith);

 private:
  void OnCreate() override;
  void RefreshLockState();
  void OnClickLockBtn() const;
  void OnClickWearBtn() const;
  void OnClickResolveBtn() const;

  LongHunInfo m_longHunInfo;
};

class LongHunEquipAttrTipsUI : public LongHunEquipAttrTipsUI_tpl {
 public:
  void ShowPiece(const LongHunInfo* piece, const LongHunTipOptions& options);
  // With its buttons; the worn piece, where there is one, stands to the left.
  void Compare(const LongHunInfo& piece, const LongHunInfo* worn);

 private:
  void AddPiece(std::string_view templateName, const LongHunInfo& piece, const LongHunTipOptions& options,
                const LongHunInfo* comparedWith = nullptr);
};

}  // namespace TzGame
