// Services on functional elements that only the library itself uses.
#pragma once

#include "FM_SwapAttribute_mode.h"
#include "ZORFmCreationMode.h"
#include "ZORFmDesignMode.h"
#include "ZORFmFunctionalType.h"
#include "ZORFmResultType.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORLists.h"
#include "ZORMbiElementType.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORMbiToolType.h"

class ZORICFS;
class ZORIContainer;
class ZORIFunctionalBody;
class ZORISpecAttrKey;

class TrevalonInternalServices {
 public:
  // --- Kinds of elements ---

  static HRESULT IsAFunctional(ZORBaseUnknown* element, ZORFmFunctionalType type, ZORBoolean& answer);
  // Whether the element is of the functional type that `keyword` names; null means "AllFunctionalElement".
  // E_FAIL for an unknown keyword, S_FALSE when `kind` asks for anything but functional elements.
  static HRESULT IsAnElementType(ZORBaseUnknown* element, ZORMbiElementType kind, ZORBoolean& answer,
                                 const ZORUnicodeString* keyword);
  // The nearest ancestor of this functional type.
  static HRESULT RetrieveFunctionalAggregator(ZORBaseUnknown* element, ZORFmFunctionalType type,
                                              ZORISpecObject** aggregator);

  // --- Results of contributions and boolean operations, in features of their own ---

  static HRESULT FindStartupQORGeomResultOut(ZORIContainer* container, ZORISpecObject** startup);
  static HRESULT FindStartupSolidGeomResultOut(ZORIContainer* container, ZORISpecObject** startup);
  static HRESULT InstanciateQORGeomResultOut(ZORIContainer* container, ZORISpecObject* startup,
                                             ZORBaseUnknown* contribution, ZORISpecObject** resultOut);
  // Makes the feature for the contribution's result. It is removed again when the contribution can't take it.
  static HRESULT InstanciateSolidGeomResultOut(ZORIContainer* container, ZORISpecObject* startup,
                                               ZORBaseUnknown* contribution, ZORISpecObject** resultOut);

  // --- Undo: an element whose own attributes didn't change is touched, so that undo records it ---

  // Touches the attribute "_ModifiedForUndo". If it must be added first, `asInput` makes it an input. S_FALSE
  // for elements that need no touch or can't get the attribute, E_FAIL for functional bodies that are no main
  // set with result.
  static HRESULT TouchForUndoRedoTransaction(ZORBaseUnknown* element, ZORBoolean asInput);
  static HRESULT ReadUndoRedoTransactionFlag(ZORBaseUnknown* element, ZORBoolean& flag);
  // Called when `tool`, which may be any child, comes to `element`, leaves it or is reordered there. Touches
  // the main functional set if `element` is its root set, or if `element` is one of its specifications and
  // `tool` a solid body. `body`, which may be null, gets the main set that was touched.
  static HRESULT TouchFuncBodySetForUndoRedoIfNecessary(ZORBaseUnknown* element, ZORBaseUnknown* tool,
                                                        ZORIFunctionalBody** body = nullptr);

  // --- Update ---

  // The feature that updates the element along with itself. The library neither sets nor uses one.
  static HRESULT GetAutoUpdateOwner(ZORBaseUnknown* element, ZORISpecObject** owner);
  static HRESULT GetAutoUpdateOwnerAttributeKey(ZORBaseUnknown* element, ZORISpecAttrKey** key,
                                                ZORBoolean create);
  static HRESULT SetAutoUpdateOwner(ZORBaseUnknown* element, ZORISpecObject* owner);
  // The feature that carries the algorithm configuration of the element: the element itself, or its
  // specification.
  static HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown* element, ZORBaseUnknown** feature);
  // Lets the part update the root functional set, and makes the main set's link to that set neutral. Main set
  // and tool are looked up when null.
  static HRESULT ManageNewLinkAttribute(ZORBaseUnknown* functionalSet, ZORBaseUnknown* mainSet,
                                        ZORBaseUnknown* tool);

  // --- Inputs that a specification and its internal generator features do without for a while ---

  // Makes the named attributes neutral, or inputs. The specification keeps a record of those that changed.
  static HRESULT SwapAttributesNeutralOrIn(ZORBaseUnknown* specification, FM_SwapAttribute_mode mode,
                                           const ZORListValZORUnicodeString& names);
  // Makes the recorded attributes inputs again. Attributes that can't be found stay in the record.
  // E_FAIL when an attribute can't be changed: then the whole record stays.
  static HRESULT RestoreAttributesIn(ZORBaseUnknown* specification);
  // Hands out the record as a new list, which the caller deletes. Deletes the list that `names` held before.
  // E_FAIL and null when there is no record.
  static HRESULT GetSwappedInToNeutralListAttributes(ZORBaseUnknown* specification,
                                                     ZORListValZORUnicodeString*& names);

  // --- What a conditional report has last decided: TRUE when the feature had to be built again ---

  static HRESULT GetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean& impact);
  static HRESULT SetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean impact);
  static HRESULT UnsetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature);

  // --- Tools that hold the results of functional bodies ---

  // Tells whether the tool may receive the functional body of `context`, which may be null. `cfs`, which may
  // be null, gets the combining shape that the tool belongs to already.
  static HRESULT ValidateTool(ZORBaseUnknown* context, const ZORUnicodeString& cfsType, ZORBaseUnknown* tool,
                              const ZORFmResultType& type, ZORFmDesignMode mode,
                              ZORIFunctionalPartManagement::ValidateTool& verdict, ZORICFS** cfs);
  // Whether a combining shape points at the tool. For a geometrical set the answer is no, as it may hold the
  // results of several shapes. Raises an internal error when several combining shapes point at a body.
  static HRESULT IsAToolPointedByCFS(ZORBaseUnknown* tool, ZORBoolean& pointed, ZORICFS** cfs);
  // For a functional body or a specification, also an elementary one, the type of the tool that holds the
  // body's result. For a combining shape, the type of tool that its result needs. S_FALSE for other elements.
  static HRESULT GetToolTypeAggregator(ZORBaseUnknown* element, ZORMbiToolType& type);
  // Finds a tool for the functional body of the element, or makes one, as `creation` allows. When a
  // geometrical set was refused and a set around it is taken, `found` gets the position of the refused set in
  // the outer one; else -1.
  static HRESULT CreateOrRetrieveFatherTool(ZORBaseUnknown* element, ZORICFS* cfs, ZORFmDesignMode mode,
                                            ZORBaseUnknown* reference, ZORMbiPositionForInsertion position,
                                            const ZORFmResultType& type, const ZORFmCreationMode& creation,
                                            ZORISpecObject** tool, ZORBoolean& created, int& found);
};
