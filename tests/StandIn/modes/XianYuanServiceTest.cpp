/*
 * Lets a challenger start a fight for a veteran's seat and end it without playing, so that the
 * guard holds. The holder's first record must then say that he kept the seat and give the
 * challenger's name.
 */
#include "GameProto/net/XianYuanMessages.h"
#include "StandIn/level/ChapterFixture.h"

namespace StandIn {
namespace {

TEST_F(ChapterFixture, WhoseGuardHasHeldHisSeatReadsAgainstWhom) {
  constexpr int kXianYuanChapter = 109;
  ServedRole holder(*m_server, "veteran");
  const auto seat = holder.Last<net::CSNotifyXianYuanData>();
  ASSERT_NE(seat.XianYuanID, 0u);

  ASSERT_EQ(m_role->Refusal(net::CSXianYuanBattleReq{seat.XianYuanID, seat.XianYuanRank}), "");
  ASSERT_EQ(Start(kXianYuanChapter), "");
  End();
  const auto records = holder.Ask<net::CSGetXianYuanRecordRes>(net::CSGetXianYuanRecordReq{}).RecordList;
  EXPECT_EQ(records[0].Status, static_cast<int32_t>(net::XianYuanOutcome::KeptSeat));
  EXPECT_EQ(records[0].Name, Base().RoleName);
}

}  // namespace
}  // namespace StandIn
