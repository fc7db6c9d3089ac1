#include "GameLogic/net/ProtoUtil.h"

#include <optional>
#include <unordered_map>

#include "GameLogic/app/DLogger.h"
#include "GameLogic/net/PlainNames.h"
#include "QorProtoBase/PbReadBuf.h"

namespace TzGame::ProtoUtil {
namespace {

uint32_t g_lastEcho = 0;

// Reusing one object a command lets steady traffic get by without allocating.
net::CSPkg& CachedPackage(uint16_t cmdId) {
  static auto& cache = *new std::unordered_map<uint16_t, net::CSPkg>();
  return cache[cmdId];
}

// The command of the package at the cursor. Unpacking a package that is cut off would report success and leave the
// previous message of that command in place, so its length is checked here.
std::optional<uint16_t> CommandOfWholePackage(PbReadBuf bytes, size_t headSize) {
  const size_t available = bytes.getLeftSize();
  net::CSMiniPkgHead head;
  if (head.unpack(bytes) != PbError::PB_NO_ERROR) {
    DLogger::Error("unpack cs msg error, parse cmd failed, left data size: {0}", available);
    return std::nullopt;
  }
  if (head.PkgLen < headSize || head.PkgLen > available) {
    DLogger::Warning("incomplete package, CmdID[{0}], PkgLen[{1}], received[{2}]", head.Cmd, head.PkgLen, available);
    return std::nullopt;
  }
  return head.Cmd;
}

const net::CSPkg* WithPlainNames(net::CSPkg& package) {
  AnyRecord& message = package.Body.Content();
  if (message.Type() != nullptr) MakeNamesPlain(*message.Type(), message.Data());
  return &package;
}

}  // namespace

uint32_t GetNextSequeue() { return ++g_lastEcho; }

const net::CSPkg* UnpackCSMsg(PbReadBuf& bytes) {
  const std::optional<uint16_t> cmdId = CommandOfWholePackage(bytes, net::CSPkgHead::kSize);
  if (!cmdId) return nullptr;

  net::CSPkg& package = CachedPackage(*cmdId);
  if (const PbResult error = package.unpack(bytes)) {
    DLogger::EditorFatal("unpack msg failed, CmdID[{0}], error[{1}]", *cmdId, PbError::getErrorString(error));
    return nullptr;
  }
  return WithPlainNames(package);
}

const net::CSPkg* UnpackCSMiniMsg(PbReadBuf& bytes) {
  const std::optional<uint16_t> cmdId = CommandOfWholePackage(bytes, net::CSMiniPkgHead::kSize);
  if (!cmdId) return nullptr;

  // The short package borrows the cached message for the unpacking.
  net::CSPkg& package = CachedPackage(*cmdId);
  net::CSMiniPkg mini;
  mini.Body = std::move(package.Body);
  const PbResult error = mini.unpack(bytes);
  package.Body = std::move(mini.Body);
  package.Head = {.Magic = mini.Head.Magic, .Cmd = mini.Head.Cmd, .PkgLen = mini.Head.PkgLen};
  return error == PbError::PB_NO_ERROR ? WithPlainNames(package) : nullptr;
}

}  // namespace TzGame::ProtoUtil
