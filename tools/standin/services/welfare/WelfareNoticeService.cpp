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
constexpr const char* kRiddlePage = R"(<!DOCTYPE html>
<html><head><meta charset="utf-8"><title>江湖灯谜会</title></head><body>
<h3>【江湖灯谜会】</h3>
<p>长街灯火初上，老掌柜在檐下挂了六盏灯，灯上各有一谜。答不出也不打紧，谜底就在文末。</p><br>
<p>一、出门在外，从不骑马，却日行千里。</p>
<p>二、一身是铁，偏怕一根丝线。</p>
<p>三、越洗越脏，不洗反倒有人喝。</p>
<p>四、剑客有它不显眼，没它握不住。</p>
<p>五、白日里挂着，夜里才睁眼。</p>
<p>六、你有我有，旁人喊得比自己多。</p><br>
<h3>【谜底】</h3>
<p>一、云。二、绣花针。三、水。四、剑柄。五、灯笼。六、名字。</p>
</body></html>)";

// The client writes the role and its world behind the address: ...?who=12345;7.
constexpr const char* kSurveyPath = "/pages/survey.html";
constexpr const char* kSurveyPage = R"(<!DOCTYPE html>
<html><head><meta charset="utf-8"><title>江湖问卷</title></head><body>
<p>少侠一路辛苦。茶已备好，坐下聊几句？</p><br>
<p>一、初入江湖，你最先爱上的是哪一门武学？</p>
<p>二、险关之中，哪一位对手最叫你难忘？</p>
<p>三、若能添一位同行的伙伴，你盼他是何模样？</p><br>
<p>心里有了答案，便算答过了。谢礼已托驿站送去，请查收信件。</p>
</body></html>)";

void RewardVisitor(Server& server, const std::string& visitor) {
  const auto roleId = ParseNumber<uint64_t>(visitor.substr(0, visitor.find(';')));
  Role* role = roleId ? server.State<Players>().FindRole(*roleId) : nullptr;
  if (role == nullptr) return;
  server.Act(*role, [](Player& player) {
    if (!RoundOf(player, kSurveyActivity).isOpen || player.Synced<net::CSQuestionnaireData>().IsAward != 0) return;
    player.Synced<net::CSQuestionnaireData>().IsAward = 1;
    SendMail(player,
             {.title = kNotices->mailTitle, .content = kNotices->mailText, .attachment = kNotices->surveyRewards});
  });
}

}  // namespace

void RegisterWelfareNoticeService(Server& server) {
  HttpServer& http = server.Http();
  http.Route(kRiddlePath, [](const HttpRequest&) { return HttpResponse{kRiddlePage}; });
  http.Route(kSurveyPath, [&server](const HttpRequest& request) {
    RewardVisitor(server, request.Query("who"));
    return HttpResponse{kSurveyPage};
  });

  Sync<net::CSNotifyH5GameCfg>(
      server, [&http](const Player&) { return net::CSNotifyH5GameCfg{.Url = http.Address() + kRiddlePath}; });
  Sync<net::CSQuestionnaireCfg>(server, [&http](const Player&) {
    net::CSQuestionnaireCfg survey = kNotices->survey;
    survey.Url = http.Address() + kSurveyPath + "?who=";
    return survey;
  });
  Sync<net::CSQuestionnaireData>(server);

  Sync<net::CSNotifyJoinGroupActCfg>(server,
                                     [](const Player&) { return net::CSNotifyJoinGroupActCfg{kNotices->group}; });
  Sync<net::CSNotifyJoinGroupActData>(server);
  Serve<net::CSJoinGroupActClickReq>(
      server, [](Player& player, const auto&) { player.Synced<net::CSNotifyJoinGroupActData>().IsClick = 1; });
}

}  // namespace StandIn
