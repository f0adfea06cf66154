// Functional results: the features that show what functional bodies make, and the tools that hold them. Where
// an element has several combining shapes, the name of one's startup chooses.
#pragma once

#include "ZORFmCreationMode.h"
#include "ZORFmResultType.h"
#include "ZORLists.h"
#include "ZORMbiToolType.h"

class ZORICFS;
class ZORIFunctionalBody;

class TrevalonFunctionalResultServices {
 public:
  static HRESULT GetFunctionalResult(ZORBaseUnknown* element, ZORISpecObject** result,
                                     const ZORUnicodeString& cfsName);
  // Both see to the tool that receives the result as well. Catalog and startup may be null: a solid result. A
  // main functional set is its own result: S_OK without new feature.
  static HRESULT CreateFunctionalResult(ZORICFS* cfs, ZORUnicodeString* catalog, ZORUnicodeString* startup,
                                        ZORISpecObject** result);
  static HRESULT CreateOrRetrieveFunctionalResult(ZORICFS* cfs, ZORUnicodeString* catalog,
                                                  ZORUnicodeString* startup, ZORISpecObject** result);
  // The kind of result that the element's functional body wants.
  static HRESULT GetResultType(ZORBaseUnknown* element, ZORFmResultType& type,
                               const ZORUnicodeString& cfsName);
  // The kind of tool that holds the element's result.
  static HRESULT GetFuncResultFatherToolType(ZORBaseUnknown* element, ZORMbiToolType& type);
  static HRESULT IsAFunctionalResult(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // The tool that holds the result. A new one is placed by the target.
  static HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                         const ZORFmCreationMode& mode, ZORBoolean& created,
                                                         const ZORUnicodeString& cfsName,
                                                         ZORBaseUnknown* target);

  // --- Update ---

  // Appends the results of the body that answer the interface; a null list is made. The caller releases each
  // entry and deletes the list.
  static HRESULT GetAllFunctionalResults(ZORIFunctionalBody* body, ZORListPtrZORBaseUnknown** results,
                                         const IID& iid);
  // Results and sub results that a functional body, or one specification, still lacks. `mode`: bits of
  // ZORFmManageFuncResultMode.
  static HRESULT GenerateAllFunctionalResults(ZORBaseUnknown* element, const unsigned int& mode);
  // Updates the combining shape first. The flag is only cleared: the code tells the outcome.
  static HRESULT UpdateFunctionalResult(ZORBaseUnknown* element, ZORBoolean& unused);
};
