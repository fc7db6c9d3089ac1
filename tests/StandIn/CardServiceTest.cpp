// What the tavern and the book of bonds refuse, whatever a client sends.
#include <gmock/gmock.h>

#include "GameProto/ResDef/CardRows.h"
#include "GameProto/Table.h"
#include "GameProto/net/CardMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

struct CardService : testing::Test {
  // Gives the refusal text, which is empty when the server accepted the draw.
  std::string Draw(uint8_t pool, uint32_t count) {
    net::CSTakeCardTakeReq request;
    request.TakeCardType = pool;
    request.TakeCnt = count;
    return ann.Refusal(request);
  }
  std::string Resolve(uint32_t cardId, int count) {
    net::CSCardResolveReq request;
    request.ResolveCardData.CardData.push_back({cardId, static_cast<int16_t>(count)});
    return ann.Refusal(request);
  }

  Server server{ServedRole::Options()};
  ServedRole ann{server};
};

TEST_F(CardService, RefusesWhatARoleMayNotDo) {
  const uint32_t azhu = 26101, firstBond = 26301, bondOfALockedChapter = 26311;
  ann.Give("阿竹×2, 苏锦瑟×2, 沈惊鸿");
  EXPECT_EQ(Draw(3, 1), "没有这种酒席");
  EXPECT_EQ(Draw(1, 4), "数量有误");
  EXPECT_EQ(Draw(2, 5), "元宝不足");
  // She was given two of this card, so 3 is one too many. The cast to int16_t keeps -1 negative,
  // so the server really sees a count below zero.
  for (const int count : {0, -1, 3}) EXPECT_EQ(Resolve(azhu, count), "数量有误") << count;
  EXPECT_EQ(ann.Refusal(net::CSCardActivateReq{1}), "没有这段缘分");
  EXPECT_EQ(ann.Refusal(net::CSCardActivateReq{firstBond}), "所需群英尚未集齐");
  EXPECT_EQ(ann.Refusal(net::CSCardActivateReq{bondOfALockedChapter}), "此章尚未开启");

  // This is the card that the first bond still lacked: the request refused above now passes, and a
  // repeat is refused for another reason.
  ann.Give("胡三娘");
  EXPECT_EQ(ann.Refusal(net::CSCardActivateReq{firstBond}), "");
  EXPECT_EQ(ann.Refusal(net::CSCardActivateReq{firstBond}), "缘分已经激活");
}

TEST_F(CardService, ShopsOfferInvitationsUntilAllBondsAreActive) {
  const int invitation = 26002;
  // Leaves the first count rows of the bond table inactive and activates the rest: 1 skips the
  // first row, 0 skips none. The list is cleared first, so a second call does not add to the
  // first.
  const auto activateAllBut = [&](size_t count) {
    server.Act(ann.Role(), [=](Player& player) {
      auto& active = player.Synced<net::CSNotifyCardActivatedData>().YuanfenList;
      active.clear();
      const auto bonds = Table<ResDef::CardYuanfenConfig>().All();
      for (size_t bond = count; bond < bonds.size(); ++bond) active.push_back(bonds[bond].YuanfenID);
    });
  };
  activateAllBut(1);
  EXPECT_TRUE(ann.Player().HasUseFor(invitation));
  activateAllBut(0);
  EXPECT_FALSE(ann.Player().HasUseFor(invitation));
}

TEST_F(CardService, TheNextFreeCupComesAfterFourHours) {
  // Asks the server anew at each call. A free cup needs both a remaining count and a time that has
  // come; with <= it is free in the very second when the wait ends.
  const auto freeNow = [&] {
    const auto pool = ann.Ask<net::CSTakeCardDataRes>(net::CSTakeCardDataReq{}).TakeCardDataList[0];
    return pool.RemainFreeCount > 0 && pool.GetTime <= ann.Player().Now();
  };
  EXPECT_TRUE(freeNow());
  EXPECT_EQ(Draw(1, 1), "");
  EXPECT_FALSE(freeNow());
  ann.Skip(4 * kHour);
  EXPECT_TRUE(freeNow());
  EXPECT_EQ(ann.Last<net::CSNotifyCardChip>().CardChipNum, 2);
}

}  // namespace
}  // namespace StandIn
