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
  // The same by keyword, which is the name of the functional type; null: any functional element.
  static HRESULT IsAnElementType(ZORBaseUnknown* element, ZORMbiElementType kind, ZORBoolean& answer,
                                 const ZORUnicodeString* keyword);
  // The nearest ancestor of that type.
  static HRESULT RetrieveFunctionalAggregator(ZORBaseUnknown* element, ZORFmFunctionalType type,
                                              ZORISpecObject** aggregator);

  // --- Results of contributions and boolean operations, in features of their own ---

  static HRESULT FindStartupQORGeomResultOut(ZORIContainer* container, ZORISpecObject** startup);
  static HRESULT FindStartupSolidGeomResultOut(ZORIContainer* container, ZORISpecObject** startup);
  static HRESULT InstanciateQORGeomResultOut(ZORIContainer* container, ZORISpecObject* startup,
                                             ZORBaseUnknown* contribution, ZORISpecObject** resultOut);
  // Nothing is left behind when it fails.
  static HRESULT InstanciateSolidGeomResultOut(ZORIContainer* container, ZORISpecObject* startup,
                                               ZORBaseUnknown* contribution, ZORISpecObject** resultOut);

  // --- Undo: an element whose own attributes didn't change is touched, so that undo records it ---

  // `asInput`: an attribute that must be added becomes an input. S_FALSE for elements that need no touch.
  static HRESULT TouchForUndoRedoTransaction(ZORBaseUnknown* element, ZORBoolean asInput);
  static HRESULT ReadUndoRedoTransactionFlag(ZORBaseUnknown* element, ZORBoolean& flag);
  // Touches the main functional set when something came or went in its root functional set, or a body in one
  // of its specifications. The set is handed out when asked for.
  static HRESULT TouchFuncBodySetForUndoRedoIfNecessary(ZORBaseUnknown* element, ZORBaseUnknown* tool,
                                                        ZORIFunctionalBody** body = nullptr);

  // --- Update ---

  // The feature that is to update the element along with itself. The library neither sets nor asks for one.
  static HRESULT GetAutoUpdateOwner(ZORBaseUnknown* element, ZORISpecObject** owner);
  static HRESULT GetAutoUpdateOwnerAttributeKey(ZORBaseUnknown* element, ZORISpecAttrKey** key,
                                                ZORBoolean create);
  static HRESULT SetAutoUpdateOwner(ZORBaseUnknown* element, ZORISpecObject* owner);
  // The feature that carries the algorithm configuration of an elementary specification.
  static HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown* element, ZORBaseUnknown** feature);
  // Has the part update the root functional set by itself, no longer as input of the main one. Main set and
  // tool are looked up when null.
  static HRESULT ManageNewLinkAttribute(ZORBaseUnknown* functionalSet, ZORBaseUnknown* mainSet,
                                        ZORBaseUnknown* tool);

  // --- Inputs that a specification does without for a while, with its internal generator features ---

  // Makes the named attributes neutral, or inputs. What changed is recorded.
  static HRESULT SwapAttributesNeutralOrIn(ZORBaseUnknown* specification, FM_SwapAttribute_mode mode,
                                           const ZORListValZORUnicodeString& names);
  // Makes inputs again of what is recorded. What isn't there stays recorded; what fails gives E_FAIL.
  static HRESULT RestoreAttributesIn(ZORBaseUnknown* specification);
  // A new list, which the caller deletes; E_FAIL and null without record.
  static HRESULT GetSwappedInToNeutralListAttributes(ZORBaseUnknown* specification,
                                                     ZORListValZORUnicodeString*& names);

  // --- The same as in TrevalonInternalStatusServices ---

  static HRESULT GetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean& impact);
  static HRESULT SetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature, ZORBoolean impact);
  static HRESULT UnsetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature);

  // --- Tools that hold the results of functional bodies ---

  // Whether the tool may receive the functional body of the context, which may be null. With the verdict
  // ToolOfCFS the combining shape is handed out, if asked for.
  static HRESULT ValidateTool(ZORBaseUnknown* context, const ZORUnicodeString& cfsType, ZORBaseUnknown* tool,
                              const ZORFmResultType& type, ZORFmDesignMode mode,
                              ZORIFunctionalPartManagement::ValidateTool& verdict, ZORICFS** cfs);
  // Raises an internal error when several combining shapes point at the tool.
  static HRESULT IsAToolPointedByCFS(ZORBaseUnknown* tool, ZORBoolean& pointed, ZORICFS** cfs);
  // The type of tool that the element's result needs.
  static HRESULT GetToolTypeAggregator(ZORBaseUnknown* element, ZORMbiToolType& type);
  // The tool for the functional body of the element, found from the reference or made, as `creation` allows.
  static HRESULT CreateOrRetrieveFatherTool(ZORBaseUnknown* element, ZORICFS* cfs, ZORFmDesignMode mode,
                                            ZORBaseUnknown* reference, ZORMbiPositionForInsertion position,
                                            const ZORFmResultType& type, const ZORFmCreationMode& creation,
                                            ZORISpecObject** tool, ZORBoolean& created, int& found);
};
