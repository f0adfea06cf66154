// A specification that changes other specifications in place; modifiers form chains.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORIFmLocalModifierMngt;
class ZORISpecAttrAccess;

class ZORIFmLocalModifier : public ZORInterface<ZORIFmLocalModifier> {
 public:
  // Gives a new list of the features that this modifier modifies, which the caller deletes. Start with a null
  // pointer: it stays null when nothing is modified.
  virtual HRESULT GetModifiedFeatures(ZORListValZORBaseUnknown_var*& list) = 0;
  // Appends the modified features and, if these are modifiers themselves, all that they modify. A null list
  // is made if there are any; otherwise it stays null, with E_FAIL.
  virtual HRESULT GetAllModifiedFeatures(ZORListValZORBaseUnknown_var*& list) const = 0;
  // Tells whether this modifier modifies the feature or, when that is null, anything at all. With
  // `recursive`, features that it modifies through other modifiers count, too.
  virtual HRESULT IsALocallModifier(ZORBoolean& is, ZORIFmLocalModifierMngt* feature,
                                    ZORBoolean recursive) const = 0;
  // Stops modifying the feature or, when that is null, all features.
  virtual HRESULT UnsetModifiedFeature(ZORIFmLocalModifierMngt* feature) = 0;
  // Gives the last modifier of the chain above this modifier. E_FAIL unless exactly one modifier modifies
  // this modifier.
  virtual HRESULT GetFinalLocalModifier(ZORIFmLocalModifier** final) const = 0;
  // Gives the feature at the root of the chain below this modifier. E_FAIL unless this modifier modifies
  // exactly one feature.
  virtual HRESULT GetRootModifiedFeature(ZORIFmLocalModifierMngt** root) const = 0;
  // Gives the only feature that this modifier modifies, if the feature is a modifier, too; else E_FAIL.
  virtual HRESULT GetPreviousLocalModifier(ZORIFmLocalModifier** previous) const = 0;
  // Gives the only modifier that modifies this modifier. E_FAIL when there is none, or several.
  virtual HRESULT GetNextLocalModifier(ZORIFmLocalModifier** next) const = 0;
  // Makes this modifier modify the feature, and gives the last modifier of the chain, which may be this one.
  // Loops are refused with error 0081, circles of imports with 0015, and features that don't accept this
  // modifier with 0060 or an error of their own.
  virtual HRESULT AppendInLocalModifierChain(ZORIFmLocalModifierMngt* feature,
                                             ZORIFmLocalModifierMngt** result) = 0;
  // Puts this modifier into a chain. Before another modifier `feature`, it takes over all that `feature`
  // modifies, and `feature` then modifies only this modifier. After `feature`, the same happens with the only
  // modifier of `feature`. When there is no such modifier, and for the position inside, this modifier just
  // modifies `feature`. Refuses what AppendInLocalModifierChain refuses. `result` is always null.
  virtual HRESULT InsertInLocalModifierChain(ZORIFmLocalModifierMngt* feature,
                                             ZORMbiPositionForInsertion position,
                                             ZORIFmLocalModifierMngt** result) = 0;
  // Takes this modifier out of its chain: the next modifier takes over what this one modified. This needs
  // exactly one next modifier, and something to take over. Otherwise nothing changes: for the last modifier
  // of a chain, call UnsetModifiedFeature instead. `result` is always null.
  virtual HRESULT RemoveInLocalModifierChain(ZORIFmLocalModifierMngt** result) = 0;
  // Tells whether the attribute with this name holds the modified features.
  virtual HRESULT IsModifiedFeaturesAttribute(const ZORUnicodeString& name, ZORBoolean& is) const = 0;
  // Gives the key of the attribute that holds the modified features; null when the type has none.
  virtual HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrKey** key) const = 0;
  // Applications override this form when their attribute for the modified features isn't named
  // "GoxFeatureTarget".
  virtual HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey** key) const = 0;
};
using ZORIFmLocalModifier_var = ZORHandle<ZORIFmLocalModifier>;
