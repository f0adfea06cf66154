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
  // Hands out the functional specification that owns the element. `efs` gets the elementary specification
  // that holds a result to connect, also when the element is a contribution of this result. Set `*efs` to
  // null before the call: for other elements it stays as it is.
  static HRESULT GetFunctionalSpecification(ZORBaseUnknown* element,
                                            ZORIFunctionalSpecification** specification,
                                            ZORIElementaryFunctionalSpecification** efs = nullptr);

  // Appends specifications of that kind; a null list is made with the first one. A part, body or set gives
  // those inside, and so does a user-defined specification, if `search` (bits of ZORFmSearch) asks for that.
  // Any other element gives all specifications of its functional body or, with
  // ZORFmSearch_FuncSpecPointedByContrib, those that the element is or comes from.
  static HRESULT GetAllFunctionalSpecifications(ZORBaseUnknown* element, const ZORFmFuncElemType& type,
                                                ZORListValZORBaseUnknown_var*& specifications,
                                                unsigned int search);
  // Appends the specification of each contribution to the element, in their order.
  static HRESULT GetFuncSpecList(ZORBaseUnknown* element, ZORListValZORISpecObject_var& specifications,
                                 unsigned int search);
  // The specification that holds the body. For a functional body: the one that holds the body with its
  // result.
  static HRESULT GetAggregatingFuncSpec(ZORBaseUnknown* element, ZORIFunctionalSpecification** specification);

  // A global specification is the only one of its kind in a functional body.
  static ZORBoolean IsAGlobalFuncSpec(ZORBaseUnknown* element);
  static ZORBoolean IsADefaultFuncSpec(ZORBaseUnknown* element);
  static HRESULT SameGlobalFuncSpecAlreadyExist(ZORBaseUnknown* context, ZORBaseUnknown* specification,
                                                ZORBoolean& exists);
  // The same global specification in two bodies has equal names.
  static HRESULT GetGlobalFuncSpecIdentifyName(ZORBaseUnknown* specification, ZORUnicodeString& name);
  static HRESULT IsSameGlobalFuncSpec(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  // The fixed place of a global specification under the root functional set; -1 when it has none.
  static HRESULT GetGlobalFuncSpecPositionInSpecTree(ZORBaseUnknown* specification, int& position);
  static HRESULT SortGlobalFuncSpecsByPositionInSpecTree(ZORListValZORBaseUnknown_var& specifications);

  // --- Internal generators: features inside a specification that make its results to connect ---

  // Appends all generators of a specification, or the generator of a single result or contribution.
  // `pointing` gets in parallel the result to connect of each; a null list is made with the first one. The
  // last three lists get the attributes that hold the results of a specification: names, keys and owners.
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

  // --- Whether an element may go under the specification (null: under any), as functional element or as
  // another ---

  static HRESULT IsAValidFuncElemToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                       ZORBoolean& valid);
  static HRESULT IsAValidNotFuncElemToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                          ZORBoolean& valid, const ZORFmFuncElemType& type);
  // These judge two of the kinds that the operation above lets in. S_FALSE when the element is no tool, and
  // for a surface that is checked against a father.
  static HRESULT IsAValidToolToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                   ZORBoolean& valid, const ZORFmFuncElemType& type);
  static HRESULT IsAValidQORGeomToAggregateInFuncSpec(ZORBaseUnknown* element, ZORBaseUnknown* father,
                                                      ZORBoolean& valid, const ZORFmFuncElemType& type);
  // Whether the specification may be moved to that position. It may, except for a global specification that
  // is to go to its own fixed place: then the message says so.
  static HRESULT FuncSpecCanMoveToPosition(int position, int unread, const ZORBaseUnknown_var& specification,
                                           ZORBoolean& canMove, ZORUnicodeString& message);

  // --- Attributes that a specification shows outside, and those that hold its results ---

  // Appends the attributes that a specification or input handle shows to the user. For a specification,
  // `withPointed` adds those of the elements inside it, its elementary specifications and its input handles.
  // `holders` is needed then, and gets in parallel the feature that has each attribute. Without
  // `withPointed`, `holders` may be null, and only gets the specification. For an input handle, `withPointed`
  // changes nothing and `*holders` stays null. `names` gets a new list with the names of all `keys`; it stays
  // null when there are none. S_FALSE for geometry.
  static HRESULT GetExposedAttrKeys(ZORBaseUnknown* element, ZORListValZORISpecAttrKey_var& keys,
                                    ZORBoolean withPointed, ZORListValZORBaseUnknown_var** holders = nullptr,
                                    ZORListValZORUnicodeString** names = nullptr);
  // The shown attribute of that name; with `useNLS`, the name may also be the one that the user reads. Two of
  // one name are an error.
  static HRESULT GetValidExposedAttrKey(ZORBaseUnknown* element, const ZORUnicodeString& name,
                                        ZORISpecAttrAccess** access, ZORISpecAttrKey** key, ZORBoolean useNLS,
                                        ZORBoolean withPointed);
  static HRESULT GetOutShapeAttribute(ZORBaseUnknown* specification, ZORBaseUnknown* frtc,
                                      ZORISpecAttrAccess** access, ZORISpecAttrKey** key);
  // Finds the attribute that holds the specification's result for the operand. When the specification has no
  // result for the operand, or several, the attribute with the combining shape's own result for the operand
  // takes its place. With `onlyOutShape` nothing does, and the answer is S_FALSE. Ask for the attribute, the
  // feature in it, or both key and access.
  static HRESULT GetOutShapeAttributeOrCFEResultOUT(ZORBaseUnknown* specification,
                                                    const ZORUnicodeString& operand, ZORBoolean onlyOutShape,
                                                    ZORBaseUnknown** attribute, ZORISpecObject** feature,
                                                    ZORISpecAttrKey** key, ZORISpecAttrAccess** access);

  // --- Elementary specifications, each with its result to connect ---

  // Makes an elementary specification under a specification, import or elementary import. It is active, and a
  // ghost, if its owner is.
  static HRESULT CreateElementaryFuncSpecAndFRTC(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                                 const ZORUnicodeString& catalog,
                                                 const ZORUnicodeString& startup,
                                                 const ZORUnicodeString& clientId,
                                                 ZORIElementaryFunctionalSpecification** efs);
  static HRESULT RemoveElementaryFuncSpecAndFRTC(ZORBaseUnknown* owner,
                                                 ZORIElementaryFunctionalSpecification* efs);

  // --- Status ---

  // Call it after the element came under the father or was reordered there, and before it leaves. The
  // specifications that it is or holds adapt themselves, and the combining shape makes room. `cfs` and
  // `body`: those around the father, when known. The application's error, or else 0042, names what failed.
  static HRESULT InitAllFuncSpecAfterAggregation(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                 const ZORIFmInit::FMAggregation& kind,
                                                 ZORListValZORBaseUnknown_var* selected,
                                                 unsigned int prepareMode, ZORBaseUnknown* cfs,
                                                 ZORIFunctionalBody* otherBody, ZORIFunctionalBody* body);

  // The same after a paste, a merge of functional bodies, a move of several elements, and when a
  // specification was made into a user-defined feature or from one. `body`: the functional body that they
  // come from, when known.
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

  // Reads the status of an element, bits of ZORFmFRTCStatus. `mode`: bits of ZORFmFuncSpecStatusSearchMode.
  // The lists are optional and appended to, each feature once: what the element modifies, what modifies it,
  // and its elementary specifications. `modifiers` stays as it is without `modified`, unless the mode has
  // Check. With Check, a modifier that isn't allowed is an error.
  static HRESULT GetFuncSpecStatus(ZORBaseUnknown* element, unsigned int& status, unsigned int mode,
                                   ZORListValZORBaseUnknown_var* modified = nullptr,
                                   ZORListValZORBaseUnknown_var* modifiers = nullptr,
                                   ZORListValZORBaseUnknown_var* efs = nullptr);
  // The same. `visited` lists what was looked at, so that a closed chain of modifiers isn't followed for
  // ever.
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
  // These append the specifications of that kind; a null list is made with the first one.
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
