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

// A feature in the record, with what is known about it.
template <class Detail>
struct Remembered {
  ZORBaseUnknown_var Data::*feature;
  Detail Data::*detail;

  HRESULT Read(ZORBaseUnknown* holder, ZORBaseUnknown** found, Detail& known) const {
    known = {};
    if (!holder || !found) return ArgumentError();
    *found = nullptr;
    Data* data = nullptr;
    if (Failed(TrevalonUDFServices::GetUDFDataInCache(holder, data)) || !data) return E_FAIL;
    known = data->*detail;
    ZORBaseUnknown_var held = data->*feature;
    return held ? HandOut(held, found) : E_FAIL;
  }

  HRESULT Write(ZORBaseUnknown* holder, ZORBaseUnknown* held, const Detail& known) const {
    if (!holder || !held) return ArgumentError();
    Data* data = nullptr;
    if (Failed(TrevalonUDFServices::GetUDFDataInCache(holder, data))) return E_FAIL;
    Data first;
    Data& changed = data ? *data : first;
    changed.*feature = held;
    changed.*detail = known;
    return data ? S_OK : TrevalonUDFServices::SetUDFDataInCache(holder, first);
  }
};

constexpr Remembered<ZORMbiPositionForInsertion> Destination{&Data::udfDestination,
                                                             &Data::positionForInsertion};
constexpr Remembered<ZORBoolean> FunctionalBody{&Data::udfFunctionalBody, &Data::udfFunctionalBodyFlag};

// What the instance knows by itself wins over what its template says.
void Complete(Data& data, const Data& own) {
  if (own.targetCFS) {
    data.targetCFS = own.targetCFS;
    data.withoutDirectFRTC = own.withoutDirectFRTC;
    data.withInternalCFE = own.withInternalCFE;
    data.AppendLists(own);
  }
  if (own.udfDataObject) data.udfDataObject = own.udfDataObject;
  if (own.udfDestination) {
    data.udfDestination = own.udfDestination;
    data.positionForInsertion = own.positionForInsertion;
  }
  if (own.udfFunctionalBody) {
    data.udfFunctionalBody = own.udfFunctionalBody;
    data.udfFunctionalBodyFlag = own.udfFunctionalBodyFlag;
  }
}

void DecideOnInternalElements(ZORBaseUnknown* specification, Data& data) {
  ZORBoolean within = TrevalonDynamicFlagsServices::WithInternalCFEForDebug();
  if (!within) {
    const ZORIFunctionalSpecificationDescription_var description(specification);
    const HRESULT told = description ? description->WithInternalCFE(within) : E_FAIL;
    if (told == E_NOTIMPL) within = FALSE;
    if (Failed(told) && told != E_NOTIMPL) return;
  }
  data.withInternalCFE = within;
  data.withoutDirectFRTC = within ? FALSE : TRUE;
}

}  // namespace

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
  Data *given = nullptr, *own = nullptr;
  if (Failed(from->GetUDFData(given))) return E_FAIL;
  if (!given) return S_FALSE;
  if (Failed(to->GetUDFData(own))) return E_FAIL;

  Data data;  // the reference's stays as it is, for further instances
  data.TakeAll(*given);
  if (own) {
    Complete(data, *own);
    if (Failed(to->ResetUDFData())) return E_FAIL;
  }
  return Failed(to->SetUDFData(data)) ? E_FAIL : S_OK;
}

HRESULT TrevalonUDFServices::GetUDFDestinationInUDFDataCache(ZORBaseUnknown* feature,
                                                             ZORBaseUnknown** destination,
                                                             ZORMbiPositionForInsertion& position) {
  return Destination.Read(feature, destination, position);
}

HRESULT TrevalonUDFServices::SetUDFDestinationInUDFDataCache(ZORBaseUnknown* feature,
                                                             ZORBaseUnknown* destination,
                                                             const ZORMbiPositionForInsertion& position) {
  return Destination.Write(feature, destination, position);
}

HRESULT TrevalonUDFServices::GetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown** body,
                                                          ZORBoolean& flag) {
  return FunctionalBody.Read(feature, body, flag);
}

HRESULT TrevalonUDFServices::SetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown* body,
                                                          ZORBoolean flag) {
  return FunctionalBody.Write(feature, body, flag);
}

HRESULT TrevalonUDFServices::GetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown** destination,
                                                      ZORMbiPositionForInsertion& position) {
  position = ZORMbiPositionForInsertion_Default;
  if (!feature || !destination) return ArgumentError();
  *destination = nullptr;
  ZORBoolean answer = FALSE;
  if (Failed(IsAnUdfFuncSpec(feature, answer, ZORFmUdfFuncSpecType_InSolidBody))) return E_FAIL;
  if (!answer) {
    ZORIFunctionalSpecification_var owner;
    IsAnInternalFuncElemOfUdfFuncSpec(feature, answer, &owner.Receive(), ZORFmUdfFuncSpecType_InSolidBody);
    return owner ? GetUDFDestinationInCache(owner, destination, position) : E_FAIL;
  }
  if (Succeeded(GetUDFDestinationInUDFDataCache(feature, destination, position))) return S_OK;

  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(feature);
  if (!container || Failed(TrevalonCCPServices::GetPositionForInsertion(container, destination, position)) ||
      Failed(SetUDFDestinationInUDFDataCache(feature, *destination, position))) {
    return E_FAIL;
  }
  return TrevalonCCPServices::RazPositionForInsertion(container);
}

HRESULT TrevalonUDFServices::SetUDFDestinationInCache(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                                      const ZORMbiPositionForInsertion& position) {
  if (!feature || !destination) return ArgumentError();
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(feature);
  return container ? TrevalonCCPServices::SetPositionForInsertion(container, destination, position) : E_FAIL;
}

HRESULT TrevalonUDFServices::SetUDFMngtConfig(ZORBaseUnknown* specification, Data& data) {
  if (!specification) return ArgumentError();
  DecideOnInternalElements(specification, data);
  const HRESULT direct = TrevalonInternalStatusServices::ForceInternalStatusBit(
      specification, status_bit::WithoutOwnResult, data.withoutDirectFRTC);
  const HRESULT within = TrevalonCFEServices::SetWithInternalCFE(specification, data.withInternalCFE);
  return Failed(direct) || Failed(within) ? E_FAIL : S_OK;
}
