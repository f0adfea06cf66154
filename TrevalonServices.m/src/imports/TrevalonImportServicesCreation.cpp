// Makes an import: the functional body that receives it, the feature, its link, and then its results.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "FindLink.h"
#include "Flags.h"
#include "ImportTransformations.h"
#include "ImportedPieces.h"
#include "KeepWhere.h"
#include "KeptMarks.h"
#include "LateTypes.h"
#include "LinkTrace.h"
#include "MadeForImport.h"
#include "PendingWarning.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "SourceState.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonListServices.h"
#include "TrevalonServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORAllShown.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmCreationMode.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmManageContribution.h"
#include "ZORFmManageImportMode.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORPathElement.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Self = TrevalonImportServices;
using Selection = ZORFmIsSelectionImportContext;

// ---- The source and the target of an import

// Adds the products at both ends of the import to the selected paths.
void CompletePaths(Selection& selection) {
  if (!selection.sourceProductOccurrence || !selection.targetProductOccurrence) return;
  const auto complete = [](ZORBaseUnknown_var& selected, ZORBaseUnknown* occurrence) {
    const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(selected));
    if (!path) return;
    const auto whole = ZORPathElement_var::Adopt(path->Clone());  // the caller may use the original again
    TrevalonMMLServices::AddMMLObjectsToPath(whole, occurrence);
    selected = whole;
  };
  complete(selection.source, selection.sourceProductOccurrence);
  complete(selection.target, selection.targetProductOccurrence);
}

// The feature that was selected as source, whether it can be imported or not.
ZORISpecObject_var FindSelectedFeature(const Selection& selection) {
  const ZORPathElement_var path = AsPath(selection.source);
  return path ? path->SearchObject(ZORISpecObject::ClassName()) : nullptr;
}

// Lists the tools that lie directly in the part, before a new functional body may come with one of its own.
ZORListValZORISpecObject_var ListTools(ZORBaseUnknown* element) {
  ZORListValZORISpecObject_var tools;
  const ZORIDescendants_var part(PartOf(element));
  if (part) part->GetDirectChildren(ZORIBasicTool::ClassName(), tools);
  return tools;
}

// Refuses operands that the newest version of the source's combining shape doesn't know. While that version
// can't be read, nothing is refused.
HRESULT CheckOperands(const Selection& selection, ZORBaseUnknown* source, ZORICFS* sourceCFS) {
  using Shapes = TrevalonCFSServices;
  ZORUnicodeString type, catalog, informationKey;
  int newest = -1;
  ZORListValZORUnicodeString knownOperands, unknownOperands;
  if (!selection.partialImportOperands || Failed(Shapes::GetCFSType(sourceCFS, type)) ||
      Failed(Shapes::GetInformationKey(sourceCFS, informationKey)) ||
      Failed(Shapes::GetBestSoFarCFSInfos(type, catalog, newest)) ||
      Failed(Shapes::GetCFSOperandsName(type, newest, informationKey, ZORICFSInfos::FM_CFSOperandsContext_All,
                                        knownOperands))) {
    return S_OK;
  }
  // An import that takes no operand at all has this name in its list.
  knownOperands.Append(TrevalonImportAttributesServices::NoOperand);
  ZORBoolean all = TRUE;
  TrevalonListServices::AreInList(&knownOperands, &*selection.partialImportOperands, all, &unknownOperands);
  if (!unknownOperands.Size()) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0007_IncompatibleBuckets, source, sourceCFS,
                        "No version knows the operand " + unknownOperands[1]);
}

// ---- The feature of the import

// Finds the startup from which the import is made. The target's combining shape names it, unless the caller
// has chosen another startup of the same kind.
HRESULT FindStartup(const Selection& selection, ZORICFS* cfs, ZORISpecObject_var& startup) {
  ZORUnicodeString catalog, type, clientId;
  const HRESULT told = cfs->GetInfoForImport(selection.importType, catalog, type);
  if (told == E_NOTIMPL) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0112_ImportNotImplementedByApplication,
                          "Import NotImplemented by Application");
  }
  if (Failed(told) || Failed(TrevalonCFSServices::GetExternalClientId(cfs, clientId))) return E_FAIL;

  const bool isReplaced = selection.startupCatalog && selection.startupType;
  const ZORUnicodeString& wantedCatalog = isReplaced ? *selection.startupCatalog : catalog;
  const ZORUnicodeString& wantedType = isReplaced ? *selection.startupType : type;
  if (isReplaced && selection.clientId) clientId = *selection.clientId;
  const ZORIContainer_var container(selection.container);
  if (!container || wantedCatalog.IsEmpty() || wantedType.IsEmpty()) return E_FAIL;
  const HRESULT found = TrevalonCatalogBasicServices::FindStartup(container, wantedCatalog, wantedType,
                                                                  clientId, &startup.Receive(), TRUE);
  if (Failed(found) || !startup) return Failed(found) ? found : E_FAIL;
  if (!isReplaced || IsAKindOf(startup, type.ConvertToChar())) return found;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_InvalidFuncElem, startup,
                        "Invalid Overloaded Import" + LateTypeOf(startup) + " is not a kind of " + type);
}

bool IsPositionAskedFor(const Selection& selection, ZORFmFuncBodyStatus position) {
  return HasFlags(Self::GetImportFunctionalBodyStatus(selection), position);
}

// Returns the selected element when the import shall stand before or after it. Null when the import gets its
// place like any other new element.
ZORISpecObject_var ElementBeside(const Selection& selection, const ZORIFunctionalBody_var& body) {
  const ZORPathElement_var path = AsPath(selection.target);
  ZORISpecObject_var beside;
  if (!path ||
      (!IsPositionAskedFor(selection, ZORFmFuncBodyStatus_DestinationPositionBefore) &&
       !IsPositionAskedFor(selection, ZORFmFuncBodyStatus_DestinationPositionAfter)) ||
      Failed(TrevalonBaseUIServices::GetSelectedFuncElem(path, &beside.Receive())) ||
      ZORIFunctionalBody_var(beside) || !(BodyOf(beside) == body)) {
    return nullptr;
  }
  return beside;
}

// Checks that the import would close no circle of links. This is done before the import exists, so that a
// refusal leaves no trace: the startup stands in for the import.
HRESULT CheckNoCircle(const Selection& selection, const ZORFmIsImportData& data, ZORBaseUnknown* startup) {
  if (!selection.keepLink) return S_OK;
  ZORBaseUnknown_var place = FatherOf(ElementBeside(selection, data.targetFunctionalBody));
  ZORBoolean setFromPath = FALSE, rootSet = FALSE;
  int position = -1;
  if (!place && Failed(TrevalonServices::GetValidTargetDestination(
                    data.targetFunctionalBody, startup, AsPath(selection.target), TRUE, &place.Receive(),
                    setFromPath, rootSet, position))) {
    return E_FAIL;
  }
  return TrevalonMMLServices::CheckNoMMLCycle(place, data.sourceElement);
}

HRESULT MoveBesideSelected(const Selection& selection, const ZORISpecObject_var& import) {
  const ZORISpecObject_var beside = ElementBeside(selection, BodyOf(import));
  if (!beside) return S_OK;
  ZORFMChangePositionInfos infos;
  const bool isBefore = IsPositionAskedFor(selection, ZORFmFuncBodyStatus_DestinationPositionBefore);
  return TrevalonChangePositionServices::ChangePosition(
      import, beside, TRUE, nullptr, nullptr, nullptr,
      isBefore ? ZORMbiPositionForInsertion_Before : ZORMbiPositionForInsertion_After, infos);
}

ZORFmImportType SourceImportTypeOf(ZORBaseUnknown* source) {
  ZORFmImportType type = ZORFmImportType_Unknown;
  Self::GetSourceImportType(source, type);
  return type;
}

// ---- The results of the import

void ReadStatusForImport(ZORBaseUnknown* source, ZORFmIsSourceStatus& status) {
  const ZORAllShown shown(source);  // an import also takes what is hidden for local work
  Self::GetSourceStatus(source, status);
}

// Updates the source of an import with link. An error is no failure here: the import follows once the source
// is repaired.
HRESULT UpdateLinkedSource(ZORBaseUnknown* source) {
  if (Says(&TrevalonBasicServices::IsUpToDate, source)) return S_OK;
  return TrevalonBasicServices::UpdateWithoutError(source, nullptr, FALSE);
}

// Updates the source of an import without link. As this import never follows later, errors are reported, even
// those in elements that are hidden from their designer.
HRESULT UpdateSourceToCopy(ZORBaseUnknown* source, const std::optional<ZORListValZORUnicodeString>& chosen) {
  Features toCopy;
  ListSourcePieces(source, toCopy);
  // A specification may be up to date although elementary specifications in it aren't. These are updated,
  // too, if they give a shape of their own, and if the designer hasn't left out their operand.
  KeepWhere(toCopy, [&](const ZORBaseUnknown_var& piece) {
    ZORUnicodeString operand;
    return TrevalonEFSInternalServices::IsElementary(piece) && Says(&GivesItsShape, piece, nullptr) &&
           (!chosen ||
            (Succeeded(TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(piece, operand)) &&
             chosen->Locate(operand)));
  });
  toCopy.Append(source);
  for (const ZORBaseUnknown_var& element : toCopy) {
    ZORError* error = nullptr;
    if (!Says(&TrevalonBasicServices::IsUpToDate, element) &&
        Failed(TrevalonBasicServices::UpdateWithoutError(element, &error, TRUE))) {
      return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
    }
  }
  const ZORAllShown shown(source);
  if (!ZORAllShown::Fails(source)) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0004_ComputingError, ZORAllShown::GetFailed(),
                        "What is hidden in it fails");
}

template <class List>
void MoveList(std::optional<List>& from, std::optional<List>& to) {
  if (!from) return;
  if (!to) to.emplace();
  to->Append(*from);
  from.reset();
}

// Moves the new results and elements from the lists of `own` to those of the whole import.
void MoveCreatedResults(ZORFmIsImportData& own, ZORFmIsImportData& whole) {
  MoveList(own.createdFRTCs, whole.importedFRTCs);
  MoveList(own.createdFRTCNames, whole.importedFRTCNames);
  MoveList(own.internalElements, whole.internalElements);
  MoveList(own.internalElementValues, whole.internalElementValues);
  MoveList(own.internalElementNames, whole.internalElementNames);
}

// Takes over the option ZORBack_ResultManagement, if the selection has it. With this option, the
// contributions inside the import are made with normal links instead of optimised ones.
void TakeResultManagement(const Selection& selection, ZORFmIsImportData& data) {
  if (!HasFlags(selection.importBehavior, ZORFmImportBehavior_ZORBack_ResultManagement)) return;
  data.importBehavior |= ZORFmImportBehavior_ZORBack_ResultManagement;
  data.manageContributionMode |= ZORFmManageContribution_NoOptimLinkContribution;
  data.importBehavior2 |= selection.importBehavior2 &
                          (ZORFmImportBehavior2_ZORBack_Qal_Vyx | ZORFmImportBehavior2_ZORBack_Qal_Qal);
}

// Fills `own`, the data with which the import's own results are made. They come from the selection and from
// `whole`, the data of the whole import.
void PrepareOwnResults(const Selection& selection, const ZORFmIsImportData& whole, ZORFmIsImportData& own) {
  own.withLink = selection.keepLink;
  own.creationWithLink = TRUE;
  own.forcedLink = !selection.keepLink;
  own.sourceStatus = whole.sourceStatus;
  own.importType = selection.importType;
  own.importBehavior = selection.importBehavior;
  own.importBehavior2 = selection.importBehavior2;
  own.optionValue = selection.optionValue;
  own.optionName = selection.optionName;
  own.userTransfo = selection.userTransfo;
  if (!HasFlags(selection.importBehavior, ZORFmImportBehavior_ImportCFEOfCFS)) {
    own.withElementaryImport = whole.withElementaryImport;
    own.withoutDirectFRTC = whole.withoutDirectFRTC;
    own.withInternalCFE = whole.withInternalCFE;
  }
  own.partialImportOperands = whole.partialImportOperands;
  own.sourceElement = whole.sourceElement;
  own.sourceCFS = whole.sourceCFS;
  own.targetCFS = whole.targetCFS;
}

// Fails with the update error of the source, if it has one: this error names what to repair.
HRESULT FailWithErrorOf(ZORBaseUnknown* source) {
  ZORMfErrUpdate* const error = ZORMbiErrorServices::GetUpdateError(source);
  if (!error) return E_FAIL;
  error->AddRef();
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
}

// Clears the import's cache when its creation ends. The data that stand there until then tell others that the
// import isn't ready.
class ImportCacheCleaner {
 public:
  explicit ImportCacheCleaner(const ZORISpecObject_var& import) : m_import(import.Get()) {}
  ~ImportCacheCleaner() {
    if (const ZORBaseUnknown_var import = m_import.Get()) Self::ResetImportDataInCache(import);
  }
  ImportCacheCleaner(const ImportCacheCleaner&) = delete;
  ImportCacheCleaner& operator=(const ImportCacheCleaner&) = delete;

 private:
  ZORBaseUnknown_WR m_import;
};

}  // namespace

// ---- All steps, from the selection to the finished import

HRESULT TrevalonImportServices::CreateFunctionalImport(Selection& selection, ZORISpecObject** body,
                                                       ZORISpecObject** import) {
  if (!selection.source || !selection.target || !body || !import) return ArgumentError();
  *body = *import = nullptr;
  Trace("Import", [] { return ">>> Start Create Functional Import "; });
  const HRESULT code = ImportSelected(selection, body, import);
  Trace("Import", [&] {
    if (!*import) return ZORUnicodeString(">>> End Create Functional Import with Error ");
    return ">>> End Create Functional Import " + DumpWithState(*import) +
           (*body ? "in new funcionalBody " + Dump(*body) : ZORUnicodeString());
  });
  return code;
}

// Makes the import and, if necessary, the functional body that receives it. If no import can be made, the new
// body is removed again.
HRESULT TrevalonImportServices::ImportSelected(Selection& selection, ZORISpecObject** body,
                                               ZORISpecObject** import) {
  CompletePaths(selection);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  ZORBaseUnknown_var source;
  const HRESULT found = GetSourceElemInPath(selection, &source.Receive(), selection.importType);
  // E_POINTER tells that the selected element was deleted.
  if (found == E_POINTER) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0062_CutPasteImpossible, "");
  }
  // The copy of a single face can't be imported. When one is selected, `source` may be an element around it,
  // which the designer hasn't selected.
  const ZORBaseUnknown_var selected = FindSelectedFeature(selection);
  if (Failed(found) || !source || IsAKindOf(selected, "InterPartCopy")) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_InvalidFuncElem, selected, "");
  }
  ZORFmIsMMLContext context;
  if (const HRESULT linked = FindLink(selection, context); Failed(linked)) return linked;

  // Remembers which features of the part are up to date, for the case that the import is refused.
  KeptMarks marks(selection.container);
  // Circles are looked for later, when the import's place in the body is known.
  const unsigned int status =
      Without(GetImportFunctionalBodyStatus(selection), ZORFmFuncBodyStatus_DetectMMLCycle);
  PendingWarning warning;
  const ZORListValZORISpecObject_var tools = ListTools(selection.container);
  ZORIFunctionalBody_var target;
  ZORBoolean isNew = FALSE;
  const HRESULT received = warning.After([&] {
    return TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody(
        selection.container, selection.target, source, status, ZORFmCreationMode_RetrieveOrCreate,
        &target.Receive(), isNew, nullptr, nullptr, nullptr,
        static_cast<ZORFMActionContext>(GetFMActionContext(selection)));
  });
  if (Failed(received)) return received;
  if (!target) return received == S_FALSE ? S_FALSE : E_FAIL;
  // A new body may have come with a tool of its own. Unless an import is made, both are removed.
  const ZORISpecObject_var tool = isNew ? FatherOf(target) : nullptr;
  MadeForImport madeTool(tools.Locate(tool) ? nullptr : tool.Get());
  MadeForImport madeBody(isNew ? target.Get() : nullptr);

  // A body may have several combining shapes. Each combining shape of the source is imported into that of the
  // target with the same number.
  ZORListValZORICFS_var sourceShapes, targetShapes;
  if (Failed(ListCombiningShapes(source, sourceShapes)) ||
      Failed(ListCombiningShapes(target, targetShapes)) || !sourceShapes.Size() ||
      sourceShapes.Size() != targetShapes.Size()) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0113_InvalidFuncElemForImport, source, "");
  }
  HRESULT last = S_OK;
  int count = 0;
  ZORISpecObject_var made;
  for (int i = 1; i <= sourceShapes.Size(); ++i) {
    if (!sourceShapes[i] || !targetShapes[i]) continue;
    made = nullptr;
    last = warning.After([&] {
      return CreateFunctionalImportBase(selection, source, sourceShapes[i], targetShapes[i], target, context,
                                        &made.Receive());
    });
    if (Succeeded(last) && made) ++count;
  }
  if (count) {
    marks.Drop();
    madeBody.Keep();
    madeTool.Keep();
  }
  if (count < sourceShapes.Size() && Failed(last)) return last;
  // With several combining shapes, there is no single import to hand out.
  if (count == 1 && sourceShapes.Size() == 1) {
    *import = made.Detach();
    if (isNew) *body = ZORISpecObject_var(target).Detach();
  }
  return warning.PassUp();
}

// Imports one combining shape of the source into one of the target. A failure leaves no import behind.
HRESULT TrevalonImportServices::CreateFunctionalImportBase(Selection& selection, ZORBaseUnknown* source,
                                                           ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                                           ZORIFunctionalBody* body,
                                                           ZORFmIsMMLContext& context,
                                                           ZORISpecObject** import) {
  *import = nullptr;
  if (!selection.source || !selection.target || !source || !sourceCFS || !targetCFS || !body) {
    return ArgumentError();
  }
  if (const HRESULT told = TrevalonFRTCServices::CheckTellsResults(source); Failed(told)) return told;
  if (const HRESULT checked = CheckOperands(selection, source, sourceCFS); Failed(checked)) return checked;
  if (!selection.keepLink) {
    // The source is updated before the import exists: an import may lie in its own source, and the source
    // would then wait for the import.
    const HRESULT updated = UpdateSourceToCopy(source, selection.partialImportOperands);
    if (Failed(updated)) return updated;
  }
  ZORFmIsImportData data;
  data.withLink = selection.keepLink;
  data.creationWithLink = TRUE;
  data.forcedLink = !selection.keepLink;
  data.sourceElement = source;
  data.sourceCFS = sourceCFS;
  data.targetCFS = targetCFS;
  data.targetFunctionalBody = body;
  data.partialImportOperands = selection.partialImportOperands;
  ReadStatusForImport(source, data.sourceStatus);
  TakeResultManagement(selection, data);

  ZORISpecObject_var made;
  if (const HRESULT created = CreateFuncSpecImportFeature(selection, data, &made.Receive());
      Failed(created) || !made) {
    return Failed(created) ? created : E_FAIL;
  }
  MadeForImport pending(made);
  const ImportCacheCleaner cleaner(made);
  // From here on, the hidden elements of the source are shown. They had to stay hidden until the import had
  // its place: this may be in the same body, which is looked at as its designer sees it.
  const ZORAllShown shown(source);
  const HRESULT completed = TrevalonFlags::FM_NEW_IMPORT() ? CompleteImport(made, selection, data, context)
                                                           : CompleteOldImport(made, selection, data);
  if (Failed(completed)) return completed;
  pending.Keep();
  *import = made.Detach();
  return completed;
}

// Links the new import to its source, then makes its pieces, its results and all that depends on them.
HRESULT TrevalonImportServices::CompleteImport(ZORISpecObject* import, Selection& selection,
                                               ZORFmIsImportData& data, ZORFmIsMMLContext& context) {
  const HRESULT linked = TraceLink(import, "CreateMML", [&] {
    return TrevalonMMLServices::CreateMML(import, data.sourceElement, ZORIContainer_var(selection.container),
                                          context);
  });
  if (Failed(linked)) return linked;
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0;
  if (Failed(ZORMfAlgoConfigServices::GetConfiguration(import, configuration.Receive(), toStore)) ||
      !configuration) {
    return E_FAIL;
  }
  ZORFmIsTransformationsData transformations;
  ZORFmIsImportData* dataPointer = &data;
  ZORBoolean forcedLink = FALSE;
  PendingWarning warning;
  HRESULT code = SetInfosForImportMngt(import, configuration, dataPointer);
  if (Succeeded(code)) {
    code = TrevalonElementaryImportServices::CreateElementaryImportFeatureIfNecessary(import, configuration,
                                                                                      data);
  }
  if (Succeeded(code)) {
    code = warning.After([&] {
      return CreateAndManageImportFRTC(import, configuration, selection, data, transformations, forcedLink);
    });
  }
  if (Succeeded(code)) {
    code = warning.After([&] {
      return ManageCreationImport(import, configuration, selection, data, transformations, forcedLink,
                                  ZORFmManageImportMode_NewImport);
    });
  }
  // The import keeps the levels of the algorithms that it was made with.
  if (toStore && Failed(ZORMfAlgoConfigServices::StoreConfiguration(import, configuration))) return E_FAIL;
  return Failed(code) ? code : warning.PassUp();
}

// Completes an import of the oldest generation, in which features inside have the links.
HRESULT TrevalonImportServices::CompleteOldImport(ZORISpecObject* import, Selection& selection,
                                                  ZORFmIsImportData& data) {
  ZORListValZORBaseUnknown_var toBreak;
  // Level 0 is that of the oldest generation.
  const short level = 0;
  const bool all =
      Succeeded(TrevalonImportOldServices::CreateAndManageImportFRTC0(import, selection, data, toBreak)) &&
      Succeeded(SetImportModifLevel(import, nullptr, FALSE, &level)) &&
      Succeeded(TrevalonImportUserDataServices::CreateImportUserData(
          import, nullptr, data.sourceElement, data.sourceCFS, data.targetCFS, selection.keepLink)) &&
      Succeeded(TrevalonImportOldServices::BreakLinkForcedBucket(selection.keepLink, toBreak)) &&
      Succeeded(TrevalonContributionServices::ManageAllContributions(import, data.targetCFS, nullptr,
                                                                     ZORFmManageContribution_All)) &&
      Succeeded(TrevalonBaseUIServices::SendNotificationToCreate3DVisu(import));
  return all ? S_OK : E_FAIL;
}

// ---- The feature of the import

// Makes the feature of the import, and puts it into the functional body.
HRESULT TrevalonImportServices::CreateFuncSpecImportFeature(Selection& selection, ZORFmIsImportData& data,
                                                            ZORISpecObject** import) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS || !data.targetFunctionalBody ||
      !selection.container) {
    return ArgumentError();
  }
  *import = nullptr;
  ZORISpecObject_var startup;
  const ZORICFS_var targetCFS(data.targetCFS);
  if (!targetCFS) return E_FAIL;
  if (const HRESULT found = FindStartup(selection, targetCFS, startup); Failed(found)) return found;
  if (const HRESULT checked = CheckNoCircle(selection, data, startup); Failed(checked)) return checked;
  ZORISpecObject_var made =
      ZORISpecObject_var::Adopt(startup->Instanciate("", ZORIContainer_var(selection.container)));
  if (!made) return E_FAIL;
  MadeForImport pending(made);
  // Leaves the levels of the algorithms open: they are stored later.
  ZORMfAlgoConfigServices::CreateConfigurationData(made);
  if (Failed(SetImportInfos(made, selection, data.targetCFS, data.sourceElement, data.sourceCFS,
                            data.sourceStatus)) ||
      !ZORIFunctionalSpecification_var(made) ||
      Failed(TrevalonServices::AddFunctionalChild(data.targetFunctionalBody, made, selection.target, TRUE)) ||
      Failed(MoveBesideSelected(selection, made))) {
    return E_FAIL;
  }
  pending.Keep();
  return HandOut(made, import);
}

// ---- The results of the import

// Makes the results to connect of a new import, and copies the results of the source into them.
HRESULT TrevalonImportServices::CreateAndManageImportFRTC(ZORBaseUnknown* import,
                                                          ZORSoftwareConfiguration* configuration,
                                                          Selection& selection, ZORFmIsImportData& data,
                                                          ZORFmIsTransformationsData& transformations,
                                                          ZORBoolean& forcedLink) {
  forcedLink = !selection.keepLink;
  if (!import || !configuration) return ArgumentError();
  // The edges for the dress-ups are looked for in the shape that the import takes now, so the source is
  // updated first.
  if (!data.withElementaryImport && selection.keepLink) {
    if (const HRESULT updated = UpdateLinkedSource(data.sourceElement); Failed(updated)) return updated;
  }
  // Builds the source with its hidden elements, as others see it. A failure doesn't matter here: the next
  // update of the import finds it again.
  ZORAllShown::Fails(data.sourceElement);
  if (Failed(SetImportModifLevel(import, configuration, FALSE, nullptr)) ||
      Failed(FindTransformations(import, selection.userTransfo, TRUE, transformations)) ||
      Failed(RememberTransformations(import, selection.userTransfo, transformations)) ||
      (selection.partialImportOperands && Failed(TrevalonImportAttributesServices::SetFRTCBucketNamesToImport(
                                              import, &*selection.partialImportOperands)))) {
    return E_FAIL;
  }
  ZORFmIsImportData direct;
  PrepareOwnResults(selection, data, direct);
  if (!data.importType) data.importType = SourceImportTypeOf(data.sourceElement);

  if (!data.withoutDirectFRTC) {
    if (Failed(CreateAllImportFRTC(import, nullptr, configuration, direct, transformations))) return E_FAIL;
    MoveCreatedResults(direct, data);
    if (Failed(SetImportDataInCache(import, data))) return E_FAIL;
  }
  PendingWarning warning;
  const auto createPieces = [&] {
    return TrevalonElementaryImportServices::CreateAllElementaryImportFRTC(import, configuration, data,
                                                                           transformations);
  };
  if (data.withElementaryImport && Failed(warning.After(createPieces))) return E_FAIL;
  if (data.withInternalCFE &&
      Failed(TrevalonSynchronizableFuncSpecServices::CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(
          import, configuration, data))) {
    return FailWithErrorOf(data.sourceElement);
  }
  return warning.PassUp();
}
