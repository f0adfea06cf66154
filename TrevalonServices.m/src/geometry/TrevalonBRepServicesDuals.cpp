// The dual of an element: what stands for it in an import.
#include "Answers.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "PlaceInPart.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonImportServices.h"
#include "ZORICFE.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIGenericBooleanOperationCFS.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMfBRep.h"

namespace {

using Basic = TrevalonBasicServices;
using Specification = ZORIFunctionalSpecification_var;
using EFS = ZORIElementaryFunctionalSpecification_var;

HRESULT HandOutFeature(const ZORBaseUnknown_var& feature, ZORBaseUnknown** dual) {
  *dual = ZORBaseUnknown_var(feature).Detach();
  return *dual ? S_OK : E_FAIL;
}

class DualSearch {
 public:
  DualSearch(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration)
      : m_import(import), m_configuration(configuration) {}

  HRESULT Find(ZORBaseUnknown* element, ZORBaseUnknown** dual) const {
    ZORBoolean isFRTC = FALSE;
    ZORIFunctionalSpecificationDescription_var description;
    if (Failed(TrevalonFRTCServices::IsAFRTC(element, isFRTC, &description.Receive()))) return E_FAIL;
    if (isFRTC) return FindResult(element, description, dual);
    if (AnswersAny<ZORIFunctionalSpecification, ZORIFmInputHandle, ZORIElementaryFunctionalSpecification>(
            element)) {
      return AskImport(element, dual);
    }
    if (ZORIContribution_var(element)) return HandOutFeature(DualContribution(element), dual);
    if (ZORIGenericBooleanOperationCFS_var(element)) return HandOutFeature(DualShape(element), dual);
    if (const ZORICFE_var cfe{element}; cfe) return HandOutFeature(DualElement(cfe), dual);
    if (ZORICFS_var(element)) return AskImport(element, dual);
    if (ZORIFunctionalBody_var(element)) return HandOutFeature(DualBody(element), dual);
    if (ZORIMfBRep_var(element)) return AskImport(element, dual);
    return ZORIGeometricalElement_var(element) ? HandOutFeature(DualResult(element), dual) : E_FAIL;
  }

 private:
  HRESULT AskImport(ZORBaseUnknown* element, ZORBaseUnknown** dual) const {
    return TrevalonImportServices::RetrieveTargetElem(m_import, m_configuration, element, dual);
  }
  // Null when there is none.
  ZORBaseUnknown_var DualOf(ZORBaseUnknown* element) const {
    ZORBaseUnknown_var dual;
    return element && Succeeded(Find(element, &dual.Receive())) ? dual : nullptr;
  }

  HRESULT FindResult(ZORBaseUnknown* frtc, ZORIFunctionalSpecificationDescription* description,
                     ZORBaseUnknown** dual) const {
    const Specification direct(description);
    const Specification owner = direct ? direct : SpecificationOf(EFS(description));
    if (!owner) return E_FAIL;
    return owner->IsEqual(m_import) ? E_NOTIMPL : AskImport(frtc, dual);
  }
  ZORBaseUnknown_var DualContribution(ZORBaseUnknown* contribution) const {
    ZORISpecObject_var frtc, found;
    unsigned int status = 0;
    TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE);
    const ZORBaseUnknown_var dual = DualOf(frtc);
    if (dual) TrevalonContributionServices::GetContribution(dual, "", &found.Receive());
    return found;
  }
  ZORBaseUnknown_var DualShape(ZORBaseUnknown* element) const { return DualOf(CombiningShapeOf(element)); }
  ZORBaseUnknown_var DualElement(const ZORICFE_var& cfe) const {
    ZORUnicodeString operand;
    if (Failed(cfe->GetBucketName(operand)) || operand.IsEmpty()) return nullptr;
    const ZORBaseUnknown_var shape = DualShape(cfe);
    ZORISpecObject_var found;
    if (shape) TrevalonCFEServices::GetCFEByName(shape, operand, &found.Receive());
    return found;
  }
  ZORBaseUnknown_var DualBody(ZORBaseUnknown* body) const {
    const ZORBaseUnknown_var shape = DualShape(body);
    ZORIFunctionalBody_var found;
    if (shape) TrevalonFunctionalBodyServices::GetFunctionalBody(shape, &found.Receive());
    return found;
  }
  // The dual of a result is what the dual of its maker makes.
  ZORBaseUnknown_var DualResult(ZORBaseUnknown* result) const {
    const ZORISpecObject_var maker = Basic::GetMasterFeature(result, ZORMfMasterType_Owner);
    if (!maker || !AnswersAny<ZORIContribution, ZORIGenericBooleanOperationCFS>(maker)) return nullptr;
    const ZORBaseUnknown_var dual = DualOf(maker);
    return dual ? ZORBaseUnknown_var(Basic::GetResultOut(dual, FALSE)) : nullptr;
  }

  ZORBaseUnknown* m_import;
  ZORSoftwareConfiguration* m_configuration;
};

}  // namespace

HRESULT TrevalonBRepServices::HasABridgeFeature(ZORBaseUnknown* import, ZORBaseUnknown* element,
                                                ZORBoolean& has) {
  has = FALSE;
  if (!import || !element) return ArgumentError();
  ZORBoolean isFRTC = FALSE;
  ZORIFunctionalSpecificationDescription_var description;
  if (Failed(TrevalonFRTCServices::IsAFRTC(element, isFRTC, &description.Receive()))) return E_FAIL;
  if (!isFRTC) return S_FALSE;
  if (Specification(description)) {
    has = TRUE;
    return S_OK;
  }
  const EFS efs(description);
  return SpecificationOf(efs) ? efs->IsAMultiOperandsEFS(has) : E_FAIL;
}

HRESULT TrevalonBRepServices::GetDualFeature(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                             ZORBaseUnknown* element, ZORBaseUnknown** dual) {
  if (!import || !element || !dual) return ArgumentError();
  *dual = nullptr;
  return DualSearch(import, configuration).Find(element, dual);
}
