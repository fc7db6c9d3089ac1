/*
 * Lists the sects and lets the player join the one that he clicks. Fill runs again when the
 * player's level, the sect data or the office records change, and each row then works out its
 * lock, office and red mark anew. A click leads to Join, which may refuse with a reason or ask
 * first, and otherwise has MenPaiNetMsgMgr send the request. A sect can be left out by its config,
 * or be listed in grey until the role has unlocked it.
 */
#include "GameLogic/social/menpai/MenPaiJoinUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/menpai/GongfaSaveData.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/MenPaiNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {
namespace {

// The sect that calls those who have never been in any.
constexpr uint32_t kFirstSect = 1;

// If the chapter has no normal-difficulty config, its number stands in for the name, so chapter 12
// reads as "12".
std::string WhyLocked(const ResDef::MenPaiBaseConfig& sect) {
  const auto* chapter =
      Table<ResDef::ChapterConfig>().Find(sect.UnlockChapter, ResDef::LevelDifficultType::DifficultNormal);
  return Tr(TextDefine::ID_LABEL_MENPAI_LOCK, chapter ? chapter->Name : std::to_string(sect.UnlockChapter));
}

// The save keeps a single role id, so the mark is silenced for that role alone; another role that
// plays with the same save still sees it.
bool CallsNewcomer(const ResDef::MenPaiBaseConfig& sect) {
  if (sect.MenPaiID != kFirstSect || MenPaiDataMgr::Instance().isInMenPai()) return false;
  const auto& note = ClientSaveData::Instance().GetSaveData<GongfaSaveData>();
  return !ActorHelper::IsSelfRoleId(static_cast<uint64_t>(note.m_haveShowRedNoteRoleID));
}

// Asks first when he has been in that sect since he logged in.
void Join(UIBase& owner, const ResDef::MenPaiBaseConfig& sect) {
  const MenPaiDataMgr& data = MenPaiDataMgr::Instance();
  if (!data.CheckMenPaiUnlock(sect.MenPaiID)) return Tip(WhyLocked(sect));
  // Holds the id by value, because the confirmation calls it after Join has returned.
  const auto join = [id = sect.MenPaiID] { MenPaiNetMsgMgr::Instance().JoinMenPaiReq(id); };
  if (!data.CheckShowAddTip(sect.MenPaiID)) return join();
  AskToConfirm(owner, Tr(TextDefine::ID_LABEL_MENPAI_JOIN_OLD_MENPAI_TITLE),
               Tr(TextDefine::ID_LABEL_MENPAI_JOIN_OLD_MENPAI_CONTENT, sect.Name), join);
}

}  // namespace

void MenPaiJoinUIItem::InitItem(const ResDef::MenPaiBaseConfig& sect) {
  const bool isUnlocked = MenPaiDataMgr::Instance().CheckMenPaiUnlock(sect.MenPaiID);
  m_imgBkg.sprite(sect.IconName);
  m_imgBkg.grey(!isUnlocked);
  m_textName.text(sect.Name);
  m_textMotto.text(MenPaiCfgMgr::MottoOf(sect));
  m_goLockNode.show(!isUnlocked);
  m_textLock.text(WhyLocked(sect));
  m_goOffice.show(isUnlocked);
  UpdateOffice(sect.MenPaiID);
  m_itemRed.show(CallsNewcomer(sect));
}

void MenPaiJoinUIItem::UpdateOffice(uint32_t menPaiId) {
  const uint32_t officeLv = MenPaiDataMgr::Instance().GetMenPaiOffice(menPaiId);
  // A level without an office name gets the placeholder text, so the label is not left blank.
  const std::string name = MenPaiCfgMgr::GetOfficeName(menPaiId, officeLv);
  m_imgOfficeIcon.sprite(MenPaiCfgMgr::GetMenPaiOfficeIcon(officeLv));
  m_textOfficeName.text(name.empty() ? Tr(TextDefine::ID_LABEL_MENPAI_OFFICE_NO_TIP) : name);
}

void MenPaiJoinUI::OnCreate() {
  m_btnHelp.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_HELP_JOIN_IN_MENPAI_CONTENT)); });
  live([this] { Fill(); }, IActorLogicEvent::OnMainPlayerLevelDataChange, IMenPaiLogic::OnMenPaiBaseDataChange,
       IMenPaiLogic::OnMenPaiOfficeRecordDataChange);
}

void MenPaiJoinUI::Fill() {
  std::vector<const ResDef::MenPaiBaseConfig*> sects;
  for (const ResDef::MenPaiBaseConfig& sect : Table<ResDef::MenPaiBaseConfig>()) {
    // Only the value 1 leaves a sect out. The pointers end up in the click handlers, so the table
    // entries have to outlive the rows.
    if (sect.IsLocked != 1) sects.push_back(&sect);
  }
  m_rows.fill(*this, m_vlaySects, sects, [this](MenPaiJoinUIItem& row, const ResDef::MenPaiBaseConfig* sect) {
    row.InitItem(*sect);
    row.click([this, sect] { Join(*this, *sect); });
  });
}

}  // namespace TzGame
