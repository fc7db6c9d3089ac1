#include "GameLogic/social/npc/XiaLvPage.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IMenPaiLogic.h"
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/menpai/MenPaiCfgMgr.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameLogic/social/menpai/SlidingLog.h"
#include "GameLogic/social/npc/FavourView.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/SocialTexts.h"

namespace TzGame {

using enum XiaLvNpcTabType;

namespace {

struct NpcTab {
  XiaLvNpcTabType type;
  TextId name;
};
constexpr NpcTab kTabs[] = {{all, TextDefine::ID_LABEL_XIALV_TAB_ALL},
                            {swmmType, TextDefine::ID_LABEL_XIALV_TAB_SWMM},
                            {xtshType, TextDefine::ID_LABEL_XIALV_TAB_XTSH},
                            {hyzjType, TextDefine::ID_LABEL_XIALV_TAB_HYZJ}};

bool IsOfConfidants(const ResDef::MenPaiNpcHaoGanConfig& level) {
  return level.InPage == static_cast<uint8_t>(hyzjType);
}

// The lowest favour of the last page; empty without any.
std::string ConfidantName() {
  const ResDef::MenPaiNpcHaoGanConfig* lowest = nullptr;
  for (const ResDef::MenPaiNpcHaoGanConfig& level : Table<ResDef::MenPaiNpcHaoGanConfig>()) {
    if (IsOfConfidants(level) && (lowest == nullptr || level.HaoGanDuLv < lowest->HaoGanDuLv)) lowest = &level;
  }
  return lowest ? lowest->HaoGanName : "";
}

bool IsMet(const net::CSMenPaiNpcEntry& entry) { return entry.HaoGanDu != 0 || entry.HaoGanDuLv != 0; }

// By favour; of equal ones those whom the role has met first.
void SortForList(std::vector<net::CSMenPaiNpcEntry>& people) {
  std::ranges::sort(people, [](const net::CSMenPaiNpcEntry& a, const net::CSMenPaiNpcEntry& b) {
    return std::tuple(b.HaoGanDu, IsMet(b), a.MenPaiNpcID) < std::tuple(a.HaoGanDu, IsMet(a), b.MenPaiNpcID);
  });
}

}  // namespace

void XiaLvItem::Init(const net::CSMenPaiNpcEntry& entry, const std::string& openName) {
  const auto* npc = Table<ResDef::MenPaiNpcConfig>().Get(entry.MenPaiNpcID);
  if (npc == nullptr) return;
  m_textName.text(npc->Name);
  m_imgIcon.sprite(npc->IconName);
  const auto* sect = Table<ResDef::MenPaiBaseConfig>().Get(npc->MenPaiID);
  m_textFrom.text(sect ? sect->Name : "");
  m_btnbaifang.click([id = npc->NpcID] { IMenPaiUI::ShowMenPaiNpcUI(id); });

  const auto* level = MenPaiCfgMgr::GetNextHaoGanCfg(entry.HaoGanDuLv);
  const auto* talent = Table<ResDef::MenPaiNpcTianFuConfig>().Find(npc->ShuangXiuTianFu);
  const bool isTalentKnown = level != nullptr && IsOfConfidants(*level) && talent != nullptr;
  m_textdesc.text(isTalentKnown ? Tr(TextDefine::ID_LABEL_XIALV_ITEM_EOPEN, talent->Name, talent->Desc)
                                : Tr(TextDefine::ID_LABEL_XIALV_ITEM_NOTEOPEN, openName));
  m_itemFavour->Fill(&entry);
  m_itemFavour.m_itemBar.show(level != nullptr && level->NeedHaoGanDu != 0);

  m_btnbaifang.show(IsMet(entry));
  m_textNoJieshi.show(!IsMet(entry));
}

void XiaLvPage::OnCreate() {
  live([this] { UpdateTab(all); }, IMenPaiLogic::OnMenPaiNpcDataChange);
  live([this] { FillLog(); }, IMenPaiLogic::OnMenPaiEventDataChange);
}

// As long as there is nothing to tell, the list has its room.
void XiaLvPage::FillLog() {
  constexpr float kMargin = 14;
  const std::vector<std::string> lines = MenPaiDataMgr::Instance().GetEventString(/*ofPartners=*/true);
  m_goLog.show(!lines.empty());
  m_itemLog->Fill(lines);
  UiRect& list = *m_scrollPeople.rect();
  const float below = lines.empty() ? kMargin : m_goLog.rect()->Height() + 2 * kMargin;
  list.SetOffsets({list.OffsetMin().x, below}, list.OffsetMax());
}

void XiaLvPage::UpdateTab(XiaLvNpcTabType tab) {
  if (!CurrentRole()) return;
  auto people = MenPaiDataMgr::Instance().GetNpcDataBySex(CurrentRole()->BodyType(), tab);
  if (people.empty()) return Tip(TextDefine::ID_LABEL_XIALV_HAOGANDU_EMPTY);
  SortForList(people);
  m_tabs.fill(*this, m_hlayTabs, kTabs, [this, tab](SheetTab& cell, const NpcTab& shown) {
    cell.UpdateTabName(Tr(shown.name), CaptionWidth::AsAuthored);
    cell.SetState(shown.type == tab);
    cell.click([this, type = shown.type] { UpdateTab(type); });
  });
  m_people.fill(
      *this, m_scrollPeople, people,
      [openName = ConfidantName()](XiaLvItem& row, const net::CSMenPaiNpcEntry& entry) { row.Init(entry, openName); });
}

}  // namespace TzGame
