// Makes request packages and turns received bytes into messages.
#pragma once

#include <cstdint>
#include <utility>

#include "GameProto/net/CSPkg.h"

namespace TzGame::ProtoUtil {

// The next echo number: 1 at first, and 0 again after the largest.
uint32_t GetNextSequeue();

// A package of the message's command, with a fresh echo number.
template <class Message>
net::CSPkg BuildCSMsg(Message message) {
  net::CSPkg package(std::move(message));
  package.Head.Echo = GetNextSequeue();
  return package;
}

// Null when the bytes are no whole package. There is one package object a command, which the next one overwrites.
const net::CSPkg* UnpackCSMsg(PbReadBuf& bytes);
// A short package comes with the head of a full one, echo 0, so that handlers see one type.
const net::CSPkg* UnpackCSMiniMsg(PbReadBuf& bytes);

}  // namespace TzGame::ProtoUtil
