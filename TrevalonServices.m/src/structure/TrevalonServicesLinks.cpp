// Links of a specification: features that it keeps inside, inputs that it does without for a while, and lists
// of links with what is known about each.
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

Attribute InternalFeaturesOf(ZORBaseUnknown* specification) {
  const ZORISpecAttrAccess_var access(specification);
  const Attribute inside(access,
                         access ? TrevalonKeysServices::GetKey_FuncSpec_InternalFeatures(access) : nullptr);
  return inside && access->HasAttribute(inside.key) ? inside : Attribute();
}

Features WithFurther(ZORBaseUnknown* element, const Features& further) {
  Features all;
  if (!further.Locate(element)) all.Append(element);
  all.Append(further);
  return all;
}

// A modifier goes on depending on what it modifies, and on what can't be modified.
bool StaysInput(const ZORIFmLocalModifier_var& modifier, ZORBaseUnknown* pointed) {
  const ZORIFmLocalModifierMngt_var modifiable(pointed);
  ZORBoolean modifies = FALSE;
  return !modifiable || Failed(modifier->IsALocallModifier(modifies, modifiable, FALSE)) || modifies;
}

// The names of the attributes by which the feature points at its inputs, but for those to keep.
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
  const Attribute inside = InternalFeaturesOf(specification);
  return inside ? inside.access->SetSpecObject(inside.key, feature) : E_FAIL;
}

HRESULT TrevalonServices::RemoveLinkWithInternalFeature(ZORBaseUnknown* specification,
                                                        ZORISpecObject* feature) {
  if (!specification || !feature) return ArgumentError();
  const Attribute inside = InternalFeaturesOf(specification);
  if (!inside) return E_FAIL;
  inside.access->RemoveSpecObject(inside.key, feature);
  return S_OK;
}

HRESULT TrevalonServices::GetAllInternalFeatures(ZORBaseUnknown* specification, Features** features) {
  if (!specification || !features) return ArgumentError();
  *features = nullptr;
  const Attribute inside = InternalFeaturesOf(specification);
  if (inside) inside.access->GetListSpecObject(inside.key, nullptr, *features);
  return *features ? S_OK : E_FAIL;
}

void TrevalonServices::AddLinkStatusInList(ZORBaseUnknown* element, ZORBaseUnknown* pointing,
                                           const ZORUnicodeString& name, int& nameCounter,
                                           ZORBaseUnknown* second, Features*& elements,
                                           const unsigned int& status, Names* names,
                                           ZORRawCollint* nameNumbers, Features** pointingElements,
                                           ZORRawCollint* statuses, Features* seconds,
                                           ZORRawCollint* secondIndexes) {
  Features& all = CallersList(elements);
  int index = all.Locate(element);
  if (!index) {
    all.Append(element);
    index = all.Size();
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
  return ForEach(WithFurther(element, further), [&](ZORBaseUnknown& feature) {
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
  return ForEach(WithFurther(element, further), [](ZORBaseUnknown& feature) {
    return TrevalonInternalServices::RestoreAttributesIn(&feature);
  });
}

HRESULT TrevalonServices::SwappedAttributesCorrupted(ZORBaseUnknown* element, ZORBoolean& corrupted) {
  corrupted = FALSE;
  if (!element) return ArgumentError();
  OwnedList<Names> record;  // E_FAIL without one
  TrevalonInternalServices::GetSwappedInToNeutralListAttributes(element, record.Receive());
  corrupted = record.Get() ? TRUE : FALSE;
  return S_OK;
}
