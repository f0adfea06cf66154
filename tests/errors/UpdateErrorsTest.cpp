/*
 * Follows update errors through their life: they are made from a cause, placed on a feature,
 * copied, replaced and deleted. A feature keeps its error alive by itself, so some tests hold no
 * more than a raw pointer, and DeletedErrorPointer tells when the error is gone. ErrorMngtOfSolids
 * is an extension that the host asks about the errors of solids. Further tests cover errors that
 * remember a global specification and the ownership of diagnoses.
 */
#include "FeatureTest.h"
#include "TrevalonErrorObjServices.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORBody.h"
#include "ZORExtension.h"
#include "ZORFMErrUpdateGlobalFuncSpec.h"
#include "ZORFMErrUpdateUser.h"
#include "ZORFMInputErrorGlobalFuncSpec.h"
#include "ZORFMTopOpInError.h"
#include "ZORIAlias.h"
#include "ZORIMbiErrorMngt.h"
#include "ZORIUpdateError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdateCycle.h"
#include "ZORTopOpInError.h"
#include "ZORVGXDiagnosis.h"

// An application may decide how errors of its features are shown. This one gives input errors of solids a
// type of their own, and shows a failed update on the father, too.
class ErrorMngtOfSolids : public ZORExtension<ErrorMngtOfSolids, ZORIMbiErrorMngt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MfSolidGeom"}};

  HRESULT GetValidName(ZORBaseUnknown*, ZORUnicodeString&, ZORUnicodeString&, int*) const override {
    return S_FALSE;
  }
  HRESULT AddFeaturesOfUpdateCycle(ZORBaseUnknown*, ZORListValZORISpecObject_var&) override { return S_OK; }
  HRESULT SetUpdateCycleErrorOnFeature(ZORBaseUnknown*, const ZORUnicodeString&, ZORMfErrUpdateCycle*&,
                                       ZORMfErrUpdateCycle*&) override {
    return S_OK;
  }
  // Chooses nothing but the type. The caller gets the new object through `made`, and the tests
  // find the diagnostic of the input error in it all the same.
  HRESULT CreateApplicativeUpdateError(ZORBaseUnknown*, ZORMbiInputError*, ZORMbiErrUpdate** made) override {
    *made = new ZORFMErrUpdateUser;
    return S_OK;
  }
  HRESULT CreateApplicativeUpdateError(ZORBaseUnknown*, ZORMbiInternalError*, ZORMbiErrUpdate**) override {
    return S_FALSE;
  }
  HRESULT CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error, ZORMbiUpdateErrorType type,
                               ZORISpecObject** blamed, ZORMfErrUpdate** made) override {
    // S_FALSE declines, and ManageUpdateError then answers null, as the test with a cycle shows.
    if (type != ZORMbiUpdateErrorType_Update) return S_FALSE;
    ZORISpecObject_var(feature)->GetFather(*blamed);
    *made = new ZORMfErrUpdate;
    // Brings what `error` tells into the new object, which would otherwise have no diagnostic to
    // show.
    ZORMbiErrorServices::ManageInfoError(error, *made);
    return S_OK;
  }
  HRESULT HasUpdateError(ZORBoolean&) const override { return E_NOTIMPL; }
};
ZOR_REGISTER_BOA(ZORIMbiErrorMngt, ErrorMngtOfSolids)

namespace {

using Host = ZORMbiErrorServices;
using UpdateError = ZORHandle<ZORMfErrUpdate>;
using Error = ZORHandle<ZORError>;

class UpdateErrors : public FeatureTest {
 protected:
  static UpdateError Put(const ZORISpecObject_var& feature, const Error& error,
                         ZORMbiErrorMngtType mode = ZORMbiErrorMngtType_New) {
    // The handle adopts the pointer, while the feature has a hold of its own: the error survives
    // when the returned handle is dropped at once.
    return UpdateError::Adopt(Host::CreateUpdateError(feature, error, mode));
  }
  static Error ComputingError(const ZORISpecObject_var& feature) {
    return Error::Adopt(TrevalonErrorObjServices::NewError_0004_ComputingError("f", 3, feature, ""));
  }
  const ZORISpecObject_var m_plate = Make();
  const ZORISpecObject_var m_boss = Make();
};

TEST_F(UpdateErrors, TellTheCauseUntilTheyAreRemoved) {
  EXPECT_FALSE(Host::HasUpdateError(m_plate));
  const Error cause = ComputingError(m_plate);
  const ZORMfErrUpdate* const put = Put(m_plate, cause).Get();
  ASSERT_EQ(Host::GetUpdateError(m_plate), put);
  EXPECT_EQ(put->GetDiagnostic(), cause->GetNLSMessage());
  EXPECT_EQ(put->GetNLSMessage(), cause->GetNLSMessage());
  EXPECT_EQ(put->GetSourceLineNumber(), 3);
  EXPECT_EQ(put->GetAssociatedFeature(), m_plate);
  EXPECT_EQ(ZORIUpdateError_var(m_plate)->TestExistingUpdateError(), 1);
  EXPECT_FALSE(Host::HasUpdateError(m_boss));

  // `put` is a raw pointer, so the feature is the last to hold the error, and removing it deletes
  // it.
  Host::RazUpdateError(m_plate);
  EXPECT_FALSE(Host::HasUpdateError(m_plate));
  EXPECT_TRUE(Host::DeletedErrorPointer(put));
}

TEST_F(UpdateErrors, GoWithTheirDocument) {
  const ZORMfErrUpdate* const put = Put(m_plate, ComputingError(m_plate)).Get();
  m_document->Close();
  m_document = ZORDocument::New();
  EXPECT_TRUE(m_plate->IsNull());
  EXPECT_TRUE(Host::DeletedErrorPointer(put));
}

TEST_F(UpdateErrors, AreCopiedOntoOtherElements) {
  const UpdateError original = Put(m_plate, ComputingError(m_plate));
  original->AddSickFeature(m_plate);
  const UpdateError copy = Put(m_boss, original, ZORMbiErrorMngtType_Duplicate);
  EXPECT_NE(copy.Get(), original.Get());
  EXPECT_EQ(copy->GetDiagnostic(), original->GetDiagnostic());
  EXPECT_EQ(copy->GetAssociatedFeature(), m_plate);
  // Added to the copy alone; the count of 1 for the original shows that the two lists are
  // separate.
  copy->AddSickFeature(m_boss);

  ZORListValZORISpecObject_var sick;
  original->GetAllSickFeatures(sick);
  EXPECT_EQ(sick.Size(), 1);
  // The copy has both features as sick, but asked about m_boss the host lists only m_plate.
  Host::GetSickFeaturesWithTopoError(m_boss, sick);
  ASSERT_EQ(sick.Size(), 1);
  EXPECT_EQ(sick[1], m_plate);

  // This error is already the one on m_boss, so duplicating it there gives back the same object.
  EXPECT_EQ(Put(m_boss, copy, ZORMbiErrorMngtType_Duplicate).Get(), copy.Get());
}

TEST_F(UpdateErrors, AreMadeAndPlacedAsTheFeatureWants) {
  const ZORISpecObject_var solid = Make("MfSolidGeom");
  const ZORISpecAttrKey_var components = AddList(m_plate, "Solids", tk_component);
  // Makes m_plate the father of the solid. Both the search among children and GetFather in
  // ErrorMngtOfSolids depend on it.
  ZORISpecAttrAccess_var(m_plate)->SetSpecObject(components, solid);

  const UpdateError error = Put(solid, ComputingError(solid));
  EXPECT_TRUE(error->IsAKindOf(ZORFMErrUpdateUser::ClassName()));
  EXPECT_EQ(error->GetDiagnostic(), ComputingError(solid)->GetNLSMessage());
  EXPECT_FALSE(Host::HasUpdateError(m_plate));
  EXPECT_TRUE(Host::HasUpdateError(m_plate, TRUE)) << "among its children";

  EXPECT_EQ(Host::ManageUpdateError(solid, error, ZORMbiUpdateErrorType_Cycle), nullptr);
  // m_boss isn't a solid, so the extension doesn't answer for it, and there is no better error.
  EXPECT_EQ(Host::ManageUpdateError(m_boss, error, ZORMbiUpdateErrorType_Update), nullptr);
  const auto better = UpdateError::Adopt(Host::ManageUpdateError(solid, error, ZORMbiUpdateErrorType_Update));
  EXPECT_EQ(Host::GetUpdateError(solid), better.Get());
  EXPECT_EQ(Host::GetUpdateError(m_plate), better.Get());
  EXPECT_EQ(better->GetDiagnostic(), error->GetDiagnostic());
}

TEST_F(UpdateErrors, OfAFailedOperatorTellItsDiagnoses) {
  const auto failed = ZORHandle<ZORTopOpInError>::Adopt(new ZORTopOpInError);
  const auto diagnosis = ZORHandle<ZORVGXDiagnosis>::Adopt(new ZORVGXDiagnosis("The bodies only touch."));
  failed->AddDiagnosis(diagnosis);
  // Error is built without Adopt because `failed` keeps its own hold on the object. The text is
  // taken over at this point, so it is still there after CleanDataInError.
  const UpdateError error = Put(m_plate, Error(failed.Get()));
  Host::CleanDataInError(failed);
  EXPECT_EQ(error->GetDiagnostic().GetText(), "The bodies only touch.");
}

TEST_F(UpdateErrors, OfACycleNameItsElements) {
  ZORIAlias_var(m_plate)->SetAlias("Plate");
  ZORIAlias_var(m_boss)->SetAlias("Boss");
  ZORListValZORISpecObject_var cycle;
  cycle.Append(m_plate);
  cycle.Append(m_boss);
  cycle.Append(m_boss);  // as if one of its results took part, too
  // The text names the elements in the order of the list, and m_boss just once although it was
  // appended twice.
  const auto error = ZORHandle<ZORMfErrUpdateCycle>::Adopt(Host::CreateUpdateCycleError(m_plate, cycle));
  EXPECT_EQ(error->GetDiagnostic().GetText(),
            "These elements need each other to be updated: Plate, Boss. Remove one of their links.");
  EXPECT_FALSE(Host::HasUpdateError(m_plate)) << "raising it is up to the caller";
}

TEST_F(UpdateErrors, OfAGlobalSpecificationRememberItWhileItExists) {
  const auto input =
      ZORHandle<ZORFMInputErrorGlobalFuncSpec>::Adopt(new ZORFMInputErrorGlobalFuncSpec("Id", "Catalog"));
  ZORBaseUnknown_var found;
  EXPECT_EQ(input->SetAssociatedGlobalFeature(nullptr), E_FAIL);
  EXPECT_EQ(input->GetAssociatedGlobalFeature(&found.Receive()), E_FAIL);
  EXPECT_EQ(input->SetAssociatedGlobalFeature(m_plate), S_OK);
  ZORMbiInputError* cloned = nullptr;
  EXPECT_EQ(input->Clone(&cloned), S_OK);
  const auto clone = ZORHandle<ZORMbiInputError>::Adopt(cloned);
  EXPECT_TRUE(clone->IsAKindOf("ZORFMInputErrorGlobalFuncSpec"));
  EXPECT_STREQ(clone->GetMsgId(), "Id");
  EXPECT_EQ(static_cast<ZORFMInputErrorGlobalFuncSpec&>(*clone).GetAssociatedGlobalFeature(&found.Receive()),
            S_OK);
  EXPECT_EQ(found, m_plate);

  const auto update = ZORHandle<ZORFMErrUpdateGlobalFuncSpec>::Adopt(new ZORFMErrUpdateGlobalFuncSpec);
  EXPECT_EQ(update->SetAssociatedGlobalFeature(m_plate), S_OK);
  EXPECT_EQ(update->GetAssociatedFeature(), m_plate);
  // The two associations now differ: m_boss is the plain feature and m_plate the global one. The
  // clone takes its associated feature from the global one.
  update->SetAssociatedFeature(m_boss);
  ZORMbiErrUpdate* copied = nullptr;
  EXPECT_EQ(update->Clone(&copied), S_OK);
  const auto copy = ZORHandle<ZORMbiErrUpdate>::Adopt(copied);
  EXPECT_EQ(copy->GetAssociatedFeature(), m_plate);
  // The error must not keep the specification alive. `found` lets go of it first, and once the
  // document is closed, reading it from the error fails.
  found = nullptr;
  m_document->Close();
  m_document = ZORDocument::New();
  EXPECT_EQ(update->GetAssociatedGlobalFeature(&found.Receive()), E_FAIL);
}

// Three diagnoses. Living() tells which of them still exist, as in "101".
class Diagnoses : public testing::Test {
 protected:
  ZORListPtrZORVGXDiagnosis List(std::initializer_list<int> numbers) const {
    ZORListPtrZORVGXDiagnosis list;
    for (const int number : numbers) list.Append(m_diagnoses[static_cast<std::size_t>(number)]);
    return list;
  }
  std::string Living() const {
    std::string living;
    for (const ZORBaseUnknown_WR& diagnosis : m_living) living += diagnosis.Get() ? '1' : '0';
    return living;
  }

  // Raw pointers, since the error takes ownership of what it is given. Each test has to hand over
  // all three, or the rest would never be deleted.
  ZORVGXDiagnosis* const m_diagnoses[3] = {new ZORVGXDiagnosis("0"), new ZORVGXDiagnosis("1"),
                                           new ZORVGXDiagnosis("2")};
  // Weak references, whose Get answers null once the diagnosis is gone. They are initialized from
  // m_diagnoses and so have to be declared after it.
  const ZORBaseUnknown_WR m_living[3] = {m_diagnoses[0], m_diagnoses[1], m_diagnoses[2]};
  ZORHandle<ZORFMTopOpInError> m_error = ZORHandle<ZORFMTopOpInError>::Adopt(new ZORFMTopOpInError);
};

TEST_F(Diagnoses, BelongToTheErrorUntilTheyAreReplaced) {
  m_error->SetDiagnosisList(List({0, 1}), FALSE);
  // Replacing the list deletes 0, which is missing from the new one, and spares 1, which is in
  // both.
  m_error->SetDiagnosisList(List({1, 2}), FALSE);
  EXPECT_EQ(Living(), "011");
  // TRUE adds to the list instead of replacing it, and 1 isn't entered twice: the size stays 2.
  m_error->SetDiagnosisList(List({1}), TRUE);
  ZORListPtrZORVGXDiagnosis list;
  // With TRUE the list is only lent, and the diagnoses are still deleted with the error.
  m_error->GetDiagnosisList(list, TRUE);
  EXPECT_EQ(list.Size(), 2);
  m_error = nullptr;
  EXPECT_EQ(Living(), "000");
}

TEST_F(Diagnoses, HandedOutBelongToTheCaller) {
  m_error->SetDiagnosisList(List({0}), FALSE);
  ZORListPtrZORVGXDiagnosis list;
  // With FALSE the caller takes over diagnosis 0. It survives both the replacement and the error
  // until the caller flushes it; the list counts from 1.
  m_error->GetDiagnosisList(list, FALSE);
  m_error->SetDiagnosisList(List({1, 2}), FALSE);
  EXPECT_EQ(Living(), "111");
  m_error = nullptr;
  EXPECT_EQ(Living(), "100");
  list[1]->Flush();
  EXPECT_EQ(Living(), "000");
}

TEST_F(Diagnoses, AreSharedByCopies) {
  m_error->SetDiagnosisList(List({0, 1, 2}), FALSE);
  // The copy holds the same diagnoses, so they outlive the original.
  const Error copy = Error::Adopt(m_error->CloneSelf());
  m_error = nullptr;
  EXPECT_EQ(Living(), "111");
}

}  // namespace
