// The rules of the forge, for every kind of gear. `Tables` names the kind's rows, as GearTables does; a piece is its
// config row and its detail record.
#pragma once

#include "GameProto/ResDef/ExtraAttrCfg.h"
#include "GameProto/net/CSExtraAttrData.h"
#include "GameProto/rules/PieceFactors.h"
#include "QorProtoBase/Find.h"
#include "standin/Service.h"
#include "standin/play/Bag.h"

namespace StandIn {

// Works on one piece through references, so that a change lands directly in the detail record.
// Type, level, quality, prefix and star make the rank from which the attribute factors come, and
// quality and prefix also set how many extra attributes Roll fills up to. Refining rolls a second
// set that waits in the record until DecideRefining takes or drops it. Prices of levelling and
// reforging come from the row of the present level or prefix, so they must be read before the
// record changes.
template <class Tables, class Config, class Detail>
class Forge {
 public:
  Forge(Player& player, const Config& config, Detail& detail) : m_player(player), m_config(config), m_detail(detail) {}

  static ResDef::PieceRank RankOf(const Config& config, const Detail& detail) {
    return {config.Type, detail.Level, detail.Quality, detail.Prefix, detail.StarLv};
  }

  // Its own attributes, those of its refining and those of its stones.
  static void AddAttributes(const Config& config, const Detail& detail, Attributes& sum) {
    const auto factors = ResDef::PieceFactors::Of<Tables>(RankOf(config, detail));
    for (const ResDef::ResAttrLvImpactData& attribute : config.ImpactData) sum.Add(factors.Base(attribute));
    // The record keeps the rolled value unscaled; the factors are applied at each reading, so a
    // change of rank reaches old rolls too.
    for (const auto& extra : detail.ExtraAttrData.ExtraAttrList) {
      sum.Add(ResDef::ResZhaoShiAttrImpactData{extra.ZhaoShiID, extra.AttrID, extra.AddType,
                                               factors.Extra(extra.AttrValue)});
    }
    // Stones add the value of their row, whatever the rank of the piece.
    for (const auto& hole : detail.EquipHoleStone) {
      if (const auto* stone = Table<typename Tables::Stone>().Get(hole.StoneID)) sum.Add(stone->ImpactData);
    }
  }

  // The first level must be possible; of the others it takes as many as are.
  void LevelUp(int levels, uint32_t cap) {
    const auto& rows = Table<typename Tables::Level>();
    Require(m_detail.Level < cap, "已达当前等级上限");
    Require(rows.Find(m_detail.Level + 1), "已达最高等级");
    // The first round leaves a lack of money to Pay, the later ones just end. From level 7, with 5
    // levels asked and a cap of 10, it stops after 3. Row 7 holds the price of reaching 8, so the
    // loop tests the row of the level just reached.
    do {
      m_player.Pay(Require(rows.Get(m_detail.Level), Refusal::ServerFault));
      ++m_detail.Level;
      m_player.Did({kLevelledPiece});
    } while (--levels > 0 && m_detail.Level < cap && rows.Find(m_detail.Level + 1) &&
             m_player.CanPay(Price::Of(*rows.Find(m_detail.Level))));
  }

  // Gives what it has cost.
  int Reforge() {
    const ResDef::PieceRank next = RankOf(m_config, m_detail).NextPrefix();
    Require(Table<typename Tables::Prefix>().Find(next.quality, next.prefix), "已重铸至极致");
    // The row of the old prefix. It stays bound to that row while the record changes, so the sum
    // returned is what was paid.
    const auto& row = ReforgeRow();
    if constexpr (requires { row.MinPlayerLv; }) {
      Require(m_player.Base().Level >= row.MinPlayerLv, Format("角色达到{0}级方可继续重铸", row.MinPlayerLv));
    }
    m_player.Pay(row);
    m_detail.Quality = next.quality;
    m_detail.Prefix = next.prefix;
    // Must follow the new quality and prefix, since Roll reads them from the record.
    FillExtras();
    // A waiting refining result is filled up as well, or taking it later would lose the attribute
    // that the new prefix granted.
    if (m_detail.HaveXiLianTmpData != 0) Roll(m_detail.XiLianTmpExtraAttrData);
    m_player.Did({kReforgedPiece});
    return row.MoneyNum;
  }

  // Rolls those that its prefix grants and it lacks.
  void FillExtras() { Roll(m_detail.ExtraAttrData); }

  void Refine() {
    // Starts from an empty set, so all attributes are rolled anew. The check comes before the
    // payment, and a piece that can have none costs nothing.
    net::CSExtraAttrData rolled;
    Roll(rolled);
    Require(!rolled.ExtraAttrList.empty(), "这件装备没有可洗炼的属性");
    m_player.Pay(ReforgeRow().XiLianMoneyType, ReforgeRow().XiLianMoneyNum);
    m_detail.XiLianTmpExtraAttrData = rolled;
    m_detail.HaveXiLianTmpData = 1;
  }

  void DecideRefining(bool takesNew) {
    Require(m_detail.HaveXiLianTmpData != 0, "没有待定的洗炼结果");
    // Either way the waiting result is cleared, so it can be decided on once.
    if (takesNew) m_detail.ExtraAttrData = m_detail.XiLianTmpExtraAttrData;
    m_detail.XiLianTmpExtraAttrData = {};
    m_detail.HaveXiLianTmpData = 0;
  }

  // Holes count from 1, and are open up to `holeLevel`.
  void Inlay(uint32_t holeId, uint32_t stoneGid, uint32_t holeLevel) {
    Require(holeId >= 1 && holeId <= m_config.OpenHoleList.size(), "没有这个石孔");
    const auto& hole = m_config.OpenHoleList[holeId - 1];
    Require(hole.StoneType != 0 && std::cmp_greater_equal(holeLevel, hole.OpenLevel), "石孔尚未开启");
    Require(StoneIn(holeId) == nullptr, "石孔中已有宝石");
    const auto* stone = Table<typename Tables::Stone>().Find(Bag::Take(m_player, stoneGid).ItemID);
    Require(stone != nullptr && stone->Type == hole.StoneType, "宝石与石孔不合");
    m_detail.EquipHoleStone.push_back({static_cast<uint8_t>(holeId), stone->ItemID});
  }

  void RemoveStone(uint32_t holeId) {
    // Copied out before the entry goes, as the stone given back is made from its ID.
    const uint32_t stoneId = Require(StoneIn(holeId), "石孔中没有宝石").StoneID;
    EraseIf(m_detail.EquipHoleStone, [holeId](const auto& stone) { return stone.HoleID == holeId; });
    m_player.GrantItem(stoneId, 1);
  }

  // Answers whether there were any.
  bool RemoveAllStones() {
    const bool hasStones = !m_detail.EquipHoleStone.empty();
    while (!m_detail.EquipHoleStone.empty()) RemoveStone(m_detail.EquipHoleStone[0].HoleID);
    return hasStones;
  }

  const typename Tables::Star& NextStar() const {
    return Require(Table<typename Tables::Star>().Find(m_config.Type, m_detail.StarLv + 1), "已达最高星级");
  }

  // A miss adds to the wish, and a full wish can't miss. With `repeats` it tries for as long as it misses and can pay.
  void RaiseStar(uint32_t materialId, bool repeats) {
    const auto& star = NextStar();
    const auto& materials = Tables::MaterialsOf(star);
    const auto* material = FindIf(materials, [=](const auto& entry) { return entry.ItemID == materialId; });
    Require(materialId != 0 && material != nullptr, "这种材料不能用于此次淬炼");
    // The price holds for all tries, since the star changes with the success that ends the loop.
    const Price price = Price::Of(star) + Price::Goods(materialId, material->ItemCnt);
    do {
      m_player.Pay(price);
      // A full wish skips the draw. With 100 needed and 30 for each miss the wish goes 30, 60, 90,
      // 100, and the fifth try succeeds at the latest.
      if (m_detail.WishVal >= star.FullWishVal || m_player.Luck().Chance(material->SuccRate)) {
        ++m_detail.StarLv;
        m_detail.WishVal = 0;
        return m_player.Did({kStarredPiece});
      }
      m_detail.WishVal = std::min(m_detail.WishVal + material->WishVal, star.FullWishVal);
    } while (repeats && m_player.CanPay(price));
  }

  // What decomposing it gives, before any daily limit.
  Price Salvage() const {
    Price salvage;
    if (const auto* level = Table<typename Tables::Level>().Find(m_detail.Level)) {
      salvage += Price::Money(level->MoneyType, level->DecomposeMoneyNum);
    }
    // Where ReforgeRow would refuse, a missing row here just adds nothing.
    if (const auto* reforge = FindReforgeRow()) {
      salvage += Price::Money(reforge->MoneyType, reforge->DecomposeMoneyNum);
      salvage += Price::Money(ResDef::CurrencyType::CURRENCY_GOLD, reforge->DecomposeGoldNum);
    }
    return salvage;
  }

 private:
  // The kinds of the deeds that it tells.
  static constexpr std::string_view kLevelledPiece = "levelledPiece";
  static constexpr std::string_view kReforgedPiece = "reforgedPiece";
  static constexpr std::string_view kStarredPiece = "starredPiece";
  static constexpr int kWorstRollTenths = 5;

  const auto* FindReforgeRow() const {
    return Table<typename Tables::Reforge>().Find(m_config.PinJie, m_detail.Quality, m_detail.Prefix);
  }
  const auto& ReforgeRow() const { return Require(FindReforgeRow(), "这件装备无法重铸"); }

  const auto* StoneIn(uint32_t holeId) const {
    return FindIf(m_detail.EquipHoleStone, [=](const auto& stone) { return stone.HoleID == holeId; });
  }

  // No attribute comes twice, and each is worth between half and all of its row.
  void Roll(net::CSExtraAttrData& extras) {
    using ResDef::ExtraAttrCfg;
    const auto* prefix = Table<typename Tables::Prefix>().Find(m_detail.Quality, m_detail.Prefix);
    auto rows = Table<ExtraAttrCfg>().Where(&ExtraAttrCfg::PlanID, m_config.ExtraAttrLibID);
    // What the set already holds counts and stays: with 2 held and 3 granted, one is drawn. Refine
    // passes an empty set and so gets up to 3.
    while (prefix != nullptr && std::cmp_less(extras.ExtraAttrList.size(), prefix->ExtraAttrNum)) {
      // Repeated in each round, so that the attribute just drawn is out of the next draw.
      std::erase_if(rows, [&](const ExtraAttrCfg* row) {
        return FindIn(extras.ExtraAttrList, &net::CSExtraAttrEntry::AttrID, row->ImpactData.DataType) != nullptr;
      });
      const ExtraAttrCfg* const* drawn = m_player.Luck().ByWeight(rows, &ExtraAttrCfg::Weight);
      // The rows may run out before the number is reached; the piece then has fewer.
      if (drawn == nullptr) return;
      const ResDef::ResZhaoShiAttrImpactData& best = (*drawn)->ImpactData;
      // A best value of 200 and a draw of 7 give 140.
      const auto tenths = static_cast<float>(m_player.Luck().Between(kWorstRollTenths, 10));
      extras.ExtraAttrList.push_back(
          {best.ZhaoShiID, static_cast<uint8_t>(best.DataType), best.AddType, best.Value * tenths / 10});
    }
  }

  // All three must outlive this object, and the record must not move in its container meanwhile.
  Player& m_player;
  const Config& m_config;
  Detail& m_detail;
};

}  // namespace StandIn
