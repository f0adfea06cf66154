// The tools of the part, bodies and geometrical sets, that hold the results of functional bodies: which kind
// a result needs, a new one at the right place, and what may go where. The kind also depends on the type of
// the combining shape. `cfsName` names this type when the element has several combining shapes, or none yet;
// else it may be empty.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORMbiToolType.h"

class ZORIBasicTool;
class ZORIContainer;

class TrevalonFunctionalToolInternalServices {
 public:
  // Makes a tool for a result of the element. The target decides where a tool for surfaces goes. A tool for a
  // solid goes to the part or, with the position Inside, into a target that is a specification. For a body of
  // the old form, any tool goes to the part. The current feature changes only with `makeCurrent`.
  static HRESULT CreateFunctionalTool(ZORBaseUnknown* element, ZORBaseUnknown* reference,
                                      const ZORFmResultType& type, ZORISpecObject** tool,
                                      ZORBoolean makeCurrent, ZORBaseUnknown* target,
                                      ZORMbiPositionForInsertion position, const ZORUnicodeString& cfsName);
  // The kind of tool for a result of the type `wanted`; None stands for the element's own result type.
  // S_FALSE for an element that is no functional set: then the combining shape alone decides.
  static HRESULT GetValidToolType(ZORBaseUnknown* element, ZORBaseUnknown* reference, ZORFmResultType wanted,
                                  ZORFmResultType& type, ZORMbiToolType& toolType,
                                  const ZORUnicodeString& cfsName);
  static HRESULT GetToolTypeFatherAuthorizedByCFS(ZORBaseUnknown* reference, const ZORUnicodeString& cfsName,
                                                  ZORFmResultType type, ZORMbiToolType& toolType);
  // Whether the element can go under the target, as far as the kinds of their tools decide. `checkLinearity`
  // changes nothing: surfaces may stand in any order.
  static HRESULT IsACompatibleToolType(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                       ZORBoolean& compatible, const ZORBoolean& checkLinearity);
  // Whether an import of the source may go under the target, as far as the kinds of their tools decide.
  // Bodies without result and those of the old form accept imports from any kind of tool.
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
  // Finds the place of a new geometrical set. If the target is a functional body, or lies in one, the place
  // is beside the outermost body: `father` gets this body, `tool` the tool around it, `position` the body's
  // place there. For any other target, `father` gets the tool that the target is, or lies in, and `tool`
  // stays null. E_FAIL when there is no such tool.
  static HRESULT GetValidDestinationForGS(ZORBaseUnknown* target, ZORISpecObject** father,
                                          ZORIBasicTool** tool, int& position);
};
