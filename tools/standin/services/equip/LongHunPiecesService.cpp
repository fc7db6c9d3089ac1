// Dragon-soul pieces: gaining, wearing, locking, forging, engraving and decomposing them.
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "QorProtoBase/Find.h"
#include "standin/services/equip/LongHun.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace LongHun {
namespace {

using namespace ResDef;

// Each is the id of a row of LongHunEquipBootyConfig.
struct VeteranPieces {
  uint32_t soulLevel = 1;
  std::vector<uint32_t> worn;
  std::vector<uint32_t> bag;
  RewardList goods;
  STORED(VeteranPieces, soulLevel, worn, bag, goods)
};

// The worn pieces, the bag and the goods of a veteran come from this data file, which EquipVeteran
// applies to the role.
const DataFile<VeteranPieces> kVeteranPieces("equip/longHunVeteran");

// The extra attributes that the row does not name are rolled.
Piece PieceOfBooty(Player& player, int64_t bootyId) {
  const auto& row = Require(Table<LongHunEquipBootyConfig>().Find(bootyId), "没有这件龙魂装备");
  Piece piece{.ItemGID = player.NewGid(),
              .ItemID = row.EquipID,
              .CreateTime = player.Now(),
              .Level = row.Level,
              .Quality = row.EquipQuality,
              .Prefix = row.EquipPrefix};
  for (const ResZhaoShiAttrImpactData& extra : row.EquipExtraAttr) {
    // Unused entries of the row have a DataType of zero and would otherwise become empty extra
    // attributes.
    if (extra.DataType == 0) continue;
    piece.ExtraAttrData.ExtraAttrList.push_back(
        {extra.ZhaoShiID, static_cast<uint8_t>(extra.DataType), extra.AddType, extra.Value});
  }
  // Comes after the named attributes are in place, so that the forge fills only what is still
  // open.
  ForgeOf(player, piece).FillExtras();
  return piece;
}

void Give(Player& player, int64_t bootyId, int64_t count) {
  for (int64_t given = 0; given < count; ++given) {
    // The deed is recorded after the piece is in the bag, so a piece refused by a full bag does
    // not count. Each piece is made, stored and pushed singly.
    PutIntoBag(player, PieceOfBooty(player, bootyId));
    player.Did({kGainedPiece});
  }
}

void EquipVeteran(Player& player) {
  player.Kept<Soul>().level = kVeteranPieces->soulLevel;
  // A soul starts at level 1, so reaching level 40 counts as 39 raises.
  player.Did({kRaisedSoul, kVeteranPieces->soulLevel - 1});
  // These go straight into the worn list, without the level check and the replacement that Wear
  // does and without the deed that Give records. The data file itself must therefore name at most
  // one piece for each Type.
  for (const uint32_t bootyId : kVeteranPieces->worn)
    player.Kept<Pieces>().worn.push_back(PieceOfBooty(player, bootyId));
  for (const uint32_t bootyId : kVeteranPieces->bag) Give(player, bootyId, 1);
  player.Grant(kVeteranPieces->goods);
}

// Its stones go into the bag of goods. Answers whether it had any.
bool TakeOff(Player& player, Piece piece) {
  // `piece` is a copy, since callers pass an element of this list and the erase would spoil a
  // reference to it.
  std::erase_if(player.Kept<Pieces>().worn, [&](const Piece& worn) { return worn.ItemGID == piece.ItemGID; });
  // The stones must be gone before PutIntoBag, which stores the piece and pushes it to the client
  // as it is at that moment.
  const bool hadStones = ForgeOf(player, piece).RemoveAllStones();
  PutIntoBag(player, piece);
  return hadStones;
}

// The new piece takes over a higher level, as the client's comparison expects.
net::CSWearLongHunEquipRes Wear(Player& player, const net::CSWearLongHunEquipReq& request) {
  // Leaving the bag first makes room for the old piece: a full bag of 256 goes down to 255 and
  // back to 256.
  Piece piece = TakeFromBag(player, request.ItemGID);
  const LongHunEquipConfig& config = ConfigOf(piece);
  Require(std::cmp_greater_equal(player.Base().Level, config.WearMinLv),
          Format("角色达到{0}级方可穿戴", config.WearMinLv));
  net::CSWearLongHunEquipRes answer{.ItemGID = piece.ItemGID};
  std::vector<Piece>& worn = player.Kept<Pieces>().worn;
  // The pieces are matched by the Type of their config rows, so a different item for the same
  // place is replaced too. Null means that the place is free.
  auto* old = FindIf(worn, [&](const Piece& other) { return ConfigOf(other).Type == config.Type; });
  if (old != nullptr) {
    // The levels change places, so neither is lost: an old piece at 20 and a new one at 1 leave
    // the new one worn at 20 and the old one at 1. It has to happen before TakeOff copies the old
    // piece into the bag.
    if (old->Level > piece.Level) std::swap(old->Level, piece.Level);
    answer.StoneRmvToBag = TakeOff(player, *old);
  }
  worn.push_back(piece);
  // The server's bag lost the piece at the start; this tells the client. The worn list follows,
  // after the old piece has already been pushed into the bag.
  player.Push(net::CSNotifyLongHunBagData{.DelLongHunItemList = {piece.ItemGID}});
  TellWorn(player);
  return answer;
}

void SetLock(Player& player, uint32_t gid, bool isLocked) {
  // A piece in the bag is pushed alone, while a worn one needs the whole worn message. Worn
  // refuses a gid that is in neither list.
  if (Piece* held = FindIn(player.Kept<Pieces>().bag, &Piece::ItemGID, gid)) {
    held->IsLock = isLocked;
    return player.Push(net::CSNotifyLongHunBagData{.LongHunItemList = {*held}});
  }
  Worn(player, gid).IsLock = isLocked;
  TellWorn(player);
}

// What comes back of a piece's reforging does not count against the daily limit of LongShi.
net::CSLongHunEquipDecomposeRes Decompose(Player& player, const net::CSLongHunEquipDecomposeReq& request) {
  Require(!request.EquipList.empty(), "请先选择要分解的装备");
  net::CSLongHunEquipDecomposeRes answer{.EquipCnt = request.EquipCnt()};
  std::ranges::copy(request.EquipList, answer.EquipList.begin());
  Price salvage;
  int64_t reforgeReturn = 0;
  for (const uint32_t gid : request.EquipList) {
    Piece piece = TakeFromBag(player, gid);
    Require(!piece.IsLock, "装备已锁定，请先解锁");
    salvage += ForgeOf(player, piece).Salvage();
    // The share is cut to a whole number for each piece, so fractions of several pieces do not add
    // up.
    reforgeReturn += static_cast<int64_t>(Param(FuncIdDef::LongHunEquipReforgeQiHunBackRate) *
                                          static_cast<float>(piece.ReforgeUseQiHun));
    const auto* engraving = Table<LongHunEquipMingKeActiveCfg>().Find(ConfigOf(piece).MingKeSuitID);
    // Only a piece that carries an engraving, shown by a type other than zero, gives engraving
    // goods back. They are granted at once and stay outside the daily limit.
    if (engraving == nullptr || piece.MingKeSuitType == 0) continue;
    Rewards::Add(answer.BootyList, player.GrantItem(engraving->ActiveItemID, engraving->DecomposeFanHuanCnt));
  }

  const int64_t limit =
      Require(Table<PlayerExpConfig>().Get(player.Base().Level), Refusal::ServerFault).DailyMaxLongShi;
  int64_t& gainedToday = player.Count(Period::Day, kDailyLongShi);
  int64_t& longShi = salvage.money[CurrencyType::CURRENCY_LONGSHI];
  // With a limit of 500, 450 gained today, 120 of salvage and a reforging return of 30, this
  // leaves 50, the count reaches 500 and 80 is granted. Once the limit is reached, only the return
  // is left. Both names are references, so the day's count and the salvage change in place.
  longShi = std::min(longShi, std::max<int64_t>(limit - gainedToday, 0));
  gainedToday += longShi;
  longShi += reforgeReturn;
  for (const auto& [currency, amount] : salvage.money) Rewards::Add(answer.BootyList, player.Grant(currency, amount));

  net::CSNotifyLongHunBagData removal;
  // TakeFromBag changes only the stored bag, so the client has to be told which pieces are gone.
  for (const uint32_t gid : request.EquipList) removal.DelLongHunItemList.push_back(gid);
  player.Push(removal);
  // No worn piece has changed, but this message also carries the balance of LongShi and the day's
  // count, so it must follow the grants.
  TellWorn(player);
  return answer;
}

net::CSLongHunEquipUpStarLvRes RaiseStar(Player& player, const net::CSLongHunEquipUpStarLvReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_EQUIP_REFINEMENT), "淬炼尚未开启");
  Piece& piece = Worn(player, request.ItemGID);
  // The old star is noted before the forge changes it. Because of this answer the request is not
  // served through ServeOnWorn.
  const net::CSLongHunEquipUpStarLvRes answer{.ItemGID = piece.ItemGID, .OldStarLv = piece.StarLv};
  PieceForge forge = ForgeOf(player, piece);
  const uint32_t neededLevel = forge.NextStar().MinLongHunLv;
  // It is the soul's level that counts here, not the role's, and the requirement is that of the
  // next star.
  Require(LevelOf(player) >= neededLevel, Format("龙魂达到{0}级方可继续淬炼", neededLevel));
  forge.RaiseStar(request.UseItemID, request.IsAuto != 0);
  TellWorn(player);
  return answer;
}

// It never draws the suit that the piece has.
void Engrave(Player& player, Piece& piece) {
  using Suit = LongHunEquipMingKeSuitCfg;
  const auto& price =
      Require(Table<LongHunEquipMingKeActiveCfg>().Find(ConfigOf(piece).MingKeSuitID), "这件装备无法铭刻");
  std::vector<const Suit*> suits = Table<Suit>().Where(&Suit::MingKeSuitID, price.MingKeSuitID);
  // With suits of type 1, 2 and 3 and a piece engraved with 2, the draw is between 1 and 3.
  std::erase_if(suits, [&](const Suit* suit) { return std::cmp_equal(suit->MingKeSuitType, piece.MingKeSuitType); });
  // Checked before paying, so that a role is not charged when there is nothing to draw; the draw
  // below needs at least one suit too.
  Require(!suits.empty(), "没有别的铭文可刻");
  player.Pay(Price::Goods(price.ActiveItemID, price.ActiveItemCnt));
  piece.MingKeSuitType = static_cast<int32_t>(player.Luck().AnyOf(suits)->MingKeSuitType);
}

// `change` gets the role, the worn piece that the request names, and the request.
template <class Request>
void ServeOnWorn(Server& server, auto change) {
  Serve<Request>(server, [change](Player& player, const Request& request) {
    // `change` may remove the piece from the worn list, as taking it off does, so the reference
    // must not be used after this call. TellWorn reads the list afresh.
    change(player, Worn(player, request.ItemGID), request);
    TellWorn(player);
  });
}

void ServeForge(Server& server) {
  using namespace net;
  ServeOnWorn<CSUpLongHunEquipLevelReq>(server, [](Player& player, Piece& piece, const auto& request) {
    // The soul's level is passed where ordinary gear passes the role's level.
    ForgeOf(player, piece).LevelUp(request.IsTen ? 10 : 1, LevelOf(player));
  });
  ServeOnWorn<CSLongHunEquipReforgeReq>(server, [](Player& player, Piece& piece, const auto&) {
    // The sum of what reforging used is what Decompose later returns a share of.
    piece.ReforgeUseQiHun += ForgeOf(player, piece).Reforge();
  });
  ServeOnWorn<CSLongHunEquipXilianReq>(
      server, [](Player& player, Piece& piece, const auto&) { ForgeOf(player, piece).Refine(); });
  ServeOnWorn<CSDealLongHunXilianResultReq>(server, [](Player& player, Piece& piece, const auto& request) {
    ForgeOf(player, piece).DecideRefining(request.Agree != 0);
  });
  ServeOnWorn<CSLongHunEquipInlayReq>(server, [](Player& player, Piece& piece, const auto& request) {
    // Unlike ordinary gear, the holes go by the soul's level, so the level of the piece plays no
    // part in this argument.
    ForgeOf(player, piece).Inlay(request.HoleID, request.StoneGID, /*holeLevel=*/LevelOf(player));
  });
  ServeOnWorn<CSLongHunEquipRemoveStoneReq>(server, [](Player& player, Piece& piece, const auto& request) {
    ForgeOf(player, piece).RemoveStone(request.EquipHoleID);
  });
  ServeOnWorn<CSLongHunEquipMingKeReq>(server,
                                       [](Player& player, Piece& piece, const auto&) { Engrave(player, piece); });
  Serve<CSLongHunEquipUpStarLvReq>(server, RaiseStar);
}

void ServePieces(Server& server) {
  using namespace net;
  Serve<CSWearLongHunEquipReq>(server, Wear);
  ServeOnWorn<CSUnWearLongHunEquipReq>(server,
                                       [](Player& player, Piece& piece, const auto&) { TakeOff(player, piece); });
  Serve<CSLongHunEquipLockReq>(server,
                               [](Player& player, const auto& request) { SetLock(player, request.ItemGID, true); });
  Serve<CSLongHunEquipUnLockReq>(server,
                                 [](Player& player, const auto& request) { SetLock(player, request.ItemGID, false); });
  Serve<CSLongHunEquipDecomposeReq>(server, Decompose);

  OnReward(server, BootyItemType::BOOTY_ITEM_TYPE_LONGHUN_EQUIP, [](Player& player, const CSBootyAwardItem& reward) {
    Give(player, reward.AwardItemID, reward.AwardItemCnt);
  });
  OnRoomFor(server, BootyItemType::BOOTY_ITEM_TYPE_LONGHUN_EQUIP,
            [](const Player& player) { return Room(FreePlaces(player), "龙魂背包"); });
  OnGm(server, "addlonghun", [](Player& player, GmLine& line) { Give(player, line.Number(0), line.Number(1, 1)); });
  OnVeteran(server, EquipVeteran);
  OnLoginAndReconnect(server, TellAllPieces);
  // The message holds the day's count of LongShi, which starts over with the new day, so the
  // client needs it again.
  OnNewDay(server, TellWorn);
  OnAttributes(server, [](const Player& player, Attributes& sum) { sum.Add(AttributesOfWorn(player)); });
}

}  // namespace

void FillBag(Player& player) {
  constexpr size_t kEnough = 70;
  // The size is checked only between rounds, and a round gives one piece of each row. With 30 rows
  // the bag goes from 0 to 30, 60 and 90, then stops. The limit on rounds ends the loop even if
  // the table has no rows. A round can start with 69 pieces, so up to 187 rows fit into the 256
  // places before PutIntoBag refuses.
  for (size_t round = 0; round < kEnough && player.Kept<Pieces>().bag.size() < kEnough; ++round) {
    for (const LongHunEquipBootyConfig& row : Table<LongHunEquipBootyConfig>()) Give(player, row.BootyID, 1);
  }
}

}  // namespace LongHun

void RegisterLongHunPiecesService(Server& server) {
  LongHun::ServePieces(server);
  LongHun::ServeForge(server);
}

}  // namespace StandIn
