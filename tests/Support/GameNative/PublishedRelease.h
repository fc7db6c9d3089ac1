// An update for the version service to offer.
#pragma once

#include <map>
#include <string>

#include "standin/services/VersionService.h"

// The resources of a package with these files changed or added, as the version "next", which no build has.
StandIn::Release PublishedRelease(const std::string& packagePath, const std::map<std::string, std::string>& files);
