// Functional specifications: services that only the library itself uses.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORCallbackMethod;
class ZORISpecAttrKey;
class ZORNotification;

class TrevalonFunctionalSpecificationInternalServices {
 public:
  // Whether the object is a functional specification of the result type. Every specification is of the types
  // Any and WithoutResult. Those right under a functional body of the old form are of the type
  // FunctionalBody.
  static HRESULT IsAFunctionalSpecification(ZORBaseUnknown* object, ZORBoolean& isSpec,
                                            const ZORFmResultType& type);

  // --- Functional elements that a specification holds inside, as an import holds its pieces ---

  // Hands out the elements inside in a new list. Start with a null pointer: it stays null, with S_FALSE, when
  // there are none.
  static HRESULT GetListOfInternalFunctionalElements(ZORBaseUnknown* specification,
                                                     ZORListValZORBaseUnknown_var*& list);
  // Hands out what a user-defined specification is made of; for any other, the elements inside.
  static HRESULT GetListOfFunctionalSubElements(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var*& list);
  // `element`: a specification, an elementary one, or a set that is no functional body.
  static HRESULT AppendInternalFunctionalElement(ZORBaseUnknown* element, ZORBaseUnknown* specification);
  static HRESULT RemoveInternalFunctionalElement(ZORBaseUnknown* element, ZORBaseUnknown* specification);
  // Whether a specification or a user-defined feature holds the element inside. A no comes with S_OK or
  // S_FALSE.
  static HRESULT IsAnInternalFunctionalElement(ZORBaseUnknown* element, ZORBoolean& isInternal);
  static HRESULT GetListOfInternalFunctionalElementsAttributeKey(ZORBaseUnknown* specification,
                                                                 ZORISpecAttrKey** key, ZORBoolean create);
  // With `toIn`, the specification depends on the elements inside; without `toIn`, it doesn't.
  static HRESULT SwapQualityListOfInternalFunctionalElementsAttribute(ZORBaseUnknown* specification,
                                                                      ZORBoolean toIn);

  // --- New, switched and moved specifications. `method` is called when the activity parameter changes ---

  static HRESULT InitFuncSpecAfterInstanciate(ZORBaseUnknown* specification, ZORBoolean withAlgoConfig,
                                              const ZORCallbackMethod& method);
  // Makes the specification active. Then the specification follows its activity parameter, unless its type
  // switches the activity itself.
  static HRESULT InitActivityFuncSpec(ZORBaseUnknown* specification, const ZORCallbackMethod& method);
  static HRESULT AddActivitySubscription(ZORBaseUnknown* specification, const ZORCallbackMethod& method);
  // Call this from `method`, with the arguments that `method` gets. The specification then reacts to being
  // switched on or off by its activity parameter.
  static HRESULT RespondingToChangeActivity(const char* event, void* publisher, ZORNotification* notification,
                                            void* subscriberData, int callback);
  // When the new father is a main functional set with a result, hands out its root functional set instead.
  // S_FALSE for other fathers, and when the root set lacks the attribute `newAttribute`.
  static HRESULT ManageBeforeFuncSpecChangeFather(ZORBaseUnknown* specification,
                                                  const ZORUnicodeString& attribute,
                                                  ZORBaseUnknown* newFather,
                                                  const ZORUnicodeString& newAttribute,
                                                  ZORISpecObject** father, ZORUnicodeString& fatherAttribute);
};
