// Finds the attributes that a specification shows to designers, and those that hold its results.
#include <utility>
#include <vector>

#include "ArgumentError.h"
#include "Attribute.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "ResultsToConnect.h"
#include "ReturnNewError.h"
#include "TopicTrace.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonNLSBasicServices.h"
#include "ZORFmManageContribution.h"
#include "ZORICFS.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIGeometricalElement.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"

namespace {

using Attributes = TrevalonAttributesServices;
using Description = ZORIFunctionalSpecificationDescription_var;
using Keys = ZORListValZORISpecAttrKey_var;

// Does the work of GetExposedAttrKeys, except for the names of the attributes.
HRESULT ReadExposedKeys(ZORBaseUnknown* element, Keys& keys, bool withPointed, Features** holders) {
  if (const ZORIFmInputHandle_var handle(element); handle) return handle->GetExposedAttrKeys(keys);
  const Description description(element);
  if (!description) return ZORIGeometricalElement_var(element) ? S_FALSE : E_FAIL;
  if (withPointed && !holders) return E_FAIL;

  Features found;
  if (!withPointed) found.Append(element);
  const HRESULT code =
      withPointed ? description->GetAllExposedAttrKeys(keys, found) : description->GetExposedAttrKeys(keys);
  if (holders) *holders = new Features(std::move(found));
  return code;
}

bool MatchesName(ZORBaseUnknown* element, const Attribute& attribute, const ZORUnicodeString& name,
                 bool useNLS, bool withPointed) {
  if (attribute.key->GetName() == name) return true;
  if (!useNLS) return false;
  ZORUnicodeString shown = TrevalonNLSBasicServices::GetNLSAttrKeyIdentificator(element, attribute.key);
  // The attribute may belong to a feature inside the element, such as an input handle. Then the name that
  // designers read comes with that feature's type.
  if (shown.IsEmpty() && withPointed) {
    shown = TrevalonNLSBasicServices::GetNLSAttrKeyIdentificator(attribute.access, attribute.key);
  }
  return !shown.IsEmpty() && shown == name;
}

HRESULT ReportAmbiguousName(ZORBaseUnknown* element, const ZORUnicodeString& name,
                            const std::vector<Attribute>& found) {
  const ZORUnicodeString line(std::string(71, '*'));
  const auto trace = [](const ZORUnicodeString& text) { ZORTrace(ZORTraceKind::Error, text); };
  trace(line);
  trace(" Bad implementation of GetAllExposedAttrKeys on  " + Dump(element));
  for (const Attribute& attribute : found) {
    const bool exists = attribute.access->HasAttribute(attribute.key);
    trace(" Exposed AttrKey for Attribute name " + attribute.key->GetName() +
          (exists ? "  exist on AttrAccess " : " doesn t exist on AttrAccess ") + Dump(attribute.access));
  }
  trace(line);
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0110_BadImplemenationOfExposedAttrKeys, element,
                        name, "");
}

// The outputs that the caller has asked for; the others are null.
struct OutAttribute {
  ZORBaseUnknown** attribute;
  ZORISpecObject** feature;
  ZORISpecAttrKey** key;
  ZORISpecAttrAccess** access;

  bool IsAskedFor() const { return attribute || feature || (key && access); }
  void Clear() const {
    if (attribute) *attribute = nullptr;
    if (feature) *feature = nullptr;
    if (key) *key = nullptr;
    if (access) *access = nullptr;
  }
  // Hands out the feature in the attribute, and the attribute itself. S_FALSE when there is no feature in it.
  HRESULT GiveValue(const Attribute& found) const {
    ZORISpecObject_var value = found.GetFeature();
    if (!value) return S_FALSE;
    if (feature) HandOut(value, feature);
    if (!attribute) return S_OK;
    ZORISpecAttribute_var object;
    Attributes::GetAttribute(found.access, found.key, &object.Receive());
    *attribute = ZORBaseUnknown_var(object).Detach();
    return *attribute ? S_OK : E_FAIL;
  }
  void GiveKeyAndAccess(Attribute found) const {
    if (key) HandOut(found.key, key);
    if (access) HandOut(found.access, access);
  }
};

// The attribute that holds the result of the combining-shape element for the operand.
Attribute ResultOutFor(ZORBaseUnknown* specification, const ZORUnicodeString& operand) {
  Attribute found;
  const ZORICFS_var cfs = CombiningShapeOf(specification);
  ZORISpecObject_var cfe;
  if (cfs) TrevalonCFEServices::GetCFEByName(cfs, operand, &cfe.Receive());
  const ZORISpecObject_var result = cfe ? TrevalonBasicServices::GetResultOut(cfe, TRUE) : cfe;
  if (!result) return found;
  const ZORIShapeInOutAccess_var shape(
      TrevalonBasicServices::GetMasterFeature(result, ZORMfMasterType_Owner));
  ZORISpecAttribute_var attribute;
  if (shape) shape->GetResultOutAttribute(attribute.Receive());
  if (attribute) Attributes::GetAttrKey(attribute, &found.key.Receive(), &found.access.Receive());
  return found;
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationServices::GetExposedAttrKeys(ZORBaseUnknown* element, Keys& keys,
                                                                    ZORBoolean withPointed,
                                                                    Features** holders,
                                                                    ZORListValZORUnicodeString** names) {
  if (holders) *holders = nullptr;
  if (names) *names = nullptr;
  if (!element) return ArgumentError();
  const HRESULT code = ReadExposedKeys(element, keys, withPointed, holders);
  if (!names || !keys.Size()) return code;
  *names = new ZORListValZORUnicodeString;
  for (const ZORISpecAttrKey_var& key : keys) (*names)->Append(key ? key->GetName() : "");
  return code;
}

HRESULT TrevalonFunctionalSpecificationServices::GetValidExposedAttrKey(
    ZORBaseUnknown* element, const ZORUnicodeString& name, ZORISpecAttrAccess** access, ZORISpecAttrKey** key,
    ZORBoolean useNLS, ZORBoolean withPointed) {
  if (access) *access = nullptr;
  if (key) *key = nullptr;
  if (!element || name.IsEmpty() || !access || !key) return ArgumentError();
  const Description description(element);
  Keys keys;
  Features holders;
  if (!description || Failed(withPointed ? description->GetAllExposedAttrKeys(keys, holders)
                                         : description->GetExposedAttrKeys(keys))) {
    return E_FAIL;
  }
  if (withPointed && holders.Size() != keys.Size()) return E_FAIL;

  std::vector<Attribute> found;
  for (int i = 1; i <= keys.Size(); ++i) {
    const Attribute attribute{
        withPointed ? ZORISpecAttrAccess_var(holders[i]) : ZORISpecAttrAccess_var(element), keys[i]};
    if (attribute && MatchesName(element, attribute, name, useNLS, withPointed)) found.push_back(attribute);
  }
  if (found.empty()) return E_FAIL;
  if (found.size() > 1) return ReportAmbiguousName(element, name, found);
  HandOut(found.front().access, access);
  return HandOut(found.front().key, key);
}

// Finds the attribute that holds the specification's result for the operand of `frtc`.
HRESULT TrevalonFunctionalSpecificationServices::GetOutShapeAttribute(ZORBaseUnknown* specification,
                                                                      ZORBaseUnknown* frtc,
                                                                      ZORISpecAttrAccess** access,
                                                                      ZORISpecAttrKey** key) {
  if (!specification || !frtc || !access || !key) return ArgumentError();
  *access = nullptr;
  *key = nullptr;
  const ZORIFunctionalResultToConnect_var result(frtc);
  ZORUnicodeString operand;
  if (!result || Failed(result->GetBucketName(operand)) || operand.IsEmpty() ||
      !ZORIFunctionalSpecification_var(specification)) {
    return E_FAIL;
  }
  Attribute found;
  ZORBaseUnknown_var attribute;
  ZORISpecObject_var feature;
  if (Failed(GetOutShapeAttributeOrCFEResultOUT(specification, operand, TRUE, &attribute.Receive(),
                                                &feature.Receive(), &found.key.Receive(),
                                                &found.access.Receive())) ||
      !attribute || !feature || !found) {
    return E_FAIL;
  }
  HandOut(found.access, access);
  return HandOut(found.key, key);
}

HRESULT TrevalonFunctionalSpecificationServices::GetOutShapeAttributeOrCFEResultOUT(
    ZORBaseUnknown* specification, const ZORUnicodeString& operand, ZORBoolean onlyOutShape,
    ZORBaseUnknown** attribute, ZORISpecObject** feature, ZORISpecAttrKey** key,
    ZORISpecAttrAccess** access) {
  const OutAttribute out{attribute, feature, key, access};
  out.Clear();
  if (!specification || !out.IsAskedFor()) return ArgumentError();
  std::vector<ResultToConnect> results;
  if (Failed(ReadResultsToConnect(specification, operand, ZORFmManageContribution_Basic, results))) {
    return E_FAIL;
  }
  if (results.size() == 1) {
    const Attribute found(results[0].owner, results[0].key);
    if (!found.IsValued()) return E_FAIL;
    const HRESULT given = out.GiveValue(found);
    // S_FALSE: there is no feature in the attribute. Nothing is handed out then, not even the key.
    if (given != S_OK) return Failed(given) ? given : S_OK;
    out.GiveKeyAndAccess(found);
    return S_OK;
  }
  // There is no result, or several. So the combining shape's own result for the operand is handed out, unless
  // the caller wants only results of the specification.
  if (onlyOutShape) return S_FALSE;
  const Attribute found = ResultOutFor(specification, operand);
  if (!found) return E_FAIL;
  const HRESULT given = out.GiveValue(found);
  out.GiveKeyAndAccess(found);
  return Failed(given) ? given : S_OK;
}
