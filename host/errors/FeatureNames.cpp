#include "FeatureNames.h"

#include <unordered_set>

#include "ZORIAlias.h"
#include "ZORIMbiErrorMngt.h"
#include "ZORISpecObject.h"

ZORUnicodeString NameInMessage(ZORBaseUnknown* feature) {
  ZORUnicodeString kind;
  ZORUnicodeString name;
  const ZORIMbiErrorMngt_var management(feature);
  if (management) management->GetValidName(feature, kind, name, nullptr);
  const ZORIAlias_var alias(feature);
  if (name.IsEmpty() && alias) name = alias->GetAlias();
  const ZORISpecObject_var asFeature(feature);
  if (name.IsEmpty() && asFeature) name = asFeature->GetDisplayName();
  return name.IsEmpty() ? "Unknown?" : name;
}

ZORUnicodeString NamesInMessage(const ZORListValZORISpecObject_var& features) {
  ZORUnicodeString names;
  std::unordered_set<std::string> told;
  for (const ZORISpecObject_var& feature : features) {
    const ZORUnicodeString name = NameInMessage(feature);
    if (!told.insert(name.GetText()).second) continue;
    if (!names.IsEmpty()) names.Append(", ");
    names.Append(name);
  }
  return names;
}
