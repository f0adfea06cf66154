/*
 * Finds the names that messages use for a feature, starting from what the tree shows in its place.
 * NameInMessage asks several sources in turn, and the first name that isn't empty wins.
 * NamesInMessage joins these names for a list of features, while NameInInstance adds the inner
 * name that the shown instance hides.
 */
#include "FeatureNames.h"

#include <unordered_set>

#include "ZORIAlias.h"
#include "ZORIMbiErrorMngt.h"
#include "ZORISpecObject.h"
#include "ZORISpecVisible.h"
#include "ZORIUdfFeature.h"

namespace {

// What the tree shows in place of a hidden feature; else the feature itself.
ZORBaseUnknown_var FeatureShownFor(ZORBaseUnknown* feature) {
  ZORBaseUnknown_var shownFeature;
  if (const ZORISpecVisible_var visible(feature); visible)
    visible->GetVisibleFeature(0, shownFeature.Receive());
  return shownFeature ? shownFeature : ZORBaseUnknown_var(feature);
}

}  // namespace

ZORUnicodeString NameInMessage(ZORBaseUnknown* feature) {
  const ZORBaseUnknown_var shownFeature = FeatureShownFor(feature);
  ZORUnicodeString kind;
  ZORUnicodeString name;
  const ZORIMbiErrorMngt_var management(shownFeature);
  // The return code is left aside on purpose: S_FALSE can mean that only the kind is empty, and
  // the name is still good then.
  if (management) management->GetValidName(shownFeature, kind, name, nullptr);
  const ZORIAlias_var alias(shownFeature);
  if (name.IsEmpty() && alias) name = alias->GetAlias();
  const ZORISpecObject_var asFeature(shownFeature);
  if (name.IsEmpty() && asFeature) name = asFeature->GetDisplayName();
  return name.IsEmpty() ? "Unknown?" : name;
}

ZORUnicodeString NameInInstance(ZORBaseUnknown* feature) {
  const ZORBaseUnknown_var shownFeature = FeatureShownFor(feature);
  const ZORIAlias_var alias(feature);
  // The alias comes from the feature itself, not from the shown one. IsEqual rules out the
  // instance standing for itself, whose name NameInMessage already gives.
  return alias && ZORIUdfFeature_var(shownFeature) && !shownFeature->IsEqual(feature) ? alias->GetAlias()
                                                                                      : "";
}

ZORUnicodeString NamesInMessage(const ZORListValZORISpecObject_var& features) {
  ZORUnicodeString names;
  std::unordered_set<std::string> toldNames;
  for (const ZORISpecObject_var& feature : features) {
    const ZORUnicodeString name = NameInMessage(feature);
    // Compares names, not features: features named Pad.1, Pad.1 and Hole.1 give "Pad.1, Hole.1".
    if (!toldNames.insert(name.GetText()).second) continue;
    if (!names.IsEmpty()) names.Append(", ");
    names.Append(name);
  }
  return names;
}
