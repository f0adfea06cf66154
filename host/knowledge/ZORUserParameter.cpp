// A user parameter answers through the parameter object that stands for its attribute "Value".
#include "ZORAttributeParm.h"

namespace {

// Gives null when no feature stands behind the object, or when that feature has no such parameter
// object.
ZORBaseUnknown* ServeParameter(ZORBaseUnknown* object, ZORBaseUnknown*) {
  ZORFeature* const feature = ZORFeature::Behind(object);
  ZORAttributeParm* const parameter = feature ? ZORAttributeParm::OfValue(*feature) : nullptr;
  // The pointer goes out with one more reference, which belongs to whoever receives it.
  if (parameter) parameter->AddRef();
  return parameter;
}

ZORMetaClass* const s_class =
    fct_RetrieveMetaObject("ZORAttributeParm", 2, ZORBaseUnknown::MetaObject(), "KeshParameter", "host", 0);
// These four interfaces share one function; another one to be answered through the parameter needs
// an entry here.
const ZORFillDictionary s_parameter(s_class, ZORIKeshParm::MetaObject(), &ServeParameter, nullptr, 1);
const ZORFillDictionary s_value(s_class, ZORIValue::MetaObject(), &ServeParameter, nullptr, 1);
const ZORFillDictionary s_events(s_class, ZORIParmEvents::MetaObject(), &ServeParameter, nullptr, 1);
const ZORFillDictionary s_tolerance(s_class, ZORIParmTolerance::MetaObject(), &ServeParameter, nullptr, 1);

}  // namespace
