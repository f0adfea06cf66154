// Makes the pieces of an import: first the feature of each piece, later their results. Also finds out which
// piece was made from which element of the source.
#include "ArgumentError.h"
#include "ByIdentifier.h"
#include "Features.h"
#include "ImportedPieces.h"
#include "LateTypes.h"
#include "MadeFeature.h"
#include "PendingWarning.h"
#include "ReturnNewError.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "TurnsInSolid.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmManageImportMode.h"
#include "ZORIContainer.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZOROmxAny.h"

namespace {

// Whether the import is made piece by piece. Imports of sets always are; for imports of specifications,
// GivesSeveralShapes tells. For the import of a body, `data` or the import itself tells.
bool IsMadeOfPieces(ZORBaseUnknown* import, const ZORFmIsImportData& data) {
  // Depends on importType, so GetSourceImportType has to fill it before this is called. A type not
  // listed here is imported as a whole.
  switch (data.importType) {
    case ZORFmImportType_FunctionalBody:
      return data.withElementaryImport || TrevalonImportServices::WithElementaryImport(import);
    case ZORFmImportType_FunctionalSet:
      return true;
    case ZORFmImportType_FunctionalSpecification:
      return GivesSeveralShapes(data.sourceElement);
    default:
      return false;
  }
}

// Fills the data with which one piece is imported, as if it were an import of its own.
void PreparePieceCreation(const ZORFmIsImportData& whole, ZORBaseUnknown* source, ZORFmIsImportData& piece) {
  piece.sourceElement = source;
  // A piece is imported as a specification even when the whole is a set or a body. Its status
  // isn't filled here, as it differs from piece to piece; CreateAllElementaryImportFRTC sets it
  // from the recorded lists.
  piece.importType = ZORFmImportType_FunctionalSpecification;
  piece.sourceCFS = whole.sourceCFS;
  piece.targetCFS = whole.targetCFS;
  piece.targetFunctionalBody = whole.targetFunctionalBody;
  piece.withLink = whole.withLink;
  piece.creationWithLink = whole.creationWithLink;
  piece.forcedLink = whole.forcedLink;
  piece.importBehavior = whole.importBehavior;
  piece.optionValue = whole.optionValue;
  piece.optionName = whole.optionName;
  piece.userTransfo = whole.userTransfo;
  piece.partialImportOperands = whole.partialImportOperands;
  // Elements, values and names belong together, so they are handed on as a set of three or not at
  // all.
  if (whole.internalElements && whole.internalElementValues && whole.internalElementNames) {
    piece.internalElements = whole.internalElements;
    piece.internalElementValues = whole.internalElementValues;
    piece.internalElementNames = whole.internalElementNames;
  }
}

// Adds the results that were made for a piece to those of the whole import.
void GatherResults(const ZORFmIsImportData& piece, ZORFmIsImportData& whole) {
  // Results and names are added in step or not at all, so that equal positions keep belonging
  // together. With 2 results in the whole and 3 in the piece, the whole ends with 5, and the
  // piece's first one is at position 3.
  if (!piece.createdFRTCs || !piece.createdFRTCNames) return;
  if (!whole.createdFRTCs) whole.createdFRTCs.emplace();
  if (!whole.createdFRTCNames) whole.createdFRTCNames.emplace();
  whole.createdFRTCs->Append(*piece.createdFRTCs);
  whole.createdFRTCNames->Append(*piece.createdFRTCNames);
}

}  // namespace

// ---- Features

HRESULT TrevalonElementaryImportServices::FindStartupElementaryImportFuncSpec(ZORBaseUnknown* import,
                                                                              ZORBaseUnknown* targetCFS,
                                                                              ZORISpecObject** startup) {
  *startup = nullptr;
  const ZORIContainer_var container(TrevalonBasicServices::GetSpecContainer(import));
  const ZORIFmImportMngt_var management(import);
  if (!container || !management) return E_FAIL;
  ZORUnicodeString catalog, type, clientId;
  const HRESULT told = management->GetInfoForElementaryImport(catalog, type);
  // E_NOTIMPL has to be tested before Failed(), which is true for it as well. It selects the
  // standard type, with an empty client identifier. An application that does answer must name both
  // catalog and type, and the identifier then comes from the target's combining shape.
  if (told == E_NOTIMPL) {
    catalog = "TrevalonFeatures.feat";
    type = "ElementaryImportFuncSpec";
  } else if (Failed(told) || Failed(TrevalonCFSServices::GetExternalClientId(targetCFS, clientId)) ||
             catalog.IsEmpty() || type.IsEmpty()) {
    return E_FAIL;
  }
  return TrevalonCatalogBasicServices::FindStartup(container, catalog, type, clientId, startup, TRUE);
}

HRESULT TrevalonElementaryImportServices::SetElementaryImportInfos(ZORBaseUnknown* elementary,
                                                                   ZORBaseUnknown* source,
                                                                   const ZORFmIsSourceStatus& status) {
  using Attributes = TrevalonImportAttributesServices;
  using ImportEFS = TrevalonImportEFSServices;
  ZOROmxAny identifier;
  // Stops at the first step that fails, and what was stored before it stays in the feature. The
  // caller is expected to give up the feature then, as CreateElementaryImportAndAppend does. The
  // identifier matters most for later: the searches at the end of this document's services find a
  // piece's source by it.
  const bool all = Succeeded(TrevalonOmxAnyBasicServices::GetIdentifier(source, identifier)) &&
                   Succeeded(ImportEFS::SetSourceEFSIdentifier(elementary, identifier)) &&
                   Succeeded(Attributes::SetSourceLateType(elementary, LateTypeOf(source))) &&
                   Succeeded(ImportEFS::SetSourceEFSActivity(elementary, status.activated)) &&
                   Succeeded(ImportEFS::SetSourceEFSModified(elementary, status.modified)) &&
                   Succeeded(ImportEFS::SetEFSUpdateStamp(elementary, source, TRUE));
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonElementaryImportServices::CreateElementaryImportAndAppend(ZORBaseUnknown* import,
                                                                          ZORISpecObject* startup,
                                                                          ZORBaseUnknown* source,
                                                                          const ZORFmIsSourceStatus& status,
                                                                          ZORISpecObject** elementary) {
  using Inside = TrevalonFunctionalSpecificationInternalServices;
  *elementary = nullptr;
  const ZORIContainer_var container(TrevalonBasicServices::GetSpecContainer(import));
  if (!container) return E_FAIL;
  MadeFeature made(ZORISpecObject_var::Adopt(startup->Instanciate("", container)));
  if (!made.Get()) return E_FAIL;
  // The type may have been named by the application, so it is checked on the new instance, before
  // the import is touched.
  if (!ZORIElementaryFunctionalSpecification_var(made.Get())) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_InvalidFuncElem, startup,
                          "The type that the application names for elementary imports isn't one of them.");
  }
  ZORMfAlgoConfigServices::CreateConfigurationData(made.Get());
  // The import's list of pieces becomes neutral, so that the new entry doesn't put the import out of date.
  if (Failed(Inside::SwapQualityListOfInternalFunctionalElementsAttribute(import, FALSE)) ||
      Failed(SetElementaryImportInfos(made.Get(), source, status)) ||
      Failed(Inside::AppendInternalFunctionalElement(made.Get(), import))) {
    return E_FAIL;
  }
  ZORISpecObject_var kept = made.Get();
  // Comes after the last step that can fail. On the earlier returns the feature is left to
  // MadeFeature without having been kept.
  made.Keep();
  Trace("Import", [&] {
    return "### Create ElementaryImport " + Dump(kept) + " of Import " + Dump(import) + " From Source " +
           Dump(source);
  });
  return HandOut(kept, elementary);
}

// Makes the features of an import's pieces. S_FALSE when none is made, for example because the import takes
// its source as a whole.
HRESULT TrevalonElementaryImportServices::CreateElementaryImportFeatureIfNecessary(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data) {
  if (!import || !configuration || !data.sourceElement || !data.sourceCFS || !data.targetCFS ||
      !data.targetFunctionalBody) {
    return ArgumentError();
  }
  ZORBoolean isAuthorized = FALSE;
  if (Failed(TrevalonImportServices::ImportFuncSetAuthorized(data.sourceElement, isAuthorized)))
    return E_FAIL;
  if (!isAuthorized) return S_FALSE;
  // Stores the type in `data`, where IsMadeOfPieces reads it just below.
  if (Failed(TrevalonImportServices::GetSourceImportType(data.sourceElement, data.importType))) return E_FAIL;
  Features sources;
  // Leaves before BeginPieces, so the lists in `data` stay as they were. If they were absent,
  // CreateAllElementaryImportFRTC later sees no list of pieces and answers S_FALSE too.
  if (!IsMadeOfPieces(import, data) || ListSourcePieces(data.sourceElement, sources) != S_OK) return S_FALSE;

  BeginPieces(data);
  ZORISpecObject_var startup;
  // Looked up once, because all pieces of an import are instances of the same startup.
  if (Failed(FindStartupElementaryImportFuncSpec(import, data.targetCFS, &startup.Receive())) || !startup) {
    return E_FAIL;
  }
  // The pieces contribute in the order in which they are made. So they are made in the order in which the
  // source's solid takes their sources.
  for (const ZORBaseUnknown_var& source : InOrderOfSolid(sources)) {
    ZORFmIsSourceStatus status;
    ZORISpecObject_var piece;
    // A null source or an unreadable status ends the creation; it isn't skipped, since the import
    // would then lack a piece without anyone being told.
    if (!source || Failed(TrevalonImportServices::GetSourceStatus(source, status, &sources)) ||
        Failed(CreateElementaryImportAndAppend(import, startup, source, status, &piece.Receive()))) {
      return E_FAIL;
    }
    // Entered only once the feature is in the import. If the third source fails, `data` lists the
    // two pieces made before it, which this method doesn't remove.
    AddPiece(data, piece, source, status);
  }
  return S_OK;
}

// Counts the pieces in the data of an import. Fails when their four lists differ in size, or when only some
// of these lists are there.
HRESULT TrevalonElementaryImportServices::GetNbElementaryImport(const ZORFmIsImportData& data, int& count) {
  count = 0;
  // A missing list counts as -1, to differ from an empty one with 0. Sizes 3, 3, 3, 3 give a count
  // of 3, and four missing lists agree on -1 and give 0. With 3, 3, -1, 3 the lists don't match,
  // and the method fails.
  const auto sizeOf = [](const auto& list) { return list ? list->Size() : -1; };
  const int size = sizeOf(data.elementaryImports);
  if (sizeOf(data.elementarySources) != size || sizeOf(data.elementarySourceActivated) != size ||
      sizeOf(data.elementarySourceModified) != size) {
    return E_FAIL;
  }
  if (size > 0) count = size;
  return S_OK;
}

// ---- Results

HRESULT TrevalonElementaryImportServices::CreateAllElementaryImportFRTC(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data,
    ZORFmIsTransformationsData& transformations) {
  if (!import || !configuration || !data.sourceElement) return ArgumentError();
  // CreateElementaryImportFeatureIfNecessary has to run first with the same `data`, as it makes
  // the features that get their results here.
  if (!data.elementaryImports) return S_FALSE;
  int count = 0;
  if (Failed(GetNbElementaryImport(data, count))) return E_FAIL;
  if (!count) return S_FALSE;
  PendingWarning warning;
  // These lists count from 1, and the same index is used in all four.
  for (int i = 1; i <= count; ++i) {
    const ZORBaseUnknown_var piece = (*data.elementaryImports)[i], source = (*data.elementarySources)[i];
    if (!piece || !source) return E_FAIL;
    // New for each piece, so that GatherResults adds the results of this piece alone and doesn't
    // repeat those of earlier ones.
    ZORFmIsImportData ofPiece;
    PreparePieceCreation(data, source, ofPiece);
    // The status is the one recorded when the feature was made, so the feature's attributes and
    // its results rest on the same state of the source.
    ofPiece.sourceStatus.activated = (*data.elementarySourceActivated)[i] ? TRUE : FALSE;
    ofPiece.sourceStatus.modified = (*data.elementarySourceModified)[i] ? TRUE : FALSE;
    // Unlike the application's data below, the results are required: a failure ends the loop.
    // Results of earlier pieces are in `data` by then.
    if (Failed(TrevalonImportServices::CreateAllImportFRTC(piece, import, configuration, ofPiece,
                                                           transformations))) {
      return E_FAIL;
    }
    // The import goes on even when an application can't make its data for a piece.
    warning.AfterOptional([&] {
      return TrevalonImportServices::ManageCreationImport(
          piece, configuration, ofPiece, transformations,
          ZORFmManageImportMode_OnlyElementaryImport_UserData);
    });
    GatherResults(ofPiece, data);
  }
  return warning.PassUp();
}

// ---- Which piece was made from which element of the source

HRESULT TrevalonElementaryImportServices::GetListOfElementaryImportAndAssociatedSource(
    ZORBaseUnknown* import, ZORBaseUnknown* source, Features& elementary, Features& sources,
    const Features* candidates) {
  // Both outputs are emptied before anything else, even ahead of the argument check. So
  // `candidates` mustn't point to one of them, or its content would be lost before it is read.
  elementary = sources = Features();
  if (!import || !source) return ArgumentError();
  if (!ZORIFunctionalSet_var(source) && !ZORIFunctionalBody_var(source) &&
      !ZORIFunctionalSpecification_var(source)) {
    return E_FAIL;
  }
  Features offered;
  const HRESULT listed = ListSourcePieces(source, offered);
  // Passes S_FALSE on when the source offers no pieces; both lists are empty then.
  if (listed != S_OK) return listed;
  if (candidates) {
    elementary = *candidates;
  } else if (Failed(ListImportedPieces(import, elementary))) {
    return E_FAIL;
  }
  const ByIdentifier offeredByIdentifier(offered);
  // An import without pieces starts with false and so ends in E_FAIL, although nothing is missing
  // in the loop.
  bool all = elementary.Size() > 0;
  for (const ZORBaseUnknown_var& piece : elementary) {
    const ZORBaseUnknown_var found = offeredByIdentifier.FindSourceOf(piece);
    // A null is appended as well when no source is found, to keep the two lists parallel. For
    // pieces A, B and C where B's source is gone, `sources` holds A's source, null and C's source.
    // The answer is E_FAIL, but the lists are complete and can still be used.
    sources.Append(found);
    if (!found) all = false;
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(
    ZORBaseUnknown* import, ZORBaseUnknown* source, ZORIElementaryFunctionalSpecification** elementary) {
  if (!import || !source || !elementary) return ArgumentError();
  *elementary = nullptr;
  Features pieces, wanted;
  wanted.Append(source);
  if (Failed(ListImportedPieces(import, pieces))) return E_FAIL;
  // The index holds just the wanted source, so FindSourceOf gives null for pieces made from
  // another one.
  const ByIdentifier wantedByIdentifier(wanted);
  for (const ZORBaseUnknown_var& piece : pieces) {
    if (!wantedByIdentifier.FindSourceOf(piece)) continue;  // made from another source
    ZORIElementaryFunctionalSpecification_var found(piece);
    // The first piece made from the source settles the answer, even when it lacks the interface
    // asked for. Later pieces aren't tried.
    return found ? HandOut(found, elementary) : E_FAIL;
  }
  return E_FAIL;
}

HRESULT TrevalonElementaryImportServices::GetSourceFuncElementOfElementaryImport(
    ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* elementary,
    ZORBaseUnknown** sourceElement) {
  if (!import || !source || !elementary || !sourceElement) return ArgumentError();
  *sourceElement = nullptr;
  Features offered;
  const HRESULT listed = ListSourcePieces(source, offered);
  if (listed != S_OK) return listed;
  // Matches by the identifier that SetElementaryImportInfos stored in the piece. E_FAIL means that
  // the source has pieces but none with this identifier, whereas S_FALSE above means that it has
  // none at all.
  ZORBaseUnknown_var found = ByIdentifier(offered).FindSourceOf(elementary);
  return found ? HandOut(found, sourceElement) : E_FAIL;
}
