// Functional results and sub results, as the library itself asks for them.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORICFS;
class ZORIFunctionalSubResult;

class TrevalonFunctionalResultInternalServices {
 public:
  // Whether the object is a functional result of the result type; E_FAIL for one without combining shape.
  static HRESULT IsAFunctionalResult(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // Under that tool, and linked to the combining shape. Catalog and startup may be null: a solid result.
  static HRESULT CreateFuncResult(ZORICFS* cfs, ZORISpecObject* tool, ZORUnicodeString* catalog,
                                  ZORUnicodeString* startup, ZORISpecObject** result);
  // S_FALSE when it is none.
  static HRESULT IsAFunctionalSubResult(ZORBaseUnknown* object, ZORBoolean& answer,
                                        const ZORFmResultType& type);

  // --- Sub results of a combining shape or functional specification (the owner) ---

  // Placed by the reference, and registered. Catalog and startup may be null: those that the owner tells.
  static HRESULT CreateFunctionalSubResult(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                           ZORBaseUnknown* reference, ZORMbiPositionForInsertion position,
                                           ZORIFunctionalSubResult** result, const ZORUnicodeString* catalog,
                                           const ZORUnicodeString* startup);
  // S_FALSE when the owner lists it already.
  static HRESULT RegisterInSubResultList(ZORBaseUnknown* owner, ZORBaseUnknown* result,
                                         ZORISpecObject* fatherTool);
  // Appended; S_FALSE without any.
  static HRESULT GetListOfFunctionalSubResults(ZORBaseUnknown* owner, ZORListValZORBaseUnknown_var& results);
  static HRESULT GetListOfFunctionalSubResults(ZORBaseUnknown* owner,
                                               const ZORListValZORUnicodeString& operands,
                                               ZORListValZORBaseUnknown_var& results);
  // Key of the attribute that links a sub result to its operand, with a reference; may be null.
  static ZORISpecAttrKey* GetFunctionalSubResultOperandNameKey(ZORBaseUnknown* result);
  static HRESULT ManageFunctionalSubResultOperandName(ZORIFunctionalSubResult* result,
                                                      const ZORUnicodeString& operand);
  static HRESULT ManageSubResultLink(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                     ZORIFunctionalSubResult* result, const ZORISpecAttrKey* key);

 private:
  // Both set up the display; a result must have one, a sub result may.
  static HRESULT CreateVisu(ZORBaseUnknown* result);
  static HRESULT DefineBagRepType(ZORBaseUnknown* result, ZORBaseUnknown* owner);
};
