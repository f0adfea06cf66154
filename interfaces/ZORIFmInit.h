// Lets an element adapt itself after an edit, such as a move or a paste. Imports answer this interface, and
// those elements of applications that need it.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalBody;

class ZORIFmInit : public ZORInterface<ZORIFmInit> {
 public:
  // How an element came to its father (1 to 4) or left it (5 to 8).
  enum FMAggregation {
    FMAggregation_None = 0,
    FMAggregation_Append = 1,               // inserted or pasted
    FMAggregation_AppendOtherFather = 2,    // moved here, same functional body
    FMAggregation_AppendOtherFuncBody = 3,  // moved here from another functional body
    FMAggregation_AppendInCFS = 4,          // inserted in a combining shape
    FMAggregation_Remove = 5,               // removed
    FMAggregation_RemoveOtherFather = 6,    // moved away, same functional body
    FMAggregation_RemoveOtherFuncBody = 7,  // moved away to another functional body
    FMAggregation_RemoveInCFS = 8,          // removed from a combining shape
    FMAggregation_Modify = 9,               // reordered in the same father
  };
  // Whether a feature was pasted, or is a free feature that a template has given (Tessaplex).
  enum FMCopyPaste { FMCopyPaste_Standard = 1, FMCopyPaste_Tessaplex = 2 };
  // Whether a merge also prepares the functional body.
  enum FMMerge { FMMerge_InitOnly = 0, FMMerge_Prepare = 1 };
  enum FMMoveContext { FMMoveContext_SameFuncBody = 0, FMMoveContext_OtherFuncBody = 1 };
  enum FMUdfFuncSpecType { FMUdfFuncSpecType_Template = 1, FMUdfFuncSpecType_Instance = 2 };

  // Called as the last step when an element is made. When it fails, the element isn't made.
  virtual HRESULT InitAfterInstanciate() = 0;
  // Called when the element comes to a father, leaves it or is reordered. After an insertion, and after a
  // move from another functional body, removes the element's links to features outside its body. When
  // `selected` has several elements, nothing is done yet: InitAfterMultiSelChangePosition follows. When it
  // has a single one, only that element acts.
  virtual HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind,
                                       ZORListValZORISpecObject_var* selected) = 0;
  virtual HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) = 0;
  // Removes the links to features outside the body after several elements have moved to another body, if
  // `selected` holds this element.
  virtual HRESULT InitAfterMultiSelChangePosition(ZORListValZORISpecObject_var* selected,
                                                  ZORListValZORISpecObject_var* refused,
                                                  ZORListValZORISpecObject_var* blockingModified,
                                                  ZORListValZORISpecObject_var* blockingModifiers,
                                                  FMMoveContext context) = 0;
  // Removes the links to features outside the body after functional bodies were merged; dressups also lose
  // what belongs to another combining shape. Called by the applications that merge the bodies, never by the
  // library.
  virtual HRESULT InitAfterMerge(const FMMerge& kind) = 0;
  // Removes the links to features outside the body after a paste.
  virtual HRESULT InitAfterCopyPaste(const FMCopyPaste& kind) = 0;
  // Called after a specification that this element points to has moved to another body. Does nothing by
  // default.
  virtual HRESULT InitAfterChangeFuncBodyOfPointedFuncSpec(ZORBaseUnknown* moved,
                                                           const ZORListValZORISpecAttrKey_var& keys,
                                                           const ZORListValZORBaseUnknown_var& pointed,
                                                           ZORIFunctionalBody* otherBody,
                                                           ZORIFunctionalBody* body) = 0;
  // Called after global specifications were made; `globals` lists all of them except this element. The
  // application that makes global specifications must call
  // ZORECFSAdpt::InitFuncSpecsImpactedByGlobalFeatures, which calls this operation. Does nothing by default.
  virtual HRESULT InitAfterGlobalFuncSpecsCreation(ZORListValZORISpecObject_var* globals) = 0;
  // Called before the host removes a child. By default it does nothing, and returns S_FALSE.
  virtual HRESULT InitAfterRemoveChild(const ZORBaseUnknown_var& child, int forCloseContext) = 0;
  // Lets an import listen for changes and for the deletion of its source. RazInternalContext ends that. The
  // default is E_NOTIMPL.
  virtual HRESULT InitInternalContext(const ZORUnicodeString& name) = 0;
  virtual HRESULT RazInternalContext(const ZORUnicodeString& name) = 0;
  // Removes the links to features outside the body after a user-defined feature was made. A template keeps
  // its links to the features that it modifies.
  virtual HRESULT InitAfterUDFCreation(const FMUdfFuncSpecType& kind) = 0;
  // Called after parameters of a user-defined feature have changed. The last three may be null. Does nothing
  // by default.
  virtual HRESULT InitAfterUDFParameterChange(ZORBaseUnknown* udf, ZORBaseUnknown* modified,
                                              ZORListValZORBaseUnknown_var* modifiers,
                                              ZORListValZORBaseUnknown_var* handled) = 0;
  // Drops what user interfaces keep about the feature, for undo and redo. The library doesn't call it.
  virtual HRESULT InitForUndoRedoTransaction() = 0;
};

using ZORIFmInit_var = ZORHandle<ZORIFmInit>;
