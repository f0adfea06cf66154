// Specifications and sets go to another functional body, and their shapes to its combining shape.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "CombiningShapes.h"
#include "NewFather.h"
#include "PlaceInPart.h"
#include "PointingLinks.h"
#include "ResultsToConnect.h"
#include "ReturnNewError.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonListServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"

namespace {

using Contributions = TrevalonContributionServices;
using Errors = TrevalonErrorObjServices;
using Features = ZORListValZORBaseUnknown_var;
using Keys = ZORListValZORISpecAttrKey_var;

// What an element contributes, between the combining shape that it leaves and the next one.
class InTransit {
 public:
  HRESULT TakeFrom(ZORICFS* cfs, ZORBaseUnknown* element) {
    return Contributions::RetrieveAndCleanContributions(element, cfs, m_elements, m_operands, m_counts,
                                                        nullptr, FALSE);
  }
  // Appends the elementary specifications, whose contributions are still to manage.
  HRESULT PutInto(ZORICFS* cfs, Features& elementary) const {
    return Contributions::MoveContributions(cfs, m_elements, m_operands, m_counts, &elementary);
  }
  // After a failure: where the element lies, all of it.
  void PutBack(ZORBaseUnknown* element) const {
    const ZORICFS_var cfs = CombiningShapeOf(element);
    if (cfs) Contributions::MoveContributions(cfs, m_elements, m_operands, m_counts, nullptr);
  }

 private:
  Features m_elements;
  ZORListValZORUnicodeString m_operands;
  ZORRawCollint m_counts;
};

// In the new body, whatever the combining shape makes of an element's operands will need the element: so the element
// may need neither the body nor any of that, as a selection on the body's solid does.
HRESULT LookForCycle(ZORBaseUnknown* element, ZORIFunctionalBody* newBody, ZORBoolean& cycle,
                     Features& onCycle) {
  const auto look = [&](ZORBaseUnknown* user, ZORBaseUnknown* needed) {
    return TrevalonServices::DetectPotentialUpdateCycle(
        user, needed, cycle, ZORIFunctionalServices::DetectUpdateCycle_Std, &onCycle);
  };
  HRESULT code = look(newBody, element);
  if (ZORIFunctionalSet_var(element)) {
    OwnedList<Features> held;
    TrevalonFunctionalSpecificationServices::GetAllFunctionalSpecifications(
        element, ZORFmFuncElemType_Specification, held.Receive(), ZORFmSearch_Std);
    for (int i = 1; i <= held.Size() && Succeeded(code) && !cycle; ++i) {
      code = LookForCycle(held[i], newBody, cycle, onCycle);
    }
    return code;
  }
  std::vector<ResultToConnect> results;
  ReadResultsToConnect(element, ZORFmManageContribution_All, results);
  const ZORICFS_var cfs = CombiningShapeOf(newBody);
  for (const ResultToConnect& result : results) {
    if (Failed(code) || cycle) break;
    ZORISpecObject_var cfe;
    if (cfs) TrevalonCFEServices::GetCFEByName(cfs, result.operand, &cfe.Receive());
    if (cfe) code = look(cfe, element);
  }
  return code;
}

}  // namespace

HRESULT TrevalonChangePositionServices::ChangeFuncBody(ZORIFunctionalBody* oldBody, ZORISpecObject* element,
                                                       ZORIFunctionalBody* newBody, ZORISpecObject* reference,
                                                       ZORICFS** newCFS, ZORMbiPositionForInsertion position,
                                                       ZORFMChangePositionInfos& infos) {
  if (!oldBody || !element || !newBody) return ArgumentError();
  ZORBoolean authorized = FALSE;
  if (Failed(ChangePositionAuthorized(element, newBody, TRUE, authorized, infos))) return E_FAIL;
  if (!authorized) {
    const auto newError = [&](const char* file, int line, const char* text) {
      return Errors::NewError_0022_ChangeFuncBodyKO(file, line, element, newBody, infos, text);
    };
    return ReturnNewError(newError, " Change Position not Authorized ");
  }
  ZORBoolean cycle = FALSE;
  Features onCycle;
  if (Failed(LookForCycle(element, newBody, cycle, onCycle))) return E_FAIL;
  if (cycle) {
    return ReturnNewError(&Errors::NewError_0035_ImpossibleInsertionDetectCycle, element, newBody, onCycle,
                          " ==> cycle detecte");
  }

  ZORICFS_var from, to;
  ZORISpecObject_var oldFather, newFather;
  if (Failed(TrevalonCFSServices::GetCFSs(element, newBody, reference, &from.Receive(), &to.Receive())) ||
      Failed(RetrieveValidFather(element, oldBody, FM_ValidFather_Current, position, &oldFather.Receive())) ||
      Failed(
          RetrieveValidFather(reference, newBody, FM_ValidFather_OfTarget, position, &newFather.Receive()))) {
    return E_FAIL;
  }
  const HRESULT checked = CheckNewFather(newFather, element);
  if (Failed(checked)) return checked;

  InTransit contributions;
  const auto fail = [&](const char* step) -> HRESULT {
    contributions.PutBack(element);
    return ReturnNewError(&Errors::NewError_0033_ImpossibleInsertion, newFather.Get(), element, step);
  };
  if (Failed(contributions.TakeFrom(from, element))) {
    return fail(" TrevalonContributionServices::RetrieveAndCleanContributions return FAILED");
  }
  Features selected(infos.SelectedSpecs.Size());
  for (const ZORBaseUnknown_WR& specification : infos.SelectedSpecs) selected.Append(specification.Get());
  if (Failed(TrevalonChangePositionBasicServices::ChangePositionInOtherFather(
          oldFather, element, newFather, reference, position, &selected, oldBody,
          TrevalonPrepareFuncBody_InterFunctionalBody))) {
    return fail(" TrevalonChangePositionBasicServices::ChangePositionInOtherFather return FAILED");
  }
  Features elementary;
  if (Failed(contributions.PutInto(to, elementary)) ||
      (infos.ManageEFSContributionsAtOnce && elementary.Size() &&
       Failed(Contributions::ManageAllContributionsEFSToMove(elementary, to)))) {
    return fail(" TrevalonContributionServices::MoveContributions return FAILED");
  }
  if (!infos.ManageEFSContributionsAtOnce) {
    TrevalonListServices::AppendInList(&elementary, &infos.EFSToMove, ZORFmListMode_NoDuplicateItem);
  }
  return newCFS ? HandOut(to, newCFS) : S_OK;
}

HRESULT TrevalonChangePositionServices::RetrieveValidFather(ZORISpecObject* element, ZORIFunctionalBody* body,
                                                            FM_ValidFather kind,
                                                            ZORMbiPositionForInsertion position,
                                                            ZORISpecObject** father) {
  if (!body || !father) return ArgumentError();
  *father = nullptr;
  const ZORIFunctionalBody_var asBody(element);
  if (!element || asBody) {
    return TrevalonFunctionalBodyServices::RetrieveFuncBodyAggregator(asBody ? asBody.Get() : body, father);
  }
  ZORISpecObject_var found;
  if (!ZORIFunctionalSet_var(element)) {
    ZORIFunctionalSet_var set;
    const bool isInSet =
        Succeeded(TrevalonFunctionalSetServices::RetrieveFuncSetAggregator(element, &set.Receive()));
    found = isInSet ? ZORISpecObject_var(set) : ZORISpecObject_var(body);
  } else if (kind != FM_ValidFather_OfTarget) {
    found = FatherOf(element);
  } else if (position == ZORMbiPositionForInsertion_Default ||
             position == ZORMbiPositionForInsertion_Inside) {
    found = element;
  } else if (position == ZORMbiPositionForInsertion_Before || position == ZORMbiPositionForInsertion_After) {
    found = FatherOf(element);
  }
  return found ? HandOut(found, father) : E_FAIL;
}

HRESULT TrevalonChangePositionServices::GetAllPointingFuncSpecImpactedByChangeFuncBody(
    ZORBaseUnknown* element, ZORBaseUnknown* reference, Features& specifications, Keys** keys,
    Features** breps) {
  if (!element) return ArgumentError();
  const ZORISpecObject_var feature(element);
  const ZORISpecAttrAccess_var access(element);
  if (!feature || !access) return E_FAIL;
  ZORICFS_var cfs;
  const HRESULT found = TrevalonCFSServices::GetCFS(reference ? reference : element, &cfs.Receive(), "");
  if (Failed(found) || !cfs) return found;

  PointingLinks links;
  HRESULT result = links.Read(*feature);
  Keys own;
  access->ListAttrKeys(own);
  for (const ZORISpecAttrKey_var& key : own) {
    const ZORAttrInOut quality = TrevalonAttributesServices::GetCorrectedAttributeQuality(access, key);
    if ((quality != sp_IN && quality != sp_OUT) || !access->IsValued(key)) continue;
    ZORListPtrZORSpecPointing records;
    if (Failed(TrevalonBasicServices::ListPointing(element, key, records)) ||
        Failed(links.TakeOver(records))) {
      result = E_FAIL;
    }
  }
  for (const PointingLink& link : links) {
    AddPointingFuncSpecImpactedByChangeFuncBody(link.access, link.key, cfs, specifications, keys, breps);
  }
  return result;
}

HRESULT TrevalonChangePositionServices::AddPointingFuncSpecImpactedByChangeFuncBody(
    ZORISpecAttrAccess* pointing, ZORISpecAttrKey* key, ZORICFS* cfs, Features& specifications, Keys** keys,
    Features** breps) {
  if (!pointing || !key || !cfs) return ArgumentError();
  if (TrevalonBasicServices::InternalModelLink(pointing, key)) return S_OK;
  ZORIFunctionalSpecification_var owner;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(pointing, &owner.Receive());
  const ZORICFS_var around = owner ? CombiningShapeOf(owner) : nullptr;
  if (!around || around == cfs) return S_OK;

  const ZORIMfBRep_var brep(breps ? pointing : nullptr);
  const bool isListed = brep ? CallersList(*breps).Locate(brep) : specifications.Locate(owner);
  if (isListed) return S_OK;
  specifications.Append(owner);
  if (keys) CallersList(*keys).Append(key);
  if (breps) CallersList(*breps).Append(brep);
  return S_OK;
}
