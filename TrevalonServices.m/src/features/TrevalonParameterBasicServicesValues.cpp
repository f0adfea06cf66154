// Parameters that stand for attributes, and those that a feature publishes.
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "TrevalonBasicServices.h"
#include "TrevalonParameterBasicServices.h"
#include "ZORIContainer.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshParmFactory.h"
#include "ZORIMbiParameterMngt.h"
#include "ZORIParmPublisher.h"
#include "ZORIParmTolerance.h"
#include "ZORISpecAttrAccess.h"
#include "ZORIType.h"
#include "ZORIValue.h"
#include "ZORIVisitor.h"

namespace {

// The parameter that stands for the attribute; null for an attribute without value.
ZORIKeshParm_var ParameterOf(ZORBaseUnknown* feature, ZORISpecAttrKey* key) {
  const ZORISpecAttrAccess_var access(feature);
  return access && access->IsValued(key) ? ZORKesh_GetParm(access, key, 1) : nullptr;
}

bool TakesValuesOf(const ZORIKeshParm& target, const ZORIKeshParm& source) {
  ZORIType_var own, other;
  target.GetType(own.Receive());
  source.GetType(other.Receive());
  return own && own->IsCompatibleWith(other) == ZORKesh::True;
}

// Copies the bounds if both parameters have some.
void CopyBounds(const ZORIKeshParm& source, ZORIKeshParm& target) {
  double low = 0, high = 0, oldLow = 0, oldHigh = 0;
  int lowKind = 0, highKind = 0, oldLowKind = 0, oldHighKind = 0;
  if (source.GetBounds(low, lowKind, high, highKind) &&
      target.GetBounds(oldLow, oldLowKind, oldHigh, oldHighKind)) {
    target.SetBounds(low, lowKind, high, highKind);
  }
}

void CopyTolerance(const ZORIParmTolerance_var& source, const ZORIParmTolerance_var& target) {
  if (!source || !target || !source->HasTolerance()) return;
  target->SetMinTolerance(source->GetMinTolerance());
  target->SetMaxTolerance(source->GetMaxTolerance());
}

// Asks the parameter management of a feature. S_FALSE when the feature has no such management, or the
// management no answer.
template <class Ask>
HRESULT AskManagement(ZORBaseUnknown* feature, Ask&& ask) {
  if (!feature) return ArgumentError();
  const ZORIMbiParameterMngt_var management(feature);
  const HRESULT told = management ? ask(*management) : S_FALSE;
  if (told == S_OK) return S_OK;
  return told == S_FALSE || told == E_NOTIMPL || told == E_NOINTERFACE ? S_FALSE : E_FAIL;
}

}  // namespace

HRESULT TrevalonParameterBasicServices::GetKeshParmValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                                                         ZORIValue** value) {
  if (!feature || !key || !value) return ArgumentError();
  ZORIValue_var found(ParameterOf(feature, key));
  return HandOut(found, value) == S_OK ? S_OK : E_FAIL;
}

HRESULT TrevalonParameterBasicServices::SetKeshParmValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                                                         ZORIValue* value) {
  if (!feature || !key || !value) return ArgumentError();
  const ZORIKeshParm_var source(value), target(ParameterOf(feature, key));
  return source && target ? CopyKeshParmValue(source, target, FALSE) : E_FAIL;
}

HRESULT TrevalonParameterBasicServices::CopyKeshParmValue(ZORIKeshParm* source, ZORIKeshParm* target,
                                                          ZORBoolean reset) {
  if (!source || !target) return ArgumentError();
  if (!TakesValuesOf(*target, *source)) return E_FAIL;
  ZORIValue_var value;
  source->GetValue(value.Receive());
  target->SetValue(value);
  if (!source->IsValuated()) target->Unvaluate();

  const bool canBeModified = reset || !source->IsReadOnly();
  target->SetModifiable(canBeModified ? ZORKesh::True : ZORKesh::False);
  target->SetVisibilityLevel(reset ? 0 : source->GetVisibilityLevel());
  target->SetFlagB(reset ? ZORKesh::False : source->GetFlagB());
  CopyBounds(*source, *target);
  CopyTolerance(source, target);
  return S_OK;
}

HRESULT TrevalonParameterBasicServices::GetParameters(ZORBaseUnknown* feature,
                                                      ZORListValZORBaseUnknown_var& parameters,
                                                      ZORBoolean onlyNewLiterals, ZORBoolean allLevels) {
  if (!feature) return ArgumentError();
  const ZORIKeshParmFactory_var factory(TrevalonBasicServices::GetSpecContainer(feature));
  const ZORIParmPublisher_var publisher(feature);
  if (!factory || !publisher) return E_FAIL;
  ZORListValZORBaseUnknown_var visited;
  ZORIVisitor_var visitor;
  factory->CreateGatheringVisitor(ZORBaseUnknown::ClassId(), visited, visitor.Receive());
  if (visitor) publisher->VisitChildren(visitor, allLevels);

  FeatureSet met;
  for (const ZORBaseUnknown_var& object : visited) {
    ZORBoolean isParameter = FALSE, isLiteral = FALSE;
    if (!met.Add(object) || Failed(IsAParameter(object, isParameter, isLiteral))) continue;
    if (isParameter && (isLiteral || !onlyNewLiterals)) parameters.Append(object);
  }
  return S_OK;
}

HRESULT TrevalonParameterBasicServices::IsAFeatureWithExposedAttrKeys(ZORBaseUnknown* feature,
                                                                      ZORBoolean& is) {
  is = FALSE;
  return AskManagement(feature, [&](ZORIMbiParameterMngt& management) {
    return management.IsAFeatureWithExposedAttrKeys(is);
  });
}

HRESULT TrevalonParameterBasicServices::GetExposedAttrKeys(ZORBaseUnknown* feature,
                                                           ZORListValZORISpecAttrKey_var& keys,
                                                           ZORBoolean withPointed,
                                                           ZORListValZORBaseUnknown_var** holders,
                                                           ZORListValZORUnicodeString** names) {
  return AskManagement(feature, [&](ZORIMbiParameterMngt& management) {
    return management.GetExposedAttrKeys(keys, withPointed, holders, names);
  });
}

HRESULT TrevalonParameterBasicServices::GetSpecificAttributeType(ZORBaseUnknown* feature,
                                                                 const ZORUnicodeString& name,
                                                                 ZORMbiSpecificAttributeType& type) {
  type = ZORMbiSpecificAttributeType_None;
  return AskManagement(feature, [&](ZORIMbiParameterMngt& management) {
    return management.GetSpecificAttributeType(name, type);
  });
}
