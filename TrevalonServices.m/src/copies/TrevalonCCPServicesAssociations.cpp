// Reads the table of sources and copies of a paste, and registers copies with the host.
#include "ArgumentError.h"
#include "HostFrame.h"
#include "TrevalonCCPServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORIContainer.h"
#include "ZORIMechanicalCCP.h"
#include "ZORIPrtContCCPManagement.h"
#include "ZORISpecObject.h"

namespace {

// Null and objects that are no features both end as E_FAIL. The two callers set their output to
// null beforehand, so it is still null then.
HRESULT HandOutFeature(ZORBaseUnknown* object, ZORISpecObject** feature) {
  ZORISpecObject_var found(object);
  return found ? HandOut(found, feature) : E_FAIL;
}

// Takes the host's method as a member pointer, so that both kinds of registration go through the
// same checks. Without a feature, or with a container that lacks ZORIPrtContCCPManagement, nothing
// is registered and the answer is E_FAIL.
HRESULT RegisterInContainer(ZORISpecObject* feature, ZORIContainer* container,
                            HRESULT (ZORIPrtContCCPManagement::*operation)(ZORISpecObject*)) {
  const ZORIPrtContCCPManagement_var management(container);
  return feature && management ? (*management.*operation)(feature) : E_FAIL;
}

HRESULT RegisterInOwnContainer(ZORBaseUnknown* object,
                               HRESULT (ZORIPrtContCCPManagement::*operation)(ZORISpecObject*)) {
  const ZORISpecObject_var feature(object);
  ZORIContainer_var container;
  // An object that is no feature leaves the container null, which RegisterInContainer turns into
  // E_FAIL; that is why nothing is checked here.
  if (feature) feature->GetFeatContainer(container.Receive());
  return RegisterInContainer(feature, container, operation);
}

}  // namespace

HRESULT TrevalonCCPServices::GetSourceFeature(ZORBaseUnknown* copy,
                                              const ZORBaseUnknown_Associations& associations,
                                              ZORISpecObject** source) {
  if (!copy || !source) return ArgumentError();
  *source = nullptr;
  // The two lookups run in opposite directions: WasAssociatedTo leads from a copy back to its
  // source, IsAssociatedTo from a source to its copy.
  return HandOutFeature(associations.WasAssociatedTo(copy), source);
}

HRESULT TrevalonCCPServices::GetTargetFeature(ZORBaseUnknown* source,
                                              const ZORBaseUnknown_Associations& associations,
                                              ZORISpecObject** copy) {
  if (!source || !copy) return ArgumentError();
  *copy = nullptr;
  return HandOutFeature(associations.IsAssociatedTo(source), copy);
}

// `object` is only checked for null and doesn't narrow the search: the lists get the pairs of the
// whole table that fit `iid`. A caller who wants just those below one element has to filter them,
// as SwapDataForPaste does.
HRESULT TrevalonCCPServices::RetrieveCopiedObjectsInAssociationTable(
    ZORBaseUnknown* object, const ZORBaseUnknown_Associations& associations, const GUID& iid,
    ZORListValZORBaseUnknown_var& copies, ZORListValZORBaseUnknown_var* sources) {
  if (!object) return ArgumentError();
  const std::vector<int>& pairs = associations.FindPairs(iid);
  for (const int pair : pairs) {
    // Both lists grow by one entry per pair, so the same position in each belongs to the same
    // pair. They aren't emptied first; for the positions to match, they must have the same length
    // when they come in.
    copies.Append(ZORISpecObject_var(associations.IsAssociatedTo(pair)));
    if (sources) sources->Append(ZORISpecObject_var(associations.WasAssociatedTo(pair)));
  }
  return pairs.empty() ? S_FALSE : S_OK;
}

HRESULT TrevalonCCPServices::RetrieveSourceFromAssociations(ZORBaseUnknown* object,
                                                            const ZORBaseUnknown_Associations& associations,
                                                            const ZORListValZORBaseUnknown_var& copies,
                                                            ZORListValZORBaseUnknown_var& sources) {
  if (!object) return ArgumentError();
  // `copies` and `sources` have to be different lists, since emptying the output would otherwise
  // empty the input before it is read.
  sources.RemoveAll();
  for (const ZORBaseUnknown_var& copy : copies)
    sources.Append(ZORISpecObject_var(associations.WasAssociatedTo(copy)));
  return S_OK;
}

HRESULT TrevalonCCPServices::RetrieveTargetFromAssociations(ZORBaseUnknown* object,
                                                            const ZORBaseUnknown_Associations& associations,
                                                            ZORListValZORBaseUnknown_var& sources,
                                                            ZORListValZORBaseUnknown_var& copies) {
  if (!object) return ArgumentError();
  copies.RemoveAll();
  for (ZORBaseUnknown_var& each : sources) {  // copies among them are replaced by their sources
    // `each` is a reference, so the caller's list changes too. With S1, S2 as sources and C1, C2
    // as their copies, the input S1, C2 becomes S1, S2, and `copies` becomes C1, C2.
    if (const ZORISpecObject_var source(associations.WasAssociatedTo(each)); source) each = source;
    copies.Append(ZORISpecObject_var(associations.IsAssociatedTo(each)));
  }
  return S_OK;
}

HRESULT TrevalonCCPServices::GetContainers(ZORBaseUnknown* object, ZORBaseUnknown_Associations& associations,
                                           ZORIContainer** source, ZORIContainer** target) {
  const ZORISpecObject_var feature(object);
  if (!feature || !source || !target) return E_FAIL;
  *source = *target = nullptr;
  ZORIContainer_var sourceContainer;
  feature->GetFeatContainer(sourceContainer.Receive());
  // Containers are paired in the table just like features, so the target is found through the
  // source container and the feature itself needs no copy.
  ZORIContainer_var copyContainer(associations.IsAssociatedTo(sourceContainer.Get()));
  // Both are checked before either is handed out, so the caller never gets one container without
  // the other.
  if (!sourceContainer || !copyContainer) return E_FAIL;
  HandOut(sourceContainer, source);
  return HandOut(copyContainer, target);
}

// When the copy or paste is over, the host deletes the feature if its context is MMCCPContext_Suppress, and
// else only takes the context off.
HRESULT TrevalonCCPServices::AddThisForClean(ZORBaseUnknown* feature) {
  return RegisterInOwnContainer(feature, &ZORIPrtContCCPManagement::AddThisForClean);
}

// The host deletes the feature if the paste fails.
HRESULT TrevalonCCPServices::AddThisInCaseOfAccident(ZORBaseUnknown* feature) {
  return RegisterInOwnContainer(feature, &ZORIPrtContCCPManagement::AddThisInCaseOfAccident);
}

// The host deletes the feature if the paste fails. The caller names the container that takes care of this.
HRESULT TrevalonCCPServices::AddContFinalInCaseOfAccident(ZORISpecObject* feature, ZORIContainer* container) {
  return RegisterInContainer(feature, container, &ZORIPrtContCCPManagement::AddThisInCaseOfAccident);
}

// The verdict is in `valid`, not in the code: S_OK also comes with FALSE when the element was
// asked and refused. S_FALSE means that it has no ZORIMechanicalCCP to ask.
HRESULT TrevalonCCPServices::IsElementValidForPaste(ZORBaseUnknown* element, ZORPathElement* target,
                                                    ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  const ZORIMechanicalCCP_var ccp(element);
  if (!ccp) {  // such an element can be pasted anywhere
    valid = TRUE;
    return S_FALSE;
  }
  return InHostFrame([&] {
    valid = ccp->IsElementValidForPaste(target) ? TRUE : FALSE;
    return S_OK;
  });
}
