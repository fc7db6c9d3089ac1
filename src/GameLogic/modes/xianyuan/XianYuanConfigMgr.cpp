/*
 * Reads the grounds and their seats from the config tables and splits the seats of a ground into
 * pedestal and list. Both public seat lists go through SeatsWhere, so a seat falls into exactly
 * one of them.
 */
#include "GameLogic/modes/xianyuan/XianYuanConfigMgr.h"

#include "GameProto/Table.h"

namespace TzGame {
namespace {

constexpr uint32_t kPedestalSeats = 3;

XianYuanConfigMgr::Seats SeatsWhere(uint32_t xianYuanId, bool onPedestal) {
  XianYuanConfigMgr::Seats seats =
      Table<ResDef::XianYuanRankConfig>().Where(&ResDef::XianYuanRankConfig::XianYuanID, xianYuanId);
  // Drops the seats on the other side of the limit. With onPedestal true, seat 3 gives true and
  // stays, while seat 4 gives false and is erased.
  std::erase_if(seats, [onPedestal](const ResDef::XianYuanRankConfig* seat) {
    return (seat->XianYuanRank <= kPedestalSeats) != onPedestal;
  });
  return seats;
}

}  // namespace

const ResDef::XianYuanBaseConfig* XianYuanConfigMgr::GetXianYuanBaseConfig(uint32_t xianYuanId) const {
  return Table<ResDef::XianYuanBaseConfig>().Find(xianYuanId);
}

std::string XianYuanConfigMgr::NameOf(uint32_t xianYuanId) const {
  const ResDef::XianYuanBaseConfig* row = GetXianYuanBaseConfig(xianYuanId);
  return row ? std::string(row->Name) : std::string();
}

XianYuanConfigMgr::Seats XianYuanConfigMgr::GetXianYuanRankTopThreeConfigList(uint32_t xianYuanId) const {
  return SeatsWhere(xianYuanId, /*onPedestal=*/true);
}

XianYuanConfigMgr::Seats XianYuanConfigMgr::GetXianYuanRankNotTopThreeConfigList(uint32_t xianYuanId) const {
  return SeatsWhere(xianYuanId, /*onPedestal=*/false);
}

}  // namespace TzGame
