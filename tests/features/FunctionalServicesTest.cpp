// What other libraries ask of this one, through the object that the host makes by name.
#include "ZORIFunctionalServices.h"

#include <gtest/gtest.h>

#include <functional>

#include "DesignedPart.h"
#include "OwnedList.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMbiErrorServices.h"

namespace {

// The object comes back as an untyped pointer to the interface whose class id was passed, so the
// cast must name that same interface. If the host can't make it, the pointer stays null unless the
// call wrote to it, and the tests go on after the noted failure.
ZORIFunctionalServices_var MakeServices() {
  void* object = nullptr;
  EXPECT_EQ(ZORInstantiateComponent("ZOREFunctionalServices", ZORIFunctionalServices::ClassId(), &object),
            S_OK);
  return ZORIFunctionalServices_var::Adopt(static_cast<ZORIFunctionalServices*>(object));
}

class FunctionalServices : public testing::Test {
 protected:
  const ZORIFunctionalServices_var m_services = MakeServices();
  DesignedPart m_part;
  // Members are initialised in the order of their declaration, so this one must stay below m_part,
  // which it adds the block to.
  const ZORISpecObject_var m_plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
};

TEST_F(FunctionalServices, LeadFromASpecificationToItsResult) {
  ZORIFunctionalBody_var body;
  EXPECT_EQ(m_services->GetFunctionalBody(m_plate, &body.Receive()), S_OK);
  EXPECT_EQ(body, m_part.GetBody());
  ZORICFS_var cfs;
  EXPECT_EQ(m_services->GetCFS(m_plate, &cfs.Receive()), S_OK);
  EXPECT_EQ(m_services->GetCFSVersion(cfs), 1);
  // A part isn't a CFS and has no version, which is told by -1 and not by an error code.
  EXPECT_EQ(m_services->GetCFSVersion(m_part.GetPart()), -1);

  ZORISpecObject_var contribution, result, resultOut;
  // One call gives both the contribution and its result. GetResultOut must then lead from the
  // contribution to the same result.
  EXPECT_EQ(m_services->GetContribution(m_plate, operand::Added, &contribution.Receive(), &result.Receive()),
            S_OK);
  EXPECT_TRUE(result);
  EXPECT_EQ(m_services->GetResultOut(contribution, &resultOut.Receive()), S_OK);
  EXPECT_EQ(resultOut, result);
  // "resultOut" is still filled from the call above, so the next check shows that the failing call
  // emptied it.
  EXPECT_EQ(m_services->GetResultOut(m_part.GetPart(), &resultOut.Receive()), E_FAIL);
  EXPECT_FALSE(resultOut);
  // The way back is checked from both ends: the specification itself and its contribution must
  // each lead to the plate, and to nothing else.
  for (const ZORBaseUnknown_var& element : {ZORBaseUnknown_var(m_plate), ZORBaseUnknown_var(contribution)}) {
    ZORBoolean inside = FALSE;
    EXPECT_EQ(m_services->IsInOrImpactCFS(element, cfs, inside), S_OK);
    EXPECT_TRUE(inside);
    OwnedList<ZORListValZORBaseUnknown_var> specifications;
    m_services->GetAllFunctionalSpecifications(element, ZORFmFuncElemType_Specification,
                                               specifications.Receive());
    // ASSERT, because the next line reads an element that wouldn't exist in an empty list. The
    // list counts from 1.
    ASSERT_EQ(specifications.Size(), 1);
    EXPECT_EQ(specifications[1], m_plate);
  }
}

TEST_F(FunctionalServices, GiveTheBodyThatReceivesAnElementWithoutWarning) {
  ZORIFunctionalBody_var body;
  ZORBoolean created = FALSE;
  // Any success code will do here, not just S_OK. The element passed in is the part's own body, so
  // that body comes back and none is created.
  EXPECT_TRUE(Succeeded(m_services->CreateOrRetrieveFunctionalBody(
      m_part.GetPart(), m_part.GetBody(), &body.Receive(), created, nullptr, nullptr)));
  EXPECT_EQ(body, m_part.GetBody());
  EXPECT_FALSE(created);
  // Looks for an error of any kind left behind, which a success code alone wouldn't rule out. An
  // error that an earlier test forgot to clear would fail this too.
  EXPECT_FALSE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__));
}

TEST_F(FunctionalServices, NeedAnElement) {
  ZORIFunctionalServices& ask = *m_services;
  ZORBoolean answer = FALSE;
  // Raw pointers are enough, since each call below must refuse its null element and so has nothing
  // to hand out. Their types also choose between overloads: "cfs" and "shapes" pick the two forms
  // of GetCFS.
  ZORIFunctionalSpecification* specification = nullptr;
  ZORIFunctionalBody* body = nullptr;
  ZORICFS* cfs = nullptr;
  ZORISpecObject* feature = nullptr;
  ZORRawCollint* types = nullptr;
  ZORListPtrZORBaseUnknown* shapes = nullptr;
  ZORListValZORBaseUnknown_var* list = nullptr;
  ZORListValZORUnicodeString names;
  const auto add = ZORMbiBooleanOperationType_Add;
  // Each question is valid C++ but has null where the element belongs. In
  // CreateOrRetrieveFatherToolForFuncResult that is the second argument, so the plate fills the
  // first. The lambdas refer to the locals above and must not outlive this test.
  const std::function<HRESULT()> questions[] = {
      [&] { return ask.ValidateSelection(nullptr, answer, m_plate); },
      [&] { return ask.GetFunctionalSpecification(nullptr, &specification); },
      [&] { return ask.GetAllFunctionalSpecifications(nullptr, ZORFmFuncElemType_All, list); },
      [&] { return ask.GetFunctionalBody(nullptr, &body); },
      [&] { return ask.GetCFS(nullptr, &cfs); },
      [&] { return ask.GetCFS(nullptr, &shapes); },
      [&] { return ask.GetFunctionalResult(nullptr, &feature); },
      [&] { return ask.CreateOrRetrieveFatherToolForFuncResult(m_plate, nullptr, FALSE); },
      [&] { return ask.IsAFunctional(nullptr, answer); },
      [&] { return ask.RetrieveFunctionalAggregator(nullptr, ZORFmFunctionalType_CFS, &feature); },
      [&] { return ask.ManageContributions(nullptr, nullptr, names, types); },
      [&] { return ask.WhereAreTheContributions(nullptr, names); },
      [&] { return ask.GetContribution(nullptr, operand::Added, &feature, &feature); },
      [&] { return ask.GetContribution(nullptr, operand::Added, &feature); },
      [&] { return ask.RemoveContribution(nullptr, operand::Added, FALSE); },
      [&] { return ask.AddContribution(nullptr, nullptr, "", ZORFmContributionType{}, nullptr, nullptr); },
      [&] { return ask.GetCFEByName(nullptr, operand::Added, &feature); },
      [&] { return ask.CreateOrRetrieveCFE(nullptr, operand::Added, &feature); },
      [&] { return ask.InstanciateGenericBooleanOperationCFS(nullptr, nullptr, nullptr, add); },
      [&] { return ask.GetResultOut(nullptr, &feature); },
      [&] { return ask.CloseTransaction(nullptr, nullptr); },
  };
  // The loop variable must stay a reference: the message subtracts the start of the array from its
  // address to get the index. A copy would lie outside the array. Counting starts at 0, so
  // "question 5" is GetCFS with "shapes".
  for (const auto& question : questions) {
    EXPECT_EQ(question(), E_INVALIDARG) << "question " << &question - questions;
  }
}

}  // namespace
