// Which parameters and relations a feature shows as its own.
#include <vector>

#include "Answers.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "Features.h"
#include "TrevalonParameterBasicServices.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIKeshParameterSet.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshRelation.h"
#include "ZORIKeshRelationSet.h"
#include "ZORIType.h"
#include "ZORMbiAttribute.h"
#include "ZORParmDictionary.h"

namespace {

using Keys = ZORListValZORISpecAttrKey_var;

// The feature that the attribute holds, such as a relation, else the parameter that shows the attribute. Such
// a parameter exists only if someone has asked for it before.
ZORBaseUnknown_var ValueBehind(const Attribute& attribute) {
  if (const ZORISpecObject_var feature = attribute.GetFeature(); feature) return feature;
  return ZORKesh_GetParm(attribute.access, attribute.key, 0);
}

// Whether the name is that of an activity, as in "Plate\Activity".
bool IsCalledActivity(const ZORUnicodeString& name) {
  const ZORUnicodeString ending = "\\Activity";
  const int position = name.GetLengthInChar() - ending.GetLengthInChar();
  return position > 0 && name.SubString(position, ending.GetLengthInChar()) == ending;
}

// Reads the exposed attributes: the given ones, else those that the feature tells. S_FALSE when it tells
// none.
HRESULT ReadExposed(ZORBaseUnknown* feature, const Keys* keys, const Features* holders,
                    std::vector<Attribute>& exposed) {
  if (keys && holders) {
    if (keys->Size() != holders->Size()) return E_FAIL;
    for (int i = 1; i <= keys->Size(); ++i) exposed.emplace_back((*holders)[i], (*keys)[i]);
    return S_OK;
  }
  const ZORIFunctionalSpecificationDescription_var description(feature);
  Keys own;
  if (!description || Failed(description->GetExposedAttrKeys(own)) || !own.Size()) return S_FALSE;
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  for (const ZORISpecAttrKey_var& key : own) exposed.emplace_back(access, key);
  return S_OK;
}

}  // namespace

HRESULT TrevalonParameterBasicServices::IsANotSeenKeshObject(ZORBaseUnknown* feature, ZORBaseUnknown* object,
                                                             ZORBoolean& notSeen, const Keys* keys,
                                                             const Features* holders) {
  notSeen = FALSE;
  if (!object) return ArgumentError();
  ZORBoolean isParameter = FALSE, isLiteral = FALSE;
  if (Failed(IsAParameter(object, isParameter, isLiteral))) return E_FAIL;
  const ZORIKeshParm_var parameter(isParameter ? object : nullptr);
  const ZORIKeshRelation_var relation(isParameter ? nullptr : object);
  if (isParameter && !parameter) return E_FAIL;
  if (!parameter && !relation) {
    // Sets are always seen. Anything else is no knowledge object.
    return AnswersAny<ZORIKeshParameterSet, ZORIKeshRelationSet>(object) ? S_OK : S_FALSE;
  }
  notSeen = parameter ? !parameter->GetVisibilityLevel() : !relation->GetStatus() || relation->IsHidden();
  if (notSeen) return S_OK;

  ZORBoolean isOwn = FALSE;
  if (Failed(IsAUserKESHObject(feature, object, isOwn))) return E_FAIL;
  if (!isOwn && Failed(IsAKESHObjectActivity(feature, object, isOwn))) return E_FAIL;
  if (isOwn) return S_OK;
  const HRESULT told = IsAKESHObjectExposedAttrKeys(feature, object, isOwn, keys, holders);
  if (Failed(told)) return E_FAIL;
  // S_FALSE: nothing is exposed, or it can't be told what is. Then a parameter is seen, but a relation isn't.
  notSeen = !isOwn && (relation || told == S_OK);
  return S_OK;
}

// Whether a user has put the object under the feature: then it stands in the feature's list of components.
HRESULT TrevalonParameterBasicServices::IsAUserKESHObject(ZORBaseUnknown* feature, ZORBaseUnknown* object,
                                                          ZORBoolean& isUser) {
  isUser = FALSE;
  if (!feature || !object) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  const ZORISpecAttrKey_var components = KeyNamed(access, ZORMbiAttribute_Components);
  if (!components) return S_FALSE;
  const ZORISpecObject_var child(object);
  isUser = child && access->LocateSpecObject(components, child) > 0;
  return S_OK;
}

// Whether the object is the parameter or relation that tells whether the feature is active.
HRESULT TrevalonParameterBasicServices::IsAKESHObjectActivity(ZORBaseUnknown* feature, ZORBaseUnknown* object,
                                                              ZORBoolean& isActivity) {
  isActivity = FALSE;
  if (!feature || !object) return ArgumentError();
  Attribute activity(feature, "Activity");
  if (!activity) activity = Attribute(feature, "_Activity");
  if (!activity) return E_FAIL;
  if (!AnswersAny<ZORIKeshParm, ZORIKeshRelation>(object)) return S_FALSE;
  if (activity.IsValued()) {
    const ZORBaseUnknown_var value = ValueBehind(activity);
    isActivity = value && value == object;
    return value ? S_OK : S_FALSE;
  }

  // When the activity attribute has no value, its parameter is recognised by the name.
  const ZORIKeshParm_var parameter(object);
  if (!parameter) return S_FALSE;
  ZORIType_var type;
  parameter->GetType(type.Receive());
  if (!type) return E_FAIL;
  if (!type->IsA(ZORParmDictionary::BooleanType)) return S_FALSE;
  // A plain "Activity" counts, too, though S_FALSE is returned then: callers only look for failures.
  const ZORUnicodeString name = parameter->GetName();
  const bool hasPath = IsCalledActivity(name);
  isActivity = hasPath || name == "Activity";
  return hasPath ? S_OK : S_FALSE;
}

// Whether the object is the parameter of an exposed attribute with a value, or a feature that the attribute
// holds, such as a relation. S_FALSE when that can't be told, as when no attribute is exposed.
HRESULT TrevalonParameterBasicServices::IsAKESHObjectExposedAttrKeys(ZORBaseUnknown* feature,
                                                                     ZORBaseUnknown* object,
                                                                     ZORBoolean& isExposed, const Keys* keys,
                                                                     const Features* holders) {
  isExposed = FALSE;
  if (!feature || !object) return ArgumentError();
  std::vector<Attribute> exposed;
  const HRESULT read = ReadExposed(feature, keys, holders, exposed);
  if (Failed(read)) return read;
  if (exposed.empty() || !AnswersAny<ZORIKeshParm, ZORIKeshRelation>(object)) return S_FALSE;
  bool allExamined = true;
  for (const Attribute& attribute : exposed) {
    if (!attribute) allExamined = false;
    if (!attribute.IsValued() || !(ValueBehind(attribute) == object)) continue;
    isExposed = TRUE;
    return S_OK;
  }
  return allExamined ? S_OK : S_FALSE;
}
