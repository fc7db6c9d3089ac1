// Gives the client's table reader its files and its log.
#pragma once

namespace TzGame {

// Tables come from the resources at "Config/ResBin/<name>"; a desktop player first looks among its streaming files.
// A source that a tool or a test has installed stays.
void InstallClientTables();

}  // namespace TzGame
