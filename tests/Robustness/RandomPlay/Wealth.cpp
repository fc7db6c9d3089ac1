#include "Robustness/RandomPlay/Wealth.h"

#include "GameLogic/companion/summon/SummonDataMgr.h"
#include "GameLogic/cultivation/herostate/HeroSateData.h"
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/treasure/linggen/LingGenSysMgr.h"
#include "QorProtoBase/Format.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using enum ResDef::CurrencyType;

// Where the windows read it. None for what the server counts for itself.
std::optional<uint32_t> Held(const PlayerData& role, ResDef::CurrencyType currency) {
  switch (currency) {
    case CURRENCY_FREERELIVE: return role.FreeReliveCnt();
    case CURRENCY_EXP: return role.Exp();
    case CURRENCY_EXTRA_STMA: return role.ExtraStma();
    case CURRENCY_SPIRIT_CRYSTAL: return role.HunLingJieJing();
    case CURRENCY_XIUWEI: return HeroSateData::Instance().Data().XiuWei;
    case CURRENCY_MAILUO: return JingMaiSys::Instance().CurMaiLuo();
    case CURRENCY_LINGQI: return LingGenSysMgr::Instance().GetLingQiCount();
    case CURRENCY_LINGHUO: return SummonDataMgr::Instance().SummonStoveData().LingHuo;
    case CURRENCY_HEZUICHU: return CaveHunt().Data().ItemCnt;
    case CURRENCY_PVP_SCORE:
    case CURRENCY_ARCHERY_POINT: return std::nullopt;
    default: return role.GetMoney(currency);
  }
}

}  // namespace

std::vector<std::string> CompareWealth(Playthrough& game) {
  const std::vector<StandIn::Role*> online = game.Server().RolesOnline();
  const Ref<PlayerData> role = CurrentRole();
  if (online.empty() || !role) return {"nobody is logged in"};
  const StandIn::Player player(game.Server(), *online.front());

  std::vector<std::string> differences;
  const auto compare = [&](const std::string& what, int64_t here, int64_t there) {
    if (here != there)
      differences.push_back(Format("the client has {0} of {1}, and the server {2}", here, what, there));
  };
  for (const auto& [name, value] : NamesOf(ResDef::CurrencyType()).Entries()) {
    const auto currency = static_cast<ResDef::CurrencyType>(value);
    if (const auto held = Held(*role, currency)) compare(std::string(name), *held, player.Balance(currency));
  }
  std::map<uint32_t, uint32_t> bag;
  for (const GoodsInfoPtr& item : role->EquipData().GetAllBagItemDatas()) bag[item->ItemGID()] = item->ItemNum();
  for (const net::CSItemData& item : player.Data().BagData.ItemData) {
    const auto held = bag.extract(item.ItemGID);
    compare(Format("item {0}", item.ItemID), held ? held.mapped() : 0, item.StackCnt);
  }
  for (const auto& [gid, count] : bag) compare(Format("thing {0}, which is gone", gid), count, 0);
  return differences;
}

}  // namespace TzGame
