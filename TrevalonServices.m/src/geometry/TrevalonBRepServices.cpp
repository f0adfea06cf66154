// Finds BRep features, what holds them, and the features that hold or make the bodies of an
// element.
#include "TrevalonBRepServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBrepContainer.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"

namespace {

// Lists features that hold or make bodies, each with a label that tells its role.
struct FeaturesWithLabels {
  ZORListValZORBaseUnknown_var& features;
  ZORListValZORUnicodeString& labels;

  void Add(const ZORBaseUnknown_var& feature, const ZORUnicodeString& label) {
    features.Append(feature);
    labels.Append(label);
  }
  // Adds the result of the element, then the element itself. An element without a result apart from itself is
  // added once, with the label `ofBoth`.
  HRESULT AddWithResultOut(ZORBaseUnknown* element, const char* ofResult, const char* ofElement,
                           const char* ofBoth) {
    const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(element, TRUE);
    if (!result || result == element) {
      Add(element, ofBoth);
      return S_OK;
    }
    Add(result, ofResult);
    Add(element, ofElement);
    return S_OK;
  }
  // Adds the generator of the result, which is a feature inside the specification, and the generator's own
  // result. False when the specification tells no generator.
  bool AddGenerator(const ZORIFmFuncSpecWithInternal_var& maker, const ResultToConnect& result) {
    ZORISpecObject_var generator;
    maker->GetInternalGeneratorFeature(result.frtc, &generator.Receive());
    if (!generator) return false;
    Add(generator, "FRTC_Generator_" + result.operand);
    const ZORISpecObject_var out = TrevalonBasicServices::GetResultOut(generator, TRUE);
    if (out) Add(out, "FRTC_Generator_ResultOut_" + result.operand);
    return true;
  }
  // Adds for each result of the specification its generator or, without one, the result itself.
  HRESULT AddResultsToConnect(ZORBaseUnknown* element) {
    std::vector<ResultToConnect> results;
    if (Failed(ReadResultsToConnect(element, ZORFmManageContribution_All, results))) return E_FAIL;
    if (results.empty()) return S_FALSE;
    const ZORIFmFuncSpecWithInternal_var maker(element);
    bool all = true;
    for (const ResultToConnect& result : results) {
      if (!result.frtc) {
        all = false;
      } else if (!maker || !AddGenerator(maker, result)) {
        Add(result.frtc, "FRTC_" + result.operand);
      }
    }
    return all ? S_OK : E_FAIL;
  }
};

}  // namespace

HRESULT TrevalonBRepServices::GetAllAggregatedBReps(ZORBaseUnknown* feature,
                                                    ZORListValZORBaseUnknown_var& breps,
                                                    ZORBoolean fixedOrder) {
  const int sizeBefore = breps.Size();
  const HRESULT code =
      TrevalonBasicServices::GetAllComponents(feature, ZORIMfBRep::ClassId(), breps, FALSE, fixedOrder);
  // All failures but E_INVALIDARG are answered by S_FALSE, even if some BReps have been appended.
  if (code == E_INVALIDARG) return code;
  return code == S_OK && breps.Size() > sizeBefore ? S_OK : S_FALSE;
}

ZORIContainer_var TrevalonBRepServices::GetBRepContainer(const ZORISpecObject_var& feature) {
  ZORISpecObject& given = *feature;  // raises an error when it is null
  if (const ZORIMfBrepContainer_var container(&given); container) return container;
  return ZORMfBRepServices::GetBRepContainer(feature);
}

HRESULT TrevalonBRepServices::GetBRepFunctionalFather(ZORBaseUnknown* brep, ZORBaseUnknown** father,
                                                      ZORFmFunctionalType& type) {
  if (father) *father = nullptr;
  type = ZORFmFunctionalType{};
  if (!brep || !father) return ArgumentError();
  const ZORISpecObject_var feature(brep);
  ZORBaseUnknown_var owner = AncestorOf<ZORIFmInputHandle>(feature);
  type = ZORFmFunctionalType_IH;
  if (!owner) {
    owner = AncestorOf<ZORIElementaryFunctionalSpecification>(feature);
    type = ZORFmFunctionalType_EFS;
  }
  if (!owner) {
    owner = AncestorOf<ZORIFunctionalSpecification>(feature);
    type = ZORFmFunctionalType_FunctionalSpecification;
  }
  if (owner) return HandOut(owner, father);
  type = ZORFmFunctionalType{};
  return E_FAIL;
}

HRESULT TrevalonBRepServices::GetAllFeatureWithBodies(ZORBaseUnknown* element,
                                                      ZORListValZORBaseUnknown_var& features,
                                                      ZORListValZORUnicodeString& labels) {
  if (!element) return ArgumentError();
  FeaturesWithLabels bodies{features, labels};
  if (ZORIFunctionalSpecificationDescription_var(element)) return bodies.AddResultsToConnect(element);
  if (ZORIFunctionalBody_var(element)) {
    if (!IsAMainSet(element, ZORFmResultType_WithResult)) return E_FAIL;
    bodies.Add(element, "FuncBody");
    return S_OK;
  }
  if (ZORIContribution_var(element)) {
    return bodies.AddWithResultOut(element, "ShapeContribution", "ShapeContribution_ResultOut",
                                   "Contribution");
  }
  if (!ZORIGeometricalElement_var(element)) return E_FAIL;
  return bodies.AddWithResultOut(element, "", "ResultOut", "");
}
