/*
 * Checks how long the last error is kept and who owns it at each point. Tests put errors into a
 * cache with Return, read them with Get and give them back with GiveBack, while Clean empties the
 * cache. An error lives as long as the cache or a reader holds it, and DeletedErrorPointer tells
 * from the raw pointer whether it is gone. Other tests end an operation through
 * TrevalonErrorServices, which moves its error into the cache or to the caller.
 */
#include <gtest/gtest.h>

#include "Traces.h"
#include "TrevalonErrorServices.h"
#include "ZORLastError.h"
#include "ZORMbiInputError.h"
#include "ZORMfErrInternalError.h"
#include "ZORTrace.h"

namespace {

using Host = ZORMbiErrorServices;

class LastError : public testing::Test {
 protected:
  // The cache isn't part of the fixture, so an error left in it would still be there for the next
  // test.
  ~LastError() override { Clean(); }

  static void Clean() { Host::CleanLastError(__FILE__, __LINE__); }
  static ZORError* Failure() { return new ZORMfErrInternalError("The profile is open."); }
  static ZORError* Warning() {
    ZORError* const warning = new ZORMfErrInternalError("The profile was closed.");
    warning->SetReturnCode(S_FALSE);
    warning->SetInformationOnErrorType(ZORErrorTypeWarning);
    return warning;
  }
  static HRESULT Return(ZORError* error) { return Host::ReturnError(__FILE__, __LINE__, error); }
  static ZORError* Get(HRESULT code) { return Host::GetLastError(__FILE__, __LINE__, code); }
  static bool Exists(HRESULT code) { return Host::ExistLastError(__FILE__, __LINE__, code); }
  static void GiveBack(ZORError*& error) { Host::ReleaseError(__FILE__, __LINE__, error); }
};

TEST_F(LastError, FailureAndWarningHaveAPlaceEach) {
  EXPECT_EQ(Return(nullptr), E_FAIL);
  EXPECT_FALSE(Exists(E_FAIL));
  ZORError* failure = Failure();
  ZORError* warning = Warning();
  EXPECT_EQ(Return(failure), E_FAIL);
  EXPECT_EQ(Return(warning), S_FALSE);
  EXPECT_FALSE(Exists(S_OK));

  // E_UNEXPECTED isn't the code of the error, but it is a failure code, and the failure is found.
  ZORError* read = Get(E_UNEXPECTED);
  EXPECT_EQ(read, failure);
  GiveBack(read);
  EXPECT_EQ(read, nullptr);
  read = Get(S_FALSE);
  EXPECT_EQ(read, warning);
  // The failure has been given back and goes with the cache here, whereas the warning is still
  // held by `read` until GiveBack.
  Clean();
  EXPECT_EQ(read->GetNLSMessage().GetText(), "The profile was closed.") << "outlives the cache";
  GiveBack(read);
  EXPECT_TRUE(Host::DeletedErrorPointer(failure));
  EXPECT_TRUE(Host::DeletedErrorPointer(warning));
}

TEST_F(LastError, ItsTraceNamesThePlaceOfTheError) {
  const Traces traces;
  Return(Failure()->Setup("Build.cpp", 7));
  Host::DumpLastError("Caller.cpp", 8);
  EXPECT_NE(traces.GetText().find("Build.cpp @7: "), std::string::npos) << traces.GetText();
}

TEST_F(LastError, AnErrorReadFromItCanBeReturnedAgain) {
  ZORError* const error = Failure();
  Return(error);
  ZORError* read = Get(E_FAIL);
  Clean();
  // Only `read` holds the error now. Return puts it back into the cache, which keeps it after
  // GiveBack; the last Clean then deletes it.
  EXPECT_EQ(Return(read), E_FAIL);
  GiveBack(read);
  EXPECT_TRUE(Exists(E_FAIL));
  Clean();
  EXPECT_TRUE(Host::DeletedErrorPointer(error));
}

// What an operation answers at its end, and which error it leaves.
TEST_F(LastError, AnOperationEndsWithTheErrorThatExplainsIt) {
  ZORError* error = nullptr;
  const auto end = [&](HRESULT code) {
    return TrevalonErrorServices::ReturnError_Manage(__FILE__, __LINE__, code, nullptr, error);
  };
  Return(Failure());
  EXPECT_EQ(end(S_OK), S_OK);
  EXPECT_FALSE(Exists(E_FAIL));

  EXPECT_EQ(end(S_FALSE), S_FALSE);
  EXPECT_FALSE(Exists(S_FALSE));

  ZORError* const own = Failure();
  error = own;
  EXPECT_EQ(end(E_FAIL), E_FAIL);
  EXPECT_EQ(error, nullptr);

  // The error passed in is the one already in the cache. It must not be counted twice there, or
  // Clean would leave it alive.
  error = Get(E_FAIL);
  EXPECT_EQ(error, own);
  EXPECT_EQ(end(E_FAIL), E_FAIL);
  EXPECT_EQ(error, nullptr);
  Clean();
  EXPECT_TRUE(Host::DeletedErrorPointer(own));

  // A failure with neither an error at hand nor one in the cache still gets one, so that the
  // caller finds an explanation.
  EXPECT_EQ(end(E_FAIL), E_FAIL);
  ZORUnicodeString text;
  EXPECT_TRUE(Host::ExistLastError(__FILE__, __LINE__, E_FAIL, &text));
  EXPECT_EQ(text.GetText(), "Internal error: *** Found in cache Error ***");
}

TEST_F(LastError, ADetachedErrorBelongsToTheCaller) {
  ZORError* const error = Failure();
  Return(error);
  // Detach takes the error out of the cache, so the first Clean can't delete it. Return gives it
  // back, and the second Clean does.
  ZORError* const owned = ZORLastError::Latest().Detach();
  EXPECT_EQ(owned, error);
  Clean();
  Return(owned);
  Clean();
  EXPECT_TRUE(Host::DeletedErrorPointer(error));
}

// After a failure, `end` hands the error to the caller's variable, and deletes the one that was there before.
// Without such a variable, the error is deleted, unless `toLastError` makes it the last error.
TEST_F(LastError, AReturnedErrorHasOneOwner) {
  ZORError* const first = Failure();
  ZORError* error = first;
  ZORError* out = nullptr;
  const auto end = [&](HRESULT code, ZORError** errorOut, ZORBoolean toLastError) {
    return TrevalonErrorServices::ManageReturnedError(__FILE__, __LINE__, code, error, errorOut, toLastError);
  };
  EXPECT_EQ(end(S_OK, &out, FALSE), E_FAIL);
  EXPECT_EQ(error, first) << "an error beside a success stays";
  EXPECT_EQ(end(E_FAIL, &out, FALSE), E_FAIL);
  EXPECT_EQ(error, nullptr);
  EXPECT_EQ(out, first);

  ZORError* const second = error = Failure();
  end(E_FAIL, &out, FALSE);
  EXPECT_TRUE(Host::DeletedErrorPointer(first));
  EXPECT_EQ(out, second);

  // `out` and `error` now name the same object; once `end` has deleted it, `out` must not be read.
  error = out;
  end(E_FAIL, nullptr, FALSE);
  EXPECT_EQ(error, nullptr);
  EXPECT_TRUE(Host::DeletedErrorPointer(second));

  error = Failure();
  end(E_FAIL, nullptr, TRUE);
  EXPECT_EQ(error, nullptr);
  EXPECT_TRUE(Exists(E_FAIL));
}

TEST_F(LastError, ShownToTheDesignerItIsGone) {
  std::vector<std::string> shown;
  const ZORTraceReceiver former = ZORSetTraceReceiver(
      [&](ZORTraceKind, const ZORUnicodeString& text) { shown.push_back(text.GetText()); });
  EXPECT_EQ(TrevalonErrorServices::ManageErrorPanel(__FILE__, __LINE__, S_OK), E_FAIL);
  EXPECT_EQ(TrevalonErrorServices::ManageLastErrorPanel(__FILE__, __LINE__), E_FAIL);
  Return(Warning());
  Return(Failure());
  EXPECT_EQ(TrevalonErrorServices::ManageLastErrorPanel(__FILE__, __LINE__), S_OK);
  EXPECT_FALSE(Exists(E_FAIL));
  // The receiver refers to `shown`, so the former one is put back before this test ends. The
  // warning was in the cache too, yet only the failure's text was shown.
  ZORSetTraceReceiver(former);
  EXPECT_EQ(shown, std::vector<std::string>{"The profile is open."});
}

}  // namespace
