// Collects the boundary of a copy or deletion: all that goes along with the functional elements.
#include "Ancestors.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "Flags.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "TrevalonServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmFuncSubResultBehavior.h"
#include "ZORIBasicTool.h"
#include "ZORICCPable.h"
#include "ZORIFmGlobalFuncSpec.h"
#include "ZORIFunctionalSet.h"

namespace {

using Copies = TrevalonCCPServices;
using Basic = TrevalonBasicServices;

int AddAll(const Features& objects, Features& boundary) {
  int added = 0;
  for (const ZORBaseUnknown_var& object : objects) added += Copies::AddThisInBoundary(object, boundary);
  return added;
}

// Adds the sub results, each with the solid body that is to be deleted with it, if there is one.
int AddSubResults(const Features& subResults, Features& boundary) {
  int added = 0;
  for (const ZORBaseUnknown_var& subResult : subResults) {
    if (!Copies::AddThisInBoundary(subResult, boundary)) continue;
    added += 1 + Copies::AppendFunctionalSubResultToolAggregatorIfNecessary(subResult, boundary);
  }
  return added;
}

// Adds the sub results of `owner`, which is a combining shape or a specification.
template <class Owner>
int AddSubResultsOf(Owner& owner, Features& boundary) {
  Features subResults;
  owner.GetListOfFunctionalSubResults(subResults);
  return AddSubResults(subResults, boundary);
}

// Adds the sub results of all specifications and combining shapes that lie in the given specification. It may
// be an instance of a template, or hold bodies of its own.
int AddSubResultsInside(ZORBaseUnknown* specification, Features& boundary) {
  int added = 0;
  Features specifications, shapes;
  Basic::GetAllComponents(specification, ZORIFunctionalSpecification::ClassId(), specifications, TRUE, FALSE);
  for (const ZORIFunctionalSpecification_var each : specifications) added += AddSubResultsOf(*each, boundary);
  Basic::GetAllComponents(specification, ZORICFS::ClassId(), shapes, TRUE, FALSE);
  for (const ZORICFS_var each : shapes) added += AddSubResultsOf(*each, boundary);
  return added;
}

int AddSubResultsOfAll(const Features& elements, Features& boundary) {
  int added = 0;
  for (const ZORBaseUnknown_var& element : elements)
    added += Copies::AppendFunctionalSubResults(element, boundary);
  return added;
}

OwnedList<Features> ListChildrenInSet(ZORBaseUnknown* set, const char* interfaceName) {
  OwnedList<Features> children;
  TrevalonServices::ListAllFunctionalChildren(set, children.Receive(), interfaceName,
                                              ZORFmFuncElemType_InSet);
  return children;
}

// Whether the global specification can't be deleted together with the boundary.
bool MustStay(ZORBaseUnknown* global, const Features& boundary) {
  const ZORICCPable_var ability(global);
  int answer = 1;
  ZORUnicodeString message;
  return ability && Succeeded(ability->CanBeDeleted(boundary, answer, message)) && !answer;
}

// Moves global specifications out of an element that will be deleted, into the root set.
HRESULT MoveGlobalsOut(Features& globals, ZORBaseUnknown* leaving) {
  ZORIFunctionalSet_var rootSet;
  TrevalonFunctionalSetServices::GetRootFunctionalSet(leaving, &rootSet.Receive());
  const ZORISpecObject_var target(rootSet);
  if (!target) return E_FAIL;
  ZORListValZORISpecObject_var oldBodies;
  ZORFMChangePositionInfos infos;
  TrevalonChangePositionServices::ChangePosition(globals, target, FALSE, oldBodies, nullptr,
                                                 ZORMbiPositionForInsertion_Before, infos);
  return ForEach(globals, [&](ZORBaseUnknown& global) {
    ZORBoolean isInside = TRUE;
    TrevalonBasicServices::IsAggregatedBy(&global, leaving, isInside);
    return isInside ? E_FAIL : S_OK;
  });
}

}  // namespace

int TrevalonCCPServices::AddThisInBoundary(ZORBaseUnknown* object, Features& boundary) {
  if (!object || boundary.Locate(object)) return 0;
  boundary.Append(object);
  return 1;
}

int TrevalonCCPServices::RemoveThisInBoundary(ZORBaseUnknown* object, Features& boundary) {
  return object && boundary.RemoveValue(object) ? -1 : 0;
}

void TrevalonCCPServices::RemoveDuplicateInBoundary(Features& boundary, int& removed) {
  removed += boundary.RemoveDuplicates();
}

int TrevalonCCPServices::AddContributionInBoundary(ZORBaseUnknown* specification, Features& boundary) {
  const ZORIFunctionalSpecification_var contributing(specification);
  if (!contributing) return 0;
  const ZORIFunctionalBody_var body = BodyOf(contributing);
  if (!body) return 0;  // templates lie in no body
  int added = 0;
  ForEachCFS(body, [&](ZORICFS& cfs) {
    OwnedList<Features> contributions;
    cfs.GetContributions(contributing, contributions.Receive());
    added += AddAll(*contributions, boundary);
    return S_OK;
  });
  return added;
}

int TrevalonCCPServices::AppendFunctionalResults(ZORBaseUnknown* body, Features& boundary) {
  if (!ZORIFunctionalBody_var(body)) return 0;
  int added = 0;
  ForEachCFS(body, [&](ZORICFS& cfs) {
    ZORISpecObject_var result;
    TrevalonFunctionalResultServices::GetFunctionalResult(&cfs, &result.Receive(), "");
    added += AddThisInBoundary(result, boundary);
    return S_OK;
  });
  return added;
}

int TrevalonCCPServices::AppendFunctionalSubResults(ZORBaseUnknown* element, Features& boundary) {
  if (const ZORIFunctionalSpecification_var specification(element); specification) {
    const int added = AddSubResultsOf(*specification, boundary) + AddSubResultsInside(element, boundary);
    // Sub results of an import may belong to the combining shape instead of the import.
    Features imported;
    TrevalonImportFuncSubResultServices::ListImportFunctionalSubResults(element, imported);
    return added + AddSubResults(imported, boundary);
  }
  if (const ZORIFunctionalBody_var body(element); body) {
    int added = 0;
    ForEachCFS(body, [&](ZORICFS& cfs) {
      added += AddSubResultsOf(cfs, boundary);
      return S_OK;
    });
    OwnedList<Features> specifications;
    body->ListAllFunctionalSpecifications(specifications.Receive());
    return added + AddSubResultsOfAll(*specifications, boundary);
  }
  if (ZORIFunctionalSet_var(element))
    return AddSubResultsOfAll(*ListChildrenInSet(element, ZORIFunctionalSpecification::ClassName()),
                              boundary);
  if (!ZORIBasicTool_var(element)) return 0;
  Features bodies;
  Basic::GetAllComponents(element, ZORIFunctionalBody::ClassId(), bodies, TRUE, FALSE);
  return AddSubResultsOfAll(bodies, boundary);
}

// Adds the tool that holds the sub result, if it is a solid body that is to be deleted along.
int TrevalonCCPServices::AppendFunctionalSubResultToolAggregatorIfNecessary(ZORBaseUnknown* subResult,
                                                                            Features& boundary) {
  if (!subResult) return 0;
  unsigned int behavior = 0;
  const HRESULT told =
      TrevalonFunctionalResultInternalServices::GetFuncSubResultBehavior(subResult, behavior, nullptr);
  if (Failed(told) || !HasFlags(behavior, ZORFmFuncSubResultBehavior_ForceToolAggregatorDelete)) return 0;
  const ZORISpecObject_var tool = FatherOf(subResult);
  return Says(&TrevalonBasicServices::IsASolidBody, tool) ? AddThisInBoundary(tool, boundary) : 0;
}

// Moves global specifications that mustn't be deleted out of the elements in the boundary. When such a
// specification can't be moved either, the element that holds it can't be deleted: error 0047.
HRESULT TrevalonCCPServices::ManageGlobalFuncSpecsBeforeBoundaryRemove(Features& boundary) {
  if (!boundary.Size()) return S_FALSE;
  for (const ZORBaseUnknown_var& leaving : std::as_const(boundary)) {
    if (!leaving) continue;
    Features staying;
    for (const ZORBaseUnknown_var& global : ListChildrenInSet(leaving, ZORIFmGlobalFuncSpec::ClassName())) {
      if (MustStay(global, boundary)) staying.Append(global);
    }
    if (staying.Size() && Failed(MoveGlobalsOut(staying, leaving))) {
      ReturnNewError(&TrevalonErrorObjServices::NewError_0047_CanBeDeleted, staying[1], "");
      return E_FAIL;
    }
  }
  return S_OK;
}
