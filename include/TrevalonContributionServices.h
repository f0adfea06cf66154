// Contributions: the features through which functional specifications take part in a combining shape. Each
// brings one result to one operand. Whoever makes, copies, moves or removes a specification, or changes its
// operands, brings its contributions in line here; errors, imports and navigation ask here for them.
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
  // Appends the contributions under a combining shape, one of its elements or a boolean operation,
  // except for those that the list has already.
  [[nodiscard]] static HRESULT GetContributionList(ZORBaseUnknown* element,
                                                   ZORListValZORISpecObject_var& contributions,
                                                   ZORListValZORISpecObject_var* booleanOperations,
                                                   unsigned int searchMode);
  // Finds the contribution of the element to the operand. For a result to connect, the operand may
  // be empty: then a contribution to any operand will do. When a functional specification has no
  // such contribution, the answer is S_OK and null. For any other element, and always with
  // `resultOut`, it is E_FAIL then.
  static HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                 ZORISpecObject** contribution);
  static HRESULT GetContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                 ZORISpecObject** contribution, ZORISpecObject** resultOut);
  // The shape that a contribution of the specification works on. The operand tells which contribution is
  // meant; when it is empty, the one that brings `frtc` is meant. In both cases, `frtc` must be a result of
  // the specification itself. S_FALSE when this contribution works on no shape.
  static HRESULT GetContributionInputContext(ZORIFunctionalSpecification* specification, ZORBaseUnknown* frtc,
                                             const ZORUnicodeString& operand, ZORISpecObject** context);
  // Appends the operands that have a contribution of the specification. `contributions` gets the
  // contributions in parallel, but stays as it is in old documents.
  static HRESULT WhereAreTheContributions(ZORBaseUnknown* specification, ZORListValZORUnicodeString& operands,
                                          unsigned int manageMode,
                                          ZORListValZORISpecObject_var* contributions = nullptr);
  static HRESULT HasContribution(ZORBaseUnknown* element, ZORBoolean& has, unsigned int searchMode);
  // Whether the contributions of the element go to the combining shape itself, not to elements that the
  // specification around it keeps inside.
  // In this and the next two operations, `specification` is that outer specification. If it is null, the
  // outer one is looked for, but for a functional specification only HasContributionInInternalCFE finds it.
  // `owner` gets the outer specification that was given or found, else null.
  static HRESULT HasContributionInCFS(ZORBaseUnknown* element, ZORBaseUnknown* specification, ZORBoolean& has,
                                      ZORIFunctionalSpecification** owner = nullptr);
  // Whether the outer specification is an import that copies the dress-ups of its source. A functional
  // specification is asked itself if no outer one was given or found.
  static HRESULT HasContributionInDressupCFE(ZORBaseUnknown* element, ZORBaseUnknown* specification,
                                             ZORBoolean& has, ZORIFunctionalSpecification** owner = nullptr);
  // Whether the outer specification keeps combining-shape elements inside. A functional specification is
  // asked itself if no outer one was given or found.
  static HRESULT HasContributionInInternalCFE(ZORBaseUnknown* element, ZORBaseUnknown* specification,
                                              ZORBoolean& has, ZORIFunctionalSpecification** owner = nullptr);
  // Whether this mode asks to manage the contributions of the element itself. A mode with both
  // `_InternalFunctionalElement` and `_InInternalCFE` does so only if the specification that holds the
  // element owns combining-shape elements. If none holds it, the element itself must own some.
  static HRESULT HasBasicContributionToManage(ZORBaseUnknown* element, unsigned int manageMode,
                                              ZORBoolean& has);
  static HRESULT HasInternalFunctionalElementToManage(ZORBaseUnknown* specification, unsigned int manageMode,
                                                      ZORBoolean& has);
  // Whether the contribution may hold the element.
  static HRESULT IsAValidElemToAggregateInContribution(ZORBaseUnknown* element, ZORBaseUnknown* contribution,
                                                       ZORBoolean& valid);

  // --- One contribution ---

  // Creates the missing contributions to the operand, in `cfsOrCFE`, and links them to the results that they
  // bring. Surfaces need catalog and startup. For solids these may be null: then `type` chooses what is
  // created. If `type` is None, the kind of the element that takes the contribution decides. S_FALSE: the
  // operand gets no contribution. `cfs`: the combining shape that the element belongs to, for callers
  // that know it.
  [[nodiscard]] static HRESULT AddContribution(ZORBaseUnknown* cfsOrCFE, ZORBaseUnknown* specification,
                                               const ZORUnicodeString& operand, unsigned int manageMode,
                                               const ZORFmContributionType& type,
                                               const ZORUnicodeString* catalog,
                                               const ZORUnicodeString* startup,
                                               ZORBaseUnknown* cfs = nullptr);
  // Removes the contribution to the operand; S_OK also when there was none. When `element` is a result to
  // connect, nothing is removed without `force`.
  [[nodiscard]] static HRESULT RemoveContribution(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                                  ZORBoolean force);

  // While locked, a specification doesn't contribute to an empty combining shape. In one that isn't empty,
  // the lock has no effect.
  static HRESULT ForceLockManageContributionsFlag(ZORBaseUnknown* specification);
  static HRESULT GetManageContributionsLockedFlag(ZORBaseUnknown* specification, ZORBoolean& locked);
  // Asks the specification what it locks in an empty combining shape, and keeps the answers in the status of
  // the specification. When the combining shape isn't empty, nothing is asked, and all answers are FALSE.
  static HRESULT GetManageContributionLockedAndInitEmptyCFSLockedFlags(ZORBaseUnknown* cfs,
                                                                       ZORBaseUnknown* specification,
                                                                       ZORBoolean& manageLocked,
                                                                       ZORBoolean& initEmptyLocked,
                                                                       ZORBoolean& changeBehaviorLocked);

  // --- Contributions follow the operands: missing ones are added, obsolete ones removed ---

  // Gives the combining shape an element for each operand; fails with error 0102 when one can't be
  // made. A type without template gets none, which is no failure. An optional operand may get none,
  // too. Applications call it before they make a specification for these operands, to refuse
  // operands that the body can't have.
  [[nodiscard]] static HRESULT ProvideElements(ZORICFS* cfs, const ZORListValZORUnicodeString& operands);
  // Adds the contributions that the operands lack, and removes those that the specification doesn't need any
  // more. `types`, `catalogs` and `startups` have an entry for each operand, or are null. S_FALSE when a
  // lock keeps the specification out of an empty combining shape.
  [[nodiscard]] static HRESULT ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                                                   const ZORListValZORUnicodeString& operands,
                                                   const ZORRawCollint* types = nullptr,
                                                   const ZORListValZORUnicodeString* catalogs = nullptr,
                                                   const ZORListValZORUnicodeString* startups = nullptr);
  // When `cfsOrOwner` is a combining shape, its type adds the missing contributions and removes obsolete
  // ones. When it is a specification with elements of its own, this removes what `specification` itself
  // contributes, whatever `cfes` lists.
  [[nodiscard]] static HRESULT ManageContributions(ZORBaseUnknown* specification, ZORBaseUnknown* cfsOrOwner,
                                                   const ZORListValZORUnicodeString& operands,
                                                   const ZORListValZORBaseUnknown_var* cfes,
                                                   ZORError** error);
  // Manages all that an element contributes: its specifications compute their operands first, and elementary
  // and internal ones are managed too, as the mode tells. `target`: a combining shape; a set or body, for the
  // combining shapes that it has; or the specification that owns the elements `cfes`. If `target` is null,
  // the place for the contributions is found first. With the bit WithBuild or WithUpdate, the results are
  // built or updated, too. `names` and `isSubElement` aren't read.
  [[nodiscard]] static HRESULT ManageAllContributions(
      ZORBaseUnknown* element, ZORBaseUnknown* target, const ZORListValZORUnicodeString* names,
      unsigned int manageMode, const ZORListValZORBaseUnknown_var* cfes = nullptr,
      const ZORListValZORUnicodeString* excluded = nullptr, ZORBaseUnknown* cfs = nullptr,
      ZORBoolean isSubElement = FALSE, ZORError** error = nullptr);

  // --- When elements go ---

  // Removes the contributions of an element from a combining shape, or from the elements that a specification
  // owns. Records the specifications of the element with the operands of each: `counts` tells how many of the
  // `operands` belong to each.
  [[nodiscard]] static HRESULT RetrieveAndCleanContributions(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                                             ZORListValZORBaseUnknown_var& elements,
                                                             ZORListValZORUnicodeString& operands,
                                                             ZORRawCollint& counts,
                                                             const ZORListValZORBaseUnknown_var* cfes,
                                                             ZORBoolean force);
  // Lets the specifications that RetrieveAndCleanContributions recorded contribute to this combining
  // shape. `toMove` gets the elementary specifications, except for the pieces of imports: call
  // ManageAllContributionsEFSToMove with them once everything has moved. Pass null when the specifications
  // are back in their old place: one that can't contribute there in the usual way then feeds the recorded
  // operands again.
  [[nodiscard]] static HRESULT MoveContributions(ZORICFS* cfs, const ZORListValZORBaseUnknown_var& elements,
                                                 const ZORListValZORUnicodeString& operands,
                                                 const ZORRawCollint& counts,
                                                 ZORListValZORBaseUnknown_var* toMove = nullptr);
  [[nodiscard]] static HRESULT ManageAllContributionsEFSToMove(const ZORListValZORBaseUnknown_var& moved,
                                                               ZORBaseUnknown* target);

  // Call it before the element is removed. `specification`: the feature that holds the element, or
  // null. `forCloseContext`: as the host hands it to the removal; with 1 nothing is done.
  static HRESULT DeleteAllContributions(ZORBaseUnknown* element, int forCloseContext,
                                        ZORBaseUnknown* specification, ZORBoolean force);
};
