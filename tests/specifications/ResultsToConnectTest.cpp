// Results to connect of functional and elementary specifications.
#include "Attribute.h"
#include "DesignedPart.h"
#include "PrismShape.h"
#include "ResultsToConnect.h"
#include "Structure.h"
#include "SupportOf.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORBody.h"
#include "ZORFmManageContribution.h"
#include "ZORFmManageInternalResultForImportInfo.h"
#include "ZORIBRepAccess.h"
#include "ZORIContainer.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBRepFactory.h"
#include "ZORIMfGeometryAccess.h"
#include "ZORISpecAttribute.h"
#include "ZORMathPoint.h"
#include "ZORMathTransformation.h"
#include "ZORMfErrUpdate.h"
#include "ZORMfFeaturization.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using FRTC = TrevalonFRTCServices;
using FRTCInternal = TrevalonFRTCInternalServices;
using EFS = TrevalonEFSInternalServices;

class ResultsToConnect : public Structure {
 protected:
  // The prism is 10 by 10 wide and 5 high, and the test of moving below relies on these sizes.
  ZORISpecObject_var AddPrism(const char* name) {
    const ZORISpecObject_var made = Make(name, m_rootSet, "PrismSpecification", "Prisms.feat");
    DesignedPart::SetSize(made, {10, 10, 5});
    return made;
  }
  // The code of the call is dropped on purpose of brevity: a refused result comes back as an empty
  // handle, and that is what the tests check.
  ZORISpecObject_var AddResult(const ZORISpecObject_var& specification, const char* operand = prism::Shape,
                               const char* type = "FunctionalSolidToConnect", ZORBoolean aggregate = FALSE) {
    ZORBaseUnknown_var made;
    FRTCInternal::CreateFunctionalResultToConnect(specification, Catalog, type, "", aggregate, operand,
                                                  &made.Receive());
    return made;
  }
  // A specification without a result for the operand is no failure. The service still returns
  // S_OK, and the handle is empty.
  static ZORISpecObject_var ResultFor(const ZORISpecObject_var& specification, const char* operand) {
    ZORISpecObject_var frtc;
    EXPECT_EQ(FRTC::GetFunctionalResultToConnect(specification, operand, &frtc.Receive()), S_OK);
    return frtc;
  }
  ZORISpecObject_var AddElementary(const ZORISpecObject_var& specification, const char* operand) {
    ZORBaseUnknown_var made;
    EXPECT_EQ(EFS::CreateElementaryFuncSpec(specification, operand, TRUE, FALSE, "FRTCTests.feat",
                                            "TestElementary", "", &made.Receive()),
              S_OK);
    return made;
  }
  // Success of the service alone isn't enough, because the body it hands out may still be empty.
  static bool HasBody(const ZORISpecObject_var& feature) {
    ZORBody_var body;
    return Succeeded(TrevalonGNServices::GetBody(feature, body)) && body;
  }
  // An empty text means success. A failure without an error object gives "no error", so it can't
  // be mistaken for success. The error belongs to the caller, so it is released once its text is
  // copied.
  static std::string Update(const ZORISpecObject_var& feature) {
    ZORError* error = nullptr;
    if (Succeeded(TrevalonBasicServices::UpdateWithoutError(feature, &error, TRUE))) return "";
    const std::string text = error ? error->GetNLSMessage().GetText() : "no error";
    if (error) error->Release();
    return text;
  }
};

TEST_F(ResultsToConnect, AreLateUntilTheirSpecificationHasBuiltThem) {
  const ZORISpecObject_var prism = AddPrism("prism"), result = AddResult(prism);
  EXPECT_FALSE(result->IsUpToDate(nullptr));
  // The update is asked of the result, but the prism has to run to build it, so both are up to
  // date afterwards.
  ASSERT_EQ(Update(result), "");
  EXPECT_TRUE(prism->IsUpToDate(nullptr));
  EXPECT_TRUE(HasBody(result));
}

TEST_F(ResultsToConnect, ChangeTheirOperandsInAnyPermutation) {
  const ZORISpecObject_var specification = Make("three", m_rootSet, "TestThreeResults", "FRTCTests.feat");
  const auto names = [](std::initializer_list<const char*> list) {
    ZORListValZORUnicodeString operands;
    for (const char* operand : list) operands.Append(operand);
    return operands;
  };
  // The two lists are read in pairs: the result of the first operand in "from" goes to the first
  // one in "to", and so on.
  const auto swap = [&](std::initializer_list<const char*> from, std::initializer_list<const char*> to) {
    return FRTC::SwapFRTCAndBRepSupport(specification, names(from), names(to), nullptr, nullptr, nullptr);
  };
  const auto held = [&](const char* operand) { return Attribute(specification, operand).GetFeature(); };
  const ZORISpecObject_var first = AddResult(specification, "Added"),
                           second = AddResult(specification, "Removed");
  EXPECT_EQ(swap({"Added"}, {"Removed"}), E_FAIL);  // the result of "Removed" would have no place
  // This chain would end at "Third", which is free, but it is refused too. The next call shows
  // that a single move to the free operand is accepted.
  EXPECT_EQ(swap({"Added", "Removed"}, {"Removed", "Third"}), E_FAIL);
  EXPECT_EQ(swap({"Removed"}, {"Third"}), S_OK);
  EXPECT_FALSE(held("Removed"));
  // "Removed" is free since its result went to "Third", so it can take a new one. The results are
  // now "first" in "Added", "added" in "Removed" and "second" in "Third".
  const ZORISpecObject_var added = AddResult(specification, "Removed");
  ASSERT_TRUE(first && second && added);

  // All three move on by one in a ring: "first" goes to "Removed", "added" to "Third" and "second"
  // to "Added". No place is free at any time, so the call can't rely on moving them one after
  // another into empty attributes.
  EXPECT_EQ(swap({"Added", "Removed", "Third"}, {"Removed", "Third", "Added"}), S_OK);
  EXPECT_EQ(held("Added"), second);
  EXPECT_EQ(held("Removed"), first);
  EXPECT_EQ(held("Third"), added);
  // Only the attributes that hold the results change. The results stay children of the same
  // specification.
  for (const ZORISpecObject_var& frtc : {first, second, added}) EXPECT_EQ(FatherOf(frtc), specification);
}

// The result with the selected face changes places with another result, three times. The face stays on its
// result.
TEST_F(ResultsToConnect, TakeSelectionsAlongHoweverOftenTheyChangePlaces) {
  const ZORISpecObject_var prism = AddPrism("prism"), source = AddResult(prism);
  ASSERT_EQ(Update(prism), "");
  const ZORISpecObject_var specification = Make("three", m_rootSet, "TestThreeResults", "FRTCTests.feat");
  const ZORISpecObject_var result = AddResult(specification, "Added");
  AddResult(specification, "Removed");
  // Gives the result a copy of the geometry of the prism, so it has faces to select without an
  // update of its own specification.
  ASSERT_EQ(TrevalonGNServices::CreateScopeAndNodesFromGeom(result, source, nullptr, 0), S_OK);
  ZORListValZORBaseUnknown_var faces;
  ZORIMfGeometryAccess_var(result)->GetBReps(faces, ZORMfBRepSelectInitMode_Faces);
  ZORIContainer_var container;
  specification->GetFeatContainer(container.Receive());
  ZORIMfBRep_var kept;
  // Turns the first face into a feature that can be kept, since the face read from the geometry is
  // no feature. Its support is set to the result just below.
  ASSERT_EQ(ZORIMfBRepFactory_var(container)->FeaturizeBRep(ZORIBRepAccess_var(faces[1]),
                                                            MfFunctionalFeaturization, kept.Receive()),
            S_OK);
  ASSERT_EQ(TrevalonBRepServices::SetBRepSupport(kept, result), S_OK);

  // Both lists name the same two operands, crosswise. The same call therefore exchanges the
  // results in each round, whichever place the selected one is in: after three rounds it is in
  // "Removed".
  ZORListValZORUnicodeString from, to;
  for (const char* operand : {"Added", "Removed"}) from.Append(operand);
  for (const char* operand : {"Removed", "Added"}) to.Append(operand);
  for (int i = 0; i < 3; ++i) {
    ZORListValZORISpecObject_var rerouted;
    EXPECT_EQ(FRTC::SwapFRTCAndBRepSupport(specification, from, to, nullptr, &rerouted, nullptr), S_OK);
    // Just one selection hangs on the two results, and it has to be reported in every round, not
    // only in the first.
    EXPECT_EQ(rerouted.Size(), 1);
    EXPECT_EQ(SupportOf(kept), result);
  }
}

// In the source, the selected face belongs to the elementary specification that feeds "Added". So in the
// pasted dress-up, the face gets the input context of the elementary specification that feeds "Added" there.
TEST_F(ResultsToConnect, APastedDressupOffersItsOwnInputContextToSelections) {
  const ZORISpecObject_var prism = AddPrism("prism"), result = AddResult(prism);
  ASSERT_EQ(Update(prism), "");
  const auto addDressup = [&](const char* name) {
    return Make(name, m_rootSet, "TestDressup", "FRTCTests.feat");
  };
  const ZORIElementaryFunctionalSpecification_var source =
      AddElementary(addDressup("source"), operand::Added);
  // The elementary specification in the source works on the result of the prism, which is also the
  // support of the selected face.
  ASSERT_EQ(source->SetInputContext(result), S_OK);

  ZORListValZORBaseUnknown_var faces;
  // The prism is a box, so it must have six faces. This also makes the index below valid.
  ASSERT_EQ(ZORIMfGeometryAccess_var(result)->GetBReps(faces, ZORMfBRepSelectInitMode_Faces), 6);
  const ZORIBRepAccess_var face(faces[1]);
  ZORIContainer_var container;
  prism->GetFeatContainer(container.Receive());
  ZORIMfBRep_var kept;
  ASSERT_EQ(ZORIMfBRepFactory_var(container)->FeaturizeBRep(face, MfFunctionalFeaturization, kept.Receive()),
            S_OK);
  ASSERT_EQ(TrevalonBRepServices::SetBRepSupport(kept, result), S_OK);
  // The father of the kept face is what ties it to the elementary specification for "Added".
  ASSERT_EQ(TrevalonBasicServices::AppendChild(source, kept), S_OK);

  const ZORISpecObject_var pasted = addDressup("pasted");
  // The one for "Removed" is made first, so a search that simply took the first elementary
  // specification would give the wrong context.
  AddElementary(pasted, operand::Removed);
  const ZORISpecObject_var expected = AddElementary(pasted, operand::Added);
  ZORBaseUnknown_var context;
  EXPECT_EQ(TrevalonBRepServices::RetrieveEFSInputContext(pasted, kept, face, &context.Receive()), S_OK);
  ZORISpecAttrKey_var key;
  ZORISpecAttrAccess_var owner;
  // The context comes back as an attribute and not as a feature, so its owner has to be asked for
  // to see which elementary specification it belongs to.
  TrevalonAttributesServices::GetAttrKey(ZORISpecAttribute_var(context), &key.Receive(), &owner.Receive());
  EXPECT_EQ(owner, expected);
  // The prism has no elementary specifications, so there is no context to offer. That is told by
  // S_FALSE and not by a failure.
  EXPECT_EQ(TrevalonBRepServices::RetrieveEFSInputContext(prism, kept, face, &context.Receive()), S_FALSE);
}

TEST_F(ResultsToConnect, ASpecificationHasOneResultForEachOperand) {
  const ZORISpecObject_var prism = AddPrism("prism");
  EXPECT_FALSE(ResultFor(prism, prism::Shape));
  const ZORISpecObject_var frtc = AddResult(prism);
  ASSERT_TRUE(frtc);
  EXPECT_EQ(ResultFor(prism, prism::Shape), frtc);
  EXPECT_EQ(FatherOf(frtc), prism);

  const int before = CountFeatures();
  EXPECT_FALSE(AddResult(prism));                            // the prism has this result already
  EXPECT_FALSE(AddResult(prism, "Height"));                  // no attribute for results
  EXPECT_FALSE(AddResult(prism, prism::Shape, "PrtCFE"));    // this isn't a type of results
  EXPECT_FALSE(AddResult(prism, prism::Shape, "Nonsense"));  // no such type
  EXPECT_EQ(CountFeatures(), before);

  ZORListValZORUnicodeString operands;
  // Without a list, nothing is removed. The next removal proves it: it succeeds, while a removal
  // that finds no result fails, as the last call shows.
  EXPECT_EQ(FRTC::RemoveFRTCs(prism, nullptr), S_FALSE);
  operands.Append(prism::Shape);
  EXPECT_EQ(FRTC::RemoveFRTCs(prism, &operands), S_OK);
  // The result is deleted, not just taken out of its attribute.
  EXPECT_TRUE(frtc->IsNull());
  EXPECT_EQ(FRTC::RemoveFRTCs(prism, &operands), E_FAIL);
}

TEST_F(ResultsToConnect, OnlyAttributesForResultsTakeOne) {
  const ZORISpecObject_var both = Make("both", m_rootSet, "TestTwoResults", "FRTCTests.feat");
  const ZORISpecObject_var context = FeatureTest::Make();
  EXPECT_FALSE(AddResult(both, "Context"));
  Write(both, "Context", context);
  ZORListValZORUnicodeString operands;
  operands.Append("Context");
  // The attribute holds a plain feature, not a result. The removal must refuse it without deleting
  // the feature, which may belong to somebody else.
  EXPECT_EQ(FRTC::RemoveFRTCs(both, &operands), E_FAIL);
  EXPECT_FALSE(context->IsNull());
  EXPECT_TRUE(AddResult(both, "Added"));
  EXPECT_TRUE(AddResult(both, "Removed"));
}

TEST_F(ResultsToConnect, AListHoldsWhatCanBeConnected) {
  const ZORISpecObject_var both = Make("both", m_rootSet, "TestTwoResults", "FRTCTests.feat");
  std::vector<ResultToConnect> results;
  const auto list = [&](const char* operand) {
    return ReadResultsToConnect(both, operand, ZORFmManageContribution_Basic, results);
  };
  EXPECT_EQ(list("Added"), E_FAIL);  // its result is missing
  // An operand for which the specification lists nothing is no error and gives an empty list,
  // unlike "Added", which is listed but has no result yet.
  EXPECT_EQ(list("Other"), S_OK);
  EXPECT_TRUE(results.empty());

  ZORListValZORISpecObject_var frtcs;
  // Asks for the results of all operands at once. The three lists that could be returned beside
  // them are left out.
  const auto listAll = [&](const ZORISpecObject_var& element) {
    return FRTC::GetAllFunctionalResultToConnects(element, frtcs, nullptr, nullptr, nullptr,
                                                  ZORFmManageContribution_Basic);
  };
  // Missing results are skipped when all are asked for, while asking for "Added" by name failed
  // above.
  EXPECT_EQ(listAll(both), S_OK);
  EXPECT_EQ(frtcs.Size(), 0);  // none yet
  const ZORISpecObject_var added = AddResult(both, "Added");
  EXPECT_EQ(listAll(both), S_OK);
  EXPECT_EQ(frtcs.Size(), 1);

  const ZORISpecObject_var context = FeatureTest::Make();
  Write(both, "Context", context);  // the specification then answers lists of unequal length
  EXPECT_EQ(listAll(both), E_FAIL);
  ASSERT_EQ(frtcs.Size(), 1);
  EXPECT_EQ(frtcs[1], added);  // a failure leaves the caller's list alone
  // Deleting the feature empties "Context" again, so the lists have equal length and the same call
  // works.
  TrevalonBasicServices::DeleteFeature(context);
  EXPECT_EQ(listAll(both), S_OK);

  EXPECT_TRUE(AddResult(both, "Removed"));
  EXPECT_EQ(list("Added"), S_OK);
  EXPECT_EQ(results.size(), 1);
  EXPECT_EQ(list("Removed"), E_FAIL);  // the specification can't tell where it holds this result
  EXPECT_EQ(listAll(both), E_FAIL);

  // An elementary specification lists its own result.
  const ZORISpecObject_var efs = AddElementary(AddPrism("prism"), "Added");
  const ZORISpecObject_var own = AddResult(efs, "", "DressupFunctionalSolidToConnect", TRUE);
  EFS::SetElementaryFuncSpecFRTC(efs, own);
  EXPECT_EQ(listAll(efs), S_OK);
  // The list still held "added" from the calls before. A single entry here shows that a successful
  // call replaces the content and doesn't append to it.
  ASSERT_EQ(frtcs.Size(), 1);
  EXPECT_EQ(frtcs[1], own);
}

TEST_F(ResultsToConnect, AnExistingFeatureIsTakenOnlyWhenNothingElseUsesIt) {
  const ZORISpecObject_var prism = AddPrism("prism");
  const auto make = [&] { return FeatureTest::Make("FunctionalSolidToConnect", Catalog); };
  // The last error is cleared first, so that the code read afterwards comes from this call and not
  // from an earlier refusal.
  const auto add = [&](const ZORISpecObject_var& feature) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return FRTCInternal::AddFunctionalResultToConnect(prism, feature, FALSE, prism::Shape);
  };

  // Two ways in which a result can be taken already: a contribution refers to it, or an attribute
  // of another prism holds it. The loop adds a plain feature, which has the wrong type. All three
  // are refused with the same error.
  const ZORISpecObject_var used = make();
  Write(FeatureTest::Make("ShapeContribution", Catalog), "_FunctionalSpecification", used);
  const ZORISpecObject_var held = make();
  Write(AddPrism("other"), prism::Shape, held);
  for (const ZORISpecObject_var& refused : {FeatureTest::Make(), held, used}) {
    SCOPED_TRACE(testing::PrintToString(refused));
    EXPECT_TRUE(Failed(add(refused)));
    EXPECT_EQ(LastError(), "0088");
  }
  EXPECT_FALSE(ResultFor(prism, prism::Shape));

  const ZORISpecObject_var tool = Child(m_part, "PartBody");
  const ZORISpecObject_var solid = make();
  // Lying in a body doesn't count as being used. The feature is accepted and moves from there to
  // the prism.
  ZORIDescendants_var(tool)->Append(solid);
  EXPECT_EQ(add(solid), S_OK);
  EXPECT_EQ(ResultFor(prism, prism::Shape), solid);
  EXPECT_EQ(FatherOf(solid), prism);
}

TEST_F(ResultsToConnect, AnExistingFeatureIsBuiltUnlessItBringsItsShape) {
  const ZORISpecObject_var other = AddPrism("other"), source = AddResult(other);
  ASSERT_EQ(Update(other), "");
  for (const bool isReady : {false, true}) {
    const ZORISpecObject_var prism = AddPrism("prism"),
                             given = FeatureTest::Make("FunctionalSolidToConnect", Catalog);
    // In the second round the feature comes with the geometry of the other prism, so it has a
    // shape before it is added.
    if (isReady) TrevalonGNServices::CreateScopeAndNodesFromGeom(given, source, nullptr, 0);
    // The prism has to be up to date before the feature is added. Otherwise the state checked
    // below would say nothing about what the adding did.
    ASSERT_EQ(Update(prism), "");
    EXPECT_EQ(FRTCInternal::AddFunctionalResultToConnect(prism, given, FALSE, prism::Shape), S_OK);
    // A feature without shape makes the prism late, since it still has to be built. One that
    // brings its shape leaves the prism up to date.
    EXPECT_EQ(prism->IsUpToDate(nullptr) != FALSE, isReady);
    ASSERT_EQ(Update(given), "");
    EXPECT_TRUE(HasBody(given));
  }
}

// Two elementary specifications are for "Added", but only the second one has a result.
TEST_F(ResultsToConnect, ElementarySpecificationsEachBringOne) {
  const ZORISpecObject_var prism = AddPrism("prism");
  const ZORISpecObject_var empty = AddElementary(prism, "Added");
  const ZORISpecObject_var efs = AddElementary(prism, "Added");
  const ZORISpecObject_var other = AddElementary(prism, "Removed");
  const ZORISpecObject_var frtc = AddResult(efs, "", "DressupFunctionalSolidToConnect", TRUE);
  ASSERT_TRUE(frtc);
  EXPECT_EQ(FatherOf(frtc), efs);
  EXPECT_EQ(EFS::SetElementaryFuncSpecFRTC(efs, frtc), S_OK);

  ZORListValZORUnicodeString operands;
  // There is one entry for each elementary specification, not for each different operand, and it
  // doesn't matter whether a result exists: "Added", "Added", "Removed".
  EXPECT_EQ(EFS::GetElementaryFuncSpecOperandsToConnect(prism, operands), S_OK);
  EXPECT_EQ(operands.Size(), 3);
  EXPECT_EQ(operands[3], "Removed");
  ZORBaseUnknown_var found;
  // The first elementary specification for "Added" has no result, so the search must go on to the
  // second one.
  EXPECT_EQ(EFS::GetElementaryFuncSpecFRTC(prism, "Added", &found.Receive()), S_OK);
  EXPECT_EQ(found, frtc);
  EXPECT_EQ(EFS::GetElementaryFuncSpecFRTC(prism, "Removed", &found.Receive()), E_FAIL);

  const ZORISpecObject_var brep = FeatureTest::Make();
  EXPECT_EQ(EFS::UnlinkEFSInputBrep(efs, nullptr), S_FALSE);
  EXPECT_EQ(EFS::LinkEFSInputBrep(efs, brep), S_OK);
  // Linking the same feature again is no error, but S_FALSE tells that nothing was added. The list
  // below confirms it.
  EXPECT_EQ(EFS::LinkEFSInputBrep(efs, brep), S_FALSE);
  // The pointer is null at first, so the service makes the list, and the caller has to delete it.
  // The second call gets this list and adds the one linked feature again, which gives 1 + 1 = 2.
  ZORListValZORBaseUnknown_var* breps = nullptr;
  EXPECT_EQ(EFS::GetEFSListOfInputBreps(efs, breps), S_OK);
  ASSERT_TRUE(breps);
  EXPECT_EQ(EFS::GetEFSListOfInputBreps(efs, breps), S_OK);  // appends to the caller's list
  EXPECT_EQ(breps->Size(), 2);
  delete breps;

  // The result goes away together with the elementary specification that holds it.
  EFS::RemoveElementaryFuncSpec(prism, efs);
  EXPECT_TRUE(frtc->IsNull());
}

TEST_F(ResultsToConnect, AnElementarySpecificationWorksOnTheBodyOfItsContext) {
  const ZORISpecObject_var source = AddPrism("source");
  const ZORISpecObject_var context = AddResult(source);
  const ZORISpecObject_var dressup = AddPrism("dressup");
  const ZORISpecObject_var efs = AddElementary(dressup, "Added");
  const ZORISpecObject_var frtc = AddResult(efs, "", "DressupFunctionalSolidToConnect", TRUE);
  ASSERT_TRUE(context && frtc);
  EFS::SetElementaryFuncSpecFRTC(efs, frtc);

  // An input context that has no body yet is no error.
  EFS::SetElementaryFuncSpecInputContextAttribute(efs, FeatureTest::Make("FunctionalSolidToConnect", Catalog),
                                                  nullptr);
  EXPECT_EQ(Update(efs), "");
  EXPECT_FALSE(HasBody(frtc));

  EXPECT_EQ(Update(source), "");
  ASSERT_TRUE(HasBody(context));
  // The context has to be set again, because the elementary specification still points at the
  // feature without body. Updating the source alone wouldn't change that.
  EFS::SetElementaryFuncSpecInputContextAttribute(efs, context, nullptr);
  EXPECT_EQ(Update(efs), "");
  EXPECT_TRUE(HasBody(frtc));

  // Without a context, the update fails. The functional specification shows the error.
  ZORISpecAttrKey_var key;
  // Empties the attribute itself. This differs from the case above, where a context was set but
  // had no body.
  EFS::GetElementaryFuncSpecInputContextAttrKey(efs, &key.Receive());
  ZORISpecAttrAccess_var(efs)->UnsetValue(key);
  const std::string cause = Update(efs);
  EXPECT_NE(cause, "");
  // The error is not put on the elementary specification that was updated. The functional
  // specification around it carries it, as the loop checks.
  EXPECT_FALSE(ZORMbiErrorServices::GetUpdateError(efs));
  for (const ZORISpecObject_var& updated : {efs, dressup}) {  // both updates put the error on the dress-up
    SCOPED_TRACE(testing::PrintToString(updated));
    EXPECT_EQ(Update(updated), cause);
    ASSERT_TRUE(ZORMbiErrorServices::GetUpdateError(dressup));
    EXPECT_EQ(ZORMbiErrorServices::GetUpdateError(dressup)->GetNLSMessage().GetText(), cause);
  }
  // With the context back, the next successful update also takes the old error off the dress-up.
  EFS::SetElementaryFuncSpecInputContextAttribute(efs, context, nullptr);
  EXPECT_EQ(Update(efs), "");
  EXPECT_FALSE(ZORMbiErrorServices::GetUpdateError(dressup));
}

TEST_F(ResultsToConnect, TheResultOfAnImportIsACopyOfItsSource) {
  const ZORISpecObject_var source = AddPrism("source");
  const ZORISpecObject_var from = AddResult(source);
  // The specification of this result is never updated here, so the body it gets can come only from
  // the copy.
  const ZORISpecObject_var to = AddResult(AddPrism("import"));
  ASSERT_EQ(Update(source), "");
  const auto configuration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  ZORMathTransformation move;
  // The option is passed as a number, so that a value outside the enumeration can be tried as
  // well. The flags start at 0, which lets the failing call show that it reports nothing.
  const auto copy = [&](const ZORISpecObject_var& element, ZORMathTransformation* transformation,
                        int option) {
    unsigned int infos = 0;
    const HRESULT result = TrevalonGeometryServices::ManageInternalResultForImport(
        nullptr, "", to, element, 1, transformation, static_cast<ZORFmImportOption>(option), configuration,
        TRUE, infos);
    return std::pair{result, infos};
  };
  // 0x830: copied as specification, with a transformation.
  EXPECT_EQ(copy(from, &move, ZORFmImportOption_NotAssociative_CopyAsSpec), (std::pair{S_OK, 0x830U}));
  EXPECT_TRUE(HasBody(to));
  EXPECT_EQ(copy(from, nullptr, 6), (std::pair{E_FAIL, 0U}));  // there is no such option
  // The body from the copy before is still there, so a refused option doesn't damage an existing
  // result.
  EXPECT_TRUE(HasBody(to));
  EXPECT_EQ(
      copy(nullptr, nullptr, ZORFmImportOption_Synchro).second,
      ZORFmManageInternalResultForImportInfo_EmptyFRTC | ZORFmManageInternalResultForImportInfo_DeleteScope);
  // Synchronizing without a source empties the result. The flags tell both that it is empty and
  // that its scope was deleted.
  EXPECT_FALSE(HasBody(to));
}

TEST_F(ResultsToConnect, MoveWithTheirSpecification) {
  const ZORISpecObject_var prism = AddPrism("prism");
  // The last three numbers shift everything up by 7. The prism stands on height 0 and is 5 high,
  // so its centre goes from 2.5 to 9.5.
  const double up[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 7};
  const ZORMathTransformation lift(up);
  const ZORISpecObject_var frtc = AddResult(prism);
  ASSERT_EQ(Update(prism), "");
  // The specification is moved, but the centre is measured on its result, with no update in
  // between. The geometry of the result must therefore have been moved by this call.
  EXPECT_EQ(TrevalonGeometryServices::MoveGeom(prism, &lift), S_OK);
  ZORMathPoint centre;
  EXPECT_EQ(TrevalonGeometryServices::GetCenterOfGravity(frtc, nullptr, centre), S_OK);
  EXPECT_NEAR(centre.z, 9.5, 1e-9);
}

}  // namespace
