// Kinds of combining shapes and their versions: what applications tell of them, and what follows from that.
#include <algorithm>

#include "Shapes.h"
#include "ZORIFmVersionMngt.h"

namespace {

using Services = TrevalonCFSServices;
using Infos = ZORICFSInfos;

// Joins the names with single blanks, so that a list can be compared as one text: A and B give "A
// B", and an empty list gives an empty text.
std::string Names(const ZORListValZORUnicodeString& names) {
  std::string text;
  for (const ZORUnicodeString& name : names) text += (text.empty() ? "" : " ") + name.GetText();
  return text;
}

class KindsTest : public Shapes {};

TEST_F(KindsTest, ATypeThatNoApplicationKnowsIsInTheDefaultCatalog) {
  ZORICFSInfos_var infos;
  EXPECT_TRUE(Failed(Services::CreateCFSInfosObject("UnheardOf", &infos.Receive())));
  EXPECT_EQ(Services::CreateCFSInfosObject("", &infos.Receive()), E_FAIL);
  ZORUnicodeString catalog;
  int version = -1;
  // An unknown type is no error here, unlike in CreateCFSInfosObject above. The version starts at
  // -1, so the 0 expected below must come from the service.
  EXPECT_EQ(Services::GetBestSoFarCFSInfos("UnheardOf", catalog, version), S_OK);
  EXPECT_EQ(catalog, "ZORWNTCFS.feat");
  EXPECT_EQ(version, 0);
}

TEST_F(KindsTest, AnElementIsOfTheKindOfItsCombiningShapeOrOfTheOneItNeeds) {
  const ZORISpecObject_var body = AddBody();
  const ZORICFS_var cfs = AddShape(body, 3);
  // This specification has no body and so no shape to ask. Its type can come only from what it
  // needs itself, which is versions 1 to 2 of TestCFS.
  const ZORISpecObject_var alone = AddSpecification(nullptr, 1, 2);
  for (ZORBaseUnknown* element :
       {ZORBaseUnknown_var(cfs).Get(), ZORBaseUnknown_var(body).Get(), ZORBaseUnknown_var(alone).Get()}) {
    ZORUnicodeString type, clientId;
    EXPECT_EQ(Services::GetCFSType(element, type), S_OK);
    EXPECT_EQ(type, "TestCFS");
    EXPECT_EQ(Services::GetExternalClientId(element, clientId), S_FALSE);
  }
  ZORUnicodeString type;
  // An element with neither a shape nor needs gives S_FALSE, which Succeeded would accept. Callers
  // have to compare the code to notice that there is no type.
  EXPECT_EQ(Services::GetCFSType(Make(), type), S_FALSE);

  ZORICFS_var found;
  int version = -1;
  EXPECT_EQ(Services::GetCFSVersion(body, version, &found.Receive(), ""), S_OK);
  EXPECT_EQ(version, 3);
  EXPECT_EQ(found, cfs);
  // The variable still holds 3 from the call before, so the -1 below shows that GetVersion resets
  // it when it has no answer for a body.
  EXPECT_EQ(Services::GetVersion(body, version), S_FALSE);
  EXPECT_EQ(version, -1);
}

TEST_F(KindsTest, TypesFitWhenTheirApplicationSaysSo) {
  struct Case {
    const char *catalog1, *type1, *catalog2, *type2;
    // The code and the flag are separate answers: S_FALSE comes with fits true for one pair of
    // unknown types and with fits false for another.
    HRESULT result;
    bool fits;
  };
  constexpr const char* ours = "CfsTests.feat";
  // Types that no application knows are compared by name, so Unknown fits Unknown but not Other.
  // Leaving out the second catalog works for TestCFS, whose application can supply it, but fails
  // for Unknown.
  const Case cases[] = {
      {ours, "TestCFS", ours, "TestCFS", S_OK, true},
      {ours, "TestCFS", "", "TestCFS", S_OK, true},  // the service finds the second catalog itself
      {"", "TestCFS", "", "TestCFS", S_OK, true},
      {ours, "ThinPrtCFS", ours, "TestCFS", S_OK, false},
      {ours, "TestCFS", "Other.feat", "TestCFS", E_FAIL, false},
      {ours, "TestCFS", ours, "", E_FAIL, false},
      {"A.feat", "Unknown", "A.feat", "Unknown", S_FALSE, true},  // no application knows this type
      {"A.feat", "Unknown", "A.feat", "Other", S_FALSE, false},
      {"A.feat", "Unknown", "", "Unknown", E_FAIL, false},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(std::string(c.catalog1) + " " + c.type1 + " / " + c.catalog2 + " " + c.type2);
    ZORUnicodeString catalog2 = c.catalog2;
    // Starts as TRUE, so the cases with E_FAIL also show that the service clears the flag when it
    // fails.
    ZORBoolean fits = TRUE;
    EXPECT_EQ(Services::IsCompatibleCFSType(c.catalog1, c.type1, catalog2, c.type2, fits), c.result);
    EXPECT_EQ(fits != FALSE, c.fits);
  }
}

// Which operands may come and go between two versions depends on the action: importing or dressing.
TEST_F(KindsTest, VersionsFitByTheirOperands) {
  constexpr auto Leaf = Infos::FM_CFSOperandsContext_Leaf;
  constexpr auto Dressup = Infos::FM_CFSOperandsContext_Dressup;
  constexpr auto ToImport = Infos::FM_CFSOperandsContext_ToImport;
  // Reference lies between the two, so a case can put the tested version on either side of it.
  constexpr int Older = 1, Newer = 3, Reference = 2;
  struct Case {
    const char* what;
    int version;
    // The first list belongs to the tested version and the second to version 2. When both versions
    // are the same, the first list isn't registered.
    testcfs::Operands operands, reference;
    ZORFMActionContext context;
    HRESULT result;
    bool fits;
  };
  // The higher version has to keep the operands that the action needs. Version 3 with dressup
  // operand A fits version 2 without it, but version 1 with A doesn't fit version 2 without it,
  // because A got lost on the way up. WithoutDressup ignores a Leaf operand that was added. In the
  // last case the higher version gains an import operand and loses a dressup operand, and the
  // answer is E_FAIL instead of a plain FALSE.
  const Case cases[] = {
      {"same", Reference, {{Leaf, "A"}}, {{Leaf, "A"}}, ZORFMActionContext_ImportAndDressup, S_OK, true},
      {"no operands", Newer, {}, {}, ZORFMActionContext_Dressup, S_OK, true},
      {"dressup added", Newer, {{Dressup, "A"}}, {}, ZORFMActionContext_Dressup, S_OK, true},
      {"missing in the newer", Older, {{Dressup, "A"}}, {}, ZORFMActionContext_Dressup, S_OK, false},
      {"removed", Newer, {}, {{Leaf, "A"}}, ZORFMActionContext_Dressup, S_OK, false},
      {"nothing to import differs", Newer, {{Leaf, "A"}}, {}, ZORFMActionContext_WithoutDressup, S_OK, true},
      {"import removed",
       Newer,
       {},
       {{Leaf, "A"}, {ToImport, "A"}},
       ZORFMActionContext_WithoutDressup,
       S_OK,
       false},
      {"import added",
       Newer,
       {{Leaf, "A"}, {ToImport, "A"}},
       {},
       ZORFMActionContext_ImportAndDressup,
       S_OK,
       true},
      {"import added, dressup removed",
       Newer,
       {{Leaf, "A"}, {ToImport, "A"}},
       {{Dressup, "D"}},
       ZORFMActionContext_ImportAndDressup,
       E_FAIL,
       false},
  };
  // One object serves all cases although the known versions change under it, so it has to look up
  // the operands at each call and must not keep them.
  ZORICFSInfos_var infos;
  ASSERT_EQ(Services::CreateCFSInfosObject("TestCFS", &infos.Receive()), S_OK);
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    // Replacing the whole map also drops the version that the previous case added.
    testcfs::Known().versions = {{Reference, c.reference}};
    // Without the condition, a case that tests version 2 would overwrite the operands of the
    // reference.
    if (c.version != Reference) testcfs::Known().versions[c.version] = c.operands;
    ZORBoolean fits = TRUE;
    EXPECT_EQ(infos->IsCompatibleCFSVersion(c.version, Reference, "", c.context, fits), c.result);
    EXPECT_EQ(fits != FALSE, c.fits);
  }
}

TEST_F(KindsTest, RangesOfVersionsCompareByMode) {
  struct Case {
    int from1, to1, from2, to2, mode;  // mode 0: equal, 1: first in second, 2: second in first, 3: any
    HRESULT result;
    bool fits;
  };
  // The range 2 to 3 lies in 1 to 4, so mode 1 accepts it and mode 2 refuses it until the two
  // ranges change places. The ranges 1 to 2 and 5 to 6 don't even overlap, yet mode 3 takes them.
  // The 7 is no mode and gives E_FAIL.
  const Case cases[] = {{1, 4, 1, 4, 0, S_OK, true},   {2, 3, 1, 4, 0, S_OK, false},
                        {2, 3, 1, 4, 1, S_OK, true},   {2, 3, 1, 4, 2, S_OK, false},
                        {1, 4, 2, 3, 2, S_OK, true},   {1, 2, 5, 6, 3, S_OK, true},
                        {1, 4, 1, 4, 7, E_FAIL, false}};
  for (const Case& c : cases) {
    // The cases have no names, so a failure is reported with the index of its case.
    SCOPED_TRACE(&c - cases);
    ZORBoolean fits = FALSE;
    // Catalog and type are the same on both sides, which leaves the decision to the ranges and the
    // mode.
    EXPECT_EQ(Services::IsCompatibleCFSVersion("C", "T", c.from1, c.to1, "C", "T", c.from2, c.to2, fits,
                                               static_cast<ZORFmCompatibleCFSVersionMode>(c.mode)),
              c.result);
    EXPECT_EQ(fits != FALSE, c.fits);
  }
}

TEST_F(KindsTest, WhatGoesIntoABodyMustFitItsCombiningShape) {
  const ZORISpecObject_var old = AddBody(), young = AddBody(), thin = AddBody();
  AddShape(old, 3);
  AddShape(young, 5);
  AddShape(thin, 3, "ThinPrtCFS");
  struct Case {
    const char* what;
    ZORISpecObject_var source, target;
    bool fits;
    // Empty where the call has to succeed. That doesn't mean that the two fit: "both need
    // differently" gives FALSE without an error.
    std::string error;
  };
  // Error 0013 stands for a version that doesn't fit and 0014 for another type. A specification
  // for versions 1 to 4 goes into old, which has version 3, but not into young, which has 5. The
  // shapes of thin and old both have version 3, so there the type alone decides.
  const Case cases[] = {
      {"itself", old, old, true, ""},
      {"older into newer", old, young, true, ""},
      {"newer into older", young, old, false, "0013"},
      {"another kind", thin, old, false, "0014"},
      {"accepted version", AddSpecification(nullptr, 1, 4), old, true, ""},
      {"version too new", AddSpecification(nullptr, 1, 4), young, false, "0013"},
      {"needs another kind", AddSpecification(nullptr, 1, 4), thin, false, "0014"},
      {"no needs", Make(), old, true, ""},
      {"both only need", AddSpecification(nullptr, 1, 3), AddSpecification(nullptr, 1, 3), true, ""},
      {"both need differently", AddSpecification(nullptr, 1, 3), AddSpecification(nullptr, 2, 3), false, ""},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    ZORBoolean fits = FALSE;
    const HRESULT result =
        Services::IsCompatibleCFSVersion(c.source, c.target, fits, 0, ZORFMActionContext_Dressup);
    EXPECT_EQ(fits != FALSE, c.fits);
    EXPECT_EQ(Failed(result), !c.error.empty());
    EXPECT_EQ(LastError(), c.error);
  }
}

TEST_F(KindsTest, ASpecificationWhoseCombiningShapeIsTooNewSaysSo) {
  const ZORISpecObject_var body = AddBody();
  const ZORICFS_var cfs = AddShape(body, 4);
  const ZORISpecObject_var fitting = AddSpecification(body, 1, 5), outdated = AddSpecification(body, 1, 4);
  // Both specifications were added while the shape had version 4, which they accept. Raising it to
  // 5 afterwards leaves outdated behind with its range of 1 to 4, while fitting reaches 5.
  Write(cfs, "_CFSVersion", 5);
  ZORUnicodeString catalog, type;
  int from = -1, to = -1;
  // Each call writes into the same four variables, so the expectations after it must be checked
  // before the next call.
  const auto ask = [&](const ZORISpecObject_var& specification, ZORFmCFSCheck check) {
    return Services::GetDefaultCFSInfos(specification, catalog, type, from, to, check);
  };
  // DefaultInfos reports what the specification needs and passes although the shape is too new.
  // The same question with WithCFS fails further down.
  EXPECT_EQ(ask(outdated, ZORFmCFSCheck_DefaultInfos), S_OK);
  EXPECT_EQ(catalog + " " + type, "CfsTests.feat TestCFS");
  EXPECT_EQ(to, 4);
  EXPECT_EQ(ask(fitting, ZORFmCFSCheck_WithCFS), S_OK);
  EXPECT_TRUE(Failed(ask(outdated, ZORFmCFSCheck_WithCFS)));
  EXPECT_EQ(LastError(), "0071");
  // The calls before had filled in the type, so an empty one shows that the failing call cleared
  // it.
  EXPECT_EQ(type, "");
}

TEST_F(KindsTest, OperandsComeFromTheApplication) {
  const ZORISpecObject_var body = AddBody();
  AddShape(body, 2);
  // The key has to be 2, the version given to the shape above, because the operands are looked up
  // for the version of the shape that governs the body.
  testcfs::Known().versions[2] = {{Infos::FM_CFSOperandsContext_ImportSource, "A B"},
                                  {Infos::FM_CFSOperandsContext_ToImport, "B"}};
  ZORListValZORUnicodeString operands, toImport;
  ZORUnicodeString type, key;
  int version = -1;
  EXPECT_EQ(Services::GetCFSOperandsNameForImport(body, operands, toImport, type, version, key), S_OK);
  EXPECT_EQ(Names(operands) + " / " + Names(toImport), "A B / B");
  EXPECT_EQ(version, 2);
}

}  // namespace
