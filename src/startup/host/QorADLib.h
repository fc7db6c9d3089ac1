// The host's rewarded video adverts.
#pragma once

#include <memory>

#include "GameBase/services/DQorAdLib.h"
#include "QorProtoBase/Singleton.h"
#include "startup/host/HostHelper.h"

namespace TzGame {

// Requests return nothing about their outcome; it comes later through OnResult, so Init has to run
// first to set up the listener and the callback.
class QorADLib : public HostHelper, public Singleton<QorADLib> {
 public:
  QorADLib() : HostHelper({"com.qorwin.ad.QorADHelper", "_TzGame.QorADLib", "Parse Ad Call back failed"}) {}

  void Init(std::shared_ptr<ADCallbackInterface> callback);
  void ShowVideoAD(const std::string& param);
  void LoadAdReadyEvent(const std::string& param);

 private:
  void OnResult(const Result& result) override;

  // When Init was given none, OnResult drops the results.
  std::shared_ptr<ADCallbackInterface> m_callback;
};

}  // namespace TzGame
