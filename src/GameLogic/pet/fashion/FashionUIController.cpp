/*
 * Connects the events about costumes with their windows and supplies the content for raising a
 * star. The star window gets a function that describes the costume afresh, tied to
 * UpdateFashionData, so it can show the new star once the data has changed. Its button leads to
 * RaiseStarOf, which checks again and sends the request. None of this reacts before
 * RegisterFashionUIController has run.
 */
#include "GameLogic/app/Tr.h"
#include "GameLogic/cultivation/upstar/UpStarParam.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/pet/fashion/FashionActiveUI.h"
#include "GameLogic/pet/fashion/FashionItemTipsUI.h"
#include "GameLogic/pet/fashion/FashionNetMgr.h"
#include "GameLogic/pet/fashion/FashionUI.h"
#include "GameLogic/pet/fashion/FashionYuanFenUI.h"
#include "GameLogic/pet/fashion/PlayerFashionData.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/ResDef/SkillBaseConfg.h"
#include "GameProto/Table.h"
#include "GameProto/texts/PetTexts.h"

namespace TzGame {
namespace {

// The costume is looked up again at the tap, since its star and the bag may have changed since the
// window was drawn. The price check shows its own tip; the top star has another.
void RaiseStarOf(uint32_t id) {
  const FashionInfo* fashion = FindOwnFashion(id);
  if (fashion == nullptr || !fashion->CheckUpStarCost(ShowTip::Yes)) return;
  if (fashion->IsMaxStar()) return Tip(TextDefine::ID_TIPS_FASHION_STAR_MAX);
  FashionNetMgr::Instance().UpQualityFashionReq(id);
}

std::optional<UpStarParam> DescribeStarOf(uint32_t id) {
  const FashionInfo* fashion = FindOwnFashion(id);
  if (fashion == nullptr) return std::nullopt;
  const ResDef::FashionUpQualityConfig& star = fashion->FashionUpQualityConfig();
  // At star 2 this looks for row 3. At the last star it finds none, and the next attributes stay
  // unset.
  const auto* next = Table<ResDef::FashionUpQualityConfig>().Find(id, fashion->FashionStar() + 1);
  UpStarParam param = {
      .m_curStarCnt = static_cast<int>(fashion->FashionStar()),
      .m_textTitleName = fashion->FashionConfig().Name,
      .m_icon = fashion->FashionIcon(),
      .m_textProTitle = Tr(TextDefine::ID_LABEL_COMM_ATTR_DESC),
      .m_textMaterialTitle = Tr(TextDefine::ID_LABEL_COMM_CONSUME_DESC),
      .m_attrImpactDatas = {star.ImpactData.begin(), star.ImpactData.end()},
      .m_material = Cost::Item(star.ConsumeItemID, star.ConsumeItemNum),
      .m_material2 = Cost::Item(star.OtherConsumeItemID, star.OtherConsumeItemNum),
      .BtnCB = [id] { RaiseStarOf(id); },
      .m_textMaxStar = Tr(TextDefine::ID_TIPS_FASHION_STAR_MAX),
      .m_isMaxStar = fashion->IsMaxStar(),
  };
  if (next != nullptr) param.m_nextAttrImpactDatas = {next->ImpactData.begin(), next->ImpactData.end()};

  // The skill that the next star brings, and at the top the one that it has.
  const auto* skilled = param.m_isMaxStar ? &star : next;
  // Only the first passive skill of the row counts. An id of 0 means none, and the title and text
  // of the skill then stay unset.
  const auto skillId = skilled != nullptr ? skilled->PassiveSkillID[0] : 0;
  if (const auto* skill = skillId != 0 ? Table<ResDef::SkillBaseConfg>().Get(skillId) : nullptr) {
    param.m_textDesTitle = Tr(TextDefine::ID_TITLE_HORSE_PASSIVE_SKILL);
    param.m_textDes = Tr(TextDefine::ID_DESC_HORSE_PASSIVE_COLOR, skill->SkillDesc);
  }
  return param;
}

void ShowFashionUpStarUI(uint32_t id) {
  // An id of 0 opens nothing. For a costume that the role doesn't own, the window opens with a
  // function that gives nullopt.
  if (id != 0) OpenUpStarUI({[id] { return DescribeStarOf(id); }, IFashionUI::UpdateFashionData});
}

}  // namespace

void RegisterFashionUIController() {
  ShowOn<FashionUI>(IFashionUI::ShowFashionUI);
  ShowOn(IFashionUI::ShowFashionItemTipsUI, &FashionItemTipsUI::Init);
  ShowOn(IFashionUI::ShowFashionActiveUI, &FashionActiveUI::Init);
  ShowOn<FashionYuanFenUI>(ICommUI::ShowFashionYuanFenUI);
  CloseOn<FashionActiveUI>(IFashionUI::CloseFashionActiveUI);
  GameEvent::AddListener(IFashionUI::ShowFashionUpStarUI, ShowFashionUpStarUI);
  // The closure keeps its own copy of the description, as the event passes a reference. With no
  // event named, this content is fixed.
  GameEvent::AddListener(IFashionUI::ShowUpStarUI,
                         [](const UpStarParam& param) { OpenUpStarUI({[param] { return param; }}); });
  // Here the sender supplies the argument of OpenUpStarUI itself, so it can describe content that
  // changes.
  GameEvent::AddListener(IFashionUI::ShowUpStarUIEx, OpenUpStarUI);
}

}  // namespace TzGame
