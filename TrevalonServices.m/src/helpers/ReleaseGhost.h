// Makes links of a specification neutral when it is hidden for local work, so that it waits for as few other
// features as possible. An import keeps all its links. Other specifications mostly keep those to the shapes
// that they are made of, as imports of them must still get the changes.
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

// Whether the input stands for a shape, as a tool, a result or a selection does.
inline bool IsShape(ZORBaseUnknown* input) {
  return ZORIBasicTool_var(input) || ZORI3DGeometricalElement_var(input) || ZORIMfBRep_var(input);
}

// The `in` attributes that point at shapes. A shape that holds the specification doesn't count: it changes
// with the specification, which would then be out of date again each time.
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
  // For a modified specification, `kept` gets no links to shapes here, else the body would wait for the
  // shapes, too. For an instance of a template, it gets none either, as something inside may be broken.
  if (!isModified && !ZORIUDFFunctionalSpecification_var(specification))
    kept = ListLinksToShapes(specification);
  // The specification is made of its elementary specifications: imports of it must still get their changes.
  kept.Append("_ListOfElementaryFuncSpecs");
  // An instance of a template may make its shape from its own elements. Its modifiers still need this shape.
  if (isModified) kept.Append("_ListOfCFE");
  return TrevalonServices::SwapINAttributesToNeutral(specification, kept, none);
}
