#include "ZORECFSAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CFSDefaults.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "ForEach.h"
#include "LateTypes.h"
#include "PlaceInPart.h"
#include "SpecificationsIn.h"
#include "SubResults.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZOREnvironment.h"
#include "ZORFmBehaviorColor.h"
#include "ZORFmCFSBehavior.h"
#include "ZORFmManageFuncResultMode.h"
#include "ZORFmSearch.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORIBRepAccess.h"
#include "ZORICFSDescription.h"
#include "ZORICFSTemplate.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInit.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORTrace.h"

using Results = TrevalonFunctionalResultInternalServices;

namespace {

constexpr const char* Catalog = "TrevalonFeatures.feat";

HRESULT TellStartup(const char* name, ZORUnicodeString& catalog, ZORUnicodeString& startup) {
  catalog = Catalog;
  startup = name;
  return S_OK;
}

HRESULT TellNoName(ZORUnicodeString& name) {
  name = "";
  return E_NOTIMPL;
}

void TraceRefusal(const ZORUnicodeString& text) { ZORTrace(ZORTraceKind::Error, text); }

// Appends the contributions of the specification. If `contributions` is null, a list is made only when there
// are some.
HRESULT AppendContributions(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var*& contributions) {
  if (!specification) return ArgumentError();
  ZORListValZORISpecObject_var found;
  if (Failed(TrevalonContributionServices::GetAllContributions(specification, found, ZORFmSearch_Std))) {
    return E_FAIL;
  }
  if (found.Size() && !contributions) contributions = new ZORListValZORBaseUnknown_var(found.Size());
  for (const ZORISpecObject_var& contribution : found) contributions->Append(contribution);
  return S_OK;
}

HRESULT HandOutGeometry(const ZORISpecObject_var& feature, ZORI3DGeometricalElement** result) {
  ZORI3DGeometricalElement_var geometry(feature);
  return geometry ? HandOut(geometry, result) : E_NOINTERFACE;
}

// Appends the colour that the type has for the operand. E_NOTIMPL when the type tells no colours at all.
HRESULT AppendDefaultColor(ZORICFS& cfs, const ZORUnicodeString& operand,
                           ZORListPtrZORFmBehaviorColor& behaviours) {
  ZORFmColor colour;
  int visuMode = 1;
  HRESULT result = cfs.GetDefaultColorForOperand(operand, colour, visuMode);
  if (result == E_NOTIMPL) {
    visuMode = 1;
    result = cfs.GetColorForOperand(operand, colour);
  }
  if (Failed(result)) return result;
  auto* const behaviour = new ZORFmBehaviorColor(operand, colour);
  behaviour->SetVisuMode(visuMode);
  behaviours.Append(behaviour);
  return S_OK;
}

}  // namespace

// --- Elements and contributions ---

// Lets the template fill the combining shape, unless all operands have their elements already. Without
// operands, only an empty combining shape is filled.
HRESULT ZORECFSAdpt::Init(const ZORListValZORUnicodeString* operands) {
  ZORBoolean empty = FALSE;
  if (Failed(IsEmpty(empty)) || !empty) {
    ZORBoolean hasAll = FALSE;
    if (!operands || Failed(HasCFEs(operands, hasAll)) || hasAll) return S_FALSE;
  }
  const ZORICFSTemplate_var cfsTemplate(this);
  return cfsTemplate ? cfsTemplate->Load(operands) : S_FALSE;
}

HRESULT ZORECFSAdpt::IsEmpty(ZORBoolean& empty) const {
  return TrevalonCFSServices::IsEmptyCFS(GetImpl(), empty, "");
}
HRESULT ZORECFSAdpt::HasCFE(const ZORUnicodeString& operand, ZORBoolean& has) const {
  return TrevalonCFSServices::HasCFEInCFS(GetImpl(), operand, has, "");
}
HRESULT ZORECFSAdpt::HasCFEs(const ZORListValZORUnicodeString* operands, ZORBoolean& has,
                             ZORListValZORUnicodeString* missing) const {
  return TrevalonCFSServices::HasCFEsInCFS(GetImpl(), operands, has, "", missing);
}

HRESULT ZORECFSAdpt::GetCFEType(const ZORUnicodeString&, ZORFmCFEType& type, ZORISpecObject** startup) const {
  type = ZORFmCFEType_None;
  if (startup) *startup = nullptr;
  return E_NOTIMPL;
}

HRESULT ZORECFSAdpt::ManageContributions(ZORIElementaryFunctionalSpecification* efs,
                                         const ZORListValZORUnicodeString& operands) {
  return TrevalonContributionServices::ManageContributions(this, efs, operands);
}
HRESULT ZORECFSAdpt::ManageContributions(ZORIFunctionalSpecification* specification,
                                         const ZORListValZORUnicodeString& operands) {
  return TrevalonContributionServices::ManageContributions(this, specification, operands);
}
HRESULT ZORECFSAdpt::GetContributions(ZORIElementaryFunctionalSpecification* efs,
                                      ZORListValZORBaseUnknown_var*& contributions) {
  return AppendContributions(efs, contributions);
}
HRESULT ZORECFSAdpt::GetContributions(ZORIFunctionalSpecification* specification,
                                      ZORListValZORBaseUnknown_var*& contributions) {
  return AppendContributions(specification, contributions);
}

// --- The functional body ---

HRESULT ZORECFSAdpt::PrepareFunctionalBody(ZORIElementaryFunctionalSpecification*, unsigned int,
                                           ZORIFunctionalBody*) {
  return S_OK;
}
HRESULT ZORECFSAdpt::PrepareFunctionalBody(ZORIFunctionalBody*) { return S_OK; }
HRESULT ZORECFSAdpt::PrepareFunctionalBody(ZORIFunctionalSpecification*, unsigned int, ZORIFunctionalBody*) {
  return S_OK;
}

HRESULT ZORECFSAdpt::GetFunctionalBody(ZORIFunctionalBody** body) {
  if (!body) return ArgumentError();
  *body = nullptr;
  ZORIFunctionalBody_var father(FatherOf(this));
  return father ? HandOut(father, body) : E_FAIL;
}

HRESULT ZORECFSAdpt::GetInfoForMainFunctionalSet(ZORUnicodeString& catalog, ZORUnicodeString& startup) {
  const ZORICFSTemplate_var cfsTemplate(this);
  if (cfsTemplate && Succeeded(cfsTemplate->GetFunctionalBodyStartupData(catalog, startup))) return S_OK;
  return TellStartup("MainFunctionalSetSolid", catalog, startup);
}

HRESULT ZORECFSAdpt::GetInfoForImport(ZORFmImportType, ZORUnicodeString& catalog, ZORUnicodeString& startup) {
  const HRESULT result = GetInfoForImport(catalog, startup);
  // S_FALSE: the answer is the same for all types of import.
  return Failed(result) ? result : S_FALSE;
}

HRESULT ZORECFSAdpt::GetInfoForImport(ZORUnicodeString& catalog, ZORUnicodeString& startup) {
  static const bool isRefused = ZORGetEnvValue("FM_NO_FUNCTIONAL_IMPORT") == 0;
  TellStartup("ImportFunctionalSpecification", catalog, startup);
  if (!isRefused) return S_OK;
  TraceDevelopmentSwitch("*** FORCE FM_NO_FUNCTIONAL_IMPORT *** on ", this,
                         "ZORECFSInfosAdpt/ZORECFSAdpt::GetInfoForImport");
  return E_NOTIMPL;
}

HRESULT ZORECFSAdpt::InitFuncSpecsImpactedByGlobalFeatures(const ZORListValZORISpecObject_var& globals) {
  const ZORIFunctionalBody_var body = globals.Size() ? BodyOf(this) : nullptr;
  if (!body) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  ListSpecificationsIn(body, specifications);
  return ForEach(*specifications, [&](ZORBaseUnknown& specification) {
    const ZORIFmInit_var init(&specification);
    ZORListValZORISpecObject_var others = globals;
    // A specification isn't told of itself.
    others.RemoveValue(&specification);
    return init && others.Size() ? init->InitAfterGlobalFuncSpecsCreation(&others) : S_OK;
  });
}

// --- What is compatible with the combining shape ---

HRESULT ZORECFSAdpt::IsCompatible(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                  ZORBoolean& compatible) const {
  compatible = FALSE;
  if (type.IsEmpty()) return ArgumentError();
  const ZORUnicodeString ownType = LateTypeOf(this);
  if (ownType.IsEmpty()) return E_FAIL;
  ZORUnicodeString ownCatalog;
  const HRESULT result =
      TrevalonCFSServices::IsCompatibleCFSType(catalog, type, ownCatalog, ownType, compatible);
  if (compatible) return result;
  if (!(type == ownType)) {
    TraceRefusal(" Incompatible CFS (Bad CFS Type) : " + type + " != " + ownType + " .");
  }
  if (catalog.IsEmpty()) {
    TraceRefusal(" Incompatible CFS   Catalog Name must be defined by  " + ownCatalog + " .");
  } else if (!(catalog == ownCatalog)) {
    TraceRefusal(" Incompatible CFS  (Bad Catalog Name) : " + catalog + " != " + ownCatalog + " .");
  }
  return result;
}

HRESULT ZORECFSAdpt::IsCompatible(ZORICFS* other, ZORBoolean& compatible) const {
  compatible = FALSE;
  if (!other) return ArgumentError();
  const ZORUnicodeString ownType = LateTypeOf(this), otherType = LateTypeOf(other);
  if (ownType.IsEmpty() || otherType.IsEmpty()) return S_OK;
  compatible = ownType == otherType ? TRUE : FALSE;
  if (!compatible) TraceRefusal(" Incompatible CFS  : " + ownType + " != " + otherType + " .");
  return S_OK;
}

// Fails if `other` has another type than this combining shape. If only their versions differ, the
// ZORICFSInfos of the type decides whether they fit.
HRESULT ZORECFSAdpt::IsCompatibleCFSVersion(ZORICFS* other, ZORFMActionContext context,
                                            ZORBoolean& compatible) const {
  compatible = FALSE;
  ZORBoolean sameType = FALSE;
  int version = -1, otherVersion = -1;
  if (!other || Failed(IsCompatible(other, sameType)) || !sameType ||
      Failed(TrevalonCFSServices::GetCFSVersion(GetImpl(), version, nullptr, "")) ||
      Failed(TrevalonCFSServices::GetCFSVersion(other, otherVersion, nullptr, ""))) {
    return E_FAIL;
  }
  if (version == otherVersion) {
    compatible = TRUE;
    return S_OK;
  }
  ZORICFSInfos_var infos;
  ZORUnicodeString key;
  if (Failed(TrevalonCFSServices::CreateCFSInfosObject(LateTypeOf(this), &infos.Receive())) ||
      Failed(TrevalonCFSServices::GetInformationKey(GetImpl(), key))) {
    return E_FAIL;
  }
  const HRESULT result = infos->IsCompatibleCFSVersion(otherVersion, version, key, context, compatible);
  if (Failed(result)) {
    TraceRefusal(" pCFSInfos -> IsCompatibleCFSVersion return FAILED ");
  } else if (!compatible) {
    ZORTrace(ZORTraceKind::Warning,
             " Incompatible CFS (pCFSInfos -> IsCompatibleCFSVersion return FALSE) : " +
                 ZORUnicodeString(std::to_string(otherVersion)) + " != " + std::to_string(version) +
                 " (Ref)  .");
  }
  return result;
}

unsigned int ZORECFSAdpt::GetCFSBehavior() const {
  return GetImpl() ? ZORFmCFSBehavior_Basic | ZORFmCFSBehavior_Contribution_OptimLinkToFRTC
                   : static_cast<unsigned int>(ZORFmCFSBehavior_Basic);
}

HRESULT ZORECFSAdpt::GetAuthorizedGlobalFuncSpecIdentifyNameList(ZORListValZORUnicodeString& names) const {
  names.RemoveAll();
  return S_FALSE;
}

HRESULT ZORECFSAdpt::DesignModeAuthorization(ZORFmDesignMode& mode) const {
  mode = ZORFmDesignMode_None;
  const ZORICFSTemplate_var cfsTemplate(GetImpl());
  const HRESULT told = cfsTemplate ? cfsTemplate->GetDesignMode(mode) : E_NOTIMPL;
  if (Succeeded(told) || !GetImpl()) return told;
  return TrevalonCFSServices::GetDesignModeAuthorization(nullptr, LateTypeOf(this), mode);
}

HRESULT ZORECFSAdpt::BagRepTypeAuthorization(unsigned int& mask) const {
  return DefaultBagRepType(GetImpl(), mask);
}

HRESULT ZORECFSAdpt::GetFuncBodyType(ZORFmFuncBodyType& type) const {
  type = ZORFmFuncBodyType_Default;
  const ZORBaseUnknown* const feature = GetImpl();
  if (!feature) return E_NOTIMPL;
  // For a few types of combining shapes, the library itself knows the type of functional body.
  if (DefaultFuncBodyType(feature, "", "ZORECFSInfosAdpt/ZORECFSAdpt::GetFuncBodyType", type) == S_OK) {
    return S_OK;
  }
  const ZORICFSTemplate_var cfsTemplate(GetImpl());
  return cfsTemplate ? cfsTemplate->GetFunctionalBodyType(type) : E_NOTIMPL;
}

// --- How the combining shape is shown ---

HRESULT ZORECFSAdpt::GetColorForOperand(const ZORUnicodeString&, ZORFmColor&) { return E_NOTIMPL; }
HRESULT ZORECFSAdpt::GetDefaultColorForOperand(const ZORUnicodeString&, ZORFmColor&, int&) {
  return E_NOTIMPL;
}

HRESULT ZORECFSAdpt::GetListOfVisualizationBehaviors(ZORListPtrZORFmBehaviorColor& behaviours) {
  if (Succeeded(TrevalonCFSInternalServices::GetListOfColorsForOperands(this, behaviours))) {
    // The combining shape stores colours, which are listed now. Otherwise, those of its type are listed
    // below.
    return behaviours.Locate(nullptr) ? E_FAIL : S_OK;
  }
  const ZORICFSDescription_var description(this);
  ZORListValZORUnicodeString operands;
  if (!description || Failed(description->ListOperands(operands))) return E_FAIL;
  HRESULT result = E_FAIL;
  for (const ZORUnicodeString& operand : operands) {
    const HRESULT appended = AppendDefaultColor(*this, operand, behaviours);
    if (appended == E_NOTIMPL) return E_NOTIMPL;
    if (Succeeded(appended)) result = S_OK;
  }
  return result;
}

HRESULT ZORECFSAdpt::SetListOfVisualizationBehaviors(const ZORListPtrZORFmBehaviorColor& behaviours) {
  return TrevalonCFSInternalServices::SetListOfColorsForOperands(this, behaviours);
}

HRESULT ZORECFSAdpt::GetFunctionalBodyIconName(FuncBodyIconMode mode, ZORUnicodeString& name) const {
  name = "";
  const ZORICFSTemplate_var cfsTemplate(GetImpl());
  return cfsTemplate ? cfsTemplate->GetFunctionalBodyIconName(mode, name) : E_NOTIMPL;
}
HRESULT ZORECFSAdpt::GetFunctionalSetIconName(FuncSetIconMode, ZORUnicodeString& name) const {
  return TellNoName(name);
}
HRESULT ZORECFSAdpt::GetFunctionalSubResultIconName(FuncSubResultIconMode, ZORUnicodeString& name) const {
  return TellNoName(name);
}

// --- Selections on results to connect ---

HRESULT ZORECFSAdpt::DecodeFuncSpec(ZORIBRepAccess* access, ZORIFunctionalSpecification** specification) {
  if (!access || !specification) return ArgumentError();
  *specification = nullptr;
  return E_NOTIMPL;
}

HRESULT ZORECFSAdpt::AddFRTCBReps(ZORBaseUnknown* frtc, ZORBaseUnknown*, ZORListValZORBaseUnknown_var&,
                                  ZORMfBRepSelectInitMode) {
  return frtc ? E_NOTIMPL : ArgumentError();
}

HRESULT ZORECFSAdpt::AddFRTCCells(ZORBaseUnknown* frtc, ZORBaseUnknown* element,
                                  ZORListValZORBaseUnknown_var& cells) {
  if (!frtc) return ArgumentError();
  ZORListValZORBaseUnknown_var accesses;
  const HRESULT added = AddFRTCBReps(frtc, element, accesses, ZORMfBRepSelectInitMode_Faces);
  if (Failed(added)) return added;
  return ForEach(accesses, [&](ZORBaseUnknown& object) {
    const ZORIBRepAccess_var access(&object);
    const int sizeBefore = cells.Size();
    if (access) access->GetCells(cells);
    return cells.Size() > sizeBefore ? S_OK : E_FAIL;
  });
}

HRESULT ZORECFSAdpt::CheckFRTCSelection(ZORIBRepAccess* access, ZORBaseUnknown*, const ZORUnicodeString&,
                                        ZORBaseUnknown*, ZORBoolean& valid) {
  valid = TRUE;
  return access ? E_NOTIMPL : ArgumentError();
}

// --- Results ---

HRESULT ZORECFSAdpt::GenerateFunctionalResult() {
  ZORUnicodeString catalog(Catalog), startup("FunctionalSolid");
  ZORISpecObject_var result;
  return TrevalonFunctionalResultServices::CreateOrRetrieveFunctionalResult(this, &catalog, &startup,
                                                                            &result.Receive());
}

HRESULT ZORECFSAdpt::GetCFSResult(ZORI3DGeometricalElement** result) {
  if (!result) return ArgumentError();
  *result = nullptr;
  ZORBoolean empty = FALSE;
  if (Failed(IsEmpty(empty))) return E_FAIL;
  if (empty) return S_FALSE;
  const ZORISpecObject_var resultOut = TrevalonBasicServices::GetResultOut(this, FALSE);
  return resultOut ? HandOutGeometry(resultOut, result) : E_FAIL;
}

HRESULT ZORECFSAdpt::GetCFSSubResult(const ZORUnicodeString& operand, ZORI3DGeometricalElement** result) {
  if (!result) return ArgumentError();
  *result = nullptr;
  ZORISpecObject_var cfe;
  if (Failed(TrevalonCFEServices::GetCFEByName(this, operand, &cfe.Receive())) || !cfe) return E_FAIL;
  const ZORISpecObject_var resultOut = TrevalonBasicServices::GetResultOut(cfe, TRUE);
  // An element without result has nothing to show, which is no failure.
  return resultOut ? HandOutGeometry(resultOut, result) : S_OK;
}

unsigned int ZORECFSAdpt::GetFuncSubResultBehavior() const { return 0; }

HRESULT ZORECFSAdpt::GetInfoForSubResult(const ZORUnicodeString&, ZORUnicodeString& catalog,
                                         ZORUnicodeString& startup) {
  return TellStartup("FunctionalSubResultSolid", catalog, startup);
}

HRESULT ZORECFSAdpt::GenerateAllFunctionalSubResult(unsigned int mode) {
  if (!HasFlags(mode, ZORFmManageFuncResultMode_CFSFuncSubResult)) return S_FALSE;
  ZORListValZORBaseUnknown_var results;
  if (Failed(GetListOfFunctionalSubResults(results))) return E_FAIL;
  return ManageSubResults(results, mode);
}

HRESULT ZORECFSAdpt::GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                                 ZORMbiPositionForInsertion position,
                                                 const ZORUnicodeString& catalog,
                                                 const ZORUnicodeString& startup,
                                                 ZORIFunctionalSubResult** result) {
  return MakeSubResult(*this, operand, father, position, &catalog, &startup, result);
}
HRESULT ZORECFSAdpt::GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                                 const ZORUnicodeString& catalog,
                                                 const ZORUnicodeString& startup,
                                                 ZORIFunctionalSubResult** result) {
  return GenerateFunctionalSubResult(operand, nullptr, ZORMbiPositionForInsertion_Default, catalog, startup,
                                     result);
}
HRESULT ZORECFSAdpt::GenerateFunctionalSubResult(const ZORUnicodeString& operand, ZORBaseUnknown* father,
                                                 ZORMbiPositionForInsertion position,
                                                 ZORIFunctionalSubResult** result) {
  return MakeSubResult(*this, operand, father, position, nullptr, nullptr, result);
}
HRESULT ZORECFSAdpt::GenerateFunctionalSubResult(const ZORUnicodeString& operand,
                                                 ZORIFunctionalSubResult** result) {
  return GenerateFunctionalSubResult(operand, nullptr, ZORMbiPositionForInsertion_Default, result);
}

HRESULT ZORECFSAdpt::ManageFunctionalSubResult(const ZORUnicodeString& operand,
                                               ZORIFunctionalSubResult* result) {
  return RegisterSubResult(*this, operand, result);
}

HRESULT ZORECFSAdpt::GetListOfFunctionalSubResults(const ZORListValZORUnicodeString& operands,
                                                   ZORListValZORBaseUnknown_var& results) const {
  return Results::GetListOfFunctionalSubResults(GetImpl(), operands, results);
}
HRESULT ZORECFSAdpt::GetListOfFunctionalSubResults(ZORListValZORBaseUnknown_var& results) {
  return Results::GetListOfFunctionalSubResults(this, results);
}

HRESULT ZORECFSAdpt::ManageSubResultLink(const ZORUnicodeString& operand, ZORIFunctionalSubResult* result,
                                         ZORISpecAttrKey* key) {
  return Results::ManageSubResultLink(this, operand, result, key);
}

ZOR_REGISTER_BOA(ZORICFS, ZORECFSAdpt)
