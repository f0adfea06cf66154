// How functional elements adapt themselves after edits. By default an element loses its links to other
// functional bodies, to their results, and to the specifications and sets in them. It keeps the links that
// its type allows. Applications derive a class from ZOREFmInitFuncSpecAdpt, or from the adapter for another
// kind of element, and register it for ZORIFmInit. To reconnect a link instead of losing it, override the
// ForceReconnectAttribute... that is named after the edit.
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

  // Each of these adapts the element to the edit that its name tells. ManageAfterRemoveChild is called before
  // the child is removed.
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

  // Called for links that may not stay, as they lead out of `functionalBody`. `pointedBody` is the functional
  // body of `pointed`, or null.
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
  // A template keeps its links to the features that it modifies. For a template, `functionalBody` is the set
  // of templates that holds it, or null.
  virtual HRESULT ForceReconnectAttributeAfterUDFCreation(ZORBaseUnknown* functionalBody,
                                                          ZORBaseUnknown* pointed,
                                                          const ZORUnicodeString& attribute,
                                                          ZORBaseUnknown* pointedBody,
                                                          const FMUdfFuncSpecType& kind);

  // Empties the attribute. When `pointed` is given, a list only loses this feature, unless the list takes its
  // value from another attribute. S_FALSE when the attribute is empty already.
  HRESULT UnsetAttribute(const ZORUnicodeString& name, ZORBaseUnknown* pointed = nullptr);
  // Removes the links from the BRep to the element's results to connect.
  HRESULT UnsetBRep(ZORIMfBRep* brep, ZORBaseUnknown* element);
};
