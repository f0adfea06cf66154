// How functional elements adapt themselves after edits. By default each attribute lets go of functional
// elements outside the element's body, so that the designer or the next update connects it anew. Applications
// derive from ZOREFmInitFuncSpecAdpt, or from the class for the kind of element that they have, and register
// theirs for ZORIFmInit. To reconnect a link instead, override ForceReconnectAttribute... of that edit.
#pragma once

#include "ZORIFmInit.h"

class ZORIMfBRep;

class ZOREFmInitAdpt : public ZORIFmInit {
 public:
  HRESULT InitAfterInstanciate() override;
  HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind,
                               ZORListValZORISpecObject_var* selected) override;
  HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) override;
  HRESULT InitAfterMultiSelChangePosition(ZORListValZORISpecObject_var* selected,
                                          ZORListValZORISpecObject_var* refused,
                                          ZORListValZORISpecObject_var* blockingModified,
                                          ZORListValZORISpecObject_var* blockingModifiers,
                                          FMMoveContext context) override;
  HRESULT InitAfterMerge(const FMMerge& kind) override;
  HRESULT InitAfterCopyPaste(const FMCopyPaste& kind) override;
  HRESULT InitAfterChangeFuncBodyOfPointedFuncSpec(ZORBaseUnknown* moved,
                                                   const ZORListValZORISpecAttrKey_var& keys,
                                                   const ZORListValZORBaseUnknown_var& pointed,
                                                   ZORIFunctionalBody* otherBody,
                                                   ZORIFunctionalBody* body) override;
  HRESULT InitAfterGlobalFuncSpecsCreation(ZORListValZORISpecObject_var* globals) override;
  HRESULT InitAfterRemoveChild(const ZORBaseUnknown_var& child, int forCloseContext) override;
  HRESULT InitInternalContext(const ZORUnicodeString& name) override;
  HRESULT RazInternalContext(const ZORUnicodeString& name) override;
  HRESULT InitAfterUDFCreation(const FMUdfFuncSpecType& kind) override;
  HRESULT InitAfterUDFParameterChange(ZORBaseUnknown* udf, ZORBaseUnknown* modified,
                                      ZORListValZORBaseUnknown_var* modifiers,
                                      ZORListValZORBaseUnknown_var* handled) override;
  HRESULT InitForUndoRedoTransaction() override;

  // These do what each edit asks of the element. They are only called when the edit concerns it.
  virtual HRESULT ManageAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind);
  virtual HRESULT ManageAfterMerge(const FMMerge& kind);
  virtual HRESULT ManageAfterCopyPaste(const FMCopyPaste& kind);
  virtual HRESULT ManageAfterMultiSelChangePosition(ZORListValZORISpecObject_var* selected,
                                                    ZORListValZORISpecObject_var* refused,
                                                    ZORListValZORISpecObject_var* blockingModified,
                                                    ZORListValZORISpecObject_var* blockingModifiers,
                                                    FMMoveContext context);
  virtual HRESULT ManageAfterRemoveChild(const ZORBaseUnknown_var& child, int forCloseContext);
  virtual HRESULT ManageAfterUDFCreation(const FMUdfFuncSpecType& kind);
  virtual HRESULT ManageAfterUDFParameterChange(ZORBaseUnknown* udf, ZORBaseUnknown* modified,
                                                ZORListValZORBaseUnknown_var* modifiers,
                                                ZORListValZORBaseUnknown_var* handled);

  // Called for each link that leaves `functionalBody`: `pointed` lies in `pointedBody`, if in any.
  virtual HRESULT ForceReconnectAttributeAfterAggregation(ZORBaseUnknown* functionalBody,
                                                          ZORBaseUnknown* pointed,
                                                          const ZORUnicodeString& attribute,
                                                          ZORBaseUnknown* pointedBody,
                                                          const FMAggregation& kind);
  virtual HRESULT ForceReconnectAttributeAfterMerge(ZORBaseUnknown* functionalBody, ZORBaseUnknown* pointed,
                                                    const ZORUnicodeString& attribute,
                                                    ZORBaseUnknown* pointedBody, const FMMerge& kind);
  virtual HRESULT ForceReconnectAttributeAfterCopyPaste(ZORBaseUnknown* functionalBody,
                                                        ZORBaseUnknown* pointed,
                                                        const ZORUnicodeString& attribute,
                                                        ZORBaseUnknown* pointedBody, const FMCopyPaste& kind);
  virtual HRESULT ForceReconnectAttributeAfterMultiSelChangePosition(
      ZORBaseUnknown* functionalBody, ZORBaseUnknown* pointed, const ZORUnicodeString& attribute,
      ZORBaseUnknown* pointedBody, ZORListValZORISpecObject_var* selected,
      ZORListValZORISpecObject_var* refused, ZORListValZORISpecObject_var* blockingModified,
      ZORListValZORISpecObject_var* blockingModifiers, FMMoveContext context);
  // A template keeps its links to the features that it modifies. Here the body may be null.
  virtual HRESULT ForceReconnectAttributeAfterUDFCreation(ZORBaseUnknown* functionalBody,
                                                          ZORBaseUnknown* pointed,
                                                          const ZORUnicodeString& attribute,
                                                          ZORBaseUnknown* pointedBody,
                                                          const FMUdfFuncSpecType& kind);

  // Empties the attribute; a list only loses `pointed`, when that is given. S_FALSE when it is empty already.
  HRESULT UnsetAttribute(const ZORUnicodeString& name, ZORBaseUnknown* pointed = nullptr);
  // Removes the links from the BRep to the element's results to connect.
  HRESULT UnsetBRep(ZORIMfBRep* brep, ZORBaseUnknown* element);
};
