// Both kinds of gear, put on in the place of another piece.
#include <gmock/gmock.h>

#include "GameProto/net/EquipMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/equip/Gear.h"
#include "standin/services/equip/LongHun.h"

namespace StandIn {
namespace {

// The three values that pass from one piece to another. Of and PutOn take any detail with these
// fields, so they serve both kinds of gear.
struct Raised {
  uint32_t level = 1;
  uint32_t star = 0;
  uint32_t wish = 0;

  static Raised Of(const auto& detail) { return {detail.Level, detail.StarLv, detail.WishVal}; }
  void PutOn(auto& detail) const {
    detail.Level = level;
    detail.StarLv = star;
    detail.WishVal = wish;
  }
  bool operator==(const Raised&) const = default;
};

void PrintTo(const Raised& raised, std::ostream* out) {
  *out << raised.level << "/" << raised.star << "/" << raised.wish;
}

// Both pieces before the exchange, and what each must have after it. Nothing is lost: what the new
// piece does not take over stays with the old one.
struct Exchange {
  const char* what;
  Raised worn, found;
  Raised wornAfter, leftAfter;
};

// Level and stars are compared separately, and the higher value goes to the new piece. The wish
// follows the stars: in the third case the worn piece has fewer, so it keeps its wish of 90 and
// the new one keeps 0. With equal stars the higher wish moves by itself, as 80 against 20 in the
// last case.
constexpr Exchange kExchanges[] = {
    {"all moves", {5, 3, 40}, {1, 0, 0}, {5, 3, 40}, {1, 0, 0}},
    {"the stars move without the level", {1, 3, 40}, {8, 1, 0}, {8, 3, 40}, {1, 1, 0}},
    {"the level moves without the stars", {5, 1, 90}, {1, 3, 0}, {5, 3, 0}, {1, 1, 90}},
    {"a wish alone moves", {1, 2, 80}, {1, 2, 20}, {1, 2, 80}, {1, 2, 20}},
};

TEST(GearService, TheNewPieceTakesOverWhateverTheOldOneHasMoreOf) {
  Server server{ServedRole::Options()};
  ServedRole role(server);
  // A reference into the role's data, so worn[0] is the new piece once the request is done. Each
  // round starts with the piece put on in the round before and overwrites its values.
  List<net::CSItemData>& worn = role.Role().data.EquipData.EquipList;
  for (const Exchange& exchange : kExchanges) {
    // Noted before the exchange, because afterwards worn[0] is another piece and the old one has
    // to be found in the bag.
    const uint32_t oldGid = worn[0].ItemGID;
    uint32_t newGid = 0;
    exchange.worn.PutOn(worn[0].Detail.EquipDetail);
    server.Act(role.Role(), [&](Player& player) {
      // The same item as the one worn, so that it goes to the same place and replaces it.
      net::CSItemData piece = Gear::NewPiece(player, worn[0].ItemID, /*level=*/1, /*quality=*/1);
      exchange.found.PutOn(piece.Detail.EquipDetail);
      newGid = piece.ItemGID;
      Gear::PutIntoBag(player, std::move(piece));
    });
    EXPECT_EQ(role.Refusal(net::CSWearEquipReq{newGid}), "");
    EXPECT_EQ(Raised::Of(worn[0].Detail.EquipDetail), exchange.wornAfter) << exchange.what;
    const net::CSItemData* left = FindIn(role.Role().data.BagData.ItemData, &net::CSItemData::ItemGID, oldGid);
    ASSERT_NE(left, nullptr);
    EXPECT_EQ(Raised::Of(left->Detail.EquipDetail), exchange.leftAfter) << exchange.what;
  }
}

TEST(GearService, ADragonSoulsNewPieceDoesSoToo) {
  Server server{ServedRole::Options()};
  ServedRole role(server, "veteran");
  const Exchange& exchange = kExchanges[0];
  LongHun::Piece found;
  server.Act(role.Role(), [&](Player& player) {
    auto& pieces = player.Kept<LongHun::Pieces>();
    found = pieces.worn[0];
    // The piece is a copy of the worn one and needs an id of its own, or the request could not
    // tell the two apart.
    found.ItemGID = player.NewGid();
    exchange.found.PutOn(found);
    exchange.worn.PutOn(pieces.worn[0]);
    pieces.bag = {found};
  });
  EXPECT_EQ(role.Refusal(net::CSWearLongHunEquipReq{found.ItemGID}), "");
  const auto& pieces = role.Player().Kept<LongHun::Pieces>();
  // The new piece is added at the end of the list and does not take over index 0, where the old
  // one lay.
  EXPECT_EQ(Raised::Of(pieces.worn.back()), exchange.wornAfter);
  // The bag held only the new piece, so the single one in it now is the old one.
  ASSERT_EQ(pieces.bag.size(), 1u);
  EXPECT_EQ(Raised::Of(pieces.bag[0]), exchange.leftAfter);
}

}  // namespace
}  // namespace StandIn
