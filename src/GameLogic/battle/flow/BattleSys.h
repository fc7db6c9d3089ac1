// The client's side of a battle outside the core: which chapter and stage is fought and by whom, how it is entered and
// how it is left. The stage itself is LevelMgr's, and the running battle BattleCoreSys's.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "Engine/Frame/Routine.h"
#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/Ref.h"

namespace BattleCore {
class ActorEntity;
struct LearnSkillParam;
}  // namespace BattleCore

namespace Engine {
class Camera;
class SceneObject;
}  // namespace Engine

namespace net {
struct ChapterInfo;
struct CSLevelNotifyEnterStage;
struct CSNotifyLearnSkill;
struct CSNotifyLevelAttrKvData;
struct CSNotifyLevelRoomStatus;
struct CSNotifyUnFinishLevelData;
struct CSPvpNotifyEnterBattle;
struct ProtoResult;
}  // namespace net

namespace ResDef {
struct ChapterConfig;
struct LevelBaseConfig;
struct LevelMapGroupConfig;
}  // namespace ResDef

namespace TzGame {

class BattleRunData;
class CameraMgr;
class LevelLogicVisual;
class RelayBattleMgr;
class WorldBossState;
struct LevelEntry;

// Where a battle leads when it is over. At home the window of its mode opens again.
enum class AfterBattle { Home, Logout };
enum class CmdReliveType : uint8_t { PVE_NORMAL_TYPE, PVP_FREE_TYPE, PVP_DIAMOND_TYPE };
enum class FightEnd { Regular, Failed };

class BattleSys : public BaseLogicSys<BattleSys> {
  using ChapterType = ResDef::ChapterType;

 public:
  BattleSys();
  ~BattleSys();

  bool OnInit() override;
  void OnUpdate() override;
  void OnLateUpdate() override;
  void OnRoleLogout() override;

  // Starting (BattleSysStart.cpp). A chapter without a row starts nothing.
  void StartLevel(const net::CSLevelNotifyEnterStage& stage);
  void StartPvp(const net::CSPvpNotifyEnterBattle& match);
  // The guide: the role's own data, from the chapter's second stage on. Map 0 is the first of the stage's group.
  void StartBattleClient(int chapterId, int mapId);
  void StartNextLevelForClient(int mapId = 0);
  // Makes a battle current of which the server knows nothing; EnterLevel is to follow.
  bool StartClientOnly(const net::ChapterInfo& chapter, int stage, std::vector<BattleRunData> players);
  void EnterLevel(LevelEntry entry);
  // A start that has been overtaken by a newer one, or cancelled, is refused by its number.
  void EnterLevelFromRelay(uint32_t battleSeq, LevelEntry entry);
  void CancelLevelByRelay(uint32_t battleSeq);

  // Ending (BattleSysEnd.cpp).
  void OnLevelEnd();
  // Tells the server, whose answers lead to the result window. Only a client-only battle is left at once.
  void StopBattle(FightEnd end);
  void GiveUpChallenge() { StopBattle(FightEnd::Failed); }
  void LeaveBattle(AfterBattle next = AfterBattle::Home);
  void BackToHome();
  // False outside a battle, and while the result is shown.
  bool SafeBackToHome();
  // For a stage that can't go on: goes home, and has the server offer the chapter again.
  void AbandonStage();
  void OnFinChapterFailed(const net::ProtoResult& result);
  void CheckServerStatusMatch(const net::CSNotifyLevelRoomStatus& room);
  void ProcessUnFinishLevel(const net::CSNotifyUnFinishLevelData& unfinished);

  // Chapter and stage. The rows are null outside a battle, and past the last stage.
  bool IsInBattle() const { return m_chapter.config != nullptr; }
  // The guide and replays.
  bool IsClientOnly() const { return m_chapter.clientOnly; }
  const ResDef::ChapterConfig* GetCurChapterCfg() const { return m_chapter.config; }
  ResDef::LevelDifficultType CurChapterDifficultType() const;
  int GetCurProcess() const { return m_chapter.stage; }
  const ResDef::LevelBaseConfig* GetCurLevelBaseCfg() const { return StageCfg(m_chapter.stage); }
  const ResDef::LevelBaseConfig* GetNextLevelBaseCfg() const { return StageCfg(m_chapter.stage + 1); }
  bool HaveFinishAllLevel() const { return GetNextLevelBaseCfg() == nullptr; }
  int GetCurLevelBossNum() const;
  // A row of MonsterCfg; 0 without a boss.
  uint32_t GetCurLevelBossID() const;
  // The server's time at which the stage began.
  uint32_t CurWorBossLevelTime() const { return m_chapter.stageStartTime; }
  float GetBattleTime() const;

  bool IsChapterType(ChapterType type) const;
  bool IsNomal() const { return IsChapterType(ChapterType::CHAPTER_TYPE_NORMAL); }
  bool IsWorldBoss() const { return IsChapterType(ChapterType::CHAPTER_TYPE_WORLD_BOSS); }
  bool IsPvp() const { return IsChapterType(ChapterType::CHAPTER_TYPE_PVP); }
  bool IsMiJing() const { return IsChapterType(ChapterType::CHAPTER_TYPE_MIJING); }
  bool IsCustomBoss() const { return IsChapterType(ChapterType::CHAPTER_TYPE_CUSTOM_BOSS); }
  bool IsWuXingBoss() const { return IsChapterType(ChapterType::CHAPTER_TYPE_WUXING); }
  bool IsGuardBlitz() const { return IsChapterType(ChapterType::CHAPTER_TYPE_GUARD_BLITZ); }
  bool IsXianYuanBoss() const { return IsChapterType(ChapterType::CHAPTER_TYPE_XIANYUAN); }
  // In these modes arts are picked up from the ground. They know neither cost nor cooldown, but a tap spends them.
  bool AreMovesFree() const { return IsPvp() || IsMiJing(); }
  // A single player's fight in which neither a rival nor the world's boss goes on without him.
  bool IsAgainstComputer() const { return IsInBattle() && !IsMulti() && !IsWorldBoss() && !IsPvp(); }
  bool IsHellLevel() const { return CurChapterDifficultType() == ResDef::LevelDifficultType::DifficultHell; }
  // A XiaKe who helps another player through a chapter is shown no awards during the fight.
  bool CheckNotShowAward() const;

  // The players (BattleSysPlayers.cpp). Their run data is replaced at every stage that the server starts.
  // Role 0 is one's own. A miss goes to the crash reporter.
  BattleRunData* GetRunData(uint64_t roleId = 0);
  std::span<BattleRunData> AllRunData();
  int GetPlayerCnt() const;
  // How many the chapter began with, who may have left since.
  int PlayerCountCache = 0;
  bool IsMulti() const { return GetPlayerCnt() > 1; }
  BattleCore::ActorEntity* GetMainPlayerEntity() const;

  int GetReliveCnt();
  int GetLeftReliveCnt();
  bool CanRelive() { return IsPvp() || GetLeftReliveCnt() > 0; }
  // Once the server has granted it.
  void TryRelive(CmdReliveType reliveType);
  void SetAttrKvData(const net::CSNotifyLevelAttrKvData& changes);
  void LearnSkill(const net::CSNotifyLearnSkill& fromServer);
  void LearnSkill(const BattleCore::LearnSkillParam& fromBattle);

  // BattlePause says who stops a battle.
  bool IsPause() const;
  bool IsCanApplicationPause() const { return IsAgainstComputer() && !IsPause(); }

  // Keeps a GM line, to be sent into every later stage of the chapter.
  void AddBattleGM(const std::string& line);
  const std::vector<std::string>& GetBattleGMList() const { return m_battleGMList; }

  // Below these stand all that a battle shows, the actors' models, and the map with its items.
  Engine::SceneObject* BattleRoot() const { return m_battleRoot; }
  Engine::SceneObject* ActorRoot() const { return m_actorRoot; }
  Engine::SceneObject* SceneRoot() const { return m_sceneRoot; }
  // Both are null in the skill editor.
  CameraMgr* GetCameraMgr() const { return m_cameraMgr.get(); }
  Engine::Camera* BattleCamera() const;
  LevelLogicVisual& LogicVisual() const { return *m_logicVisual; }
  const RelayBattleMgr& RelayMgr() const { return *m_relayMgr; }
  WorldBossState& WorldBoss() const { return *m_worldBoss; }

  // The damage dealt to bosses in this fight, as the HUD adds it up.
  int64_t m_curLevelFightBossAtkValue = 0;
  // XiangYang: the challenges bought today, and the skills of the last quick choice.
  uint32_t m_curUseHCLForXyBattle = 0;
  std::vector<uint32_t> XYSkillList;

 private:
  struct Chapter {
    const ResDef::ChapterConfig* config = nullptr;
    std::vector<const ResDef::LevelBaseConfig*> stages;
    int stage = 0;
    bool isStageWon = false;  // the server has counted it before it was entered
    uint32_t stageStartTime = 0;
    bool clientOnly = false;
  };

  // Whom the server last named as players, and when.
  struct Roster {
    int serverTime = 0;
    std::vector<uint64_t> roleIds;
  };

  bool ChangeChapter(const net::ChapterInfo& chapter, int stage);
  const ResDef::LevelBaseConfig* StageCfg(int stage) const;
  const ResDef::LevelMapGroupConfig* CurLevelMap() const;
  uint32_t GetRandomMapID() const;
  void CacheStage(const LevelEntry& entry) const;
  Engine::Routine CortStartLevel(LevelEntry entry);
  void ReopenModeWindow() const;
  void ReportMissingRunData(uint64_t roleId) const;

  Chapter m_chapter;
  std::vector<BattleRunData> m_listRunData;
  std::vector<std::string> m_battleGMList;
  Engine::RoutineHandle m_loadRout;
  uint32_t m_currBattleSeq = 1;
  Roster m_stageRoster;
  Roster m_pvpRoster;

  Ref<Engine::SceneObject> m_battleRoot;
  Ref<Engine::SceneObject> m_actorRoot;
  Ref<Engine::SceneObject> m_sceneRoot;
  std::unique_ptr<CameraMgr> m_cameraMgr;
  std::unique_ptr<LevelLogicVisual> m_logicVisual;
  std::unique_ptr<RelayBattleMgr> m_relayMgr;
  std::unique_ptr<WorldBossState> m_worldBoss;
};

}  // namespace TzGame
