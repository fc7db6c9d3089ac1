// A file of content/standin, read at its first use. T is anything that Stored.h can read.
//
//   const DataFile<net::CSNotifyAdConfig> kAdverts("shop/adverts");    // at the head of a service's file
//   kAdverts->AdTypeConfigList
//
// The name "*/calendar" joins the arrays of all folders' calendar.json, so that features add to one list.
// The build reads them all (standin --check), and stops at a mistake and at a file that nobody declares.
#pragma once

#include "standin/play/Stored.h"

namespace StandIn {

class DataFileBase {
 public:
  DataFileBase(const DataFileBase&) = delete;

  // One line for each mistake in content/standin.
  static std::vector<std::string> CheckAll();

 protected:
  explicit DataFileBase(const char* name);
  ~DataFileBase() = default;

  // Throws GameError, which names file and field.
  void Load() const;

 private:
  bool Covers(std::string_view path) const;
  virtual void Read(const JsonValue& json) const = 0;

  const char* m_name;
  mutable bool m_isLoaded = false;
};

template <class T>
class DataFile final : public DataFileBase {
 public:
  explicit DataFile(const char* name) : DataFileBase(name) {}

  const T& operator*() const {
    Load();
    return m_value;
  }
  const T* operator->() const { return &**this; }

 private:
  void Read(const JsonValue& json) const override { Stored::Read(json, m_value, UnknownKeys::Refuse); }

  mutable T m_value{};
};

}  // namespace StandIn
