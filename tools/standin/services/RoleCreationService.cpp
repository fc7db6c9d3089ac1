#include "standin/services/RoleCreationService.h"

#include <optional>

#include "Engine/Math/Random.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSQueryRandNameReq.h"
#include "GameProto/net/CSQueryRandNameRes.h"
#include "GameProto/net/CSRoleCreateReq.h"
#include "GameProto/net/CSRoleCreateRes.h"
#include "GameProto/net/CSRoleRenameReq.h"
#include "GameProto/net/CSRoleRenameRes.h"
#include "standin/Login.h"

namespace StandIn {
namespace {

constexpr auto kMale = static_cast<uint8_t>(ResDef::RoleBodyType::ROLE_BODY_MALE);
constexpr auto kFemale = static_cast<uint8_t>(ResDef::RoleBodyType::ROLE_BODY_FEMALE);

// It fits the sample tables. The guide counts as passed, since the client has none yet.
constexpr std::string_view kNewRole = R"({
  "BaseData": {"Head": 1, "Level": 1, "FightVal": 520, "Diamond": 300, "Gold": 5000, "Stma": 61, "FreeRelive": 1,
               "IsFinGuide": 1},
  "BagData": {"IsAll": 1},
  "EquipData": {"IsOpen": 1, "EquipList": [{"ItemGID": 1, "ItemID": 1, "StackCnt": 1, "ItemType": "ITEM_EQUIP",
                                            "Detail": {"EquipDetail": {"Level": 1, "Quality": 1}}}]},
  "LevelData": {"UnlockList": [{"ChapterType": "CHAPTER_TYPE_NORMAL", "Difficult": "DifficultNormal", "ChapterID": 1}]},
  "AttrData": {"MaxHP": 1000, "MaxMP": 100, "Damage": 60, "CritAtkRatio": 0.05, "CritAtkMulti": 2, "MoveSpeed": 3,
               "AttackSpeed": 0.5, "MagicPoisonRatio": 1, "MagicThunderRatio": 1, "MagicFireRatio": 1,
               "MagicIceRatio": 1}
})";

constexpr std::string_view kFamilyNames[] = {"云", "叶", "沈",   "萧",   "陆",   "顾",
                                             "楚", "洛", "慕容", "司空", "南宫", "上官"};
constexpr std::string_view kMaleNames[] = {"长风", "惊鸿", "孤舟", "问天", "青锋",
                                           "远山", "逐流", "听松", "无尘", "子墨"};
constexpr std::string_view kFemaleNames[] = {"清霜", "若水", "晚晴", "挽月", "紫烟",
                                             "听雪", "疏影", "采薇", "凝露", "初荷"};

std::string_view AnyOf(std::span<const std::string_view> words) {
  return words[Engine::Random::Range(0, static_cast<int>(words.size()))];
}

// A name that is taken gets a number.
std::string ProposeName(Players& players, uint8_t bodyType) {
  const std::string name =
      std::string(AnyOf(kFamilyNames)).append(AnyOf(bodyType == kFemale ? kFemaleNames : kMaleNames));
  return players.FindRoleNamed(name) ? name + std::to_string(players.Roles().size()) : name;
}

std::optional<Refusal> CheckName(Players& players, std::string_view name) {
  if (name.empty() || Trim(name) != name) return Refusal::NameMalformed;
  if (players.FindRoleNamed(name) != nullptr) return Refusal::NameTaken;
  return std::nullopt;
}

std::optional<Refusal> CheckCreation(Players& players, const Login& login, const net::CSRoleCreateReq& request) {
  if (login.account == nullptr) return Refusal::NotLoggedIn;
  if (players.FindRoleOn(login.worldId, login.account->uin) != nullptr) return Refusal::RoleExists;
  if (request.BodyType != kMale && request.BodyType != kFemale) return Refusal::NoBodyType;
  return CheckName(players, request.RoleName);
}

net::CSRoleCreateRes CreateRole(Players& players, const Login& login, const net::CSRoleCreateReq& request) {
  if (const auto refusal = CheckCreation(players, login, request)) return Refused<net::CSRoleCreateRes>(*refusal);

  auto data = FromJsonText<net::CSRoleData>(kNewRole);
  net::CSRoleBaseData& base = data.BaseData;
  base.RoleName = request.RoleName;
  base.BodyType = base.Sex = base.HeadSex = request.BodyType;
  base.WorldID = base.BirthWorldID = static_cast<uint16_t>(login.worldId);
  base.CreateTime = base.LastAddStmaTime = Now();

  const net::CSRoleBaseData& stored = players.AddRole(login.account->uin, std::move(data)).Base();
  return {.RoleID = stored.RoleID, .CreateTime = stored.CreateTime, .RoleName = stored.RoleName};
}

net::CSRoleRenameRes Rename(Players& players, GameSession& session, Role& role, const net::CSRoleRenameReq& request) {
  if (const auto refusal = CheckName(players, request.RoleName)) return Refused<net::CSRoleRenameRes>(*refusal);
  role.Base().RoleName = request.RoleName;
  ++role.Base().DailyRoleRenameCount;
  PushBaseData(session, role);
  return {};
}

}  // namespace

void RegisterRoleCreationService(Server& server) {
  Players& players = server.State<Players>();
  server.Game().On<net::CSQueryRandNameReq>([&players](GameSession& session, const net::CSQueryRandNameReq& request) {
    session.Reply(net::CSQueryRandNameRes{.Name = ProposeName(players, request.BodyType)});
  });
  server.Game().On<net::CSRoleCreateReq>([&players](GameSession& session, const net::CSRoleCreateReq& request) {
    session.Reply(CreateRole(players, session.State<Login>(), request));
  });
  OnRole<net::CSRoleRenameReq>(server, std::bind_front(Rename, std::ref(players)));
}

}  // namespace StandIn
