// The steps from which the generated pack and unpack functions are put together.
//
// `maxTextSize` is one number for texts and nothing for every other element.
#pragma once

#include <cstddef>
#include <string>

#include "GameProto/codec/RecordType.h"
#include "QorProtoBase/List.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace Codec {

// The extra size argument selects this overload over the template below. Both must be declared
// above PackEach, because argument-dependent lookup would not search this namespace for the
// element types.
inline PbResult Pack(PbWriteBuf& out, const std::string& text, size_t maxTextSize) {
  return out.writeString(text, maxTextSize);
}

inline PbResult Unpack(PbReadBuf& in, std::string& text, size_t maxTextSize) {
  return in.readString(text, maxTextSize);
}

template <typename T>
PbResult Pack(PbWriteBuf& out, const T& value) {
  // A type with kType is a generated record and packs itself; anything else goes to the buffer as
  // a single value.
  if constexpr (requires { T::kType; }) {
    return value.pack(out);
  } else {
    return out.write(value);
  }
}

template <typename T>
PbResult Unpack(PbReadBuf& in, T& value) {
  if constexpr (requires { T::kType; }) {
    return value.unpack(in);
  } else {
    return in.read(value);
  }
}

PbResult PackEach(PbWriteBuf& out, const auto& elements, auto... maxTextSize) {
  for (const auto& element : elements) PB_TRY(Pack(out, element, maxTextSize...));
  return PbError::PB_NO_ERROR;
}

// Reads into the elements that are already there, so the caller must have set their number. Those
// read before a failure keep their new values.
PbResult UnpackEach(PbReadBuf& in, auto& elements, auto... maxTextSize) {
  for (auto& element : elements) PB_TRY(Unpack(in, element, maxTextSize...));
  return PbError::PB_NO_ERROR;
}

template <typename T>
PbResult PackList(PbWriteBuf& out, const List<T>& list, size_t maximum, auto... maxTextSize) {
  // Checked before the first element, so a list that is too long writes nothing. The count is not
  // written here; the caller has to do that.
  if (list.size() > maximum) return PbError::PB_ERR_REF_LEN_TOO_BIG;
  return PackEach(out, list, maxTextSize...);
}

template <typename T>
PbResult UnpackList(PbReadBuf& in, List<T>& list, int64_t count, int64_t maximum, auto... maxTextSize) {
  // The count comes from the message, so both bounds are checked before any memory is taken for
  // it. With a maximum of 50, -1 is too small, 51 too big, and 50 passes. Being signed, a negative
  // count is caught here instead of turning into a huge size_t.
  if (count < 0) return PbError::PB_ERR_REF_LEN_TOO_SMALL;
  if (count > maximum) return PbError::PB_ERR_REF_LEN_TOO_BIG;
  // After a failure further on, the list already has its new size, though its later elements were
  // not read.
  list.resizeForOverwrite(static_cast<size_t>(count));
  return UnpackEach(in, list, maxTextSize...);
}

PbResult PackOptional(PbWriteBuf& out, const auto& record, uint8_t flag) {
  // Only 0 and 1 are valid flags. With 0 nothing is written for the record.
  if (flag > 1) return PbError::PB_ERR_REF_LEN_TOO_BIG;
  return flag ? record.pack(out) : PbError::PB_NO_ERROR;
}

// An absent record keeps what an earlier message left in it.
PbResult UnpackOptional(PbReadBuf& in, auto& record, uint8_t flag) {
  if (flag > 1) return PbError::PB_ERR_REF_LEN_TOO_BIG;
  return flag ? record.unpack(in) : PbError::PB_NO_ERROR;
}

// Gives functions for a type T one common signature, so that code holding only a RecordType can
// handle the record. Nothing checks the pointers: each must really point to a T, or to a List of T
// for the list functions. What Create and Clone return belongs to the caller, who must end it with
// Destroy, as AnyRecord does.
template <typename T>
struct Erased {
  static void* Create() { return new T(); }
  static void* Clone(const void* record) { return new T(*static_cast<const T*>(record)); }
  static void Destroy(void* record) { delete static_cast<T*>(record); }
  static PbResult Pack(const void* record, PbWriteBuf& out) { return static_cast<const T*>(record)->pack(out); }
  static PbResult Unpack(void* record, PbReadBuf& in) { return static_cast<T*>(record)->unpack(in); }

  static size_t ListSize(const void* list) { return static_cast<const List<T>*>(list)->size(); }
  static const void* ListElements(const void* list) { return static_cast<const List<T>*>(list)->data(); }

  static void* ResetList(void* erasedList, size_t size) {
    auto& list = *static_cast<List<T>*>(erasedList);
    // Cleared first so that no element carries old values over; the JSON reader sets only the
    // fields it finds named. The returned address holds until the list is resized again.
    list.clear();
    list.resize(size);
    return list.data();
  }
};

// The entries are matched by position, so their order must follow the members of RecordOperations.
template <typename T>
constexpr RecordOperations kOperations{&Erased<T>::Create, &Erased<T>::Clone, &Erased<T>::Destroy, &Erased<T>::Pack,
                                       &Erased<T>::Unpack};

template <typename T>
constexpr ListAccess kListAccess{&Erased<T>::ListSize, &Erased<T>::ListElements, &Erased<T>::ResetList};

}  // namespace Codec
