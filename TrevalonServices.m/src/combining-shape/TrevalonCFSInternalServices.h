// Combining shapes, as the library itself makes, links and fills them. A new one is instantiated from the
// startup of its type (its reference), listed by its functional body, and knows the tool that holds the
// result.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"

class ZORFmBehaviorColor;
using ZORListPtrZORFmBehaviorColor = ZORListPtr<ZORFmBehaviorColor>;
class ZORICFS;
class ZORICFSReference;
using ZORICFSReference_var = ZORHandle<ZORICFSReference>;
class ZORIContainer;
using ZORIContainer_var = ZORHandle<ZORIContainer>;
class ZORIFunctionalBody;
using ZORIFunctionalBody_var = ZORHandle<ZORIFunctionalBody>;

class TrevalonCFSInternalServices {
 public:
  // --- New combining shapes. What fails leaves nothing in the document ---

  // Makes the combining shape of a functional body, and finds or makes the tool of its result. A main
  // functional set has its combining shape already: that one only makes itself ready. S_FALSE leaves a
  // warning as last error.
  static HRESULT InitializeCFS(ZORBaseUnknown* body, ZORBaseUnknown* reference, ZORBaseUnknown* fatherTool);
  static HRESULT InitializeCFS(ZORBaseUnknown* body, const ZORUnicodeString& catalog,
                               const ZORUnicodeString& type, const ZORUnicodeString& clientId,
                               ZORBaseUnknown* fatherTool);
  // Makes a combining shape like that of the reference, or of the type. It is neither linked nor ready.
  static HRESULT CreateCFS(ZORBaseUnknown* element, ZORIContainer* container, ZORBaseUnknown* reference,
                           ZORUnicodeString* catalog, ZORUnicodeString* type, ZORUnicodeString* clientId,
                           ZORICFS** cfs);
  // Makes a combining shape that is linked with its functional body, the element, and ready for what comes
  // from the other body.
  static HRESULT CreateCFS(ZORBaseUnknown* element, const ZORICFSReference_var& reference,
                           const ZORIFunctionalBody_var& otherBody, const ZORISpecObject_var& tool,
                           const ZORIContainer_var& container, int version);

  // The reference of a type. Empty catalog and client id take those of the type.
  static HRESULT FindCFSReference(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                  const ZORUnicodeString& clientId, ZORIContainer* container,
                                  ZORICFSReference_var& reference, int& version);
  // The reference that fits the element; without element, that of the default type. When it comes from a
  // combining shape, `body` is the functional body of that.
  static HRESULT FindCFSReference(ZORBaseUnknown* element, ZORIContainer* container,
                                  ZORICFSReference_var& reference, ZORIFunctionalBody_var& body,
                                  int& version);
  static HRESULT InstanciateAndLinkCFS(ZORBaseUnknown* body, ZORIContainer* container,
                                       ZORICFSReference* reference, ZORISpecObject* tool, int version,
                                       ZORICFS** cfs);
  static HRESULT InstanciateCFS(ZORIContainer* container, ZORICFSReference* reference, int version,
                                ZORICFS** cfs);
  static HRESULT LinkFuncBodyWithCFS(ZORBaseUnknown* body, ZORICFS* cfs);
  // An element that is no combining shape stands for all of its own.
  static HRESULT LinkCFSWithTool(ZORBaseUnknown* element, ZORBaseUnknown* tool);
  static HRESULT UnlinkCFSWithTool(ZORBaseUnknown* element);
  // The newest version; error 0006 when the element's combining shape is newer.
  static HRESULT ValidCFSVersion(ZORBaseUnknown* element, int& version);

  // --- Features of a combining shape ---

  // Puts a shape into the chain of shapes, beside the reference.
  static HRESULT InsertInCFSView(ZORBaseUnknown* feature, ZORBaseUnknown* reference);
  // To be called once a feature was appended to a combining shape, or removed.
  static HRESULT AppendSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                          ZORISpecObject* feature, const ZORIFmInit::FMAggregation& kind);
  static HRESULT RemoveSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                          const ZORIFmInit::FMAggregation& kind);

  // --- Colours of the operands, stored as texts ---

  // E_FAIL when none were ever stored. The caller deletes the list.
  static HRESULT GetListOfColorsForOperands(ZORBaseUnknown* cfs, ZORListValZORUnicodeString*& texts);
  // Fills an empty list, which owns the colours.
  static HRESULT GetListOfColorsForOperands(ZORBaseUnknown* cfs, ZORListPtrZORFmBehaviorColor& colors);
  static HRESULT SetListOfColorsForOperands(ZORBaseUnknown* cfs, const ZORListPtrZORFmBehaviorColor& colors);
  static HRESULT SetListOfColorsForOperands(ZORBaseUnknown* cfs, const ZORListValZORUnicodeString& texts);

 private:
  static HRESULT FindStartupCFS(ZORIContainer* container, const ZORUnicodeString& catalog,
                                const ZORUnicodeString& type, const ZORUnicodeString& clientId,
                                ZORICFSReference_var& reference);
  static HRESULT GetInsertionContext(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                     ZORISpecObject** father, ZORISpecObject** previous,
                                     ZORISpecObject** next, int& position);
  static HRESULT PlugFeatures(ZORBaseUnknown* feature, ZORISpecObject* previous, ZORISpecObject* next);
  static HRESULT AggregateFeature(ZORBaseUnknown* feature, ZORISpecObject* father, ZORISpecObject* previous,
                                  ZORISpecObject* next, int position);
};
