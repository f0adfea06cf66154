// Attributes of features: adds, finds and removes them, reads and changes their quality, reads and writes
// values that stand for features, transformations and links.
//
// Callers must release the keys, attributes and features that they get through a pointer. A key fits any
// feature that has an attribute of its name.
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

  // Adds an attribute and hands out its key. An attribute that the feature already has under that name stays
  // as it is, whatever its kind and quality, and its key is handed out.
  static HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                              TCKind elementKind, ZORAttrInOut quality, ZORISpecAttrKey** key);
  static HRESULT AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name, TCKind kind,
                              ZORAttrInOut quality, ZORISpecAttrKey** key);
  // Hands out `known` if the feature has an attribute for this key, else the key of the attribute called
  // `name`. When the feature has neither, `create` adds the attribute; without `create` the answer is E_FAIL.
  static HRESULT CreateOrRetrieveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* known,
                                           const ZORUnicodeString& name, TCKind kind, TCKind elementKind,
                                           ZORAttrInOut quality, ZORISpecAttrKey** key, ZORBoolean create);
  static HRESULT CreateOrRetrieveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* known,
                                           const ZORUnicodeString& name, TCKind kind, ZORAttrInOut quality,
                                           ZORISpecAttrKey** key, ZORBoolean create);
  // S_FALSE when there is no such attribute. With `throughAttribute`, the key is taken from the attribute
  // object that GetAttribute hands out.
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
  // Whether the attribute of the key, else the one of that name, holds a value; if so, `found` gets its key.
  // S_FALSE when the feature has neither attribute.
  static HRESULT TestAttributeValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                                    const ZORUnicodeString& name, ZORBoolean& valued,
                                    ZORISpecAttrKey** found = nullptr);

  // --- Quality and update ---

  static HRESULT IsValidQualityAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                         ZORAttrInOut quality, ZORBoolean& hasQuality);
  // The quality of the attribute, as searches for links see it. For them, two neutral attributes count as
  // inputs: the one by which a contribution points at its result, and the one by which a sub result points at
  // what it shows.
  static ZORAttrInOut GetCorrectedAttributeQuality(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key);
  // Gives the attribute that quality. If the attribute becomes neutral, the bits of `mode`
  // (ZORFmSwapQualityAttributeMode) tell what is marked for the next update. When the attribute has the
  // quality already, the answer is S_FALSE, unless the mode has a ForcePropagate bit.
  static HRESULT SwapQualityAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                      ZORAttrInOut quality, unsigned int mode);
  // Makes the ordered children inputs of the feature.
  static void SwapMfFtrListToInAttribute(ZORBaseUnknown* feature);
  static HRESULT SwapNotUpToDateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key);
  static ZORBoolean IsUpToDateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key);
  static HRESULT UpdateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key);
  // Updates the results to connect that the specification holds itself. S_FALSE while the specification isn't
  // up to date.
  static HRESULT UpdateAllOutAttributes(ZORBaseUnknown* feature, const ZORBaseUnknown_var& context);
  // Whether the attribute has a value, has the quality that `type` asks for (see
  // GetCorrectedAttributeQuality), and is among those that `status` chooses. Of the bits of
  // ZORMbiAttributeStatus, only those with "Only" in their names count here.
  static ZORBoolean ValidAttribute(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                   ZORMbiPointedSpecType type, unsigned int status);

  // --- Features in attributes ---

  // The feature that the attribute holds itself; E_FAIL when it takes its value from another attribute. S_OK
  // and null when it has no value.
  static HRESULT GetDirectSpecObjectValuation(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                              ZORISpecObject** spec);
  // Moves a feature from one attribute of its owner to another. If the other attribute held a feature that
  // has no father afterwards, `displaced` gets it, and the caller decides what becomes of it. With
  // `onlyValue`, `spec` is just written into the other attribute, which must be empty.
  static HRESULT SwapFeatureOnAttribute(ZORBaseUnknown* owner, ZORBaseUnknown* spec,
                                        const ZORISpecAttrKey* from, const ZORISpecAttrKey* to,
                                        ZORBoolean onlyValue, ZORISpecObject** displaced);
  // Tells in `linked` whether the attribute takes its value from the target's attribute. If it doesn't, the
  // link is made now, unless `checkOnly` is set. E_FAIL when the attribute holds a value of its own. When the
  // link is made now, but the target's attribute holds no feature yet, the answer is S_FALSE, and `linked`
  // stays FALSE.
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
  // Appends the features in a list attribute that answer the interface; S_FALSE when the attribute is empty.
  static HRESULT GetListOfSpecInAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, const IID& iid,
                                          ZORListValZORBaseUnknown_var& specs);
  // Makes a list attribute hold just these features, in this order.
  static HRESULT SetListOfBRepsAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                         const ZORListValZORBaseUnknown_var* breps);
  // Appends the keys of the attributes by which one feature holds the other or points at it. `type` and
  // `status` (bits of ZORMbiAttributeStatus) choose the attributes. S_FALSE when `keys` stays empty.
  static HRESULT RetrievePointingAttrKeys(ZORBaseUnknown* pointing, ZORBaseUnknown* pointed,
                                          const ZORMbiPointedSpecType& type, const unsigned int& status,
                                          ZORListValZORISpecAttrKey_var& keys);

  // --- Other values ---

  // Appends the objects in a list attribute of external objects (tk_external), such as bodies. `clear`
  // empties the attribute afterwards.
  static HRESULT GetListExternalObject(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, ZORBoolean clear,
                                       ZORListValZORBaseUnknown_var& objects);
  static HRESULT SetListExternalObject(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                       const ZORListValZORBaseUnknown_var& objects,
                                       ZORBoolean onlyIfUnvalued);
  // A new transformation, which the caller deletes. S_FALSE and null when the attribute has no value.
  static HRESULT GetTransfoAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                     ZORMathTransformation** transformation);
  // Stores the transformation. With `compose` the attribute gets the combination of two: first the one that
  // it held, then the new one.
  static HRESULT SetTransfoAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                     const ZORMathTransformation* transformation, ZORBoolean compose);

  // --- Attributes shown outside a specification ---

  static HRESULT IsAExposedAttrKey(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, ZORBoolean& exposed);
  static HRESULT IsAExposedAttrKey(ZORUdfAttributes* attribute, ZORBoolean& exposed);
  // The object as ZORUdfAttributes, with a reference. Null when it is something else.
  static ZORUdfAttributes* CastToUdfAttributes(ZORBaseUnknown* object);
  // Finds the feature and its key in two parallel lists; `position` is 0 when they aren't there. Null or
  // empty lists set `emptyLists`, with S_FALSE: the caller may take them for "all attributes". With other
  // lists, the answer is E_FAIL when the attribute has no value.
  static HRESULT LocateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                 const ZORListValZORBaseUnknown_var* features,
                                 const ZORListValZORISpecAttrKey_var* keys, int& position,
                                 ZORBoolean& emptyLists);
};
