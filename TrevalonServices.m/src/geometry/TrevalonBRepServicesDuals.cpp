// Finds the dual of an element, which is its counterpart in an import.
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

// Hands out the feature; E_FAIL when it is null.
HRESULT HandOutFeature(const ZORBaseUnknown_var& feature, ZORBaseUnknown** dual) {
  *dual = ZORBaseUnknown_var(feature).Detach();
  return *dual ? S_OK : E_FAIL;
}

// Finds the counterpart that an element of the source has in the import.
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
    // A boolean operation has no dual of its own, so that of its combining shape is given.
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
  // Finds the dual of the element. Null when there is none.
  ZORBaseUnknown_var DualOf(ZORBaseUnknown* element) const {
    ZORBaseUnknown_var dual;
    return element && Succeeded(Find(element, &dual.Receive())) ? dual : nullptr;
  }

  // Finds the dual of a result to connect. E_NOTIMPL for a result of the import itself.
  HRESULT FindResult(ZORBaseUnknown* frtc, ZORIFunctionalSpecificationDescription* description,
                     ZORBaseUnknown** dual) const {
    const Specification direct(description);
    const Specification owner = direct ? direct : SpecificationOf(EFS(description));
    if (!owner) return E_FAIL;
    return owner->IsEqual(m_import) ? E_NOTIMPL : AskImport(frtc, dual);
  }
  ZORBaseUnknown_var DualContribution(ZORBaseUnknown* contribution) const {
    ZORISpecObject_var frtc, dualContribution;
    unsigned int status = 0;
    TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE);
    const ZORBaseUnknown_var dual = DualOf(frtc);
    if (dual) TrevalonContributionServices::GetContribution(dual, "", &dualContribution.Receive());
    return dualContribution;
  }
  ZORBaseUnknown_var DualShape(ZORBaseUnknown* element) const { return DualOf(CombiningShapeOf(element)); }
  ZORBaseUnknown_var DualElement(const ZORICFE_var& cfe) const {
    ZORUnicodeString operand;
    if (Failed(cfe->GetBucketName(operand)) || operand.IsEmpty()) return nullptr;
    const ZORBaseUnknown_var shape = DualShape(cfe);
    ZORISpecObject_var dualElement;
    if (shape) TrevalonCFEServices::GetCFEByName(shape, operand, &dualElement.Receive());
    return dualElement;
  }
  ZORBaseUnknown_var DualBody(ZORBaseUnknown* body) const {
    const ZORBaseUnknown_var shape = DualShape(body);
    ZORIFunctionalBody_var dualBody;
    if (shape) TrevalonFunctionalBodyServices::GetFunctionalBody(shape, &dualBody.Receive());
    return dualBody;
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
  // For a result of an elementary specification, the answer is yes only if that is a piece of an import.
  return SpecificationOf(efs) ? efs->IsAMultiOperandsEFS(has) : E_FAIL;
}

HRESULT TrevalonBRepServices::GetDualFeature(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                             ZORBaseUnknown* element, ZORBaseUnknown** dual) {
  if (!import || !element || !dual) return ArgumentError();
  *dual = nullptr;
  return DualSearch(import, configuration).Find(element, dual);
}
