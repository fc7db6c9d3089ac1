// Callbacks that can be found again, and lists of them.
//
//   Delegate<void(int)> a = Bind<&Bag::OnChange>(this);  // equal to every other Bind of this method and object
//   Delegate<void(int)> b = Bind<&OnChange>();           // a free or static function
//   Delegate<void(int)> c = [](int) {};                  // equal to its own copies only
//   Delegate<void(int)> d(this, [this](int) {});         // the same, and skipped once `this` is gone
#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "QorProtoBase/Ref.h"

template <auto Method, class T>
struct BoundMethod {
  T* object;
};

// An object that derives from RefTarget is held weakly; any other must outlive the delegate.
template <auto Method, class T>
BoundMethod<Method, T> Bind(T* object) {
  return {object};
}

template <auto Function>
BoundMethod<Function, void> Bind() {
  return {nullptr};
}

// Its address names a method. Function addresses can't: linkers fold identical functions.
template <auto Method>
inline char g_methodIdentity;

// Not std::make_shared, which compiles a control block of its own for every lambda in the program.
std::shared_ptr<void> ShareClosure(void* closure, void (*destroy)(void*));

template <class F>
void DeleteClosure(void* closure) {
  delete static_cast<F*>(closure);
}

template <class Signature>
class Delegate;

template <class Result, class... Args>
class Delegate<Result(Args...)> {
  template <class F>
  static constexpr bool kIsClosure =
      !std::is_same_v<std::decay_t<F>, Delegate> && std::is_invocable_r_v<Result, std::decay_t<F>&, Args...>;

 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}

  template <auto Method, class T>
  requires(std::is_void_v<T> ? std::is_invocable_v<decltype(Method), Args...>
                             : std::is_invocable_v<decltype(Method), T*, Args...>)
  Delegate(BoundMethod<Method, T> bound)
      : m_object(const_cast<std::remove_const_t<T>*>(bound.object)),
        m_call(&CallMethod<Method, T>),
        m_method(&g_methodIdentity<Method>),
        m_life(Lifeline::Endless()) {
    if constexpr (std::is_base_of_v<RefTarget, T>) m_life = bound.object->Life();
  }

  template <class F>
  requires kIsClosure<F>
  Delegate(F&& closure) : Delegate(Lifeline::Endless(), std::forward<F>(closure)) {}

  template <class F>
  requires kIsClosure<F>
  Delegate(const RefTarget* owner, F&& closure) : Delegate(owner->Life(), std::forward<F>(closure)) {}

  template <class F>
  requires kIsClosure<F>
  Delegate(Lifeline life, F&& closure)
      : m_closure(ShareClosure(new std::decay_t<F>(std::forward<F>(closure)), &DeleteClosure<std::decay_t<F>>)),
        m_object(m_closure.get()),
        m_call(&CallClosure<std::decay_t<F>>),
        m_life(life) {}

  // Moving copies, so that no delegate is ever left pointing at a closure that it does not hold.
  Delegate(const Delegate&) = default;
  Delegate& operator=(const Delegate&) = default;

  // False when it is empty or its target is gone.
  explicit operator bool() const { return m_life.IsAlive(); }

  // Without a living target it does nothing and answers the default value.
  Result operator()(Args... args) const {
    if (!m_life.IsAlive()) return Result();
    const std::shared_ptr<void> keptDuringCall = m_closure;
    return m_call(m_object, std::forward<Args>(args)...);
  }

  bool operator==(const Delegate& other) const {
    return m_object == other.m_object && m_method == other.m_method && m_life == other.m_life;
  }

 private:
  template <auto Method, class T>
  static Result CallMethod([[maybe_unused]] void* object, Args... args) {
    if constexpr (std::is_void_v<T>) {
      return static_cast<Result>(Method(std::forward<Args>(args)...));
    } else {
      return static_cast<Result>(std::invoke(Method, static_cast<T*>(object), std::forward<Args>(args)...));
    }
  }

  template <class F>
  static Result CallClosure(void* closure, Args... args) {
    return static_cast<Result>((*static_cast<F*>(closure))(std::forward<Args>(args)...));
  }

  std::shared_ptr<void> m_closure;
  void* m_object = nullptr;
  Result (*m_call)(void*, Args...) = nullptr;
  const char* m_method = nullptr;
  Lifeline m_life;
};

template <class Signature>
class Multicast;

// Calls in order of adding, duplicates too. A raise walks a snapshot: a listener removed during it is still called,
// one added is not, and one whose target is gone is skipped.
template <class... Args>
class Multicast<void(Args...)> {
 public:
  using Listener = Delegate<void(Args...)>;

  void Add(const Listener& listener) {
    if (!listener) return;
    Listeners& listeners = Writable();
    std::erase_if(listeners, [](const Listener& other) { return !other; });
    listeners.push_back(listener);
  }

  // Takes out the last equal one.
  bool Remove(const Listener& listener) {
    const std::ptrdiff_t index = LastIndexOf(listener);
    if (index < 0) return false;
    Listeners& listeners = Writable();
    listeners.erase(listeners.begin() + index);
    return true;
  }

  void operator+=(const Listener& listener) { Add(listener); }
  void operator-=(const Listener& listener) { Remove(listener); }
  void Clear() { m_listeners.reset(); }
  bool Contains(const Listener& listener) const { return LastIndexOf(listener) >= 0; }
  size_t Count() const { return m_listeners ? m_listeners->size() : 0; }
  bool Empty() const { return Count() == 0; }

  void operator()(Args... args) const {
    const std::shared_ptr<const Listeners> snapshot = m_listeners;
    if (!snapshot) return;
    for (const Listener& listener : *snapshot) listener(args...);
  }

 private:
  using Listeners = std::vector<Listener>;

  std::ptrdiff_t LastIndexOf(const Listener& listener) const {
    std::ptrdiff_t index = static_cast<std::ptrdiff_t>(Count()) - 1;
    while (index >= 0 && !((*m_listeners)[index] == listener)) --index;
    return index;
  }

  // A list that a raise is walking is left to it.
  Listeners& Writable() {
    if (!m_listeners) {
      m_listeners = std::make_shared<Listeners>();
    } else if (m_listeners.use_count() > 1) {
      m_listeners = std::make_shared<Listeners>(*m_listeners);
    }
    return *m_listeners;
  }

  std::shared_ptr<Listeners> m_listeners;
};
