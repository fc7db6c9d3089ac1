/*
 * Carries the end of the guide over to the home screen: the answer to PassGuide raises
 * m_justFinishGuide, and GuideOverFirstOpenMainUI lowers it and reports the milestone.
 */
#include "GameLogic/mainui/home/GuideSys.h"

#include "GameLogic/app/ReportMilestone.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSFinGuideReq.h"
#include "GameProto/net/CSFinGuideRes.h"

namespace TzGame {

bool GuideSys::HavePassGuide() const { return CurrentRole() && CurrentRole()->IsFinGuide; }

int GuideSys::GetGuideEventMapId() const { return IntParam(ResDef::FuncIdDef::GuideEventMapID); }

void GuideSys::GotoGuideChapter() { BattleSys::Instance().StartBattleClient(GetGuideChapterId(), 0); }

void GuideSys::PassGuide() {
  Ask(net::CSFinGuideReq{}, [this] {
    DQorLib::DealMessage(SdkMessage::GuidePassed);
    m_justFinishGuide = true;
  });
}

void GuideSys::GuideOverFirstOpenMainUI() {
  // Reads and clears the flag in one step. The first call after the guide reports; later ones find
  // false and do nothing.
  if (std::exchange(m_justFinishGuide, false)) ReportMilestone("GuideOverFirstOpenMainUI");
}

}  // namespace TzGame
