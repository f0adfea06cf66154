// Ends an operation with a numbered error: it becomes the host's last error, and its code is the answer. The
// inputs are those of the error, the debug text last.
//
//   return ReturnNewError(&TrevalonErrorObjServices::NewError_0038_ImpossibleAggregation, father, child, "");
#pragma once

#include <source_location>

#include "TrevalonErrorObjServices.h"
#include "ZORMbiErrorServices.h"

// This is a class, as only a constructor can take the caller's file and line behind any number of inputs.
template <class NewError, class... Inputs>
class ReturnNewError {
 public:
  explicit ReturnNewError(NewError newError, const Inputs&... inputs,
                          std::source_location place = std::source_location::current())
      : m_code(ZORMbiErrorServices::ReturnError(
            place.file_name(), static_cast<int>(place.line()),
            newError(place.file_name(), static_cast<int>(place.line()), inputs...))) {}
  operator HRESULT() const { return m_code; }

 private:
  HRESULT m_code;
};

template <class NewError, class... Inputs>
ReturnNewError(NewError, const Inputs&...) -> ReturnNewError<NewError, Inputs...>;
