#include "SourceState.h"

#include <algorithm>

#include "Ancestors.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ImportSteps.h"
#include "ImportedPieces.h"
#include "IsUnder.h"
#include "LiesInInactive.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORAllShown.h"
#include "ZORFmFRTCStatus.h"
#include "ZORIActivateInternal.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMbiActivity.h"
#include "ZORMbiErrorServices.h"

namespace {

// Whether the import shows the mask `expected`. A mask tells designers why the source can't be found.
bool HasMask(ZORBaseUnknown* import, const char* expected) {
  ZORUnicodeString mask;
  return Succeeded(TrevalonImportServices::GetAssociatedMask(import, mask)) && mask == expected;
}

// Whether the import has taken the dress-up `source` together with a modifier that replaces it. Imported
// without modifier, the dress-up gives its own shape.
bool IsReplacedDressup(ZORBaseUnknown* source, ZORBaseUnknown* import) {
  unsigned int status = 0;
  if (!import || !ZORIElementaryFunctionalSpecification_var(source) ||
      Failed(TrevalonFunctionalSpecificationServices::GetEFSStatus(source, status)) ||
      !HasFlags(status, ZORFmFRTCStatus_IsModified)) {
    return false;
  }
  ZORBaseUnknown_var importedSource;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBoolean isUnresolved = FALSE;
  TrevalonImportServices::GetLinkedFuncElem(import, &importedSource.Receive(), type, isUnresolved);
  // A body brings the modifiers along, a set perhaps only some. A single specification counts as imported
  // without modifiers.
  if (type != ZORFmImportType_FunctionalSet) return type == ZORFmImportType_FunctionalBody;
  return std::ranges::any_of(ListAllModifiersOf(FatherOf(source)), [&](const ZORBaseUnknown_var& modifier) {
    return IsUnder(modifier, importedSource);
  });
}

bool HasActivePiece(ZORBaseUnknown* import) {
  OwnedList<ZORListValZORBaseUnknown_var> pieces;
  TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(import,
                                                                                       pieces.Receive());
  return std::ranges::any_of(*pieces, [](const ZORBaseUnknown_var& piece) {
    return Says(&TrevalonImportEFSServices::GetSourceEFSActivity, piece);
  });
}

bool GivesAnyPiece(ZORBaseUnknown* source) {
  ZORListValZORBaseUnknown_var pieces;
  ListSourcePieces(source, pieces);
  return std::ranges::any_of(
      pieces, [](const ZORBaseUnknown_var& piece) { return Says(&GivesItsShape, piece, nullptr); });
}

// Whether the source has begun or ceased to give its shape since the import took it. The stamp of the source
// doesn't tell whether something around it was switched off or on, so the states are compared. For a set, the
// states of all its pieces are compared. As this takes long, it is only done in two cases. In the first, the
// import has active pieces, but something that holds the set is off. In the second, the import has no active
// piece, but a piece of the set gives its shape.
bool HasGoneOffOrOn(ZORBaseUnknown* import, ZORBaseUnknown* source) {
  ZORFmImportType type = ZORFmImportType_Unknown;
  TrevalonImportServices::GetImportType(import, type);
  if (!HasActivity(type) && !(HasActivePiece(import) ? LiesInInactive(source) : GivesAnyPiece(source)))
    return false;
  ZORBoolean isInStep = FALSE, isActive = FALSE;
  const HRESULT told = HasActivity(type)
                           ? TrevalonImportEFSServices::IsSynchronizedSourceEFSActivityStatus(
                                 import, source, isInStep, isActive)
                           : ImportSteps::IsSynchronizedSourceStatus(import, nullptr, source, isInStep);
  if (Failed(told) || isInStep) return false;
  if (IsStillInWork(source, import)) return false;
  // A body or specification that was switched on, but isn't up to date yet, still gives its former shape:
  // there is nothing to take. A source with hidden elements is the exception, as it is built for its imports
  // at once.
  return !isActive || !IsStillChanging(source) || ZORAllShown(source).IsNeeded();
}

// Finds the source that the import follows. Null when the import follows none, or when the source can't be
// reached.
ZORISpecObject_var FindFollowedSource(ZORBaseUnknown* import) {
  ZORISpecObject_var source;
  if (FollowsItsSource(import)) TrevalonMMLServices::GetSourceMML(import, &source.Receive(), FALSE);
  return source;
}

}  // namespace

bool FollowsItsSource(ZORBaseUnknown* import) {
  const ZORIActivateInternal_var link(import);
  int isFrozen = 0;
  if (link) link->ActivateStatus(isFrozen);
  return !isFrozen && Says(&TrevalonActivityServices::IsActive, import, ZORMbiActivity_Geometric);
}

bool HasMissedChanges(ZORBaseUnknown* import) {
  const ZORISpecObject_var source = FindFollowedSource(import);
  if (!source) return false;
  ZORBoolean isInStep = FALSE;
  const HRESULT compared = TrevalonMMLServices::IsSynchronizedImportUpdateStamp(import, source, isInStep);
  // An import without a stamp must take its source again, for example because a designer was still working on
  // the source. The import is late as soon as he has finished, whether he has kept his changes or not, and
  // also when the source fails.
  const bool isLate = compared == S_FALSE ? IsInError(source) || !IsStillInWork(source, import)
                                          : Succeeded(compared) && !isInStep;
  return isLate || HasGoneOffOrOn(import, source);
}

bool HasSourceGoneOffOrOn(ZORBaseUnknown* import) {
  return FromHost([&] {
    const ZORISpecObject_var source = FindFollowedSource(import);
    return source && HasGoneOffOrOn(import, source);
  });
}

bool IsSourceClosed(ZORBaseUnknown* import) { return HasMask(import, "I_PLMLinksMaskNotLoaded"); }

bool IsSourceDeleted(ZORBaseUnknown* import) { return HasMask(import, "I_PLMLinksMaskBroken"); }

bool IsDressup(ZORBaseUnknown* elementary) {
  const ZORISpecObject_var owner = FatherOf(elementary);
  if (ZORIFunctionalDressupSpecification_var(owner)) return true;
  ZORUnicodeString operand;
  ZORISpecObject_var cfe;
  TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(elementary, operand);
  const ZORICFS_var cfs = CombiningShapeOf(owner);  // null in a template
  if (cfs) TrevalonCFEServices::GetCFEByName(cfs, operand, &cfe.Receive());
  return cfe && Says(&TrevalonCFEInternalServices::IsACFE, cfe, ZORFmResultType_Dressup);
}

HRESULT GivesItsShape(ZORBaseUnknown* source, ZORBoolean& gives, ZORBaseUnknown* import) {
  gives = FALSE;
  if (LiesInInactive(source) || IsReplacedDressup(source, import)) return S_OK;
  // The source may be an import itself. Whether its link is switched on doesn't count: a frozen import keeps
  // its shape.
  const HRESULT code = TrevalonActivityServices::IsActive(source, gives, ZORMbiActivity_Geometric);
  if (Failed(code) || gives) return code;
  // A modifier that is switched off gives the shape of what it modifies.
  OwnedList<ZORListValZORBaseUnknown_var> modified;
  ReadModified(source, modified);
  gives = modified.Size() > 0;
  return code;
}

bool IsInError(ZORBaseUnknown* source) {
  if (!Says(&GivesItsShape, source, nullptr)) return false;  // nobody takes its shape
  // When the caller holds a ZORAllShown and the body hides something, `Fails` builds the source with nothing
  // hidden, as an import takes it. Otherwise `Fails` answers false.
  return (ZORMbiErrorServices::HasUpdateError(source, FALSE) && IsStillChanging(source)) ||
         ZORAllShown::Fails(source);
}

bool IsStillChanging(ZORBaseUnknown* source) { return !Says(&TrevalonBasicServices::IsUpToDate, source); }

bool IsStillInWork(ZORBaseUnknown* source, ZORBaseUnknown* import) {
  if (PartOf(source) == PartOf(import)) return false;
  for (ZORISpecObject_var holder(source); holder; holder = FatherOf(holder)) {
    if (ZORIFunctionalBody_var(holder) && IsStillChanging(holder) &&
        !ZORMbiErrorServices::HasUpdateError(holder))
      return true;
  }
  return false;
}
