/*
 * Creates the concrete services and puts each into the slot through which the rest of the program
 * reaches it. QorNativeMgr::Init fills the slots that belong to the host, BaseLibMgr::InitLib the
 * logger and the general services. Each of the two has its own flag, so the start-up scene and the
 * game scene can both call them.
 */
#include "startup/ServiceRegistration.h"

#include <utility>

#include "Engine/Host/HostBridge.h"
#include "GameBase/EngineLogHandler.h"
#include "GameBase/json/JsonImp.h"
#include "GameBase/services/DResources.h"
#include "GameNative/net/NetClientUtil.h"
#include "startup/host/QorLibNative.h"
#include "startup/host/TextWebView.h"
#include "startup/resources/EditorNotRunResourcesImp.h"
#include "startup/resources/FileUtilImp.h"
#include "startup/resources/ResourcesImp.h"
#include "startup/services/ActorRenderUtilImp.h"
#include "startup/services/CrashTraceImp.h"
#include "startup/services/GameClientFactoryImp.h"
#include "startup/services/HitScaleCurveUtilImp.h"
#include "startup/services/HttpRequestImp.h"
#include "startup/services/PhotoGalleryImp.h"
#include "startup/services/PlatformImp.h"
#include "startup/services/ScriptBehaviourImp.h"
#include "startup/services/ScriptOnlyCallerImp.h"
#include "startup/services/SkelAnimImp.h"
#include "startup/services/UIUtilImp.h"
#include "startup/services/VoiceImImp.h"

namespace TzGame {
namespace {

class NetClientNativeCallback : public INetClientNativeCallback {
 public:
  std::string GetIpV6Host(const std::string& host, int port) override {
    // The port travels as text, because that is what the library's call is given.
    return QorLib::GetIpV6Host(host, std::to_string(port));
  }
};

void InitLogger() {
  BLogger::SetLogHandler(std::make_shared<EngineLogHandler>());
  BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::ALL));
}

}  // namespace

void QorNativeMgr::Init() {
  static bool inited = false;
  // exchange sets the flag and returns its old value: false lets the first call go on, true ends
  // each later one.
  if (std::exchange(inited, true)) return;
  // One object serves several slots, which share its ownership, so whatever state it has is common
  // to all of them.
  const auto library = std::make_shared<QorLibNative>();
  QorLibUtil::SetQorLib(library);
  DQorLib::RegistImp(library);
  // Without a host, TextWebView takes the slot. The cast gives both branches of the conditional
  // one common type.
  DWebView::RegistImp(HostBridge::HasHost() ? std::shared_ptr<IWebView>(library) : std::make_shared<TextWebView>());
  DPhotoGallery::RegistImp(std::make_shared<PhotoGalleryImp>());
  DQorAdLib::RegistImp(library);
  DQorShareLib::RegistImp(library);
  NetClientUtil::SetNativeCallBack(std::make_shared<NetClientNativeCallback>());
}

void BaseLibMgr::InitLib() {
  static bool inited = false;
  if (std::exchange(inited, true)) return;
  // Comes first, so that anything logged while the services below are built already has a handler.
  InitLogger();
  DResources::RegistImp(std::make_shared<ResourcesImp>());
  DActorRenderUtil::RegistImp(std::make_shared<ActorRenderUtilImp>());
  DPostEffectDriver::RegistImp(std::make_shared<PostEffectDriverImp>());
  DHttpRequest::RegistImp(std::make_shared<HttpRequestImp>());
  DJson::RegistImp(std::make_shared<JsonImp>());
  DPlatform::RegistImp(std::make_shared<PlatformImp>());
  GameClientFactoryImp::Instance();  // takes its slot itself
  DScriptBehaviour::RegistImp(std::make_shared<ScriptBehaviourImp>());
  DHitScaleCurveUtil::RegistImp(std::make_shared<HitScaleCurveUtilImp>());
  DSkelAnim::RegistImp(std::make_shared<SkelAnimImp>());
  DScriptOnlyCaller::RegistImp(std::make_shared<ScriptOnlyCallerImp>());
  DUIUitl::RegistImp(std::make_shared<UIUtilImp>());
  DFileUtil::RegistImp(std::make_shared<FileUtilImp>());
  DCrashTrace::RegistImp(std::make_shared<CrashTraceImp>());
  DVoiceIm::RegistImp(std::make_shared<VoiceImImp>());
}

void BaseLibMgr::InitLibForEditorNotRun() {
  // This path neither reads nor sets InitLib's flag, so a first InitLib after it still registers
  // the full set of services.
  InitLogger();
  DResources::RegistImp(std::make_shared<EditorNotRunResourcesImp>());
}

}  // namespace TzGame
