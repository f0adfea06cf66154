// An import that follows a body of its own part can get another source, be frozen, and be moved.
#include <gtest/gtest.h>

#include "NewImport.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonMMLServices.h"
#include "ZORError.h"
#include "ZORIBasicTool.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMf3DAxisSystem.h"
#include "ZORIMf3DAxisSystemFactory.h"
#include "ZORIMmiInternalCopyWithLink.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORIMmiPositioningSet.h"
#include "ZORIMmiResultFreeze.h"
#include "ZORLastError.h"
#include "ZORMathTransformation.h"

namespace {

// The import lies in a second body of the part and follows the first one. The constructor links
// them after the members are built, since the link needs the import.
class CopyWithLink : public testing::Test {
 protected:
  CopyWithLink() {
    EXPECT_EQ(TrevalonMMLServices::CreateMML(m_import, m_part.GetBody(), ZORFmInputLinkMode_LocalInput),
              S_OK);
  }

  // Gives a null feature when the import has no source.
  ZORISpecObject_var SourceOfImport() const {
    ZORISpecObject_var source;
    TrevalonMMLServices::GetSourceMML(m_import, &source.Receive(), FALSE);
    return source;
  }

  DesignedPart m_part;
  const ZORISpecObject_var m_import =
      AddImport(m_part, m_part.AddBody(), "TalkingImport", "ImportsTests.feat");
};

TEST_F(CopyWithLink, TakesAnotherSourceUnlessItIsFrozen) {
  const ZORIMmiInternalCopyWithLink_var copy(m_import);
  ASSERT_TRUE(copy);
  ZORISpecObject_var relay;
  EXPECT_EQ(copy->GetRelayFeature(ZORISpecObject::ClassId(), reinterpret_cast<void**>(&relay.Receive())),
            S_OK);
  EXPECT_EQ(relay, m_part.GetBody());

  const ZORISpecObject_var third = m_part.AddBody();
  const ZORIMmiInternalCopyWithLinkEdition_var edition(m_import);
  const ZORIMmiResultFreeze_var result(m_import);
  ASSERT_TRUE(edition && result);
  EXPECT_EQ(result->Freeze(), S_OK);
  EXPECT_TRUE(result->IsFrozen());
  // This tries the replacement for real, so a call that returns an empty text has changed the
  // source. "no error" keeps a failure without a message from looking like success.
  const auto refusal = [&](const ZORISpecObject_var& element) -> std::string {
    if (Succeeded(edition->ReplaceInput(element, FALSE))) return "";
    const auto error = ZORLastError::Latest();
    const std::string id = error ? error->GetNLSMessage().GetText() : "no error";
    return id;
  };
  const std::string frozen = refusal(third);
  EXPECT_NE(frozen, "");
  // The refused call must leave the old source in place, and not just report the failure.
  EXPECT_EQ(SourceOfImport(), m_part.GetBody());
  EXPECT_EQ(result->Unfreeze(), S_OK);
  EXPECT_FALSE(result->IsFrozen());
  EXPECT_NE(refusal(nullptr), frozen) << "another reason";
  EXPECT_EQ(refusal(third), "");
  EXPECT_EQ(SourceOfImport(), third);
}

// S_OK and S_FALSE both count as success, so the codes are compared exactly.
// GetOrCreatePositioningSet tells by them whether it made the set (S_OK) or found it (S_FALSE).
TEST_F(CopyWithLink, GetsOneSetToPositionIt) {
  const ZORIMmiPositioningSet_var positioning(m_import);
  ASSERT_TRUE(positioning);
  ZORISpecObject_var made, found;
  EXPECT_EQ(positioning->HasPositioningSet(), S_FALSE);
  EXPECT_EQ(positioning->GetPositioningSet(found.Receive()), S_FALSE);
  ASSERT_EQ(positioning->GetOrCreatePositioningSet(&made.Receive()), S_OK);
  EXPECT_EQ(made->GetDisplayName(), "Positioning Set");
  EXPECT_EQ(positioning->GetOrCreatePositioningSet(&found.Receive()), S_FALSE);
  EXPECT_EQ(found, made);
  EXPECT_EQ(positioning->HasPositioningSet(), S_OK);

  ZORListValZORISpecObject_var systems;
  ZORIDescendants_var(made)->GetDirectChildren(ZORIMf3DAxisSystem::ClassName(), systems);
  ASSERT_EQ(systems.Size(), 1);
  // Starts away from zero, so that the comparison shows that GetAxis has written the origin.
  ZORMathAxis axis{.origin = {1, 1, 1}};
  EXPECT_EQ(ZORIMf3DAxisSystem_var(systems[1])->GetAxis(axis), S_OK);
  EXPECT_EQ(axis.origin, ZORMathPoint{}) << "there is no shape yet";

  // The move that the import tells leads from the first of its axis systems to the last.
  using Moves = TrevalonImportMoveServices;
  ZORIBasicTool_var set;
  EXPECT_EQ(Moves::GetPositionedSet(m_import, &set.Receive()), S_OK);
  EXPECT_EQ(set, made);
  ZORIContainer_var container;
  made->GetFeatContainer(container.Receive());
  ZORIMf3DAxisSystem_var last;
  // The second system stands 7 above the first, which is at the origin. It is appended to the set,
  // and so becomes the last one, where the move ends.
  axis.origin = {0, 0, 7};
  ASSERT_EQ(ZORIMf3DAxisSystemFactory_var(container)->CreateAxisSystem(axis, last.Receive()), S_OK);
  ZORIDescendants_var(made)->Append(ZORISpecObject_var(last));
  EXPECT_EQ(Moves::GetListOfPositionedAxis(m_import, systems, FALSE), S_OK);
  ASSERT_EQ(systems.Size(), 2);
  // Only axis systems that are off tell the move.
  for (const ZORISpecObject_var& system : systems) ZORIMechanicalProperties_var(system)->InActivate();
  ZORMathTransformation* move = nullptr;
  ASSERT_EQ(Moves::GetPositionedAxisTransfo(m_import, &move), S_OK);
  // From (0, 0, 0) to (0, 0, 7) the move adds 7 to z, so 3 becomes 10.
  EXPECT_EQ(*move * ZORMathPoint(1, 2, 3), ZORMathPoint(1, 2, 10));
  // GetPositionedAxisTransfo hands the transformation over to its caller.
  delete move;
}

}  // namespace
