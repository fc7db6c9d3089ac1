// Requests that are sent in turn, each until it is refused, and the ids to fill them with.
#pragma once

#include <concepts>
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "Balance/Habits.h"
#include "GameProto/Table.h"

namespace StandIn {

using Ids = std::vector<int64_t>;

// A request's field of whatever type.
struct Number {
  template <std::integral T>
  operator T() const {
    return static_cast<T>(value);
  }
  int64_t value = 0;
};

template <class Row, class T>
Ids All(T Row::* id) {
  std::set<int64_t> ids;
  for (const Row& row : Table<Row>()) ids.insert(static_cast<int64_t>(row.*id));
  return {ids.begin(), ids.end()};
}

template <class List, class Entry, class T>
Ids Of(const List& list, T Entry::* id) {
  Ids ids;
  for (const Entry& entry : list) ids.push_back(static_cast<int64_t>(entry.*id));
  return ids;
}

// All that any star of theirs can be raised with.
template <class Star>
Ids Materials(const auto& listOf) {
  std::set<int64_t> ids;
  for (const Star& star : Table<Star>()) {
    for (const auto& material : listOf(star)) ids.insert(material.ItemID);
  }
  ids.erase(0);
  return {ids.begin(), ids.end()};
}

inline Ids UpTo(int64_t last) {
  Ids ids;
  for (int64_t id = 1; id <= last; ++id) ids.push_back(id);
  return ids;
}

class Tries {
 public:
  explicit Tries(ServedRole& role) : m_role(role) {}

  // What is added from now on counts as this.
  Tries& CountAs(std::string name) {
    m_name = std::move(name);
    return *this;
  }

  // Requests whose fields take all values that are given, in all combinations.
  template <class Request>
  Tries& Add(const Ids& first = {0}, const Ids& second = {0}, const Ids& third = {0}) {
    for (const int64_t a : first) {
      for (const int64_t b : second) {
        for (const int64_t c : third) AddOne(Make<Request>({a}, {b}, {c}));
      }
    }
    return *this;
  }

  template <class Request>
  Tries& AddOne(const Request& request) {
    m_tries.push_back({m_name, [request](ServedRole& role) { return role.Refusal(request); }});
    return *this;
  }

  // Sends each in turn, again and again until it is refused.
  Spent Run() {
    constexpr int kMostSteps = 500;
    Spent spent;
    for (int step = 0; step < kMostSteps && !m_tries.empty(); ++step) {
      std::erase_if(m_tries, [&](const Try& one) {
        const std::string refusal = one.send(m_role);
        ++(refusal.empty() ? spent.raised[one.name] : spent.refusals[one.name][refusal]);
        return !refusal.empty();
      });
    }
    return spent;
  }

 private:
  struct Try {
    std::string name;
    std::function<std::string(ServedRole&)> send;  // gives the refusal
  };

  template <class Request>
  static Request Make(Number a, Number b, Number c) {
    if constexpr (requires { Request{a, b, c}; }) {
      return Request{a, b, c};
    } else if constexpr (requires { Request{a, b}; }) {
      return Request{a, b};
    } else if constexpr (requires { Request{a}; }) {
      return Request{a};
    } else {
      return {};
    }
  }

  ServedRole& m_role;
  std::string m_name;
  std::vector<Try> m_tries;
};

}  // namespace StandIn
