// Elements of combining shapes (CFE), one for each operand: contributions go there. They lie in the combining
// shape, or inside the functional specification that owns them (internal ones).
//
// An element combines what it holds by boolean operations; the operands of these are elements again. The tree
// walks follow both.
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

  // With `checkMembership`, it must be one of the given combining shape, or of its own when null.
  static HRESULT IsACFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORICFS* cfs = nullptr,
                        ZORBoolean checkMembership = FALSE);
  // Whether all of them are; S_FALSE for an empty list.
  static HRESULT AreCFEs(const ZORListValZORBaseUnknown_var* elements, ZORBoolean& answer,
                         ZORICFS* cfs = nullptr, ZORBoolean checkMembership = FALSE);
  static HRESULT AreCFEs(const ZORListValZORISpecObject_var* elements, ZORBoolean& answer,
                         ZORICFS* cfs = nullptr, ZORBoolean checkMembership = FALSE);
  // Empty for anything else.
  static ZORUnicodeString GetCFEOperandName(ZORBaseUnknown* cfe);
  // The elements of a combining shape or specification, in a new list. S_FALSE when there is none. With
  // `operands`, their names are appended in step.
  static HRESULT GetListOfCFE(ZORBaseUnknown* owner, ZORListValZORBaseUnknown_var*& cfes,
                              ZORListValZORUnicodeString* operands = nullptr);
  // S_FALSE and null when the owner has none for the operand.
  static HRESULT GetCFEByName(ZORBaseUnknown* owner, const ZORUnicodeString& operand, ZORISpecObject** cfe);
  // A missing one is made by the combining shape of the element.
  static HRESULT CreateOrRetrieveCFE(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                     ZORISpecObject** cfe);
  // Appends the names; E_FAIL when an entry has none.
  static HRESULT GetListOfCFEOperandName(const ZORListValZORBaseUnknown_var* cfes,
                                         ZORListValZORUnicodeString& operands);
  // Appends the candidate of each operand; E_FAIL when one has none.
  static HRESULT GetListOfCFEFromOperandName(const ZORListValZORUnicodeString& operands,
                                             ZORListValZORISpecObject_var& cfes,
                                             const ZORListValZORBaseUnknown_var* candidates);

  // --- New elements, named after their operand and with hidden parameters. The owner lists them ---

  static HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORISpecObject* startup,
                                       ZORIContainer* container, const ZORUnicodeString& operand,
                                       ZORISpecObject** cfe);
  static HRESULT InstanciateCFEAndHide(ZORISpecObject* owner, ZORFmCFEType type,
                                       const ZORUnicodeString& operand, ZORISpecObject** cfe);
  // The new element is of the kind that the combining shape, or the owner's own when null, has for the
  // operand.
  static HRESULT InstanciateCFEAndHide(ZORBaseUnknown* owner, ZORBaseUnknown* cfs,
                                       const ZORUnicodeString& operand, ZORISpecObject** cfe);
  // Contributions and boolean operations may lie in one; E_FAIL for anything else.
  static HRESULT IsAValidElemToAggregateInCFE(ZORBaseUnknown* element, ZORBaseUnknown* cfe,
                                              ZORBoolean& valid);

  // --- Internal elements ---

  static HRESULT SetWithInternalCFE(ZORBaseUnknown* specification, ZORBoolean with);
  static HRESULT WithInternalCFE(ZORBaseUnknown* specification, ZORBoolean& with);
  static HRESULT WithDressupCFE(ZORBaseUnknown* specification, ZORBoolean& with);
  // Whether changes of its internal elements make the specification not up to date.
  static HRESULT SwapQualityListOfCFEAttribute(ZORBaseUnknown* specification, ZORBoolean toInput);
  // Makes one for each operand, of the kind that the combining shape has for it. S_FALSE without operands.
  static HRESULT AddInternalCFEs(ZORBaseUnknown* specification, ZORICFS* cfs,
                                 const ZORListValZORUnicodeString* operands);
  // Removes those of the operands; without operands, with `all`, every one.
  static HRESULT RemoveInternalCFEs(ZORBaseUnknown* specification, const ZORListValZORUnicodeString* operands,
                                    ZORBoolean all);
  static HRESULT UpgradeInternalCFE(ZORBaseUnknown* specification, ZORICFS* cfs,
                                    const ZORListValZORUnicodeString* added,
                                    const ZORListValZORUnicodeString* removed);
  // Whether a functional specification owns the element, and which.
  static HRESULT IsInternalCFE(ZORBaseUnknown* cfe, ZORBoolean& isInternal,
                               ZORIFunctionalSpecification** specification = nullptr);
  // Whether the element lies in an internal one: in that which is the context, in one of the specification
  // that is the context, or in any.
  static HRESULT IsInInternalCFE(ZORBaseUnknown* element, ZORBoolean& answer, ZORBaseUnknown* context);
  // Builds or updates the results of the elements listed (null: all of the specification), as `mode` (bits of
  // ZORFmManageContribution) tells. The first that ends with an error ends the walk.
  static HRESULT ManageAllInternalCFEsResult(ZORBaseUnknown* specification, unsigned int mode,
                                             const ZORListValZORBaseUnknown_var* cfes, ZORError** error);

  // --- The tree of elements. Lists are appended to ---

  // Operands of the boolean operations right under a combining shape, an element, or that of a contribution.
  static HRESULT GetDirectBuckets(ZORBaseUnknown* element, ZORListValZORISpecObject_var& cfes);
  // The element itself and all operands below.
  static HRESULT GetLeafCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes);
  // The way up to the combining shape. Where it branches, each further branch repeats what came before. With
  // `operations`, which is only copied along, what no boolean operation uses is refused.
  static HRESULT GetRootCFEList(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& cfes,
                                ZORListValZORBaseUnknown_var* operations = nullptr);
  // The elements above, with their operands and, on request, levels. S_FALSE when there are none.
  static HRESULT GetListOfAllFathersCFE(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& fathers,
                                        ZORListValZORUnicodeString& operands, ZORRawCollint* levels);

 private:
  static HRESULT SetCFEOperandName(ZORBaseUnknown* cfe, const ZORUnicodeString& operand);
  // Last steps of a new element, which is removed when they fail.
  static HRESULT NameAndHide(const ZORISpecObject_var& cfe, const ZORUnicodeString& operand,
                             ZORISpecObject** result);
  // Traces its contributions and their bodies.
  static void CheckCFEForDebug(ZORBaseUnknown* cfe);
};
