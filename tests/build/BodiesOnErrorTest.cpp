// What is kept of a failed topological operator: its faulty bodies, and the text of its error.
#include <gtest/gtest.h>

#include "Results.h"
#include "TrevalonGeometryServices.h"
#include "ZORGeoFactory.h"
#include "ZORMbiColor.h"
#include "ZORMfErrUpdate.h"
#include "ZORPGMCreateTopCreateDomains.h"
#include "ZORTopOpInError.h"
#include "ZORTopOperator.h"
#include "ZORVGXDiagnosis.h"

namespace {

using Geometry = TrevalonGeometryServices;
using OperatorError = ZORHandle<ZORTopOpInError>;

// Adopt takes over the reference that comes with `new`, so the handle is the only owner. Without a
// location the diagnosis carries text only.
ZORHandle<ZORVGXDiagnosis> MakeDiagnosis(const char* text, const ZORBody_var& location = {}) {
  return ZORHandle<ZORVGXDiagnosis>::Adopt(new ZORVGXDiagnosis(text, location));
}

// Builds a body of its own from a single face, to serve as the location of a diagnosis. The
// operator has a result only after Run.
ZORBody_var SheetOf(const ZORFace_var& face, ZORGeoFactory& factory) {
  ZORListPtrZORFace faces;
  faces.Append(face);
  const ZORBody_var sheet = factory.CreateBody(1, "Unknown", 0, 0);
  const auto maker =
      ZORHandle<ZORTopOperator>::Adopt(ZORPGMCreateTopCreateDomains(sheet, faces, ZORRawCollint(), {}));
  maker->Run();
  return maker->GetResult();
}

TEST(BodiesOnError, ShowAnInputWithoutItsFaultyFaces) {
  const Results part;
  const Shape plate = part.Make(), failed = part.Make();
  plate.Store(part.Block({100, 60, 10}));
  const auto error = OperatorError::Adopt(new ZORTopOpInError);
  // The diagnosis points to the top face alone. A block has 6 faces, so the faulty body has 1 and
  // the input is shown with the other 5.
  error->AddDiagnosis(
      MakeDiagnosis("The top is in the way.", SheetOf(plate.GetFace("top"), *part.GetGraph().GetFactory())));
  ZORListValZORBaseUnknown_var inputs;
  inputs.Append(plate.feature);
  ZORMbiColor red(255, 0, 0, 255);
  ZORListPtrZORMbiColor colours;
  colours.Append(&red);

  for (int again = 0; again < 2; ++again) {  // the second call changes nothing
    EXPECT_EQ(Geometry::CreateBodyOnError(failed.feature, error, &inputs, &colours, TRUE), S_OK);
    ZORBoolean has = FALSE;
    ZORListValZORBaseUnknown_var faulty, shown;
    ZORListPtrZORMbiColor kept;
    EXPECT_EQ(Geometry::HasBodyOnError(failed.feature, has, &faulty, nullptr, &shown, &kept), S_OK);
    // The lists count from 1. These checks end the test before an element that isn't there is
    // read.
    ASSERT_EQ(faulty.Size(), 1);
    ASSERT_EQ(shown.Size(), 1);
    ASSERT_EQ(kept.Size(), 1);
    EXPECT_EQ(ZORBody_var(faulty[1])->GetFaces().size(), 1U);
    EXPECT_EQ(ZORBody_var(shown[1])->GetFaces().size(), 5U);
    EXPECT_EQ(*kept[1], red);
    // The colours handed out are new objects that belong to the caller. `red` lives on the stack
    // and is never deleted.
    delete kept[1];
  }

  // The copy is made before the original is deleted, to show that it has bodies of its own and
  // doesn't depend on the first feature.
  const Shape other = part.Make();
  EXPECT_EQ(Geometry::DuplicateBodyOnError(failed.feature, other.feature), S_OK);
  EXPECT_EQ(Geometry::DeleteBodyOnError(failed.feature), S_OK);
  ZORBoolean has = TRUE;
  Geometry::HasBodyOnError(failed.feature, has);
  EXPECT_FALSE(has);
  ZORListValZORBaseUnknown_var copies;
  Geometry::HasBodyOnError(other.feature, has, nullptr, nullptr, &copies);
  ASSERT_EQ(copies.Size(), 1);
  EXPECT_EQ(ZORBody_var(copies[1])->GetFaces().size(), 5U);
  // Only a copy of the input loses its top. The plate still has its full 100 x 60 x 10.
  EXPECT_NEAR(plate.GetVolume(), 60000, 1e-6);
}

TEST(Diagnoses, BecomeTheTextOfTheUpdateError) {
  const Results part;
  const Shape shape = part.Make();
  const auto error = OperatorError::Adopt(new ZORTopOpInError);
  struct Case {
    const char* next;
    const char* text;
  };
  // The operator error lives on through both turns and gathers diagnoses. The first turn has one,
  // told without a number; the second has two, so each gets its number and a line.
  for (const auto& [next, text] :
       {Case{"Too thin.", "Too thin.\n"}, {"Too short.", "1.Too thin.\n2.Too short.\n"}}) {
    error->AddDiagnosis(MakeDiagnosis(next));
    const auto updateError = ZORHandle<ZORMfErrUpdate>::Adopt(new ZORMfErrUpdate);
    // The service takes the pointer by reference and could exchange it. The text is read from
    // `updateError`, so the object that was given must be the one that is filled.
    ZORMfErrUpdate* told = updateError;
    EXPECT_EQ(Geometry::ManageDiagnosisCreateBodyOnError(shape.feature, told, error), S_OK);
    EXPECT_EQ(updateError->GetDiagnostic(), text);
  }

  // Detach gives up the reference of a second handle. The service takes it over and sets the
  // pointer to null, while `error` keeps its own.
  ZORTopOpInError* given = OperatorError(error).Detach();
  ZORListPtrZORVGXDiagnosis warnings;
  EXPECT_EQ(Geometry::GetWarningDiagnosis(given, shape.feature, 0, warnings), S_OK);
  EXPECT_EQ(given, nullptr);
  EXPECT_EQ(warnings.Size(), 2);
  // The warnings are handed over to the caller, who has to release each one.
  for (ZORVGXDiagnosis* const warning : warnings) warning->Flush();
}

}  // namespace
