// Spirit artefacts: activating, raising and fielding them, and what they and their beads give the role.
#include "GameProto/Params.h"
#include "GameProto/ResDef/LingQiFuncParam.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/rules/LingZhuWorth.h"
#include "standin/Service.h"
#include "standin/rules/Growth.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

using namespace ResDef;
using Artefacts = net::CSNotifyLingQiData;
using Artefact = net::CSLingQiEntry;
using Bead = net::CSLingZhuEntry;

bool HasEnough(const Artefact& artefact, const std::function<bool(const Bead&)>& isGood) {
  const auto count =
      std::ranges::count_if(artefact.LingZhuList, [&](const Bead& bead) { return bead.GID != 0 && isGood(bead); });
  return count >= IntParam(LingQiFuncParam::LINGQI_PARAM_5);
}

// The best step comes last.
const LingZhuLianXieConfig* LinkOf(const Artefact& artefact) {
  const LingZhuLianXieConfig* reached = nullptr;
  for (const LingZhuLianXieConfig& step : Table<LingZhuLianXieConfig>()) {
    const auto isGood = [&](const Bead& bead) {
      return bead.Level >= step.NeedLingZhuLv && bead.Quality >= step.NeedLingZhuQua;
    };
    if (HasEnough(artefact, isGood)) reached = &step;
  }
  return reached;
}

// An artefact that rests gives the share of its own attributes that its link names; beads and links count always.
void AddArtefactAttributes(const Player& player, Attributes& sum) {
  for (const Artefact& artefact : player.Kept<Artefacts>().LingQiList) {
    const LingZhuLianXieConfig* link = LinkOf(artefact);
    const float share = artefact.IsWear != 0 ? 1 : link != nullptr ? link->LingQiAttrRatio : 0;
    if (const auto* level = Table<LingQiLevelConfig>().Get(artefact.LingQiType, artefact.Level)) {
      sum.Add(level->AttrList, share);
      sum.Add(static_cast<ActorAttrDataType>(level->SpecialAttrID), level->SpecialAttrValue * share,
              static_cast<ActorAttrAddType>(level->SpecialAttrType));
    }
    for (const Bead& bead : artefact.LingZhuList) {
      if (bead.GID != 0) sum.Add(LingZhuWorth::Of(bead).attributes);
    }
    if (link != nullptr) sum.Add(link->AttrList);
  }
}

Artefacts ArtefactsOf(const Player& player) {
  Attributes sum;
  AddArtefactAttributes(player, sum);
  Artefacts message = player.Kept<Artefacts>();
  message.IsTotal = 1;
  message.FightVal = sum.FightValue();
  for (Artefact& artefact : message.LingQiList) {
    const LingZhuLianXieConfig* link = LinkOf(artefact);
    artefact.IsAwaken = HasEnough(artefact, [](const Bead&) { return true; });
    artefact.LianXieID = link != nullptr ? link->LianXieID : 0;
    const uint32_t next = artefact.LianXieID + 1;
    artefact.NextLianXieID = Table<LingZhuLianXieConfig>().Find(next) ? next : 0;
    for (size_t i = 0; i < artefact.LingZhuList.size(); ++i) {
      Bead& bead = artefact.LingZhuList[i];
      bead.LingZhuKongNO = bead.GID != 0 ? static_cast<uint32_t>(i + 1) : 0;
    }
  }
  return message;
}

void OpenHoles(Artefact& artefact) {
  const auto holes = Table<LingQiAwakenConfig>().Where(&LingQiAwakenConfig::LingQiType, artefact.LingQiType);
  const auto count =
      std::ranges::count_if(holes, [&](const auto* hole) { return hole->LingQiLevel <= artefact.Level; });
  artefact.LingZhuList.resize(static_cast<size_t>(count));
}

void Activate(Player& player, const net::CSActivateLingQiReq& request) {
  Require(IsFunctionOpen(player, FuncType::FUNC_TYPE_LINGQI), "灵器尚未开启");
  const auto& type = Require(Table<LingQiTypeConfig>().Find(request.LingQiType), "没有这件灵器");
  Artefact& artefact = Growth::Activate(player, player.Kept<Artefacts>().LingQiList, &Artefact::LingQiType,
                                        type.LingQiType, Price::Goods(type.ActivateItemID, type.ActivateItemCnt));
  artefact.Level = 1;
  OpenHoles(artefact);
}

void AddArtefactDemand(const Player& player, Demand& demand) {
  const auto levelOf = [&](const auto& row) {
    return Growth::UnitOrNone(player.Kept<Artefacts>().LingQiList, &Artefact::LingQiType, row.LingQiType).Level;
  };
  for (const LingQiTypeConfig& type : Table<LingQiTypeConfig>()) {
    demand.Add(type.ActivateItemID, levelOf(type) == 0 ? type.ActivateItemCnt : 0);
  }
  Growth::AddDemand(demand, &LingQiLevelConfig::LingQiLevel, levelOf);
}

template <class Request>
void ServeOnOwned(Server& server, const std::function<void(Player&, Artefact&)>& change) {
  Serve<Request>(server, [change](Player& player, const Request& request) {
    change(player, Growth::Owned(player.Kept<Artefacts>().LingQiList, &Artefact::LingQiType, request.LingQiType));
  });
}

void TakeAwakenedSkillIntoBattle(const Player& player, net::CSBattleLevelPlayData& hero) {
  for (const Artefact& artefact : ArtefactsOf(player).LingQiList) {
    if (artefact.IsWear == 0 || artefact.IsAwaken == 0) continue;
    if (const auto* type = Table<LingQiTypeConfig>().Get(artefact.LingQiType))
      hero.ActorRunData.FiveElemActiveSkillList.push_back(type->FuShenSkillID);
  }
}

}  // namespace

void RegisterLingQiService(Server& server) {
  Sync<Artefacts>(server, ArtefactsOf);
  Serve<net::CSActivateLingQiReq>(server, Activate);
  ServeOnOwned<net::CSLingQiUpLvReq>(server, [](Player& player, Artefact& artefact) {
    Growth::Raise(player, artefact.Level,
                  [&](uint32_t level) { return Table<LingQiLevelConfig>().Find(artefact.LingQiType, level); });
    OpenHoles(artefact);
  });
  ServeOnOwned<net::CSWearLingQiReq>(server, [](Player& player, Artefact& artefact) {
    Growth::Wear(player.Kept<Artefacts>().LingQiList, artefact, &Artefact::IsWear);
  });
  ServeOnOwned<net::CSUnWearLingQiReq>(server, [](Player&, Artefact& artefact) {
    Require(artefact.IsWear != 0, "这件灵器没有出战");
    artefact.IsWear = 0;
  });
  OnAttributes(server, AddArtefactAttributes);
  OnDemand(server, AddArtefactDemand);
  OnBattleData(server, TakeAwakenedSkillIntoBattle);
}

}  // namespace StandIn
