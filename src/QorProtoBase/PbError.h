// The result codes of every pack, unpack and buffer operation.
#pragma once

#include <cstdint>
#include <string_view>

class PbError {
 public:
  enum ErrorType : int32_t {
    PB_NO_ERROR = 0,
    PB_ERR_WRITE_BUFF_INSUFFIX = -1,
    // Equal to success on purpose: a peer may leave out trailing numbers, which then read as 0.
    PB_ERR_READ_BUFF_INSUFFIX = 0,
    PB_ERR_STR_LEN_TOO_BIG = -3,
    PB_ERR_STR_LEN_TOO_SMALL = -4,
    PB_ERR_REF_LEN_TOO_SMALL = -6,
    PB_ERR_REF_LEN_TOO_BIG = -7,
    PB_ERR_CUTVER_TOO_SMALL = -9,
    PB_ERR_INVALID_IP_VALUE = -12,
    PB_ERR_INVALID_TIME_VALUE = -13,
    PB_ERR_INVALID_DATE_VALUE = -14,
    PB_ERR_INVALID_DATETIME_VALUE = -15,
    PB_ERR_NET_CUTVER_INVALID = -20,
    PB_ERR_ARG_IS_NULL = -22,
    PB_ERR_INVALID_FORMAT = -24,
    PB_NO_IMP = -25,
    PB_ERR_STRING_BUG = -26,
  };

  // The code's name as written above.
  static std::string_view getErrorString(ErrorType code);
};

using PbResult = PbError::ErrorType;

class PbReadBuf;
class PbWriteBuf;

// Ends a pack or unpack function with the code of the first step that fails.
#define PB_TRY(step)                                      \
  do {                                                    \
    if (const PbResult pbFailure = (step)) [[unlikely]] { \
      return pbFailure;                                   \
    }                                                     \
  } while (false)
