/*
 * Checks the wording of errors, from the catalog files up to finished sentences. The first tests
 * need no features: they load catalogs, fill parameters into /p1, /p2 and so on, and refuse
 * damaged files, for which InstalledCatalog puts a folder in front of the install path. The
 * NumberedErrors fixture adds two named elements and calls the NewError_ functions, whose results
 * Told condenses to id and parameters. Told takes ownership of the error it gets, and its answer
 * shows which variant of a message was chosen.
 */
#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "ErrorMessages.h"
#include "FeatureTest.h"
#include "ScratchFolder.h"
#include "Traces.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonNLSBasicServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmIsUpdateInternalFuncElemErrorsMngt.h"
#include "ZORIAlias.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMbiErrorObjServices.h"
#include "ZORMbiInputError.h"
#include "ZORMbiInternalError.h"
#include "ZORMfErrCCP.h"
#include "ZORMfErrInvalidDestination.h"
#include "ZORMfErrSynchroInconsistent.h"
#include "ZORMfErrUpdateCycle.h"
#include "ZORMsgCatalog.h"
#include "ZORNullHandleError.h"
#include "ZORTopOpIntError.h"

namespace {

using Services = TrevalonErrorObjServices;
using Error = ZORHandle<ZORError>;

std::string Text(const Error& error) { return error->GetNLSMessage().GetText(); }

TEST(Messages, EachNumberedMessageHasATextThatAsksForNoMoreThanItGets) {
  ZORMsgCatalog catalog;
  ASSERT_TRUE(catalog.LoadMsgCatalog("Trevalon"));
  // The table's keys lack the prefix that the catalog's keys have. A text may use fewer parameters
  // than the table lists, but not more. For "N1 N2 T1?" the limit is (9 + 1) / 3 = 3, for "N1 N2"
  // it is (5 + 1) / 3 = 2, and for an empty text 1 / 3 = 0.
  for (const ErrorMessage& message : ErrorMessages) {
    const ZORMsg text = catalog.GetCatalogMsg(("ZORFmERR_" + std::string(message.key)).c_str());
    EXPECT_FALSE(text.BuildMessage().IsEmpty()) << message.key;
    // The text `parameters` has three characters for each parameter, as in "N1 N2 T1?", but may have only
    // two for the last one.
    EXPECT_LE(text.CountParameters(), static_cast<int>(message.parameters.size() + 1) / 3) << message.key;
  }
  EXPECT_FALSE(catalog.GetCatalogMsg("ZORFmERR_9999").BuildMessage().IsEmpty());
  EXPECT_EQ(catalog.GetCatalogMsg("ZORFmERR_9998").CountParameters(), 1);
}

TEST(Messages, HostErrorsTellWhatHappened) {
  const ZORUnicodeString text = "The folder is full.";
  Error withParameters = Error::Adopt(new ZORMfErrSynchroInconsistent);
  // The count comes first, then the parameters. The text puts the second one in front, so the
  // catalog and not the call decides their order.
  withParameters->SetNLSParameters(2, "Source", "Target");
  struct Case {
    Error error;
    const char* message;
  };
  const Case cases[] = {
      {Error::Adopt(new ZORMfErrInvalidDestination(text)), "The folder is full."},
      {withParameters, "\"Target\" can't be synchronized with its source \"Source\"."},
      {Error::Adopt(new ZORMfErrSynchroInconsistent), "The import can't be synchronized with its source."},
      {Error::Adopt(new ZORMfErrCCP), "The elements can't be pasted."},
      {Error::Adopt(new ZORTopOpIntError), "The geometry can't be computed."},
      {Error::Adopt(new ZORMbiErrUpdate), "The element can't be updated."},
      {Error::Adopt(ZORMbiErrorObjServices::NewError_Internal("f", 1, "No body")), "Internal error: No body"},
  };
  for (const Case& each : cases) EXPECT_EQ(Text(each.error), each.message);
}

TEST(Messages, AParameterIsNeverReadAsText) {
  const ZORUnicodeString parameters[] = {"/p2 and /p3", "two"};
  // The first parameter contains "/p2 and /p3" and has to come out unchanged, so what is filled in
  // must not be searched again. /p3 has no parameter here and becomes empty, while "/p" and
  // "/path" lack a number and stay as they are.
  EXPECT_EQ(ZORMsg("/p1, /p2, /p3, /p, /path").BuildMessage(parameters, 2).GetText(),
            "/p2 and /p3, two, , /p, /path");
  const ZORMsg adjoining("/p1/p2");
  EXPECT_EQ(adjoining.BuildMessage(parameters, adjoining.CountParameters()).GetText(), "/p2 and /p3two");
  // 4294967297 is 2^32 + 1 and would turn into 1 in 32 bits, and 3000000000 is beyond a signed
  // 32-bit number. Both have to count as missing parameters and leave nothing. CountParameters
  // also serves as the array's length, so it must not exceed 2 here.
  const ZORMsg slip("/p1, /p4294967297, /p3000000000.");
  EXPECT_EQ(slip.BuildMessage(parameters, slip.CountParameters()).GetText(), "/p2 and /p3, , .");
}

// A folder of message catalogs in front of the installed ones.
class InstalledCatalog {
 public:
  explicit InstalledCatalog(const std::string& content) {
    std::filesystem::create_directory(m_folder / "messages");
    // The temporary stream closes the file at the end of this statement, so the content is
    // complete before a catalog is loaded.
    std::ofstream(m_folder / "messages/Other.txt") << content;
    setenv("ZORInstallPath", (m_folder.GetPath().string() + ":" + m_installPath).c_str(), 1);
  }
  ~InstalledCatalog() { setenv("ZORInstallPath", m_installPath.c_str(), 1); }

 private:
  // A copy, since setenv replaces the value that getenv points to. The variable has to be set when
  // the tests run: a string can't be made from a null pointer.
  const std::string m_installPath = std::getenv("ZORInstallPath");
  // Each object has a folder of its own, since catalogs are read once for each install path.
  const ScratchFolder m_folder;
};

TEST(Messages, ADamagedCatalogIsRefusedWithLineAndReason) {
  const std::pair<const char*, const char*> cases[] = {
      {"a = A\nb\n", "Other.txt:2: expected \"key = text\""},
      {"# texts\n\na b = A\n", "Other.txt:3: a key is one word"},
      {"a = A\na = B\n", "Other.txt:2: the key was there before"},
      {"a = A\\t\n", "Other.txt:1: after a backslash"},
      {"a = \n", "Other.txt:1: the text is empty"},
  };
  for (const auto& [content, reason] : cases) {
    SCOPED_TRACE(reason);
    const InstalledCatalog installed(content);
    const Traces traces;
    ZORMsgCatalog catalog;
    EXPECT_FALSE(catalog.LoadMsgCatalog("Other"));
    // One bad line refuses the whole catalog: in the first case "a = A" is good, yet `a` has no
    // text.
    EXPECT_TRUE(catalog.GetCatalogMsg("a").BuildMessage().IsEmpty());
    EXPECT_NE(traces.GetText().find(reason), std::string::npos) << traces.GetText();
  }
  // The file has a backslash and an n here, not a line break, so it is a single entry. The key
  // ends at the first " = ", and the second belongs to the text.
  const InstalledCatalog installed("a = one\\ntwo = 2\n");
  EXPECT_EQ(TrevalonNLSBasicServices::FindNLSMessage("Other", "a", nullptr).GetText(), "one\ntwo = 2");
  EXPECT_TRUE(TrevalonNLSBasicServices::FindNLSMessage("Nowhere", "a", nullptr).IsEmpty());
}

TEST(Messages, AMissingMessageRaisesTheInternalError) {
  try {
    TrevalonErrorServices::BuildFmMessage("ZORFmERR_7777", nullptr, 0);
    FAIL();
  } catch (ZORError* error) {
    EXPECT_STREQ(error->GetMsgId(), "ZORFmERR_9999");
    error->Flush();
  }
}

class NumberedErrors : public FeatureTest {
 protected:
  ZORISpecObject_var Named(const char* name) {
    const ZORISpecObject_var feature = Make();
    ZORIAlias_var(feature)->SetAlias(name);
    return feature;
  }

  // Id and parameters of the error, as in "0033 Kind|Name|...".
  static std::string Told(ZORError* made) {
    if (!made) return "none";
    const Error error = Error::Adopt(made);
    // Drops the nine characters of "ZORFmERR_". A shorter id would make substr throw.
    std::string told = std::string(error->GetMsgId()).substr(9);
    // A blank goes before the first parameter and a bar before the others, so empty ones remain
    // visible: "a", "" and "" give "0106 a||".
    char separator = ' ';
    for (const ZORUnicodeString& parameter : error->GetNLSParameters()) {
      told += separator + parameter.GetText();
      separator = '|';
    }
    return told;
  }

  const ZORISpecObject_var m_plate = Named("Plate");
  const ZORISpecObject_var m_boss = Named("Boss");
};

TEST_F(NumberedErrors, NameTheElementsConcernedInTheOrderOfTheirText) {
  ZORListValZORBaseUnknown_var pointing;
  ZORListValZORUnicodeString attributes;
  ZORListValZORBaseUnknown_var pointed;
  // Entries at the same place in the three lists make up one link, so the lists have to grow
  // together.
  const auto link = [&] {
    pointing.Append(m_boss);
    attributes.Append("Profile");
    pointed.Append(m_plate);
  };
  const auto links = [&] {
    return Told(Services::NewError_0036_InterFuncBodyLink("f", 1, m_plate, m_boss, pointing, attributes,
                                                          pointed, ""));
  };
  // Without a link there is no error. One link gives the plain message, without the attribute; two
  // give 0036_List, which shows the attribute of each.
  EXPECT_EQ(links(), "none");
  link();
  EXPECT_EQ(links(), "0036 Plate|Boss|Boss|Plate");
  link();
  EXPECT_EQ(links(), "0036_List Plate|Boss|Boss ( <Profile> Plate).Boss ( <Profile> Plate).");

  // By now `attributes` holds "Profile" twice, which 0129 joins to "Profile, Profile". The blank
  // entry here must leave no stray comma behind: the result is "Profile".
  ZORListValZORUnicodeString blankFirst;
  blankFirst.Append("");
  blankFirst.Append("Profile");
  ZORFMChangePositionInfos infos;
  // `infos` is captured by reference and filled step by step. Empty, it yields error 9999; refused
  // elements lead to 0041C, and blocking modifiers in addition to 0041B.
  const auto moved = [&] { return Told(Services::NewError_0041_MovePartiallySucceeded("f", 1, infos, "")); };
  EXPECT_EQ(moved(), "9999 ZORFmERR_0041 MovePartiallySucceeded");
  infos.RefusedElements.Append(m_boss.Get());
  EXPECT_EQ(moved(), "0041C |Boss");
  infos.BlockingLocalModifiers.Append(m_plate.Get());
  EXPECT_EQ(moved(), "0041B |Boss|Plate");

  const auto after = static_cast<ZORMbiPositionForInsertion>(0);
  // The errors are made while this array is built, so the lists must be filled before. A letter
  // after the number marks a variant chosen by the arguments: 0015A has a third name and 0015C
  // none, and 0022A needs the second element. Error 0043 says "After" with m_boss as fifth
  // argument and "Inside" with it as fourth; with neither it becomes 9999. `pointed` holds m_plate
  // twice by now, but 0043A names it once.
  const std::pair<std::string, const char*> cases[] = {
      {Told(Services::NewError_0004_ComputingError("f", 1, m_plate, "")), "0004 External Input|Plate"},
      {Told(Services::NewError_0004_ComputingError("f", 1, nullptr, "")), "9999 ZORFmERR_0004 invalid Input"},
      {Told(Services::NewError_0015_SourceNotLoaded("f", 1, m_plate, m_boss, "Lid", "")),
       "0015A Plate|Boss|Lid"},
      {Told(Services::NewError_0015_SourceNotLoaded("f", 1, m_plate, m_boss, "", "")), "0015C Plate|Boss"},
      {Told(Services::NewError_0033_ImpossibleInsertion("f", 1, m_plate, m_boss, "")),
       "0033 External Input|Boss|External Input|Plate"},
      {Told(Services::NewError_0038_ImpossibleAggregation("f", 1, m_plate, m_boss, "")), "0038 Boss|Plate"},
      {Told(Services::NewError_0022_ChangeFuncBodyKO("f", 1, m_plate, nullptr, infos, "")),
       "0022 Plate|External Input"},
      {Told(Services::NewError_0022_ChangeFuncBodyKO("f", 1, m_plate, m_boss, infos, "")),
       "0022A Plate|Boss"},
      {Told(Services::NewError_0043_ChangePositionInOtherFatherKO("f", 1, m_plate, nullptr, m_boss, after,
                                                                  nullptr, "")),
       "0043 Plate|After|Boss"},
      {Told(Services::NewError_0043_ChangePositionInOtherFatherKO("f", 1, m_plate, nullptr, m_boss, after,
                                                                  &pointed, "")),
       "0043A Plate|After|Boss|Plate"},
      {Told(Services::NewError_0043_ChangePositionInOtherFatherKO("f", 1, m_plate, m_boss, nullptr, after,
                                                                  nullptr, "")),
       "0043 Plate|Inside|Boss"},
      {Told(Services::NewError_0043_ChangePositionInOtherFatherKO("f", 1, m_plate, nullptr, nullptr, after,
                                                                  nullptr, "")),
       "9999 ZORFmERR_0043_ChangePositionInOtherFatherKO"},
      {Told(Services::NewError_0058_InvalidDestinationForPaste("f", 1, nullptr, nullptr, "")), "0058A"},
      {Told(Services::NewError_0081_LoopDetectedInModifierChain("f", 1, m_plate, m_boss, "")),
       "0081 Plate|Plate|Boss"},
      {Told(Services::NewError_0106_StartupNotFoundInExternalQXCatalog("f", 1, "a", "b", "c", "")),
       "0106 a|b|c"},
      {Told(Services::NewError_0106_StartupNotFoundInExternalQXCatalog("f", 1, "a", "", "", "")), "0106 a||"},
      {Told(Services::NewError_0113_InvalidFuncElemForImport("f", 1, nullptr, "")), "0113 Unknown?"},
      {Told(Services::NewError_0129_BadOperandsToConnectWihoutInternalCFE("f", 1, m_plate, m_boss, attributes,
                                                                          ZORListValZORUnicodeString(), "")),
       "0129 Boss|Profile, Profile||Plate"},
      {Told(Services::NewError_0129_BadOperandsToConnectWihoutInternalCFE("f", 1, m_plate, m_boss, blankFirst,
                                                                          ZORListValZORUnicodeString(), "")),
       "0129 Boss|Profile||Plate"},
  };
  for (const auto& [told, expected] : cases) EXPECT_EQ(told, expected);
}

TEST_F(NumberedErrors, AreAsSevereAsTheirMessage) {
  // Information and warnings share S_FALSE, so the return code alone can't tell them apart; the
  // type has to be checked as well.
  const std::tuple<Error, ZORErrorType, HRESULT> cases[] = {
      {Error::Adopt(Services::NewError_0002_TheBodyIsNotEmpty("f", 7, m_plate, "")), ZORErrorTypeError,
       E_FAIL},
      {Error::Adopt(Services::NewError_0001_INFO_TheBodyIsNotEmpty("f", 7, m_plate, "")),
       ZORErrorTypeInformation, S_FALSE},
      {Error::Adopt(Services::NewError_0046_CanBeCopied("f", 7, m_plate, "")), ZORErrorTypeWarning, S_FALSE},
      {Error::Adopt(Services::NewError_0091_InvalidEmptyZORBody("f", 7, m_plate, nullptr, "")),
       ZORErrorTypeWarning, S_FALSE},
  };
  for (const auto& [error, type, code] : cases) {
    SCOPED_TRACE(testing::PrintToString(error->GetNLSMessage()));
    EXPECT_EQ(error->GetInformationOnErrorType(), type);
    EXPECT_EQ(error->GetReturnCode(), code);
    EXPECT_STREQ(error->GetSourceFileName(), "f");
    EXPECT_EQ(error->GetSourceLineNumber(), 7);
  }
}

TEST_F(NumberedErrors, TellWhyElementsInsideASpecificationFail) {
  const auto infos = [](ZORError* made) {
    const Error error = Error::Adopt(made);
    ZORUnicodeString text;
    EXPECT_EQ(TrevalonErrorServices::CreateFMErrorInfosString(error, text), S_OK);
    return text;
  };
  const ZORUnicodeString updateError = infos(new ZORMbiErrUpdate);
  const ZORUnicodeString cycle = infos(new ZORMfErrUpdateCycle);
  const ZORUnicodeString warning = infos(Services::NewError_0046_CanBeCopied("f", 1, m_plate, ""));
  const ZORUnicodeString inputError = infos(Services::NewError_0004_ComputingError("f", 1, m_plate, ""));

  struct Case {
    std::vector<ZORUnicodeString> infos;
    int unresolved;
    const char* told;
  };
  // Warnings alone give no error. An update error, a cycle included, leads to 0115C, and
  // unresolved elements beside it to 0115B with their number. An input error or an empty list
  // leads to 0115E, and so does a text that can't be read, even with an update error beside it.
  const Case cases[] = {
      {{}, 0, "0115E Plate"},
      {{warning}, 0, "none"},
      {{updateError, cycle}, 0, "0115C Plate"},
      {{updateError}, 0, "0115C Plate"},
      {{updateError, warning}, 2, "0115B Plate|2"},
      {{inputError}, 0, "0115E Plate"},
      {{updateError, "damaged"}, 0, "0115E Plate"},
  };
  for (const Case& each : cases) {
    ZORFmIsUpdateInternalFuncElemErrorsMngt errors;
    for (const ZORUnicodeString& text : each.infos) {
      // Element and text belong together by their place in the lists, so both are appended each
      // time.
      errors.elementsInError.Append(m_boss.Get());
      errors.errorInfos.Append(text);
    }
    for (int i = 0; i < each.unresolved; ++i) errors.unresolvedBReps.Append(m_boss.Get());
    EXPECT_EQ(Told(Services::NewError_0115_ErrorInUpdateOfInternalComponent("f", 1, m_plate, errors, "")),
              each.told);
  }
}

TEST_F(NumberedErrors, ListsNameEachElementOnceInShortLines) {
  ZORListValZORBaseUnknown_var features;
  ZORUnicodeString text = "before";
  TrevalonErrorServices::CreateStringFromFtrList(features, text, -1, FALSE);
  EXPECT_EQ(text.GetText(), "");
  for (const char* name : {"A", "B", "C", "D"}) features.Append(Named(name));
  // Repeats an element of the list, which must not be named a second time.
  features.Append(features[1]);
  // -1 leaves the number of names per line to the function, which here breaks after the third.
  TrevalonErrorServices::CreateStringFromFtrList(features, text, -1, FALSE);
  EXPECT_EQ(text.GetText(), "A, B, C, \nD");
  TrevalonErrorServices::CreateStringFromFtrList(&features, text, 1, FALSE);
  EXPECT_EQ(text.GetText(), "A, \nB, \nC, \nD");
}

TEST_F(NumberedErrors, MessagesWithoutErrorAreWholeSentences) {
  EXPECT_EQ(Services::NewMsg_0048_CanBeCopied("f", 1, m_plate, "").GetText(), "\"Plate\" can't be copied.");
  EXPECT_EQ(Services::NewMsg_0048_CanBeCopied("f", 1, nullptr, "").GetText(),
            "*** ERROR *** in Trevalon software Error **** ZORFmERR_0048 : CanBeCopied");
  EXPECT_TRUE(Services::NewMsg_0021_ComputingErrorInCFS(m_plate, "cause", "").IsEmpty());
  ZORListValZORBaseUnknown_var features;
  features.Append(m_boss);
  const ZORUnicodeString refused = Services::NewMsg_0120_InvalidBRepsAggregatedByGeneratorOfModifier(
      "f", 1, m_plate, m_boss, nullptr, &features, "");
  EXPECT_EQ(refused.GetText(),
            "\"Plate\" can't follow its new inputs. Selections that find no geometry: Boss.");
}

TEST_F(NumberedErrors, TypesAndAttributesHaveNamesForDesigners) {
  using Texts = TrevalonNLSBasicServices;
  const ZORISpecObject_var specification = Make("FunctionalSpecification", "TrevalonFeatures.feat");
  EXPECT_EQ(Texts::GetNLSIdentificator(specification).GetText(), "Functional Specification");
  ZORISpecAttrKey_var activity;
  ZORISpecAttrAccess_var(specification)->GetAttrKey("_Activity", activity.Receive());
  EXPECT_EQ(Texts::GetNLSIdentificator(activity).GetText(), "Activity");
  EXPECT_TRUE(Texts::GetNLSIdentificator(m_document).IsEmpty());
  // The value beforehand shows that a failed call empties the result.
  ZORUnicodeString catalog = "before";
  EXPECT_EQ(Texts::GetNLSCatalogName(nullptr, catalog), E_INVALIDARG);
  EXPECT_TRUE(catalog.IsEmpty());
}

}  // namespace
