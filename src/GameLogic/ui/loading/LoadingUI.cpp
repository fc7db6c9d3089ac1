#include "GameLogic/ui/loading/LoadingUI.h"

#include "GameNative/pictures/UIReleaseTextureHelper.h"

namespace TzGame {
namespace {

constexpr float kStartDelaySeconds = 0.2f;
constexpr float kCloseDelaySeconds = 0.1f;

}  // namespace

void LoadingUI::Init(const Delegate<void()>& load) {
  m_loadAction = load;
  if (load && GameTimer::IsNull(m_loadTimer)) {
    m_loadTimer = Scope().After(kStartDelaySeconds, Bind<&LoadingUI::StartDoLoad>(this));
  }
  using namespace UIReleaseTextureHelper;
  m_goScenery.show(!SetReleaseLogo(m_imgLoading, LOADING_TEXTURE_NAME, Size::Unchanged));
}

void LoadingUI::FinishLoad() { Scope().After(kCloseDelaySeconds, Bind<&UIWindow::Close>(this)); }

// The timer goes first, so that the work can ask for a further step.
void LoadingUI::StartDoLoad() {
  GameTimerMgr::Instance().DestroyTimer(m_loadTimer);
  m_loadAction();
}

}  // namespace TzGame
