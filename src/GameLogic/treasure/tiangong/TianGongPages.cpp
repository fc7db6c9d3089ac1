/*
 * Draws the three TianGong pages from the role's data and the config tables. The level and star
 * pages are drawn for one unit through ShowUnit, while the page of links covers all units at once.
 * The buttons send requests with an id they captured and change no data here, so a result shows
 * only when the page is drawn again. The helpers turn a missing skill or name into null or empty
 * text, which lets a row be drawn without it.
 */
#include "GameLogic/treasure/tiangong/TianGongPages.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/cultivation/wuxue/PlayerWuXueData.h"
#include "GameLogic/events/IWuXueUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/tiangong/TianGongData.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/TianGongRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/TianGongMessages.h"
#include "GameProto/texts/TreasureTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using net::LianXieState;
using ResDef::TianGongJinJieConfig;
using ResDef::TianGongLianXieConfig;
using ResDef::TianGongTypeConfig;

// Needs a current role and doesn't check for one, so callers have to make sure of it first.
const TianGongData& OwnTianGong() { return CurrentRole()->TianGongData(); }

// An id of 0 means no skill and isn't looked up. Callers must expect null.
const ResDef::RandomSkillLibraryConfig* SkillOrNone(uint32_t skillId) {
  return skillId != 0 ? SkillConfigMgr::Instance().GetRandomSkillLibraryConfigById(skillId) : nullptr;
}

std::string DescOf(uint32_t skillId) {
  const auto* skill = SkillOrNone(skillId);
  return skill ? skill->Desc : "";
}

std::string NameWithStar(uint32_t tianGongId, uint32_t star) {
  const auto* type = Table<TianGongTypeConfig>().Get(tianGongId);
  return Tr(TextDefine::ID_LABEL_TIANGONG_JINJIE_NAME, type ? type->TianGongName : "", star);
}

// The details need the role's own data of the art; without it only its source can be told.
void ShowArt(uint32_t artId) {
  const bool isKnown = CurrentRole()->WuXueData().GetWuXueInfoByWuXueID(artId) != nullptr;
  isKnown ? IWuXueUI::ShowWuXueDetailUI(artId) : IWuXueUI::ShowWuXueFromDetailUI(artId);
}

void FillNeededArt(DianCangActiveSkillItem& cell, const ResDef::TianGongJueXueData& art) {
  cell.SetValue(art.ID);
  // Keeps just the id, so the click doesn't depend on the art's row.
  cell.click([id = art.ID] { ShowArt(id); });
}

}  // namespace

void TianGongBasePageUI::ShowUnit(uint32_t tianGongId) {
  const TianGongData& data = OwnTianGong();
  const GrowthUnit unit = data.UnitOf(tianGongId);
  // A unit whose cost names no item has no level-up button. There is one place to fight, so the
  // number of free ones is 1 or 0. The four actions copy the id, as they run on later clicks.
  Fill({.unit = unit,
        .attributes = AttrStepsWithSpecial<ResDef::TianGongBaseLevelConfig>(unit, AtTop::ShowsPresent),
        .shortage = Shortage::OfferToBuy,
        .hasLevelUp = unit.cost.itemId != 0,
        .canAnotherLevelUp = data.CheckTianGongCanLvUp(),
        .freeFightPlaces = data.GetFightingTianGongID() == 0 ? 1 : 0,
        .activate = [tianGongId] { Ask(net::CSActivateTianGongReq{tianGongId}); },
        .levelUp = [tianGongId] { Ask(net::CSTianGongUpLvReq{tianGongId}); },
        .fight = [tianGongId] { Ask(net::CSWearTianGongReq{tianGongId}); },
        .rest = [tianGongId] { Ask(net::CSUnWearTianGongReq{tianGongId}); }});
}

void TianGongJinJieAttrImpactItem::ShowPro(const AttrStep& step) {
  m_textName.text(step.name);
  // The values arrive as text, so zero has two spellings. An attribute that is still at zero goes
  // without the plus: a present \"0\" stays \"0\", while \"30\" becomes \"+30\". The next value
  // follows only if there is one.
  const bool isNew = step.now == "0" || step.now == "0%";
  m_richTextVal.text((isNew ? "" : "+") + step.now + (step.next.empty() ? "" : NextInBrackets(step.next)));
}

void TianGongJinJieSkillEffectItem::Refresh(const TianGongJinJieConfig& star, int number) {
  const auto* type = Table<TianGongTypeConfig>().Get(star.TianGongID);
  const net::CSTianGongEntry* owned = OwnTianGong().GetTianGongInfo(star.TianGongID);
  // Every star up to the present one counts as reached: at star 3 the rows of 1 to 3 are checked,
  // and that of 4 is locked and dimmed. A unit not owned has reached none.
  const bool isReached = owned != nullptr && owned->StarLv >= star.StarLv;
  m_imgState.sprite(isReached ? "check_on" : "zb_img_lockpic");
  m_textTitle.text(
      Tr(TextDefine::ID_LABEL_TIANGONG_JINJIE_EFFECT_DESC, type ? type->TianGongName : "", star.StarLv, number));
  m_textDesc.text(DescOf(star.FuShenSkillID));
  m_textDesc.alpha(isReached ? 1 : 0.6f);
}

void TianGongJinJiePageUI::ShowUnit(uint32_t tianGongId) {
  const TianGongData& data = OwnTianGong();
  const TianGongJinJieConfig* star = data.StarRowOf(tianGongId);
  const TianGongJinJieConfig* next = data.NextStarRowOf(tianGongId);
  // There are three outcomes: no row hides all of this, a row without a next one shows the tip for
  // the top, and two rows show the button.
  m_scrollInfo.show(star != nullptr);
  m_goActiveBtn.show(star != nullptr && next != nullptr);
  m_goMaxTip.show(star != nullptr && next == nullptr);
  // Comes after the show calls above, so that a unit without a row doesn't keep the parts of the
  // one drawn before it.
  if (star == nullptr) return;
  ShowStageSkill(*star);
  ShowAttrInfo(*star, next);
  ShowSkillEffectInfo(tianGongId);
  if (next == nullptr) return;
  // The present star's row holds what the next star takes, and CheckTianGongCanJinJie tests that
  // same row.
  ShowNeeds(*star);
  // Star 0 shows one face of the button and later stars the other; the click sends the same
  // request for both.
  m_goBtnActive.show(star->StarLv == 0);
  m_goBtnUpJieJi.show(star->StarLv != 0);
  const bool isPossible = data.CheckTianGongCanJinJie(tianGongId);
  m_btnActive.m_goRed.show(isPossible);
  m_btnActive.grey(!isPossible);
  m_btnActive.click([tianGongId] { Ask(net::CSTianGongUpStarLvReq{tianGongId}); });
}

// Before the first star it is the one which that will bring.
void TianGongJinJiePageUI::ShowStageSkill(const TianGongJinJieConfig& star) {
  const auto* type = Table<TianGongTypeConfig>().Get(star.TianGongID);
  const auto* skill = SkillOrNone(star.JiejiSkillID);
  m_textName.text(NameWithStar(star.TianGongID, star.StarLv));
  m_goActived.show(star.StarLv != 0);
  m_goNoActive.show(star.StarLv == 0);
  m_richTextDesc.text(star.SkillDesc);
  // Hidden without a skill, as the icon of the unit drawn before would otherwise remain.
  m_imgZhaoshi.show(skill != nullptr);
  if (skill) m_imgZhaoshi.sprite(skill->BuffIcon);
  if (type) m_imgSkillFrame.sprite(type->SkillFrameUrl);
}

void TianGongJinJiePageUI::ShowAttrInfo(const TianGongJinJieConfig& star, const TianGongJinJieConfig* next) {
  std::vector<AttrStep> steps;
  // At star 2 of 5 the attributes of row 2 are set against those of row 3, with the ones that only
  // row 3 has taken in first. At star 5 they stand alone. At star 0 the attributes of row 1 are
  // shown by themselves, and with no next row the list is empty.
  if (star.StarLv != 0) {
    steps = next ? AttrSteps(WithNewAttributes(star.AddAttrList, next->AddAttrList), next->AddAttrList)
                 : AttrSteps(star.AddAttrList);
  } else if (next != nullptr) {
    steps = AttrSteps(next->AddAttrList);
  }
  m_attributes.fill(*this, m_tfAddPro, steps, &TianGongJinJieAttrImpactItem::ShowPro);
}

void TianGongJinJiePageUI::ShowSkillEffectInfo(uint32_t tianGongId) {
  std::vector<const TianGongJinJieConfig*> stars =
      Table<TianGongJinJieConfig>().Where(&TianGongJinJieConfig::TianGongID, tianGongId);
  // Rows are dropped before they are numbered, so the numbers have no gaps: if only stars 2 and 5
  // remain, they become 1 and 2.
  std::erase_if(stars, [](const TianGongJinJieConfig* star) { return star->IsShowEffect != 1; });
  m_effects.fill(*this, m_tfSkillDesc, stars,
                 [](TianGongJinJieSkillEffectItem& row, const TianGongJinJieConfig* star, int index) {
                   row.Refresh(*star, index + 1);
                 });
}

void TianGongJinJiePageUI::ShowNeeds(const TianGongJinJieConfig& star) {
  m_arts.fill(*this, m_tfZhaoShi, star.NeedJueXueList, FillNeededArt);
  m_itemMaterial->Fill(Cost::Of(star));
  // The unit level needed to leave the present star, not its level now.
  m_textCond.number(star.OpenLv);
}

void TianGongLianXieIconItem::OnCreate() {
  PlayEffect(*this, m_tfEffectNode, CommonEffectID::EffectTianGongLianXieIconItem);
}

void TianGongLianXieIconItem::Refresh(const TianGongTypeConfig& type) {
  const net::CSTianGongEntry* owned = OwnTianGong().GetTianGongInfo(type.TianGongID);
  m_imgIcon.sprite(type.IconUrl);
  m_imgIcon.grey(owned == nullptr);
  m_textTitle.text(owned ? NameWithStar(type.TianGongID, owned->StarLv)
                         : Tr(TextDefine::ID_LABEL_TIANGONG_LIANXIE_NOACTIVE, type.TianGongName));
}

void TianGongLianXieItem::Refresh(const TianGongLianXieConfig& link) {
  // The description is a pattern that takes the bonus as percent text. A skill's text follows on a
  // line of its own, and without one no empty line is left.
  std::string gain = Format(link.AddDesc, PercentText(link.BaseAttrAdd));
  if (const std::string skill = DescOf(link.FuShenSkillID); !skill.empty()) gain += "\n" + skill;
  m_textTitle.text(link.LianXieName);
  m_textCondDesc.text(link.CondDesc);
  m_textAddDesc.text(gain);

  // Shut greys the button, Ready adds the red point, and Active puts the mark in the button's
  // place.
  const LianXieState state = OwnTianGong().StateOfLink(link.LianXieID);
  m_btnActive.show(state != LianXieState::Active);
  m_btnActive.grey(state == LianXieState::Shut);
  m_btnActive.click([id = link.LianXieID] { Ask(net::CSLianXieActivateReq{id}); });
  m_tfRedActive.show(state == LianXieState::Ready);
  m_goActived.show(state == LianXieState::Active);
}

void TianGongLianXiePageUI::OnCreate() {
  PlayEffect(*this, m_tfEffectBGNode, CommonEffectID::EffectTianGongLianXieUI);
  // The layout sets the number of icons: one for each child of the node.
  for (SceneObject* place : m_tfIcons->Children()) m_icons.push_back(CreateWidget<TianGongLianXieIconItem>(place));
}

void TianGongLianXiePageUI::RefreshCurrentChildPage() {
  // The icons and links read the role's data through OwnTianGong, which can't do without a role.
  if (!CurrentRole()) return;
  const auto types = Table<TianGongTypeConfig>().All();
  // Places and units are paired by index up to the shorter list. With 5 places and 4 units the
  // fifth place isn't refreshed; with 6 units the sixth has no icon.
  for (size_t i = 0; i < std::min(m_icons.size(), types.size()); ++i) m_icons[i]->Refresh(types[i]);
  m_links.fill(*this, m_scrollLinks.content(), Table<TianGongLianXieConfig>().All(), &TianGongLianXieItem::Refresh);
}

}  // namespace TzGame
