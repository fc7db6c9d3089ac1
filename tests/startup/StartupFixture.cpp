#include "StartupFixture.h"

#include "Engine/Io/Folders.h"
#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/Inspection.h"
#include "Engine/Ui/Text.h"
#include "Support/GameNative/PublishedRelease.h"
#include "startup/ServiceRegistration.h"
#include "startup/services/PlatformImp.h"

using namespace TzGame;

namespace {

class AndroidPlatform : public PlatformImp {
  bool IsPcPlatform() override { return false; }
  bool IsPcOrEditorPlatform() override { return false; }
  bool IsAndroidPlatform() override { return true; }
};

}  // namespace

void StartupFixture::Publish(const Contents& files) {
  StandIn::Release& release = m_client.Server().State<StandIn::Release>();
  release.files = PublishedRelease(Folders::Current().dataPath, files).files;
}

void StartupFixture::AnswerVersionCheck(const std::string& reply) {
  m_client.Server().Http().Route("/version", [reply](const auto&) { return StandIn::HttpResponse{reply}; });
}

std::shared_ptr<ScriptedObject> StartupFixture::PretendAndroid() {
  m_host = ScriptedHost::Install();
  const auto library = m_host->Activity()->AnswerObject("GetQorLib");
  library->Answer("GetDataDir", Folders::Current().persistentData);
  library->Answer("GetPackageID", 7);
  library->Answer("GetArchName", std::string("arm64"));
  library->AnswerObject("GetDeviceMgr")->Answer("GetStorageFreeSpaceSize", int64_t{1});
  BaseLibMgr::InitLib();
  DPlatform::RegistImp(std::make_shared<AndroidPlatform>());
  return library;
}

SceneObject& StartupFixture::Screen() { return Canvas::Roots().at(0)->Object(); }

std::string StartupFixture::TextAt(std::string_view path) {
  return Ref<SceneObject>(Screen().Find(path))->Get<Text>()->GetText();
}

std::string StartupFixture::AwaitDialog(std::string_view name) {
  const auto isOpen = [&] {
    const SceneObject* dialog = Canvas::Roots().empty() ? nullptr : Screen().Find(name);
    return dialog && dialog->IsActive();
  };
  if (!m_client.RunUntil(isOpen, 5)) return "";
  EXPECT_THAT(FindLayoutFaults(Screen()), testing::IsEmpty());
  return TextAt(std::string(name) + "/Content");
}

void StartupFixture::Press(std::string_view path) { EXPECT_EQ(Tap(Screen(), path), ""); }

std::string StartupFixture::Installed(const std::string& name) const {
  return m_client.Folder().Read("data/StreamingAssets/ab/" + name);
}

int StartupFixture::RequestsFor(const std::string& path) {
  const std::vector<std::string>& requested = m_client.Server().Http().Requested();
  return static_cast<int>(std::count(requested.begin(), requested.end(), path));
}
