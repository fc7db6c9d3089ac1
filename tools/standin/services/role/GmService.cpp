// The GM lines that belong to no feature: goods, money, level and the clock. "help" lists all commands.
#include <chrono>
#include <cstdio>

#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/net/CSGMReq.h"
#include "GameProto/net/CSGMRes.h"
#include "standin/Login.h"
#include "standin/Service.h"

namespace StandIn {
namespace {

using namespace ResDef;

// Walks the table of the hook itself, so a word appears in the list as soon as some service has
// joined it with OnGm; no second list has to be kept in step.
void ListCommands(Player& player, GmLine& line) {
  line.answer = "commands:";
  for (const auto& [word, run] : OnGm.All(player.GetServer())) line.answer += " " + word;
}

void AddItem(Player& player, GmLine& line) {
  // An id may belong to the goods table or to the equipment table, and one hit is enough. The
  // count falls back to 1, so "additem ID" gives a single piece.
  const int64_t itemId = line.Number(0);
  Require(Table<GoodsConfig>().Find(itemId) || Table<EquipConfig>().Find(itemId), "there is no such item");
  player.GrantItem(itemId, line.Number(1, 1));
}

// A negative amount takes away.
void AddMoney(Player& player, Currency currency, int64_t amount) {
  // The addmoney command passes a number typed by hand, so the currency table is asked before the
  // balance is touched.
  Require(Table<CurrencyTypeConfig>().Find(currency.type), "there is no such currency");
  // With a balance of 100, an amount of -30 sets 70. Zero and positive amounts take the normal way
  // through Grant.
  if (amount < 0) return player.SetBalance(currency, player.Balance(currency) + amount);
  player.Grant(currency, amount);
}

void SetLevel(Player& player, GmLine& line) {
  const PlayerExpConfig& level = Require(Table<PlayerExpConfig>().Find(line.Number(0)), "there is no such level");
  // The level comes from the row that was found, so only a level that the table has can be set.
  // The exchange keeps the old one for the difference below.
  const int before = std::exchange(player.Base().Level, static_cast<uint16_t>(level.Level));
  // Progress within the old level is dropped, whether the new one is higher, lower or the same.
  player.Base().Exp = 0;
  // Only a rise is told as a deed, with the levels gained: from 10 to 15 it reports 5. Going down
  // or staying reports nothing.
  if (player.Base().Level > before) player.Did({Deed::kLevelled, player.Base().Level - before});
}

void ShowTime(Player& player, GmLine& line) {
  using namespace std::chrono;
  // The zone's offset is added before the split into day and time, so that both come out local. A
  // localTime of 90061 is day 1 with 3661 seconds left, which reads 1970-01-02 01:01:01.
  const uint32_t localTime = player.Now() + kZoneOffsetSeconds;
  const year_month_day date{sys_days(days(localTime / kDay))};
  line.answer = Format("{0:D4}-{1:D2}-{2:D2} {3:D2}:{4:D2}:{5:D2}", static_cast<int>(date.year()),
                       static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()), localTime % kDay / kHour,
                       localTime % kHour / kMinute, localTime % kMinute);
}

// The client words the moment in its device's zone, which is this machine's.
int64_t ParseMoment(const std::string& text) {
  // Fields that the text leaves out stay zero, so a date alone means its midnight.
  std::tm moment = {};
  const int fieldCount = std::sscanf(text.c_str(), "%4d-%2d-%2d %2d:%2d:%2d", &moment.tm_year, &moment.tm_mon,
                                     &moment.tm_mday, &moment.tm_hour, &moment.tm_min, &moment.tm_sec);
  // sscanf returns how many fields it filled. "2024-5-1" fills three and passes, "2024-5" fills
  // two and gets the usage line as its refusal.
  Require(fieldCount >= 3, "settime [YEAR-MONTH-DAY [HOUR:MINUTE:SECOND]]");
  // std::tm counts years from 1900 and months from 0: 2024-05-01 becomes 124 and 4. mktime carries
  // over what is out of range, so month 13 is January of the next year.
  moment.tm_year -= 1900;
  moment.tm_mon -= 1;
  // With -1 mktime finds out by itself whether daylight time applies at that moment. The zero from
  // the initialisation would claim standard time and be an hour off in summer.
  moment.tm_isdst = -1;
  return std::mktime(&moment);
}

void MoveClockTo(Player& player, GmLine& line, int64_t time) {
  // All commands that move the clock pass through here. The lower bound also catches the -1 that
  // mktime returns for a moment it can't express.
  Require(time >= kWeek && time <= INT32_MAX, "the client can't count that far");
  // Skip gets a distance, not a moment. The subtraction is done in 64 bits with a sign, so an
  // earlier time gives a negative distance.
  player.GetServer().Skip(time - player.Now());
  // Reads the clock again after the skip, so the answer states the time that now holds.
  ShowTime(player, line);
}

}  // namespace

void RegisterGmService(Server& server) {
  // Not through Serve: a refused line is undone, and still answered with its reason.
  server.Game().On<net::CSGMReq>([&server](GameSession& session, const net::CSGMReq& request) {
    // The role is null until a login has set it on the session; then the line is answered but not
    // run.
    Role* role = session.State<Login>().role;
    session.Reply(net::CSGMRes{.msg = role ? server.RunGm(*role, request.input) : "no role is logged in"});
  });

  OnGm(server, "help", ListCommands);
  OnGm(server, "additem", AddItem);
  OnGm(server, "clearbag", [](Player& player, GmLine&) { player.Data().BagData.ItemData.clear(); });
  OnGm(server, "setlevel", SetLevel);
  OnGm(server, "addmoney", [](Player& player, GmLine& line) { AddMoney(player, line.Number(0), line.Number(1)); });

  // The console's button for all money sends these; each stands for the nearest currency that this game has.
  using enum CurrencyType;
  const std::pair<const char*, CurrencyType> shortForms[] = {{"addg", CURRENCY_GOLD},
                                                             {"addd", CURRENCY_DIAMOND},
                                                             {"addexp", CURRENCY_EXP},
                                                             {"addbinddiamond", CURRENCY_DIAMOND},
                                                             {"addyin", CURRENCY_SUIJIAOYIN},
                                                             {"addwarmerit", CURRENCY_MERIT},
                                                             {"addexploit", CURRENCY_XIAKE_VALUE},
                                                             {"addpvpmoney", CURRENCY_MERIT},
                                                             {"adddouqi", CURRENCY_XIUWEI},
                                                             {"addcountrymoney", CURRENCY_GOLD},
                                                             {"addguildmoney", CURRENCY_MENPAI_GONGXIAN},
                                                             {"addguildcontribute", CURRENCY_MENPAI_GONGXIAN}};
  // The word already fixes the currency, so the amount is the first argument here and the second
  // one in addmoney. The currency is captured by value because the command runs long after this
  // loop.
  for (const auto& form : shortForms) {
    OnGm(server, form.first,
         [currency = form.second](Player& player, GmLine& line) { AddMoney(player, currency, line.Number(0)); });
  }

  OnGm(server, "seetime", ShowTime);
  OnGm(server, "settime", [](Player& player, GmLine& line) {
    // Without arguments the clock returns to the system's time. Date and time arrive as separate
    // words and are joined again for ParseMoment.
    MoveClockTo(player, line, line.words.empty() ? SystemTime() : ParseMoment(Join(line.words, " ")));
  });
  // Counts from the server's present clock, so repeated commands add up. It moves by full hours,
  // not to the next full one: 10:20 becomes 11:20.
  OnGm(server, "nexthour",
       [](Player& player, GmLine& line) { MoveClockTo(player, line, player.Now() + line.Number(0, 1) * kHour); });
  OnGm(server, "nextday",
       [](Player& player, GmLine& line) { MoveClockTo(player, line, player.Now() + line.Number(0, 1) * kDay); });
}

}  // namespace StandIn
