/*
 * Ties a type-erased closure to the function that deletes its type.
 */
#include "QorProtoBase/Delegate.h"

std::shared_ptr<void> ShareClosure(void* closure, void (*destroy)(void*)) { return {closure, destroy}; }
