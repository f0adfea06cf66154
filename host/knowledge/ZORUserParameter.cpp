// User parameters answer through the parameter of their value.
#include "ZORAttributeParm.h"

namespace {

ZORBaseUnknown* Serve(ZORBaseUnknown* object, ZORBaseUnknown*) {
  ZORFeature* const feature = ZORFeature::Behind(object);
  ZORAttributeParm* const parameter = feature ? ZORAttributeParm::OfValue(*feature) : nullptr;
  if (parameter) parameter->AddRef();
  return parameter;
}

ZORMetaClass* const s_class =
    fct_RetrieveMetaObject("ZORAttributeParm", 2, ZORBaseUnknown::MetaObject(), "KeshParameter", "host", 0);
const ZORFillDictionary s_parameter(s_class, ZORIKeshParm::MetaObject(), &Serve, nullptr, 1);
const ZORFillDictionary s_value(s_class, ZORIValue::MetaObject(), &Serve, nullptr, 1);
const ZORFillDictionary s_events(s_class, ZORIParmEvents::MetaObject(), &Serve, nullptr, 1);
const ZORFillDictionary s_tolerance(s_class, ZORIParmTolerance::MetaObject(), &Serve, nullptr, 1);

}  // namespace
