// Makes the links of a specification neutral when it is hidden for local work, so that it doesn't wait for
// what it points at. An import keeps its links: others may import it from this body, and get what its source
// gives. A specification that is made of other shapes still follows these shapes, unless it is modified
// itself or is an instance of a template.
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

// Whether the input is a shape: a tool, a result or a selection.
inline bool IsShape(ZORBaseUnknown* input) {
  return ZORIBasicTool_var(input) || ZORI3DGeometricalElement_var(input) || ZORIMfBRep_var(input);
}

// The attributes that point at shapes. A shape that holds the specification doesn't count: it changes with
// the specification, which would then be out of date again each time.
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
  // A modified specification follows no shapes, as the body would wait for it. An instance of a template
  // follows none either, as something in it may be broken.
  if (!isModified && !ZORIUDFFunctionalSpecification_var(specification))
    kept = ListLinksToShapes(specification);
  // The specification is made of its elementary specifications: imports of it must still get their changes.
  kept.Append("_ListOfElementaryFuncSpecs");
  // An instance of a template makes its shape from elements of its own. Its modifiers still need this shape.
  if (isModified) kept.Append("_ListOfCFE");
  return TrevalonServices::SwapINAttributesToNeutral(specification, kept, none);
}
