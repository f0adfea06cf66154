// Functional sets: new ones, which set holds an element, and what may go into one. Whatever answers
// ZORIFunctionalSet is one, a main functional set with result, too.
#pragma once

#include "ZORFmDesignStatus.h"
#include "ZORFmFuncSetType.h"
#include "ZORLists.h"

class ZORIFunctionalSet;

class TrevalonFunctionalSetServices {
 public:
  // Makes a set under the father, right after the reference. Without father it goes into the reference's set;
  // without reference it comes last. Catalog, type and client id may be null: the library's own. Fails with
  // error 0017 in a functional body that can't hold sets.
  static HRESULT CreateFunctionalSet(ZORBaseUnknown* father, ZORBaseUnknown* reference,
                                     ZORUnicodeString* catalog, ZORUnicodeString* type,
                                     ZORUnicodeString* clientId, ZORIFunctionalSet** set,
                                     const ZORBoolean& makeCurrent);
  // Dissolves a set into its father: what it holds takes its place, in the same order. Only groups are
  // deleted with the set.
  static HRESULT RemoveFuncSet(ZORBaseUnknown* set);

  // --- From an element to its sets. With `strict`, the element itself never counts ---

  static HRESULT GetFatherFunctionalSet(ZORBaseUnknown* element, ZORIFunctionalSet** set, ZORBoolean strict);
  // The same, but for a main functional set it gives its root functional set, in which the children really
  // lie.
  static HRESULT RetrieveFuncSetAggregator(ZORBaseUnknown* element, ZORIFunctionalSet** set);
  // The same, but for a root functional set it gives its main functional set, which is what the designer
  // sees.
  static HRESULT GetFatherFuncSetForVisuRep(ZORBaseUnknown* element, ZORBaseUnknown** set, ZORBoolean strict);
  // Appends the sets above the element, nearest first; in parallel, when asked for, their functional bodies.
  // `type`: whether main sets and root sets count, too.
  static HRESULT GetFatherFunctionalSets(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& sets,
                                         ZORFmFuncSetType type, ZORListValZORBaseUnknown_var* bodies);
  // The root functional set of the element's functional body; E_FAIL when the body has none.
  static HRESULT GetRootFunctionalSet(ZORBaseUnknown* element, ZORIFunctionalSet** rootSet);

  // --- Kinds ---

  static HRESULT IsARootFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsInFunctionalSet(ZORBaseUnknown* element, ZORBoolean& answer);
  // Whether the root functional set of the element is a private tool. Without root set, the element itself is
  // asked.
  static HRESULT IsAPrivateFuncSet(ZORBaseUnknown* element, ZORBoolean& answer);
  // Whether the set lies among ordered geometry. For a specification, the set that holds it is asked; for any
  // other element that is no set itself, the root set. S_FALSE when there is no set to ask.
  static HRESULT DesignStatus(ZORBaseUnknown* element, ZORFmDesignStatus& status);

  // --- Whether an element may go under the set (null: under any), as functional element or as another ---

  // Only judges functional sets and specifications: it lets in all other elements.
  static HRESULT IsAValidFuncElemToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                      ZORBoolean& valid);
  static HRESULT IsAValidNotFuncElemToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                         ZORBoolean& valid);
  // These judge two of the kinds that the operation above lets in: surfaces, curves and points; hybrid bodies
  // and sets of the host.
  static HRESULT IsAValidQORGeomToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                     ZORBoolean& valid);
  static HRESULT IsAValidNotFuncToolToAggregateInFuncSet(ZORBaseUnknown* element, ZORBaseUnknown* set,
                                                         ZORBoolean& valid);
};
