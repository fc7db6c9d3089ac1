#include <gmock/gmock.h>

#include <thread>

#include "Engine/Frame/MainQueue.h"
#include "Engine/Host/Application.h"
#include "Engine/Host/ScriptedHost.h"

namespace Engine {
namespace {

using testing::ElementsAre;

TEST(HostBridge, CallsByNameGiveTypedResults) {
  EXPECT_EQ(HostBridge::FindClass("Sdk"), nullptr);
  const auto host = ScriptedHost::Install();
  host->Class("Sdk")->Answer("Login", 1);
  // An answer without a value reads as an empty string.
  host->Class("Sdk")->Answer("Name");
  const HostHandle sdk = HostBridge::FindClass("Sdk");

  EXPECT_EQ(sdk->CallStatic<int>("Login", {"guest", 2.5f}), 1);
  EXPECT_THAT(host->Class("Sdk")->CallsOf("Login"), ElementsAre(HostArguments{std::string("guest"), 2.5f}));
  EXPECT_EQ(sdk->CallStatic<std::string>("Name"), "");
  // A number asked for as a string is an error, not converted, and so is a method without an
  // answer.
  EXPECT_THROW(sdk->CallStatic<std::string>("Login"), HostError);
  EXPECT_THROW(sdk->Call("Unknown"), HostError);
}

TEST(HostBridge, MessagesFromAnyThreadArriveOnTheMainThread) {
  std::vector<std::string> received;
  HostBridge::Listen("Listener", [&](const std::string& method, const std::string& text) {
    // The listener signs off inside its own callback, so the call must survive its removal. The
    // second message, already queued, then finds nobody.
    HostBridge::StopListening("Listener");
    received.push_back(method + ":" + text);
  });
  std::thread([] {
    HostBridge::PostMessage("Nobody", "OnLogin", "lost");
    HostBridge::PostMessage("Listener", "OnLogin", "first");
    HostBridge::PostMessage("Listener", "OnLogin", "after signing off");
  }).join();
  EXPECT_TRUE(received.empty());

  MainQueue::Drain();

  EXPECT_THAT(received, ElementsAre("OnLogin:first"));
}

TEST(Application, OpensOnlyWebAndStoreAddresses) {
  std::vector<std::string> opened;
  Application::SetUrlOpener([&](const std::string& url) { opened.push_back(url); });
  // The scheme is compared without regard to case, and the address is passed on unchanged.
  for (const char* url : {"HTTPS://help.example/", "market://details?id=1", "file:///bin/sh", "--option", ""}) {
    Application::OpenUrl(url);
  }
  EXPECT_THAT(opened, ElementsAre("HTTPS://help.example/", "market://details?id=1"));
}

}  // namespace
}  // namespace Engine
