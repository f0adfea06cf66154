// Knowledge parameters: those that stand for attributes of functional features, and what users put under
// them.
#pragma once

#include "ZORLists.h"
#include "ZORMbiSpecificAttributeType.h"

class ZORIKeshParm;
class ZORISpecAttrAccess;
class ZORIValue;

class TrevalonParameterBasicServices {
 public:
  // --- Attributes through the parameter that stands for them. Without value they have none: E_FAIL ---

  static HRESULT GetKeshParmValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key, ZORIValue** value);
  // The value must be a parameter itself: its settings are taken over, too.
  static HRESULT SetKeshParmValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key, ZORIValue* value);
  // E_FAIL, and no change, when the target takes no such value. With `reset` the copy is hidden and can be
  // modified; else it is in these, too, as the source.
  static HRESULT CopyKeshParmValue(ZORIKeshParm* source, ZORIKeshParm* target, ZORBoolean reset);

  // Appends what the feature publishes, each once.
  static HRESULT GetParameters(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& parameters,
                               ZORBoolean onlyNewLiterals, ZORBoolean allLevels);

  // --- Kinds ---

  // A literal is a parameter that stands for an attribute, and no feature of its own.
  static HRESULT IsAParameter(ZORBaseUnknown* object, ZORBoolean& isParameter, ZORBoolean& isNewLiteral);
  // A parameter, a relation, or a set of them. The answer is only ever set to TRUE: preset it.
  static HRESULT IsAKeshObject(ZORBaseUnknown* object, ZORBoolean& isKeshObject);
  // Whether the object is a parameter that stands for an attribute of another feature, to be edited there.
  static HRESULT IsAOrviParameterForEdition(ZORBaseUnknown* object, ZORBoolean& answer);
  // The attribute that such a parameter stands for.
  static HRESULT GetOrviParameterPointedAttrKey(ZORBaseUnknown* parameter, ZORISpecAttrKey** key,
                                                ZORISpecAttrAccess** access);
  // Whether the attribute is of a kind that a literal can stand for.
  static HRESULT IsNewLiteralAttribute(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                       ZORBoolean& isLiteral);

  // --- What the feature tells through ZORIMbiParameterMngt; S_FALSE when that doesn't apply ---

  static HRESULT IsAFeatureWithExposedAttrKeys(ZORBaseUnknown* feature, ZORBoolean& is);
  static HRESULT GetExposedAttrKeys(ZORBaseUnknown* feature, ZORListValZORISpecAttrKey_var& keys,
                                    ZORBoolean withPointed, ZORListValZORBaseUnknown_var** holders,
                                    ZORListValZORUnicodeString** names);
  static HRESULT GetSpecificAttributeType(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                          ZORMbiSpecificAttributeType& type);

  // Whether the feature doesn't show the knowledge object as its own: it is hidden, or neither the user's nor
  // that of the activity or of an exposed attribute. Those attributes and their holders, in step, may be
  // given; else the feature tells them.
  static HRESULT IsANotSeenKeshObject(ZORBaseUnknown* feature, ZORBaseUnknown* object, ZORBoolean& notSeen,
                                      const ZORListValZORISpecAttrKey_var* keys = nullptr,
                                      const ZORListValZORBaseUnknown_var* holders = nullptr);

 private:
  static HRESULT IsAUserKESHObject(ZORBaseUnknown* feature, ZORBaseUnknown* object, ZORBoolean& isUser);
  static HRESULT IsAKESHObjectActivity(ZORBaseUnknown* feature, ZORBaseUnknown* object,
                                       ZORBoolean& isActivity);
  static HRESULT IsAKESHObjectExposedAttrKeys(ZORBaseUnknown* feature, ZORBaseUnknown* object,
                                              ZORBoolean& isExposed,
                                              const ZORListValZORISpecAttrKey_var* keys,
                                              const ZORListValZORBaseUnknown_var* holders);
};
