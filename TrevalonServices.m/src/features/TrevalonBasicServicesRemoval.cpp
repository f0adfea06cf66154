// Removes features from the document, and copies them.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "Features.h"
#include "HostFrame.h"
#include "InstanciateForCopy.h"
#include "LifeCycleObject.h"
#include "TrevalonBasicServices.h"
#include "ZORIContainer.h"
#include "ZORICutAndPastable.h"
#include "ZORIProperty.h"

namespace {

// Removes the features, and what must go along with them.
HRESULT RemoveThrough(const ZORICutAndPastable_var& remover, const Features& features) {
  if (!remover) return E_FAIL;
  return InHostFrame([&] {
    Features boundary;
    remover->BoundaryRemove(boundary, &features, nullptr);
    remover->Remove(boundary, nullptr);
    return S_OK;
  });
}

ZORIContainer_var ContainerOf(const ZORISpecObject_var& feature) {
  ZORIContainer_var container;
  if (feature) feature->GetFeatContainer(container.Receive());
  return container;
}

// Whether anyone but the caller holds the object. Two references don't count: the one of the caller's handle,
// and the one added here to read the number.
bool IsHeldElsewhere(ZORBaseUnknown* object) {
  const unsigned long references = object->AddRef();
  object->Release();
  return references > 2;
}

HRESULT CopyProperties(ZORBaseUnknown* source, ZORBaseUnknown* target) {
  const ZORIProperty_var from(source);
  const ZORIProperty_var to(target);
  if (!from || !to) return E_FAIL;
  _SEQUENCE_Property properties;
  from->GetAll(properties);
  to->SetAll(properties);
  return S_OK;
}

}  // namespace

void TrevalonBasicServices::DeleteFeature(ZORBaseUnknown* feature) {
  const ZORISpecObject_var deleted(feature);
  if (!deleted) return;
  InHostFrame([&] {
    if (const ZORISpecObject_var father = FatherOf(deleted); father) {
      father->Remove(deleted, 0);
    } else if (const LifeCycleObject_var lifeCycle(deleted); lifeCycle) {
      lifeCycle->remove(0);
    }
    return S_OK;
  });
}

// Asks the feature to remove itself, while RemoveObject asks the feature's container.
void TrevalonBasicServices::RemoveFeature(ZORBaseUnknown* feature) {
  if (!feature) return;
  Features features;
  features.Append(feature);
  RemoveThrough(feature, features);
}

void TrevalonBasicServices::RemoveFeatures(const Features& features) {
  if (features.Size()) RemoveThrough(ContainerOf(features[1]), features);
}

void TrevalonBasicServices::RemoveFeatures(const ZORListValZORISpecObject_var& features) {
  Features copied;
  for (const ZORISpecObject_var& feature : features) copied.Append(feature);
  RemoveFeatures(copied);
}

HRESULT TrevalonBasicServices::RemoveObject(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  Features features;
  features.Append(feature);
  return RemoveThrough(ContainerOf(feature), features);
}

ZORBoolean TrevalonBasicServices::DeletedObjPointer(ZORBaseUnknown* object, ZORBoolean release) {
  if (!object) return TRUE;
  const ZORBaseUnknown_var kept(object);
  ZORBaseUnknown* const implementation = object->GetImpl();
  if (!implementation || implementation->IsNull()) return TRUE;
  return release && (!IsHeldElsewhere(object) || !IsHeldElsewhere(implementation)) ? TRUE : FALSE;
}

ZORBoolean TrevalonBasicServices::DeletedObjPointerInList(const ZORListPtrZORBaseUnknown* objects,
                                                          ZORBoolean release) {
  if (!objects) return FALSE;
  const auto deleted = [&](ZORBaseUnknown* object) { return DeletedObjPointer(object, release) != FALSE; };
  return std::any_of(objects->begin(), objects->end(), deleted) ? TRUE : FALSE;
}

HRESULT TrevalonBasicServices::CloneFeature(ZORISpecObject* feature, ZORIContainer* container,
                                            ZORISpecObject** clone, ZORBoolean copyProperties) {
  if (!feature || !container || !clone) return ArgumentError();
  *clone = nullptr;
  ZORISpecObject_var copy = InstanciateForCopy(feature, "", container, ZORISpecObject::ClassName(), nullptr);
  if (!copy) return E_FAIL;
  if (copyProperties) CopyProperties(feature, copy);
  return HandOut(copy, clone);
}
