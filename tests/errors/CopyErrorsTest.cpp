// What the designer reads when copying fails, and the text form of errors.
#include <gtest/gtest.h>

#include "TrevalonErrorServices.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrCCP.h"
#include "ZORMfErrInternalError.h"
#include "ZORTrace.h"

namespace {

using Services = TrevalonErrorServices;
using Error = ZORHandle<ZORError>;

class CopyErrors : public testing::Test {
 protected:
  // The receiver captures this object, so the former one has to be put back before m_shown is
  // destroyed. Otherwise the next trace would write into freed memory.
  ~CopyErrors() override {
    ZORSetTraceReceiver(m_former);
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }

  // The type and the return code are set independently of each other, so that tests can also build
  // errors in which they contradict the step.
  static Error Make(ZORErrorType type, HRESULT code) {
    const auto error = Error::Adopt(new ZORMfErrInternalError("The lug is thin."));
    error->SetInformationOnErrorType(type);
    error->SetReturnCode(code);
    return error;
  }
  static bool Contains(const ZORUnicodeString& text, const char* part) {
    return text.GetText().find(part) != std::string::npos;
  }

  // Stays above m_former, whose initialiser installs a receiver that appends to this string.
  std::string m_shown;
  const ZORTraceReceiver m_former =
      ZORSetTraceReceiver([this](ZORTraceKind, const ZORUnicodeString& text) { m_shown += text.GetText(); });
};

TEST_F(CopyErrors, AreWarningsOnlyWhenTheStepWentOn) {
  // A warning stays one when the step gave S_FALSE, but becomes an error when the step failed.
  // Information counts as a warning even then. In the last case the code S_FALSE doesn't fit the
  // failed step, and the text is replaced by one about an internal error.
  struct {
    HRESULT step;
    ZORErrorType type;
    HRESULT code;
    bool isWarning;
    const char* text;
  } const cases[] = {
      {E_FAIL, ZORErrorTypeError, E_FAIL, false, "The lug is thin."},
      {S_FALSE, ZORErrorTypeWarning, S_FALSE, true, "The lug is thin."},
      {E_FAIL, ZORErrorTypeWarning, E_FAIL, false, "The lug is thin."},
      {E_FAIL, ZORErrorTypeInformation, E_FAIL, true, "The lug is thin."},
      {E_FAIL, ZORErrorTypeError, S_FALSE, false, "An internal error"},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::Message() << each.step << " " << each.type << " " << each.code);
    const Error given = Make(each.type, each.code);
    ZORBoolean isWarning = FALSE;
    const auto made = Error::Adopt(Services::CreateCCPError(each.step, given, isWarning));
    ASSERT_TRUE(made);
    EXPECT_EQ(isWarning != FALSE, each.isWarning);
    // Only real errors are wrapped in ZORMfErrCCP.
    EXPECT_EQ(made->IsAKindOf(ZORMfErrCCP::ClassName()) != FALSE, !each.isWarning);
    // The code follows from the outcome and not from the given error: the information comes in
    // with E_FAIL and leaves with S_FALSE.
    EXPECT_EQ(made->GetReturnCode(), each.isWarning ? S_FALSE : E_FAIL);
    EXPECT_TRUE(Contains(made->GetNLSMessage(), each.text)) << made->GetNLSMessage().GetText();
  }
}

TEST_F(CopyErrors, ComeFromTheLastErrorAndEmptyIt) {
  ZORBoolean isWarning = FALSE;
  EXPECT_EQ(Services::CreateCCPError(S_OK, isWarning), nullptr);
  // Detach gives up the handle's ownership, since the error now belongs to the store of the last
  // error.
  ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, Make(ZORErrorTypeError, E_FAIL).Detach());
  const auto known = Error::Adopt(Services::CreateCCPError(E_FAIL, isWarning));
  EXPECT_TRUE(Contains(known->GetNLSMessage(), "The lug is thin."));
  // The call has taken the last error away, so it can't be reported a second time for a later
  // step.
  EXPECT_FALSE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL));
  // The step failed but left no error. The caller still gets one, without the text of the error
  // used before.
  const auto unknown = Error::Adopt(Services::CreateCCPError(E_FAIL, isWarning));
  EXPECT_TRUE(unknown->IsAKindOf(ZORMfErrCCP::ClassName()));
  EXPECT_FALSE(Contains(unknown->GetNLSMessage(), "The lug is thin."));
}

// Errors that aren't handed out must be released: with sanitizers, a leak makes the run of the tests fail.
TEST_F(CopyErrors, AreHandedOutWhileWarningsAreShown) {
  ZORError* out = nullptr;
  // For a step that succeeded, even a given error of the type error is dropped and not handed out.
  Services::ManageCCPError(nullptr, S_OK, Make(ZORErrorTypeError, E_FAIL), &out);
  EXPECT_EQ(out, nullptr);

  Services::ManageCCPError(nullptr, S_FALSE, Make(ZORErrorTypeWarning, S_FALSE), &out);
  EXPECT_EQ(out, nullptr);
  // The exchange empties m_shown while reading it, so the next check sees only what its own call
  // has shown.
  EXPECT_TRUE(Contains(std::exchange(m_shown, ""), "The lug is thin."));

  ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, Make(ZORErrorTypeWarning, S_FALSE).Detach());
  // This overload is given no error and takes the last one instead, which then is treated like a
  // given one.
  Services::ManageCCPError(nullptr, S_FALSE, &out);
  EXPECT_EQ(out, nullptr);
  EXPECT_TRUE(Contains(std::exchange(m_shown, ""), "The lug is thin."));

  // Information is neither shown nor handed out, unlike the warnings above.
  Services::ManageCCPError(nullptr, S_FALSE, Make(ZORErrorTypeInformation, S_FALSE), &out);
  EXPECT_EQ(out, nullptr);
  EXPECT_EQ(m_shown, "");

  // The caller wants no error here, so the call itself has to release it. Nothing is shown either,
  // as showing is for warnings.
  Services::ManageCCPError(nullptr, E_FAIL, Make(ZORErrorTypeError, E_FAIL), nullptr);
  Services::ManageCCPError(nullptr, E_FAIL, Make(ZORErrorTypeError, E_FAIL), &out);
  EXPECT_EQ(m_shown, "");
  ASSERT_TRUE(out);
  EXPECT_TRUE(Contains(out->GetNLSMessage(), "The lug is thin."));
  // The error that was handed out is a bare pointer and belongs to the test, which has to release
  // it.
  out->Flush();
}

TEST(ErrorTexts, AreReadAsTheyWereWritten) {
  struct Case {
    const char* text;
    HRESULT result;
    const char* message;
  };
  // The header ends at the first "][" and the message at the last "]>", so the first message may
  // contain both. The others are refused for an empty message, an empty or missing field, text
  // before the start, a missing message part, or marks in the wrong order. Only the empty text
  // gives E_INVALIDARG.
  const Case cases[] = {
      {"<[1,ZORMbiErrUpdate,ZORFmERR_0004,3][Thin: [a, b]> ][ c]>", S_OK, "Thin: [a, b]> ][ c"},
      {"<[1,ZORMbiErrUpdate,ZORFmERR_0004,3][]>", E_FAIL, ""},
      {"<[,ZORMbiErrUpdate,ZORFmERR_0004,3][Thin]>", E_FAIL, ""},
      {"<[1,ZORMbiErrUpdate,3][Thin]>", E_FAIL, ""},
      {"x<[1,ZORMbiErrUpdate,ZORFmERR_0004,3][Thin]>", E_FAIL, ""},
      {"<[1,ZORMbiErrUpdate,ZORFmERR_0004,3]", E_FAIL, ""},
      {"]><[][", E_FAIL, ""},
      {"", E_INVALIDARG, ""},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.text);
    // None of these starting values is expected in any case, so an output that the call leaves
    // untouched is noticed. A refused text must reset all of them and not keep the fields that
    // could be read.
    ZORFmUpdateErrorType kind = ZORFmUpdateErrorType_UpdateCycle;
    ZORErrorType type = ZORErrorTypeInformation;
    ZORUnicodeString className = "old", id = "old", message = "old";
    EXPECT_EQ(Services::ReadFMErrorInfosString(each.text, kind, className, id, type, message), each.result);
    const bool isRead = each.result == S_OK;
    EXPECT_EQ(message.GetText(), each.message);
    EXPECT_EQ(kind, isRead ? ZORFmUpdateErrorType_UpdateError : ZORFmUpdateErrorType_None);
    EXPECT_EQ(className.GetText(), isRead ? "ZORMbiErrUpdate" : "");
    EXPECT_EQ(id.GetText(), isRead ? "ZORFmERR_0004" : "");
    EXPECT_EQ(type, isRead ? ZORErrorTypeWarning : ZORErrorTypeError);
  }
}

}  // namespace
