/*
 * Collects packed rows back to back and puts a head with their byte length and count in front.
 */
#include "GameProto/codec/TableWriter.h"

#include <algorithm>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/ResBinUtil.h"

// The check comes before anything is stored, so a row that fails leaves the earlier rows and the
// count as they were.
void TableWriter::KeepRow(PbResult packed) {
  if (packed != PbError::PB_NO_ERROR) {
    throw GameError(Format("row {0} does not pack: {1}", m_rowCount + 1, PbError::getErrorString(packed)));
  }
  const std::span<const uint8_t> bytes = m_row.getUsedBytes();
  m_rows.insert(m_rows.end(), bytes.begin(), bytes.end());
  ++m_rowCount;
}

Bytes TableWriter::File() const {
  Bytes file(ResFileHead::kSize + m_rows.size());
  PbWriteBuf out(file);
  ResFileHead{.len = static_cast<uint32_t>(m_rows.size()), .resnum = m_rowCount}.pack(out);
  std::copy(m_rows.begin(), m_rows.end(), file.begin() + ResFileHead::kSize);
  return file;
}
