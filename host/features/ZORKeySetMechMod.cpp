/*
 * Supplies attribute keys for features of the MechMod catalog. Each getter keeps one
 * function-local static ZORSpecAttrKeyServices, made on its first call from the names of catalog,
 * type and attribute, and passes the caller's access to its Get. Later calls share that object
 * whatever feature they concern, so nothing that belongs to a single feature may be kept beside
 * it.
 */
#include "ZORKeySetMechMod.h"

#include "ZORISpecAttrAccess.h"
#include "ZORSpecAttrKeyServices.h"

namespace {

constexpr const char* Catalog = "MechMod";

}  // namespace

// Returns null for a removed feature, even when the key is known already.
ZORISpecAttrKey* ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(ZORISpecAttrAccess* access) {
  static ZORSpecAttrKeyServices key{Catalog, "MechanicalFeature", "_FtrList"};
  ZORISpecAttrKey* const found = key.Get(access);
  // The check needs an access: with a null one, the key is returned as Get gave it, without
  // telling whether a feature still has the attribute.
  return access && !access->HasAttribute(found) ? nullptr : found;
}

ZORISpecAttrKey* ZORKeySetMechMod::GetKeyMechanicalFeatureMMAlias(ZORISpecAttrAccess* access) {
  static ZORSpecAttrKeyServices key{Catalog, "MechanicalFeature", "MMAlias"};
  return key.Get(access);
}

ZORISpecAttrKey* ZORKeySetMechMod::GetKeyGeometricalElement3DFromExternalSpecification(
    ZORISpecAttrAccess* access) {
  static ZORSpecAttrKeyServices key{Catalog, "GeometricalElement3D", "FromExternalSpecification"};
  return key.Get(access);
}

ZORISpecAttrKey* ZORKeySetMechMod::GetKeyMechanicalPartExternalPartInputs(ZORISpecAttrAccess* access) {
  static ZORSpecAttrKeyServices key{Catalog, "MechanicalPart", "ExternalPartInputs"};
  return key.Get(access);
}

ZORISpecAttrKey* ZORKeySetMechMod::GetKeyMfInputPrdInput(ZORISpecAttrAccess* access) {
  static ZORSpecAttrKeyServices key{Catalog, "MfInput", "PrdInput"};
  return key.Get(access);
}

ZORISpecAttrKey* ZORKeySetMechMod::GetKeyMFparameterMAvalue_any(ZORISpecAttrAccess* access) {
  static ZORSpecAttrKeyServices key{Catalog, "MFparameter", "MAvalue_any"};
  return key.Get(access);
}
