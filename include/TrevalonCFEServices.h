// Elements of combining shapes (CFE). Each element holds the contributions to one operand. Elements lie in
// the combining shape or, as internal ones, in the functional specification that owns them.
//
// Combining shapes and their elements may hold boolean operations, which combine other elements: together
// they make the tree of elements.
#pragma once

#include "ZORFmCFEType.h"
#include "ZORLists.h"

class ZORError;
class ZORICFS;
class ZORIContainer;
class ZORIFunctionalSpecification;

class TrevalonCFEServices {
 public:
  // --- Elements and their operands ---

  // Whether the object is an element. With `checkMembership`, the combining shape `cfs` (null: any) must have
  // this element for one of its operands: internal elements don't count. An object that is no element then
  // gives E_FAIL.
  static HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORICFS* cfs = nullptr,
                        ZORBoolean checkMembership = FALSE);
  // Whether all objects in the list are elements. With `checkMembership`, the combining shape `cfs` (null:
  // any) must have each of them for one of its operands: internal elements don't count. S_FALSE for an empty
  // list.
  static HRESULT AreCFEs(const ZORListValZORBaseUnknown_var* elements, ZORBoolean& answer,
                         ZORICFS* cfs = nullptr, ZORBoolean checkMembership = FALSE);
  static HRESULT AreCFEs(const ZORListValZORISpecObject_var* elements, ZORBoolean& answer,
                         ZORICFS* cfs = nullptr, ZORBoolean checkMembership = FALSE);
  // The operand of the element; empty when the object is no element of a combining shape.
  static ZORUnicodeString GetCFEOperandName(ZORBaseUnknown* cfe);
  // Lists the elements of a combining shape or specification in a new list; S_FALSE when there is none.
  // `operands` gets their operands in parallel.
  static HRESULT GetListOfCFE(ZORBaseUnknown* owner, ZORListValZORBaseUnknown_var*& cfes,
                              ZORListValZORUnicodeString* operands = nullptr);
  // Finds the element that the owner has for the operand. S_FALSE and null when there is none.
  static HRESULT GetCFEByName(ZORBaseUnknown* owner, const ZORUnicodeString& operand, ZORISpecObject** cfe);
  // Finds the element that a combining shape or specification has for the operand. When a specification has
  // none, gives the one of its combining shape. An element that is missing in the combining shape is made.
  // S_FALSE and null when it can't be made.
  static HRESULT CreateOrRetrieveCFE(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                     ZORISpecObject** cfe);
  // Appends the operand of each element; E_FAIL when an entry has none.
  static HRESULT GetListOfCFEOperandName(const ZORListValZORBaseUnknown_var* cfes,
                                         ZORListValZORUnicodeString& operands);
  // Appends for each operand the candidate that has it. E_FAIL when an operand has no candidate, or when
  // there are no operands. The candidates of the other operands are appended all the same.
  static HRESULT GetListOfCFEFromOperandName(const ZORListValZORUnicodeString& operands,
                                             ZORListValZORISpecObject_var& cfes,
                                             const ZORListValZORBaseUnknown_var* candidates);

  // --- New elements, named after their operand and with hidden parameters. The owner lists them ---

  static HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORISpecObject* startup,
                                       ZORIContainer* container, const ZORUnicodeString& operand,
                                       ZORISpecObject** cfe);
  static HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORFmCFEType type,
                                       const ZORUnicodeString& operand, ZORISpecObject** cfe);
  // The combining shape `cfs` (null: the owner's) tells the kind of the new element. When `cfs` doesn't tell,
  // the new element is made like the one that `cfs` has for the operand.
  static HRESULT InstanciateCFEAndHide(ZORBaseUnknown* owner, ZORBaseUnknown* cfs,
                                       const ZORUnicodeString& operand, ZORISpecObject** cfe);
  // Whether the element may lie in `cfe`: contributions and boolean operations may. E_FAIL for anything else.
  static HRESULT IsAValidElemToAggregateInCFE(ZORBaseUnknown* element, ZORBaseUnknown* cfe,
                                              ZORBoolean& valid);

  // --- Internal elements: those that a functional specification owns ---

  // Marks the specification as one that has internal elements, or as one that has none.
  static HRESULT SetWithInternalCFE(ZORBaseUnknown* specification, ZORBoolean with);
  static HRESULT WithInternalCFE(ZORBaseUnknown* specification, ZORBoolean& with);
  // Whether the specification is marked as an import that copies the dress-ups of its source.
  static HRESULT WithDressupCFE(ZORBaseUnknown* specification, ZORBoolean& with);
  // Sets whether changes of its internal elements make the specification not up to date.
  static HRESULT SwapQualityListOfCFEAttribute(ZORBaseUnknown* specification, ZORBoolean toInput);
  // Makes an internal element for each operand, of the kind that the combining shape has for it. S_FALSE
  // without operands.
  static HRESULT AddInternalCFEs(ZORBaseUnknown* specification, ZORICFS* cfs,
                                 const ZORListValZORUnicodeString* operands);
  // Removes the internal elements of the operands. Without operands it removes all of them if `all` is set,
  // else none.
  static HRESULT RemoveInternalCFEs(ZORBaseUnknown* specification, const ZORListValZORUnicodeString* operands,
                                    ZORBoolean all);
  // Adds the internal elements of some operands, and removes those of others. Either list may be null or
  // empty; the other one is handled all the same, and the answer is S_FALSE.
  static HRESULT UpgradeInternalCFE(ZORBaseUnknown* specification, ZORICFS* cfs,
                                    const ZORListValZORUnicodeString* added,
                                    const ZORListValZORUnicodeString* removed);
  // Whether a functional specification owns the element, and which.
  static HRESULT IsInternalCFE(ZORBaseUnknown* cfe, ZORBoolean& isInternal,
                               ZORIFunctionalSpecification** specification = nullptr);
  // Whether the element lies in an internal element. `context` is that element, or the specification that
  // owns it; null: any.
  static HRESULT IsInInternalCFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* context);
  // Builds or updates the results of the elements in `cfes` (null: all of the specification), as `mode` (bits
  // of ZORFmManageContribution) tells. It stops at the first failure that brings an error.
  static HRESULT ManageAllInternalCFEsResult(ZORBaseUnknown* specification, unsigned int mode,
                                             const ZORListValZORBaseUnknown_var* cfes, ZORError** error);

  // --- The tree of elements. Lists are appended to ---

  // Appends the second operand of each boolean operation that lies right under a combining shape or an
  // element; for a contribution, under the element that it lies in.
  static HRESULT GetDirectBuckets(ZORBaseUnknown* element, ZORListValZORISpecObject_var& cfes);
  // Appends the element itself and all operands below it.
  static HRESULT GetLeafCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes);
  // Appends the elements on the way from a solid one up to the combining shape, which comes last. Where an
  // element goes into several others, each further way up begins with a copy of the list as it was at this
  // element. E_FAIL when no boolean operation uses an element on the way. Leave `operations` null: it gets no
  // boolean operations.
  static HRESULT GetRootCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes,
                                ZORListValZORBaseUnknown_var* operations = nullptr);
  // All elements above a solid one, with their operands. S_FALSE when there are none. `levels` may be null.
  // Otherwise it gets a number for each listed element: 1 on the first way up to the combining shape, 2 for
  // what the second way adds, and so on. An element may then be listed several times.
  static HRESULT GetListOfAllFathersCFE(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& fathers,
                                        ZORListValZORUnicodeString& operands, ZORRawCollint* levels);

 private:
  static HRESULT SetCFEOperandName(ZORBaseUnknown* cfe, const ZORUnicodeString& operand);
  // Stores the operand of a new element, and hides the parameters of this element. If that fails, the element
  // is removed.
  static HRESULT NameAndHide(const ZORISpecObject_var& cfe, const ZORUnicodeString& operand,
                             ZORISpecObject** result);
  // Traces the contributions of the element and their bodies.
  static void CheckCFEForDebug(ZORBaseUnknown* cfe);
};
