// For calls into the host, which may raise errors. Only host errors are caught; whoever catches one owns it.
#pragma once

#include "HResult.h"
#include "ZORError.h"
#include "ZORMbiErrorServices.h"

// Answers E_FAIL for a host error, and discards it.
template <class Call>
HRESULT InHostFrame(Call&& call) {
  try {
    return call();
  } catch (ZORError* error) {
    error->Flush();
    return E_FAIL;
  }
}

// Answers E_FAIL for a host error. The caller gets the error in `caught`, and flushes it or hands it on.
template <class Call>
HRESULT InHostFrame(ZORError*& caught, Call&& call) {
  caught = nullptr;
  try {
    return call();
  } catch (ZORError* error) {
    caught = error;
    return E_FAIL;
  }
}

// For calls into applications: an error that they raise becomes the last error, so that the designer reads
// the cause. Its code is the answer.
template <class Call>
HRESULT InApplicationFrame(Call&& call) {
  ZORError* raised = nullptr;
  const HRESULT code = InHostFrame(raised, call);
  return raised ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, raised) : code;
}

// Returns what the host gives; an empty value when it raises an error.
template <class Ask>
auto FromHost(const Ask& ask) -> decltype(ask()) {
  try {
    return ask();
  } catch (ZORError* error) {
    error->Flush();
    return {};
  }
}
