/*
 * Flattens a role into numbers by name and lists where two such states differ. FiguresOf builds
 * the map from attributes, level, power, currencies and bag, and ChangesBetween compares two maps
 * without knowing where the numbers came from.
 */
#include "viewer/RoleChanges.h"

#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/Table.h"
#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "standin/play/Player.h"

namespace {

std::string NameOfItem(const net::CSItemData& item) {
  const auto* goods = Table<ResDef::GoodsConfig>().Find(item.ItemID);
  // What has no row among the goods is named with its own GID, so two pieces of the same equipment
  // stay apart.
  return goods ? goods->Name : Format("equipment {0} #{1}", item.ItemID, item.ItemGID);
}

void AddFigures(RoleFigures& figures, const std::string& name, const JsonValue& value) {
  if (value.IsNumber()) figures[name] = value.AsDouble();
  // Nested values get a path as their name, such as "attribute.A.B" or "attribute.A[0]"; what is
  // not a number adds no figure of its own.
  for (const JsonMember& member : value.Members()) AddFigures(figures, name + "." + member.key, member.value);
  for (size_t i = 0; i < value.Items().size(); ++i) AddFigures(figures, Format("{0}[{1}]", name, i), value.Items()[i]);
}

}  // namespace

RoleFigures FiguresOf(const StandIn::Player& player) {
  RoleFigures figures;
  AddFigures(figures, "attribute", ToJson(player.Data().AttrData));
  figures["level"] = player.Base().Level;
  figures["power"] = player.Base().FightVal;
  for (const EnumNames::Entry& currency : NamesOf(ResDef::CurrencyType()).Entries()) {
    figures[std::string(currency.name)] = static_cast<double>(player.Balance(currency.value));
  }
  // Added up, since goods may lie in several stacks: 30 and 12 give 42.
  for (const net::CSItemData& item : player.Data().BagData.ItemData) figures[NameOfItem(item)] += item.StackCnt;
  return figures;
}

std::string ChangesBetween(const RoleFigures& before, const RoleFigures& after) {
  RoleFigures all = before;
  // Insert keeps names that are there already, which does no harm, because only the names of the
  // union are used.
  all.insert(after.begin(), after.end());
  std::string changes;
  for (const auto& [name, unused] : all) {
    // A missing name counts as 0, so goods that were used up show as "5 > 0" and new ones as "0 >
    // 5".
    const double old = ValueOr(before, name, 0.0);
    const double now = ValueOr(after, name, 0.0);
    if (old != now) changes += Format("{0} {1} > {2}\n", name, old, now);
  }
  return changes;
}
