// Functional specifications: which one an element belongs to, and whether it takes part in the solid.
// Updates, moves and imports ask here before they act.
#pragma once

#include "ZORFmFuncElemType.h"
#include "ZORIFmInit.h"
#include "ZORLists.h"

class ZORFMChangePositionInfos;
class ZORIElementaryFunctionalSpecification;
class ZORIFunctionalBody;
class ZORIFunctionalSpecification;
class ZORISpecAttrAccess;

class TrevalonFunctionalSpecificationServices {
 public:
  // Hands out the functional specification that the element is or belongs to. When the element is a result to
  // connect, or the contribution of one, `efs` gets the elementary specification that holds this result. Set
  // `*efs` to null before the call, as it may stay as it is.
  static HRESULT GetFunctionalSpecification(ZORBaseUnknown* element,
                                            ZORIFunctionalSpecification** specification,
                                            ZORIElementaryFunctionalSpecification** efs = nullptr);

  // Appends specifications of this type. A null list is replaced by a new one when there are any. For a part,
  // functional body or set, the specifications inside are listed. For a user-defined specification, none are
  // listed. For any other element, all specifications of its functional body are listed. Bits of ZORFmSearch
  // in `search` ask for other specifications.
  static HRESULT GetAllFunctionalSpecifications(ZORBaseUnknown* element, const ZORFmFuncElemType& type,
                                                ZORListValZORBaseUnknown_var*& specifications,
                                                unsigned int search);
  // For each contribution to the element, appends the specification that the contribution belongs to.
  static HRESULT GetFuncSpecList(ZORBaseUnknown* element, ZORListValZORISpecObject_var& specifications,
                                 unsigned int search);
  // The specification that holds a body. `element` is this body, or the functional body whose result lies in
  // it.
  static HRESULT GetAggregatingFuncSpec(ZORBaseUnknown* element, ZORIFunctionalSpecification** specification);

  // A global specification is the only one of its kind in a functional body.
  static ZORBoolean IsAGlobalFuncSpec(ZORBaseUnknown* element);
  static ZORBoolean IsADefaultFuncSpec(ZORBaseUnknown* element);
  static HRESULT SameGlobalFuncSpecAlreadyExist(ZORBaseUnknown* context, ZORBaseUnknown* specification,
                                                ZORBoolean& exists);
  // In different functional bodies, global specifications with the same name correspond to each other.
  static HRESULT GetGlobalFuncSpecIdentifyName(ZORBaseUnknown* specification, ZORUnicodeString& name);
  static HRESULT IsSameGlobalFuncSpec(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  // The fixed place of a global specification under the root functional set; -1 when it has none.
  static HRESULT GetGlobalFuncSpecPositionInSpecTree(ZORBaseUnknown* specification, int& position);
  static HRESULT SortGlobalFuncSpecsByPositionInSpecTree(ZORListValZORBaseUnknown_var& specifications);

  // --- Internal generators: features inside a specification that make its results to connect ---

  // Appends all generators of a specification, or the generator of a single result or contribution.
  // `pointing` gets in parallel the result to connect that each generator makes. A null list is replaced by a
  // new one when there are any. For a specification, `names` gets the operands of its results, `keys` the
  // attributes that hold them, and `owners` the features with these attributes.
  static HRESULT GetAllInternalGeneratorFeature(ZORBaseUnknown* element,
                                                ZORListValZORBaseUnknown_var& generators,
                                                ZORListValZORBaseUnknown_var** pointing = nullptr,
                                                ZORListValZORUnicodeString* names = nullptr,
                                                ZORListValZORISpecAttrKey_var* keys = nullptr,
                                                ZORListValZORBaseUnknown_var* owners = nullptr);
  static HRESULT IsInternalGeneratorFeature(ZORBaseUnknown* specification, ZORBaseUnknown* feature,
                                            ZORBoolean& isGenerator);
  // Appends, for each result to connect, the feature that names its faces.
  static HRESULT GetCreatingScopeFeatures(ZORBaseUnknown* specification,
                                          ZORListValZORBaseUnknown_var& features);

  // --- Whether an element may lie under a specification. The first operation is for functional elements, the
  // second for other elements. `father` is the specification; null means no particular one ---

  static HRESULT IsAValidFuncElemToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                       ZORBoolean& valid);
  static HRESULT IsAValidNotFuncElemToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                          ZORBoolean& valid, const ZORFmFuncElemType& type);
  // The operation above asks these two, the first about tools, the second about surfaces and wires. Read
  // `valid` also after S_FALSE, which can come with a yes or a no.
  static HRESULT IsAValidToolToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                   ZORBoolean& valid, const ZORFmFuncElemType& type);
  static HRESULT IsAValidQORGeomToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                      ZORBoolean& valid, const ZORFmFuncElemType& type);
  // Whether the specification may be moved to that position. It may, except for a global specification that
  // is to go to its own fixed place: then the message says so.
  static HRESULT FuncSpecCanMoveToPosition(int position, int unread, const ZORBaseUnknown_var& specification,
                                           ZORBoolean& canMove, ZORUnicodeString& message);

  // --- Attributes that a specification shows outside, and those that hold its results ---

  // Appends the attributes that the element shows to the user. `names` gets a new list with the names of all
  // `keys`; it stays null when there are none. Which attributes these are:
  // - Specification: its own. `holders` may be null, and only gets the specification.
  // - Specification, with `withPointed`: also those of its elementary specifications, input handles and inner
  //   elements. `holders` is needed, and gets in parallel the feature that has each attribute.
  // - Input handle: its own. `withPointed` changes nothing, and `*holders` stays null.
  // - Geometry: none, and the answer is S_FALSE.
  static HRESULT GetExposedAttrKeys(ZORBaseUnknown* element, ZORListValZORISpecAttrKey_var& keys,
                                    ZORBoolean withPointed, ZORListValZORBaseUnknown_var** holders = nullptr,
                                    ZORListValZORUnicodeString** names = nullptr);
  // Finds the attribute with this name among those that the specification shows. With `useNLS`, the name may
  // also be the one that the user reads. It is an error when two attributes have the name.
  static HRESULT GetValidExposedAttrKey(ZORBaseUnknown* element, const ZORUnicodeString& name,
                                        ZORISpecAttrAccess** access, ZORISpecAttrKey** key, ZORBoolean useNLS,
                                        ZORBoolean withPointed);
  static HRESULT GetOutShapeAttribute(ZORBaseUnknown* specification, ZORBaseUnknown* frtc,
                                      ZORISpecAttrAccess** access, ZORISpecAttrKey** key);
  // Finds the attribute that holds the specification's result for the operand. When the specification has no
  // such result, or several, the attribute with the combining shape's own result for the operand is looked
  // for instead; with `onlyOutShape`, nothing is found then. At least one output must be given: `attribute`,
  // `feature`, or `key` together with `access`.
  static HRESULT GetOutShapeAttributeOrCFEResultOUT(ZORBaseUnknown* specification,
                                                    const ZORUnicodeString& operand, ZORBoolean onlyOutShape,
                                                    ZORBaseUnknown** attribute, ZORISpecObject** feature,
                                                    ZORISpecAttrKey** key, ZORISpecAttrAccess** access);

  // --- Elementary specifications, each with its result to connect ---

  // Makes an elementary specification under a specification or import. It is active if its owner is, and a
  // ghost if its owner is one.
  static HRESULT CreateElementaryFuncSpecAndFRTC(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                                 const ZORUnicodeString& catalog,
                                                 const ZORUnicodeString& startup,
                                                 const ZORUnicodeString& clientId,
                                                 ZORIElementaryFunctionalSpecification** efs);
  static HRESULT RemoveElementaryFuncSpecAndFRTC(ZORBaseUnknown* owner,
                                                 ZORIElementaryFunctionalSpecification* efs);

  // --- After moves, copies and other edits ---

  // Call it after the element came under the father, was reordered there or was removed, and before it moves
  // to another father. The element adapts itself if it is a specification, else the specifications in it do.
  // The combining shape may prepare itself for new ones. `cfs` and `body`: the combining shape and functional
  // body around the father, when known. `otherBody`: the functional body that the element comes from.
  static HRESULT InitAllFuncSpecAfterAggregation(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                 const ZORIFmInit::FMAggregation& kind,
                                                 ZORListValZORBaseUnknown_var* selected,
                                                 unsigned int prepareMode, ZORBaseUnknown* cfs,
                                                 ZORIFunctionalBody* otherBody, ZORIFunctionalBody* body);

  // These let specifications adapt themselves after a paste, a merge of functional bodies, a move of several
  // elements, and when a template or an instance of one was made. `body`: the functional body that the
  // element comes from, when known.
  static HRESULT InitAllFuncSpecAfterCopyPaste(ZORBaseUnknown* element, const ZORIFmInit::FMCopyPaste& kind,
                                               unsigned int prepareMode, ZORBaseUnknown* cfs,
                                               ZORIFunctionalBody* body);
  static HRESULT InitAllFuncSpecAfterMerge(ZORBaseUnknown* element, const ZORIFmInit::FMMerge& kind,
                                           unsigned int prepareMode, ZORBaseUnknown* cfs,
                                           ZORIFunctionalBody* body);
  static HRESULT InitAllFuncSpecAfterMultiSelChangePosition(ZORBaseUnknown* element,
                                                            const ZORFMChangePositionInfos& infos,
                                                            ZORIFmInit::FMMoveContext context,
                                                            ZORIFunctionalBody* body,
                                                            unsigned int prepareMode);
  // `prepareMode` isn't read here.
  static HRESULT InitAllFuncSpecAfterUDFCreation(ZORBaseUnknown* element,
                                                 const ZORIFmInit::FMUdfFuncSpecType& type,
                                                 unsigned int prepareMode, ZORBaseUnknown* cfs,
                                                 ZORIFunctionalBody* body);

  // --- Status ---

  // Reads the status of an element, bits of ZORFmFRTCStatus. `mode`: bits of ZORFmFuncSpecStatusSearchMode.
  // The lists are optional and appended to, each feature once: what the element modifies, what modifies it,
  // and its elementary specifications. When `modified` is null, `modifiers` isn't filled either, unless the
  // mode has Check. With Check, it is an error when a modifier of the element isn't allowed.
  static HRESULT GetFuncSpecStatus(ZORBaseUnknown* element, unsigned int& status, unsigned int mode,
                                   ZORListValZORBaseUnknown_var* modified = nullptr,
                                   ZORListValZORBaseUnknown_var* modifiers = nullptr,
                                   ZORListValZORBaseUnknown_var* efs = nullptr);
  // Does the work of GetFuncSpecStatus. `visited` lists the elements that were looked at, so that a closed
  // chain of modifiers isn't followed for ever.
  static HRESULT GetFuncSpecStatus0(ZORBaseUnknown* element, unsigned int& status, unsigned int mode,
                                    ZORListValZORBaseUnknown_var* modified,
                                    ZORListValZORBaseUnknown_var* modifiers,
                                    ZORListValZORBaseUnknown_var* efs, ZORListValZORBaseUnknown_var& visited);
  static HRESULT GetEFSStatus(ZORBaseUnknown* efs, unsigned int& status);

  // Whether the modifier lists the element among the features that it modifies, wherever the two lie. S_FALSE
  // when the modifier modifies nothing.
  static HRESULT IsModifiedBy(ZORBaseUnknown* element, ZORBaseUnknown* modifier, ZORBoolean& isModified);
  // Follows the chain of modifiers from the element, and hands out what the tree shows at its end. Where
  // several modify the same feature, the first of them is followed. E_FAIL when nothing modifies the element.
  static HRESULT GetVisibleFinalModifier(ZORBaseUnknown* element, ZORISpecObject** modifier);

 private:
  // Three functions below append specifications of the given type to `specifications`. A null list is
  // replaced by a new one when there are any.
  static HRESULT GetAllFunctionalSpecifications(const ZORListValZORBaseUnknown_var& candidates,
                                                const ZORFmFuncElemType& type,
                                                ZORListValZORBaseUnknown_var*& specifications,
                                                unsigned int search);
  // The specifications behind an element that feeds a combining shape, belongs to it, or is its result.
  static HRESULT GetContributingSpecifications(ZORBaseUnknown* element, const ZORFmFuncElemType& type,
                                               ZORListValZORBaseUnknown_var*& specifications,
                                               unsigned int search);
  static HRESULT AppendInListIfValidFuncElem(ZORBaseUnknown* element, const ZORFmFuncElemType& type,
                                             ZORListValZORBaseUnknown_var*& specifications,
                                             unsigned int search);
  static int SortGlobalFuncSpecsByPositionInSpecTreeCallback(ZORBaseUnknown_var* first,
                                                             ZORBaseUnknown_var* second);
};
