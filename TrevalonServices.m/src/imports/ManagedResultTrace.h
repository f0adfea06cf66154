// Traces that the results of an import are made ahead of the update which needs them, and what is out of date
// afterwards:
//
//   const ManagedResultTrace trace(piece, import, "Internal FuncElem");
//   if (Failed(TrevalonGeometryServices::ManageResult(piece, mode, &error))) trace.EndWithError(error);
//   else trace.End(mode);
#pragma once

#include "ZORUnicodeString.h"

class ZORBaseUnknown;
class ZORError;

class ManagedResultTrace {
 public:
  // `piece`: the element inside the specification for which the results are made; null when they are made for
  // the specification itself.
  ManagedResultTrace(ZORBaseUnknown* piece, ZORBaseUnknown* specification, const char* label);
  // `mode` has the bits of ZORFmManageContribution with which the results were made.
  void End(unsigned int mode) const;
  void EndWithError(ZORError* error) const;

 private:
  ZORUnicodeString Names() const;

  ZORBaseUnknown* const m_piece;
  ZORBaseUnknown* const m_specification;
  const char* const m_label;
  bool m_pieceWasUpToDate = false;
  bool m_specificationWasUpToDate = false;
};
