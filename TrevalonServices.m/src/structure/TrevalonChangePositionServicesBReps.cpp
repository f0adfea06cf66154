// Finds the selections of faces, edges and vertices that keep an element from going to another functional
// body: the move would cut them off from what they stand on.
#include <map>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "MoverOf.h"
#include "PlaceInPart.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonListServices.h"
#include "TrevalonServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmSearch.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"

namespace {

using Lists = TrevalonListServices;
using WeakList = ZORListValZORBaseUnknown_WR;

Features AsFeatures(const WeakList& list) {
  Features features;
  for (const ZORBaseUnknown_var feature : list) features.Append(feature);
  return features;
}

void AppendOnce(WeakList& list, ZORBaseUnknown* feature) {
  Lists::AppendInList(feature, &list, ZORFmListMode_NoDuplicateItem | ZORFmListMode_NoNullItem);
}

// Lists the boolean operations of a combining shape, in the order of its tree. An operation may lie in one
// element and combine a second one with it. Such an operation is found through the second element, as the
// first can have thousands of children.
class Operations {
 public:
  explicit Operations(ZORICFS* cfs) {
    OwnedList<Features> elements;
    TrevalonCFEServices::GetListOfCFE(cfs, elements.Receive());
    for (const ZORBaseUnknown_var& element : elements) {
      ZORBoolean isUsed = FALSE;
      ZORISpecObject_var operation;
      ZORBaseUnknown_var father;
      int position = 0;
      TrevalonBasicServices::IsAToolUsedByBooleanOperation(
          element, ZORFmToolUsedByBooleanType_FatherOrInsideCFS, isUsed, &operation.Receive());
      if (operation && !(FatherOf(operation) == cfs) &&
          Succeeded(TrevalonBasicServices::GetPositionInFather(operation, &father.Receive(), position))) {
        m_inside.emplace(position, operation);
      }
    }
    // GetBooleanOperationList fails when an operation has no second operand yet, but lists this operation all
    // the same.
    ZORListValZORISpecObject_var direct;
    TrevalonServices::GetBooleanOperationList(cfs, direct, TRUE);
    for (const ZORISpecObject_var& operation : direct) Add(operation);
  }

  const ZORListValZORISpecObject_var& GetAll() const { return m_all; }

 private:
  // Adds the operation, then those inside the element that it combines.
  void Add(const ZORISpecObject_var& operation) {
    if (m_all.Locate(operation)) return;
    m_all.Append(operation);
    ZORBoolean isOperation = FALSE;
    ZORISpecObject_var combined;
    TrevalonBasicServices::IsABooleanOperation(operation, isOperation, &combined.Receive());
    for (const auto& [position, inside] : m_inside) {
      if (combined && FatherOf(inside) == combined) Add(inside);
    }
  }

  std::multimap<int, ZORISpecObject_var> m_inside;  // operations inside elements, by their positions there
  ZORListValZORISpecObject_var m_all;
};

// Appends the steps that combine and dress shapes: boolean operations, then the dress-ups outside of
// `infos.SelectedSpecs`. `infos` keeps these steps for the next element, as a combining shape can be large.
HRESULT AppendSharedSteps(ZORBaseUnknown* element, ZORFMChangePositionInfos& infos, Features& features) {
  const ZORICFS_var cfs = CombiningShapeOf(element);
  if (!cfs) return E_FAIL;
  if (!(cfs == infos.LeftCFS.Get())) {
    ZORListValZORISpecObject_var steps = Operations(cfs).GetAll(), dressups;
    if (Failed(TrevalonContributionServices::GetContributionList(cfs, dressups, nullptr,
                                                                 ZORFmSearch_OnlyDressup))) {
      return E_FAIL;
    }
    const Features selected = AsFeatures(infos.SelectedSpecs);
    const FeatureSet moving(&selected);
    for (const ZORISpecObject_var& contribution : dressups) {
      if (!MoverOf(SpecificationOf(contribution), moving)) steps.Append(contribution);
    }
    infos.LeftCFS = cfs.Get();
    infos.SharedSteps.RemoveAll();
    Lists::AppendInList(&steps, &infos.SharedSteps, ZORFmListMode_NoNullItem);
  }
  features.Append(AsFeatures(infos.SharedSteps));
  return S_OK;
}

// Lists the features on which selected faces, edges and vertices may stand: the specification, its
// contributions, the functional elements inside it, and the boolean operations of its combining shape, with
// the dress-ups that don't move along.
HRESULT ListWhatBRepsStandOn(ZORBaseUnknown* specification, ZORFMChangePositionInfos& infos,
                             Features& features) {
  features.Append(specification);
  ZORListValZORISpecObject_var contributions;
  const HRESULT listed =
      TrevalonContributionServices::GetAllContributions(specification, contributions, ZORFmSearch_Std);
  for (const ZORISpecObject_var& contribution : contributions) features.Append(contribution);

  OwnedList<Features> elementary, internal;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive());
  features.Append(*elementary);
  TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(specification,
                                                                                       internal.Receive());
  features.Append(*internal);
  const HRESULT completed = AppendSharedSteps(specification, infos, features);
  return Failed(listed) ? listed : completed;
}

bool IsAnalysed(ZORBaseUnknown* feature, ZORBaseUnknown* brep, const ZORFMChangePositionInfos& infos) {
  for (int i = 1; i <= infos.AnalysedFeatures.Size(); ++i) {
    if (infos.AnalysedFeatures[i] == feature && infos.AnalysedBReps[i] == brep) return true;
  }
  return false;
}

// Whether the selection belongs to a dress-up inside a specification that moves, such as an instance of a
// template. The dress-ups in an instance tell by themselves whether they can follow.
bool IsOfInnerDressup(ZORBaseUnknown* brep, ZORBaseUnknown* element, const Features& selected) {
  const ZORIFunctionalDressupSpecification_var owner(AncestorOf<ZORIFunctionalSpecification>(brep));
  for (ZORISpecObject_var father = FatherOf(owner); father; father = FatherOf(father)) {
    if (father == element || selected.Locate(father)) return true;
  }
  return false;
}

}  // namespace

// Finds out whether the element must stay in its body, as selections would lose what they stand on.
HRESULT TrevalonChangePositionServices::RetrieveImpactedBRepForChangeFuncBody(
    ZORBaseUnknown* element, ZORBaseUnknown* target, ZORBoolean& impacted, ZORFMChangePositionInfos& infos) {
  impacted = FALSE;
  if (!element) return ArgumentError();
  if (!ZORIFunctionalSpecification_var(element)) return E_FAIL;
  Features features, selected, bodies;
  const HRESULT listed = ListWhatBRepsStandOn(element, infos, features);
  const HRESULT analysed = ForEach(features, [&](ZORBaseUnknown& feature) {
    ZORBoolean found = FALSE;
    const HRESULT searched =
        RetrieveImpactedBRepForChangeFuncBody0(&feature, element, target, selected, bodies, found, infos);
    if (found) impacted = TRUE;
    return searched;
  });
  return Failed(listed) ? E_FAIL : analysed;
}

HRESULT TrevalonChangePositionServices::RetrieveImpactedBRepForChangeFuncBody0(
    ZORBaseUnknown* feature, ZORBaseUnknown* element, ZORBaseUnknown* target, Features& selected,
    Features& bodies, ZORBoolean& impacted, ZORFMChangePositionInfos& infos) {
  impacted = FALSE;
  if (!feature || !element) return ArgumentError();
  Features breps;
  if (Failed(TrevalonBasicServices::GetPointingSpec(feature, ZORIMfBRep::ClassId(), TRUE, breps))) {
    return E_FAIL;
  }
  if (breps.Size() && !selected.Size()) selected = AsFeatures(infos.SelectedSpecs);
  return ForEach(breps, [&](ZORBaseUnknown& brep) {
    if (IsOfInnerDressup(&brep, element, selected)) return S_OK;
    Features impacting;
    ZORBoolean losesSupport = FALSE;
    const HRESULT asked = TrevalonBRepServices::ImpactedBRepByFRTC(
        ZORIMfBRep_var(&brep), element, losesSupport, selected, &bodies, nullptr, &impacting);
    if (Failed(asked)) return E_FAIL;
    if (!losesSupport) return S_OK;
    const auto record = [&](ZORBaseUnknown* cause) {
      ZORBoolean isImpacted = FALSE;
      const HRESULT checked =
          CheckAndAddBRepInfosInListIfImpacted(feature, element, &brep, cause, target, isImpacted, infos);
      if (isImpacted) impacted = TRUE;
      return checked;
    };
    return impacting.Size() ? ForEach(impacting, [&](ZORBaseUnknown& cause) { return record(&cause); })
                            : record(nullptr);
  });
}

// Enters the selection in the record if it keeps the element back. `impacting` is an unselected feature that
// this selection stands on. It is only looked for when the selection moves along, and may be null.
HRESULT TrevalonChangePositionServices::CheckAndAddBRepInfosInListIfImpacted(
    ZORBaseUnknown* feature, ZORBaseUnknown* element, ZORBaseUnknown* brep, ZORBaseUnknown* impacting,
    ZORBaseUnknown* target, ZORBoolean& impacted, ZORFMChangePositionInfos& infos) {
  impacted = FALSE;
  if (!feature || !element || !brep) return ArgumentError();
  if (IsAnalysed(feature, brep, infos)) {
    impacted = Lists::Locate(&infos.ImpactedBReps, brep) ? TRUE : FALSE;
    return S_OK;
  }
  infos.AnalysedFeatures.Append(feature);
  infos.AnalysedBReps.Append(brep);

  const ZORIFunctionalSpecification_var owner = AncestorOf<ZORIFunctionalSpecification>(brep);
  // A selection outside of specifications counts as part of the feature whose build makes it, if there is
  // one.
  const ZORBaseUnknown_var master =
      owner ? nullptr : TrevalonBasicServices::GetMasterFeature(brep, ZORMfMasterType(0));
  ZORBaseUnknown* const cause = impacting ? impacting : owner ? owner.Get() : master.Get();
  const ZORISpecObject_var visible = TrevalonErrorServices::GetVisibleFeature(cause);
  // The selection keeps nothing back if it belongs to one of the specifications that move together. Nor does
  // it if it belongs to the element, and stands on nothing that stays behind.
  const bool standsOnItself = owner == element && !impacting;
  if (standsOnItself || (owner && visible && Lists::Locate(&infos.SelectedSpecs, owner))) return S_OK;

  // `visible` is what designers see as the cause. If it is a global specification that can't leave its place,
  // the selection doesn't keep the element back.
  impacted = TRUE;
  if (visible && !(visible == feature) && !(visible == element)) {
    ZORFMChangePositionInfos infosOfVisible;
    infosOfVisible.IgnoreGlobalFuncSpecPosition = infos.IgnoreGlobalFuncSpecPosition;
    if (Failed(ChangePositionAuthorized(visible, target, FALSE, impacted, infosOfVisible))) return E_FAIL;
  }
  if (!impacted) return S_OK;
  AppendOnce(infos.ImpactedBReps, brep);
  AppendOnce(infos.ImpactingSpecs, owner);
  AppendOnce(infos.ImpactingMasters, master);
  AppendOnce(infos.ImpactingVisibleFeatures, visible);
  return S_OK;
}
