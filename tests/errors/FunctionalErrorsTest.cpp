// Some features are hidden from the designer. Their errors are shown on functional elements instead.
#include "Structure.h"
#include "TrevalonErrorServices.h"
#include "ZORFMErrUpdateGlobalFuncSpec.h"
#include "ZORFMInputErrorGlobalFuncSpec.h"
#include "ZORMbiInternalError.h"
#include "ZORMfErrUpdateCycle.h"

namespace {

using Host = ZORMbiErrorServices;
using UpdateError = ZORHandle<ZORMfErrUpdate>;

// A body with one specification, "rib", which contributes to the combining shape.
class FunctionalErrors : public Structure {
 protected:
  // The members below are constructed before this body runs, so both ends of the link exist by
  // now.
  FunctionalErrors() { Write(m_contribution, "_FunctionalSpecification", m_frtc); }

  struct Outcome {
    std::string specification;
    UpdateError error;
  };
  // Raises an error on the feature, as in an update of `updated`. Answers the specification that is blamed in
  // place of the feature, and the new error, if there are any.
  Outcome Retarget(const ZORISpecObject_var& feature, const ZORISpecObject_var& updated,
                   const ZORISpecObject_var& sick = nullptr) {
    const auto raised = UpdateError::Adopt(new ZORMfErrUpdate);
    raised->SetAssociatedFeature(feature);
    raised->SetDiagnostic("It is too thin");
    if (sick) raised->AddSickFeature(sick);
    ZORISpecObject_var specification;
    Outcome outcome;
    // Adopt takes over the returned pointer, which is null when no new error is made. The
    // outcome's handle is then empty, and TextOf turns that into an empty text.
    outcome.error = UpdateError::Adopt(TrevalonErrorServices::CreateNewUpdateError(
        updated, raised, ZORMbiUpdateErrorType_Update, &specification.Receive()));
    if (specification) outcome.specification = specification->GetDisplayName().GetText();
    return outcome;
  }
  static std::string TextOf(const UpdateError& error) {
    return error ? error->GetDiagnostic().GetText() : "";
  }

  // Members are initialized in the order of their declaration: m_rib comes first because m_efs and
  // m_frtc are put into it, and m_cfe comes before m_contribution, which is made with it.
  const ZORISpecObject_var m_rib = AddSpecification("rib");
  const ZORISpecObject_var m_efs =
      Hold(m_rib, "_ListOfElementaryFuncSpecs", "ElementaryFunctionalSpecification");
  const ZORISpecObject_var m_frtc = Hold(m_rib, "Components", "FunctionalSolidToConnect");
  const ZORISpecObject_var m_cfe = AddElement(m_cfs);
  const ZORISpecObject_var m_contribution = Make("contribution", m_cfe, "ShapeContribution", Catalog);
};

// Each case raises its error in an update of m_cfs. The contribution and m_cfe lead to the rib by
// themselves, while m_cfs does so with the contribution as its sick feature. An error on m_efs
// still names the rib but yields no new error, and one on the rib itself yields neither.
TEST_F(FunctionalErrors, AreShownOnTheSpecificationThatAnswersForThem) {
  struct Case {
    const char* what;
    ZORISpecObject_var feature;
    ZORISpecObject_var sick;
    const char* specification;
    const char* text;  // the text of the new error; empty when there is no new one
  };
  for (const Case& each :
       {Case{"contribution", m_contribution, nullptr, "rib", "It is too thin"},
        Case{"element of the combining shape", m_cfe, nullptr, "rib", "It is too thin"},
        Case{"combining shape, explained by a contribution", m_cfs, m_contribution, "rib", "It is too thin"},
        Case{"elementary specification", m_efs, nullptr, "rib", ""},
        Case{"specification", m_rib, nullptr, "", ""}}) {
    const Outcome outcome = Retarget(each.feature, m_cfs, each.sick);
    EXPECT_EQ(outcome.specification, each.specification) << each.what;
    EXPECT_EQ(TextOf(outcome.error), each.text) << each.what;
    if (outcome.error) {
      EXPECT_EQ(outcome.error->GetAssociatedFeature(), m_rib) << each.what;
    }
  }
}

// The same contribution is blamed on the rib in the test above. Here the rib has an error of its
// own beforehand, so Retarget answers neither a specification nor a new error.
TEST_F(FunctionalErrors, AreToldOnceForEachSpecification) {
  const auto own = UpdateError::Adopt(new ZORMfErrUpdate);
  Host::SetUpdateError(m_rib, own);
  const Outcome outcome = Retarget(m_contribution, m_cfs);
  EXPECT_EQ(outcome.specification, "");
  EXPECT_FALSE(outcome.error);
}

TEST_F(FunctionalErrors, OfUpdateCyclesGoToAllThatShareThem) {
  auto first = ZORHandle<ZORMfErrUpdateCycle>::Adopt(new ZORMfErrUpdateCycle);
  auto second = ZORHandle<ZORMfErrUpdateCycle>::Adopt(new ZORMfErrUpdateCycle);
  ZORMfErrUpdateCycle* errors[] = {first, second};
  EXPECT_EQ(TrevalonErrorServices::SetUpdateCycleErrorOnFeature(m_efs, "It turns in a circle", errors[0],
                                                                errors[1]),
            S_OK);
  EXPECT_EQ(Host::GetUpdateError(m_rib), first);
  EXPECT_EQ(second->GetAssociatedFeature(), m_rib);
  // One error names one associated feature, so the three sharers must have separate errors with
  // the same text.
  for (const ZORISpecObject_var& sharer : {m_efs, m_cfs, m_body}) {
    const ZORMfErrUpdate* const error = Host::GetUpdateError(sharer);
    ASSERT_TRUE(error);
    EXPECT_EQ(error->GetDiagnostic(), "It turns in a circle");
    EXPECT_EQ(error->GetAssociatedFeature(), sharer);
  }

  EXPECT_EQ(TrevalonErrorServices::UnsetUpdateErrorXUM(m_rib), S_OK);
  EXPECT_FALSE(Host::HasUpdateError(m_rib));
  // Nothing is left to remove now, and the answer is S_OK all the same.
  EXPECT_EQ(TrevalonErrorServices::UnsetUpdateErrorXUM(m_rib), S_OK);
}

TEST_F(FunctionalErrors, KeepTheGlobalSpecificationThatABuildErrorNames) {
  // The parameter keeps the static type of the error passed in, so the call below is compiled for
  // that type and not for ZORError. `owned` releases the source error when the lambda ends:
  // onGlobal must not be used after its call.
  const auto make = [&](auto* error) {
    const auto owned = ZORHandle<ZORError>::Adopt(error);
    ZORMbiErrUpdate* made = nullptr;
    EXPECT_EQ(TrevalonErrorServices::CreateApplicativeUpdateError(m_rib, error, &made), S_OK);
    return ZORHandle<ZORMbiErrUpdate>::Adopt(made);
  };
  auto* const onGlobal = new ZORFMInputErrorGlobalFuncSpec;
  onGlobal->SetAssociatedGlobalFeature(m_rib);
  EXPECT_EQ(make(onGlobal)->GetAssociatedFeature(), m_rib);
  EXPECT_STREQ(make(new ZORMbiInputError)->IsA(), ZORMbiErrUpdate::ClassName());
  EXPECT_STREQ(make(new ZORMbiInternalError)->IsA(), ZORMbiErrUpdate::ClassName());
}

TEST_F(FunctionalErrors, NameTheirSickFeaturesOnly) {
  const auto error = UpdateError::Adopt(new ZORMfErrUpdate);
  error->AddSickFeature(m_rib);
  ZORListValZORISpecObject_var sick;
  // m_cfs is put in beforehand to show that the list is replaced and not added to: afterwards it
  // holds the rib alone. For an error of another type the answer is S_FALSE, with the list
  // emptied.
  sick.Append(m_cfs);
  EXPECT_EQ(TrevalonErrorServices::GetListOfSickFeatures(error, sick), S_OK);
  EXPECT_EQ(Names(sick), "rib");
  const auto other = ZORHandle<ZORError>::Adopt(new ZORMbiInputError);
  EXPECT_EQ(TrevalonErrorServices::GetListOfSickFeatures(other, sick), S_FALSE);
  EXPECT_EQ(sick.Size(), 0);
}

}  // namespace
