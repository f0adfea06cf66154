// A specification that changes other specifications in place; modifiers form chains.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORIFmLocalModifierMngt;
class ZORISpecAttrAccess;

class ZORIFmLocalModifier : public ZORInterface<ZORIFmLocalModifier> {
 public:
  // A new list, deleted by the caller. The pointer stays as it was when nothing is modified: start from
  // null.
  virtual HRESULT GetModifiedFeatures(ZORListValZORBaseUnknown_var*& list) = 0;
  // Appends the modified features and what these modify in turn; makes the list when null. E_FAIL when
  // there are none.
  virtual HRESULT GetAllModifiedFeatures(ZORListValZORBaseUnknown_var*& list) const = 0;
  // Whether this one modifies that feature, or anything when null. Recursive also looks down the chain. S_OK.
  virtual HRESULT IsALocallModifier(ZORBoolean& is, ZORIFmLocalModifierMngt* feature,
                                    ZORBoolean recursive) const = 0;
  // Stops modifying that feature, or all when null.
  virtual HRESULT UnsetModifiedFeature(ZORIFmLocalModifierMngt* feature) = 0;
  // Last modifier above this one; E_FAIL without exactly one that modifies it.
  virtual HRESULT GetFinalLocalModifier(ZORIFmLocalModifier** final) const = 0;
  // First feature of the chain; E_FAIL without exactly one modified feature.
  virtual HRESULT GetRootModifiedFeature(ZORIFmLocalModifierMngt** root) const = 0;
  // The only feature that this one modifies, when that is a modifier too; else E_FAIL.
  virtual HRESULT GetPreviousLocalModifier(ZORIFmLocalModifier** previous) const = 0;
  // The only modifier of this one; E_FAIL with none or several.
  virtual HRESULT GetNextLocalModifier(ZORIFmLocalModifier** next) const = 0;
  // Makes this modifier modify the feature, and gives the last modifier of the chain: itself, when nothing
  // modifies it. Loops are refused with error 0081, unwilling features with 0060.
  virtual HRESULT AppendInLocalModifierChain(ZORIFmLocalModifierMngt* feature,
                                             ZORIFmLocalModifierMngt** result) = 0;
  // Puts this one into the chain before, after or on the feature; same refusals; result null.
  virtual HRESULT InsertInLocalModifierChain(ZORIFmLocalModifierMngt* feature,
                                             ZORMbiPositionForInsertion position,
                                             ZORIFmLocalModifierMngt** result) = 0;
  // Takes this modifier out and lets the next one modify what it modified; result null. Without next modifier
  // it stays: use UnsetModifiedFeature.
  virtual HRESULT RemoveInLocalModifierChain(ZORIFmLocalModifierMngt** result) = 0;
  // Whether that attribute holds the modified features.
  virtual HRESULT IsModifiedFeaturesAttribute(const ZORUnicodeString& name, ZORBoolean& is) const = 0;
  // Key of that attribute; null when the type has none.
  virtual HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrKey** key) const = 0;
  // The form to override; default "GoxFeatureTarget".
  virtual HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey** key) const = 0;
};
using ZORIFmLocalModifier_var = ZORHandle<ZORIFmLocalModifier>;
