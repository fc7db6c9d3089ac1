#include "QorProtoBase/ResBinUtil.h"

#include <algorithm>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/PbWriteBuf.h"

PbResult ResFileHead::pack(PbWriteBuf& out) const { return out.write(tag, len, version, resnum, crc32); }

std::string ResBinUtil::MakeStringKey(uint32_t key1, uint32_t key2, uint32_t key3) {
  return Format("{0}_{1}_{2}", key1, key2, key3);
}

std::optional<ResFileHead> ResBinUtil::ParseHead(PbReadBuf& in) {
  if (in.getLeftSize() < ResFileHead::kSize) return std::nullopt;
  ResFileHead head;
  in.read(head.tag, head.len, head.version, head.resnum, head.crc32);
  if (head.tag != ResFileHead::kTag) return std::nullopt;
  return head;
}

std::string ResBinUtil::FullName(TableFamily family, std::string_view name) {
  return Format("{0}.{1}", family == TableFamily::Client ? "ResDef" : "BattleCore", name);
}

// The head's count comes from outside, so it counts only as far as the bytes bear it out.
size_t ResBinUtil::EstimateRowCount(const ResFileHead& head, const PbReadBuf& afterFirstRow) {
  const size_t firstRowSize = afterFirstRow.getUsedSize() - ResFileHead::kSize;
  return std::min<size_t>(head.resnum, 1 + afterFirstRow.getLeftSize() / firstRowSize);
}

ResBinOutcome ResBinUtil::RowFailure(const ResFileHead& head, const PbReadBuf& in, PbResult code) {
  // That code equals success, so getErrorString can't name it.
  if (in.ranShort()) return {ResBinOutcome::Status::CutShort, head.resnum, "PB_ERR_READ_BUFF_INSUFFIX"};
  return {ResBinOutcome::Status::BadRow, head.resnum, PbError::getErrorString(code)};
}

std::optional<std::vector<uint8_t>> ResBinUtil::LoadFile(TableSource& source, std::string_view name) {
  std::optional<std::vector<uint8_t>> file = source.Load(name);
  if (file && file->empty()) {
    source.Report(TableFault::Error, Format("加载资源失败: {0}", name));
    return std::nullopt;
  }
  return file;
}

bool ResBinUtil::ReportAndAccept(TableSource& source, std::string_view name, const ResBinOutcome& outcome) {
  using Status = ResBinOutcome::Status;
  if (outcome.status == Status::Whole) return true;
  if (outcome.status == Status::BadHead) {
    source.Report(TableFault::Error, "读取文件头失败");
    return false;
  }
  const bool keepsWholeRows = outcome.status == Status::CutShort;
  source.Report(keepsWholeRows ? TableFault::Error : TableFault::Fatal,
                Format("解析资源容器失败: {0}, 类型:{1}, Ret:{2}", name, name, outcome.errorName));
  return keepsWholeRows;
}
