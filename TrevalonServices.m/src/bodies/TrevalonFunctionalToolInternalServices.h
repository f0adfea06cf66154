// The tools of the part, bodies and geometrical sets, that hold the results of functional bodies: which kind
// a result needs, a new one at the right place, and what may go where. An element's combining shape decides
// about hybrid design; its name may be given where the element has several.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORMbiToolType.h"

class ZORIBasicTool;
class ZORIContainer;

class TrevalonFunctionalToolInternalServices {
 public:
  // New tool for a result of the element. The target places one for surfaces; one for a solid goes to the
  // part or, with the position Inside, into a target that is a specification. The current feature of the part
  // stays as it was, unless the tool is to become current.
  static HRESULT CreateFunctionalTool(ZORBaseUnknown* element, ZORBaseUnknown* reference,
                                      const ZORFmResultType& type, ZORISpecObject** tool,
                                      ZORBoolean makeCurrent, ZORBaseUnknown* target,
                                      ZORMbiPositionForInsertion position, const ZORUnicodeString& cfsName);
  // The kind of tool for a result; `wanted` none: for the element's own. S_FALSE when the combining shape
  // alone decided.
  static HRESULT GetValidToolType(ZORBaseUnknown* element, ZORBaseUnknown* reference, ZORFmResultType wanted,
                                  ZORFmResultType& type, ZORMbiToolType& toolType,
                                  const ZORUnicodeString& cfsName);
  static HRESULT GetToolTypeFatherAuthorizedByCFS(ZORBaseUnknown* reference, const ZORUnicodeString& cfsName,
                                                  ZORFmResultType type, ZORMbiToolType& toolType);
  // Whether the kinds of their tools let the element go under the target. `checkLinearity` changes nothing:
  // surfaces may stand in any order.
  static HRESULT IsACompatibleToolType(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                       ZORBoolean& compatible, const ZORBoolean& checkLinearity);
  // Whether an import of the source may go under the target. Bodies of the old form hold no sets, but take
  // what comes from one.
  static HRESULT IsACompatibleToolTypeForImport(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                                ZORBoolean& compatible);
  // Whether the tool is of the kind that tool type and result type ask for.
  static HRESULT IsAFunctionalTool(ZORMbiToolType toolType, ZORFmResultType type, ZORBaseUnknown* tool,
                                   ZORBoolean& answer);

 private:
  static HRESULT CreateFunctionalTool_NewTree(ZORBaseUnknown* element, ZORBaseUnknown* reference,
                                              const ZORFmResultType& type, ZORISpecObject** tool,
                                              ZORBoolean makeCurrent, ZORBaseUnknown* target,
                                              ZORMbiPositionForInsertion position,
                                              const ZORUnicodeString& cfsName);
  static HRESULT CreateSurfacicTool(ZORIContainer* container, ZORISpecObject* part, ZORMbiToolType type,
                                    ZORBaseUnknown* target, ZORMbiPositionForInsertion position,
                                    ZORISpecObject** tool);
  static HRESULT CreateSolidTool(ZORIContainer* container, ZORISpecObject* part, ZORMbiToolType type,
                                 ZORBaseUnknown* target, ZORMbiPositionForInsertion position,
                                 ZORISpecObject** tool);
  // A new geometrical set goes outside of functional bodies: the tool that holds the target's, with that body
  // and its position there. Where there is none, the father is the tool that the target is, or lies in.
  static HRESULT GetValidDestinationForGS(ZORBaseUnknown* target, ZORISpecObject** father,
                                          ZORIBasicTool** tool, int& position);
};
