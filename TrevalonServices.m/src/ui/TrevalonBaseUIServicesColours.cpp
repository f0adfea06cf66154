// Colours of features and of their representations.
#include "ArgumentError.h"
#include "ForEach.h"
#include "ResultsToConnect.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonFlags.h"
#include "ZORFillDictionary.h"
#include "ZORFmManageContribution.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMbiBasicServices.h"
#include "ZORIMbiColorRepMngt.h"
#include "ZORIMmiMechanicalFeature.h"
#include "ZORIMmrColorOnNodeServices.h"
#include "ZORRep.h"

namespace {

ZORIMmrColorOnNodeServices_var ColorServices() {
  void* services = nullptr;
  ZORInstantiateComponent("MmrColorOnNodeServices", ZORIMmrColorOnNodeServices::ClassId(), &services);
  return ZORIMmrColorOnNodeServices_var::Adopt(static_cast<ZORIMmrColorOnNodeServices*>(services));
}

// A specification is coloured through its results to connect.
HRESULT ColorResults(ZORBaseUnknown* specification, ZORIMmrColorOnNodeServices& services) {
  std::vector<ResultToConnect> results;
  if (Failed(ReadResultsToConnect(specification, ZORFmManageContribution_All, results))) return E_FAIL;
  bool all = true;
  for (const ResultToConnect& result : results) {
    const ZORIMmiMechanicalFeature_var shown(result.frtc);
    if (!shown || Failed(services.ManageColorOnNode(shown))) all = false;
  }
  return all ? S_OK : S_FALSE;
}

}  // namespace

HRESULT TrevalonBaseUIServices::AddRepWithColor(ZORBaseUnknown* feature, ZOR3DBagRep* bag,
                                                ZORRep* representation, const ZORMbiColor& colour) {
  if (!feature || !bag || !representation) return ArgumentError();
  const ZORIMbiColorRepMngt_var management(feature);
  if (!management) return S_FALSE;
  const HRESULT result = management->AddRepWithColor(bag, representation, colour);
  return result == E_NOTIMPL ? S_FALSE : result;
}

HRESULT TrevalonBaseUIServices::GetColorAlgorithmBehavior(ZORBaseUnknown* feature,
                                                          ZORMbiAlgoColorBehavior& behavior) {
  if (!feature) return ArgumentError();
  ZORIMbiBasicServices_var services;
  if (Failed(ZORCreateZORIMbiBasicServices(services.Receive())) || !services) return E_FAIL;
  return services->GetColorAlgorithmBehavior(feature, behavior);
}

// Lets the host colour an element that has moved. S_FALSE when this is switched off, when the host doesn't do
// it, or when some results couldn't be coloured.
HRESULT TrevalonBaseUIServices::PropagateColorAttribute(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                        ZORBaseUnknown* cfs, ZORBaseUnknown* body,
                                                        const ZORIFmInit::FMAggregation& kind,
                                                        ZORListValZORBaseUnknown_var*) {
  if (!element || !father || !cfs || !body) return ArgumentError();
  if (!TrevalonFlags::FM_TREATEMENT_COLOR_DRAG_AND_DROP()) return S_FALSE;
  // Colours only follow an element that has moved, or that came into a combining shape.
  if (kind < ZORIFmInit::FMAggregation_AppendOtherFather || kind > ZORIFmInit::FMAggregation_AppendInCFS)
    return S_OK;
  ZORMbiAlgoColorBehavior behavior = ZORMbiAlgoColorBehavior_None;
  if (Failed(GetColorAlgorithmBehavior(element, behavior)) ||
      behavior != ZORMbiAlgoColorBehavior_WithPropagation)
    return S_FALSE;
  const ZORIMmrColorOnNodeServices_var services = ColorServices();
  if (!services) return S_FALSE;
  if (ZORIFunctionalSpecification_var(element)) return ColorResults(element, *services);
  const ZORIMmiMechanicalFeature_var shown(element);
  if (!shown) return E_FAIL;
  return Succeeded(services->ManageColorOnNode(shown)) ? S_OK : S_FALSE;
}
