/*
 * Matches the pieces of an import with the elements of its source. The two list functions gather
 * both sides; SourcePieces indexes the source elements by identifier, and Find looks up the one
 * that a piece remembers. BeginPieces and AddPiece then record the matches in the import's data.
 */
#include "ImportedPieces.h"

#include "OwnedList.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmIsImportData.h"
#include "ZORISpecObject.h"
#include "ZOROmxAny.h"

namespace {

// The dumped text serves as the key of the map, so two identifiers match when their dumps are
// equal.
std::string KeyOf(const ZOROmxAny& identifier) { return identifier.Dump().GetText(); }

}  // namespace

HRESULT ListSourcePieces(ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& pieces) {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  const HRESULT code = TrevalonImportEFSServices::GetListOfSourceFuncElement(
      source, listed.Receive(),
      ZORFmInternalFuncElemType_FuncSpec | ZORFmInternalFuncElemType_InternalFunctionalElement);
  // What was listed is appended, even when the code is a failure; callers have to look at the
  // code.
  pieces.Append(*listed);
  return code;
}

HRESULT ListImportedPieces(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& pieces) {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  const HRESULT code = TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(
      import, listed.Receive());
  pieces.Append(*listed);
  return code;
}

SourcePieces::SourcePieces(const ZORListValZORBaseUnknown_var& sources) {
  for (const ZORBaseUnknown_var& source : sources) {
    ZOROmxAny identifier;
    if (source && Succeeded(TrevalonOmxAnyBasicServices::GetIdentifier(source, identifier))) {
      // For two sources with the same identifier, the first one stays, as emplace doesn't
      // overwrite. Sources that are null or have no readable identifier are left out.
      m_byIdentifier.emplace(KeyOf(identifier), source);
    }
  }
}

ZORBaseUnknown_var SourcePieces::Find(ZORBaseUnknown* piece) const {
  ZOROmxAny identifier;
  // S_FALSE is turned away as well, since only S_OK promises an identifier to search for.
  if (!piece || TrevalonImportEFSServices::GetSourceEFSIdentifier(piece, identifier) != S_OK) return nullptr;
  const auto found = m_byIdentifier.find(KeyOf(identifier));
  return found == m_byIdentifier.end() ? nullptr : found->second;
}

// Has to run before AddPiece, which appends to these lists without checking that they exist.
void BeginPieces(ZORFmIsImportData& data) {
  data.elementaryImports.emplace();
  data.elementarySources.emplace();
  data.elementarySourceActivated.emplace();
  data.elementarySourceModified.emplace();
}

void AddPiece(ZORFmIsImportData& data, ZORBaseUnknown* piece, ZORBaseUnknown* source,
              const ZORFmIsSourceStatus& status) {
  // All four lists grow together, so that the same index in each tells of the same piece.
  data.elementaryImports->Append(ZORBaseUnknown_WR(piece));
  data.elementarySources->Append(ZORBaseUnknown_WR(source));
  data.elementarySourceActivated->Append(status.activated);
  data.elementarySourceModified->Append(status.modified);
}
