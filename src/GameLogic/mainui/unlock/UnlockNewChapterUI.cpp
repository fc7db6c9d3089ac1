/*
 * Fills the window of a new chapter with its picture, texts and skills. InitUI must follow the
 * opening, since it brings the chapter and difficulty that the other methods and OnDestroy use.
 * Closing tells the unlock queue to go on and asks the server to select the chapter for the team.
 */
#include "GameLogic/mainui/unlock/UnlockNewChapterUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/ReportMilestone.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void UnlockNewChapterUI::OnCreate() { m_btnClose.click(Bind<&UIWindow::Close>(this)); }

void UnlockNewChapterUI::OnDestroy() {
  ILevelUI::OnUnlockNewChapterUIClose();
  // Still 0 if the window goes before InitUI, and then there is no chapter to select.
  if (m_chapterId != 0) TeamNetMsgMgr::Instance().TeamChangeSelectChapterReq(m_chapterId, m_difficultType);
}

void UnlockNewChapterUI::InitUI(int chapterId, ResDef::LevelDifficultType difficultType) {
  m_chapterId = chapterId;
  m_difficultType = difficultType;
  const auto* chapter = Table<ResDef::ChapterConfig>().Get(chapterId, difficultType);
  if (chapter == nullptr) return;
  ReportToPlatform();
  ShowPicture(*chapter);
  m_textName.text(chapter->Name);
  m_goElite.show(difficultType == ResDef::LevelDifficultType::DifficultElite);
  m_goHell.show(difficultType == ResDef::LevelDifficultType::DifficultHell);
  m_textDesc.text(chapter->Desc);
  ShowSkills(*chapter);
}

// Outside the TW area nothing is reported. Chapter 2 counts on normal difficulty alone, while 3
// and 4 count on each difficulty, as unlock_3 and unlock_4.
void UnlockNewChapterUI::ReportToPlatform() const {
  if (BaseConfigInfo::LocalAreaType != LocalAreaType::TW) return;
  if (m_chapterId == 2 && m_difficultType == ResDef::LevelDifficultType::DifficultNormal) {
    DQorLib::DealMessage(SdkMessage::NewChapter);
  } else if (m_chapterId == 3 || m_chapterId == 4) {
    ReportMilestone(Format("unlock_{0}", m_chapterId));
  }
}

void UnlockNewChapterUI::ShowPicture(const ResDef::ChapterConfig& chapter) {
  // Clears the effect of an earlier call, or a second InitUI would lay one over the other.
  m_tfEffectRoot->DestroyChildren();
  m_imgChapterIcon.show(chapter.EffectId == 0);
  if (chapter.EffectId == 0) return m_imgChapterIcon.sprite(chapter.IconName);
  PlayEffect(*this, m_tfEffectRoot, static_cast<CommonEffectID>(chapter.EffectId));
}

void UnlockNewChapterUI::ShowSkills(const ResDef::ChapterConfig& chapter) {
  std::vector<int> skillIds(chapter.UnlockSkillId.begin(), chapter.UnlockSkillId.end());
  // Zeros in the config are unused places: 101, 0, 102 gives two cells, and zeros alone hide the
  // whole group.
  std::erase(skillIds, 0);
  m_goSkills.show(!skillIds.empty());
  const auto showSkill = [](SkillItem& cell, int skillId) {
    cell.RefreshData(skillId, {.name = true, .quality = true, .tip = true});
  };
  m_skillItems.fill(*this, m_rectSkillLayout, skillIds, showSkill, m_itemSkill);
}

}  // namespace TzGame
