// The one way to say that something was named and is not there. The game goes on; the viewer prints the report and a
// test that plays the game fails on it. A mere question, such as whether there is a next level, is no miss.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "QorProtoBase/NamedEnum.h"

// A resource is whatever else is loaded by its path; a service is what the stand-in server lacks for a request.
NAMED_ENUM(Missing, int, Sprite, Text, Parameter, Row, Template, Model, Effect, Sound, Node, Resource, Service);

// Warns "missing sprite: it_sword", the first time only. From any thread.
void ReportMissing(Missing kind, std::string_view name);

// The reports since the last call, in their order.
std::vector<std::string> TakeMissingReports();
