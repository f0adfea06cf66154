// What is hidden for local work doesn't wait for what it points at. Imports go on following their source, as
// others take them from here, and what is made of other shapes follows these.
#pragma once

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

// The attributes that point at tools, results and selections.
inline ZORListValZORUnicodeString ListLinksToShapes(ZORBaseUnknown* specification) {
  ZORListValZORUnicodeString links;
  for (const char* const kind :
       {ZORIBasicTool::ClassName(), ZORI3DGeometricalElement::ClassName(), ZORIMfBRep::ClassName()}) {
    OwnedList<ZORListValZORBaseUnknown_var> shapes;
    ZORListValZORUnicodeString names;
    ZORRawCollint indexes;
    TrevalonBasicServices::GetAllPointedSpecs(specification, ZORMbiPointedSpecType_In, shapes.Receive(), kind,
                                              ZORMbiAttributeStatus_Specs, &names, &indexes);
    for (const int index : indexes) links.Append(names[index]);
  }
  return links;
}

// `isInCycle`: nor for other shapes, as to hide an element of a cycle opens it.
inline HRESULT ReleaseGhost(ZORBaseUnknown* specification, bool isInCycle = false) {
  if (ZORIFmImportMngt_var(specification)) return S_OK;
  const ZORListValZORBaseUnknown_var none;
  ZORListValZORUnicodeString kept;
  const bool isModified = ListAllModifiersOf(specification).Size();
  // The body waits for what is modified, and what is inside an instance of a template may be broken.
  if (!isInCycle && !isModified && !ZORIUDFFunctionalSpecification_var(specification))
    kept = ListLinksToShapes(specification);
  kept.Append("_ListOfElementaryFuncSpecs");  // what it is made of: others get its changes
  // What stands on an instance of a template gets what that gives back.
  if (isModified) kept.Append("_ListOfCFE");
  return TrevalonServices::SwapINAttributesToNeutral(specification, kept, none);
}
