/*
 * Connects the host to the battle core: it stores the host's driver, routes the battle tables
 * through that driver, and builds and tears down a context with its battle. A new context gets its
 * makers of actors and level logics before it is handed out, so a battle can rely on them.
 * CreateBattle then moves the finished battle into the context and gives the caller a plain
 * pointer, which must not be deleted.
 */
#include "BattleCore/kernel/battle/BattleCoreMgr.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "QorProtoBase/TableSource.h"

namespace BattleCore::BattleCoreMgr {
namespace {

class DriverTableSource final : public TableSource {
 public:
  std::optional<std::vector<uint8_t>> Load(std::string_view name) override {
    // The source keeps no driver of its own; each load asks the context class for the registered
    // one.
    return BattleContext::Driver().LoadBinAsset(std::string(name));
  }

  // A table is read at its first use, often within a tick, whose rest must not be lost to an exception.
  void Report(TableFault fault, const std::string& text) override {
    TableSource::Report(fault == TableFault::Fatal ? TableFault::Error : fault, text);
  }
};

}  // namespace

void RegDriver(IBattleCoreDriver& driver) {
  BattleContext::SetDriver(driver);
  TableSource::Install(TableFamily::Battle, std::make_shared<DriverTableSource>());
}

std::unique_ptr<BattleContext> CreateContext(int32_t fps, int32_t randSeed, int64_t monsterWeakenHpRatio) {
  auto context = std::make_unique<BattleContext>(fps, randSeed, monsterWeakenHpRatio);
  RegisterActorKinds(context->kinds);
  RegisterLevelLogics(context->kinds);
  return context;
}

Battle* CreateBattle(BattleContext& context) {
  auto battle = std::make_unique<Battle>(context);
  if (!battle->Create()) {
    // The context still points to the battle's systems.
    context.Archive(std::move(battle));
    return nullptr;
  }
  context.battle = std::move(battle);
  return context.battle.get();
}

void DestroyBattle(Battle& battle) {
  battle.Destroy();
  // Pools are reached through the context, so destroying the battle's own parts does not empty
  // them.
  battle.Context().PoolMgr().ClearAllPool();
}

int32_t GetBattleVersion() { return ParamConfigMgr::Instance().GetIntParam(FuncIdDef::BattleVersion); }

}  // namespace BattleCore::BattleCoreMgr
