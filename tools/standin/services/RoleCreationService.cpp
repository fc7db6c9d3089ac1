/*
 * Makes new roles, proposes and checks names, and renames roles. CreateRole and CreateVeteran both
 * go through AddRole, which stores a role that has only its identity and then runs hooks to fill
 * it, taking the role out again when they refuse. RegisterRoleCreationService ties BeginRole and
 * MakeWellOff to those hooks, so it has to run before a role is created. The starting values and
 * the name lists come from two data files.
 */
#include "standin/services/RoleCreationService.h"

#include <algorithm>
#include <cctype>
#include <optional>

#include "Engine/Math/Random.h"
#include "GameBase/util/DStringUtil.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/FuncOpenConfig.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/net/CSQueryRandNameReq.h"
#include "GameProto/net/CSQueryRandNameRes.h"
#include "GameProto/net/CSRoleCreateReq.h"
#include "GameProto/net/CSRoleCreateRes.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/net/CSRoleRenameRes.h"
#include "GameProto/rules/RoleNameLength.h"
#include "standin/Login.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/play/Resets.h"
#include "standin/rules/WrittenText.h"

namespace StandIn {
namespace {

constexpr auto kMale = static_cast<uint8_t>(ResDef::RoleBodyType::ROLE_BODY_MALE);
constexpr auto kFemale = static_cast<uint8_t>(ResDef::RoleBodyType::ROLE_BODY_FEMALE);

// The veteran fields come on top of the others: a veteran is first begun as any new role, with
// newRole and newRoleGoods, and then made well off.
struct StartOfRoles {
  net::CSRoleData newRole;
  RewardList newRoleGoods;
  std::string veteranName;
  uint16_t veteranLevel = 1;
  int64_t veteranBalance = 0;
  RewardList veteranGoods;
  STORED(StartOfRoles, newRole, newRoleGoods, veteranName, veteranLevel, veteranBalance, veteranGoods)
};

const DataFile<StartOfRoles> kStartOfRoles("role/start");

struct NamesOfRoles {
  std::vector<std::string> family;
  std::vector<std::string> male;
  std::vector<std::string> female;
  std::vector<std::string> officials;
  STORED(NamesOfRoles, family, male, female, officials)
};

const DataFile<NamesOfRoles> kNames("role/names");

// The list must not be empty, and the index relies on Range leaving out its upper end.
const std::string& AnyOf(const std::vector<std::string>& words) {
  return words[Engine::Random::Range(0, static_cast<int>(words.size()))];
}

// A name that is taken gets a number, which replaces the family's where it would make the whole too long.
std::string ProposeName(Players& players, uint8_t bodyType) {
  // Any body type but the female one draws a male name here; an unknown one is refused only in
  // CheckCreation.
  const std::string& own = AnyOf(bodyType == kFemale ? kNames->female : kNames->male);
  const std::string name = AnyOf(kNames->family) + own;
  if (players.FindRoleNamed(name) == nullptr) return name;
  // The number is the count of roles: with 120 of them a taken name gets "120" at its end. The
  // result is only a proposal, and CheckName judges it when the role is created.
  const std::string number = std::to_string(players.Roles().size());
  const bool fits = ResDef::RoleNameLength(name + number) <= IntParam(ResDef::FuncIdDef::RoleNameMaxLen);
  return (fits ? name : own) + number;
}

// Nobody passes for those who run the game, with "系 统" or "ＧＭ01" either.
bool SoundsOfficial(std::string_view name) {
  // The full-width forms lie at a fixed distance of 0xFEE0 from ASCII: "Ｇ" is 0xFF27 and becomes
  // 0x47, "G". This is done before the sorting below, or such letters would land among the Chinese
  // characters.
  constexpr char32_t kFullWidth = U'！' - U'!';
  constexpr char32_t kFirstChinese = 0x3400;
  std::string chinese;
  std::string latin = " ";
  for (size_t position = 0; position < name.size();) {
    char32_t character = NextCodePoint(name, position);
    if (character >= U'！' && character <= U'～') character -= kFullWidth;
    // Blanks, digits and signs are left out of this text, so "系 统" is collected as "系统" and a
    // blank in the middle hides nothing.
    if (character >= kFirstChinese) AppendUtf8(chinese, character);
    // The range is tested first because std::isalpha is undefined for values that fit no unsigned
    // char.
    const bool isLetter = character < 0x80 && std::isalpha(static_cast<int>(character)) != 0;
    // What is no letter becomes a blank, which parts the words: "ＧＭ01" ends up as " gm " with more
    // blanks behind it.
    latin += isLetter ? static_cast<char>(character) : ' ';
  }
  latin = ToLower(latin) + " ";
  return std::ranges::any_of(kNames->officials, [&](const std::string& word) {
    // Chinese words count wherever they stand, Latin ones only as whole words: a listed "gm" would
    // be found in "GM01" but not in "sigma". The blanks put around the Latin text let a word at
    // either end match as well.
    return Contains(chinese, word) || Contains(latin, " " + ToLower(word) + " ");
  });
}

// Nor for another player: what can't be seen, or told from a plain blank, makes no name of its own.
bool LooksLikeAnother(std::string_view name) {
  constexpr std::string_view kFixedBlank = "\u00A0", kWideBlank = "\u3000";
  // A fixed blank is refused anywhere in the name, a wide one only at the ends, so a wide blank
  // between two words passes this test.
  return HidesSomething(name) || Contains(name, kFixedBlank) || name.starts_with(kWideBlank) ||
         name.ends_with(kWideBlank);
}

// Creation and renaming share this check; an empty result means that the name may be used. The
// first rule broken gives the reason, from shape through length and official sound to names in
// use. A role's own present name counts as taken as well.
std::optional<Reason> CheckName(Players& players, std::string_view name) {
  const bool hasMarkup = name.find_first_of("<>[]") != name.npos;
  const bool hasBlankEnds = Trim(name) != name;
  if (TzGame::DStringUtil::IsBlank(name) || hasBlankEnds || hasMarkup || LooksLikeAnother(name)) {
    return Refusal::NameMalformed;
  }
  const int longest = IntParam(ResDef::FuncIdDef::RoleNameMaxLen);
  if (ResDef::RoleNameLength(name) > longest) return "角色名最多七个汉字，或十四个字母";
  if (SoundsOfficial(name)) return "这个名字像是官方的人，请换一个";
  if (players.FindRoleNamed(name) != nullptr || ComputerRoleIdOf(name) != 0) return Refusal::NameTaken;
  return std::nullopt;
}

std::optional<Reason> CheckCreation(Players& players, const Login& login, const net::CSRoleCreateReq& request) {
  // This has to come first, since the next line reads the account. An account may have one role on
  // each world.
  if (login.account == nullptr) return Refusal::NotLoggedIn;
  if (players.FindRoleOn(login.worldId, login.account->uin) != nullptr) return Refusal::RoleExists;
  if (request.BodyType != kMale && request.BodyType != kFemale) return Refusal::NoBodyType;
  return CheckName(players, request.RoleName);
}

// Who the role is has been settled before.
void BeginRole(Player& player) {
  // A copy, not a reference: the next line overwrites the whole of the role's data, and the
  // identity is put back from here.
  const net::CSRoleBaseData who = player.Base();
  player.Data() = kStartOfRoles->newRole;
  net::CSRoleBaseData& base = player.Base();
  base.RoleID = who.RoleID;
  base.RoleNO = who.RoleNO;
  base.RoleName = who.RoleName;
  base.BodyType = base.Sex = base.HeadSex = static_cast<uint8_t>(who.BodyType);
  base.WorldID = base.BirthWorldID = who.WorldID;
  base.CreateTime = base.LastAddStmaTime = player.Now();
  // The goods come last, because the assignment of newRole above would wipe out whatever had been
  // granted before it.
  player.Grant(kStartOfRoles->newRoleGoods);
}

// His first day begins before he is given anything, so that it takes nothing of it.
void MakeWellOff(Player& player) {
  using ResDef::CurrencyType;
  CatchUp(player);
  net::CSRoleBaseData& base = player.Base();
  base.IsFinGuide = 1;
  base.Level = kStartOfRoles->veteranLevel;
  // Raises the level until every function is open whose level exists in the experience table. With
  // a veteranLevel of 60, functions at 45, 80 and 999 and a table that ends at 100, the level
  // becomes 80.
  for (const ResDef::FuncOpenConfig& function : Table<ResDef::FuncOpenConfig>()) {
    if (Table<ResDef::PlayerExpConfig>().Find(function.OpenLevel) == nullptr) continue;
    base.Level = std::max(base.Level, static_cast<uint16_t>(function.OpenLevel));
  }
  if (const auto* level = Table<ResDef::PlayerExpConfig>().Find(base.Level)) base.Exp = level->Exp / 2;
  for (const ResDef::CurrencyTypeConfig& row : Table<ResDef::CurrencyTypeConfig>()) {
    const CurrencyType type = Currency(row.CurrencyType).type;
    // These four keep what they have; the other currencies in the table are all set to the same
    // balance.
    const bool hasLimit = type == CurrencyType::CURRENCY_EXP || type == CurrencyType::CURRENCY_STMA ||
                          type == CurrencyType::CURRENCY_EXTRA_STMA || type == CurrencyType::CURRENCY_FREERELIVE;
    if (!hasLimit) player.SetBalance(type, kStartOfRoles->veteranBalance);
  }
  // Granted after the balances are set, so that currency among the goods adds to the balance and
  // isn't overwritten by it.
  player.Grant(kStartOfRoles->veteranGoods);
}

// The role is already in Players while the hooks run. Both hooks share one Act, so a veteran whose
// extras are refused isn't left behind as a plain new role. Throws the reason on refusal.
Role& AddRole(Server& server, uint32_t uin, const net::CSRoleBaseData& who, const Hook<Player&>* share = nullptr) {
  Role& role = server.State<Players>().AddRole(uin, {.BaseData = who});
  const std::optional<Reason> refusal = server.Act(role, [&](Player& player) {
    OnNewRole.Run(server, player);
    if (share != nullptr) share->Run(server, player);
  });
  if (!refusal) return role;
  // Takes back the role added above, which holds only as long as no hook adds another role in the
  // meantime.
  server.State<Players>().RemoveNewestRole();
  Refuse(*refusal);
}

// Refusals reach the client the same way whether CheckCreation finds them beforehand or AddRole
// throws them later.
net::CSRoleCreateRes AnswerCreation(Server& server, const Login& login, const net::CSRoleCreateReq& request) {
  if (const auto refusal = CheckCreation(server.State<Players>(), login, request)) {
    return Refused<net::CSRoleCreateRes>(*refusal);
  }
  try {
    const Role& role = CreateRole(server, login.account->uin, login.worldId, request.RoleName, request.BodyType);
    return {.RoleID = role.Base().RoleID, .CreateTime = role.Base().CreateTime, .RoleName = role.Base().RoleName};
  } catch (const Reason& reason) {
    return Refused<net::CSRoleCreateRes>(reason);
  }
}

void Rename(Player& player, const net::CSRoleRenameReq& request) {
  // Refuse throws, so a bad name costs no card. The payment in turn comes before the change, so a
  // refused payment leaves the old name in place.
  if (const auto refusal = CheckName(player.GetServer().State<Players>(), request.RoleName)) Refuse(*refusal);
  player.Pay(Price::Goods(IntParam(ResDef::FuncIdDef::RenameCardItemID), 1));
  player.Base().RoleName = request.RoleName;
  ++player.Base().DailyRoleRenameCount;
  player.Did({"changedLook"});  // of which his name is a part
}

}  // namespace

Role& CreateRole(Server& server, uint32_t uin, int worldId, const std::string& name, uint8_t bodyType) {
  return AddRole(server, uin, {.WorldID = static_cast<uint16_t>(worldId), .RoleName = name, .BodyType = bodyType});
}

Role& CreateVeteran(Server& server, uint32_t uin, int worldId) {
  std::string name = kStartOfRoles->veteranName;
  // The first veteran gets the plain name; a later one on world 3 gets the name with "3" at its
  // end.
  if (server.State<Players>().FindRoleNamed(name) != nullptr) name += std::to_string(worldId);
  return AddRole(server, uin, {.WorldID = static_cast<uint16_t>(worldId), .RoleName = name, .BodyType = kMale},
                 &OnVeteran);
}

void RegisterRoleCreationService(Server& server) {
  Players& players = server.State<Players>();
  // Proposals and creation take the bare session, because there is no role yet at that point;
  // renaming acts on a Player.
  server.Game().On<net::CSQueryRandNameReq>([&players](GameSession& session, const net::CSQueryRandNameReq& request) {
    session.Reply(net::CSQueryRandNameRes{.Name = ProposeName(players, request.BodyType)});
  });
  server.Game().On<net::CSRoleCreateReq>([&server](GameSession& session, const net::CSRoleCreateReq& request) {
    session.Reply(AnswerCreation(server, session.State<Login>(), request));
  });
  Serve<net::CSRoleRenameReq>(server, Rename);
  OnNewRole(server, BeginRole);
  OnVeteran(server, MakeWellOff);
  OnNewDay(server, [](Player& player) { player.Base().DailyRoleRenameCount = 0; });
}

}  // namespace StandIn
