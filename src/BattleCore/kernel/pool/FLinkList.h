// A doubly linked list whose items carry their own links; it owns nothing.
#pragma once

namespace BattleCore {

template <class T>
struct FLinkNode {
  T* m_next = nullptr;
  T* m_prev = nullptr;
};

template <class T>
struct FLinkList {
  // The node's links must be clear.
  void AddTail(T* node) {
    (m_tail ? m_tail->m_next : m_head) = node;
    node->m_prev = m_tail;
    m_tail = node;
  }

  void InsertBefore(T* node, T* successor) {
    node->m_next = successor;
    node->m_prev = successor->m_prev;
    (successor->m_prev ? successor->m_prev->m_next : m_head) = node;
    successor->m_prev = node;
  }

  // Also unlinks a node from a run that was cut off this list earlier; head and tail then stay as they are.
  void Remove(T* node) {
    if (node->m_prev) node->m_prev->m_next = node->m_next;
    if (node->m_next) node->m_next->m_prev = node->m_prev;
    if (m_head == node) m_head = node->m_next;
    if (m_tail == node) m_tail = node->m_prev;
    node->m_next = nullptr;
    node->m_prev = nullptr;
  }

  // The nodes keep their links.
  void Clear() {
    m_head = nullptr;
    m_tail = nullptr;
  }

  T* m_head = nullptr;
  T* m_tail = nullptr;
};

}  // namespace BattleCore
