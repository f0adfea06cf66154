// Adapts what must follow when an element comes into another functional body: selections inside the element,
// and specifications that point at it.
#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "StepOutcome.h"
#include "SupportOf.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonServices.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

// A specification that points at the moved specification, and the links by which it does.
struct Follower {
  // Null when the collected list holds a null entry. InitAllImpactedElementsByMove reports that as
  // a failure.
  ZORBaseUnknown_var specification;
  // Runs in step with breps: entry i of both lists describes the same link.
  ZORListValZORISpecAttrKey_var keys;
  Features breps;  // the selections through which it points; null for other links
};

// The three lists are parallel and read from index 1, so the caller must make sure that they have
// the same length. Followers keep the order of first appearance: specifications A, B, A with keys
// k1, k2, k3 give A with k1 and k3, then B with k2.
std::vector<Follower> GroupBySpecification(const Features& specifications,
                                           const ZORListValZORISpecAttrKey_var& keys, const Features& breps) {
  std::vector<Follower> followers;
  for (int i = 1; i <= specifications.Size(); ++i) {
    auto follower = std::ranges::find(followers, specifications[i], &Follower::specification);
    if (follower == followers.end()) {
      // Inserting may move the vector's storage, so the iterator is taken anew from the result.
      follower = followers.insert(follower, Follower());
      follower->specification = specifications[i];
    }
    // A link without a key is dropped together with its selection, so both lists stay in step. The
    // specification keeps its entry, even with no links, and is still called.
    if (!keys[i]) continue;
    follower->keys.Append(keys[i]);
    // Appended even when null; skipping it would shift the later selections against their keys.
    follower->breps.Append(breps[i]);
  }
  return followers;
}

// The error is raised on the moved specification, not on the follower that couldn't adapt.
HRESULT TellCantFollow(ZORBaseUnknown* moved) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, moved,
                        "<ZORIFMInit::InitAfterChangeFuncBodyOfPointedFucncSpec Implementation return E_FAIL "
                        "for this feature> ");
}

}  // namespace

// Works out the functional body that the element now belongs to, then hands each geometrical child
// to ManageBrepSupportIfNecessary, which moves selections from otherBody to that body.
HRESULT TrevalonServices::InitAllImpactedBrepAfterAggregation(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                                              const ZORIFmInit::FMAggregation& kind,
                                                              Features* selected, unsigned int prepareMode,
                                                              ZORBaseUnknown* cfs,
                                                              ZORIFunctionalBody* otherBody) {
  if (!target || !element) return ArgumentError();
  // Other kinds of aggregation don't bring the element from another father or body, so its
  // selections stay as they are.
  if (kind != ZORIFmInit::FMAggregation_AppendOtherFather &&
      kind != ZORIFmInit::FMAggregation_AppendOtherFuncBody) {
    return S_OK;
  }
  ZORBoolean isFunctional = FALSE;
  if (Failed(IsAValidFuncElem(element, ZORFmFuncElemType_SpecSetBodyResult, isFunctional))) return E_FAIL;
  if (!isFunctional) return S_OK;

  ZORICFS_var newCFS;
  // Outside of functional bodies, there is no new support for the selections.
  if (Failed(TrevalonCFSServices::GetCFS(cfs ? cfs : target, &newCFS.Receive(), ""))) return S_OK;
  // A combining shape without a functional body is an error, unlike a place that has no combining
  // shape at all.
  const ZORIFunctionalBody_var body = newCFS ? BodyOf(newCFS) : nullptr;
  if (!body) return E_FAIL;

  OwnedList<Features> children;
  if (Failed(ListAllFunctionalChildren(element, children.Receive(), ZORI3DGeometricalElement::ClassName(),
                                       ZORFmFuncElemType_InSet))) {
    return E_FAIL;
  }
  bool allAdapted = true;
  for (const ZORBaseUnknown_var& child : *children) {
    // The call stands on the right of &=, so it runs even after an earlier child has failed. One
    // failure makes the whole result E_FAIL but doesn't keep the remaining children from being
    // adapted. Null children count as adapted.
    allAdapted &= !child || Succeeded(ManageBrepSupportIfNecessary(target, element, child, kind, selected,
                                                                   prepareMode, body, otherBody));
  }
  return allAdapted ? S_OK : E_FAIL;
}

HRESULT TrevalonServices::ManageBrepSupportIfNecessary(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                                       ZORBaseUnknown* child,
                                                       const ZORIFmInit::FMAggregation&, Features*,
                                                       unsigned int, ZORIFunctionalBody* body,
                                                       ZORIFunctionalBody* otherBody) {
  if (!target || !element || !child || !body) return ArgumentError();
  // Without the former body there is nothing to compare supports with, so the selections stay
  // untouched.
  if (!otherBody) return S_OK;
  Features breps;
  if (Failed(TrevalonBasicServices::GetComponents(child, ZORIMfBRep::ClassId(), breps, FALSE))) return E_FAIL;
  const ZORISpecObject_var newSupport(body);
  return ForEach(breps, [&](ZORBaseUnknown& brep) {
    return InHostFrame([&] {
      const ZORIMfBRep_var selection(&brep);
      const ZORISpecObject_var support = SupportOf(selection);
      // Only selections supported by the former body are redirected. Those without a support, or
      // on some third element, keep what they have.
      if (!support || !support->IsEqual(otherBody)) return S_OK;
      // A missing new support matters only here, so a child with no selection to redirect still
      // succeeds.
      return newSupport ? selection->SetSupport(newSupport) : E_FAIL;
    });
  });
}

// Lets the specifications that point at the moved specification from other combining shapes adapt themselves.
HRESULT TrevalonServices::InitAllImpactedElementsByMove(ZORIFunctionalSpecification* specification,
                                                        ZORICFS* cfs, ZORIFunctionalBody* body,
                                                        const ZORIFmInit::FMAggregation& kind, unsigned int,
                                                        ZORIFunctionalBody* otherBody) {
  if (!specification || !cfs || !body) return ArgumentError();
  // The test relies on the order of the enumerators: a kind inserted between these two would be
  // let through as well.
  if (kind < ZORIFmInit::FMAggregation_Append || kind > ZORIFmInit::FMAggregation_AppendOtherFuncBody)
    return S_OK;
  Features specifications;
  OwnedList<ZORListValZORISpecAttrKey_var> keys;
  OwnedList<Features> breps;
  if (Failed(TrevalonChangePositionServices::GetAllPointingFuncSpecImpactedByChangeFuncBody(
          specification, cfs, specifications, &keys.Receive(), &breps.Receive()))) {
    return TellCantFollow(specification);
  }
  // GroupBySpecification reads all three lists at the same index, so it may run only when their
  // lengths agree.
  if (keys.Size() != specifications.Size() || breps.Size() != specifications.Size()) return S_OK;
  for (const Follower& follower : GroupBySpecification(specifications, *keys, *breps)) {
    if (!follower.specification) return TellCantFollow(specification);
    const ZORIFmInit_var init(follower.specification);
    // A follower that doesn't offer this interface has no way to adapt, and is passed over without
    // an error.
    if (!init) continue;
    const StepOutcome followed(InApplicationFrame([&] {
      return init->InitAfterChangeFuncBodyOfPointedFuncSpec(specification, follower.keys, follower.breps,
                                                            otherBody, body);
    }));
    // The first failure ends the loop, while followers handled before it stay adapted. The
    // follower's own error goes up if it left one, otherwise the general one is raised.
    if (followed.IsFailure()) return followed.GetError() ? followed.PassUp() : TellCantFollow(specification);
  }
  return S_OK;
}
