// What an import has to know of an element of its source before it takes its shape.
#pragma once

#include "Ancestors.h"
#include "CombiningShapes.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonEFSInternalServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORMbiActivity.h"
#include "ZORMbiErrorServices.h"

// Whether an elementary specification changes the solid that stands by then. Others make a shape of their own.
inline bool IsDressup(ZORBaseUnknown* elementary) {
  const ZORISpecObject_var owner = FatherOf(elementary);
  if (ZORIFunctionalDressupSpecification_var(owner)) return true;
  ZORUnicodeString operand;
  ZORISpecObject_var cfe;
  TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(elementary, operand);
  TrevalonCFEServices::GetCFEByName(CombiningShapeOf(owner), operand, &cfe.Receive());
  return cfe && Says(&TrevalonCFEInternalServices::IsACFE, cfe, ZORFmResultType_Dressup);
}

// Whether it gives its shape to its own solid, as far as its activity tells.
inline HRESULT GivesItsShape(ZORBaseUnknown* source, ZORBoolean& gives) {
  gives = FALSE;
  const ZORIElementaryFunctionalSpecification_var element(source);
  ZORBoolean isPiece = TRUE;
  if (element && Succeeded(element->IsAMultiOperandsEFS(isPiece)) && !isPiece) {
    // Switched on again, it still waits for the specification that has it. And while others are worked on, the solid is
    // shown undressed.
    const ZORISpecObject_var owner = FatherOf(source);
    const HRESULT code = TrevalonActivityServices::IsActive(owner, gives, ZORMbiActivity_Geometric);
    if (Failed(code) || !gives) return code;
    gives = FALSE;
    if (Says(&TrevalonBasicServices::IsGhost, owner) && IsDressup(source)) return S_OK;
  }
  // Not the activity of the link: a frozen import keeps its shape.
  const HRESULT code = TrevalonActivityServices::IsActive(source, gives, ZORMbiActivity_Geometric);
  if (Failed(code) || gives) return code;
  // A modifier that is switched off gives the shape of what it modifies.
  const ZORIFmLocalModifier_var modifier(source);
  OwnedList<ZORListValZORBaseUnknown_var> modified;
  if (modifier) modifier->GetModifiedFeatures(modified.Receive());
  gives = modified.Size() > 0;
  return code;
}

// An element may keep the error of what it needs until it is built again: that isn't its own any more once it is up to
// date.
inline bool IsInError(ZORBaseUnknown* source) {
  return ZORMbiErrorServices::HasUpdateError(source, FALSE) &&
         !Says(&TrevalonBasicServices::IsUpToDate, source);
}

// In the same part it may be updated only after its copy: its last change doesn't tell anything yet.
inline bool IsStillChanging(ZORBaseUnknown* source) {
  return !Says(&TrevalonBasicServices::IsUpToDate, source);
}
