// Where tests find the project's authored and packed content.
#pragma once

#include <string>

namespace TestPaths {

bool IsTranslated();         // AREA=US or INDO chose an English build's content
std::string Source();        // the root of the checkout
std::string Build();         // the build folder; programs lie in its bin/
std::string Content();       // content/ as people author it
std::string PackedTables();  // holds Config/ResBin and Config/ResBin_fp
std::string Package();       // holds game.pak and StreamingAssets

}  // namespace TestPaths
