#include "standin/PackedTables.h"

#include "Engine/Io/Files.h"
#include "QorProtoBase/FallbackTables.h"
#include "QorProtoBase/Format.h"
#include "standin/BuildSettings.h"

namespace StandIn {

void UsePackedTables() {
  SetFallbackTables([](TableFamily family, std::string_view name) {
    const char* folder = family == TableFamily::Client ? "ResBin" : "ResBin_fp";
    return Engine::Files::TryRead(Format("{0}/Config/{1}/{2}.bytes", PackedTableFolder(), folder, name))
        .value_or(Engine::Bytes());
  });
}

}  // namespace StandIn
