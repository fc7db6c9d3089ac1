/*
 * Throws for List's bad write index, keeping message formatting out of the template.
 */
#include "QorProtoBase/List.h"

#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

void ThrowListIndexError(size_t index, size_t size) {
  throw GameError(Format("index {0} is outside a list of {1} elements", index, size));
}
