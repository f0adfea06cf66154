// What callers ask about the faces and edges that a designer selects.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "Features.h"
#include "InstanciateForCopy.h"
#include "KeyNamed.h"
#include "NamingReferences.h"
#include "OwnedList.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonNamingReferenceServices.h"
#include "ZORFmBRepType.h"
#include "ZORFmSelectionMode.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBRepFactory.h"
#include "ZORIProperty.h"
#include "ZORMfFeaturization.h"

namespace {

using BReps = TrevalonBRepServices;
using References = TrevalonNamingReferenceServices;

// A plate with a boss, whose edge at (20, 30, 10) and top at (20, 40, 30) are picked.
class Selection : public testing::Test {
 protected:
  // Runs once all the blocks below exist, since members are initialized before this body.
  Selection() { EXPECT_EQ(m_part.Update(), ""); }

  ZORISpecObject_var Keep(const ZORIBRepAccess_var& picked, unsigned long how) {
    return DesignedPart::Keep(picked, how, m_user);
  }
  // The features and labels run in parallel, so the label at 1 tells what the feature at 1 is.
  // Checking it here makes a changed order show up as a wrong label, and not as a strange failure
  // in some test.
  ZORISpecObject_var ResultOf(const ZORISpecObject_var& block) {
    Features features;
    ZORListValZORUnicodeString labels;
    EXPECT_EQ(BReps::GetAllFeatureWithBodies(block, features, labels), S_OK);
    EXPECT_EQ(labels[1], "FRTC_Added");
    return features[1];
  }
  // Starts with a new list each time, so the size is the number of faces from this one call.
  static int CountFaces(const ZORISpecObject_var& feature, ZORMbiSelectObject select) {
    Features faces;
    EXPECT_EQ(TrevalonGNServices::CreateAllFollowedBRepAccess(feature, faces, nullptr,
                                                              ZORIBRepAccess::ClassId(), select),
              S_OK);
    return faces.Size();
  }

  // Declared ahead of the blocks because their initializers call it.
  DesignedPart m_part;
  const ZORISpecObject_var m_plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  const ZORISpecObject_var m_user = m_part.AddBlock("User", {5, 5, 5}, {90, 0, 10});
};

TEST_F(Selection, TellsItsKind) {
  // The first argument is the dimension of the cell: 1 picks an edge and 2 a face.
  const ZORIBRepAccess_var edge = m_part.Pick(1, {20, 30, 10}), face = m_part.Pick(2, {20, 40, 30});
  const ZORISpecObject_var keptEdge = Keep(edge, MfFeaturizeIntersection);
  const ZORISpecObject_var keptFace = Keep(face, MfFunctionalFeaturization);
  constexpr unsigned int access = ZORFmBRepType_BRepAccess, feature = ZORFmBRepType_BRepFeature;
  constexpr unsigned int relimited = ZORFmBRepType_Relimited, functional = ZORFmBRepType_Functional;
  constexpr unsigned int isFace = ZORFmBRepType_Face, isEdge = ZORFmBRepType_Edge;
  // The bits of a request ask for several things at once: a picked access or a kept feature, the
  // way it was kept, and face or edge. The top of the boss was kept as functional, so feature |
  // functional | isFace matches it and feature | relimited | isFace doesn't. A request for
  // ZORFmBRepType_Unknown asks for nothing, so even a block matches.
  const struct {
    ZORBaseUnknown_var object;
    unsigned int requested;
    bool matches;
  } cases[] = {
      {edge, access, true},
      {edge, access | relimited | isEdge, true},
      {edge, access | isFace, false},
      {edge, feature, false},
      {keptEdge, feature | relimited | isEdge | ZORFmBRepType_Internal, true},
      {keptEdge, feature | relimited | isFace, false},
      {keptFace, feature | functional | isFace, true},
      {keptFace, feature | isFace | isEdge, true},  // when both are asked for, only isFace counts
      {keptFace, feature | relimited | isFace, false},
      {m_boss, ZORFmBRepType_Unknown, true},
      {m_boss, feature, false},
  };
  for (const auto& each : cases) {
    ZORBoolean matches = FALSE;
    // The code is S_OK for a mismatch too. The answer is only in the flag.
    EXPECT_EQ(BReps::IsABrep(each.object, each.requested, matches), S_OK);
    // Works because each is a reference into the array, so the difference is the index of the
    // case.
    EXPECT_EQ(matches != FALSE, each.matches) << "case " << &each - cases;
  }
}

TEST_F(Selection, IsValidWhereItClosesNoCycle) {
  // The second edge is the upright one of the plate at its corner, halfway between z 0 and 10.
  const ZORIBRepAccess_var edge = m_part.Pick(1, {20, 30, 10}), corner = m_part.Pick(1, {0, 0, 5});
  // A selection that isn't valid is no error: the call still returns S_OK, and the helper hands
  // back the flag. The user is the feature that would own the selection.
  const auto validate = [&](const ZORIBRepAccess_var& access, unsigned long how,
                            const ZORISpecObject_var& user) {
    ZORBoolean valid = FALSE;
    EXPECT_EQ(BReps::ValidateSelection(access, how, nullptr,
                                       ZORFmSelectionMode_InSameSFS | ZORFmSelectionMode_WithCycleDetection,
                                       valid, user),
              S_OK);
    return valid != FALSE;
  };
  EXPECT_TRUE(validate(edge, MfFeaturizeIntersection, m_user));
  // The edge at the corner lies between two faces of the plate, so it is no intersection of two blocks.
  EXPECT_FALSE(validate(corner, MfFeaturizeIntersection, m_user));
  EXPECT_TRUE(validate(corner, MfFeaturizeInitial, m_user));
  const ZORIBRepAccess_var ownFace = m_part.Pick(2, {20, 40, 30});
  // If the boss took its own top as input, it would depend on its own result. The next line shows
  // that the face itself is fine for another user.
  EXPECT_FALSE(validate(ownFace, MfFunctionalFeaturization, m_boss));
  EXPECT_TRUE(validate(ownFace, MfFunctionalFeaturization, m_user));
  // Now the boss needs the user. If the user selected the edge, it would need the boss in turn,
  // which closes a cycle. The same call was valid above, so only this new link makes the
  // difference.
  DesignedPart::SetNeeded(m_boss, m_user);
  EXPECT_FALSE(validate(edge, MfFeaturizeIntersection, m_user));
}

// The selected edge lies between a face of the boss and a face of the plate. Each of these faces is found on
// the result of its own block only.
TEST_F(Selection, IsFoundAgainOnTheResultsThatMakeIt) {
  const ZORISpecObject_var kept = Keep(m_part.Pick(1, {20, 30, 10}), MfFeaturizeIntersection);
  NamingReferences nodes;
  EXPECT_EQ(References::GetListOfNodeNamingReference(ZORIMfBRep_var(kept), nodes.list), S_OK);
  // The edge has one node for each of the two faces it lies between.
  ASSERT_EQ(nodes.list.Size(), 2);

  // The order matters below, as makers gives positions in this list: 1 is the boss and 2 is the
  // plate.
  Features supports;
  supports.Append(ResultOf(m_boss));
  supports.Append(ResultOf(m_plate));
  NamingReferences name;
  ZORNamingReference* reference = nullptr;
  Features features;
  // Gives a single reference for the whole edge, unlike the list of nodes above, together with the
  // features that the edge rests on.
  EXPECT_EQ(References::GetBRepNamingReference(kept, &reference, &features), S_OK);
  name.list.Append(reference);
  EXPECT_TRUE(features.Locate(supports[1]) && features.Locate(supports[2]));
  ZORRawCollint names, makers;
  EXPECT_EQ(References::RetrieveListOfGeneratorSupportInNamingReference(name.list, supports, names, makers),
            S_OK);
  EXPECT_EQ(makers.Size(), 2);
  // The positions are 1 and 2 in either order. The same block twice would give 2 or 4.
  EXPECT_EQ(makers[1] + makers[2], 3);  // one face of each block

  // Two nodes on two supports make four pairs, and only the two where the block made the face give
  // an access. A miss is normal here, so the code isn't checked. The handle is new for each pair,
  // so a face from an earlier pair can't be counted again.
  int found = 0;
  for (ZORNamingReference* node : nodes.list) {
    for (const ZORBaseUnknown_var& support : supports) {
      ZORIBRepAccess_var face;
      References::CreateBRepAccessOnFRTCIfExist(node, support, &face.Receive());
      if (face) ++found;
    }
  }
  EXPECT_EQ(found, 2);
  Features accesses, results;
  // Gets an empty list in place of the supports and still comes to the same two results.
  EXPECT_EQ(
      TrevalonGNServices::GetListOfNodeBRepAccessOnFRTC(ZORIMfBRep_var(kept), Features(), accesses, results),
      S_OK);
  EXPECT_EQ(results.Size(), 2);
  EXPECT_TRUE(results.Locate(supports[1]) && results.Locate(supports[2]));
}

TEST_F(Selection, OfAnEdgeTellsWhatItTakesFromOutside) {
  const ZORISpecObject_var edge = Keep(m_part.Pick(1, {20, 30, 10}), MfFeaturizeIntersection);
  Features excluded;
  // The edge rests on the boss and the plate, and both lie outside the user, so the first pass
  // reports two. The plate is then excluded, which leaves the boss alone for the second pass.
  for (const int outside : {2, 1}) {
    // New in each pass, because sizes are compared. The list of excluded features stays outside
    // the loop to carry the plate over.
    ZORListValZORISpecObject_var elementary, kept, invalid;
    ZORBaseUnknown_var father;
    ZORFmFunctionalType type;
    EXPECT_EQ(BReps::GetInvalidBRepSpecsIN(m_user, edge, FALSE, elementary, kept, invalid, &father.Receive(),
                                           type, &excluded),
              S_OK);
    EXPECT_EQ(invalid.Size(), outside);
    excluded.Append(m_plate);
  }
}

TEST_F(Selection, FailsOnWhatIsNone) {
  ZORNamingReference* name = nullptr;
  Features supports;
  // The boss is a block and not a selection, so it has no name to give and, below, no access to
  // decode.
  EXPECT_EQ(References::GetBRepNamingReference(m_boss, &name, &supports), E_FAIL);
  ZORIBRepAccess_var access;
  EXPECT_EQ(TrevalonGNServices::DecodeBRepAccess(m_boss, ResultOf(m_boss), &access.Receive(), nullptr),
            E_FAIL);

  DesignedPart other;
  // Has the same name as the plate, but belongs to another part.
  const ZORISpecObject_var stranger = other.AddBlock("Plate", {1, 1, 1}, {0, 0, 0});
  EXPECT_EQ(other.Update(), "");
  ZORBrpGraph* names = nullptr;
  ZORBrpScope* scope = nullptr;
  EXPECT_EQ(TrevalonGNServices::GetGraph(ResultOf(m_plate), &names), S_OK);
  // Succeeds for the plate in its own graph, so the failure on the next line comes from the
  // stranger and not from the graph.
  EXPECT_EQ(TrevalonGNServices::FindScope(ResultOf(m_plate), names, &scope), S_OK);
  EXPECT_EQ(TrevalonGNServices::FindScope(ResultOf(stranger), names, &scope), E_FAIL);
}

// With DropEqualLabels, a call appends only one of several faces with the same name. It doesn't look at what
// the list had before, so a second call appends the same faces again.
TEST_F(Selection, OfAllFacesLeavesOutEqualLabels) {
  const ZORISpecObject_var result = ResultOf(m_boss);
  EXPECT_EQ(CountFaces(result, ZORMbiSelectObject_All), 6);
  // The six faces of the boss have six different names, so nothing is dropped and the count stays
  // the same.
  EXPECT_EQ(CountFaces(result, ZORMbiSelectObject_DropEqualLabels), 6);
  // Kept across both calls on purpose, so the second one meets a list that already has the names.
  Features faces;
  for (int time = 0; time < 2; ++time) {
    TrevalonGNServices::CreateAllFollowedBRepAccess(result, faces, nullptr, ZORIBRepAccess::ClassId(),
                                                    ZORMbiSelectObject_DropEqualLabels);
  }
  EXPECT_TRUE(TrevalonGNServices::AlreadySameLabelInList(faces[1], faces, TRUE));  // added by both calls
}

TEST_F(Selection, FollowsAnAttributeAndIsRepaired) {
  const ZORISpecObject_var face = Keep(m_part.Pick(2, {20, 40, 30}), MfInitialFeatureSupport);
  const ZORISpecObject_var boss = ResultOf(m_boss), plate = ResultOf(m_plate);
  ZORISpecAttrAccess_var access(m_user);
  DesignedPart::SetNeeded(m_user, plate);
  const ZORISpecAttrKey_var key = KeyNamed(access, "Needs");
  // The first flag tells whether the selection rests on the expected feature, the second whether
  // its face is found there. With checkOnly the support stays as it is; without it, a wrong
  // support is replaced.
  const auto check = [&](const ZORISpecObject_var& expected, bool checkOnly) {
    ZORBoolean correct = FALSE, solved = FALSE;
    const HRESULT code =
        BReps::CheckOrRattrapBRepSupport(face, access, key, expected, correct, solved, checkOnly);
    return std::make_tuple(code, correct != FALSE, solved != FALSE);
  };
  EXPECT_EQ(check(boss, true), std::make_tuple(S_OK, true, true));
  // The face still rests on the boss. The wrong support shows in the flags and not in the code,
  // which stays S_OK.
  EXPECT_EQ(check(plate, true), std::make_tuple(S_OK, false, false));
  EXPECT_EQ(check(plate, false), std::make_tuple(S_OK, true, false));  // the plate has no face of the boss
  // After the repair the selection follows the attribute. Pointing the attribute back to the boss
  // is enough, so the next check needs no second repair to find the face again.
  DesignedPart::SetNeeded(m_user, boss);
  EXPECT_EQ(check(boss, true), std::make_tuple(S_OK, true, true));
  // Takes the selection off the boss, so the check that has just passed now fails on both flags.
  EXPECT_EQ(BReps::UnsetBRep(ZORIMfBRep_var(face), m_boss), S_OK);
  EXPECT_EQ(check(boss, true), std::make_tuple(S_OK, false, false));
}

TEST_F(Selection, IsUsedByTheElementarySpecificationThatWorksThere) {
  constexpr const char* catalog = "TrevalonFeatures.feat";
  const ZORIFunctionalSpecification_var user(m_user);
  ZORIFmInputHandle_var handle;
  ASSERT_EQ(user->CreateInputHandle(catalog, "FMInputHandle", &handle.Receive()), S_OK);
  // Makes an elementary specification for the operand, links it to the shared handle and sets the
  // result it works on. The link makes the handle list it, and the context decides which faces it
  // can take.
  const auto add = [&](const char* operand, const ZORISpecObject_var& context) {
    ZORIElementaryFunctionalSpecification_var efs;
    user->CreateElementaryFuncSpec(operand, catalog, "ElementaryFunctionalSpecification", &efs.Receive());
    EXPECT_EQ(efs->LinkToInputHandle(handle), S_OK);
    EXPECT_EQ(efs->SetInputContext(context), S_OK);
    return efs;
  };
  const auto onPlate = add(operand::Added, ResultOf(m_plate));
  const auto onBoss = add(operand::Removed, ResultOf(m_boss));

  Features all, removing;
  EXPECT_EQ(handle->GetListOfPointingEFS(all), S_OK);
  EXPECT_EQ(all.Size(), 2);
  // With an operand the list is filtered: two specifications point to the handle, and one of them
  // removes.
  EXPECT_EQ(handle->GetListOfPointingEFS(operand::Removed, removing), S_OK);
  ASSERT_EQ(removing.Size(), 1);
  EXPECT_EQ(removing[1], onBoss);

  const ZORIMfBRep_var face(Keep(m_part.Pick(2, {20, 40, 30}), MfInitialFeatureSupport));
  ZORIElementaryFunctionalSpecification_var taker;
  // The choice goes by the context and not by the order of linking. The face is on the boss, so
  // onBoss is found although onPlate was linked first.
  EXPECT_EQ(handle->GetPointingEFSForBRep(face, &taker.Receive()), S_OK);
  EXPECT_EQ(taker, onBoss);
  EXPECT_EQ(onBoss->UnlinkToInputHandle(handle), S_OK);
  // The other elementary specification doesn't work on this face.
  EXPECT_EQ(handle->GetPointingEFSForBRep(face, &taker.Receive()), E_FAIL);
}

TEST_F(Selection, OnItsOwnElementIsCopiedWithIt) {
  // The boss owns a selection of its own top, so copying the boss has to copy the selection as
  // well.
  DesignedPart::Keep(m_part.Pick(2, {20, 40, 30}), MfInitialFeatureSupport, m_boss);
  ZORIContainer_var container;
  m_boss->GetFeatContainer(container.Receive());
  const ZORISpecObject_var copy = InstanciateForCopy(m_boss, "", container, nullptr, nullptr);
  Features breps, features;
  // S_FALSE means that there is nothing to find, which is no failure. The same question after the
  // copy must leave the list alone, so breps still has its one entry.
  EXPECT_EQ(BReps::GetAllAggregatedBReps(m_part.AddSet(), breps, FALSE), S_FALSE);
  EXPECT_EQ(BReps::GetAllAggregatedBReps(copy, breps, FALSE), S_OK);
  EXPECT_EQ(BReps::GetAllAggregatedBReps(m_part.AddSet(), breps, FALSE), S_FALSE);
  ASSERT_EQ(breps.Size(), 1);
  ZORIMfBRep_var(breps[1])->GetSupportFeatures(features);
  ASSERT_EQ(features.Size(), 1);  // the copied selection stands on the result of the copied boss
  // If the copy still stood on the old result, it would depend on the boss that it was copied
  // from.
  EXPECT_NE(features[1], ResultOf(m_boss));
}

// An edge has two lists of features, and lies between the faces of both. Here they hold elements of the
// combining shape, and the first list also has the result of the boss. When two such edges go into a
// template, the elements leave the lists, and the edges keep the names of these elements, such as "Added", in
// a text. The result of the boss stays in its list.
TEST_F(Selection, OfEdgesBetweenOperandsSurvivesATemplate) {
  ZORICFS_var shape;
  ZORIFunctionalBody_var(m_part.GetBody())->GetCFS(&shape.Receive());
  OwnedList<Features> elements;
  ZORListValZORUnicodeString operands;
  ASSERT_EQ(TrevalonCFEServices::GetListOfCFE(shape, elements.Receive(), &operands), S_OK);
  // The lines below read the elements and names at 1 and 2, so the test stops here if there are
  // fewer.
  ASSERT_GE(elements.Size(), 2);

  ZORIContainer_var container;
  m_user->GetFeatContainer(container.Receive());
  // pointingEdges, pointed and names run in parallel: at each index an edge, an element it uses
  // and the name of that element. The two calls of add give four entries.
  ZORListValZORISpecObject_var edges, pointingEdges, pointed;
  ZORListValZORUnicodeString names;
  // The numbers are positions in elements. The result of the boss always joins the first list, so
  // add({1, 2}, 1) makes lists of 3 and 1, and add({2}, 1) makes lists of 2 and 1.
  const auto add = [&](const std::vector<int>& first, int second) {
    ZORIMfBRep_var edge;
    ZORIMfBRepFactory_var(container)->FeaturizeBRep(nullptr, MfFeaturizeIntersection, edge.Receive());
    edges.Append(ZORISpecObject_var(edge));
    ZORListValZORISpecObject_var group, other;
    for (const int each : first) group.Append(ZORISpecObject_var(elements[each]));
    group.Append(ZORISpecObject_var(ResultOf(m_boss)));
    other.Append(ZORISpecObject_var(elements[second]));
    EXPECT_EQ(BReps::SetIntersectionEdgeFirstOperand(edge, group), S_OK);
    EXPECT_EQ(BReps::SetIntersectionEdgeSecondOperand(edge, other), S_OK);
    // Each edge uses both elements in one of its lists, so both are recorded for each edge.
    for (const int each : {1, 2}) {
      pointingEdges.Append(ZORISpecObject_var(edge));
      pointed.Append(ZORISpecObject_var(elements[each]));
      names.Append(operands[each]);
    }
  };
  add({1, 2}, 1);
  add({2}, 1);
  const auto textOf = [&](int edge) {
    ZORListValZORUnicodeString info;
    BReps::ReadFMIntersectionBRepInfo(edges[edge], info);
    return info[1];
  };
  // There are two ways to name the edges. With restore, only the edges are given, and the elements
  // must come from their texts. Without it, the parallel lists tell which edge uses which element.
  const auto manage = [&](ZORFmUdfFuncSpecType type, bool restore) {
    const ZORListValZORISpecObject_var none;
    return BReps::ManageIntersectionBRepWithCFEOperands(m_user, shape, type, restore ? none : pointingEdges,
                                                        restore ? none : pointed, names,
                                                        restore ? edges : none, nullptr);
  };
  const auto sizes = [&](int edge) {
    ZORListValZORISpecObject_var first, second;
    BReps::GetIntersectionEdgeFirstOperand(edges[edge], first);
    BReps::GetIntersectionEdgeSecondOperand(edges[edge], second);
    return std::make_pair(first.Size(), second.Size());
  };

  EXPECT_EQ(manage(ZORFmUdfFuncSpecType_InUdfFeatureSet, false), S_OK);
  const ZORUnicodeString one = operands[1], two = operands[2];
  EXPECT_EQ(textOf(1), "<FirstOperand[" + one + "," + two + "]><SecondOperand[" + one + "]>");
  EXPECT_EQ(textOf(2).SearchSubString("<FirstOperand[" + two + "]>") >= 0, true);
  // Of the three features in the first list only the result of the boss is left. The second list
  // held one element and is now empty.
  EXPECT_EQ(sizes(1), std::make_pair(1, 0));
  // The first pass puts the elements back from the texts. The second pass finds them in place and
  // must not add them again, so the sizes are the same in both.
  for (const bool restore : {true, false}) {
    SCOPED_TRACE(restore);
    EXPECT_EQ(manage(ZORFmUdfFuncSpecType_InFunctionalBody, restore), S_OK);
    EXPECT_EQ(sizes(1), std::make_pair(3, 1));
    EXPECT_EQ(sizes(2), std::make_pair(2, 1));
    // The text is emptied once the lists hold the elements again.
    EXPECT_EQ(textOf(1), "");
  }

  CORBAAny damaged;
  // Begins with a stray bracket, names one element for the first list and says nothing about the
  // second.
  damaged.SetString("><FirstOperand[" + two + "]>");
  ZORIProperty_var(edges[1])->SetProperty("FM_LinkToCFE", damaged);
  ZORIProperty_var(edges[2])->SetProperty("FM_LinkToCFE", damaged);
  EXPECT_EQ(manage(ZORFmUdfFuncSpecType_InFunctionalBody, true), S_OK);
  // The first list comes back with the one named element and the result of the boss, so it goes
  // from 3 to 2. The second isn't named and keeps its one element.
  EXPECT_EQ(sizes(1), std::make_pair(2, 1));
}

}  // namespace
