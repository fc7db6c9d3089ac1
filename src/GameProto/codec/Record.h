// What the generated struct of every message, record and table row needs.
#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "QorProtoBase/List.h"
#include "QorProtoBase/PbError.h"
#include "QorProtoBase/TableSource.h"

struct RecordType;
