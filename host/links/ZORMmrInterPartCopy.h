// Copies a picked face into its own part or another one. The copy follows its source: an update of the part
// takes over what has become of the face. Edges and vertices are refused, as bodies are made of faces.
//
//   ZORMmrInterPartCopy copy(pathOfTheFace, pathIntoThePart, 0);
//   if (Succeeded(copy.Run())) feature = ZORISpecObject_var::Adopt(copy.GetResult());
#pragma once

#include "ZORISpecObject.h"
#include "ZORPathElement.h"

class ZORMmrInterPartCopy {
 public:
  // Link mode 0, with a link, is the only one.
  ZORMmrInterPartCopy(ZORPathElement* source, ZORPathElement* target, int linkMode)
      : m_source(source), m_target(target), m_linkMode(linkMode) {}

  // A failure leaves nothing behind.
  HRESULT Run();
  // The feature made, with a reference; null after a failure.
  ZORISpecObject* GetResult() const { return ZORISpecObject_var(m_result).Detach(); }

 private:
  ZORPathElement_var m_source;
  ZORPathElement_var m_target;
  int m_linkMode;
  ZORISpecObject_var m_result;
};
