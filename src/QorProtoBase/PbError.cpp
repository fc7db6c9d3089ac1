/*
 * Maps each distinct result code to its enumerator's spelling, as a view of a literal that stays
 * valid for the whole run.
 */
#include "QorProtoBase/PbError.h"

std::string_view PbError::getErrorString(ErrorType code) {
  switch (code) {
    // PB_ERR_READ_BUFF_INSUFFIX has the same value 0 and so can have no case of its own; a short
    // read prints as PB_NO_ERROR.
    case PB_NO_ERROR: return "PB_NO_ERROR";
    case PB_ERR_WRITE_BUFF_INSUFFIX: return "PB_ERR_WRITE_BUFF_INSUFFIX";
    case PB_ERR_STR_LEN_TOO_BIG: return "PB_ERR_STR_LEN_TOO_BIG";
    case PB_ERR_STR_LEN_TOO_SMALL: return "PB_ERR_STR_LEN_TOO_SMALL";
    case PB_ERR_REF_LEN_TOO_SMALL: return "PB_ERR_REF_LEN_TOO_SMALL";
    case PB_ERR_REF_LEN_TOO_BIG: return "PB_ERR_REF_LEN_TOO_BIG";
    case PB_ERR_CUTVER_TOO_SMALL: return "PB_ERR_CUTVER_TOO_SMALL";
    case PB_ERR_INVALID_IP_VALUE: return "PB_ERR_INVALID_IP_VALUE";
    case PB_ERR_INVALID_TIME_VALUE: return "PB_ERR_INVALID_TIME_VALUE";
    case PB_ERR_INVALID_DATE_VALUE: return "PB_ERR_INVALID_DATE_VALUE";
    case PB_ERR_INVALID_DATETIME_VALUE: return "PB_ERR_INVALID_DATETIME_VALUE";
    case PB_ERR_NET_CUTVER_INVALID: return "PB_ERR_NET_CUTVER_INVALID";
    case PB_ERR_ARG_IS_NULL: return "PB_ERR_ARG_IS_NULL";
    case PB_ERR_INVALID_FORMAT: return "PB_ERR_INVALID_FORMAT";
    case PB_NO_IMP: return "PB_NO_IMP";
    case PB_ERR_STRING_BUG: return "PB_ERR_STRING_BUG";
  }
  // Reached by numbers outside the enumeration, such as -2.
  return "PB_ERR_UNKNOWN";
}
