// Keys of the host's own attributes, which the caller doesn't release. The access may be null.
#pragma once

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class ZORKeySetMechMod {
 public:
  // Ordered children. Null when the feature can't have any.
  static ZORISpecAttrKey* GetKeyMechanicalFeature_FtrList(ZORISpecAttrAccess* access);
  // Display name.
  static ZORISpecAttrKey* GetKeyMechanicalFeatureMMAlias(ZORISpecAttrAccess* access);
  // The input by which a feature depends on another document.
  static ZORISpecAttrKey* GetKeyGeometricalElement3DFromExternalSpecification(ZORISpecAttrAccess* access);
  // Links of the oldest kind: the part's list of their inputs, and the source of each input.
  static ZORISpecAttrKey* GetKeyMechanicalPartExternalPartInputs(ZORISpecAttrAccess* access);
  static ZORISpecAttrKey* GetKeyMfInputPrdInput(ZORISpecAttrAccess* access);
  // Value of a parameter feature.
  static ZORISpecAttrKey* GetKeyMFparameterMAvalue_any(ZORISpecAttrAccess* access);
};
