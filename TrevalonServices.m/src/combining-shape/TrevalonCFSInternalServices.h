// Services on combining shapes that only the library itself uses. A new combining shape is made from the
// startup of its type (its reference). Its functional body lists it. A combining shape with
// result also knows the tool that holds this result.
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
  // --- New combining shapes. A failure leaves nothing in the document ---

  // Makes the combining shape of a functional body, and finds or makes the tool of its result. A main
  // functional set has its combining shape already, which is only prepared. S_FALSE leaves a warning as last
  // error.
  static HRESULT InitializeCFS(ZORBaseUnknown* body, ZORBaseUnknown* reference, ZORBaseUnknown* fatherTool);
  static HRESULT InitializeCFS(ZORBaseUnknown* body, const ZORUnicodeString& catalog,
                               const ZORUnicodeString& type, const ZORUnicodeString& clientId,
                               ZORBaseUnknown* fatherTool);
  // Makes a combining shape of the type that the reference has or needs; without reference, of the given
  // type. The new combining shape isn't linked with anything yet, nor prepared.
  static HRESULT CreateCFS(ZORBaseUnknown* element, ZORIContainer* container, ZORBaseUnknown* reference,
                           ZORUnicodeString* catalog, ZORUnicodeString* type, ZORUnicodeString* clientId,
                           ZORICFS** cfs);
  // Makes a combining shape, links it with its functional body (`element`) and the tool, and calls its
  // PrepareFunctionalBody with `otherBody`: the functional body of the combining shape that serves as model,
  // or null.
  static HRESULT CreateCFS(ZORBaseUnknown* element, const ZORICFSReference_var& reference,
                           const ZORIFunctionalBody_var& otherBody, const ZORISpecObject_var& tool,
                           const ZORIContainer_var& container, int version);

  // Finds the reference of a type. An empty catalog or client id stands for the type's own.
  static HRESULT FindCFSReference(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                                  const ZORUnicodeString& clientId, ZORIContainer* container,
                                  ZORICFSReference_var& reference, int& version);
  // Finds the reference that fits the element; without element, the reference of the default type. When the
  // element is a combining shape, `body` gets its functional body.
  static HRESULT FindCFSReference(ZORBaseUnknown* element, ZORIContainer* container,
                                  ZORICFSReference_var& reference, ZORIFunctionalBody_var& body,
                                  int& version);
  static HRESULT InstanciateAndLinkCFS(ZORBaseUnknown* body, ZORIContainer* container,
                                       ZORICFSReference* reference, ZORISpecObject* tool, int version,
                                       ZORICFS** cfs);
  static HRESULT InstanciateCFS(ZORIContainer* container, ZORICFSReference* reference, int version,
                                ZORICFS** cfs);
  static HRESULT LinkFuncBodyWithCFS(ZORBaseUnknown* body, ZORICFS* cfs);
  // Links a combining shape with the tool of its result. For any other element, links all combining shapes
  // that it has.
  static HRESULT LinkCFSWithTool(ZORBaseUnknown* element, ZORBaseUnknown* tool);
  static HRESULT UnlinkCFSWithTool(ZORBaseUnknown* element);
  // The newest version of the element's type of combining shape. Error 0006 when the element has a newer one.
  static HRESULT ValidCFSVersion(ZORBaseUnknown* element, int& version);

  // --- Features of a combining shape ---

  // Puts a shape into the tree, and a solid also into the chain of shapes. The reference is either the place
  // that the shape goes into, such as a combining shape, or its neighbour there.
  static HRESULT InsertInCFSView(ZORBaseUnknown* feature, ZORBaseUnknown* reference);
  // Call AppendSpecCompletedInCFS after an element was appended to a combining shape, and
  // RemoveSpecCompletedInCFS after an element was removed from it.
  static HRESULT AppendSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                          ZORISpecObject* feature, const ZORIFmInit::FMAggregation& kind);
  static HRESULT RemoveSpecCompletedInCFS(ZORBaseUnknown* cfs, ZORBaseUnknown* element,
                                          const ZORIFmInit::FMAggregation& kind);

  // --- Colours of the operands, stored as texts ---

  // Hands out the stored texts as a new list, which the caller deletes. E_FAIL when there are none.
  static HRESULT GetListOfColorsForOperands(ZORBaseUnknown* cfs, ZORListValZORUnicodeString*& texts);
  // Fills `colors`, which must be empty. The caller deletes the colours.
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
