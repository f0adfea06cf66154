// Lets an element adapt itself after an edit, such as a move or a paste. Imports answer this interface, and
// those elements of applications that need it.
//
// After most edits, ZOREFmInitFuncSpecAdpt removes the element's links to other functional bodies, to their
// results, and to specifications and sets in them. Links that the type of the element allows stay.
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
  // How a feature was copied. Standard: it was pasted. Tessaplex: it comes from a template, whose content was
  // copied without a feature around it.
  enum FMCopyPaste { FMCopyPaste_Standard = 1, FMCopyPaste_Tessaplex = 2 };
  // Whether the combining shape also prepares itself for the merged specifications.
  enum FMMerge { FMMerge_InitOnly = 0, FMMerge_Prepare = 1 };
  enum FMMoveContext { FMMoveContext_SameFuncBody = 0, FMMoveContext_OtherFuncBody = 1 };
  enum FMUdfFuncSpecType { FMUdfFuncSpecType_Template = 1, FMUdfFuncSpecType_Instance = 2 };

  // Called when an element is made. Mostly, a failure keeps the element from being made.
  virtual HRESULT InitAfterInstanciate() = 0;
  // Called when the element is inserted, moved or reordered. After an insertion, and after a move from
  // another functional body, removes the element's links to other functional bodies. When `selected` has
  // several elements, InitAfterMultiSelChangePosition does that instead.
  virtual HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind,
                                       ZORListValZORISpecObject_var* selected) = 0;
  virtual HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) = 0;
  // Called after several selected elements have moved. If they came from another functional body, and this
  // element is among them, removes its links to functional bodies other than its new one.
  virtual HRESULT InitAfterMultiSelChangePosition(ZORListValZORISpecObject_var* selected,
                                                  ZORListValZORISpecObject_var* refused,
                                                  ZORListValZORISpecObject_var* blockingModified,
                                                  ZORListValZORISpecObject_var* blockingModifiers,
                                                  FMMoveContext context) = 0;
  // Removes the element's links to other functional bodies after a merge of functional bodies; dressups also
  // lose what belongs to another combining shape. The application that merges bodies must call
  // TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterMerge, which calls this operation.
  virtual HRESULT InitAfterMerge(const FMMerge& kind) = 0;
  // Removes the element's links to other functional bodies after a paste. Isn't called when a whole
  // functional body is pasted.
  virtual HRESULT InitAfterCopyPaste(const FMCopyPaste& kind) = 0;
  // Called after a specification was inserted or moved, if this element points at it from another functional
  // body. Does nothing by default.
  virtual HRESULT InitAfterChangeFuncBodyOfPointedFuncSpec(ZORBaseUnknown* moved,
                                                           const ZORListValZORISpecAttrKey_var& keys,
                                                           const ZORListValZORBaseUnknown_var& pointed,
                                                           ZORIFunctionalBody* otherBody,
                                                           ZORIFunctionalBody* body) = 0;
  // Called after global specifications were made; `globals` lists all of them except this element. The
  // application that makes global specifications must call
  // ZORECFSAdpt::InitFuncSpecsImpactedByGlobalFeatures, which calls this operation. Does nothing by default.
  virtual HRESULT InitAfterGlobalFuncSpecsCreation(ZORListValZORISpecObject_var* globals) = 0;
  // Called before the host removes a child of this specification. By default it does nothing, and
  // returns S_FALSE.
  virtual HRESULT InitAfterRemoveChild(const ZORBaseUnknown_var& child, int forCloseContext) = 0;
  // InitInternalContext lets an import hear when its source changes or is deleted, and RazInternalContext
  // ends this. Both work only while the source can be reached. The default of both is E_NOTIMPL.
  virtual HRESULT InitInternalContext(const ZORUnicodeString& name) = 0;
  virtual HRESULT RazInternalContext(const ZORUnicodeString& name) = 0;
  // Removes the element's links to other functional bodies after a user-defined feature was made. A template
  // keeps its links to the features that it modifies.
  virtual HRESULT InitAfterUDFCreation(const FMUdfFuncSpecType& kind) = 0;
  // Called after a change inside a user-defined feature. The application that makes the change must call
  // TrevalonUDFServices::ManageUdfFuncSpecForParamChange, which calls this operation. The last three
  // arguments may be null. Does nothing by default.
  virtual HRESULT InitAfterUDFParameterChange(ZORBaseUnknown* udf, ZORBaseUnknown* modified,
                                              ZORListValZORBaseUnknown_var* modifiers,
                                              ZORListValZORBaseUnknown_var* handled) = 0;
  // Drops what user interfaces keep about the feature, for undo and redo. The library doesn't call it.
  virtual HRESULT InitForUndoRedoTransaction() = 0;
};

using ZORIFmInit_var = ZORHandle<ZORIFmInit>;
