// Keys of the host's own attributes, which the caller doesn't release. The access may be null.
#pragma once

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class ZORKeySetMechMod {
 public:
  // The ordered children. The key is null for a removed feature.
  static ZORISpecAttrKey* GetKeyMechanicalFeature_FtrList(ZORISpecAttrAccess* access);
  // The name that was set through ZORIAlias, if any.
  static ZORISpecAttrKey* GetKeyMechanicalFeatureMMAlias(ZORISpecAttrAccess* access);
  // The input by which a feature depends on another document.
  static ZORISpecAttrKey* GetKeyGeometricalElement3DFromExternalSpecification(ZORISpecAttrAccess* access);
  // Two keys for links of the oldest kind: the part's list of link inputs, and the source of one link input.
  static ZORISpecAttrKey* GetKeyMechanicalPartExternalPartInputs(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKeyMfInputPrdInput(ZORISpecAttrAccess* access);
  // The value of a parameter of the type MFparameter.
  static ZORISpecAttrKey* GetKeyMFparameterMAvalue_any(ZORISpecAttrAccess* access);
};
