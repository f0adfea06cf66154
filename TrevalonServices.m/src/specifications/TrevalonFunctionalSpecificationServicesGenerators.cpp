// Finds the internal generators: features inside specifications that make their results to connect.
#include "ArgumentError.h"
#include "CallersList.h"
#include "Features.h"
#include "ForEach.h"
#include "ResultsToConnect.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIContribution.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

using Specifications = TrevalonFunctionalSpecificationServices;

// Finds the features that make a specification's results to connect, tests whether a given feature
// is one of them, and lists the features that name the new faces. Both listings start from results
// to connect and step from each to its generator through GeneratorOf. The helpers drop the codes
// of the services they call and answer with a null handle instead, which the public methods turn
// into E_FAIL. `generators` and `features` are only appended to, so what a caller already has in
// them stays.
ZORISpecObject_var GeneratorOf(const ZORISpecObject_var& frtc) {
  ZORISpecObject_var generator;
  if (frtc) TrevalonFRTCServices::GetInternalGenerator(frtc, &generator.Receive());
  return generator;
}

ZORISpecObject_var ResultBroughtBy(ZORBaseUnknown* contribution) {
  ZORISpecObject_var frtc;
  unsigned int status = 0;
  TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE);
  return frtc;
}

// Finds the feature that names the new faces of a result to connect: the result feature of its generator, if
// both have the same scope, else the generator itself.
ZORISpecObject_var ScopeCreatorOf(const ZORISpecObject_var& frtc) {
  const ZORISpecObject_var generator = GeneratorOf(frtc);
  const ZORISpecObject_var result =
      generator ? TrevalonBasicServices::GetResultOut(generator, FALSE) : nullptr;
  ZORBoolean same = FALSE;
  // A missing generator ends here too, because `result` is then null. HasSameScope is therefore
  // asked only about two existing features.
  if (!result || Failed(TrevalonGNServices::HasSameScope(generator, result, same))) return nullptr;
  return same ? result : generator;
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationServices::GetAllInternalGeneratorFeature(
    ZORBaseUnknown* element, Features& generators, Features** pointing, ZORListValZORUnicodeString* names,
    ZORListValZORISpecAttrKey_var* keys, Features* owners) {
  if (!element) return ArgumentError();
  if (ZORIFmFuncSpecWithInternal_var(element)) {
    ZORListValZORISpecObject_var frtcs;
    if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(element, frtcs, names, keys, owners,
                                                                      ZORFmManageContribution_All))) {
      return E_FAIL;
    }
    return ForEach(frtcs, [&](ZORISpecObject& frtc) {
      // `names`, `keys` and `owners` were handed to the listing above. Passing them on here as
      // well would append an empty entry for each result.
      return GetAllInternalGeneratorFeature(&frtc, generators, pointing);
    });
  }
  ZORISpecObject_var frtc;
  if (IsAResultToConnect(element)) {
    frtc = element;
  } else if (ZORIContribution_var(element)) {
    frtc = ResultBroughtBy(element);
  } else {
    // An element of another kind has no generator to offer. S_FALSE is a success code, so callers
    // must compare with it to notice that nothing was appended.
    return S_FALSE;
  }
  const ZORISpecObject_var generator = GeneratorOf(frtc);
  // Leaving before the first Append keeps `generators` and `pointing` in step: a result without a
  // generator enters neither.
  if (!generator) return E_FAIL;
  generators.Append(generator);
  if (!pointing) return S_OK;
  CallersList(*pointing).Append(frtc);
  // For a single result, the attribute that holds it isn't looked up. Empty entries keep the other lists
  // parallel to `pointing`.
  if (names) names->Append("");
  if (keys) keys->Append(nullptr);
  if (owners) owners->Append(nullptr);
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationServices::IsInternalGeneratorFeature(ZORBaseUnknown* specification,
                                                                            ZORBaseUnknown* feature,
                                                                            ZORBoolean& isGenerator) {
  // Set before the checks, so that each error exit leaves FALSE behind.
  isGenerator = FALSE;
  if (!specification || !feature) return ArgumentError();
  const ZORIFmFuncSpecWithInternal_var withInternal(specification);
  const ZORISpecObject_var candidate(feature);
  // A specification without the interface gives E_FAIL, not a successful FALSE.
  return withInternal && candidate ? withInternal->IsInternalGeneratorFeatureOf(candidate, isGenerator)
                                   : E_FAIL;
}

HRESULT TrevalonFunctionalSpecificationServices::GetCreatingScopeFeatures(ZORBaseUnknown* specification,
                                                                          Features& features) {
  if (!specification) return ArgumentError();
  ZORListValZORISpecObject_var frtcs;
  if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(specification, frtcs, nullptr, nullptr,
                                                                    nullptr, ZORFmManageContribution_All))) {
    return E_FAIL;
  }
  const bool withInternal = ZORIFmFuncSpecWithInternal_var(specification);
  return ForEach(frtcs, [&](ZORISpecObject& frtc) {
    // Where nothing inside makes the results, each of them names its new faces itself.
    const ZORISpecObject_var creator = withInternal ? ScopeCreatorOf(&frtc) : ZORISpecObject_var(&frtc);
    // Duplicates aren't looked for: two results with the same creator append it twice.
    if (creator) features.Append(creator);
    return creator ? S_OK : E_FAIL;
  });
}
