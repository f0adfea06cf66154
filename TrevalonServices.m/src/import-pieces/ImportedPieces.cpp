/*
 * Lists what a source offers for import piece by piece and what an import consists of, and keeps
 * the record of the pieces in the import's data. GivesSeveralShapes uses the source's list to
 * decide whether piecewise import is needed. In the data, BeginPieces has to come before AddPiece,
 * which uses the four lists without checking that they exist.
 */
#include "ImportedPieces.h"

#include <algorithm>

#include "IsUnder.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "SpecificationsIn.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmIsImportData.h"
#include "ZORIFmImportMngt.h"
#include "ZORISpecObject.h"
#include "ZORIUDFFunctionalSpecification.h"

namespace {

// Whether a modifier outside of an instance of a template modifies a specification inside the instance. The
// shape of the instance then usually lacks that specification.
bool IsModifiedInside(ZORBaseUnknown* instance) {
  OwnedList<ZORListValZORBaseUnknown_var> inside;
  ListSpecificationsInInstance(instance, inside);
  // One outside modifier on one specification is enough. Modifiers that lie under the instance
  // don't count.
  return std::ranges::any_of(inside, [&](ZORBaseUnknown* each) {
    const ZORListValZORBaseUnknown_var modifiers = ListModifiersOfAllIn(each);
    return std::ranges::any_of(modifiers,
                               [&](ZORBaseUnknown* modifier) { return !IsUnder(modifier, instance); });
  });
}

}  // namespace

HRESULT ListSourcePieces(ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& pieces) {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  const HRESULT code = TrevalonImportEFSServices::GetListOfSourceFuncElement(
      source, listed.Receive(),
      ZORFmInternalFuncElemType_FuncSpec | ZORFmInternalFuncElemType_InternalFunctionalElement);
  // Appends to what the caller's list already holds, whatever the code says, so callers need to
  // look at the code.
  pieces.Append(*listed);
  return code;
}

bool GivesSeveralShapes(ZORBaseUnknown* specification) {
  // The import is tested first, so an object that is both an import and an instance of a template
  // is judged as an import.
  if (ZORIFmImportMngt_var(specification)) return TrevalonImportServices::WithElementaryImport(specification);
  if (ZORIUDFFunctionalSpecification_var(specification)) {
    ZORBoolean withDressups = FALSE;
    const HRESULT told = TrevalonUDFServices::UDFWithDresupEFS(specification, withDressups);
    // When the question about dress-ups fails, it counts as a no, and the modifiers alone decide.
    return (Succeeded(told) && withDressups) || IsModifiedInside(specification);
  }
  ZORListValZORBaseUnknown_var pieces;
  ListSourcePieces(specification, pieces);
  // The projection hands IsElementary the plain pointer. The code of ListSourcePieces isn't
  // needed, as an empty list gives false.
  return std::ranges::any_of(pieces, &TrevalonEFSInternalServices::IsElementary,
                             [](const ZORBaseUnknown_var& piece) { return piece.Get(); });
}

HRESULT ListImportedPieces(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& pieces) {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  const HRESULT code = TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(
      import, listed.Receive());
  pieces.Append(*listed);
  return code;
}

bool TellsPieces(const ZORFmIsImportData& data) {
  return data.elementaryImports && data.elementarySources && data.elementarySourceActivated &&
         data.elementarySourceModified;
}

void BeginPieces(ZORFmIsImportData& data) {
  data.elementaryImports.emplace();
  data.elementarySources.emplace();
  data.elementarySourceActivated.emplace();
  data.elementarySourceModified.emplace();
}

void AddPiece(ZORFmIsImportData& data, ZORBaseUnknown* piece, ZORBaseUnknown* source,
              const ZORFmIsSourceStatus& status) {
  // The four lists grow together, so that position i describes the same piece in each.
  // GetNbElementaryImport relies on their equal sizes.
  data.elementaryImports->Append(ZORBaseUnknown_WR(piece));
  data.elementarySources->Append(ZORBaseUnknown_WR(source));
  data.elementarySourceActivated->Append(status.activated);
  data.elementarySourceModified->Append(status.modified);
}
