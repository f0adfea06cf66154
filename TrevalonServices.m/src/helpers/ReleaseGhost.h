// A specification that is hidden for local work no longer waits for what it points at: its links become
// neutral. But imports go on following their source, as others take them from here, and what is made of other
// shapes follows these, as long as they can be updated.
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

// The attributes that point at shapes. What holds the specification doesn't count: it changes with it, so
// that the specification would be late again each time.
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
  // A modified specification follows no shapes, as the body would wait for it, nor does an instance of a
  // template, in which something may be broken.
  if (!isModified && !ZORIUDFFunctionalSpecification_var(specification))
    kept = ListLinksToShapes(specification);
  kept.Append("_ListOfElementaryFuncSpecs");  // the specification is made of them: others get their changes
  // A modifier that stands on an instance of a template gets what the instance gives back.
  if (isModified) kept.Append("_ListOfCFE");
  return TrevalonServices::SwapINAttributesToNeutral(specification, kept, none);
}
