// What the welfare only points to: the players' group, a web game, and a survey that is rewarded for the visit. Both
// pages lie below /pages.
#include "GameProto/net/AccountActivityMessages.h"
#include "standin/Players.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

struct WelfareNotices {
  std::string group;
  net::CSQuestionnaireCfg survey;  // without its address
  std::string mailTitle;
  std::string mailText;
  RewardList surveyRewards;
  STORED(WelfareNotices, group, survey, mailTitle, mailText, surveyRewards)
};

const DataFile<WelfareNotices> kNotices("welfare/notices");

constexpr auto kSurveyActivity = ResDef::ActivityType::ACTIVITY_TYPE_QUESTIONNAIRE;

constexpr const char* kRiddlePath = "/pages/riddles.html";

// The client writes the role and its world behind the address: ...?who=12345;7.
constexpr const char* kSurveyPath = "/pages/survey.html";

// Takes the role from the "who" of the survey's address and mails the reward. A text that is no
// number, or a role that is not found, ends it quietly, and the visitor gets the page all the
// same.
void RewardVisitor(Server& server, const std::string& visitor) {
  // "12345;7" is cut at position 5 and gives 12345. Without a semicolon find returns npos, and
  // substr then takes the whole text.
  const auto roleId = ParseNumber<uint64_t>(visitor.substr(0, visitor.find(';')));
  Role* role = roleId ? server.State<Players>().FindRole(*roleId) : nullptr;
  if (role == nullptr) return;
  // The visit comes over HTTP with no Player at hand, so Act provides one for the role.
  server.Act(*role, [](Player& player) {
    // One reward for each player, and just while the round is open. IsAward is set before the mail
    // goes out, so opening the page again brings no second mail.
    if (!RoundOf(player, kSurveyActivity).isOpen || player.Synced<net::CSQuestionnaireData>().IsAward != 0) return;
    player.Synced<net::CSQuestionnaireData>().IsAward = 1;
    SendMail(player,
             {.title = kNotices->mailTitle, .content = kNotices->mailText, .attachment = kNotices->surveyRewards});
  });
}

}  // namespace

void RegisterWelfareNoticeService(Server& server) {
  HttpServer& http = server.Http();
  http.Route(kRiddlePath, [](const HttpRequest&) { return HttpResponse::Page("riddles.html"); });
  // The lambdas here hold the server and its HttpServer by reference, so both must live as long as
  // the handlers do.
  http.Route(kSurveyPath, [&server](const HttpRequest& request) {
    RewardVisitor(server, request.Query("who"));
    return HttpResponse::Page("survey.html");
  });

  Sync<net::CSNotifyH5GameCfg>(
      server, [&http](const Player&) { return net::CSNotifyH5GameCfg{.Url = http.Address() + kRiddlePath}; });
  Sync<net::CSQuestionnaireCfg>(server, [&http](const Player&) {
    // A copy that gets its address when it is sent, since the address is known from the running
    // HTTP server and not from the data file.
    net::CSQuestionnaireCfg survey = kNotices->survey;
    survey.Url = http.Address() + kSurveyPath + "?who=";
    return survey;
  });
  // No function builds this message: its state is kept for the player, and RewardVisitor changes
  // it through Synced.
  Sync<net::CSQuestionnaireData>(server);

  Sync<net::CSNotifyJoinGroupActCfg>(server,
                                     [](const Player&) { return net::CSNotifyJoinGroupActCfg{kNotices->group}; });
  Sync<net::CSNotifyJoinGroupActData>(server);
  // Records the click and sends no answer; a further click sets the same 1 again.
  Serve<net::CSJoinGroupActClickReq>(
      server, [](Player& player, const auto&) { player.Synced<net::CSNotifyJoinGroupActData>().IsClick = 1; });
}

}  // namespace StandIn
