// Fathers, children and components of features.
#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "Features.h"
#include "Flags.h"
#include "HostFrame.h"
#include "KeptLastError.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "TakesIn.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIDescendants.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"

namespace {

// The child's position, from 1; 0 when it is no ordered child of the father, -1 when the host can't tell.
int PositionUnder(ZORIDescendants* father, ZORBaseUnknown* child) {
  // The frame's own result isn't looked at. A call that doesn't come through shows only by the -1
  // that stays here, so callers must tell -1 from 0.
  int position = -1;
  InHostFrame([&] {
    position = father->GetPosition(child);
    return S_OK;
  });
  return position;
}

// Puts the child under the father by `change`. When the father refuses it without raising an error, the last
// error is the father's own or, without that, error 0038.
template <class Change>
HRESULT Aggregate(ZORBaseUnknown* father, const ZORISpecObject_var& child, Change&& change) {
  const ZORIDescendants_var descendants(father);
  if (!descendants || !child) return E_FAIL;
  // Taken before the last error is cleaned below, so that what is kept is the error from before
  // this call and not an empty one.
  KeptLastError oldError;
  // Without this, an error left by an earlier call could pass for the father's own reason once the
  // child is refused.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return InHostFrame([&]() -> HRESULT {
    if (TakesIn(descendants, child, change)) return S_OK;
    // The refusal's error has to stay as the last error, so the older one is given up before the
    // new one is looked up or made.
    oldError.Drop();
    return ReturnLastErrorOr([&]() -> HRESULT {
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0038_ImpossibleAggregation, father, child,
                            "Append KO : Not authorized Element");
    });
  });
}

// Tells which position will put the child beside the reference; 0, for the last place, when the reference is
// no ordered child of the father. A child that comes from above the reference leaves a gap there, so the
// reference moves up by one.
int PositionBeside(ZORIDescendants* father, ZORBaseUnknown* child, ZORBaseUnknown* reference, bool before) {
  const int referencePosition = reference ? PositionUnder(father, reference) : 0;
  // Covers a null reference, one that isn't an ordered child (0) and one whose position the host
  // can't tell (-1). In these cases the child goes last.
  if (referencePosition < 1) return 0;
  const int present = PositionUnder(father, child);
  if (present == referencePosition) return present;  // the reference is the child itself
  const bool leavesAbove = present > 0 && present < referencePosition;
  // With the child at 2 and the reference at 5, before gives 5 + 0 - 1 = 4 and after gives 5 + 1 -
  // 1 = 5. With the child at 7, or not yet under the father, they give 5 and 6. The result can't
  // drop to 0, as `leavesAbove` needs a reference at 2 or lower down.
  return referencePosition + (before ? 0 : 1) - (leavesAbove ? 1 : 0);
}

// Sets `found` when one of the feature's ancestors matches.
template <class Matches>
HRESULT HasAncestor(ZORBaseUnknown* feature, ZORBoolean& found, Matches&& matches) {
  const ZORISpecObject_var start(feature);
  if (!start) return E_FAIL;
  // The walk starts at the father, so a feature doesn't count as its own ancestor. It stops at the
  // first match and needs `found` to be FALSE on entry: with TRUE it would not look at anything.
  for (ZORISpecObject_var father = FatherOf(start); father && !found; father = FatherOf(father)) {
    found = matches(father) ? TRUE : FALSE;
  }
  return S_OK;
}

// Serves both list types: each father is turned into the list's own element type before it is
// located. With an empty list `found` stays FALSE and the answer is still S_OK.
template <class List>
HRESULT HasAncestorIn(ZORBaseUnknown* feature, const List* ancestors, ZORBoolean& found) {
  return HasAncestor(feature, found, [&](const ZORISpecObject_var& father) {
    return ancestors->Locate(typename List::Value(father)) > 0;
  });
}

// Answers S_FALSE for an empty list and E_FAIL for an element that can't be checked. In both cases
// `found` keeps the FALSE that the callers put there.
template <class List>
HRESULT DoAllHaveAncestor(const List& features, ZORBaseUnknown* ancestor, ZORBoolean& found) {
  if (!features.Size()) return S_FALSE;
  bool allAggregated = true;
  // Goes on after the first feature that lacks the ancestor, because a later bad element must
  // still give E_FAIL. If the second of three features isn't under the ancestor, the answer is
  // S_OK with FALSE, but E_FAIL when the third is null.
  for (const auto& feature : features) {
    ZORBoolean aggregated = FALSE;
    if (!ZORISpecObject_var(feature) ||
        Failed(TrevalonBasicServices::IsAggregatedBy(feature, ancestor, aggregated))) {
      return E_FAIL;
    }
    allAggregated = allAggregated && aggregated;
  }
  found = allAggregated ? TRUE : FALSE;
  return S_OK;
}

// Null entries are skipped, and an empty list matches nothing. GetAggregators therefore lists no
// father for an empty list, but all fathers for a null one.
bool AnswersOneOf(ZORBaseUnknown* object, const ZORListPtrIID& iids) {
  return std::any_of(iids.begin(), iids.end(), [&](const IID* iid) { return iid && Answers(object, *iid); });
}

// Whether GetAllComponents lists the component for this interface. When BReps are searched, a BRep right
// under another one is left out, unless `allBReps` is set.
bool IsValidComponent(ZORBaseUnknown* parent, ZORBaseUnknown* component, const IID& iid, bool allBReps) {
  if (!Answers(component, iid)) return false;
  return allBReps || iid != ZORIMfBRep::ClassId() || !ZORIMfBRep_var(parent);
}

// Appends the elements that aren't null. E_FAIL when one is.
HRESULT AppendElements(const Features& elements, Features& list) {
  HRESULT result = S_OK;
  // A null doesn't end the loop: from A, null, B the list gets A and B, and the result is E_FAIL.
  for (const ZORBaseUnknown_var& element : elements) {
    if (element) {
      list.Append(element);
    } else {
      result = E_FAIL;
    }
  }
  return result;
}

// A specification without the internal interface gives S_FALSE, which the caller counts as
// success. The generators go to a local list first, so a failed call leaves `list` as it was.
HRESULT AppendGenerators(ZORBaseUnknown* specification, Features& list) {
  const ZORIFmFuncSpecWithInternal_var withInternal(specification);
  if (!withInternal) return S_FALSE;
  Features generators;
  if (Failed(withInternal->GetAllInternalGeneratorFeature(generators, nullptr))) return E_FAIL;
  return AppendElements(generators, list);
}

// Appends the elements of the new list that `getList` makes. Answers S_FALSE when `getList` fails or makes no
// list, and `resultWhenEmpty` when the list is empty.
template <class GetList>
HRESULT AppendNewList(GetList&& getList, ZORBaseUnknown* specification, Features& list,
                      HRESULT resultWhenEmpty) {
  OwnedList<Features> elements;
  if (Failed(getList(specification, elements.Receive())) || !elements.Get()) return S_FALSE;
  return elements.Size() ? AppendElements(*elements, list) : resultWhenEmpty;
}

}  // namespace

// Turns a place beside a reference into a position, then leaves the change to AddChildAtPosition
// or AppendChild.
HRESULT TrevalonBasicServices::AddChild(ZORBaseUnknown* father, ZORBaseUnknown* child,
                                        ZORBaseUnknown* reference, ZORMbiPositionForInsertion position) {
  if (!father || !child) return ArgumentError();
  const ZORIDescendants_var descendants(father);
  if (!descendants) return E_FAIL;
  const bool before = position == ZORMbiPositionForInsertion_Before;
  // Default and After both put the child after the reference. Other values are refused before
  // anything changes.
  if (!before && position != ZORMbiPositionForInsertion_Default &&
      position != ZORMbiPositionForInsertion_After) {
    return E_FAIL;
  }
  const int newPosition = PositionBeside(descendants, child, reference, before);
  // Positions start at 1, so 0 is free to mean the last place.
  return newPosition ? AddChildAtPosition(father, child, newPosition) : AppendChild(father, child);
}

// Inserts a child that is new to the father's ordered children, and only moves one that is already
// there.
HRESULT TrevalonBasicServices::AddChildAtPosition(ZORBaseUnknown* father, ZORBaseUnknown* child,
                                                  int position) {
  if (!father || !child || position < 1) return ArgumentError();
  const ZORIDescendants_var descendants(father);
  if (!descendants) return E_FAIL;
  const int present = PositionUnder(descendants, child);
  // A child that already has this position is answered with E_FAIL, not with S_OK. AddChild gets
  // the same answer when the reference is the child itself.
  if (present == position) return E_FAIL;
  if (present == 0) {
    return Aggregate(father, child, [&](ZORIDescendants& children) { children.AddChild(child, position); });
  }
  // The father already holds the child, so this is a mere change of order and doesn't go through
  // Aggregate with its check for a refusal.
  return InHostFrame([&] {
    descendants->ChangePosition(child, position);
    return S_OK;
  });
}

HRESULT TrevalonBasicServices::AppendChild(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  if (!father || !child) return ArgumentError();
  return Aggregate(father, child, [&](ZORIDescendants& children) { children.Append(child); });
}

HRESULT TrevalonBasicServices::PrependChild(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  if (!father || !child) return ArgumentError();
  return Aggregate(father, child, [&](ZORIDescendants& children) { children.Prepend(child); });
}

// A feature without a father has nothing to be taken out of and gives S_FALSE, which still counts
// as success.
HRESULT TrevalonBasicServices::Disaggregate(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORISpecObject_var child(feature);
  if (!child) return E_FAIL;
  const ZORISpecObject_var father = FatherOf(child);
  if (!father) return S_FALSE;
  return InHostFrame([&] {
    father->RemoveComponent(child);
    return S_OK;
  });
}

// Climbs from the father upwards, so the nearest ancestor with the interface wins and the feature
// itself isn't asked. As usual with QueryInterface, the caller must release the pointer.
HRESULT TrevalonBasicServices::GetAggregator(ZORBaseUnknown* feature, const IID& iid, void** aggregator) {
  if (!feature || !aggregator) return ArgumentError();
  *aggregator = nullptr;
  for (ZORISpecObject_var father = FatherOf(feature); father; father = FatherOf(father)) {
    if (Succeeded(father->QueryInterface(iid, aggregator))) return S_OK;
  }
  return E_FAIL;
}

// Appends from the nearest father up to the root and keeps what the list already held.
HRESULT TrevalonBasicServices::GetAggregators(ZORBaseUnknown* feature, Features& aggregators,
                                              const ZORListPtrIID* iids) {
  if (!feature) return ArgumentError();
  const ZORISpecObject_var start(feature);
  if (!start) return E_FAIL;
  for (ZORISpecObject_var father = FatherOf(start); father; father = FatherOf(father)) {
    if (!iids || AnswersOneOf(father, *iids)) aggregators.Append(father);
  }
  return S_OK;
}

HRESULT TrevalonBasicServices::IsAggregated(ZORBaseUnknown* feature, ZORBoolean& aggregated) {
  aggregated = FALSE;
  if (!feature) return ArgumentError();
  aggregated = FatherOf(feature) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonBasicServices::IsAggregatedBy(ZORBaseUnknown* feature, ZORBaseUnknown* ancestor,
                                              ZORBoolean& aggregated) {
  aggregated = FALSE;
  if (!feature || !ancestor) return ArgumentError();
  // The fathers compared are spec objects, so an ancestor that isn't one is refused instead of
  // being reported as not found.
  if (!ZORISpecObject_var(ancestor)) return E_FAIL;
  return HasAncestor(feature, aggregated,
                     [&](const ZORISpecObject_var& father) { return father == ancestor; });
}

HRESULT TrevalonBasicServices::IsAggregatedBy(ZORBaseUnknown* feature, const IID& iid,
                                              ZORBoolean& aggregated) {
  aggregated = FALSE;
  if (!feature) return ArgumentError();
  // The result of the search is not passed on: a feature that isn't a spec object gives S_OK with
  // FALSE here, where the other overloads answer E_FAIL.
  HasAncestor(feature, aggregated, [&](const ZORISpecObject_var& father) { return Answers(father, iid); });
  return S_OK;
}

HRESULT TrevalonBasicServices::IsAggregatedBy(ZORBaseUnknown* feature, const Features* ancestors,
                                              ZORBoolean& aggregated) {
  aggregated = FALSE;
  if (!feature || !ancestors) return ArgumentError();
  return HasAncestorIn(feature, ancestors, aggregated);
}

HRESULT TrevalonBasicServices::IsAggregatedBy(ZORBaseUnknown* feature,
                                              const ZORListValZORISpecObject_var* ancestors,
                                              ZORBoolean& aggregated) {
  aggregated = FALSE;
  if (!feature || !ancestors) return ArgumentError();
  return HasAncestorIn(feature, ancestors, aggregated);
}

HRESULT TrevalonBasicServices::AreAggregatedBy(const Features* features, ZORBaseUnknown* ancestor,
                                               ZORBoolean& aggregated) {
  // Cleared before the list is looked at, as DoAllHaveAncestor doesn't write it for an empty or
  // bad list.
  aggregated = FALSE;
  if (!features || !ancestor) return ArgumentError();
  return DoAllHaveAncestor(*features, ancestor, aggregated);
}

HRESULT TrevalonBasicServices::AreAggregatedBy(const ZORListValZORISpecObject_var* features,
                                               ZORBaseUnknown* ancestor, ZORBoolean& aggregated) {
  aggregated = FALSE;
  if (!features || !ancestor) return ArgumentError();
  return DoAllHaveAncestor(*features, ancestor, aggregated);
}

HRESULT TrevalonBasicServices::GetPositionInFather(ZORBaseUnknown* feature, ZORBaseUnknown** father,
                                                   int& position) {
  if (!feature || !father) return ArgumentError();
  const ZORISpecObject_var child(feature);
  ZORBaseUnknown_var found(FatherOf(child));
  const ZORIDescendants_var descendants(found);
  // Also catches a feature without a father, since the handle made from a null father is null.
  if (!descendants) return E_FAIL;
  return InHostFrame([&] {
    // The position is read before the father is handed out, so an error raised here leaves
    // `father` unset. It can be 0 together with S_OK, for a component that is no ordered child.
    position = descendants->GetPosition(child);
    return HandOut(found, father);
  });
}

// Lists the direct components first and filters them by interface afterwards, so both ways of
// listing share one filter.
HRESULT TrevalonBasicServices::GetComponents(ZORBaseUnknown* feature, const IID& iid, Features& components,
                                             ZORBoolean fixedOrder) {
  if (!feature) return ArgumentError();
  const ZORISpecObject_var owner(feature);
  if (!owner) return E_FAIL;

  Features allComponents;
  if (fixedOrder) {
    InHostFrame([&] {
      ZORSpecListComponentsWithFixedOrder(owner, allComponents, &CompareFunctionalAttributes);
      return S_OK;
    });
  } else {
    ZORListValZORISpecObject_var listed;
    owner->ListComponents(listed);
    for (const ZORISpecObject_var& component : listed) allComponents.Append(component);
  }

  // The caller's list may already hold entries, so only growth counts. With 4 entries before and
  // no match, 4 > 4 is false and the answer is S_FALSE.
  const int oldSize = components.Size();
  for (const ZORBaseUnknown_var& component : allComponents) {
    if (Answers(component, iid)) components.Append(component);
  }
  return components.Size() > oldSize ? S_OK : S_FALSE;
}

HRESULT TrevalonBasicServices::GetAllComponents(ZORBaseUnknown* feature, const IID& iid, Features& components,
                                                ZORBoolean allBReps, ZORBoolean fixedOrder) {
  if (!feature) return ArgumentError();
  Features direct;
  // Asks for spec objects and not for `iid`, because a component that doesn't answer `iid` may
  // still have matching ones below it.
  const HRESULT listed = GetComponents(feature, ZORISpecObject::ClassId(), direct, fixedOrder);
  // S_FALSE means that there are no components. It ends the recursion at a leaf and isn't taken
  // for a failure by the level above.
  if (listed != S_OK) return Failed(listed) ? E_FAIL : S_FALSE;

  // A branch that fails doesn't stop its siblings. The list may thus have grown although the final
  // answer is E_FAIL.
  bool allSearched = true;
  for (const ZORBaseUnknown_var& component : direct) {
    // Appended before its own components, so the list runs depth first with parents ahead. A BRep
    // that is left out here is still searched below.
    if (IsValidComponent(feature, component, iid, allBReps)) components.Append(component);
    // `allBReps` and `fixedOrder` only hold for the components right under the first feature.
    if (Failed(GetAllComponents(component, iid, components, FALSE, FALSE))) allSearched = false;
  }
  return allSearched ? S_OK : E_FAIL;
}

// Finds the makers through the links that point at the feature: a link counts when its attribute
// has output quality. WhyIsNotUpToDate and HasNoSpecCycle use this to go upstream. Makers are
// appended without a check for duplicates.
HRESULT TrevalonBasicServices::GetRootSpec(ZORBaseUnknown* feature, Features& makers) {
  if (!feature) return ArgumentError();
  const ZORISpecObject_var pointed(feature);
  if (!pointed) return E_FAIL;
  PointingLinks links;
  links.Read(*pointed);
  for (const PointingLink& link : links) {
    if (TrevalonAttributesServices::GetCorrectedAttributeQuality(link.access, link.key) == sp_OUT) {
      makers.Append(link.access);
    }
  }
  return S_OK;
}

HRESULT TrevalonBasicServices::GetListOfInternalFuncElem(ZORBaseUnknown* specification, Features& elements,
                                                         unsigned int kinds) {
  if (!specification) return ArgumentError();
  if (!ZORIFunctionalSpecification_var(specification)) return E_FAIL;
  // The flag for all kinds switches on each of the three steps below, whatever other flags are
  // set.
  const auto isAskedFor = [&](ZORFmInternalFuncElemType kind) {
    return HasFlags(kinds, kind) || HasFlags(kinds, ZORFmInternalFuncElemType_All);
  };
  bool allListed = true;
  if (isAskedFor(ZORFmInternalFuncElemType_InternalGeneratorFeature)) {
    allListed = Succeeded(AppendGenerators(specification, elements));
  }
  if (isAskedFor(ZORFmInternalFuncElemType_ElementaryFuncSpec)) {
    // `&=` on the result keeps an earlier failure and still runs this step, so one failing kind
    // doesn't hide the elements of the next.
    allListed &= Succeeded(AppendNewList(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs,
                                         specification, elements, S_OK));
  }
  if (isAskedFor(ZORFmInternalFuncElemType_InternalFunctionalElement)) {
    // An empty list counts as a failure for this kind, while for elementary specifications it is
    // S_OK. Having no list at all gives S_FALSE and passes for both.
    allListed &= Succeeded(
        AppendNewList(&TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements,
                      specification, elements, E_FAIL));
  }
  return allListed ? S_OK : E_FAIL;
}
