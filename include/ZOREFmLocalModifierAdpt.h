// A specification that modifies others of its functional body in place. Applications derive from it for their
// modifier types. The modified features are held in a list attribute of the modifier, "GoxFeatureTarget"
// unless the class names another one.
#pragma once

#include "ZORIFmLocalModifier.h"

class ZOREFmLocalModifierAdpt : public ZORIFmLocalModifier {
 public:
  HRESULT GetModifiedFeatures(ZORListValZORBaseUnknown_var*& list) override;
  HRESULT GetAllModifiedFeatures(ZORListValZORBaseUnknown_var*& list) const override;
  HRESULT IsALocallModifier(ZORBoolean& is, ZORIFmLocalModifierMngt* feature,
                            ZORBoolean recursive) const override;
  HRESULT UnsetModifiedFeature(ZORIFmLocalModifierMngt* feature) override;
  HRESULT GetFinalLocalModifier(ZORIFmLocalModifier** final) const override;
  HRESULT GetRootModifiedFeature(ZORIFmLocalModifierMngt** root) const override;
  HRESULT GetPreviousLocalModifier(ZORIFmLocalModifier** previous) const override;
  HRESULT GetNextLocalModifier(ZORIFmLocalModifier** next) const override;
  HRESULT AppendInLocalModifierChain(ZORIFmLocalModifierMngt* feature,
                                     ZORIFmLocalModifierMngt** result) override;
  HRESULT InsertInLocalModifierChain(ZORIFmLocalModifierMngt* feature, ZORMbiPositionForInsertion position,
                                     ZORIFmLocalModifierMngt** result) override;
  HRESULT RemoveInLocalModifierChain(ZORIFmLocalModifierMngt** result) override;
  HRESULT IsModifiedFeaturesAttribute(const ZORUnicodeString& name, ZORBoolean& is) const override;
  HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrKey** key) const override;
  HRESULT GetModifiedFeaturesAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey** key) const override;
  // The list attribute for the modified elementary specifications; by default there is none, E_NOTIMPL.
  virtual HRESULT GetModifiedEFSListAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey** key) const;
};
