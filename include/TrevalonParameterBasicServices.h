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
  // --- Attributes through the parameter that shows them. An attribute without value has no parameter:
  // E_FAIL ---

  static HRESULT GetKeshParmValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key, ZORIValue** value);
  // The value must be a parameter itself: its settings are taken over, too.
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
  // A parameter, a relation, or a set of them. The answer is only ever set to TRUE: preset it.
  static HRESULT IsAKeshObject(ZORBaseUnknown* object, ZORBoolean& isKeshObject);
  // Whether the object is a parameter with a feature of its own. Such a parameter may take its value from an
  // attribute of another feature, to be edited there.
  static HRESULT IsAOrviParameterForEdition(ZORBaseUnknown* object, ZORBoolean& answer);
  // The attribute that such a parameter takes its value from; E_FAIL when it has its own value. S_FALSE for
  // another object.
  static HRESULT GetOrviParameterPointedAttrKey(ZORBaseUnknown* parameter, ZORISpecAttrKey** key,
                                                ZORISpecAttrAccess** access);
  // Whether the attribute is of a kind that a literal can show.
  static HRESULT IsNewLiteralAttribute(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                       ZORBoolean& isLiteral);

  // --- What the feature tells through ZORIMbiParameterMngt; S_FALSE when that doesn't apply ---

  static HRESULT IsAFeatureWithExposedAttrKeys(ZORBaseUnknown* feature, ZORBoolean& is);
  static HRESULT GetExposedAttrKeys(ZORBaseUnknown* feature, ZORListValZORISpecAttrKey_var& keys,
                                    ZORBoolean withPointed, ZORListValZORBaseUnknown_var** holders,
                                    ZORListValZORUnicodeString** names);
  static HRESULT GetSpecificAttributeType(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                          ZORMbiSpecificAttributeType& type);

  // Whether the feature doesn't show the knowledge object as its own. It shows objects that the user made,
  // the parameter of its activity and those of its exposed attributes, unless they are hidden. `keys` and
  // `holders` may give the exposed attributes, in parallel; else the feature tells them.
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
