// Brings the pieces of an import in line with the elements of its source: updates them, removes those whose
// source has gone, and adds new ones.
#include "Answers.h"
#include "ArgumentError.h"
#include "Features.h"
#include "ImportedPieces.h"
#include "MadeFeature.h"
#include "OwnedList.h"
#include "PairedCopies.h"
#include "PendingWarning.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmManageImportMode.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecObject.h"
#include "ZOROmxAny.h"

namespace {

// Whether the update stamp of the source proves that the piece is in step. The stamp proves nothing for a
// source that is an import or an elementary specification: these may lose a shape without getting a new
// stamp. It proves nothing either when a modifier takes the place of the source in the import, or did so
// before: the build of a modifier doesn't change the stamp of what it modifies. In these cases, the answer is
// no.
bool IsPieceInStep(ZORBaseUnknown* piece, ZORBaseUnknown* source, const ZORFmIsSourceStatus& status) {
  return !status.modified && !Says(&TrevalonImportEFSServices::GetSourceEFSModified, piece) &&
         !AnswersAny<ZORIFmImportMngt, ZORIElementaryFunctionalSpecification>(source) &&
         Says(&TrevalonImportEFSServices::IsSynchronizedEFS, piece, source);
}

void PreparePieceSynchro(const ZORFmIsImportData& whole, ZORBaseUnknown* source,
                         const ZORFmIsSourceStatus& status, ZORFmIsImportData& piece) {
  piece.sourceElement = source;
  piece.sourceCFS = whole.sourceCFS;
  piece.targetCFS = whole.targetCFS;
  piece.sourceStatus = status;
  piece.partialImportOperands = whole.partialImportOperands;
}

// Gives the piece the operands that its source has and the piece lacks, as far as the import takes them.
// S_FALSE when there are none.
HRESULT TakeNewOperands(ZORBaseUnknown* import, ZORBaseUnknown* piece, const ZORFmIsImportData& data) {
  const ZORIFunctionalSpecificationDescription_var source(data.sourceElement), own(piece);
  ZORListValZORUnicodeString offered, taken, added;
  if (!source || !own || Failed(source->GetOperandsToConnect(offered)) ||
      Failed(own->GetOperandsToConnect(taken))) {
    return S_FALSE;
  }
  for (const ZORUnicodeString& operand : offered) {
    if (!taken.Locate(operand) && Says(&TrevalonImportServices::IsImportedOperand, import, operand))
      added.Append(operand);
  }
  if (!added.Size()) return S_FALSE;
  ZORBoolean upgraded = FALSE;
  return TrevalonImportServices::UpgradeImport(piece, data.sourceElement, ZORICFS_var(data.sourceCFS),
                                               ZORICFS_var(data.targetCFS), &added, nullptr, nullptr,
                                               upgraded);
}

}  // namespace

HRESULT TrevalonElementaryImportServices::SynchronizeAllElementaryImportFRTC(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data,
    ZORFmIsTransformationsData& transformations, unsigned int mode) {
  if (!import || !configuration || !data.sourceElement || !data.sourceCFS || !data.targetCFS)
    return ArgumentError();
  BeginPieces(data);
  Features pieces, sources;
  if (Failed(ListImportedPieces(import, pieces))) return S_FALSE;
  if (Failed(ListSourcePieces(data.sourceElement, sources))) return E_FAIL;
  if (!pieces.Size() && !sources.Size()) return S_FALSE;
  const PairedCopies paired(pieces, sources, &TrevalonImportEFSServices::GetSourceEFSIdentifier);
  if (!paired.KnowsAllSources()) return E_FAIL;  // else a piece might be removed whose source still exists

  // Pieces that are in step are left alone, unless `mode` names a reason to copy all anew.
  const bool onlyWhatChanged = mode == ZORFmSynchroImportInfos_Unknown;
  for (const auto& [source, piece] : paired.GetPairs()) {
    ZORFmIsSourceStatus status;
    TrevalonImportServices::GetSourceStatus(source, status, &sources);
    if (onlyWhatChanged && IsPieceInStep(piece, source, status)) {
      AddPiece(data, piece, source, status);
      continue;
    }
    ZORFmIsImportData ofPiece;
    PreparePieceSynchro(data, source, status, ofPiece);
    // The source of the whole import tells whether the modifiers of the piece's source are imported, too.
    ofPiece.importFunctionalSet = data.sourceElement;
    if (Failed(TakeNewOperands(import, piece, ofPiece)) ||
        Failed(TrevalonImportServices::SynchronizeAllImportFRTC(piece, import, configuration, ofPiece,
                                                                transformations, mode)) ||
        Failed(SetElementaryImportInfos(piece, source, status))) {
      return E_FAIL;
    }
    AddPiece(data, piece, source, status);
  }
  for (const ZORBaseUnknown_var& piece : paired.GetGone()) {
    Trace("Import",
          [&] { return "### Remove ElementaryImport " + Dump(piece) + " of Import " + Dump(import); });
    TrevalonBasicServices::DeleteFeature(piece);
  }
  return AddNewElementaryImports(import, configuration, paired.GetAdded(), sources, data, transformations);
}

HRESULT TrevalonElementaryImportServices::AddNewElementaryImports(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, const Features& added, Features& sources,
    ZORFmIsImportData& data, ZORFmIsTransformationsData& transformations) {
  if (!added.Size()) return S_OK;
  ZORISpecObject_var startup;
  if (Failed(FindStartupElementaryImportFuncSpec(import, data.targetCFS, &startup.Receive())) || !startup) {
    return E_FAIL;
  }
  PendingWarning warning;
  const bool isLinked = TrevalonMMLServices::HasMML(import);
  for (const ZORBaseUnknown_var& source : added) {
    ZORFmIsSourceStatus status;
    ZORISpecObject_var piece;
    TrevalonImportServices::GetSourceStatus(source, status, &sources);
    if (Failed(CreateElementaryImportAndAppend(import, startup, source, status, &piece.Receive())))
      return E_FAIL;
    MadeFeature made(piece);
    ZORFmIsImportData ofPiece;
    PreparePieceSynchro(data, source, status, ofPiece);
    // The new piece gets the same values here as the pieces that were made together with the import.
    ofPiece.importType = ZORFmImportType_FunctionalSpecification;
    ofPiece.withLink = isLinked;
    ofPiece.creationWithLink = TRUE;
    ofPiece.forcedLink = !isLinked;
    if (Failed(TrevalonImportServices::CreateAllImportFRTC(piece, import, configuration, ofPiece,
                                                           transformations))) {
      return E_FAIL;
    }
    constexpr unsigned int Steps = ZORFmManageImportMode_All_ManageAllContributions |
                                   ZORFmManageImportMode_OnlyElementaryImport_UserData;
    const HRESULT completed = warning.After([&] {
      return TrevalonImportServices::ManageCreationImport(piece, configuration, ofPiece, transformations,
                                                          Steps);
    });
    if (Failed(completed)) return completed;
    made.Keep();
    AddPiece(data, piece, source, status);
  }
  return warning.PassUp();
}

// Tells whether the stamp that a piece remembers is still that of its source. S_FALSE when the object is no
// piece, or its source can't be found.
HRESULT TrevalonElementaryImportServices::IsSynchronizedElementaryImportUpdateStamp(
    ZORBaseUnknown* elementary, ZORBoolean& synchronized) {
  synchronized = FALSE;
  ZORBoolean isPiece = FALSE, isUnresolved = FALSE;
  ZORBaseUnknown_var import, linked, source;
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (!elementary) return ArgumentError();
  if (Failed(IsAElementaryImport(elementary, isPiece, &import.Receive()))) return E_FAIL;
  if (!isPiece || !TrevalonMMLServices::HasMML(import)) return S_FALSE;
  if (Failed(TrevalonImportServices::GetLinkedFuncElem(import, &linked.Receive(), type, isUnresolved)))
    return E_FAIL;
  if (!linked) return S_FALSE;
  constexpr unsigned int Kinds = ZORFmInternalFuncElemType_FuncSpec |
                                 ZORFmInternalFuncElemType_ElementaryFuncSpec |
                                 ZORFmInternalFuncElemType_InternalFunctionalElement;
  TrevalonImportEFSServices::GetSourceFuncElem(elementary, linked, Kinds, &source.Receive());
  if (!source) return S_FALSE;
  return Failed(TrevalonImportEFSServices::IsSynchronizedEFSUpdateStamp(elementary, source, synchronized))
             ? E_FAIL
             : S_OK;
}
