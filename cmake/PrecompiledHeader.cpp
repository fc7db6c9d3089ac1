// CMake wants a source file in a target that only carries a precompiled header.
