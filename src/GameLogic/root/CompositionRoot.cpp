/*
 * Holds two constant tables, one of logic systems and one of data modules, and hands them out as
 * read-only spans. A row stores the address of an accessor function and not an object, so building
 * the tables creates no system; an object is reached only when somebody calls its accessor. Both
 * tables rest on the same InstanceOf template, which gives unrelated singleton classes one common
 * function type per interface. The order of the rows is part of the behaviour, so a new class
 * belongs at the place where its turn should come, not simply at the end.
 */
#include "GameLogic/app/Composition.h"

#include "GameLogic/app/BehaviourSingleton.h"
#include "GameLogic/battle/editor/SkillEditorCameraMgr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/input/InPutSys.h"
#include "GameLogic/common/rewards/RewardQueue.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/companion/cards/QunYingNetMgr.h"
#include "GameLogic/companion/horse/HorseSys.h"
#include "GameLogic/companion/soul/SoulSys.h"
#include "GameLogic/companion/spirit/SpiritNetMgr.h"
#include "GameLogic/companion/summon/SummonNetMgr.h"
#include "GameLogic/cultivation/danyao/DanYaoDataMgr.h"
#include "GameLogic/cultivation/danyao/DanYaoNetMgr.h"
#include "GameLogic/cultivation/herostate/HeroStateNetMgr.h"
#include "GameLogic/cultivation/jingmai/JingMaiNetMgr.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingNetMgr.h"
#include "GameLogic/equip/longhun/LongHunNetMgr.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"
#include "GameLogic/festival/fireworks/FireworksNetMgr.h"
#include "GameLogic/festival/holiday/HolidayActNetMgr.h"
#include "GameLogic/festival/huikui/XianYuHuiKuiNetMgr.h"
#include "GameLogic/festival/spring/SpringActivityNetMgr.h"
#include "GameLogic/festival/theme/ThemeActivityNetMgr.h"
#include "GameLogic/festival/yyb/YYBActNetMgr.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiActDataMgr.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiActNetMgr.h"
#include "GameLogic/level/select/SelectChapterDataMgr.h"
#include "GameLogic/level/stage/LevelEmjioDataMgr.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuDataMgr.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuNetMgr.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoNetMgr.h"
#include "GameLogic/lottery/mystical/MysticalTreasureDataMgr.h"
#include "GameLogic/lottery/mystical/MysticalTreasureNetMgr.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/lottery/snatch/SnatchTreasureNetMgr.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelNetMgr.h"
#include "GameLogic/lottery/wheel/LuckWheelDataMgr.h"
#include "GameLogic/lottery/wheel/LuckWheelNetMgr.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/lottery/yongpan/YongPanNetMgr.h"
#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameLogic/mainui/head/HeadNetMgr.h"
#include "GameLogic/mainui/unlock/UnlockUIController.h"
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameLogic/modes/cellar/FiveElementCellarNetMgr.h"
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"
#include "GameLogic/modes/customboss/CustomBossNetMgr.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiNetMgr.h"
#include "GameLogic/modes/mijing/MiJingDataMgr.h"
#include "GameLogic/modes/mijing/MiJingNetMgr.h"
#include "GameLogic/modes/pvp/PvpDataMgr.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/modes/worldboss/WorldBossDataMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanNetMgr.h"
#include "GameLogic/pet/bianshen/BianShenNetMgr.h"
#include "GameLogic/pet/wing/WingNetMgr.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/root/gm/DebugSys.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/actor/ZephPhysicsSys.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/camera/CameraFirstLateUpdate.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/mystery/MysteryShopNetMgr.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "GameLogic/shop/vip/SuperVipDataMgr.h"
#include "GameLogic/shop/vip/SuperVipNetMgr.h"
#include "GameLogic/social/chat/ChatSys.h"
#include "GameLogic/social/friends/FriendMgr.h"
#include "GameLogic/social/invite/FBActNetMgr.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/social/rank/PlayerRankNetMgr.h"
#include "GameLogic/social/team/TeamSys.h"
#include "GameLogic/social/xiakeroad/XiaKeRoadDataMgr.h"
#include "GameLogic/treasure/fabao/FaBaoNetMgr.h"
#include "GameLogic/treasure/linggen/LingGenNetMgr.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "GameLogic/treasure/lingqi/LingQiNetMgr.h"
#include "GameLogic/treasure/tianfu/TianFuNetMgr.h"
#include "GameLogic/treasure/tiangong/TianGongNetMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/bind/BindAccountActNetMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/centre/WelfareNetMgr.h"
#include "GameLogic/welfare/review/PingLunActNetMgr.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyDataMgr.h"

namespace TzGame {
namespace {

// Gives the Instance() functions of many classes one signature, Interface&(), so that their
// addresses fit into the same array. InstanceOf<ILogicSys, UISys>, for example, is a plain
// function without arguments that returns the UISys singleton as an ILogicSys&. One such function
// exists for each pair of interface and class that the tables name.
template <class Interface, class T>
Interface& InstanceOf() {
  // The conversion from T& to Interface& happens here, so T must be a complete type that derives
  // from Interface in an accessible and unambiguous way. A forward declaration is not enough,
  // which is why the header of a listed class has to be included above. A class that lacks the
  // interface or a static Instance() stops the build here instead of failing when the game runs.
  return T::Instance();
}

// clang-format off
#define SYSTEM(Class) LogicSystemEntry{#Class, &InstanceOf<ILogicSys, Class>}
// The third value marks the row as one for the skill editor; rows made with SYSTEM leave that
// member at its default. #Class turns the class name into text, so the row for
// SkillEditorCameraMgr carries the string "SkillEditorCameraMgr" beside its accessor. Renaming a
// class therefore changes the name that its row reports.
#define SKILL_EDITOR_SYSTEM(Class) LogicSystemEntry{#Class, &InstanceOf<ILogicSys, Class>, true}
// Data modules carry no name and no editor mark, only the accessor: MODULE(TeamSys) becomes
// DataModuleEntry{&InstanceOf<IDataCenterModule, TeamSys>}. The interface differs from that of the
// systems, so a row can't be moved from one table to the other unless its class implements both. A
// feature may be split between the tables: HeadDataMgr is listed as a system, while HeadNetMgr is
// listed as a module.
#define MODULE(Class) DataModuleEntry{&InstanceOf<IDataCenterModule, Class>}
// clang-format on

// The battle camera leads the late pass; the timers run before the windows, the connection and the battle.
constexpr LogicSystemEntry kLogicSystems[] = {
    SYSTEM(CameraFirstLateUpdate),
    SYSTEM(BehaviourSingleSystem),
    SYSTEM(DebugSys),
    SYSTEM(ZephPhysicsSys),
    SYSTEM(UISys),
    SYSTEM(DataCenterSys),
    SYSTEM(AudioSys),
    SYSTEM(EffectSys),
    SYSTEM(ActorManager),
    SYSTEM(InPutSys),
    SYSTEM(BattleSys),
    SYSTEM(BattleCoreSys),
    SYSTEM(ChatSys),
    SYSTEM(FriendMgr),
    SYSTEM(WelfareDataMgr),
    SYSTEM(UnlockUIController),
    SYSTEM(HeadDataMgr),
    SYSTEM(LevelEmjioDataMgr),
    SYSTEM(HorseSys),
    SYSTEM(SoulSys),
    SYSTEM(WorldBossDataMgr),
    SYSTEM(SuperVipDataMgr),
    SYSTEM(FireworksDataMgr),
    SYSTEM(LuckWheelDataMgr),
    SYSTEM(XianJunBaoKuDataMgr),
    SYSTEM(DanYaoDataMgr),
    SYSTEM(PvpSys),
    SYSTEM(PvpDataMgr),
    SYSTEM(PlayerRankDataMgr),
    SYSTEM(ZhaoCaiActDataMgr),
    SYSTEM(JingMaiSys),
    SYSTEM(LingGenSysMgr),
    SYSTEM(MiJingDataMgr),
    SYSTEM(SevenDayHappyDataMgr),
    SYSTEM(FiveElementCellarDataMgr),
    SYSTEM(CustomBossDataMgr),
    SYSTEM(MysticalTreasureDataMgr),
    SYSTEM(EffectForbiddenSys),
    SKILL_EDITOR_SYSTEM(SkillEditorCameraMgr),
};

// After a login they ask for their data in this order.
constexpr DataModuleEntry kDataModules[] = {
    MODULE(MenPaiDataMgr),
    MODULE(HeroStateNetMgr),
    MODULE(WelfareNetMgr),
    MODULE(QunYingDataMgr),
    MODULE(QunYingNetMgr),
    MODULE(ShopDataMgr),
    MODULE(TeamSys),
    MODULE(LuckWheelNetMgr),
    MODULE(FuncOpenMgr),
    MODULE(SelectChapterDataMgr),
    MODULE(HeadNetMgr),
    MODULE(XiaKeXingDataMgr),
    MODULE(PrivilegeDataMgr),
    MODULE(PingLunActNetMgr),
    MODULE(BindAccountActNetMgr),
    MODULE(FBActNetMgr),
    MODULE(SuperVipNetMgr),
    MODULE(MailDataMgr),
    MODULE(FireworksNetMgr),
    MODULE(YYBActNetMgr),
    MODULE(DanYaoNetMgr),
    MODULE(WingNetMgr),
    MODULE(TianFuNetMgr),
    MODULE(PvpNetMsgMgr),
    MODULE(FaBaoNetMgr),
    MODULE(ZhaoCaiActNetMgr),
    MODULE(PlayerRankNetMgr),
    MODULE(JingMaiNetMgr),
    MODULE(LingGenNetMgr),
    MODULE(MiJingNetMgr),
    MODULE(XianJunBaoKuNetMgr),
    MODULE(LongHunNetMgr),
    MODULE(SnatchTreasureNetMgr),
    MODULE(SnatchTreasureDataMgr),
    MODULE(BianShenNetMgr),
    MODULE(XiaKeRoadDataMgr),
    MODULE(CustomBossNetMgr),
    MODULE(HolidayActNetMgr),
    MODULE(SpiritNetMgr),
    MODULE(SpringActivityNetMgr),
    MODULE(MysticalTreasureNetMgr),
    MODULE(ImmortalCelebrationNetMgr),
    MODULE(ImmortalCelebrationDataMgr),
    MODULE(FiveElementCellarNetMgr),
    MODULE(WuXingLingNetMgr),
    MODULE(XianYuHuiKuiNetMgr),
    MODULE(ShouWeiShanJiNetMgr),
    MODULE(DongFuXunBaoNetMgr),
    MODULE(SummonNetMgr),
    MODULE(ThemeActivityNetMgr),
    MODULE(TreasureHuntTravelNetMgr),
    MODULE(TianGongNetMgr),
    MODULE(MysteryShopNetMgr),
    MODULE(XianYuanNetMgr),
    MODULE(YongPanNetMgr),
    MODULE(LingQiNetMgr),
    MODULE(RewardQueue),
};

}  // namespace

// The span takes its length from the array, so a new row needs no count to be kept up to date. It
// views an array with static storage and stays valid as long as the process runs. The array is
// constexpr and holds only names, function addresses and flags, so it is ready before any dynamic
// initialisation and can be read from there too.
std::span<const LogicSystemEntry> AllLogicSystems() { return kLogicSystems; }
// The span runs from MenPaiDataMgr to RewardQueue in the order written above. Don't sort the table
// or derive the order from the class names: QunYingDataMgr stands before QunYingNetMgr, but
// SnatchTreasureNetMgr stands before SnatchTreasureDataMgr, so there is no general rule that data
// comes before network or the reverse. Callers get const rows and can't reorder them at run time.
std::span<const DataModuleEntry> AllDataModules() { return kDataModules; }

}  // namespace TzGame
