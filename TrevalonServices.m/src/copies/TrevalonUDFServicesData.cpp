// What is remembered of a user-defined feature while it is being made.
#include "ArgumentError.h"
#include "InternalStatusBits.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmIsUdfData.h"
#include "ZORIContainer.h"
#include "ZORIFmUDFData.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"

namespace {

using Data = ZORFmIsUdfData;

// Reads and writes a feature that is remembered in the data, with a detail about it.
template <class Detail>
struct Remembered {
  // These are pointers to members of the data, so one Read and one Write serve both the
  // destination with its position and the body with its flag. The two constants below choose the
  // fields.
  ZORBaseUnknown_var Data::*feature;
  Detail Data::*detail;

  HRESULT Read(ZORBaseUnknown* holder, ZORBaseUnknown** found, Detail& value) const {
    value = {};
    if (!holder || !found) return ArgumentError();
    *found = nullptr;
    Data* data = nullptr;
    // Both tests are needed: a holder that can't keep such data gives S_FALSE, a success code,
    // with a null pointer.
    if (Failed(TrevalonUDFServices::GetUDFDataInCache(holder, data)) || !data) return E_FAIL;
    // The detail is copied before the feature is checked, so it may be filled although the call
    // ends with E_FAIL. It counts only when the call succeeds.
    value = data->*detail;
    ZORBaseUnknown_var heldFeature = data->*feature;
    return heldFeature ? HandOut(heldFeature, found) : E_FAIL;
  }

  HRESULT Write(ZORBaseUnknown* holder, ZORBaseUnknown* heldFeature, const Detail& value) const {
    if (!holder || !heldFeature) return ArgumentError();
    Data* data = nullptr;
    if (Failed(TrevalonUDFServices::GetUDFDataInCache(holder, data))) return E_FAIL;
    Data first;
    // Data that the holder already has is changed in place, which keeps its other fields, and
    // needs no storing afterwards. Without such data a fresh object is filled and then set.
    Data& changed = data ? *data : first;
    changed.*feature = heldFeature;
    changed.*detail = value;
    // For a holder without ZORIFmUDFData this gives S_FALSE, and nothing is remembered.
    return data ? S_OK : TrevalonUDFServices::SetUDFDataInCache(holder, first);
  }
};

constexpr Remembered<ZORMbiPositionForInsertion> RememberedDestination{&Data::udfDestination,
                                                                       &Data::positionForInsertion};
constexpr Remembered<ZORBoolean> RememberedBody{&Data::udfFunctionalBody, &Data::udfFunctionalBodyFlag};

// Puts what the instance knows by itself in place of what its template has told. The instance's own settings
// and lists only count together with a combining shape; its lists are added to those of the template.
void OverrideWithOwn(Data& data, const Data& own) {
  // Without a combining shape of the instance, the shape, both settings and the lists of the
  // template stay untouched.
  if (own.targetCFS) {
    data.targetCFS = own.targetCFS;
    data.withoutDirectFRTC = own.withoutDirectFRTC;
    data.withInternalCFE = own.withInternalCFE;
    data.AppendLists(own);
  }
  if (own.udfDataObject) data.udfDataObject = own.udfDataObject;
  // Destination and position are replaced together, so the position of one is never paired with
  // the destination of the other. If the template has destination A and body B, and the instance
  // only destination C, the result is C with the position of the instance, and still B.
  if (own.udfDestination) {
    data.udfDestination = own.udfDestination;
    data.positionForInsertion = own.positionForInsertion;
  }
  if (own.udfFunctionalBody) {
    data.udfFunctionalBody = own.udfFunctionalBody;
    data.udfFunctionalBodyFlag = own.udfFunctionalBodyFlag;
  }
}

// Decides whether the specification combines the results inside it. If not, it has no result of its own.
void DecideOnInternalElements(ZORBaseUnknown* specification, Data& data) {
  // A debug flag that is set settles the matter: the result is TRUE and the specification isn't
  // asked.
  ZORBoolean withInternal = TrevalonDynamicFlagsServices::WithInternalCFEForDebug();
  if (!withInternal) {
    const ZORIFunctionalSpecificationDescription_var description(specification);
    const HRESULT told = description ? description->WithInternalCFE(withInternal) : E_FAIL;
    // A description that doesn't implement the question counts as a no, not as a failure.
    if (told == E_NOTIMPL) withInternal = FALSE;
    // After another failure, or without a description, `data` keeps the settings it came with, and
    // SetUDFMngtConfig goes on to apply those.
    if (Failed(told) && told != E_NOTIMPL) return;
  }
  data.withInternalCFE = withInternal;
  // The two settings are opposites: combining inside gives TRUE and FALSE, not combining gives
  // FALSE and TRUE.
  data.withoutDirectFRTC = withInternal ? FALSE : TRUE;
}

}  // namespace

// Hands out a pointer to the data itself, not a copy; Write changes the held data through it.
// Callers must test the pointer as well as the code, since a feature that can't hold data gives
// S_FALSE and null.
HRESULT TrevalonUDFServices::GetUDFDataInCache(ZORBaseUnknown* feature, Data*& data) {
  data = nullptr;
  if (!feature) return ArgumentError();
  const ZORIFmUDFData_var holder(feature);
  return holder ? holder->GetUDFData(data) : S_FALSE;
}

HRESULT TrevalonUDFServices::SetUDFDataInCache(ZORBaseUnknown* feature, const Data& data) {
  if (!feature) return ArgumentError();
  const ZORIFmUDFData_var holder(feature);
  return holder ? holder->SetUDFData(data) : S_FALSE;
}

HRESULT TrevalonUDFServices::ResetUDFDataInCache(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORIFmUDFData_var holder(feature);
  return holder ? holder->ResetUDFData() : S_FALSE;
}

HRESULT TrevalonUDFServices::CopyUDFDataInCacheFromReferenceToInstance(ZORBaseUnknown* reference,
                                                                       ZORBaseUnknown* instance) {
  if (!reference || !instance) return ArgumentError();
  const ZORIFmUDFData_var from(reference), to(instance);
  if (!from || !to) return S_FALSE;
  Data *referenceData = nullptr, *instanceData = nullptr;
  if (Failed(from->GetUDFData(referenceData))) return E_FAIL;
  // With nothing to copy, the instance keeps its own data unchanged.
  if (!referenceData) return S_FALSE;
  if (Failed(to->GetUDFData(instanceData))) return E_FAIL;

  // The data of the reference stay as they are, for further instances.
  Data data;
  data.TakeAll(*referenceData);
  if (instanceData) {
    // The own data must be merged before the reset that follows, because `instanceData` points to
    // what the instance holds.
    OverrideWithOwn(data, *instanceData);
    if (Failed(to->ResetUDFData())) return E_FAIL;
  }
  return Failed(to->SetUDFData(data)) ? E_FAIL : S_OK;
}

HRESULT TrevalonUDFServices::GetUDFDestinationInUDFDataCache(ZORBaseUnknown* feature,
                                                             ZORBaseUnknown** destination,
                                                             ZORMbiPositionForInsertion& position) {
  return RememberedDestination.Read(feature, destination, position);
}

HRESULT TrevalonUDFServices::SetUDFDestinationInUDFDataCache(ZORBaseUnknown* feature,
                                                             ZORBaseUnknown* destination,
                                                             const ZORMbiPositionForInsertion& position) {
  return RememberedDestination.Write(feature, destination, position);
}

HRESULT TrevalonUDFServices::GetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown** body,
                                                          ZORBoolean& flag) {
  return RememberedBody.Read(feature, body, flag);
}

HRESULT TrevalonUDFServices::SetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown* body,
                                                          ZORBoolean flag) {
  return RememberedBody.Write(feature, body, flag);
}

HRESULT TrevalonUDFServices::GetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown** destination,
                                                      ZORMbiPositionForInsertion& position) {
  // Both outputs get a defined value before the search, so a caller finds the default position and
  // a null destination when nothing is found early on.
  position = ZORMbiPositionForInsertion_Default;
  if (!feature || !destination) return ArgumentError();
  *destination = nullptr;
  ZORBoolean isUdf = FALSE;
  // Through the near match of IsAnUdfFuncSpec, this also accepts a feature that has no father yet.
  if (Failed(IsAnUdfFuncSpec(feature, isUdf, ZORFmUdfFuncSpecType_InSolidBody))) return E_FAIL;
  if (!isUdf) {
    ZORIFunctionalSpecification_var owner;
    // The return code can be ignored, because the owner stays null unless the answer is yes. An
    // owner has passed the same role test, so the call below goes straight on to its data.
    IsAnInternalFuncElemOfUdfFuncSpec(feature, isUdf, &owner.Receive(), ZORFmUdfFuncSpecType_InSolidBody);
    return owner ? GetUDFDestinationInCache(owner, destination, position) : E_FAIL;
  }
  // What the instance remembers goes before what the container keeps.
  if (Succeeded(GetUDFDestinationInUDFDataCache(feature, destination, position))) return S_OK;

  // The place may still be kept by the container. The instance takes it over.
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(feature);
  // The steps must stay in this order: read from the container, store in the instance, and only
  // then clear the container. If storing fails, the container still has the place.
  if (!container || Failed(TrevalonCCPServices::GetPositionForInsertion(container, destination, position)) ||
      Failed(SetUDFDestinationInUDFDataCache(feature, *destination, position))) {
    return E_FAIL;
  }
  return TrevalonCCPServices::RazPositionForInsertion(container);
}

// Writes to the container, not to the data of the feature. GetUDFDestinationInCache moves the
// place into the instance when it is first asked for, but a destination that the instance already
// remembers wins over this one.
HRESULT TrevalonUDFServices::SetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                                      const ZORMbiPositionForInsertion& position) {
  if (!feature || !destination) return ArgumentError();
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(feature);
  return container ? TrevalonCCPServices::SetPositionForInsertion(container, destination, position) : E_FAIL;
}

HRESULT TrevalonUDFServices::SetUDFMngtConfig(ZORBaseUnknown* specification, Data& data) {
  if (!specification) return ArgumentError();
  // Must come first, since the two calls below apply the settings that it puts into `data`.
  DecideOnInternalElements(specification, data);
  const HRESULT direct = TrevalonInternalStatusServices::ForceInternalStatusBit(
      specification, status_bit::WithoutOwnResult, data.withoutDirectFRTC);
  const HRESULT within = TrevalonCFEServices::SetWithInternalCFE(specification, data.withInternalCFE);
  // Both settings are applied even if the first one fails, and one failure is enough for E_FAIL.
  return Failed(direct) || Failed(within) ? E_FAIL : S_OK;
}
