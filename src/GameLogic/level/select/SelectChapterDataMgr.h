// The chapter that the next battle will use. It is also the team's, so only the server's word changes it, and
// ILevelUI::OnSelectChapter follows.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/ResDef/LevelDifficultType.h"

namespace ResDef {
struct ChapterConfig;
}

namespace TzGame {

class SelectChapterDataMgr : public DataCenterModule<SelectChapterDataMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }

  void ChangeSelectChpater(int chapterId, ResDef::LevelDifficultType difficult);
  int CurSelectChapterId() const { return m_state.chapterId; }
  ResDef::LevelDifficultType CurSelectDiffcult() const { return m_state.difficult; }
  // A missing row is reported.
  const ResDef::ChapterConfig* SelectedChapter() const;

 private:
  struct State {
    bool hasFirstSelection = false;
    int chapterId = 1;
    ResDef::LevelDifficultType difficult = ResDef::LevelDifficultType::DifficultNormal;
  };

  void InitData();

  State m_state;
};

}  // namespace TzGame
