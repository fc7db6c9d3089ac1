// The state of martial arts.
// Not built yet: it keeps and lists the learnt ones, for another player's card; the rest answers false or null.
#pragma once

#include <cstdint>
#include <vector>

#include "GameLogic/cultivation/wuxue/WuXueInfo.h"
#include "GameProto/ResDef/WuXueConfigType.h"
#include "GameProto/net/WuXueInstallPos.h"
#include "QorProtoBase/OrderedMap.h"

namespace net {
struct CSNotifyWuXueData;
}  // namespace net

namespace TzGame {

class PlayerWuXueData {
 public:
  void UpdateWuXueData(const net::CSNotifyWuXueData& data);
  // The learnt ones of a kind.
  std::vector<const WuXueInfo*> GetWuXueInfosByWuXueType(ResDef::WuXueConfigType type) const;
  // Those that are installed first.
  static void SortZhaoShiUseList(std::vector<const WuXueInfo*>& arts);

  const WuXueInfo* GetCurEquipZhaoShiWuXueInfo(net::WuXueInstallPos) const { return nullptr; }
  bool CheckIsActive(int32_t /*wuXueId*/) const { return false; }
  bool CheckAllCanOperate() const { return false; }
  void SetCheckLevelUpRed(ResDef::WuXueConfigType, bool /*isChecked*/) {}

 private:
  OrderedMap<uint32_t, WuXueInfo> m_arts;
};

}  // namespace TzGame
