#include "ZORSpec.h"

#include "ZORAttributeParm.h"
#include "ZORIDescendants.h"
#include "ZORIParmRestore.h"
#include "ZORISpecObject.h"

ZORListValZORBaseUnknown_var ZORSpec::GetListParm(ZORBaseUnknown* feature) {
  ZORListValZORISpecObject_var children;
  if (const ZORIDescendants_var descendants(feature); descendants)
    descendants->GetDirectChildren(ZORIKeshParm::ClassName(), children);
  ZORListValZORBaseUnknown_var parameters;
  for (const ZORISpecObject_var& child : children) parameters.Append(child);
  return parameters;
}

ZORListValZORBaseUnknown_var ZORSpecGetNewLitt(ZORBaseUnknown* feature) {
  ZORListValZORBaseUnknown_var literals;
  const ZORFeature* const owner = ZORFeature::Behind(feature);
  if (!owner) return literals;
  if (const ZORIParmRestore_var exposed(feature); exposed) exposed->Restore();
  for (const auto& parameter : owner->GetParameters()) {
    if (parameter->IsLiteral() && !parameter->IsNull()) literals.Append(parameter.get());
  }
  return literals;
}
