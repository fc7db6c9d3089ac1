// What the server has told of each activity of the welfare, one class for each. WelfareNetMgr hands them their
// messages, through an Update for each type.
#pragma once

#include "GameLogic/festival/island/IslandGiftData.h"
#include "GameLogic/festival/mergeserver/MergeServerData.h"
#include "GameLogic/lottery/timeluck/TimeLuckActData.h"
#include "GameLogic/welfare/charge/SpendingData.h"
#include "GameLogic/welfare/charge/TotalChargeData.h"
#include "GameLogic/welfare/firstcharge/FirstChargeData.h"
#include "GameLogic/welfare/firstcharge/SecondChargeData.h"
#include "GameLogic/welfare/freebuy/FreeBuyData.h"
#include "GameLogic/welfare/fullrice/FullRiceActData.h"
#include "GameLogic/welfare/fund/FundData.h"
#include "GameLogic/welfare/gifts/ChaoZhiGiftData.h"
#include "GameLogic/welfare/gifts/LevelLimitGiftData.h"
#include "GameLogic/welfare/login/LoginDaysData.h"
#include "GameLogic/welfare/luckygift/LuckyGiftData.h"
#include "GameLogic/welfare/luckygift/LuckyWeekCardData.h"
#include "GameLogic/welfare/notice/JoinGroupData.h"
#include "GameLogic/welfare/notice/QuestionnaireData.h"
#include "GameLogic/welfare/notice/WebGameData.h"
#include "GameLogic/welfare/offers/DailyBuyGiftData.h"
#include "GameLogic/welfare/offers/TargetGiftData.h"
#include "GameLogic/welfare/ownpacks/OwnPackData.h"
#include "GameLogic/welfare/signin/DailySignInData.h"
#include "GameLogic/welfare/successive/LianXuChargeData.h"
#include "GameLogic/welfare/successive/SuccessiveDayChargeData.h"
#include "GameLogic/welfare/value/DailySuperValueGiftData.h"
#include "GameLogic/welfare/words/WordExchangeData.h"

namespace TzGame {

// The members' names are also their addresses: WelfareNetMgr names each by a pointer to member,
// and the red point checks of the tabs read them through WelfareDataMgr. At logout the whole
// struct is assigned from an empty one, which runs the initializers below again, so an activity
// loses its data but gets its type back. State that has to outlive the role must not be put here.
struct WelfareActivities {
  using Type = ResDef::ActivityType;

  DailySignInData SignIn;
  // One class serves three funds. Each has its own type here and its own pair of config and data
  // messages.
  FundData SuperValueFund{Type::ACTIVITY_TYPE_SUPER_VALUE_FUND};
  FundData GrowFund{Type::ACTIVITY_TYPE_GROW_FUND};
  FundData MonthCardFund{Type::ACTIVITY_TYPE_MONTH_CARD_FUND};

  FirstChargeData FirstCharge;
  SecondChargeData SecondCharge;
  // The type is read back through Activity(): the rows of this page look up the activity's end
  // with it.
  TotalChargeData TotalCharge{Type::ACTIVITY_TYPE_CHARGE_GIFT};
  SpendingData Spending{Type::ACTIVITY_TYPE_CONSUME_GIFT};
  LianXuChargeData LianXuCharge{Type::ACTIVITY_TYPE_LIANXU_CHARGE};
  SuccessiveDayChargeData SuccessiveDayCharge;

  LoginDaysData LoginDays{Type::ACTIVITY_TYPE_FESTIVAL_SIGN};
  WordExchangeData WordExchange{Type::ACTIVITY_TYPE_FESTIVAL_EXCHANGE};
  IslandGiftData IslandGift;
  MergeServerData MergeServer;
  // The type is qualified because the member bears the same name, which would otherwise change its
  // meaning within the struct.
  TzGame::FullRiceActData FullRiceActData;
  TzGame::TimeLuckActData TimeLuckActData;

  LevelLimitGiftData LevelLimitGift{Type::ACTIVITY_TYPE_LEVEL_LIMIT_GIFT};
  ChaoZhiGiftData ChaoZhiGift;
  DailySuperValueGiftData DailySuperValueGift;
  DailyBuyGiftData DailyBuyGift;
  TargetGiftData TargetGift;
  FreeBuyData FreeBuy;
  // These two get no type to tell them apart. Only the messages do: those of the custom bag go to
  // PersonalGift, those of the diamond packs to DiamondGift.
  OwnPackData PersonalGift;
  OwnPackData DiamondGift;
  LuckyGiftData LuckyGift;
  LuckyWeekCardData LuckyWeekCard;

  JoinGroupData JoinGroup;
  WebGameData WebGame;
  QuestionnaireData Questionnaire;
};

}  // namespace TzGame
