// The host's share sheet.
#pragma once

#include <memory>

#include "GameBase/services/DQorShareLib.h"
#include "QorProtoBase/Singleton.h"
#include "startup/host/HostHelper.h"

namespace TzGame {

class QorShareLib : public HostHelper, public Singleton<QorShareLib> {
 public:
  QorShareLib()
      : HostHelper({"com.qorwin.share.QorShareHelper", "_TzGame.QorShareLib", "Parse Share Call back failed"}) {}

  // Replaces the callback of an earlier Init. Null is allowed, and results are then dropped.
  void Init(std::shared_ptr<ShareCallbackInterface> callback);
  void ShowShare(const std::string& param);

 private:
  void OnResult(const Result& result) override;

  // Empty until Init; shared, so it lives at least until the next Init replaces it.
  std::shared_ptr<ShareCallbackInterface> m_callback;
};

}  // namespace TzGame
