#include "startup/ServiceRegistration.h"

#include <gmock/gmock.h>

#include "GameBase/services/DCrashTrace.h"
#include "GameBase/services/DFileUtil.h"
#include "GameBase/services/DGameClientFactory.h"
#include "GameBase/services/DHttpRequest.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DPhotoGallery.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DQorAdLib.h"
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DQorShareLib.h"
#include "GameBase/services/DResources.h"
#include "GameBase/services/DScriptOnlyCaller.h"
#include "GameBase/services/DUIUitl.h"
#include "GameBase/services/DVoiceIm.h"
#include "GameBase/services/DWebView.h"
#include "GameNative/net/NetClientUtil.h"
#include "GameNative/update/QorLibUtil.h"
#include "QorProtoBase/BLogger.h"
#include "Support/startup/RunningClient.h"

namespace TzGame {
namespace {

using Names = std::vector<std::string>;

// Fills every slot with an empty pointer that notes its name at the moment in which it is replaced.
class SlotWatch {
 public:
  SlotWatch() {
    Watch("CrashTrace", DCrashTrace::RegistImp);
    Watch("FileUtil", DFileUtil::RegistImp);
    Watch("GameClientFactory", DGameClientFactory::RegistImp);
    Watch("HttpRequest", DHttpRequest::RegistImp);
    Watch("Json", DJson::RegistImp);
    Watch("NetClientNativeCallback", NetClientUtil::SetNativeCallBack);
    Watch("PhotoGallery", DPhotoGallery::RegistImp);
    Watch("Platform", DPlatform::RegistImp);
    Watch("QorAdLib", DQorAdLib::RegistImp);
    Watch("QorLib", DQorLib::RegistImp);
    Watch("QorLibNative", QorLibUtil::SetQorLib);
    Watch("QorShareLib", DQorShareLib::RegistImp);
    Watch("Resources", DResources::RegistImp);
    Watch("ScriptOnlyCaller", DScriptOnlyCaller::RegistImp);
    Watch("UIUtil", DUIUitl::RegistImp);
    Watch("VoiceIm", DVoiceIm::RegistImp);
    Watch("WebView", DWebView::RegistImp);
  }

  const Names& Registered() const { return *m_registered; }

 private:
  template <class Interface>
  void Watch(const char* name, void (*setSlot)(std::shared_ptr<Interface>)) {
    setSlot({nullptr, [name, registered = m_registered](Interface*) { registered->push_back(name); }});
  }

  std::shared_ptr<Names> m_registered = std::make_shared<Names>();
};

TEST(ServiceRegistration, TheStartupSceneFillsTheSlotsInTheirOrder) {
  RunningClient client;
  const SlotWatch slots;
  client.Launch();
  EXPECT_EQ(slots.Registered(),
            (Names{"QorLibNative", "QorLib", "WebView", "PhotoGallery", "QorAdLib", "QorShareLib",
                   "NetClientNativeCallback", "Resources", "HttpRequest", "Json", "Platform", "GameClientFactory",
                   "ScriptOnlyCaller", "UIUtil", "FileUtil", "CrashTrace", "VoiceIm"}));
  EXPECT_TRUE(BLogger::IsEnabled(BLogLevel::DEBUG));
}

TEST(ServiceRegistration, ASecondCallRegistersNothingAndLeavesTheLoggerAlone) {
  QorNativeMgr::Init();
  BaseLibMgr::InitLib();
  BLogger::SetLevel(static_cast<uint32_t>(BLogLevel::FATAL));

  const SlotWatch slots;
  QorNativeMgr::Init();
  BaseLibMgr::InitLib();
  EXPECT_THAT(slots.Registered(), testing::IsEmpty());
  EXPECT_FALSE(BLogger::IsEnabled(BLogLevel::DEBUG));
}

}  // namespace
}  // namespace TzGame
