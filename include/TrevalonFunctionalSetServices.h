// Functional sets: new ones, which set holds an element, and what may go into one. A functional set is
// whatever answers ZORIFunctionalSet, so a main functional set with result is one, too.
#pragma once

#include "ZORFmDesignStatus.h"
#include "ZORFmFuncSetType.h"
#include "ZORLists.h"

class ZORIFunctionalSet;

class TrevalonFunctionalSetServices {
 public:
  // Makes a set under the father, right after the father's child `reference`; without reference, the new set
  // comes last. Without father, the new set goes into the reference if that is a set itself, else into the
  // set that holds the reference. Without catalog and type, the new set is of the library's own type; with
  // them, `clientId` may be empty, but not null. Fails with error 0017 in a functional body that can't hold
  // sets.
  static HRESULT CreateFunctionalSet(ZORBaseUnknown* father, ZORBaseUnknown* reference,
                                     ZORUnicodeString* catalog, ZORUnicodeString* type,
                                     ZORUnicodeString* clientId, ZORIFunctionalSet** set,
                                     const ZORBoolean& makeCurrent);
  // Dissolves a set into its father: what it holds takes its place, in the same order. Groups (type `VisGrp`)
  // are deleted with the set. A failure can also mean that the set is gone, but the result of its body can't
  // be updated.
  static HRESULT RemoveFuncSet(ZORBaseUnknown* set);

  // --- From an element to its sets. With `strict`, the element itself never counts ---

  static HRESULT GetFatherFunctionalSet(ZORBaseUnknown* element, ZORIFunctionalSet** set, ZORBoolean strict);
  // Like GetFatherFunctionalSet without `strict`, but for a main functional set it gives its root functional
  // set, in which the children really lie.
  static HRESULT RetrieveFuncSetAggregator(ZORBaseUnknown* element, ZORIFunctionalSet** set);
  // Like GetFatherFunctionalSet, but for a root functional set it gives its main functional set, which is
  // what the designer sees.
  static HRESULT GetFatherFuncSetForVisuRep(ZORBaseUnknown* element, ZORBaseUnknown** set, ZORBoolean strict);
  // Appends the sets above the element, nearest first. `bodies`, which may be null, gets the functional body
  // of each. `type`: whether root sets and the main set of the element's own body count, too.
  static HRESULT GetFatherFunctionalSets(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& sets,
                                         ZORFmFuncSetType type, ZORListValZORBaseUnknown_var* bodies);
  // The root functional set of the element's functional body; E_FAIL when the body has none.
  static HRESULT GetRootFunctionalSet(ZORBaseUnknown* element, ZORIFunctionalSet** rootSet);

  // --- Kinds ---

  static HRESULT IsARootFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsInFunctionalSet(ZORBaseUnknown* element, ZORBoolean& answer);
  // Whether the root functional set of the element is a private tool, which an application keeps to itself.
  // Without root set, the element itself is asked.
  static HRESULT IsAPrivateFuncSet(ZORBaseUnknown* element, ZORBoolean& answer);
  // Whether the set is an ordered one. For a specification, the set that holds it is asked; for any other
  // element that is no set itself, the root set. S_FALSE when there is no set to ask.
  static HRESULT DesignStatus(ZORBaseUnknown* element, ZORFmDesignStatus& status);

  // --- Whether an element may go under the set (null: under any set) ---

  // Only judges functional sets and specifications: it lets in all other elements.
  static HRESULT IsAValidFuncElemToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                      ZORBoolean& valid);
  // Judges all other elements.
  static HRESULT IsAValidNotFuncElemToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                         ZORBoolean& valid);
  // The next two operations accept only some kinds of elements: the first one surfaces and wires, the second
  // one hybrid bodies and geometrical sets, but no functional sets.
  static HRESULT IsAValidQORGeomToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                     ZORBoolean& valid);
  static HRESULT IsAValidNotFuncToolToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                         ZORBoolean& valid);
};
