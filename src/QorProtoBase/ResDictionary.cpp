/*
 * Words the log lines for repeated and missing keys of an index and sends them to the TableSource
 * of its family. A repeated single key is an EditorFatal with its row number, a repeated pair only
 * a warning; misses are errors and give the table's full name, such as "ResDef.GoodsConfig".
 */
#include "QorProtoBase/ResDictionary.h"

#include "QorProtoBase/Format.h"

void ResIndexReporter::RepeatedKey(size_t rowNumber, const std::string& key) const {
  TableSource::Of(m_family).Report(TableFault::EditorFatal,
                                   Format("配置表: {0} 第{1}行 有重复键值: {2} ", m_table, rowNumber, key));
}

void ResIndexReporter::RepeatedKeys(const std::string& key1, const std::string& key2) const {
  TableSource::Of(m_family).Report(TableFault::Warning, Format("配置表: {0} 重复键值: {1}, {2}", m_table, key1, key2));
}

void ResIndexReporter::MissingKey(const std::string& key) const {
  TableSource::Of(m_family).Report(
      TableFault::Error, Format("get config {0} failed, key: {1}!", ResBinUtil::FullName(m_family, m_table), key));
}

void ResIndexReporter::MissingKeys(const std::string& key1, const std::string& key2) const {
  TableSource::Of(m_family).Report(TableFault::Error, Format("get config {0} failed, key1: {1}, key2: {2}!",
                                                             ResBinUtil::FullName(m_family, m_table), key1, key2));
}
