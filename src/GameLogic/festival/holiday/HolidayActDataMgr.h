// The festival of the season: activities like those of the welfare centre, on messages of their own, and the skin that
// their window wears. HolidayActNetMgr hands each its messages, through an Update for each type.
#pragma once

#include <optional>

#include "GameLogic/welfare/charge/SpendingData.h"
#include "GameLogic/welfare/charge/TotalChargeData.h"
#include "GameLogic/welfare/gifts/LevelLimitGiftData.h"
#include "GameLogic/welfare/successive/LianXuChargeData.h"
#include "GameLogic/welfare/words/WordExchangeData.h"
#include "GameProto/net/CSNotifyFestActCfg.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

struct HolidayActivities {
  using Type = ResDef::ActivityType;

  TotalChargeData TotalCharge{Type::ACTIVITY_TYPE_FEST_CUMU_CHARGE};
  SpendingData Spending{Type::ACTIVITY_TYPE_FEST_CUMU_CONSUME};
  LianXuChargeData LianXuCharge{Type::ACTIVITY_TYPE_FEST_LIANXU_CHARGE};
  LevelLimitGiftData LevelLimitGift{Type::ACTIVITY_TYPE_FEST_LEVEL_LIMIT_GIFT};
  WordExchangeData WordExchange{Type::ACTIVITY_TYPE_FESTIVAL_JIZI};
  // How many words a day can bring.
  uint32_t DailyMaxBootyCnt = 0;
};

class HolidayActDataMgr : public Singleton<HolidayActDataMgr>, public HolidayActivities {
 public:
  void OnRoleLogout();
  void UpdateFestActCfg(const net::CSNotifyFestActCfg& festival) { m_festival = festival; }

  // Null until the server has told of it.
  const net::CSNotifyFestActCfg* FestActCfg() const { return m_festival ? &*m_festival : nullptr; }
  // The sprite for a part of the skin; empty without a festival.
  std::string SkinSprite(std::string_view part) const;

  // For the red points. The first three do not ask whether their activity runs.
  bool IsHavaDoneActive() const { return Spending.IsHavaDoneActive(); }
  bool CheckLianXuRedNode() const { return LianXuCharge.CheckLianXuRedNode(); }
  bool IsNeedLevelLimitGiftRed() const { return LevelLimitGift.IsNeedLevelLimitGiftRed(); }
  bool CheckCanGetFestivalExchange() const { return WordExchange.CheckCanGetFestivalExchange(); }
  bool CheckIsCanGetChargeEntry() const { return TotalCharge.CheckIsCanGetChargeEntry(); }

 private:
  std::optional<net::CSNotifyFestActCfg> m_festival;
};

inline HolidayActDataMgr& Festival() { return HolidayActDataMgr::Instance(); }

}  // namespace TzGame
