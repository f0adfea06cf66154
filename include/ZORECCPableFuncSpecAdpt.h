// Whether a functional specification may be copied or deleted with what is selected, and what the designer
// reads if not. Applications derive from this class to refuse more.
#pragma once

#include "FMCCP_Format.h"
#include "ZORICCPable.h"

class ZORECCPableFuncSpecAdpt : public ZORICCPable {
 public:
  HRESULT CanBeCopied(const ZORListValZORBaseUnknown_var& selection, int& answer,
                      ZORUnicodeString& message) override;
  HRESULT CanBeDeleted(const ZORListValZORBaseUnknown_var& selection, int& answer,
                       ZORUnicodeString& message) override;

  // Whether the specification may be copied. Unless it is a global one, the same answer tells whether it may
  // be deleted. When the answer is no because other specifications need it, `pointing` gets these
  // specifications.
  HRESULT CanBeCopiedOrDeleted(const ZORListValZORBaseUnknown_var& selection, FMCCP_Format format,
                               ZORBoolean& allowed, ZORListValZORBaseUnknown_var* pointing);
};
