/*
 * Lists the role's battles for seats, newest first, with an outcome, a side, a text and a time for
 * each. OnCreate asks the server for the records, and the answer comes back as an event that runs
 * Refresh. The status of an entry decides both icons and the wording, through IsWon, IsDefence and
 * Describe. Once records have been shown, the server is told to clear the red mark.
 */
#include "GameLogic/modes/xianyuan/XianYuanRecordUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/modes/xianyuan/XianYuanConfigMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanNetMgr.h"
#include "GameProto/net/CSGetXianYuanRecordRes.h"
#include "GameProto/net/XianYuanOutcome.h"
#include "GameProto/texts/ModesTexts.h"

namespace TzGame {
namespace {

using Outcome = net::XianYuanOutcome;

// Empty for a status that has no text.
std::string Describe(const net::CSXianYuanBattleRecordEntry& entry) {
  using namespace TextDefine;
  const std::string place = XianYuanConfigMgr::Instance().NameOf(entry.XianYuanID);
  const uint32_t rank = entry.XianYuanRank;
  // The status arrives as a plain number. One that matches no case passes through the switch to
  // the empty text at the end.
  switch (static_cast<Outcome>(entry.Status)) {
    case Outcome::TookFromPlayer: return Tr(ID_LABEL_XIANYUAN_STATUS_BATTLE_PLAYER_SUCC, entry.Name, place, rank);
    case Outcome::TookFromGuard: return Tr(ID_LABEL_XIANYUAN_STATUS_BATTLE_NPC_SUCC, place, rank);
    case Outcome::LostToPlayer: return Tr(ID_LABEL_XIANYUAN_STATUS_BATTLE_PLAYER_FAIL, entry.Name, place, rank);
    case Outcome::LostToGuard: return Tr(ID_LABEL_XIANYUAN_STATUS_BATTLE_NPC_FAIL, place, rank);
    case Outcome::KeptSeat: return Tr(ID_LABEL_XIANYUAN_STATUS_GUARD_SUCC, entry.Name);
    case Outcome::LostSeat: {
      // An entry with neither ground nor rank gets a text of its own. With ground 2 and rank 5,
      // hasNone is false and the other text is used. Both take the name twice and neither takes
      // the place or rank.
      const bool hasNone = entry.XianYuanID == 0 && rank == 0;
      return Tr(hasNone ? ID_LABEL_XIANYUAN_STATUS_TATUS_GUARD_FAIL_TIP : ID_LABEL_XIANYUAN_STATUS_TATUS_GUARD_FAIL,
                entry.Name, entry.Name);
    }
    case Outcome::KeptBetterSeat: return Tr(ID_LABEL_XIANYUAN_LOW_CHALLENGE_SUCC, place, rank);
  }
  return {};
}

// Names the three losses and takes the rest as won, so KeptSeat and KeptBetterSeat count as wins.
// A new kind of loss must be added here, or it would show the green icon.
bool IsWon(Outcome outcome) {
  using enum Outcome;
  return outcome != LostToPlayer && outcome != LostToGuard && outcome != LostSeat;
}

// True when the role's own seat was attacked, whether he kept it or not; the other outcomes get
// the arena icon.
bool IsDefence(Outcome outcome) { return outcome == Outcome::KeptSeat || outcome == Outcome::LostSeat; }

std::string DateAndTime(uint32_t time) {
  const DateFormatParam format = {.mask = DateFormatParam::kAllUnits,
                                  .strYear = "-",
                                  .strMonth = "-",
                                  .strDay = " ",
                                  .strHour = ":",
                                  .strMin = ":"};
  // Formatted in the server's zone, so players in different places read the same time for the same
  // battle.
  return TimeUtil::GetDateFormat(time, format, TimeUtil::Zone::Server);
}

}  // namespace

void RecordItem::Refresh(const net::CSXianYuanBattleRecordEntry& entry) {
  const auto outcome = static_cast<Outcome>(entry.Status);
  m_imgResult.sprite(IsWon(outcome) ? "ty_frame_icon_green" : "ty_frame_icon_red");
  m_imgSide.sprite(IsDefence(outcome) ? "sk_shield" : "fn_arena");
  m_textDec.text(Describe(entry));
  m_textTime.text(DateAndTime(entry.RecordTime));
}

void XianYuanRecordUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // Listens before asking, so the answer can't arrive while nobody is there to take it.
  AddUIEvent(IXianYuanMainUI::UpdateXianYuanRecord, Bind<&XianYuanRecordUI::Refresh>(this));
  XianYuanNetMgr::Instance().GetXianYuanRecordReq();
}

void XianYuanRecordUI::Refresh(const net::CSGetXianYuanRecordRes& data) {
  // The answer is const, so the records are copied into a list that can be sorted.
  std::vector<net::CSXianYuanBattleRecordEntry> records(data.RecordList.begin(), data.RecordList.end());
  m_itemEmpty.show(records.empty());
  // The largest time comes first, and records of the same second keep the order in which the
  // server sent them.
  std::ranges::stable_sort(records, std::greater(), &net::CSXianYuanBattleRecordEntry::RecordTime);
  m_rows.fill(*this, m_scrollRecords, records, &RecordItem::Refresh);
  // With an empty list the player has seen no news, so the request to clear the mark isn't sent.
  if (records.empty()) return;
  XianYuanNetMgr::Instance().XianYuanClearRedNodeReq(net::XianYuanRedNodeType::XIANYUAN_RED_NODE_TYPE_RECORD);
}

}  // namespace TzGame
