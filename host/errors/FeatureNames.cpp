#include "FeatureNames.h"

#include <unordered_set>

#include "ZORIAlias.h"
#include "ZORIMbiErrorMngt.h"
#include "ZORISpecObject.h"
#include "ZORISpecVisible.h"
#include "ZORIUdfFeature.h"

namespace {

// Hidden features are known by what the tree shows in their place.
ZORBaseUnknown_var ShownFor(ZORBaseUnknown* feature) {
  ZORBaseUnknown_var shown;
  if (const ZORISpecVisible_var visible(feature); visible) visible->GetVisibleFeature(0, shown.Receive());
  return shown ? shown : ZORBaseUnknown_var(feature);
}

}  // namespace

ZORUnicodeString NameInMessage(ZORBaseUnknown* feature) {
  const ZORBaseUnknown_var shown = ShownFor(feature);
  ZORUnicodeString kind;
  ZORUnicodeString name;
  const ZORIMbiErrorMngt_var management(shown);
  if (management) management->GetValidName(shown, kind, name, nullptr);
  const ZORIAlias_var alias(shown);
  if (name.IsEmpty() && alias) name = alias->GetAlias();
  const ZORISpecObject_var asFeature(shown);
  if (name.IsEmpty() && asFeature) name = asFeature->GetDisplayName();
  return name.IsEmpty() ? "Unknown?" : name;
}

ZORUnicodeString NameInInstance(ZORBaseUnknown* feature) {
  const ZORBaseUnknown_var shown = ShownFor(feature);
  const ZORIAlias_var alias(feature);
  return alias && ZORIUdfFeature_var(shown) && !shown->IsEqual(feature) ? alias->GetAlias() : "";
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
