// Attributes of features: adds, finds and removes them, reads and changes their quality, reads and writes
// values that stand for features, transformations and links. Every part of the library works on attributes
// through it.
//
// Keys, attributes and features handed out carry a reference. A key fits any feature that has an attribute of
// its name. Position 0 is the single value; list elements count from 1.
#pragma once

#include "TCKind.h"
#include "ZORAttrInOut.h"
#include "ZORFmSwapQualityAttributeMode.h"
#include "ZORLists.h"
#include "ZORMbiPointedSpecType.h"

class ZORISpecAttrAccess;
class ZORISpecAttribute;
class ZORMathTransformation;
class ZORUdfAttributes;

class TrevalonAttributesServices {
 public:
  // --- Attributes ---

  // An attribute of that name that exists already is handed out as it is, whatever its kind and quality.
  static HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                              TCKind elementKind, ZORAttrInOut quality, ZORISpecAttrKey** key);
  static HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                              ZORAttrInOut quality, ZORISpecAttrKey** key);
  // The known key if the feature has that attribute; else the one of that name, added when `create` is set.
  static HRESULT CreateOrRetrieveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* known,
                                           const ZORUnicodeString& name, TCKind kind, TCKind elementKind,
                                           ZORAttrInOut quality, ZORISpecAttrKey** key, ZORBoolean create);
  static HRESULT CreateOrRetrieveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* known,
                                           const ZORUnicodeString& name, TCKind kind, ZORAttrInOut quality,
                                           ZORISpecAttrKey** key, ZORBoolean create);
  // S_FALSE when there is no such attribute.
  static HRESULT GetAttrKey(ZORBaseUnknown* feature, const ZORUnicodeString& name, ZORISpecAttrKey** key,
                            ZORBoolean throughAttribute);
  static HRESULT GetAttrKey(ZORISpecAttribute* attribute, ZORISpecAttrKey** key,
                            ZORISpecAttrAccess** owner = nullptr);
  static HRESULT GetAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                              ZORISpecAttribute** attribute);
  static HRESULT GetAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                              ZORISpecAttribute** attribute);
  // Key of the attribute of the same name on the other feature.
  static HRESULT RetrieveEquivalentAttrKey(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                           ZORBaseUnknown* other, ZORISpecAttrKey** otherKey);
  static HRESULT RemoveAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key);
  // S_FALSE when the feature has neither the key nor an attribute of that name. The key found is handed out
  // only when the attribute holds a value.
  static HRESULT TestAttributeValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                                    const ZORUnicodeString& name, ZORBoolean& valued,
                                    ZORISpecAttrKey** found = nullptr);

  // --- Quality and update ---

  static HRESULT IsValidQualityAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                         ZORAttrInOut quality, ZORBoolean& hasQuality);
  // The quality that link analysis counts: some neutral links of contributions and sub results are inputs.
  static ZORAttrInOut GetCorrectedAttributeQuality(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key);
  // `mode`: ZORFmSwapQualityAttributeMode. S_FALSE when nothing changes.
  static HRESULT SwapQualityAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                      ZORAttrInOut quality, unsigned int mode);
  // Makes the ordered children inputs of the feature.
  static void SwapMfFtrListToInAttribute(ZORBaseUnknown* feature);
  static HRESULT SwapNotUpToDateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key);
  static ZORBoolean IsUpToDateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key);
  static HRESULT UpdateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key);
  // Updates what a specification gives to its combining shape; S_FALSE while it isn't up to date itself.
  static HRESULT UpdateAllOutAttributes(ZORBaseUnknown* feature, const ZORBaseUnknown_var& context);
  // Whether link analysis of that type and status (ZORMbiAttributeStatus) counts the attribute.
  static ZORBoolean ValidAttribute(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                   ZORMbiPointedSpecType type, unsigned int status);

  // --- Features in attributes ---

  // The feature that the attribute holds itself, not by a link to another attribute. S_OK with none when it
  // has no value.
  static HRESULT GetDirectSpecObjectValuation(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                              ZORISpecObject** spec);
  // Moves a feature from one attribute of its owner to another. What the other one held is handed out when it
  // is left without father: the caller decides on it. With `onlyValue` the feature is just put into the
  // other, empty attribute.
  static HRESULT SwapFeatureOnAttribute(ZORBaseUnknown* owner, ZORBaseUnknown* spec,
                                        const ZORISpecAttrKey* from, const ZORISpecAttrKey* to,
                                        ZORBoolean onlyValue, ZORISpecObject** displaced);
  // Whether the attribute takes its value from the target's; if not, links it, unless `checkOnly`.
  static HRESULT CheckOrRattrapAttributeLink(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                             ZORISpecAttrAccess* target, const ZORISpecAttrKey* targetKey,
                                             ZORBoolean& linked, ZORBoolean checkOnly,
                                             ZORISpecObject** spec = nullptr);
  // Whether the attribute points at the feature or, with `withInner`, at one under it.
  static HRESULT IsLinkedOnSpecOrOnInternalOfSpec(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                                  ZORBaseUnknown* spec, ZORBoolean& linked,
                                                  ZORBoolean withInner);
  static HRESULT IsLinkedOnSpecOrOnInternalOfSpec(ZORUdfAttributes* attribute, ZORBaseUnknown* spec,
                                                  ZORBoolean& linked, ZORBoolean withInner);
  // Features of a list that answer the interface.
  static HRESULT GetListOfSpecInAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, const IID& iid,
                                          ZORListValZORBaseUnknown_var& specs);
  // The attribute then holds just these features, in this order.
  static HRESULT SetListOfBRepsAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                         const ZORListValZORBaseUnknown_var* breps);
  // Keys of all attributes of one feature that point at the other.
  static HRESULT RetrievePointingAttrKeys(ZORBaseUnknown* pointing, ZORBaseUnknown* pointed,
                                          const ZORMbiPointedSpecType& type, const unsigned int& status,
                                          ZORListValZORISpecAttrKey_var& keys);

  // --- Other values ---

  // Objects outside the feature model, such as bodies. `clear` empties the attribute afterwards.
  static HRESULT GetListExternalObject(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, ZORBoolean clear,
                                       ZORListValZORBaseUnknown_var& objects);
  static HRESULT SetListExternalObject(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                       const ZORListValZORBaseUnknown_var& objects,
                                       ZORBoolean onlyIfUnvalued);
  // A new transformation, which the caller deletes; null unless S_OK.
  static HRESULT GetTransfoAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                     ZORMathTransformation** transformation);
  // With `compose` the stored transformation is applied first.
  static HRESULT SetTransfoAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                     const ZORMathTransformation* transformation, ZORBoolean compose);

  // --- Attributes shown outside a specification ---

  static HRESULT IsAExposedAttrKey(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, ZORBoolean& exposed);
  static HRESULT IsAExposedAttrKey(ZORUdfAttributes* attribute, ZORBoolean& exposed);
  // The same object with a reference, or null when it is something else.
  static ZORUdfAttributes* CastToUdfAttributes(ZORBaseUnknown* object);
  // Position of the pair in parallel lists of features and keys. Without lists: `emptyLists` and S_FALSE, for
  // callers to whom no list means no restriction.
  static HRESULT LocateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                 const ZORListValZORBaseUnknown_var* features,
                                 const ZORListValZORISpecAttrKey_var* keys, int& position,
                                 ZORBoolean& emptyLists);
};
