// What the stand-in server keeps and checks, and its answers to the requests that no window sends yet.
#include "Engine/Io/Files.h"
#include "GameBase/CSMsgResult.h"
#include "GameLogic/login/LoginRoad.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/net/ProtoUtil.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/role/PlayerData.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSActLoginReq.h"
#include "GameProto/net/CSActLoginRes.h"
#include "GameProto/net/CSBuyStmaReq.h"
#include "GameProto/net/CSBuyStmaRes.h"
#include "GameProto/net/CSRoleDetailReq.h"
#include "GameProto/net/CSRoleDetailRes.h"
#include "GameProto/net/CSRoleLoginReq.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "GameProto/net/CSRoleModelInfoReq.h"
#include "GameProto/net/CSRoleModelInfoRes.h"
#include "GameProto/net/CSSetPersonalSignReq.h"
#include "GameProto/net/CSSetPersonalSignRes.h"
#include "Support/TempFolder.h"
#include "standin/Login.h"

namespace TzGame {
namespace {

using StandIn::Players;
using StandIn::Refusal;

// Plays the real client against a server in the same process, so a test can send a request as the
// game would and then look straight into the server's stored players.
class StandInServer : public LoginRoad {
 protected:
  // Sends one request and runs the game until its reply is in. Response has to be named by the
  // caller, while Request follows from the argument.
  template <class Response, class Request>
  Response Ask(const Request& request) {
    std::optional<Response> response;
    GameClient::Instance().SendCSMsg(
        ProtoUtil::BuildCSMsg(request), Response::kCmd,
        [&](CSMsgResult, const net::CSPkg* package) { response = package->Body.Get<Response>(); });
    // The callback writes into a local variable by reference, so this function must not return
    // before the callback has run.
    Await(Response::kType.name, [&] { return response.has_value(); });
    return *response;
  }
  Players& StoredPlayers() { return client.Server().State<Players>(); }
};

// The folder is opened before the game is reached, so that the account and role made on the way
// are written there. A second server then reads the same folder, while the first still holds its
// own copy to compare with.
TEST_F(StandInServer, KeepsAccountsAndRolesInAFileWithoutThePassword) {
  const TempFolder folder;
  StoredPlayers().Open(folder.Path());
  ReachGame();
  // The bytes break UTF-8 in three ways: ff never occurs in it, ed a0 80 encodes a surrogate, and
  // c0 80 is an overlong zero. The file must still load below with such a name sent.
  client.Server().Http().Answer(StandIn::HttpRequest::For("/auth?uuid=%ff%ed%a0%80%c0%80"));  // a name that is no UTF-8
  EXPECT_FALSE(Contains(AsText(Files::Read(folder.Path() + "/players.json")), "secret"));

  StandIn::Server restarted({.dataFolder = folder.Path()});
  Players& players = restarted.State<Players>();
  // Only the plain password is barred from the file; what is stored must still tell "secret" from
  // "Secret".
  EXPECT_TRUE(players.FindAccountNamed("ann")->HasPassword("secret"));
  EXPECT_FALSE(players.FindAccountNamed("ann")->HasPassword("Secret"));
  EXPECT_EQ(ToJson(players.Roles().at(0).data), ToJson(StoredPlayers().Roles().at(0).data));
}

// Covers three refusals on the way into the game, in the state where the account is signed in but
// has no role playing yet.
TEST_F(StandInServer, RefusesAWrongLoginKeyAndAnotherAccountsRole) {
  const uint64_t foreignRole = StoredPlayers().AddRole(1, {.BaseData = {.WorldID = kNewWorld}}).Base().RoleID;
  ReachRoleCreation();
  const StandIn::Account& account = *StoredPlayers().FindAccountNamed("ann");
  // All fields but the key are the account's true ones, so the refusal can only be due to the key.
  const net::CSActLoginReq guessed = {
      .Uin = account.uin, .SvrID = kNewWorld, .AuthTime = static_cast<int>(account.authTime), .LoginKey = "guess"};
  EXPECT_EQ(Ask<net::CSActLoginRes>(guessed).Result.Ret, static_cast<int>(Refusal::NotLoggedIn));
  // A role that exists but belongs to someone else gets the same answer as one that does not
  // exist.
  EXPECT_EQ(Ask<net::CSRoleLoginRes>(net::CSRoleLoginReq{foreignRole}).Result.Ret,
            static_cast<int>(Refusal::NoSuchRole));
  // The next test sends this same request after entering the game, and there it is accepted.
  EXPECT_EQ(Ask<net::CSBuyStmaRes>(net::CSBuyStmaReq{}).Result.Ret, static_cast<int>(Refusal::NotLoggedIn));
}

TEST_F(StandInServer, AnswersARolesSmallRequestsAndPushesWhatTheyChange) {
  ReachGame();
  // This refers to the client's own data, so the later reads see what the server has pushed. The
  // two amounts below are copies taken before anything is bought. The loop then buys until the
  // server refuses, and the checks after it fail if not even the first purchase went through.
  const PlayerData& role = *DataCenterSys::Instance().CurPlayerData();
  const uint32_t stamina = role.Stma();
  const uint32_t diamonds = role.Diamond();
  while (Ask<net::CSBuyStmaRes>(net::CSBuyStmaReq{}).Result.Ret == 0) continue;
  EXPECT_LT(role.Diamond(), diamonds);
  EXPECT_GT(role.Stma(), stamina);

  Ask<net::CSSetPersonalSignRes>(net::CSSetPersonalSignReq{"hello"});
  // The signature is checked on both sides: here in the client's data, and next in what the server
  // answers about the role.
  EXPECT_EQ(role.Sign(), "hello");
  EXPECT_EQ(Ask<net::CSRoleDetailRes>(net::CSRoleDetailReq{.RoleID = role.roleid()}).RoleData.BaseData.Sign, "hello");
  EXPECT_EQ(Ask<net::CSRoleModelInfoRes>(net::CSRoleModelInfoReq{role.roleid()}).WeaponID, 1);
  EXPECT_NE(Ask<net::CSRoleModelInfoRes>(net::CSRoleModelInfoReq{1}).Result.Ret, 0);
}

}  // namespace
}  // namespace TzGame
