// What is hidden for local work doesn't wait for what it points at. Imports go on following their source, as
// others take them from here, and what is made of other shapes follows these, as long as they can be updated.
#pragma once

#include "IsUnder.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "TrevalonBasicServices.h"
#include "TrevalonServices.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORIBasicTool.h"
#include "ZORIFmImportMngt.h"
#include "ZORIMfBRep.h"
#include "ZORIUDFFunctionalSpecification.h"
#include "ZORMbiAttributeStatus.h"

// A tool, result or selection.
inline bool IsShape(ZORBaseUnknown* input) {
  return ZORIBasicTool_var(input) || ZORI3DGeometricalElement_var(input) || ZORIMfBRep_var(input);
}

// The attributes that point at shapes. What holds the specification hears of its changes, and would tell it.
inline ZORListValZORUnicodeString ListLinksToShapes(ZORBaseUnknown* specification) {
  OwnedList<ZORListValZORBaseUnknown_var> inputs;
  ZORListValZORUnicodeString names, links;
  ZORRawCollint indexes;
  TrevalonBasicServices::GetAllPointedSpecs(specification, ZORMbiPointedSpecType_In, inputs.Receive(),
                                            nullptr, ZORMbiAttributeStatus_Specs, &names, &indexes);
  for (int position = 1; position <= inputs.Size(); ++position) {
    const ZORISpecObject_var input(inputs[position]);
    if (IsShape(input) && !IsUnder(specification, input)) links.Append(names[indexes[position]]);
  }
  return links;
}

inline HRESULT ReleaseGhost(ZORBaseUnknown* specification) {
  if (ZORIFmImportMngt_var(specification)) return S_OK;
  const ZORListValZORBaseUnknown_var none;
  ZORListValZORUnicodeString kept;
  const bool isModified = ListAllModifiersOf(specification).Size();
  // The body waits for what is modified, and what is inside an instance of a template may be broken.
  if (!isModified && !ZORIUDFFunctionalSpecification_var(specification))
    kept = ListLinksToShapes(specification);
  kept.Append("_ListOfElementaryFuncSpecs");  // what it is made of: others get its changes
  // What stands on an instance of a template gets what that gives back.
  if (isModified) kept.Append("_ListOfCFE");
  return TrevalonServices::SwapINAttributesToNeutral(specification, kept, none);
}
