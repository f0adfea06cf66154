// The current feature of a part, and the chain of shapes in a body.
#include "KeyNamed.h"
#include "Tree.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORFeatureCatalog.h"
#include "ZORIBasicTool.h"
#include "ZORIPrtProceduralView.h"
#include "ZORIShapeInOutAccess.h"

namespace {

// Lets the host fail to put a draft into the chain of shapes, or to take it out.
class RaisingView : public ZORExtension<RaisingView, ZORIPrtProceduralView> {
 public:
  // "Draft" is the type that AHostErrorInAnInsertionIsAFailure asks for. The other tests make
  // shapes of type "Hole", so they don't ask for this view by name.
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"Draft"}};
  void Insert(const ZORISpecObject_var&) override { ZORError::Throw(new ZORError, __FILE__, __LINE__); }
  void Remove() override { ZORError::Throw(new ZORError, __FILE__, __LINE__); }
};
ZOR_REGISTER_BOA(ZORIPrtProceduralView, RaisingView)

class CurrentFeature : public Tree {
 protected:
  // EXPECT_EQ notes a failed call but lets the test go on, so callers compare whatever the handle
  // holds by then.
  ZORISpecObject_var GetCurrent() const {
    ZORISpecObject_var current;
    EXPECT_EQ(TrevalonBasicServices::GetCurrentFeature(m_part, &current.Receive()), S_OK);
    return current;
  }

  ZORISpecObject_var MakeBody() const {
    ZORIBasicTool_var body;
    EXPECT_EQ(TrevalonBasicServices::CreateTool(m_part, ZORMbiToolType_SolidBody, "Body", nullptr,
                                                &body.Receive(), -1),
              S_OK);
    return body;
  }

  // Makes the shape straight in the container, so it stands in no body until Insert puts it there.
  // The type must be one that the catalog knows, because the result of FindType is dereferenced at
  // once.
  ZORISpecObject_var MakeShape(const char* name, const char* type = "Hole") {
    const ZORISpecObject_var shape(&m_document->GetContainer()->Make(*ZORFeatureCatalog::FindType(type)));
    TrevalonAliasBasicServices::SetAlias(shape, name);
    return shape;
  }

  // The reference decides the place: a body takes the shape at its end, a shape gets it right
  // behind itself. With "follow" the inserted shape also becomes the current feature.
  static HRESULT Insert(const ZORISpecObject_var& shape, const ZORISpecObject_var& reference,
                        ZORBoolean follow = FALSE) {
    return TrevalonBasicServices::InsertInProceduralView(shape, reference, FALSE, follow, FALSE,
                                                         ZORMbiPositionForInsertion_IntoTool);
  }

  // The names of the shapes from the first one on. The result of each goes into the next one.
  static std::string ChainFrom(const ZORISpecObject_var& first) {
    std::string chain;
    // The empty handle ends the walk, not the return code of GetNextShape, which isn't looked at.
    // "next" is declared inside the loop so that each round starts with an empty one.
    for (ZORISpecObject_var shape = first; shape;) {
      chain += (chain.empty() ? "" : " ") + shape->GetDisplayName().GetText();
      ZORBaseUnknown_var next;
      TrevalonBasicServices::GetNextShape(shape, &next.Receive());
      // The last shape has no successor to compare with, so a chain of three shapes gets two
      // comparisons.
      if (next) {
        ZORISpecObject_var result;
        ZORISpecObject_var start;
        // What leaves this shape must be the very object that enters the next one. A shape that
        // was linked in without its input being updated would show up here, even if the names come
        // in the right order.
        ZORIShapeInOutAccess_var(shape)->GetResultOut(result.Receive());
        ZORIShapeInOutAccess_var(next)->GetResultIn(start.Receive());
        EXPECT_EQ(start, result);
      }
      shape = next;
    }
    return chain;
  }
};

TEST_F(CurrentFeature, IsTheOneThatWasMadeCurrentOrHoldsIt) {
  const ZORISpecObject_var outer = Add("outer");
  const ZORISpecObject_var inner = Make("inner", outer);
  EXPECT_EQ(TrevalonBasicServices::SetCurrentFeature(outer, nullptr), S_OK);
  // The second call names the part as well and answers S_FALSE; the check after it shows that
  // "outer" is still current.
  EXPECT_EQ(TrevalonBasicServices::SetCurrentFeature(outer, m_part), S_FALSE);
  EXPECT_EQ(GetCurrent(), outer);

  // "orUnder" widens the question from the feature itself to what holds it. "inner" lies under the
  // current "outer", so it counts only with "orUnder". The part lies above "outer", so it doesn't
  // count even then.
  struct Case {
    ZORISpecObject_var feature;
    ZORBoolean orUnder;
    ZORBoolean current;
  };
  for (const Case& each : {Case{outer, FALSE, TRUE}, Case{inner, FALSE, FALSE}, Case{inner, TRUE, TRUE},
                           Case{m_part, TRUE, FALSE}}) {
    ZORBoolean current = FALSE;
    EXPECT_EQ(TrevalonBasicServices::IsCurrentFeature(each.feature, current, each.orUnder), S_OK);
    EXPECT_EQ(current, each.current) << each.feature->GetDisplayName().GetText();
  }
}

TEST_F(CurrentFeature, IsTheFunctionalBodyInPlaceOfItsRootSet) {
  const ZORISpecObject_var body = Make("body", MakeBody(), "MainFunctionalSetSolid", "TrevalonFeatures.feat");
  // The root set is made without a father, so the attribute set below is what ties it to the body.
  const ZORISpecObject_var rootSet = Make("root", nullptr, "RootFunctionalSet", "TrevalonFeatures.feat");
  const ZORISpecAttrAccess_var access(body);
  access->SetSpecObject(KeyNamed(access, "_RootFunctionalSet"), rootSet);
  EXPECT_EQ(TrevalonBasicServices::SetCurrentFeature(rootSet, nullptr), S_OK);
  EXPECT_EQ(GetCurrent(), body);
}

TEST_F(CurrentFeature, StaysWhenShapesComeAndGo) {
  const ZORISpecObject_var body = MakeBody();
  const ZORISpecObject_var elsewhere = Add("elsewhere");
  // Something outside the body is current from the start, so a shape that took over that role on
  // its way in or out would be noticed by the later check.
  TrevalonBasicServices::SetCurrentFeature(elsewhere, nullptr);
  const ZORISpecObject_var first = MakeShape("first");
  const ZORISpecObject_var middle = MakeShape("middle");
  const ZORISpecObject_var last = MakeShape("last");
  EXPECT_EQ(Insert(first, body), S_OK);
  EXPECT_EQ(Insert(last, body), S_OK);
  // "middle" comes last but goes behind "first", which shows that the reference, and not the order
  // of the calls, sets the place.
  EXPECT_EQ(Insert(middle, first), S_OK);
  EXPECT_EQ(ChildrenOf(body), "first middle last");
  EXPECT_EQ(Insert(middle, elsewhere), E_FAIL);  // "elsewhere" isn't a shape
  // A shape inserted behind itself counts as a success and leaves the chain as it was.
  EXPECT_EQ(Insert(middle, middle), S_OK);
  EXPECT_EQ(ChainFrom(first), "first middle last");

  EXPECT_EQ(TrevalonBasicServices::ExtractFromProceduralView(middle, FALSE), S_OK);
  // The shape has already left the chain, so there is nothing to take out: S_FALSE, not a failure.
  EXPECT_EQ(TrevalonBasicServices::ExtractFromProceduralView(middle, FALSE), S_FALSE);
  EXPECT_EQ(ChainFrom(first), "first last");
  ZORBaseUnknown_var previous;
  EXPECT_EQ(TrevalonBasicServices::GetPreviousShape(last, &previous.Receive()), S_OK);
  EXPECT_EQ(previous, first);
  // "previous" still holds "first" from the call before, so the check after this one proves that a
  // failing call empties its output.
  EXPECT_EQ(TrevalonBasicServices::GetPreviousShape(first, &previous.Receive()), E_FAIL);
  EXPECT_FALSE(previous);

  EXPECT_EQ(GetCurrent(), elsewhere);
  // The same shape goes in again, now behind "last" and with "follow" set, so it ends the chain
  // and replaces "elsewhere" as the current feature.
  EXPECT_EQ(Insert(middle, last, TRUE), S_OK);
  EXPECT_EQ(ChainFrom(first), "first last middle");
  EXPECT_EQ(GetCurrent(), middle);
}

TEST_F(CurrentFeature, AHostErrorInAnInsertionIsAFailure) {
  const ZORISpecObject_var body = MakeBody();
  TrevalonBasicServices::SetCurrentFeature(body, nullptr);
  // RaisingView throws from Insert. The service has to turn that into E_FAIL instead of letting it
  // reach the caller, and the current feature has to stay the body.
  EXPECT_EQ(Insert(MakeShape("refused", "Draft"), body), E_FAIL);
  EXPECT_EQ(GetCurrent(), body);
}

}  // namespace
