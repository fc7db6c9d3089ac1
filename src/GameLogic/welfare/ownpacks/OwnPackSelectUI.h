// The player fills the open slots of one pack.
#pragma once

#include "GameLogic/common/activity/PrizePicker.h"
#include "GameLogic/welfare/ownpacks/OwnPackFamily.h"
#include "QorProtoBase/OrderedMap.h"
#include "UI/welfare/OwnPacksFrame.ui.h"

namespace TzGame {

class OwnPackSelectUI : public OwnPackSelectUI_tpl {
 public:
  // Begins with that slot.
  static void Open(const OwnPackFamily& family, uint32_t packId, uint32_t slotId);

 private:
  void OnCreate() override;
  void Fill(const OwnPackFamily& family, uint32_t packId, uint32_t slotId);
  void Confirm();

  const OwnPackFamily* m_family = nullptr;
  uint32_t m_packId = 0;
  OrderedMap<uint32_t, uint32_t> m_picked;  // prizes by slot; only these are sent
};

}  // namespace TzGame
