// Lists the operands of a combining shape, as the application's ZORICFSInfos tells them for its type and
// version. If the combining shape already has elements for further operands of the newest version, these
// operands are listed, too. Applications register a class derived from this one on their type of combining
// shape.
#pragma once

#include "ZORICFSDescription.h"

class ZORECFSDescriptionAdpt : public ZORICFSDescription {
 public:
  HRESULT ListOperands(ZORListValZORUnicodeString& operands) override;

  // These give an empty text, or -1, when nothing can be read.
  ZORUnicodeString GetCFSType();
  ZORUnicodeString GetInformationKey();
  int GetVersion();
};
