// What specifications hold inside: functional elements, and the features that make their results.
#include "OwnedList.h"
#include "Structure.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"

namespace {

using Inside = TrevalonFunctionalSpecificationInternalServices;
using Specifications = TrevalonFunctionalSpecificationServices;

class InternalElements : public Structure {
 protected:
  // Gives the names of the elements in the order of the list, separated by spaces, and an empty
  // text when there are none.
  std::string ListInside() const {
    OwnedList<ZORListValZORBaseUnknown_var> list;
    Inside::GetListOfInternalFunctionalElements(m_specification, list.Receive());
    return Names(*list);
  }
  static bool IsInside(const ZORISpecObject_var& element) {
    // The code returned by the service is not looked at, so a call that fails and writes nothing
    // counts as "not inside".
    ZORBoolean is = FALSE;
    Inside::IsAnInternalFunctionalElement(element, is);
    return is != FALSE;
  }

  const ZORISpecObject_var m_specification = AddSpecification("specification");
};

TEST_F(InternalElements, AreHeldByTheirSpecification) {
  EXPECT_EQ(ListInside(), "");
  EXPECT_FALSE(IsInside(m_specification));

  const ZORISpecObject_var single = Make("single", nullptr, "FunctionalSpecification", Catalog);
  const ZORISpecObject_var set = Make("set", nullptr, "FunctionalSet", Catalog);
  EXPECT_EQ(Inside::AppendInternalFunctionalElement(single, m_specification), S_OK);
  EXPECT_EQ(Inside::AppendInternalFunctionalElement(set, m_specification), S_OK);
  EXPECT_EQ(ListInside(), "single set");
  EXPECT_EQ(FatherOf(single), m_specification);
  EXPECT_TRUE(IsInside(single));
  // The new specification lies in the set and not directly under the specification, but it still
  // counts as inside, since the set is.
  EXPECT_TRUE(IsInside(AddSpecification("deeper", set)));

  // Three refusals: a functional body can't be an inner element, nor can a plain feature, and a
  // set can't be the owner.
  EXPECT_EQ(Inside::AppendInternalFunctionalElement(m_body, m_specification), E_FAIL);
  EXPECT_EQ(Inside::AppendInternalFunctionalElement(FeatureTest::Make(), m_specification), E_FAIL);
  EXPECT_EQ(Inside::AppendInternalFunctionalElement(single, set), E_FAIL);
  EXPECT_EQ(Inside::RemoveInternalFunctionalElement(single, m_specification), S_OK);
  EXPECT_EQ(ListInside(), "set");
}

TEST_F(InternalElements, OfAnImportDontMakeItWait) {
  // FALSE makes the list of inner elements neutral, so that it isn't an input of the
  // specification.
  EXPECT_EQ(Inside::SwapQualityListOfInternalFunctionalElementsAttribute(m_specification, FALSE), S_OK);
  const ZORISpecAttrAccess_var access(m_specification);
  EXPECT_EQ(access->GetQuality(KeyNamed(access, "_ListOfInternalFunctionalElements")), sp_NEUTRAL);
}

TEST_F(InternalElements, MakeTheResultsOfTheirSpecification) {
  const ZORISpecObject_var owner = Make("owner", m_rootSet, "TestWithGenerator", "FRTCTests.feat");
  // The code of the call is ignored. If no result could be made, the returned handle is empty.
  const auto addResult = [&](const char* operand) {
    ZORBaseUnknown_var made;
    TrevalonFRTCInternalServices::CreateFunctionalResultToConnect(owner, Catalog, "FunctionalSolidToConnect",
                                                                  "", FALSE, operand, &made.Receive());
    return ZORISpecObject_var(made);
  };
  const ZORISpecObject_var added = addResult("Added"), removed = addResult("Removed");
  const ZORISpecObject_var generator = Add("generator");
  Write(owner, "Generator", generator);

  // This list is passed to all three calls below and never emptied in between. It has one entry
  // after the first call, and the final size of 1 shows that neither the failure nor S_FALSE adds
  // anything.
  ZORListValZORBaseUnknown_var found;
  OwnedList<ZORListValZORBaseUnknown_var> results;
  EXPECT_EQ(Specifications::GetAllInternalGeneratorFeature(added, found, &results.Receive()), S_OK);
  EXPECT_EQ(Names(found), "generator");
  ASSERT_EQ(results.Size(), 1);
  EXPECT_EQ(results[1], added);
  // No feature inside makes this result.
  EXPECT_EQ(Specifications::GetAllInternalGeneratorFeature(removed, found), E_FAIL);
  // The specification isn't a result, which is told by S_FALSE, unlike a result without a
  // generator, which is a failure.
  EXPECT_EQ(Specifications::GetAllInternalGeneratorFeature(m_specification, found), S_FALSE);
  EXPECT_EQ(found.Size(), 1);

  // Both features belong to the owner, and the question is answered with S_OK for both. Only the
  // flag tells the generator from the result.
  for (const ZORISpecObject_var& feature : {generator, added}) {
    ZORBoolean is = FALSE;
    EXPECT_EQ(Specifications::IsInternalGeneratorFeature(owner, feature, is), S_OK);
    EXPECT_EQ(is != FALSE, feature == generator);
  }
}

}  // namespace
