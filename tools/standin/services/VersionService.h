// The version service and the asset server:
//   /version        says that an update is due while a published release differs from the client's version
//   /assets/NAME    the release's index files as they are, its other files as 7z archives, and NAME.sig
#pragma once

#include <map>
#include <string>

#include "QorProtoBase/Text.h"

namespace StandIn {

// Set it through server.State<Release>(). Without files, every client is up to date.
struct Release {
  // Takes the bundle folder of a package that the build has made. Throws GameError.
  static Release FromPackage(const std::string& packagePath);

  std::map<std::string, Bytes> files;  // a whole bundle folder, "root.bytes" included
  Bytes signingKey;                    // the private key for code files; without one they have no signature
};

}  // namespace StandIn
