// What is known during a copy: its source and target, their places and names, and which operation is running.
#include <gtest/gtest.h>

#include "ContainerCCPState.h"
#include "DesignedPart.h"
#include "Features.h"
#include "Tree.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORClipboard.h"
#include "ZOREMbiCCPDataAdpt.h"
#include "ZORFormat.h"
#include "ZORIProperty.h"
#include "ZORPathElement.h"

namespace {

using CCP = TrevalonCCPServices;

// Plain inputs remember source and target of a copy, as functional elements do.
class InputCCPData : public ZORExtension<InputCCPData, ZOREMbiCCPDataAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"MfInput"}};
};
ZOR_REGISTER_BOA(ZORIMbiCCPData, InputCCPData)

class CopyData : public Tree {
 protected:
  // Makes a new instance of the feature's type in the clipboard; values set on the feature itself
  // aren't carried over. The clipboard doesn't belong to the test's part, so a test that calls
  // this deletes the instance at its end.
  static ZORISpecObject_var InClipboard(const ZORISpecObject_var& feature) {
    ZORISpecObject_var startup;
    feature->GetStartUp(startup.Receive());
    return ZORISpecObject_var::Adopt(startup->Instanciate("", ZORIContainer_var(&ZORGetClipboard())));
  }
  // The features have to be given from the top down, as each is added below the one before it.
  static ZORPathElement_var PathTo(const std::vector<ZORISpecObject_var>& features) {
    const auto path = ZORPathElement_var::Adopt(new ZORPathElement);
    for (const ZORISpecObject_var& feature : features) path->AddChildElement(feature, nullptr);
    return path;
  }
  // Takes over the reference to the answered path, so that calls can be nested without a leak. A
  // null path gives a null feature, and the path from the part to `target` gives `target`.
  static ZORISpecObject_var LeafOf(ZORPathElement* answer) {
    const auto path = ZORPathElement_var::Adopt(answer);
    return ZORISpecObject_var(path ? path->SearchObject(ZORISpecObject::ClassName()) : nullptr);
  }
  // The answer starts as TRUE, so a question that succeeds without setting it is noticed wherever
  // FALSE is expected.
  static bool Is(HRESULT (*question)(ZORBaseUnknown*, ZORBoolean&), ZORBaseUnknown* object) {
    ZORBoolean answer = TRUE;
    EXPECT_EQ(question(object, answer), S_OK);
    return answer;
  }
};

// `copied` pairs the source with its copy in the clipboard, and `pasted` pairs that copy with the pasted one.
TEST_F(CopyData, GoesFromTheClipboardToEachCopy) {
  const ZORISpecObject_var source = Add("source"), target = Add("target"), first = Add("first");
  const ZORISpecObject_var clipped = InClipboard(source);
  ZORBaseUnknown_Associations copied, pasted;
  copied.AddAssociation(source, clipped);
  pasted.AddAssociation(clipped, first);
  EXPECT_EQ(CCP::SetDataForPaste(source, copied), S_FALSE) << "only the clipboard remembers";
  EXPECT_EQ(CCP::SetDataForPaste(clipped, copied), S_OK);
  EXPECT_EQ(LeafOf(CCP::GetSourcePath(clipped)), source) << "the way to it when nobody told another";
  // This target is stored on the feature in the clipboard, and must turn up on the pasted one
  // after the swap.
  EXPECT_EQ(CCP::SetTargetPath(clipped, PathTo({m_part, target})), S_OK);

  // The swap starts from the feature in the clipboard and finds the pasted one through the table.
  // Called on the pasted feature itself, it has nothing to hand on.
  EXPECT_EQ(CCP::SwapDataForPaste(first, pasted), S_FALSE);
  EXPECT_EQ(CCP::SwapDataForPaste(clipped, pasted), S_OK);
  EXPECT_EQ(LeafOf(CCP::GetSourcePath(first)), source);
  EXPECT_EQ(LeafOf(CCP::GetTargetPath(first, nullptr)), target);
  EXPECT_EQ(CCP::RazDataForPaste(first, FALSE), S_OK);
  EXPECT_FALSE(CCP::GetSourcePath(first));
  // With the stored target gone, the path is made from the container and ends at its part. Before
  // the reset the stored path was enough, so no container was needed.
  EXPECT_EQ(LeafOf(CCP::GetTargetPath(first, GetContainer())), m_part);

  // The flag matters only in the clipboard: FALSE was enough to clear the pasted feature, but here
  // it leaves the data, and only TRUE clears it.
  EXPECT_EQ(CCP::RazDataForPaste(clipped, FALSE), S_FALSE) << "it may be pasted again";
  EXPECT_EQ(LeafOf(CCP::GetSourcePath(clipped)), source);
  EXPECT_EQ(CCP::RazDataForPaste(clipped, TRUE), S_OK);
  EXPECT_FALSE(CCP::GetSourcePath(clipped));
  ZORFeature::Behind(clipped)->Delete();
}

// The path is shortened in place. Part, set, element becomes part, set when the set was copied.
TEST_F(CopyData, SourcePathsEndAtWhatWasCopied) {
  const ZORISpecObject_var set = Add("set"), element = Make("element", set), other = Add("other");
  const ZORPathElement_var path = PathTo({m_part, set, element});
  EXPECT_EQ(CCP::SimplifySourcePath(set, path, set), S_OK);
  path->InitToTopElement();
  EXPECT_EQ(m_part, path->NextChildElement());
  EXPECT_EQ(set, path->NextChildElement());
  EXPECT_FALSE(path->NextChildElement());
  // `other` isn't on the path, so there is no place to cut and nothing of the path remains.
  EXPECT_EQ(CCP::SimplifySourcePath(set, path, other), S_OK);
  path->InitToTopElement();
  EXPECT_FALSE(path->NextChildElement());
}

TEST_F(CopyData, SourcesAndCopiesAreListedInStep) {
  const ZORISpecObject_var a = Add("a"), b = Add("b"), copyOfA = Add("copyOfA"), copyOfB = Add("copyOfB"),
                           stranger = Add("stranger");
  ZORBaseUnknown_Associations table;
  Features copies, sources, asked;
  EXPECT_EQ(
      CCP::RetrieveCopiedObjectsInAssociationTable(a, table, ZORISpecObject::ClassId(), copies, &sources),
      S_FALSE);
  // The containers are a pair in the table too, but they must not show up among the features:
  // three pairs give two copies and two sources.
  table.AddAssociation(GetContainer(), GetContainer());
  table.AddAssociation(a, copyOfA);
  table.AddAssociation(b, copyOfB);
  EXPECT_EQ(
      CCP::RetrieveCopiedObjectsInAssociationTable(a, table, ZORISpecObject::ClassId(), copies, &sources),
      S_OK);
  EXPECT_EQ(Names(copies) + " " + Names(sources), "copyOfA copyOfB a b");

  for (const ZORISpecObject_var& each : {copyOfB, stranger, copyOfA}) asked.Append(each);
  // The answer has the length and order of the question. copyOfB, stranger, copyOfA gives b, null,
  // a, so an unknown feature leaves a gap and doesn't shift the others.
  EXPECT_EQ(CCP::RetrieveSourceFromAssociations(a, table, asked, sources), S_OK);
  ASSERT_EQ(sources.Size(), 3);
  EXPECT_TRUE(sources[1] == b && !sources[2] && sources[3] == a);

  // The list now mixes a copy, a stranger and a source. The target is found for the copy as well
  // as for the source.
  asked[3] = a;
  EXPECT_EQ(CCP::RetrieveTargetFromAssociations(a, table, asked, copies), S_OK);
  // Position 1 was filled with copyOfB and now holds b. The list passed in is changed, so a caller
  // that still needs its own list has to keep a copy.
  EXPECT_EQ(Names(asked), "b stranger a");
  ASSERT_EQ(copies.Size(), 3);
  EXPECT_TRUE(copies[1] == copyOfB && !copies[2] && copies[3] == copyOfA);
}

TEST_F(CopyData, NamesThatTheUserGaveAreKeptUnlessTaken) {
  const ZORISpecObject_var lug = Add("Lug"), copy = FeatureTest::Make(), plain = FeatureTest::Make();
  const ZORFormat format(ZORFormat::AsSpecification);
  ZORBaseUnknown_Associations table;
  // Resets the alias first, so that "Copy" as the result means that UpdateAlias left it alone. The
  // table isn't emptied between the calls, and the pair added last is the one that counts.
  const auto nameAfterCopyOf = [&](const ZORISpecObject_var& source) {
    table.AddAssociation(source, copy);
    TrevalonAliasBasicServices::SetAlias(copy, "Copy");
    EXPECT_EQ(CCP::UpdateAlias(copy, table, &format), S_OK);
    return std::string(copy->GetDisplayName().GetText());
  };
  // The table has no source for the copy yet.
  EXPECT_EQ(CCP::UpdateAlias(copy, table, &format), S_FALSE);
  // The source still bears "Lug", so the copy gets the name with a number.
  EXPECT_EQ(nameAfterCopyOf(lug), "Lug.1");
  EXPECT_EQ(nameAfterCopyOf(plain), "Copy") << "a number of the host says nothing";
  TrevalonAliasBasicServices::SetAlias(lug, "Boss");
  TrevalonAliasBasicServices::SetAlias(plain, "Lug");
  // The present alias of the source counts, and not the name that it was made with.
  EXPECT_EQ(nameAfterCopyOf(lug), "Boss.1");

  // The same source gave "Boss.1" just before. While this scope lives, the copy keeps the name
  // that it has.
  const ContainerCCPState::Scope keepsNames(*ZORFeatureContainer::Behind(GetContainer()),
                                            ZORIIdentifyContext::MMCCPContext_KeepNames);
  EXPECT_EQ(nameAfterCopyOf(lug), "Copy");
}

TEST_F(CopyData, FeaturesKnowWhatIsGoingOn) {
  const ZORISpecObject_var feature = Add("feature");
  ZORFeatureContainer& container = *ZORFeatureContainer::Behind(GetContainer());
  EXPECT_FALSE(Is(&CCP::IsCCPInProgress, feature));
  {
    // The operation lasts as long as this object, so the inner block is what ends it before the
    // last check.
    const ContainerCCPState::Scope copying(container, ZORIIdentifyContext::MMCCPContext_CopyPaste);
    EXPECT_TRUE(Is(&CCP::IsCCPInProgress, feature));
    EXPECT_FALSE(Is(&CCP::IsTessaplex, feature));
    // Tessaplex: a template is copied without a feature around its content.
    ContainerCCPState::Of(container)->SetTessaplexDestination(feature, 2);
    // The destination makes the running copy a tessaplex, and it still counts as a copy in
    // progress.
    EXPECT_TRUE(Is(&CCP::IsTessaplex, feature));
    EXPECT_TRUE(Is(&CCP::IsCCPInProgress, feature));
  }
  EXPECT_FALSE(Is(&CCP::IsTessaplex, feature)) << "forgotten at the end";

  const ZORISpecObject_var clipped = InClipboard(feature);
  EXPECT_FALSE(Is(&CCP::IsClipboardSource, feature));
  EXPECT_TRUE(Is(&CCP::IsClipboardSource, clipped));
  // The container of the clipboard counts as well as the features in it.
  EXPECT_TRUE(Is(&CCP::IsClipboardSource, ZORIContainer_var(&ZORGetClipboard())));
  ZORFeature::Behind(clipped)->Delete();
}

TEST(PastedElements, GoToTheCurrentBodyUnlessANewOneIsAskedFor) {
  DesignedPart source, target;
  const ZORISpecObject_var block = source.AddBlock("Block", {9, 9, 9}, {0, 0, 0});
  // Nothing but the table makes this block a copy of the other. Both are built separately, in two
  // parts.
  const ZORISpecObject_var copy = target.AddBlock("Copy", {9, 9, 9}, {0, 0, 0});
  ZORBaseUnknown_Associations table;
  // Success has to come with both a body and a path, and a failure must lack at least one of them.
  const auto bodyFor = [&](ZORFmCreationMode mode, ZORBoolean& created) {
    ZORIFunctionalBody_var body;
    ZORPathElement_var path;
    const HRESULT result = CCP::CreateOrRetrieveFunctionalBody(copy, table, nullptr, nullptr, mode,
                                                               &body.Receive(), &path.Receive(), created);
    EXPECT_EQ(Succeeded(result), body && path);
    return ZORISpecObject_var(body);
  };
  // Starts as TRUE, so that the FALSE expected after reusing the body must have been set by the
  // call.
  ZORBoolean created = TRUE;
  EXPECT_FALSE(bodyFor(ZORFmCreationMode_RetrieveOrCreate, created)) << "without source it is no copy";
  table.AddAssociation(block, copy);
  EXPECT_EQ(bodyFor(ZORFmCreationMode_RetrieveOrCreate, created), target.GetBody());
  EXPECT_FALSE(created);
  const ZORISpecObject_var made = bodyFor(ZORFmCreationMode_Create, created);
  EXPECT_TRUE(made && !(made == target.GetBody()));
  EXPECT_TRUE(created);

  // The new body has a combining shape of the same type as the source's. A property of the source may name
  // another type.
  ZORUnicodeString type;
  EXPECT_EQ(TrevalonCFSServices::GetCFSType(made, type), S_OK);
  EXPECT_EQ(type.GetText(), "ThinPrtCFS");
  CORBAAny stored;
  stored.SetString("PlanPrtCFS");
  // The property is set on the source and not on the copy. It goes before the type of the source's
  // own combining shape, which is still ThinPrtCFS.
  ZORIProperty_var(block)->SetProperty("FMProperty_CFSType", stored);
  EXPECT_EQ(TrevalonCFSServices::GetCFSType(bodyFor(ZORFmCreationMode_Create, created), type), S_OK);
  EXPECT_EQ(type.GetText(), "PlanPrtCFS");

  // Lies in the body made above but in the same part, which gives the case of another body in the
  // same container.
  const ZORISpecObject_var elsewhere =
      target.AddBlock("Elsewhere", {9, 9, 9}, {0, 0, 0}, operand::Added, made);
  struct {
    ZORISpecObject_var other;
    bool sameBody, sameContainer;
  } const cases[] = {
      {copy, true, true}, {target.GetBody(), true, true}, {elsewhere, false, true}, {block, false, false}};
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::PrintToString(each.other));
    // Both start as the opposite of what is expected, so an answer that the call leaves unset
    // fails the test.
    ZORBoolean sameBody = !each.sameBody, sameContainer = !each.sameContainer;
    EXPECT_EQ(CCP::IsSameFunctionalBody(copy, each.other, sameBody, sameContainer), S_OK);
    EXPECT_EQ(sameBody != FALSE, each.sameBody);
    EXPECT_EQ(sameContainer != FALSE, each.sameContainer);
  }
}

}  // namespace
