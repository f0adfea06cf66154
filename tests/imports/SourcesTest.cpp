// The way from an import to its source, and back.
#include <gtest/gtest.h>

#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "ZOREFmImportableAdpt.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSourceStatus.h"
#include "ZORIAlias.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIMmiFeatureDualFinder.h"
#include "ZORISpecImport.h"

namespace {

using Imports = TrevalonImportServices;

// A prism that nobody may import.
class ZOREFmImportableFixedPrism : public ZORExtension<ZOREFmImportableFixedPrism, ZOREFmImportableAdpt> {
 public:
  // The type name ties this extension to the features that WhatAnApplicationRefusesCantBeImported
  // makes with AddSpecification. Both strings must stay the same, or the refusal isn't asked for
  // there.
  static constexpr ZORClassInfo Info{4, ZORIFmImportable::MetaObject, {"FixedPrismSpecification"}};

  HRESULT IsImportable(const ZORFmImportType&, ZORICFS*, ZORBaseUnknown*, ZORBoolean& importable) override {
    // The question itself succeeds with S_OK. The refusal lies in the output parameter alone.
    importable = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmImportable, ZOREFmImportableFixedPrism)

class ImportSources : public testing::Test {
 protected:
  // The boss stands in the part's own body and the lid in a second one, so that a test can import
  // from one body to the other within a single part. The update comes last, so that each test
  // starts from built shapes.
  ImportSources() {
    m_boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    m_second = m_part.AddBody();
    // The lid spans z = 20 to 30 and the boss z = 10 to 30. A copy of the boss in this body
    // therefore shares 20 x 20 x 10 with the lid and adds 4000 to its 60000.
    m_part.AddBlock("Lid", {100, 60, 10}, {0, 0, 20}, operand::Added, m_second);
    EXPECT_EQ(m_part.Update(), "");
  }

  // The return code is dropped, so a caller learns from a null handle that there is no result for
  // this operand. Tests that compare two results must check them for null first.
  static ZORISpecObject_var ResultOf(const ZORISpecObject_var& specification,
                                     const char* operand = operand::Added) {
    ZORISpecObject_var frtc;
    TrevalonFRTCServices::GetFunctionalResultToConnect(specification, operand, &frtc.Receive());
    return frtc;
  }
  // Gives null when no source is found, whatever the reason. A test that needs the return code
  // calls RetrieveSourceElem itself.
  static ZORBaseUnknown_var SourceOf(const ZORISpecObject_var& import, ZORBaseUnknown* element) {
    ZORBaseUnknown_var source;
    ZORBoolean noCFS = FALSE;
    Imports::RetrieveSourceElem(import, nullptr, element, &source.Receive(), noCFS);
    return source;
  }
  static ZORBaseUnknown_var TargetOf(const ZORISpecObject_var& import, ZORBaseUnknown* element) {
    ZORBaseUnknown_var target;
    Imports::RetrieveTargetElem(import, nullptr, element, &target.Receive());
    return target;
  }

  DesignedPart m_part;
  // Members are destroyed in reverse order, so these handles are released before the part above
  // goes.
  ZORISpecObject_var m_boss, m_second;
};

}  // namespace

TEST_F(ImportSources, EachElementHasACounterpart) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  ASSERT_TRUE(import);
  const ZORICFS_var from = CombiningShapeOf(m_boss), to = CombiningShapeOf(m_second);
  const struct {
    const char* what;
    ZORBaseUnknown_var source, target;
  } pairs[] = {{"result", ResultOf(m_boss), ResultOf(import)}, {"specification", m_boss, import}};
  for (const auto& [what, source, target] : pairs) {
    SCOPED_TRACE(what);
    // Without this check two failed lookups would compare equal as nulls, and the pair would pass.
    ASSERT_TRUE(source && target);
    EXPECT_EQ(SourceOf(import, target), source);
    EXPECT_EQ(TargetOf(import, source), target);
  }
  // For the combining shapes the same lookup works both ways: asked for the target shape, it gives
  // the source shape.
  EXPECT_EQ(TargetOf(import, from), to);
  EXPECT_EQ(TargetOf(import, to), from);
  // The lid lies in the target body but doesn't come from the import, so it has no counterpart.
  EXPECT_FALSE(TargetOf(import, m_part.Find("Lid")));

  // The import has a result for each operand, the boss only one.
  DesignedPart::SetOperand(m_boss, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_EQ(TargetOf(import, ResultOf(m_boss, operand::Removed)), ResultOf(import, operand::Removed));
  // ResultOf asks for the added operand by default. The boss now removes, so this result of the
  // import has nothing to come from.
  EXPECT_FALSE(SourceOf(import, ResultOf(import)));

  // While the import is being made, its application can look up what became of an element of the source, but
  // not where an element of the import comes from.
  ASSERT_EQ(Imports::SetImportDataInCache(import, ZORFmIsImportData()), S_OK);
  EXPECT_EQ(TargetOf(import, ResultOf(m_boss, operand::Removed)), ResultOf(import, operand::Removed));
  ZORBaseUnknown_var source;
  ZORBoolean noCFS = FALSE;
  // This calls the service directly, because SourceOf would hide E_NOTIMPL behind a null. The data
  // put in the cache above are empty: that they are there is enough to change the answer.
  EXPECT_EQ(Imports::RetrieveSourceElem(import, nullptr, import, &source.Receive(), noCFS), E_NOTIMPL);
  EXPECT_EQ(Imports::ResetImportDataInCache(import), S_OK);
}

TEST_F(ImportSources, APieceIsInStepUntilItsImportHasLostTheLink) {
  // The whole body is imported here, not the boss alone, so that the import has a piece for the
  // boss that can be looked up by its source.
  const ZORISpecObject_var import = m_part.Import(m_part.GetBody(), m_second);
  EXPECT_EQ(m_part.Update(), "");
  ZORIElementaryFunctionalSpecification_var piece;
  TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(import, m_boss, &piece.Receive());
  ZORBoolean inStep = FALSE;
  // The lambda writes to the shared `inStep`. It is still TRUE from the first question when the
  // second one is asked, so the last check shows that the call resets it even when it returns
  // S_FALSE.
  const auto ask = [&] {
    return TrevalonElementaryImportServices::IsSynchronizedElementaryImportUpdateStamp(piece, inStep);
  };
  EXPECT_EQ(ask(), S_OK);
  EXPECT_TRUE(inStep);
  EXPECT_EQ(TrevalonMMLServices::BreakLinkMML(import), S_OK);
  EXPECT_EQ(ask(), S_FALSE);
  EXPECT_FALSE(inStep);
}

TEST_F(ImportSources, EverythingInAnImportedBodyHasADual) {
  const ZORISpecObject_var body = m_part.GetBody(), import = m_part.Import(body, m_second);
  ASSERT_TRUE(import);
  EXPECT_EQ(m_part.Update(), "");
  ZORIElementaryFunctionalSpecification_var piece;
  TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(import, m_boss, &piece.Receive());
  // Finds the combining element by its operand's name in the shape of the owner, so it serves the
  // source body and the target body alike.
  const auto added = [](const ZORISpecObject_var& owner) {
    ZORISpecObject_var element;
    TrevalonCFEServices::GetCFEByName(CombiningShapeOf(owner), operand::Added, &element.Receive());
    return element;
  };
  // The contribution is reached through the functional result of its owner, so an owner without an
  // added result has none to offer here.
  const auto contributionOf = [](const ZORISpecObject_var& owner) {
    ZORISpecObject_var contribution;
    TrevalonContributionServices::GetContribution(ResultOf(owner), "", &contribution.Receive());
    return contribution;
  };
  const ZORISpecObject_var source = contributionOf(m_boss), target = contributionOf(piece);
  // The pairs climb from the specification through its results and the combining elements to the
  // body. The counterpart of the source body is the body that received the import, not the import.
  const std::pair<ZORBaseUnknown_var, ZORBaseUnknown_var> pairs[] = {
      {m_boss, piece},
      {ResultOf(m_boss), ResultOf(piece)},
      {source, target},
      {TrevalonBasicServices::GetResultOut(source, TRUE), TrevalonBasicServices::GetResultOut(target, FALSE)},
      {added(body), added(m_second)},
      {CombiningShapeOf(body), CombiningShapeOf(m_second)},
      {body, m_second}};
  for (const auto& [element, expected] : pairs) {
    ASSERT_TRUE(element && expected);
    SCOPED_TRACE(ZORISpecObject_var(element)->GetDisplayName().GetText());
    ZORBaseUnknown_var dual;
    EXPECT_EQ(TrevalonBRepServices::GetDualFeature(import, nullptr, element, &dual.Receive()), S_OK);
    EXPECT_EQ(dual, expected);
  }
  // The import itself gives the same answer.
  ZORIMmiMechanicalFeature_var dual;
  EXPECT_EQ(ZORIMmiFeatureDualFinder_var(import)->GetDualFeature(ZORIMmiMechanicalFeature_var(body), dual),
            S_OK);
  EXPECT_EQ(dual, m_second);
}

TEST_F(ImportSources, ALinkAnswersTheHost) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  ASSERT_TRUE(import);
  ZORBaseUnknown_var source;
  ZORFmImportType type{};
  ZORBoolean unresolved = FALSE;
  EXPECT_EQ(Imports::GetLinkedFuncElem(import, &source.Receive(), type, unresolved), S_OK);
  EXPECT_EQ(source, m_boss);
  // The type follows from the source: the boss is a single specification, not a body.
  EXPECT_EQ(type, ZORFmImportType_FunctionalSpecification);
  EXPECT_FALSE(unresolved);
  ZORListValZORBaseUnknown_var followers;
  EXPECT_EQ(Imports::RetreiveImportChildren(m_boss, followers), S_OK);
  // The list counts from 1. The test must stop here if it is empty, because its first element is
  // read next.
  ASSERT_EQ(followers.Size(), 1);
  EXPECT_EQ(followers[1], import);

  int status = 0;  // 1: an import with a link; 2: anything else
  // An element that is no import is no failure: the call returns S_OK, and the status makes the
  // difference.
  EXPECT_EQ(TrevalonImportInterfaceServices::BreakLinkStatus(m_boss, status), S_OK);
  EXPECT_EQ(status, 2);
  EXPECT_EQ(TrevalonImportInterfaceServices::BreakLinkStatus(import, status), S_OK);
  EXPECT_EQ(status, 1);
  EXPECT_EQ(TrevalonImportInterfaceServices::BreakLink(import), S_OK);
  EXPECT_FALSE(TrevalonImportInterfaceServices::ImportedFrom(import));
  DesignedPart::SetHeight(m_boss, 25);
  EXPECT_EQ(m_part.Update(), "");
  // With its old height of 20 the copy adds 4000 below the lid: 60000 + 4000. Had it followed the
  // boss to 25, another 20 x 20 x 5 would stick out on top and give 66000.
  EXPECT_NEAR(m_part.GetVolume(m_second), 64000, 1e-6);
}

TEST_F(ImportSources, AnImportTellsHowItIsLinked) {
  DesignedPart other;
  const ZORISpecObject_var broken = m_part.Import(m_boss, m_second);
  // The link is broken before the table is filled, since the last row needs an import that has
  // already lost its source.
  EXPECT_EQ(TrevalonImportInterfaceServices::BreakLink(broken), S_OK);
  const struct {
    const char* what;
    ZORISpecObject_var element;
    ZORBoolean isImport, withoutInput, linkedOutside;
    // This is the return code of IsFrozenInternalImport, not the frozen state. S_OK is expected
    // just for a linked import inside the part; the state is FALSE in all four rows.
    HRESULT canBeFrozen;
  } cases[] = {{"no import", m_boss, FALSE, FALSE, FALSE, S_FALSE},
               {"inside the part", m_part.Import(m_boss, m_second), TRUE, FALSE, FALSE, S_OK},
               {"to another document", other.Import(m_boss), TRUE, FALSE, TRUE, S_FALSE},
               {"not any more", broken, TRUE, TRUE, FALSE, S_FALSE}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    // `frozen` starts as TRUE, unlike the others, so that the check for FALSE proves that the call
    // has written it, also when it returns S_FALSE.
    ZORBoolean isImport = FALSE, withoutInput = FALSE, linkedOutside = FALSE, frozen = TRUE;
    // An import without its link still counts as an import and gives S_OK. `withoutInput` is what
    // sets it apart.
    EXPECT_EQ(Imports::IsAnImport(each.element, isImport, withoutInput, linkedOutside),
              each.isImport ? S_OK : S_FALSE);
    EXPECT_EQ(isImport, each.isImport);
    EXPECT_EQ(withoutInput, each.withoutInput);
    EXPECT_EQ(linkedOutside, each.linkedOutside);
    EXPECT_EQ(Imports::IsFrozenInternalImport(each.element, frozen), each.canBeFrozen);
    EXPECT_FALSE(frozen);
  }
}

TEST_F(ImportSources, ALinkSwitchedOffIsNotFollowed) {
  DesignedPart other;
  const ZORISpecObject_var import = other.Import(m_boss);
  // The source part is updated before the importing one, so that a link that is switched on finds
  // the new shape. The status is 1 for a link switched off and 0 otherwise; it starts at -1, which
  // matches neither.
  const auto expect = [&](int isOff, double volume) {
    int status = -1;
    EXPECT_EQ(Imports::ActivateStatus(import, status), S_OK);
    EXPECT_EQ(status, isOff);
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(other.GetVolume(), volume, 1e-6);
  };
  expect(0, 8000);
  EXPECT_EQ(Imports::SwapActivity(import, FALSE), S_OK);
  // The boss grows from 20 x 20 x 20 = 8000 to 20 x 20 x 25 = 10000 while the link is off. The
  // import stays at 8000, and takes over this change once the link is on again, without another
  // edit.
  DesignedPart::SetHeight(m_boss, 25);
  expect(1, 8000);
  EXPECT_EQ(Imports::SwapActivity(import, TRUE), S_OK);
  expect(0, 10000);
}

TEST_F(ImportSources, TheDataOfANewImportAreKeptOnce) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  ZORFmIsImportData data;
  data.withLink = TRUE;
  data.sourceElement = m_boss;
  data.targetFunctionalBody = m_second;
  data.createdFRTCNames.emplace().Append(operand::Added);
  data.importBRep = std::make_unique<ZORFmIsImportBRep>();

  ZORFmIsImportData* kept = nullptr;
  EXPECT_EQ(Imports::GetImportDataInCache(import, kept), S_FALSE);
  EXPECT_EQ(Imports::SetImportDataInCache(import, data), S_OK);
  // A second set of data is refused and doesn't replace the first. The checks below still find the
  // link, the source and the one name from `data`.
  EXPECT_EQ(Imports::SetImportDataInCache(import, ZORFmIsImportData()), E_FAIL);
  ASSERT_EQ(Imports::GetImportDataInCache(import, kept), S_OK);
  EXPECT_TRUE(kept->withLink && kept->sourceElement == m_boss && kept->createdFRTCNames->Size() == 1);
  // Both were filled in above, yet the cache doesn't hand them back. Code that reads the kept data
  // can't count on them.
  EXPECT_FALSE(kept->targetFunctionalBody || kept->importBRep);
  EXPECT_EQ(Imports::ResetImportDataInCache(import), S_OK);
  // The second reset finds nothing left, which is S_FALSE and not an error.
  EXPECT_EQ(Imports::ResetImportDataInCache(import), S_FALSE);
}

TEST_F(ImportSources, WhatAnApplicationRefusesCantBeImported) {
  // This specification goes into the same body as the boss. The boss alone can still be imported,
  // but its body can't, and that refusal has its own message.
  const ZORISpecObject_var fixed =
      m_part.AddSpecification("FixedPrismSpecification", "ImportsTests.feat", "Fixed", operand::Added);
  const struct {
    const char* what;
    ZORBaseUnknown_var element;
    const char* error;
  } cases[] = {{"specification", m_boss, ""},
               {"refused specification", fixed, "0113"},
               {"body with a refused one", m_part.GetBody(), "0114"},
               {"other body", m_second, ""}};
  for (const auto& [what, element, expected] : cases) {
    SCOPED_TRACE(what);
    ZORBoolean authorized = FALSE;
    ZORError* error = nullptr;
    // A refusal isn't a failure of the call. It shows in `authorized` and in an error, which is
    // there exactly when the element is refused.
    EXPECT_TRUE(Succeeded(Imports::FunctionalImportAuthorizedByAppli(element, authorized, &error)));
    EXPECT_EQ(authorized != FALSE, !error);
    const std::string id = error ? error->GetMsgId() : "";
    EXPECT_NE(id.find(expected), std::string::npos) << id;
    if (error) error->Flush();
    EXPECT_TRUE(Says(&Imports::ImportFuncSetAuthorized, element));
    EXPECT_EQ(static_cast<bool>(ZORISpecImport_var(element)), !*expected) << "the host's command";
    // Each case imports into a fresh part, so no import meets the one before it.
    DesignedPart other;
    const auto import = [&] { other.Import(element); };
    // DesignedPart::Import turns a refusal into an exception, so the same verdict is checked once
    // more through a real import.
    if (*expected) {
      EXPECT_THROW(import(), std::runtime_error);
    } else {
      EXPECT_NO_THROW(import());
    }
  }
}

TEST_F(ImportSources, AnImportBearsTheNameOfItsSourceUntilItGetsOne) {
  const ZORISpecObject_var import = m_part.Import(m_boss, m_second);
  const ZORIAlias_var name(import);
  TrevalonImportAttributesServices::SetImportName(import, "Flange!Mating");
  EXPECT_EQ(name->GetAlias(), "Flange!Mating");
  // A name set through the alias replaces the one that the import was given from outside.
  name->SetAlias("Mine");
  EXPECT_EQ(name->GetAlias(), "Mine");
}

TEST_F(ImportSources, ASourceIsModifiedOnlyByModifiersThatTheCallerLists) {
  const ZORISpecObject_var modifier = m_part.AddModifier("Modifier", {30, 30, 30}, {10, 30, 10});
  DesignedPart::Modify(m_boss, modifier);
  // The three questions differ in the list alone: none at all, an empty one, and one with the
  // modifier. The boss is modified from the start and stays activated throughout, so the list
  // decides the answer.
  const auto isModified = [&](ZORListValZORBaseUnknown_var* listed) {
    ZORFmIsSourceStatus status;
    EXPECT_EQ(Imports::GetSourceStatus(m_boss, status, listed), S_OK);
    EXPECT_TRUE(status.activated);
    return status.modified != FALSE;
  };
  ZORListValZORBaseUnknown_var listed;
  EXPECT_FALSE(isModified(nullptr));
  EXPECT_FALSE(isModified(&listed));
  listed.Append(modifier);
  EXPECT_TRUE(isModified(&listed));
}
