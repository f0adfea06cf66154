// Functional results: the features that show what functional bodies make, and the tools that hold them. When
// an element has several combining shapes, `cfsName` names the type of the one that is meant.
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
  // CreateFunctionalResult makes the functional result, CreateOrRetrieveFunctionalResult only if it is
  // missing. The tool that holds it is made as well, if necessary. Catalog and startup may be null: then the
  // result is a solid. E_FAIL when nothing contributes to a new result. A main functional set with result is
  // its own result: CreateFunctionalResult then gives S_OK and null, the other operation gives the set.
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
  // Finds or makes the tool that holds the result. The target decides where a new tool for surfaces goes; a
  // new tool for a solid goes right under the part.
  static HRESULT CreateOrRetrieveFatherToolForFuncResult(ZORBaseUnknown* element, ZORISpecObject** tool,
                                                         const ZORFmCreationMode& mode, ZORBoolean& created,
                                                         const ZORUnicodeString& cfsName,
                                                         ZORBaseUnknown* target);

  // --- Update ---

  // Appends the results of the body that answer the interface; a null list is made. The caller releases each
  // entry and deletes the list.
  static HRESULT GetAllFunctionalResults(ZORIFunctionalBody* body, ZORListPtrZORBaseUnknown** results,
                                         const IID& iid);
  // Makes the results that a functional body still lacks, and calls ManageSubResult for the sub results that
  // it has. `mode` tells what to do, by bits of ZORFmManageFuncResultMode. The element can also be a
  // specification, if `mode` only asks for the sub results of specifications.
  static HRESULT GenerateAllFunctionalResults(ZORBaseUnknown* element, const unsigned int& mode);
  // Updates the combining shape of the element, then its result, unless the result is up to date. Only the
  // returned code tells the outcome; `unused` is always FALSE.
  static HRESULT UpdateFunctionalResult(ZORBaseUnknown* element, ZORBoolean& unused);
};
