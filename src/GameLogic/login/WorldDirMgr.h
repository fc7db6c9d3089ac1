// Loads the server directory, and keeps the world that is selected and the one that is being logged into.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "GameLogic/login/WorldDirectory.h"
#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

enum class CSMsgResult : int;

NAMED_ENUM(DirState, int, INIT, LOADING, LOADED, FAILED);
enum class Preselect { No, Yes };

// The worlds of one range of ids: a tab of the server selector.
struct ServerAreaData {
  bool IsWorldInArea(int worldId) const;

  int m_areaIdx = 0;                           // from 1
  std::vector<const WorldInfo*> m_listServer;  // in the directory's order
};

// What it points to lasts until the next successful load. A failed load changes nothing and offers to try again.
class WorldDirMgr {
 public:
  using Worlds = std::vector<const WorldInfo*>;

  void LoadDir(Preselect preselect);
  void ResetDirState() { m_state = DirState::INIT; }

  // The two setters keep the old world for an id that the directory lacks.
  int SelectWorldId() const { return m_selectWorldID; }
  void SetSelectWorldId(int worldId);
  int LoginWorldId() const { return m_loginWorld; }
  void SetLoginWorldId(int worldId);
  // Tells the channel SDK which world is being logged into, if the directory has it.
  void ReportLoginWorld() const;

  // Null for what is missing.
  const WorldInfo* GetWorldInfo(int worldId) const;
  const WorldInfo* SelectedWorld() const { return GetWorldInfo(m_selectWorldID); }
  const AccoundLoginInfo* GetAccoundSvrLoginInfo(int worldId) const;
  const ServerAreaData* GetSvrAreaData(int areaIdx) const;
  // The new world with the highest id; without new ones, the highest of all.
  const WorldInfo* GetLastOpenWorldInfo() const;

  // In the order of display: new worlds first, then by falling id.
  Worlds GetAllHaveRoleDataSvrInfo() const;
  Worlds GetAllRecommendSvrInfo() const;
  std::vector<const ServerAreaData*> GetServerAreaList() const;

  // The version that a gray world needs; null for other worlds.
  const AssetVerInfo* CheckNeedGrayUpdate(int worldId) const;
  bool IsForbidEnterOtherWorld() const { return m_directory.onlyGrayWorlds; }
  // The version to which a gray client goes back for the other worlds.
  AssetVerInfo GetCurrGrayDownVerInfo() const;

 private:
  void StartLoadDir();
  void OnDirLoad(CSMsgResult result, const std::string& response, const DJsonData* json);
  void OfferRetry();
  void InitAreaData();
  void PreselectWorld();
  void SelectFirstNewWorld();
  Worlds InDisplayOrder() const;

  DirState m_state = DirState::INIT;
  WorldDirectory m_directory;
  std::map<int, ServerAreaData> m_areas;
  int m_selectWorldID = 0;
  int m_loginWorld = 0;
  Preselect m_preselect = Preselect::Yes;
};

}  // namespace TzGame
