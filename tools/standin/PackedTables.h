// The stand-in's own way to the config tables. Beside a client in one process it reads the client's.
#pragma once

namespace StandIn {

void UsePackedTables();

}  // namespace StandIn
