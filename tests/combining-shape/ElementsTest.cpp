/*
 * Checks how the elements of combining shapes are found, recognised, made, removed and arranged in
 * a tree, both directly under a shape and inside specifications. Each test starts with a shape in
 * a body of its own, then either loads the template or adds single elements by hand. Lists of
 * elements are turned into one line of operand names, so a single comparison covers content and
 * order. Many checks look at the return code and the output together, because a call may fail or
 * answer S_FALSE and still have done part of its work.
 */
#include "Elements.h"
#include "OwnedList.h"
#include "TrevalonCFEInternalServices.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using CFE = TrevalonCFEServices;

class CFEs : public Elements {
 protected:
  // The owner may be a combining shape or a specification; in the second case the element lies
  // inside the specification. The template needn't be loaded for this.
  ZORISpecObject_var AddCFE(const ZORISpecObject_var& owner, const char* operand,
                            ZORFmCFEType type = ZORFmCFEType_PrtCFE) {
    ZORISpecObject_var cfe;
    EXPECT_EQ(CFE::InstanciateCFEAndHide(owner, type, operand, &cfe.Receive()), S_OK);
    return cfe;
  }

  // The specification goes beside the shape, under the father that they then share, and not under
  // the shape itself.
  ZORISpecObject_var AddSpecification(const ZORISpecObject_var& cfs) {
    const ZORISpecObject_var specification = Make("FunctionalSpecification", "TrevalonFeatures.feat");
    TrevalonBasicServices::AppendChild(FatherOf(cfs), specification);
    return specification;
  }

  // The return code isn't checked, so an owner without elements simply gives an empty text.
  static std::string OperandsOf(const ZORISpecObject_var& owner) {
    OwnedList<ZORListValZORBaseUnknown_var> elements;
    ZORListValZORUnicodeString operands;
    CFE::GetListOfCFE(owner, elements.Receive(), &operands);
    return Join(operands);
  }
  // A template because the services fill lists of two different pointer types. The combining shape
  // may appear among its elements and has no operand name, so it is shown as "CFS".
  template <class List>
  static std::string OperandsIn(const List& cfes) {
    ZORListValZORUnicodeString operands;
    for (const auto& cfe : cfes) operands.Append(ZORICFS_var(cfe) ? "CFS" : CFE::GetCFEOperandName(cfe));
    return Join(operands);
  }
  static std::string Join(const ZORListValZORUnicodeString& names) {
    std::string joined;
    for (const ZORUnicodeString& name : names) joined += (joined.empty() ? "" : " ") + name.GetText();
    return joined;
  }
};

TEST_F(CFEs, AreFoundByTheirOperand) {
  const ZORISpecObject_var cfs = AddThinCFS();
  const ZORISpecObject_var first = AddCFE(cfs, "Rib"), second = AddCFE(cfs, "Rib"), leaf = AddCFE(cfs, "Lip");
  // Two elements may have the same operand. The search by name then gives the one made first, and
  // it minds upper and lower case.
  EXPECT_EQ(GetCFE(cfs, "Rib"), first);
  EXPECT_FALSE(GetCFE(cfs, "rib"));
  // An element without operand is found by the name of its feature.
  const ZORISpecAttrAccess_var access(leaf);
  access->SetString(KeyNamed(access, "_OperandName"), "");
  EXPECT_EQ(GetCFE(cfs, leaf->GetName().ConvertToChar()), leaf);

  ZORListValZORBaseUnknown_var candidates;
  // The candidates are in reverse order of creation, so finding the second element shows that
  // their order decides and not that of the shape.
  candidates.Append(second);
  candidates.Append(first);
  ZORListValZORISpecObject_var found;
  // One name without a match makes the call fail, but the match for the other name is still handed
  // out.
  EXPECT_EQ(CFE::GetListOfCFEFromOperandName(Names({"Nobody", "Rib"}), found, &candidates), E_FAIL);
  ASSERT_EQ(found.Size(), 1);
  EXPECT_EQ(found[1], second);
}

TEST_F(CFEs, AreRecognisedInAList) {
  const ZORISpecObject_var cfs = AddThinCFS(), other = AddThinCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  ASSERT_EQ(Load(other), S_OK);
  ZORListValZORISpecObject_var elements;
  ZORBoolean answer = TRUE;
  // An empty list isn't a list of elements: the answer, which starts as TRUE, has to be turned to
  // FALSE.
  EXPECT_EQ(CFE::AreCFEs(&elements, answer), S_FALSE);
  EXPECT_FALSE(answer);
  elements.Append(GetCFE(cfs, "Added"));
  elements.Append(GetCFE(cfs, "Removed"));
  // The elements pass without any shape to compare with, and also with the shape that they belong
  // to.
  for (const ZORICFS_var& shape : {ZORICFS_var(), ZORICFS_var(cfs)}) {
    SCOPED_TRACE(testing::PrintToString(shape));
    EXPECT_EQ(CFE::AreCFEs(&elements, answer, shape, TRUE), S_OK);
    EXPECT_TRUE(answer);
  }
  // Belonging to another shape is an ordinary no: the call succeeds and only the answer changes.
  EXPECT_EQ(CFE::AreCFEs(&elements, answer, ZORICFS_var(other), TRUE), S_OK);
  EXPECT_FALSE(answer);
  // The shape itself isn't an element, and one such entry spoils the whole list. With TRUE as the
  // last argument the same list gives E_FAIL instead of a plain no.
  elements.Append(cfs);
  EXPECT_EQ(CFE::AreCFEs(&elements, answer), S_OK);
  EXPECT_FALSE(answer);
  EXPECT_EQ(CFE::AreCFEs(&elements, answer, nullptr, TRUE), E_FAIL);
}

TEST_F(CFEs, AreMadeByTheCombiningShapeWhenMissing) {
  const ZORISpecObject_var cfs = AddThinCFS();
  ZORISpecObject_var cfe;
  // The template wasn't loaded, so the element has to be made by this call.
  EXPECT_EQ(CFE::CreateOrRetrieveCFE(cfs, "Removed", &cfe.Receive()), S_OK);
  EXPECT_TRUE(cfe);
  EXPECT_EQ(CFE::CreateOrRetrieveCFE(cfs, "Nobody", &cfe.Receive()), S_FALSE);
  // The variable held the element for "Removed" until the call above, so it must have been
  // emptied.
  EXPECT_FALSE(cfe);

  const int features = CountFeatures();
  EXPECT_EQ(CFE::InstanciateCFEAndHide(cfs, static_cast<ZORFmCFEType>(6), "Odd", &cfe.Receive()), E_FAIL);
  EXPECT_EQ(CFE::InstanciateCFEAndHide(cfs->GetImpl(), nullptr, "Nobody", &cfe.Receive()), E_FAIL);
  // Neither failed attempt may leave a feature behind.
  EXPECT_EQ(CountFeatures(), features);
}

TEST_F(CFEs, InsideASpecificationComeAndGoWithTheirOperands) {
  const ZORISpecObject_var cfs = AddThinCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  const ZORISpecObject_var specification = AddSpecification(cfs);
  const ZORICFS_var shape(cfs);
  const auto both = Names({"Added", "Removed"}), added = Names({"Added"}), removed = Names({"Removed"}),
             partly = Names({"", "Added"}), none = Names({});
  EXPECT_EQ(CFE::AddInternalCFEs(specification, shape, &none), S_FALSE);
  // The call reports failure for the list as a whole, yet the check below shows that "Added" was
  // made all the same.
  EXPECT_EQ(CFE::AddInternalCFEs(specification, shape, &partly), E_FAIL);
  EXPECT_EQ(OperandsOf(specification), "Added");
  // The first list names what to add and the second what to remove, so this swaps "Added" for
  // "Removed".
  EXPECT_EQ(CFE::UpgradeInternalCFE(specification, shape, &removed, &added), S_OK);
  EXPECT_EQ(OperandsOf(specification), "Removed");
  EXPECT_EQ(CFE::UpgradeInternalCFE(specification, shape, nullptr, &removed), S_FALSE);
  // The upgrade already took "Added" away, and removing an operand that isn't there is a failure.
  // An empty list, further down, is only S_FALSE.
  EXPECT_EQ(CFE::RemoveInternalCFEs(specification, &added, FALSE), E_FAIL);
  EXPECT_EQ(CFE::AddInternalCFEs(specification, shape, &both), S_OK);
  EXPECT_EQ(CFE::RemoveInternalCFEs(specification, &none, FALSE), S_FALSE);
  EXPECT_EQ(OperandsOf(specification), "Added Removed");
  // Without a list, and with TRUE, every element goes.
  EXPECT_EQ(CFE::RemoveInternalCFEs(specification, nullptr, TRUE), S_OK);
  EXPECT_EQ(OperandsOf(specification), "");
}

TEST_F(CFEs, InsideASpecificationAreToldApart) {
  const ZORISpecObject_var cfs = AddThinCFS(), specification = AddSpecification(cfs);
  // Both elements have the same operand, so only the place where they lie can tell them apart.
  const ZORISpecObject_var cfe = AddCFE(specification, "Rib"), ordinary = AddCFE(cfs, "Rib");
  const ZORISpecObject_var content = Make("ShapeContribution", "TrevalonFeatures.feat");
  TrevalonBasicServices::AppendChild(cfe, content);
  ZORBoolean answer = TRUE;
  EXPECT_EQ(CFE::IsInternalCFE(cfe, answer), E_FAIL);  // the specification has no mark for elements inside
  ASSERT_EQ(CFE::SetWithInternalCFE(specification, TRUE), S_OK);

  ZORIFunctionalSpecification_var owner;
  EXPECT_EQ(CFE::IsInternalCFE(cfe, answer, &owner.Receive()), S_OK);
  EXPECT_TRUE(answer && owner == specification);
  EXPECT_EQ(CFE::IsInternalCFE(ordinary, answer), S_OK);
  EXPECT_FALSE(answer);
  // The content counts as inside when no context is given, when it is the element around it, and
  // when it is the specification that holds that element.
  for (const ZORISpecObject_var& context : {ZORISpecObject_var(), cfe, specification}) {
    SCOPED_TRACE(testing::PrintToString(context));
    EXPECT_EQ(CFE::IsInInternalCFE(content, answer, context), S_OK);
    EXPECT_TRUE(answer);
  }
  EXPECT_EQ(CFE::IsInInternalCFE(content, answer, ordinary), S_FALSE);
  EXPECT_FALSE(answer);
}

TEST_F(CFEs, FormATreeOfOperands) {
  // The nodes form a chain: Wall feeds the shape, Rib feeds Wall and Hole feeds Rib. The content
  // must be written before Load, which reads it.
  testtemplate::WriteContent(
      "<CFSPARAMETERS DESIGN_MODE='NEVERHYBRID'/>"
      "<CFES><CFE NAME='Wall' TYPE='PrtCFE'/><CFE NAME='Rib' TYPE='PrtCFE'/><CFE NAME='Hole' "
      "TYPE='PrtCFE'/></CFES>"
      "<NODES><BOOLEANNODE NAME='All' TYPE='Add' SECOND_OPERAND='Wall'/>"
      "<BOOLEANNODE NAME='Ribs' TYPE='Add' SECOND_OPERAND='Rib' PARENT='Wall'/>"
      "<BOOLEANNODE NAME='Holes' TYPE='Remove' SECOND_OPERAND='Hole' PARENT='Rib'/></NODES>");
  const ZORISpecObject_var cfs = AddTemplateCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  ZORListValZORISpecObject_var direct;
  EXPECT_EQ(CFE::GetDirectBuckets(cfs, direct), S_OK);
  EXPECT_EQ(OperandsIn(direct), "Wall");
  ZORListValZORBaseUnknown_var below, above, fathers;
  EXPECT_EQ(CFE::GetLeafCFEList(cfs, below), S_OK);
  // Going down, the list starts with the shape itself; going up from Hole, it starts with Hole and
  // ends with the shape.
  EXPECT_EQ(OperandsIn(below), "CFS Wall Rib Hole");
  EXPECT_EQ(CFE::GetRootCFEList(GetCFE(cfs, "Hole"), above), S_OK);
  EXPECT_EQ(OperandsIn(above), "Hole Rib Wall CFS");
  // The father of the shape is neither a shape nor an element, so there is nothing to start from.
  EXPECT_EQ(CFE::GetRootCFEList(FatherOf(cfs), above), E_UNEXPECTED);

  ZORListValZORUnicodeString operands;
  ZORRawCollint levels;
  // Only the shape is above Wall, and it doesn't count as a father here. Hole has two, listed from
  // the nearest up, with one level for each.
  EXPECT_EQ(CFE::GetListOfAllFathersCFE(GetCFE(cfs, "Wall"), fathers, operands, &levels), S_FALSE);
  EXPECT_EQ(CFE::GetListOfAllFathersCFE(GetCFE(cfs, "Hole"), fathers, operands, &levels), S_OK);
  EXPECT_EQ(Join(operands), "Rib Wall");
  EXPECT_EQ(levels.Size(), 2);
}

}  // namespace
