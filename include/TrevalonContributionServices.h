// Contributions: the features through which functional specifications take part in a combining shape, one for
// each operand that a specification feeds. The update of a specification, its moves and its removal bring
// them in line here; errors, imports and navigation ask here for them.
//
// Manage modes are bits of ZORFmManageContribution, search modes of ZORFmSearch. A specification may be a
// functional or an elementary one.
#pragma once

#include "ZORFmContributionType.h"
#include "ZORLists.h"

class ZORError;
class ZORICFS;
class ZORIFunctionalSpecification;

class TrevalonContributionServices {
 public:
  // --- Finding them ---

  // Appends the contributions of a specification or result to connect, or those in a combining shape or in an
  // element of one. For a specification or result, the two optional lists may be given together: they get in
  // parallel the owner of each result, and the result, which may be null.
  [[nodiscard]] static HRESULT GetAllContributions(ZORBaseUnknown* element,
                                                   ZORListValZORISpecObject_var& contributions,
                                                   unsigned int searchMode,
                                                   ZORListValZORISpecObject_var* owners = nullptr,
                                                   ZORListValZORISpecObject_var* frtcs = nullptr);
  // Contributions under a combining shape, one of its elements or a boolean operation, in order, each once.
  [[nodiscard]] static HRESULT GetContributionList(ZORBaseUnknown* element,
                                                   ZORListValZORISpecObject_var& contributions,
                                                   ZORListValZORISpecObject_var* booleanOperations,
                                                   unsigned int searchMode);
  // Finds the contribution of the element to the operand. For a result to connect, an empty operand means its
  // own. When a functional specification has no such contribution, the answer is S_OK and null. For any other
  // element, and always with `resultOut`, it is E_FAIL then.
  static HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                 ZORISpecObject** contribution);
  static HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                 ZORISpecObject** contribution, ZORISpecObject** resultOut);
  // The shape that this result's contribution works on, made by what stands before it; S_FALSE when there is
  // none.
  static HRESULT GetContributionInputContext(ZORIFunctionalSpecification* specification, ZORBaseUnknown* frtc,
                                             const ZORUnicodeString& operand, ZORISpecObject** context);
  // Appends the operands that have a contribution of the specification. `contributions` gets these in
  // parallel, but stays as it is in old documents.
  static HRESULT WhereAreTheContributions(ZORBaseUnknown* specification, ZORListValZORUnicodeString& operands,
                                          unsigned int manageMode,
                                          ZORListValZORISpecObject_var* contributions = nullptr);
  static HRESULT HasContribution(ZORBaseUnknown* element, ZORBoolean& has, unsigned int searchMode);
  // Whether the contributions of an element go to the combining shape itself, to elements for dressup, or to
  // elements that a specification keeps inside. `specification`: where to look, null for the element's own;
  // `owner` gets the specification that was looked at.
  static HRESULT HasContributionInCFS(ZORBaseUnknown* element, ZORBaseUnknown* specification, ZORBoolean& has,
                                      ZORIFunctionalSpecification** owner = nullptr);
  static HRESULT HasContributionInDressupCFE(ZORBaseUnknown* element, ZORBaseUnknown* specification,
                                             ZORBoolean& has, ZORIFunctionalSpecification** owner = nullptr);
  static HRESULT HasContributionInInternalCFE(ZORBaseUnknown* element, ZORBaseUnknown* specification,
                                              ZORBoolean& has, ZORIFunctionalSpecification** owner = nullptr);
  // Whether this mode asks to manage the contributions of the element itself. A mode with both
  // `_InternalFunctionalElement` and `_InInternalCFE` does so only for an element that has internal elements,
  // or lies in a specification that has some.
  static HRESULT HasBasicContributionToManage(ZORBaseUnknown* element, unsigned int manageMode,
                                              ZORBoolean& has);
  static HRESULT HasInternalFunctionalElementToManage(ZORBaseUnknown* specification, unsigned int manageMode,
                                                      ZORBoolean& has);
  // Whether the contribution may hold the element.
  static HRESULT IsAValidElemToAggregateInContribution(ZORBaseUnknown* element, ZORBaseUnknown* contribution,
                                                       ZORBoolean& valid);

  // --- One contribution ---

  // Creates a contribution in the combining shape, or in that element of one, and links it to the result that
  // it brings. Catalog and startup may be null: those of the type, or of the operand's element. S_FALSE when
  // a result may stay without contribution. `cfs`: that of the element, for callers that know it.
  [[nodiscard]] static HRESULT AddContribution(ZORBaseUnknown* cfsOrCFE, ZORBaseUnknown* specification,
                                               const ZORUnicodeString& operand, unsigned int manageMode,
                                               const ZORFmContributionType& type,
                                               const ZORUnicodeString* catalog,
                                               const ZORUnicodeString* startup,
                                               ZORBaseUnknown* cfs = nullptr);
  // Removes the contribution to the operand; S_OK also when there was none. That of a result to connect is
  // only removed with `force`.
  [[nodiscard]] static HRESULT RemoveContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                                  ZORBoolean force);

  // While locked, a specification doesn't contribute to an empty combining shape. In one that isn't empty,
  // the lock has no effect.
  static HRESULT ForceLockManageContributionsFlag(ZORBaseUnknown* specification);
  static HRESULT GetManageContributionsLockedFlag(ZORBaseUnknown* specification, ZORBoolean& locked);
  // Asks the specification what it locks in an empty combining shape, and notes it in its status. In one that
  // isn't empty nothing is locked.
  static HRESULT GetManageContributionLockedAndInitEmptyCFSLockedFlags(ZORBaseUnknown* cfs,
                                                                       ZORBaseUnknown* specification,
                                                                       ZORBoolean& manageLocked,
                                                                       ZORBoolean& initEmptyLocked,
                                                                       ZORBoolean& changeBehaviorLocked);

  // --- Contributions follow the operands: missing ones are added, obsolete ones removed ---

  // Gives the combining shape an element for each operand; fails with error 0102 when one can't be made. A
  // type without template gets none, which is no failure. Call it before a specification is made that feeds
  // these operands.
  [[nodiscard]] static HRESULT ProvideElements(ZORICFS* cfs, const ZORListValZORUnicodeString& operands);
  // The optional lists have an entry for each operand. S_FALSE when the specification locks its contributions
  // to an empty combining shape.
  [[nodiscard]] static HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                                                   const ZORListValZORUnicodeString& operands,
                                                   const ZORRawCollint* types = nullptr,
                                                   const ZORListValZORUnicodeString* catalogs = nullptr,
                                                   const ZORListValZORUnicodeString* startups = nullptr);
  // When `cfsOrOwner` is a combining shape, this does the same as above. When it is a specification with
  // elements of its own, this removes the contributions of `specification`, whatever `cfes` lists.
  [[nodiscard]] static HRESULT ManageContributions(ZORBaseUnknown* specification, ZORBaseUnknown* cfsOrOwner,
                                                   const ZORListValZORUnicodeString& operands,
                                                   const ZORListValZORBaseUnknown_var* cfes,
                                                   ZORError** error);
  // Everything that an element contributes: its specifications compute their operands first, and elementary
  // and internal ones are managed too, as the mode tells. `target`: a combining shape; a set or body, for the
  // combining shapes that it has; or the specification that owns the elements `cfes`. Null: every combining
  // shape of the element. With the bits WithBuild and WithUpdate the results follow. `names` and
  // `isSubElement` aren't read.
  [[nodiscard]] static HRESULT ManageAllContributions(
      ZORBaseUnknown* element, ZORBaseUnknown* target, const ZORListValZORUnicodeString* names,
      unsigned int manageMode, const ZORListValZORBaseUnknown_var* cfes = nullptr,
      const ZORListValZORUnicodeString* excluded = nullptr, ZORBaseUnknown* cfs = nullptr,
      ZORBoolean isSubElement = FALSE, ZORError** error = nullptr);

  // --- When elements go ---

  // Removes the contributions of an element from a combining shape, or from the elements that a specification
  // owns, and records its specifications with the operands that each fed: `counts` tells how many of the flat
  // list belong to each. S_OK also when there were none.
  [[nodiscard]] static HRESULT RetrieveAndCleanContributions(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                                             ZORListValZORBaseUnknown_var& elements,
                                                             ZORListValZORUnicodeString& operands,
                                                             ZORRawCollint& counts,
                                                             const ZORListValZORBaseUnknown_var* cfes,
                                                             ZORBoolean force);
  // Makes the recorded contributions again, in this combining shape. `toMove` gets the elementary
  // specifications: call ManageAllContributionsEFSToMove with them once everything has moved. Without
  // `toMove`, the elements came back to their old place: one that can't tell its operands feeds the recorded
  // ones again.
  [[nodiscard]] static HRESULT MoveContributions(ZORICFS* cfs, const ZORListValZORBaseUnknown_var& elements,
                                                 const ZORListValZORUnicodeString& operands,
                                                 const ZORRawCollint& counts,
                                                 ZORListValZORBaseUnknown_var* toMove = nullptr);
  [[nodiscard]] static HRESULT ManageAllContributionsEFSToMove(const ZORListValZORBaseUnknown_var& moved,
                                                               ZORBaseUnknown* target);

  // Call it before the element is removed from the specification, which may be null. `forCloseContext`: as
  // the host hands it to the removal; with 1 nothing is done.
  static HRESULT DeleteAllContributions(ZORBaseUnknown* element, int forCloseContext,
                                        ZORBaseUnknown* specification, ZORBoolean force);
};
