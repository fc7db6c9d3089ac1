// Fills the service registry. Each group registers once a process; later calls do nothing.
#pragma once

namespace TzGame {

namespace QorNativeMgr {

// The services of the host application.
void Init();

}  // namespace QorNativeMgr

namespace BaseLibMgr {

// The base logger's sink and all other services.
void InitLib();
// For tools that look at content without playing: the logger and plain loading only. It runs at every call.
void InitLibForEditorNotRun();

}  // namespace BaseLibMgr
}  // namespace TzGame
