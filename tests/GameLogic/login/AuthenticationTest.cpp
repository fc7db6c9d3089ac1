#include "Engine/Frame/Frame.h"
#include "Engine/Io/Preferences.h"
#include "Engine/Ui/InputField.h"
#include "GameBase/services/SDKCallback.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/LoginRoad.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameLogic/login/LoginSys.h"
#include "GameProto/texts/LoginTexts.h"
#include "standin/Players.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::Pair;

using Authentication = LoginRoad;

// The general text for a result without one of its own, with the code filled in. It serves the
// service's codes as well as the client's negative ones.
std::string Failure(int code) { return TextConfigMgr::Instance().GetText(TextDefine::ID_ERR_ACC_NOT_DEFINE, code); }

TEST_F(Authentication, OnlyTheRightPasswordSignsInAndIsRemembered) {
  // The space and the ampersand only survive a correctly encoded query. Cut off at the ampersand,
  // the password would be "a b", which is the wrong one tried first.
  client.Server().State<StandIn::Players>().AddAccount("ann", "a b&c");
  ReachLoginScreen();
  const auto& remembered = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  SignIn("ann", "a b");
  AwaitTip(Failure(1));
  EXPECT_FALSE(Auth().IsAuthSuccess());
  EXPECT_EQ(remembered.User(), "");
  SignIn("ann", "a b&c");
  Await("the account", [] { return Auth().IsAuthSuccess(); });
  EXPECT_EQ(remembered.Password(), "a b&c");
  EXPECT_FALSE(IsShown(kLogin, "SwitchActFrame"));
}

TEST_F(Authentication, WhoGivesNoNameIsTheGuestWhateverThePasswordSays) {
  ReachLoginScreen();
  for (const char* password : {"secret", ""}) {
    SignIn("", password);
    Await("the account", [] { return Auth().IsAuthSuccess(); });
    EXPECT_EQ(client.Server().State<StandIn::Players>().FindAccount(Auth().CurrAuthAccount()->uin)->name, "");
    // Logging out brings the panel back for the next round.
    Auth().OnLogoutSuccess();
  }
}

TEST_F(Authentication, WhoTypesAnotherNameHasNothingOfThePasswordBefore) {
  const auto& remembered = ClientSaveData::Instance().GetSaveData<QuickAuthSaveData>();
  const auto tapInto = [this](const char* field) {
    Tap(kLogin, field);
    return Engine::InputField::Focused();
  };
  const auto password = [] { return TextAt(kLogin, "SwitchActFrame/m_inputPwd/Text"); };
  ReachLoginScreen();
  SignIn("ann", "secret");
  Await("the account", [] { return Auth().IsAuthSuccess(); });
  Auth().OnLogoutSuccess();
  // Makes "anne" of the stored "ann", so the stored password no longer belongs to the name and is
  // emptied. Removing the letter restores the name and with it the six masked characters.
  tapInto("SwitchActFrame/m_inputUser")->Type("e");
  EXPECT_EQ(password(), "");
  Engine::InputField::Focused()->PressKey(Engine::Key::Backspace);
  EXPECT_EQ(password(), "******") << "it was a slip";

  Engine::InputField::Focused()->Type("abe");
  tapInto("SwitchActFrame/m_inputPwd")->Type("secret");
  // The name was "annabe" when the password was typed. A password entered by hand is not the
  // stored one, so completing the name to "annabel" must leave it alone.
  tapInto("SwitchActFrame/m_inputUser")->Type("l");
  Tap(kLogin, "SwitchActFrame/m_btnLogin");
  Await("the account", [] { return Auth().IsAuthSuccess(); });
  EXPECT_EQ(remembered.User(), "annabel");
  EXPECT_EQ(remembered.Password(), "secret") << "both accounts may have the same";
}

TEST_F(Authentication, WhosePasswordAnInputMethodHasChangedIsToldBeforeHeSignsInWithoutOne) {
  ReachLoginScreen();
  Type(kLogin, "SwitchActFrame/m_inputUser", "ann");
  Tap(kLogin, "SwitchActFrame/m_inputPwd");
  // Composed characters bypass plain typing. The field drops them, which could leave an empty
  // password; the player has to learn this before any request goes out.
  Engine::InputField::Focused()->Compose("密码");
  Engine::InputField::Focused()->Unfocus();
  AwaitWindow(kDialog);
  EXPECT_EQ(DialogText(), Text(TextDefine::ID_LABEL_LOGIN_PASSWORD_DROPPED));
  EXPECT_EQ(RequestsOf("/auth"), 0);
}

TEST_F(Authentication, EveryBadReplyShowsItsTextAndKeepsKeyAndPasswordOutOfTheLog) {
  ReachLoginScreen();
  // The key contains an escaped quote and a comma, so masking that stops at the first of either
  // would leave KEY in the log. The closing brace is left to the cases.
  const std::string fields = R"({"ret": 0, "info": "", "uin": 1, "authtime": 2, "loginkey": "se\"cret,KEY")";
  const std::string complete = fields + R"(, "channelname": "c", "channeltype": 1)";
  // The code tells how far reading got: without info -2, without uin and authtime -3, without
  // channelname -4, without channeltype -5. The optional createtime and regionid may be absent,
  // but a wrong kind gives -2 again. Text that is not complete JSON gets a tip of another form.
  const std::pair<std::string, std::string> cases[] = {
      {fields, "auth login failed, Ret:-2"},
      {R"({"loginkey": "cut off KEY)", "auth login failed, Ret:-2"},
      {"<p>Sign in to the network to reach /auth?uuid=ann&passwd=KEY</p>", "auth login failed, Ret:-2"},
      {"", "auth login failed, Ret:-2"},
      {R"({"ret": 0})", Failure(-2)},
      {R"({"ret": 0, "info": "", "loginkey": "KEY"})", Failure(-3)},
      {fields + "}", Failure(-4)},
      {fields + R"(, "channelname": "c"})", Failure(-5)},
      {complete + R"(, "createtime": "soon"})", Failure(-2)},
      {complete + R"(, "regionid": "north"})", Failure(-2)},
      {R"({"ret": 6, "info": ""})", Text(TextDefine::ID_ERR_ACC_FORBIDDEN)},
      {R"({"ret": 7, "info": 0})", Text(TextDefine::ID_ERR_ACC_BIND_FAILED_ALREADYHAVE)},
      {R"({"ret": 9, "info": ""})", Text(TextDefine::ID_ERR_ACC_WX_TOKEN_EXPIRE)},
  };
  for (const auto& [reply, tip] : cases) {
    SCOPED_TRACE(reply);
    Answer("/auth", reply);
    SignIn("ann", "secret");
    AwaitTip(tip);
    EXPECT_FALSE(Auth().IsAuthSuccess());
    EXPECT_EQ(host->messages.back(), "23:");
  }
  EXPECT_EQ(log->Count("KEY"), 0);
  // Proves that the replies are logged with the key masked, so the zero above does not come from
  // logging nothing.
  EXPECT_GT(log->Count(R"("loginkey": ***, "channelname")"), 0);
}

TEST_F(Authentication, AnUnreachableServiceSaysSoAndKeepsTheEarlierAccount) {
  ReachStartButton();
  // Replaced only after the first sign-in, so that there is an earlier account to keep.
  client.Server().Http().Route("/auth", [](const auto&) { return StandIn::HttpResponse::Status(503); });
  Auth().RequestAuth("bob", "secret");
  AwaitTip(Text(TextDefine::ID_TIPS_AUTH_ERROR) + "[NetworkError]");
  EXPECT_TRUE(Auth().IsAuthSuccess());
  EXPECT_TRUE(IsShown(kLogin, "SwitchActFrame"));

  client.RunFor(4.5);
  EXPECT_EQ(RequestsOf("/notice"), 2);
  EXPECT_FALSE(IsShown(kLogin, "Notify")) << "the announcement covers the account panel";
}

TEST_F(Authentication, AStoredAccountSignsInByItselfAndAClearPasswordGetsProtected) {
  client.Server().State<StandIn::Players>().AddAccount("ann", "secret");
  const std::string key = ClientSaveData::GetDataKey<QuickAuthSaveData>();
  Preferences::SetString(key, R"({"uuid": "ann", "pwd": "secret"})");
  ReachLoginScreen();
  Await("the account", [] { return Auth().IsAuthSuccess(); });
  // Reads the stored values anew, so the check sees what was really saved. The name stays legible;
  // the password must not.
  Preferences::Reload();
  EXPECT_THAT(Preferences::GetString(key), HasSubstr("ann"));
  EXPECT_THAT(Preferences::GetString(key), Not(HasSubstr("secret")));
}

TEST_F(Authentication, AnSdkResultIsPassedOnAndABadOneIsReportedWithoutItsValues) {
  // Has to precede ReachLoginScreen, which registers the host.
  host->isSdk = true;
  std::map<std::string, std::string> query;
  client.Server().Http().Route("/auth", [&](const StandIn::HttpRequest& request) {
    query = request.query;
    return StandIn::HttpResponse{R"({"ret": 8, "info": ""})"};
  });
  ReachLoginScreen();
  // No JSON, an object without a token, and a value of the wrong kind. The log may name the keys
  // of the last one, but not repeat its values.
  for (const char* bad : {"TOKEN", "{}", R"({"token": "TOKEN", "age": 3})"}) SDKCallback::OnLoginSuccess(bad);
  EXPECT_EQ(log->Count("解析SDKauth失败"), 3);
  EXPECT_EQ(log->Count("keys[token,age]"), 1);
  EXPECT_EQ(log->Count("TOKEN"), 0);
  EXPECT_FALSE(IsOpen("WaitingUI"));

  SDKCallback::OnLoginSuccess(R"({"token": "a&b"})");
  AwaitTip(Text(TextDefine::ID_ERR_ACC_GUEST_NOT_FOUND));
  // The map is sorted by key, so the order is fixed. The token must arrive whole despite its
  // ampersand.
  EXPECT_THAT(query, ElementsAre(Pair("channel_type", ""), Pair("device_id", ""), Pair("qorgame_uuid", ""),
                                 Pair("statistics_name", ""), Pair("token", "a&b")));
  client.RunFor(0.5);
  EXPECT_FALSE(IsShown(kLogin, "SwitchActFrame"));
}

TEST_F(Authentication, TheDirectoryIsRefreshedOnlyWhileAnAccountWaits) {
  ReachStartButton();
  LoginSys::Instance().StartCheckSvrTimer();  // as a second authentication does
  Frame::Step(121);
  client.RunFor(0.2);
  // One request from the start and one from the timer. If the second start had added a timer
  // instead of replacing the first, there would be three.
  EXPECT_EQ(RequestsOf("/directory"), 2);

  SDKCallback::PlatformToGameLogout();
  client.RunFor(0.6);
  EXPECT_FALSE(Auth().IsAuthSuccess() || IsShown(kLogin, "m_btnSelectSrv"));
  EXPECT_TRUE(IsShown(kLogin, "SwitchActFrame"));
  // The same step that caused a refresh before must cause none after the logout.
  Frame::Step(121);
  client.RunFor(0.2);
  EXPECT_EQ(RequestsOf("/directory"), 2);
}

}  // namespace
}  // namespace TzGame
