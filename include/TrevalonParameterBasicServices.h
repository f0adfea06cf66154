// Knowledge parameters: those that show attributes of functional features, and what users put under these
// features.
#pragma once

#include "ZORLists.h"
#include "ZORMbiSpecificAttributeType.h"

class ZORIKeshParm;
class ZORISpecAttrAccess;
class ZORIValue;

class TrevalonParameterBasicServices {
 public:
  // --- Attributes through the parameter that shows them ---

  // E_FAIL for an attribute without value.
  static HRESULT GetKeshParmValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key, ZORIValue** value);
  // The value must be a parameter itself: its settings are taken over, too. E_FAIL for an attribute without
  // value.
  static HRESULT SetKeshParmValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key, ZORIValue* value);
  // Copies the value of a parameter. E_FAIL, and no change, when the target takes no such value. With `reset`
  // the target is hidden afterwards and can be modified; else it takes these two settings from the source.
  static HRESULT CopyKeshParmValue(ZORIKeshParm* source, ZORIKeshParm* target, ZORBoolean reset);

  // Appends the parameters that the feature publishes, each once.
  static HRESULT GetParameters(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& parameters,
                               ZORBoolean onlyNewLiterals, ZORBoolean allLevels);

  // --- Kinds ---

  // A literal is a parameter that shows an attribute, and isn't a feature itself.
  static HRESULT IsAParameter(ZORBaseUnknown* object, ZORBoolean& isParameter, ZORBoolean& isNewLiteral);
  // Whether the object is a parameter, a relation, or a set of them. Set `isKeshObject` to FALSE before the
  // call: if the answer is no, it stays as it was.
  static HRESULT IsAKeshObject(ZORBaseUnknown* object, ZORBoolean& isKeshObject);
  // Whether the object is a feature of type "MFparameter". Such a parameter may take its value from an
  // attribute of another feature.
  static HRESULT IsAOrviParameterForEdition(ZORBaseUnknown* object, ZORBoolean& answer);
  // The attribute that a parameter of type "MFparameter" takes its value from. E_FAIL when the parameter
  // follows no attribute, S_FALSE for an object of another type.
  static HRESULT GetOrviParameterPointedAttrKey(ZORBaseUnknown* parameter, ZORISpecAttrKey** key,
                                                ZORISpecAttrAccess** access);
  // Whether the attribute is of a kind that a literal can show.
  static HRESULT IsNewLiteralAttribute(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                       ZORBoolean& isLiteral);

  // --- What the feature tells through ZORIMbiParameterMngt; S_FALSE when it has no answer ---

  static HRESULT IsAFeatureWithExposedAttrKeys(ZORBaseUnknown* feature, ZORBoolean& is);
  static HRESULT GetExposedAttrKeys(ZORBaseUnknown* feature, ZORListValZORISpecAttrKey_var& keys,
                                    ZORBoolean withPointed, ZORListValZORBaseUnknown_var** holders,
                                    ZORListValZORUnicodeString** names);
  static HRESULT GetSpecificAttributeType(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                          ZORMbiSpecificAttributeType& type);

  // Whether the feature doesn't show the knowledge object as its own. It shows what users put under it, the
  // parameter of its activity and those of exposed attributes with a value, unless they are hidden. A feature
  // without exposed attributes shows all parameters that aren't hidden. `keys` and `holders` may give the
  // exposed attributes, in parallel; else the feature tells them.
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
