/*
 * Names the concrete logic systems, data modules and UI controllers of the game in three constant
 * tables and hands them out as spans. Macros turn a class name into an entry that holds the
 * address of a function, and two small templates supply those functions: one returns a class's
 * single instance as an interface, the other makes a new controller. The tables themselves create
 * nothing; that is left to whoever calls an entry's function. Behaviour singletons need no entry
 * of their own, since BehaviourSingleSystem, which is listed, drives them.
 */
#include "GameLogic/app/CompositionRoot.h"

#include "GameLogic/app/BehaviourSingleton.h"
#include "GameLogic/app/gm/DebugSys.h"
#include "GameLogic/battle/BattleFeature.h"
#include "GameLogic/companion/CompanionFeature.h"
#include "GameLogic/cultivation/CultivationFeature.h"
#include "GameLogic/equip/EquipFeature.h"
#include "GameLogic/festival/FestivalFeature.h"
#include "GameLogic/level/LevelFeature.h"
#include "GameLogic/login/LoginFeature.h"
#include "GameLogic/lottery/LotteryFeature.h"
#include "GameLogic/mainui/MainUIFeature.h"
#include "GameLogic/modes/ModesFeature.h"
#include "GameLogic/net/DataCenterSys.h"
#include "GameLogic/pet/PetFeature.h"
#include "GameLogic/scene/SceneFeature.h"
#include "GameLogic/shop/ShopFeature.h"
#include "GameLogic/social/SocialFeature.h"
#include "GameLogic/treasure/TreasureFeature.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/dialogs/DialogsFeature.h"
#include "GameLogic/welfare/WelfareFeature.h"

namespace TzGame {
namespace {

// Gives every class a function of the one type the entries can store. The address of T::Instance
// itself would not do: it returns T&, and a function pointer doesn't convert between return types.
// Here the compiler converts the reference to the interface, with the shift this needs when the
// interface isn't the first base, as with BaseLogicSys, where Singleton<T> comes first. A class
// that doesn't derive from the interface fails to compile.
template <class Interface, class T>
Interface& InstanceOf() {
  return T::Instance();
}

// make_unique would have the compiler build a smart pointer type for every controller, which is slow.
template <class T>
std::unique_ptr<IUIController> CreateController() {
  // Each call makes another controller and gives it to the caller. It is later deleted through
  // IUIController, so that interface needs a virtual destructor.
  return std::unique_ptr<IUIController>(new T());
}

// clang-format off
#define SYSTEM(Class) LogicSystemEntry{#Class, &InstanceOf<ILogicSys, Class>}
// The third value sets onlyInSkillEditor, which SYSTEM leaves false. It is only a mark: the entry
// stays in the table and in the span, so whoever walks the systems has to test it.
#define SKILL_EDITOR_SYSTEM(Class) LogicSystemEntry{#Class, &InstanceOf<ILogicSys, Class>, true}
// Carries no name, unlike the other two kinds of entry, so a data module can't be told by text
// from its entry.
#define MODULE(Class) DataModuleEntry{&InstanceOf<IDataCenterModule, Class>}
// The text is the class name exactly as spelled: CONTROLLER(ConfirmUIContrller) gives
// "ConfirmUIContrller". Renaming a class therefore changes its entry's name too, and any text
// compared with it must follow.
#define CONTROLLER(Class) UIControllerEntry{#Class, &CreateController<Class>}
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

// The place in the list matters, and the names don't tell it: QunYingDataMgr stands before
// QunYingNetMgr, but SnatchTreasureNetMgr before SnatchTreasureDataMgr. Some features are split
// over two tables, such as LuckWheelDataMgr among the systems and LuckWheelNetMgr here. The
// compiler notices neither a class left out nor one listed twice.
constexpr DataModuleEntry kDataModules[] = {
    MODULE(ShopDataMgr),
    MODULE(MenPaiDataMgr),
    MODULE(HeroStateNetMgr),
    MODULE(WelfareNetMgr),
    MODULE(QunYingDataMgr),
    MODULE(QunYingNetMgr),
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
};

// These entries hold makers instead of instances, so a class here needs a constructor without
// arguments and no Singleton base. The ending of a name doesn't decide the table:
// UnlockUIController is an ILogicSys and stands among the systems.
constexpr UIControllerEntry kUIControllers[] = {
    CONTROLLER(LoginUIController),
    CONTROLLER(InputUIController),
    CONTROLLER(LoadingUIController),
    CONTROLLER(WaittingUIController),
    CONTROLLER(GameMainUIController),
    CONTROLLER(BattleUIController),
    CONTROLLER(RelayBattleUIController),
    CONTROLLER(ConfirmUIContrller),
    CONTROLLER(ShopUIController),
    CONTROLLER(LevelUpUIController),
    CONTROLLER(FashionUIController),
    CONTROLLER(HeroStateUIController),
    CONTROLLER(DuJieUIControll),
    CONTROLLER(MenPaiUIController),
    CONTROLLER(AchieveUIController),
    CONTROLLER(WuXueUIController),
    CONTROLLER(ChatUIController),
    CONTROLLER(FriendUIController),
    CONTROLLER(WelfareUIController),
    CONTROLLER(QunYingLuUIController),
    CONTROLLER(TeamUIController),
    CONTROLLER(LuckWheelUIController),
    CONTROLLER(CommonUIController),
    CONTROLLER(PlayerRankUIController),
    CONTROLLER(FuncOpenUIController),
    CONTROLLER(HeadSettingUIController),
    CONTROLLER(XiaKeXingUIController),
    CONTROLLER(CorvathActUIController),
    CONTROLLER(PetUIController),
    CONTROLLER(HorseUIController),
    CONTROLLER(EquipUIController),
    CONTROLLER(FireworksUIController),
    CONTROLLER(YYBActUIController),
    CONTROLLER(WeChatShareActUIController),
    CONTROLLER(WingUIController),
    CONTROLLER(TianFuUIController),
    CONTROLLER(JingMaiUIController),
    CONTROLLER(PvpUIController),
    CONTROLLER(CustomBossUIController),
    CONTROLLER(FaBaoUIController),
    CONTROLLER(SnatchTreasureUIController),
    CONTROLLER(LongHunUIController),
    CONTROLLER(BianShenUIController),
    CONTROLLER(HolidayActUIController),
    CONTROLLER(SpiritUIController),
    CONTROLLER(FiveElementCellarUIController),
    CONTROLLER(SpringActivityUIController),
    CONTROLLER(ImmortalCelebrationUIController),
    CONTROLLER(WuXingLingUIController),
    CONTROLLER(MysticalTreasureMainUIController),
    CONTROLLER(TimeLuckActUIController),
    CONTROLLER(DongFuXunBaoUIController),
    CONTROLLER(SummonUIController),
    CONTROLLER(ThemeActController),
    CONTROLLER(TianGongUIController),
    CONTROLLER(MysteryShopController),
    CONTROLLER(XianYuanController),
    CONTROLLER(LingQiUIController),
};

}  // namespace

// The spans point into arrays that last as long as the process, so callers may keep them. Their
// lengths come from the arrays, and a new line in a table needs no count changed.
std::span<const LogicSystemEntry> AllLogicSystems() { return kLogicSystems; }
std::span<const DataModuleEntry> AllDataModules() { return kDataModules; }
std::span<const UIControllerEntry> AllUIControllers() { return kUIControllers; }

}  // namespace TzGame
