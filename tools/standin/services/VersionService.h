// The version service and the asset server:
//   /version        tells an older program to install the new one, and others that an update is due while a published
//                   release differs from their version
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
  std::string program = {};            // the oldest that can use them; empty for that of the server's own content
  Bytes signingKey;                    // the private key for code files; without one they have no signature
};

}  // namespace StandIn
