// To which specification an element belongs, and which specifications lie in an element.
#include "OwnedList.h"
#include "Structure.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORFmSearch.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using Specifications = TrevalonFunctionalSpecificationServices;

// Asks for the owning specification and gives its display name, or an empty text when there is
// none. The check inside ties the two answers together: the call must succeed exactly when it
// hands out an owner, so a success with a null pointer fails the test, and so does a failure with
// a pointer.
std::string OwnerOf(const ZORISpecObject_var& element) {
  ZORIFunctionalSpecification_var owner;
  const HRESULT result = Specifications::GetFunctionalSpecification(element, &owner.Receive());
  EXPECT_EQ(Succeeded(result), static_cast<bool>(owner));
  return owner ? ZORISpecObject_var(owner)->GetDisplayName().GetText() : "";
}

TEST_F(Structure, EveryPartOfASpecificationLeadsToIt) {
  const ZORISpecObject_var specification = AddSpecification("rib");
  const ZORISpecObject_var efs =
      Hold(specification, "_ListOfElementaryFuncSpecs", "ElementaryFunctionalSpecification");
  const ZORISpecObject_var frtc = Hold(specification, "Components", "FunctionalSolidToConnect");
  const ZORISpecObject_var cfe = AddElement(m_cfs);
  // The contribution is made under `cfe`, outside the specification, so its place in the tree
  // can't lead to "rib". Only the link written below can.
  const ZORISpecObject_var contribution = Make("contribution", cfe, "ShapeContribution", Catalog);
  EXPECT_EQ(OwnerOf(contribution), "");  // it has no result yet that it could bring
  // The link names the result `frtc`, not the specification itself. The owner is therefore found
  // in two steps, from the contribution to `frtc` and from there to "rib".
  Write(contribution, "_FunctionalSpecification", frtc);

  EXPECT_EQ(OwnerOf(specification), "rib");
  EXPECT_EQ(OwnerOf(efs), "rib");
  EXPECT_EQ(OwnerOf(frtc), "rib");
  EXPECT_EQ(OwnerOf(contribution), "rib");
  EXPECT_EQ(OwnerOf(cfe), "");
  EXPECT_EQ(OwnerOf(m_cfs), "");

  // In a damaged document, a contribution may link to its own result in place of that of a specification.
  EXPECT_EQ(TrevalonContributionInternalServices::CreateShapeContributionResultOut(contribution), S_OK);
  ZORISpecObject_var made;
  TrevalonContributionInternalServices::GetContributionResultOut(contribution, &made.Receive());
  // From here the contribution links to what it made itself. Following that link must end without
  // an owner, for the contribution as well as for its result.
  Write(contribution, "_FunctionalSpecification", made);
  EXPECT_EQ(OwnerOf(contribution), "");
  EXPECT_EQ(OwnerOf(made), "");
}

TEST_F(Structure, SpecificationsAreListedInTheOrderOfTheTree) {
  const ZORISpecObject_var set = AddSet("set");
  AddSpecification("a", set);
  const ZORISpecObject_var inner = AddSet("inner", set);
  const ZORISpecObject_var b = AddSpecification("b", inner);
  AddSpecification("c", set);
  AddSpecification("d");

  // The search mode decides how far the listing reaches from the element. Names come back joined
  // by blanks in the order found, so each check covers both content and order.
  const auto list = [&](const ZORISpecObject_var& element, unsigned int search) {
    OwnedList<ZORListValZORBaseUnknown_var> listed;
    Specifications::GetAllFunctionalSpecifications(element, ZORFmFuncElemType_Specification, listed.Receive(),
                                                   search);
    return Names(listed);
  };
  EXPECT_EQ(list(inner, ZORFmSearch_Std), "b");
  // "b" stands between "a" and "c" because `inner` was added between them: a nested set is walked
  // at its own place, not after its siblings.
  EXPECT_EQ(list(set, ZORFmSearch_Std), "a b c");
  EXPECT_EQ(list(m_body, ZORFmSearch_Std), "a b c d");
  // Started from a specification, the standard search covers the whole body, while the mode in the
  // next check stays with "b" alone.
  EXPECT_EQ(list(b, ZORFmSearch_Std), "a b c d");
  EXPECT_EQ(list(b, ZORFmSearch_FuncSpecPointedByContrib), "b");
  // The modes are bits and can be combined. The added one widens the search beyond `set`, so "d"
  // is found although it lies outside.
  EXPECT_EQ(list(set, ZORFmSearch_Std | ZORFmSearch_AllFuncSpecInFuncBody), "a b c d");
}

}  // namespace
