#include "QorProtoBase/Missing.h"

#include <cstdio>
#include <mutex>
#include <set>
#include <utility>

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Text.h"

namespace {

// Some names come from a server, which could send new ones without end.
constexpr size_t kMostReports = 1000;

struct Reports {
  std::mutex mutex;
  std::set<std::string> made;
  std::vector<std::string> untaken;
};

// Never destroyed: a thread may still report while the program ends.
Reports& TheReports() {
  static Reports& reports = *new Reports;
  return reports;
}

bool NoteIfNew(const std::string& report) {
  Reports& reports = TheReports();
  const std::lock_guard lock(reports.mutex);
  if (reports.made.size() == kMostReports || !reports.made.insert(report).second) return false;
  reports.untaken.push_back(report);
  return true;
}

}  // namespace

void ReportMissing(Missing kind, std::string_view name) {
  const std::string report = Format("missing {0}: {1}", ToLower(EnumName(kind)), name);
  if (!NoteIfNew(report)) return;
  if (BLogger::IsEnabled(BLogLevel::WARNING)) return BLogger::Warning("{0}", report);
  std::fprintf(stderr, "%s\n", report.c_str());  // tools and the stand-in server have no logger
}

std::vector<std::string> TakeMissingReports() {
  const std::lock_guard lock(TheReports().mutex);
  return std::exchange(TheReports().untaken, {});
}
