// Lets an element adapt itself after an edit. Imports answer it, and whatever application element wants to.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalBody;

class ZORIFmInit : public ZORInterface<ZORIFmInit> {
 public:
  // How an element joined (1 to 4) or left (5 to 8) its father. 1 to 4 may take the part as father of their
  // automatic name; 2 to 4 pass colours on with the switch FM_TREATEMENT_COLOR_DRAG_AND_DROP.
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
  enum FMCopyPaste { FMCopyPaste_Standard = 1, FMCopyPaste_Tessaplex = 2 };  // 2: free features of a template
  enum FMMerge { FMMerge_InitOnly = 0, FMMerge_Prepare = 1 };                // 1 also prepares the body
  enum FMMoveContext { FMMoveContext_SameFuncBody = 0, FMMoveContext_OtherFuncBody = 1 };
  enum FMUdfFuncSpecType { FMUdfFuncSpecType_Template = 1, FMUdfFuncSpecType_Instance = 2 };

  // Last step of making an element; a failure fails its creation.
  virtual HRESULT InitAfterInstanciate() = 0;
  // Unsets the links that leave the functional body. With several selected it does nothing, with one
  // it acts when that is this feature, without it always acts.
  virtual HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind,
                                       ZORListValZORISpecObject_var* selected) = 0;
  virtual HRESULT InitAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) = 0;
  // The same after a move of several; acts when the first list holds this feature.
  virtual HRESULT InitAfterMultiSelChangePosition(ZORListValZORISpecObject_var* selected,
                                                  ZORListValZORISpecObject_var* refused,
                                                  ZORListValZORISpecObject_var* blockingModified,
                                                  ZORListValZORISpecObject_var* blockingModifiers,
                                                  FMMoveContext context) = 0;
  // After a merge of functional bodies, which nobody does here; dressups also lose what belongs to another
  // combining shape.
  virtual HRESULT InitAfterMerge(const FMMerge& kind) = 0;
  virtual HRESULT InitAfterCopyPaste(const FMCopyPaste& kind) = 0;
  // A specification that this one points to has moved. Default S_OK.
  virtual HRESULT InitAfterChangeFuncBodyOfPointedFuncSpec(ZORBaseUnknown* moved,
                                                           const ZORListValZORISpecAttrKey_var& keys,
                                                           const ZORListValZORBaseUnknown_var& pointed,
                                                           ZORIFunctionalBody* otherBody,
                                                           ZORIFunctionalBody* body) = 0;
  // Global specifications were made: `globals` lists them without this one, and is never empty. Default S_OK.
  // The application that made them calls it, by ZORECFSAdpt::InitFuncSpecsImpactedByGlobalFeatures.
  virtual HRESULT InitAfterGlobalFuncSpecsCreation(ZORListValZORISpecObject_var* globals) = 0;
  // Called before the host removes the child. Default S_FALSE.
  virtual HRESULT InitAfterRemoveChild(const ZORBaseUnknown_var& child, int forCloseContext) = 0;
  // An import subscribes to its source's deletion and modification, and ends that. Default E_NOTIMPL.
  virtual HRESULT InitInternalContext(const ZORUnicodeString& name) = 0;
  virtual HRESULT RazInternalContext(const ZORUnicodeString& name) = 0;
  // A user-defined feature was made; a template keeps the modified features.
  virtual HRESULT InitAfterUDFCreation(const FMUdfFuncSpecType& kind) = 0;
  // Parameters of a user-defined feature have changed; the last three may be null. Default S_OK.
  virtual HRESULT InitAfterUDFParameterChange(ZORBaseUnknown* udf, ZORBaseUnknown* modified,
                                              ZORListValZORBaseUnknown_var* modifiers,
                                              ZORListValZORBaseUnknown_var* handled) = 0;
  // Drops the feature's UI data. For undo and redo, but nobody calls it here.
  virtual HRESULT InitForUndoRedoTransaction() = 0;
};

using ZORIFmInit_var = ZORHandle<ZORIFmInit>;
