// A functional sub result that an operation has just made. Unless it is kept, DeleteWithEmptyTool deletes it
// again, whichever way the operation ends.
//
//   MadeSubResult made;
//   if (Failed(Create(..., &made.Receive())) || Failed(Link(made.Get()))) return E_FAIL;
//   made.HandOut(result);
#pragma once

#include "Ancestors.h"
#include "PlaceInPart.h"
#include "TrevalonBasicServices.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalSubResult.h"

// Deletes the tool if it is empty. The root set of a body stays, as the body can't hold anything without it.
inline void DeleteEmptyTool(const ZORISpecObject_var& tool) {
  const ZORIDescendants_var children(tool);
  if (children && !children->GetNumberOfChildren() && !IsARootSet(tool))
    TrevalonBasicServices::DeleteFeature(tool);
}

// Deletes a result. If the tool around it is empty then, and isn't a root set, the tool is deleted, too.
inline void DeleteWithEmptyTool(ZORBaseUnknown* result) {
  const ZORISpecObject_var tool = FatherOf(result);
  TrevalonBasicServices::DeleteFeature(result);
  DeleteEmptyTool(tool);
}

class MadeSubResult {
 public:
  MadeSubResult() = default;
  ~MadeSubResult() {
    if (m_result) DeleteWithEmptyTool(m_result);
  }
  MadeSubResult(const MadeSubResult&) = delete;
  MadeSubResult& operator=(const MadeSubResult&) = delete;

  ZORIFunctionalSubResult*& Receive() { return m_result.Receive(); }
  const ZORIFunctionalSubResult_var& Get() const { return m_result; }
  void Keep() { m_result = nullptr; }
  // Hands out the sub result, which stays in the document.
  void HandOut(ZORIFunctionalSubResult** result) { *result = m_result.Detach(); }

 private:
  ZORIFunctionalSubResult_var m_result;
};
