/*
 * Gathers independent helpers: checking network replies, destroying and layering scene objects,
 * weighted drawing, and a start-up check of the working directory. They keep no state of their
 * own. CheckHaveError and CheckValidClient also tell the player what is wrong, so calling them has
 * visible effects beyond the result.
 */
#include "GameLogic/app/QorUtil.h"

#include <numeric>

#include "Engine/Io/Folders.h"
#include "Engine/Math/Random.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/CSMsgResult.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/BuildSettings.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/IConfirmUI.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "GameProto/codec/RecordType.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame::QorUtil {
namespace {

void ReportNetworkError(std::string_view messageName, std::string_view logPattern) {
  const std::string text = Tr(TextDefine::ID_LABEL_NETWORK_ERROR);
  Tip(Format("{0}{1}", text, messageName));
  DLogger::Error(logPattern, Format("net.{0}", messageName));
}

// Drive letters from M on are mapped network drives.
bool IsNetworkShare(std::string_view folder) {
  const std::string drive = ToUpper(folder.substr(0, 1));
  const std::string shareHost = BuildSettings::Text("RefusedShareAddress");
  // A path like \\host\folder begins with a backslash, which sorts after Z, so only the host test
  // can match it. An empty setting turns that test off. An empty folder matches neither test.
  return (drive >= "M" && drive <= "Z") || (!shareHost.empty() && Contains(folder, shareHost));
}

}  // namespace

// A time-out meets both conditions, and shows its tip twice.
bool CheckHaveError(CSMsgResult result, const net::CSPkg* package, const RecordType& messageType) {
  if (package == nullptr) ReportNetworkError(messageType.name, "package {0} null!");
  if (result != CSMsgResult::NoError) ReportNetworkError(messageType.name, "package {0} error!");
  return package == nullptr || result != CSMsgResult::NoError;
}

void SafeDestroy(Engine::SceneObject* object, Detach detach) {
  if (object == nullptr) return;
  if (detach == Detach::Yes) object->SetParent(nullptr, Engine::Keep::World);
  DResources::DestroyObject(object);
}

void SetLayer(Engine::SceneObject* object, int layer, int childLayer) {
  if (object == nullptr) return;
  object->SetLayer(layer);
  // A childLayer of 0 means "same as the parent": with 5 and 8 the object gets 5 and its children
  // 8, with 5 and 0 the children get 5 too.
  for (Engine::SceneObject* child : object->Children()) SetLayer(child, childLayer != 0 ? childLayer : layer);
}

std::vector<size_t> RandomIndices(std::vector<uint32_t> weights, uint32_t count, PutBack putBack) {
  std::vector<size_t> drawn;
  while (drawn.size() < count) {
    const auto total = static_cast<int>(std::accumulate(weights.begin(), weights.end(), 0u));
    // Ends early once no weight is left, so the result can be shorter than `count`. The sum has to
    // fit an int.
    if (total <= 0) break;

    auto rest = static_cast<uint32_t>(Engine::Random::Range(0, total));
    // Walks the weights until `rest` falls inside one. With weights 2, 0, 3 and a rest of 3, the
    // first leaves 1, the zero takes nothing, and index 2 is drawn. A rest below the total keeps
    // the walk inside the vector.
    size_t index = 0;
    while (rest >= weights[index]) rest -= weights[index++];
    drawn.push_back(index);
    // Zeroed rather than removed, so that later draws still return positions in the caller's list.
    if (putBack == PutBack::No) weights[index] = 0;
  }
  return drawn;
}

bool CheckValidClient() {
  if (!QorPlatform::IsPcOrEditorPlatform() || !IsNetworkShare(Engine::Folders::Current().workingDirectory)) return true;

  ButtonTipTitleConfirmUIParam notice;
  notice.m_title = "Notify";
  notice.m_content = StartupText(ID_STARTUP_ON_NETWORK_SHARE);
  // Both buttons get the same text and the same action, so either of them quits the game.
  for (const int button : {1, 0})
    notice.SetButtonInfo(button, StartupText(ID_STARTUP_CONFIRM), "", Bind<&QorPlatform::QuitGame>());
  notice.m_closeButton = ButtonTipTitleConfirmUIParam::kConfirmButton;
  IConfirmUI::ShowTipTitleConfirmUI(notice);
  return false;
}

}  // namespace TzGame::QorUtil
