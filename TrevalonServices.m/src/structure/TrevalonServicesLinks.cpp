// Links of a specification: its internal features, inputs that are made neutral for a while, and lists of
// links with what is known about each.
#include "ArgumentError.h"
#include "Attribute.h"
#include "CallersList.h"
#include "Features.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "TrevalonBasicServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonServices.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttributeStatus.h"

namespace {

using Names = ZORListValZORUnicodeString;

Attribute InternalFeaturesAttribute(ZORBaseUnknown* specification) {
  const ZORISpecAttrAccess_var access(specification);
  const Attribute internalFeatures(
      access, access ? TrevalonKeysServices::GetKey_FuncSpec_InternalFeatures(access) : nullptr);
  return internalFeatures && access->HasAttribute(internalFeatures.key) ? internalFeatures : Attribute();
}

Features ElementAndFurther(ZORBaseUnknown* element, const Features& further) {
  Features all;
  if (!further.Locate(element)) all.Append(element);
  all.Append(further);
  return all;
}

// Whether the feature stays an input of the modifier. It does if the modifier modifies it or can't tell, or
// if the feature is no functional specification.
bool StaysInput(const ZORIFmLocalModifier_var& modifier, ZORBaseUnknown* pointed) {
  const ZORIFmLocalModifierMngt_var modifiable(pointed);
  ZORBoolean modifies = FALSE;
  return !modifiable || Failed(modifier->IsALocallModifier(modifies, modifiable, FALSE)) || modifies;
}

// Lists the `in` attributes that lead from the feature to others, except those that must stay inputs.
HRESULT ListInputNames(ZORBaseUnknown* feature, const Names& kept, const ZORIFmLocalModifier_var& modifier,
                       Names& inputs) {
  OwnedList<Features> pointed;
  Names names;
  ZORRawCollint indexes;
  if (Failed(TrevalonBasicServices::GetAllPointedSpecs(feature, ZORMbiPointedSpecType_In, pointed.Receive(),
                                                       nullptr, ZORMbiAttributeStatus_Specs, &names,
                                                       &indexes))) {
    return E_FAIL;
  }
  for (int position = 1; position <= pointed.Size(); ++position) {
    const ZORUnicodeString& name = names[indexes[position]];
    if (kept.Locate(name) || (modifier && StaysInput(modifier, pointed[position]))) continue;
    inputs.Append(name);
  }
  inputs.RemoveDuplicates();
  return S_OK;
}

}  // namespace

HRESULT TrevalonServices::AddLinkWithInternalFeature(ZORBaseUnknown* specification, ZORISpecObject* feature) {
  if (!specification || !feature) return ArgumentError();
  const Attribute internalFeatures = InternalFeaturesAttribute(specification);
  return internalFeatures ? internalFeatures.access->SetSpecObject(internalFeatures.key, feature) : E_FAIL;
}

HRESULT TrevalonServices::RemoveLinkWithInternalFeature(ZORBaseUnknown* specification,
                                                        ZORISpecObject* feature) {
  if (!specification || !feature) return ArgumentError();
  const Attribute internalFeatures = InternalFeaturesAttribute(specification);
  if (!internalFeatures) return E_FAIL;
  internalFeatures.access->RemoveSpecObject(internalFeatures.key, feature);
  return S_OK;
}

HRESULT TrevalonServices::GetAllInternalFeatures(ZORBaseUnknown* specification, Features** features) {
  if (!specification || !features) return ArgumentError();
  *features = nullptr;
  const Attribute internalFeatures = InternalFeaturesAttribute(specification);
  if (internalFeatures) internalFeatures.access->GetListSpecObject(internalFeatures.key, nullptr, *features);
  return *features ? S_OK : E_FAIL;
}

void TrevalonServices::AddLinkStatusInList(ZORBaseUnknown* element, ZORBaseUnknown* pointing,
                                           const ZORUnicodeString& name, int& nameCounter,
                                           ZORBaseUnknown* second, Features*& elements,
                                           const unsigned int& status, Names* names,
                                           ZORRawCollint* nameNumbers, Features** pointingElements,
                                           ZORRawCollint* statuses, Features* seconds,
                                           ZORRawCollint* secondIndexes) {
  Features& listed = CallersList(elements);
  int index = listed.Locate(element);
  if (!index) {
    listed.Append(element);
    index = listed.Size();
    if (names && nameNumbers) {
      names->Append(name);
      nameNumbers->Append(++nameCounter);
    }
    if (statuses) statuses->Append(static_cast<int>(status));
    if (pointingElements) CallersList(*pointingElements).Append(pointing);
  }
  if (!second || !seconds || !secondIndexes || seconds->Locate(second)) return;
  seconds->Append(second);
  secondIndexes->Append(index);
}

HRESULT TrevalonServices::SwapINAttributesToNeutral(ZORBaseUnknown* element, const Names& kept,
                                                    const Features& further) {
  if (!element) return ArgumentError();
  return ForEach(ElementAndFurther(element, further), [&](ZORBaseUnknown& feature) {
    const bool isElement = feature.IsEqual(element);
    Names inputs;
    if (Failed(ListInputNames(&feature, isElement ? kept : Names(),
                              isElement ? ZORIFmLocalModifier_var(element) : nullptr, inputs))) {
      return E_FAIL;
    }
    if (!inputs.Size()) return S_OK;
    return TrevalonInternalServices::SwapAttributesNeutralOrIn(&feature, FM_SwapAttribute_mode_Neutral,
                                                               inputs);
  });
}

HRESULT TrevalonServices::RestoreNeutralAttributeToIn(ZORBaseUnknown* element, Features& further) {
  if (!element) return ArgumentError();
  return ForEach(ElementAndFurther(element, further), [](ZORBaseUnknown& feature) {
    return TrevalonInternalServices::RestoreAttributesIn(&feature);
  });
}

HRESULT TrevalonServices::SwappedAttributesCorrupted(ZORBaseUnknown* element, ZORBoolean& corrupted) {
  corrupted = FALSE;
  if (!element) return ArgumentError();
  OwnedList<Names> record;  // null when the element has none
  TrevalonInternalServices::GetSwappedInToNeutralListAttributes(element, record.Receive());
  corrupted = record.Get() ? TRUE : FALSE;
  return S_OK;
}
