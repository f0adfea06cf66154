// Finds the functional specification that is to blame for an error.
//
// The host often blames features that the designer never sees: contributions, elements and boolean operations
// of a combining shape, elementary specifications. The search looks at the feature that the host blames, then
// at the sick features, which explain the error. It stops at the first whose kind tells where to go on.
//
// For an element or boolean operation, the specifications whose shapes go into it are asked. The first that
// waits for a sick feature, and shows no error yet, is to blame. If there is none, and one shows its error
// already, nobody else is blamed. Otherwise the one with the newest result is. For a boolean operation,
// FindBehindOperation first looks at the sick features.
#include <algorithm>
#include <array>
#include <iterator>
#include <vector>

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "Features.h"
#include "Flags.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "Says.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonServices.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORFmSearch.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMfBiDimResult.h"
#include "ZORIMfMonoDimResult.h"
#include "ZORIMfZeroDimResult.h"
#include "ZORISketch.h"
#include "ZORMbiErrorServices.h"
#include "ZORTrace.h"

namespace {

using Debug = ZOREFunctionalDebugServicesAdpt;
using Host = ZORMbiErrorServices;

ZORISpecObject_var MasterOrItself(ZORBaseUnknown* element) {
  const ZORISpecObject_var master = TrevalonBasicServices::GetMasterFeature(element, ZORMfMasterType_Owner);
  return master ? master : ZORISpecObject_var(element);
}

bool IsABooleanOperation(ZORBaseUnknown* element, ZORISpecObject_var* operand = nullptr) {
  ZORBoolean isOperation = FALSE;
  return Succeeded(TrevalonBasicServices::IsABooleanOperation(element, isOperation,
                                                              operand ? &operand->Receive() : nullptr)) &&
         isOperation;
}

// Whether a feature of this type tells little about the cause: a combining shape, one of its elements, or a
// feature of no known kind. Then the sick features of the error tell more.
bool TellsLittle(ZORFmErrorElementType type) {
  return type == ZORFmErrorElementType_Other || type == ZORFmErrorElementType_CFS ||
         type == ZORFmErrorElementType_ToolCFE || type == ZORFmErrorElementType_OtherCFE;
}

// Whether a specification with this status brings its own shape into the solid. One that is modified,
// deactivated or a ghost doesn't.
bool TakesPart(unsigned int status) {
  return !HasFlags(status, ZORFmFRTCStatus_IsModified) && !HasFlags(status, ZORFmFRTCStatus_IsDeactivated) &&
         !HasFlags(status, ZORFmFRTCStatus_IsGhost);
}

// A contribution that may have caused an error. `scope` is the number of the result that it brings: newer
// results have higher numbers.
struct Candidate {
  ZORISpecObject_var specification;
  ZORISpecObject_var frtc;
  unsigned int scope = 0;
  ZORFmContributionType type = ZORFmContributionType_None;
};
using Candidates = std::vector<Candidate>;

void AddCandidate(Candidates& candidates, const ZORISpecObject_var& contribution,
                  const ZORISpecObject_var& specification, ZORFmContributionType type) {
  Candidate candidate{specification, nullptr, 0, type};
  unsigned int status = 0;
  if (Failed(TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &candidate.frtc.Receive(),
                                                                status, FALSE)) ||
      !candidate.frtc || !TakesPart(status) ||
      Failed(TrevalonGNServices::GetScopeID(candidate.frtc, candidate.scope)) || !candidate.scope) {
    return;
  }
  candidates.push_back(std::move(candidate));
}

// Finds the candidate of this type that has the newest result. With the type None, all candidates count.
const Candidate* NewestOf(const Candidates& candidates, ZORFmContributionType type) {
  const Candidate* newest = nullptr;
  for (const Candidate& candidate : candidates) {
    const bool counts = type == ZORFmContributionType_None || candidate.type == type;
    if (counts && (!newest || candidate.scope > newest->scope)) newest = &candidate;
  }
  return newest;
}

// Traces the newest candidate of each type, and the newest of all, which is blamed.
void TraceCandidates(ZORBaseUnknown* element, const Candidates& candidates) {
  if (!Host::DebugErrorActif() && !Debug::Debug("Update")) return;
  const auto trace = [](const ZORUnicodeString& text) { ZORTrace(ZORTraceKind::Information, text); };
  const auto traceCandidate = [&](const char* title, const Candidate* candidate) {
    if (!candidate) return;
    trace(title + Debug::DumpOBJ(candidate->specification, 0) +
          " (FRTC :" + Debug::DumpOBJ(candidate->frtc, 0) + ")");
  };
  constexpr const char* line = " ************************************************************************";
  struct Title {
    ZORFmContributionType type;
    const char* text;
  };
  static constexpr std::array<Title, 4> titles{
      {{ZORFmContributionType_Shape, "   - Candidate Shape FuncSpec : "},
       {ZORFmContributionType_Dressup, "   - Candidate Dressup FuncSpec : "},
       {ZORFmContributionType_QORGeom, "   - Candidate QORGeom FuncSpec : "},
       {ZORFmContributionType_OperatedQORGeom, "   - Candidate OperatedQORGeom FuncSpec : "}}};
  const ZORIFunctionalBody_var body = BodyOf(element);
  trace("");
  trace(line);
  trace(" *** Update Error detected in " + Debug::DumpOBJ(element, 0) +
        " internal of CFS associated to FunctionalBody " +
        (body ? Debug::DumpOBJ(body, 0) : ZORUnicodeString()));
  for (const Title& title : titles) traceCandidate(title.text, NewestOf(candidates, title.type));
  traceCandidate("   ==>  Older FuncSpec for Error : ", NewestOf(candidates, ZORFmContributionType_None));
  trace(line);
  trace("");
}

// Finds the sick feature that keeps the specification from being up to date; null when none of them does.
// `isWaiting` tells whether the specification is out of date at all.
ZORBaseUnknown_var SickReason(ZORBaseUnknown* specification, const ZORListValZORISpecObject_var& sick,
                              bool& isWaiting) {
  Features reasons;
  ZORListValZORUnicodeString names;
  ZORRawCollint parents, origins;
  isWaiting = Succeeded(TrevalonBasicServices::WhyIsNotUpToDate(specification, &reasons, &names, &parents,
                                                                &origins, TRUE, TRUE));
  if (!isWaiting || names.Size() != reasons.Size() || parents.Size() != reasons.Size()) return nullptr;
  for (int i = reasons.Size(); i > 0; --i) {
    if (reasons[i] && sick.Locate(reasons[i])) return reasons[i];
  }
  return nullptr;
}

// Lists the contributions to an element. Fails for a boolean operation without operand, or whose input can't
// be read.
HRESULT ListContributions(ZORBaseUnknown* element, ZORListValZORISpecObject_var& contributions) {
  ZORBoolean isBoolean = FALSE;
  ZORISpecObject_var operand, resultIn;
  if (Failed(TrevalonBasicServices::IsABooleanOperation(element, isBoolean, &operand.Receive())) ||
      (isBoolean && (!operand || Failed(TrevalonBasicServices::GetResultIn(element, &resultIn.Receive()))))) {
    return E_FAIL;
  }
  return TrevalonContributionServices::GetAllContributions(element, contributions,
                                                           ZORFmSearch_AllChildrenInCFE);
}

bool MayHaveFailed(const ZORISpecObject_var& contribution, ZORBaseUnknown* specification) {
  unsigned int status = 0;
  return !contribution->IsUpToDate(nullptr) &&
         Succeeded(TrevalonFunctionalSpecificationServices::GetFuncSpecStatus(
             specification, status, ZORFmFuncSpecStatusSearchMode_Default)) &&
         TakesPart(status);
}

// --- When an import has failed: global specifications of its body, which may depend on what it brings. Their
// `connections` are the elements of the combining shape that they use ---

Features GlobalSpecificationsBeside(ZORBaseUnknown* import) {
  OwnedList<Features> listed;
  const HRESULT result = ListSpecificationsIn(import, listed, ZORFmFuncElemType_GlobalSpec);
  return Succeeded(result) ? *listed : Features();
}

bool LiesInOneOf(ZORBaseUnknown* cfe, const Features& connections) {
  return Says(&TrevalonCFSServices::IsInCFS, cfe, nullptr) &&
         std::ranges::any_of(connections, [&](const ZORBaseUnknown_var& connection) {
           return connection && Says(&TrevalonBasicServices::IsAChildOf, cfe, connection);
         });
}

// Whether one of the connections lies above the operand, and so takes in its shape.
bool HasFatherIn(ZORBaseUnknown* operand, const Features& connections) {
  Features fathers;
  ZORListValZORUnicodeString names;
  TrevalonCFEServices::GetListOfAllFathersCFE(operand, fathers, names, nullptr);
  return std::ranges::any_of(fathers, [&](const ZORBaseUnknown_var& f) { return connections.Locate(f); });
}

// Whether the shape that the contribution brings goes into one of the connections.
bool FeedsOneOf(const ZORISpecObject_var& contribution, const Features& connections) {
  ZORUnicodeString name;
  ZORBaseUnknown_var operand;
  TrevalonServices::GetOperandName(contribution, name, &operand.Receive());
  if (!operand) return false;
  if (HasFatherIn(operand, connections)) return true;
  ZORListValZORUnicodeString names;
  Features fathers;
  TrevalonServices::GetListOfFatherOperandName(operand, names, &fathers);
  if (names.Size() != fathers.Size() || !fathers.Size()) return false;
  const bool isCombined = std::ranges::any_of(connections, [&](const ZORBaseUnknown_var& connection) {
    ZORISpecObject_var combined;
    return IsABooleanOperation(connection, &combined) && combined && combined == operand;
  });
  return isCombined || std::ranges::any_of(fathers, [&](const ZORBaseUnknown_var& father) {
           return father && HasFatherIn(father, connections);
         });
}

// --- The element on which the search settles ---

struct Suspect {
  ZORISpecObject_var element;
  ZORISpecObject_var master;
  ZORFmErrorElementType type = ZORFmErrorElementType_Other;
};

template <class Found>
HRESULT HandOutSpecification(const Found& found, ZORISpecObject** specification) {
  ZORISpecObject_var answer(found);
  return answer ? HandOut(answer, specification) : E_FAIL;
}

}  // namespace

HRESULT TrevalonErrorServices::GetTypeElem(ZORBaseUnknown* element, ZORFmErrorElementType& type) {
  type = ZORFmErrorElementType_Other;
  if (!element) return E_FAIL;
  const auto tellType = [&](ZORFmErrorElementType elementType) {
    type = elementType;
    return S_OK;
  };
  if (ZORIContribution_var(element)) return tellType(ZORFmErrorElementType_Contribution);
  if (ZORIElementaryFunctionalSpecification_var(element))
    return tellType(ZORFmErrorElementType_ElementarySpec);
  if (ZORIFunctionalSpecification_var(element)) {
    return tellType(ZORIFmImportMngt_var(element) ? ZORFmErrorElementType_Import
                                                  : ZORFmErrorElementType_Specification);
  }
  if (ZORISketch_var(element)) return tellType(ZORFmErrorElementType_Sketch);
  if (ZORI3DSketchedGeometry_var(element)) return tellType(ZORFmErrorElementType_SketchedGeometry3D);
  if (ZORICFS_var(element)) return tellType(ZORFmErrorElementType_CFS);
  if (AnswersAny<ZORIMfZeroDimResult, ZORIMfMonoDimResult, ZORIMfBiDimResult>(element)) {
    return tellType(ZORFmErrorElementType_DimensionResult);
  }
  ZORBoolean isOfType = FALSE;
  if (Failed(TrevalonFunctionalResultInternalServices::IsAFunctionalResult(element, isOfType,
                                                                           ZORFmResultType_Any))) {
    return E_FAIL;
  }
  if (isOfType) return tellType(ZORFmErrorElementType_Result);
  if (Failed(TrevalonBasicServices::IsABooleanOperation(element, isOfType))) return E_FAIL;
  if (isOfType) return tellType(ZORFmErrorElementType_BooleanOperation);
  if (!ZORIBasicTool_var(element)) return S_OK;
  if (Failed(TrevalonCFEServices::IsACFE(element, isOfType))) return E_FAIL;
  if (!isOfType) return S_OK;
  const HRESULT compared = TrevalonCFEServices::IsACFE(element, isOfType, nullptr, TRUE);
  return tellType(Succeeded(compared) && isOfType ? ZORFmErrorElementType_ToolCFE
                                                  : ZORFmErrorElementType_OtherCFE);
}

HRESULT TrevalonErrorServices::CorrespondingFuncSpecRetrieved(
    ZORBaseUnknown* updated, ZORError* error, ZORBaseUnknown* associated, ZORBaseUnknown* global,
    const ZORListValZORISpecObject_var& sick, ZORISpecObject** specification, ZORBoolean& raiseAnew) {
  raiseAnew = FALSE;
  if (!updated || !error || !associated || !specification) return ArgumentError();
  *specification = nullptr;

  ZORListValZORISpecObject_var cfes;
  Suspect suspect;
  const auto examine = [&](ZORBaseUnknown* element) {
    suspect.element = element;
    suspect.master = MasterOrItself(element);
    const HRESULT told = GetTypeElem(suspect.master, suspect.type);
    if (suspect.type == ZORFmErrorElementType_ToolCFE) cfes.Append(suspect.master);
    return told;
  };
  if (Failed(examine(associated))) return E_FAIL;
  const ZORISpecObject_var blamedFeature = suspect.master;
  for (int i = sick.Size(); i > 0 && TellsLittle(suspect.type); --i) {
    if (!sick[i]) continue;
    if (Failed(examine(sick[i]))) return E_FAIL;
    if (suspect.type == ZORFmErrorElementType_Import && global) cfes.Append(global);
  }
  if (!suspect.element || !suspect.master) return E_FAIL;

  switch (suspect.type) {
    case ZORFmErrorElementType_Sketch:
    case ZORFmErrorElementType_SketchedGeometry3D:
    case ZORFmErrorElementType_Result:
      return S_OK;  // the raised error stays

    case ZORFmErrorElementType_ElementarySpec:
      return suspect.master == updated ? S_OK
                                       : HandOutSpecification(SpecificationOf(suspect.master), specification);

    case ZORFmErrorElementType_Contribution: {
      const ZORIFunctionalSpecification_var owner = SpecificationOf(suspect.element);
      if (!owner) return E_FAIL;
      if (Host::HasUpdateError(owner)) return S_OK;
      raiseAnew = TRUE;
      return HandOutSpecification(owner, specification);
    }

    case ZORFmErrorElementType_Specification:
    case ZORFmErrorElementType_Import:
      if (ZORIElementaryFunctionalSpecification_var(updated)) {
        return Host::HasUpdateError(suspect.master) ? S_OK
                                                    : HandOutSpecification(suspect.master, specification);
      }
      return suspect.type == ZORFmErrorElementType_Import
                 ? CorrespondingFuncSpecRetrievedForImport(updated, error, suspect.element, global, cfes,
                                                           specification, raiseAnew)
                 : S_OK;

    case ZORFmErrorElementType_DimensionResult: {  // points, wires or surfaces
      const ZORISpecObject_var father = FatherOf(updated);
      if (!father) return E_FAIL;
      return ZORIFunctionalSpecification_var(father) ? HandOutSpecification(father, specification) : S_OK;
    }
    default:
      break;
  }

  // A suspect of any other kind doesn't tell its specification.
  for (const ZORISpecObject_var& cfe : cfes) {
    if (Succeeded(CorrespondingFuncSpecRetrievedWithBucketOrBoolean(cfe, sick, specification, raiseAnew))) {
      return S_OK;
    }
  }
  if (cfes.Size()) return E_FAIL;
  if (suspect.type == ZORFmErrorElementType_BooleanOperation) {
    return FindBehindOperation(suspect.element, suspect.master, sick, specification, raiseAnew);
  }
  // No specification was found. If the designer sees a body in place of the blamed feature, the error is
  // raised anew, unless the blamed feature is the updated body itself.
  const bool isTheBody = ZORIFunctionalBody_var(updated) && blamedFeature == updated;
  raiseAnew = !isTheBody && ZORIFunctionalBody_var(GetVisibleFeature(blamedFeature)) ? TRUE : FALSE;
  return S_OK;
}

// Finds the specification that made a boolean operation fail. The sick features are searched first, as they
// tell more than the operation itself.
HRESULT TrevalonErrorServices::FindBehindOperation(const ZORISpecObject_var& operation,
                                                   const ZORISpecObject_var& master,
                                                   const ZORListValZORISpecObject_var& sick,
                                                   ZORISpecObject** specification, ZORBoolean& raiseAnew) {
  for (const ZORISpecObject_var& feature : sick) {
    ZORFmErrorElementType type = ZORFmErrorElementType_Other;
    if (!feature || Failed(GetTypeElem(feature, type))) continue;
    if (type == ZORFmErrorElementType_BooleanOperation || feature == operation || feature == master) {
      if (Succeeded(
              CorrespondingFuncSpecRetrievedWithBucketOrBoolean(feature, sick, specification, raiseAnew))) {
        return S_OK;
      }
      continue;
    }
    ZORISpecObject_var foundSpecification;
    if (type == ZORFmErrorElementType_Specification || type == ZORFmErrorElementType_Import) {
      foundSpecification = feature;
    } else if (type == ZORFmErrorElementType_Contribution) {
      foundSpecification = SpecificationOf(feature);
    }
    if (!foundSpecification) continue;
    raiseAnew = TRUE;
    return HandOutSpecification(foundSpecification, specification);
  }
  return CorrespondingFuncSpecRetrievedWithBucketOrBoolean(operation, sick, specification, raiseAnew);
}

HRESULT TrevalonErrorServices::CorrespondingFuncSpecRetrievedForImport(
    ZORBaseUnknown* updated, ZORError* error, ZORBaseUnknown* import, ZORBaseUnknown* global,
    const ZORListValZORISpecObject_var& cfes, ZORISpecObject** specification, ZORBoolean& raiseAnew) {
  raiseAnew = FALSE;
  if (!updated || !error || !import || !specification) return ArgumentError();
  *specification = nullptr;
  if (global) return HandOutSpecification(global, specification);
  ZORListValZORISpecObject_var contributions;
  if (Failed(TrevalonContributionServices::GetAllContributions(import, contributions, ZORFmSearch_Std)))
    return E_FAIL;
  for (const ZORBaseUnknown_var& candidate : GlobalSpecificationsBeside(import)) {
    const ZORIFunctionalSpecificationDescription_var description(candidate);
    Features connections;
    if (!description || Failed(description->GetCFSConnections(connections))) continue;
    const bool usesCFE = std::ranges::any_of(
        cfes, [&](const ZORISpecObject_var& cfe) { return cfe && LiesInOneOf(cfe, connections); });
    if (usesCFE) return HandOutSpecification(candidate, specification);
    const bool feeds = std::ranges::any_of(contributions, [&](const ZORISpecObject_var& contribution) {
      return contribution && FeedsOneOf(contribution, connections);
    });
    if (feeds) return HandOutSpecification(candidate, specification);
  }
  return S_OK;
}

HRESULT TrevalonErrorServices::CorrespondingFuncSpecRetrievedWithBucketOrBoolean(
    ZORBaseUnknown* element, const ZORListValZORISpecObject_var& sick, ZORISpecObject** specification,
    ZORBoolean& raiseAnew) {
  raiseAnew = FALSE;
  if (!element || !specification) return ArgumentError();
  *specification = nullptr;
  ZORListValZORISpecObject_var contributions;
  if (Failed(ListContributions(element, contributions))) return E_FAIL;

  ZORISpecObject_var foundSpecification;
  bool isToldAlready = false;
  Candidates candidates;
  for (const ZORISpecObject_var& contribution : contributions) {
    ZORFmContributionType type = ZORFmContributionType_None;
    if (!contribution ||
        Failed(TrevalonContributionInternalServices::GetContributionType(contribution, type))) {
      continue;
    }
    const ZORISpecObject_var owner(SpecificationOf(contribution));
    if (!owner) continue;
    AddCandidate(candidates, contribution, owner, type);
    if (!MayHaveFailed(contribution, owner)) continue;
    if (Host::GetUpdateError(owner)) {
      isToldAlready = true;
      raiseAnew = FALSE;
      continue;
    }
    bool isWaiting = false;
    const ZORBaseUnknown_var reason = SickReason(owner, sick, isWaiting);
    if (isWaiting) raiseAnew = TRUE;
    if (!reason) continue;
    ZORBoolean isInCFS = FALSE;
    // Designers don't see what lies in a combining shape: an error there must be raised anew for the owner.
    if (Succeeded(TrevalonCFSServices::IsInCFS(reason, isInCFS, nullptr))) {
      raiseAnew = isInCFS;
      foundSpecification = owner;
    }
    break;
  }
  if (!foundSpecification && isToldAlready) {  // then no other specification is to blame
    raiseAnew = FALSE;
    return S_OK;
  }
  if (!foundSpecification) {
    if (const Candidate* const newest = NewestOf(candidates, ZORFmContributionType_None); newest) {
      TraceCandidates(element, candidates);
      foundSpecification = newest->specification;
    } else if (contributions.Size()) {
      foundSpecification = SpecificationOf(contributions[contributions.Size()]);
    }
    if (foundSpecification) raiseAnew = TRUE;
  }
  if (!foundSpecification) return E_FAIL;
  TrevalonGeometryServices::DuplicateBodyOnError(element, foundSpecification);
  return HandOut(foundSpecification, specification);
}
