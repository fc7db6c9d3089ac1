/*
 * Turns the bytes of a config table into rows and decides how much of a damaged table is still
 * usable. ReadTable gets the bytes from the family's TableSource, ReadRows checks the head and
 * unpacks the rows one by one into the store, and ReportAndAccept turns the outcome into a log
 * line and a yes or no. ReadRows itself logs nothing, so a caller with bytes of its own can judge
 * the outcome itself.
 */
#include "QorProtoBase/ResBinUtil.h"

#include <algorithm>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace {

using Status = ResBinOutcome::Status;

// The head's count comes from outside, so room is made only for as many rows as the bytes bear out.
size_t NextRoom(const ResFileHead& head, const PbReadBuf& in, size_t rowsRead) {
  // No row has been read yet, so there is no mean size to divide by.
  if (rowsRead == 0) return 1;
  const size_t meanRowSize = (in.getUsedSize() - ResFileHead::kSize) / rowsRead;
  const size_t expected = rowsRead + in.getLeftSize() / meanRowSize;
  // With 100 rows promised, one row of 50 bytes read and 950 bytes left, this gives 1 + 19 = 20.
  // Doubling keeps the number of resizes low when later rows are smaller, and the cap at resnum
  // leaves no spare rows after a full read.
  return std::min<size_t>(head.resnum, std::max(expected, 2 * rowsRead));
}

// A shortage is tested first and wins over the code, since it decides whether the rows before it
// are kept.
ResBinOutcome RowFailure(const ResFileHead& head, const PbReadBuf& in, PbResult code) {
  // That code equals success, so getErrorString can't name it.
  if (in.ranShort()) return {Status::CutShort, head.resnum, "PB_ERR_READ_BUFF_INSUFFIX"};
  return {Status::BadRow, head.resnum, PbError::getErrorString(code)};
}

bool ReportAndAccept(TableSource& source, std::string_view fileName, std::string_view typeName,
                     const ResBinOutcome& outcome) {
  if (outcome.status == Status::Whole) return true;
  if (outcome.status == Status::BadHead) {
    source.Report(TableFault::Error, "读取文件头失败");
    return false;
  }
  // A cut table still counts as read; a row that does not unpack rejects the whole table.
  const bool keepsWholeRows = outcome.status == Status::CutShort;
  source.Report(keepsWholeRows ? TableFault::Error : TableFault::Fatal,
                Format("解析资源容器失败: {0}, 类型:{1}, Ret:{2}", fileName, typeName, outcome.errorName));
  return keepsWholeRows;
}

}  // namespace

PbResult ResFileHead::pack(PbWriteBuf& out) const { return out.write(tag, len, version, resnum, crc32); }

std::string ResBinUtil::MakeStringKey(uint32_t key1, uint32_t key2, uint32_t key3) {
  return Format("{0}_{1}_{2}", key1, key2, key3);
}

std::optional<ResFileHead> ResBinUtil::ParseHead(PbReadBuf& in) {
  if (in.getLeftSize() < ResFileHead::kSize) return std::nullopt;
  ResFileHead head;
  // The order must match pack.
  in.read(head.tag, head.len, head.version, head.resnum, head.crc32);
  if (head.tag != ResFileHead::kTag) return std::nullopt;
  return head;
}

std::string ResBinUtil::FullName(TableFamily family, std::string_view name) {
  return Format("{0}.{1}", family == TableFamily::Client ? "ResDef" : "BattleCore", name);
}

ResBinOutcome ResBinUtil::ReadRows(std::span<const uint8_t> file, RowStore& rows) {
  PbReadBuf in(file);
  const std::optional<ResFileHead> head = ParseHead(in);
  if (!head) return {Status::BadHead, 0, {}};

  for (size_t i = 0; i < head->resnum; ++i) {
    if (i == rows.Count()) rows.Resize(NextRoom(*head, in, i));
    const PbResult code = rows.Unpack(i, in);
    // A row may report success although the bytes ran out, so both are tested.
    if (code != PbError::PB_NO_ERROR || in.ranShort()) {
      // Drops the failed row together with the room made ahead for rows that never came.
      rows.Resize(i);
      return RowFailure(*head, in, code);
    }
  }
  return {Status::Whole, head->resnum, {}};
}

bool ResBinUtil::ReadTable(TableFamily family, std::string_view typeName, RowStore& rows, std::string_view fileName) {
  if (fileName.empty()) fileName = typeName;
  TableSource& source = TableSource::Of(family);
  const std::optional<std::vector<uint8_t>> file = source.Load(fileName);
  // Without a value this ends with no report from here; only an empty file is reported below.
  if (!file) return false;
  if (file->empty()) {
    source.Report(TableFault::Error, Format("加载资源失败: {0}", fileName));
    return false;
  }
  return ReportAndAccept(source, fileName, typeName, ReadRows(*file, rows));
}
