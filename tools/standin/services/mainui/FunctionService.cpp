// Opens the game's functions by the role's level and the chapters that it has cleared.
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/net/CSGuideFuncOpenedReq.h"
#include "GameProto/net/CSGuideFuncOpenedRes.h"
#include "standin/Service.h"
#include "standin/services/mainui/Functions.h"

namespace StandIn {
namespace {

// By a GM line, or for the veteran.
struct OpenedFunctions {
  // Stands above `single` and above every level or chapter demand.
  bool all = false;
  std::set<uint32_t> single;
  STORED(OpenedFunctions, all, single)
};

// An entry for the chapter is not enough: it must be of the same difficulty and have been passed
// at least once. The comparison goes by value even where the fields differ in sign.
bool HasCleared(const Player& player, uint32_t chapterId, uint32_t difficult) {
  return std::ranges::any_of(player.Data().LevelData.ChapterDataList, [=](const net::CSChapterDataEntry& entry) {
    return std::cmp_equal(entry.Chapter.ChapterID, chapterId) && std::cmp_equal(entry.Chapter.Difficult, difficult) &&
           entry.PassCount > 0;
  });
}

// What was opened by hand wins first. Otherwise level and chapter must both be reached, and an
// `OpenChapter` of 0 asks for no chapter.
bool IsOpen(const Player& player, const ResDef::FuncOpenConfig& function) {
  const auto& opened = player.Kept<OpenedFunctions>();
  if (opened.all || opened.single.contains(function.FuncID)) return true;
  return player.Base().Level >= function.OpenLevel &&
         (function.OpenChapter == 0 || HasCleared(player, function.OpenChapter, function.OpenDifficult));
}

net::CSGuideFuncOpenedRes ListOpenFunctions(const Player& player) {
  net::CSGuideFuncOpenedRes list;
  for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
    if (IsOpen(player, function)) list.FuncOpenedList.push_back(function.FuncID);
  }
  return list;
}

// "openfunc" opens all, "openfunc 208 217" those.
void OpenByGm(Player& player, GmLine& line) {
  auto& opened = player.Kept<OpenedFunctions>();
  // Only ever switched on here: a later "openfunc 208" adds that function but does not take back
  // an earlier "openfunc".
  opened.all |= line.words.empty();
  for (size_t index = 0; index < line.words.size(); ++index) {
    // The id is looked up first, so a number that the table lacks is refused and not stored.
    opened.single.insert(Require(Table<ResDef::FuncOpenConfig>().Find(line.Number(index)), "没有这个功能").FuncID);
  }
}

}  // namespace

// A type without a row in the table counts as closed, even when all functions were opened by hand.
bool IsFunctionOpen(const Player& player, ResDef::FuncType type) {
  const auto* function = Table<ResDef::FuncOpenConfig>().Get(type);
  return function != nullptr && IsOpen(player, *function);
}

void RegisterFunctionService(Server& server) {
  Sync<net::CSGuideFuncOpenedRes>(server, ListOpenFunctions, Pushed::AfterAnswer);
  ServeSynced<net::CSGuideFuncOpenedReq>(server);
  OnVeteran(server, [](Player& player) { player.Kept<OpenedFunctions>().all = true; });
  OnGm(server, "openfunc", OpenByGm);
}

}  // namespace StandIn
