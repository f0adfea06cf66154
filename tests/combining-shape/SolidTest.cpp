/*
 * Checks by volume that blocks put into the elements of a combining shape are joined and cut as
 * its operations tell. The fixture adds a thin combining shape and loads its template; each test
 * then adds blocks for the operands "Added" and "Removed", updates the last operation and measures
 * its result. The blocks of a test stay in place, so every expected volume builds on the steps
 * before it.
 */
#include "Elements.h"
#include "PrismShape.h"
#include "ZORError.h"
#include "ZORIShapeInOutAccess.h"

namespace {

using Triple = std::initializer_list<double>;

// Puts blocks into the elements of a combining shape, whose template makes a solid of them.
class Solid : public Elements {
 protected:
  // The initializer of m_cfs has run by now, as members are set up before the constructor's body,
  // so there is a combining shape to load.
  Solid() { EXPECT_EQ(Load(m_cfs), S_OK); }

  ZORISpecObject_var AddBlock(const char* operand, Triple size, Triple corner = {0, 0, 0}) {
    const ZORISpecObject_var block = Make("PrismSpecification", "Prisms.feat");
    // `size` and `corner` are read by index without a check, so both need three values: length,
    // width and height, or x, y and z.
    const auto* const edge = size.begin();
    // Four corners as pairs of x and y. For a size of {40, 10, 10} they are (0,0), (40,0), (40,10)
    // and (0,10); the third edge becomes the height.
    Write(block, prism::Profile, {0, 0, edge[0], 0, edge[0], edge[1], 0, edge[1]});
    // Nine numbers for three unit axes, so the block isn't turned, then the corner that it is
    // moved to.
    Write(block, prism::Placement,
          {1, 0, 0, 0, 1, 0, 0, 0, 1, corner.begin()[0], corner.begin()[1], corner.begin()[2]});
    const ZORISpecAttrAccess_var access(block);
    access->SetDouble(KeyNamed(access, prism::Height), edge[2]);
    access->SetSpecObject(KeyNamed(access, prism::Shape),
                          Make("FunctionalSolidToConnect", "TrevalonFeatures.feat"));

    const ZORISpecObject_var contribution = Make("ShapeContribution", "TrevalonFeatures.feat");
    const ZORISpecAttrAccess_var link(contribution);
    // The contribution refers to the block's shape attribute, which therefore gets its feature
    // first.
    link->SetValuatingAttribute(KeyNamed(link, "_FunctionalSpecification"), block,
                                KeyNamed(access, prism::Shape));
    EXPECT_EQ(TrevalonBasicServices::InsertInProceduralView(contribution, GetCFE(m_cfs, operand), FALSE,
                                                            FALSE, TRUE, ZORMbiPositionForInsertion_IntoTool),
              S_OK);
    return block;
  }

  // This hides any inherited Write, so a plain call in this class or its tests takes a list of
  // doubles. Other values are set through the access.
  static void Write(const ZORISpecObject_var& feature, const char* name, Triple values) {
    ZORListValdouble list;
    for (const double value : values) list.Append(value);
    const ZORISpecAttrAccess_var access(feature);
    access->SetListDouble(KeyNamed(access, name), list);
  }

  double UpdatedVolume() {
    const auto operations = GetOperations(m_cfs);
    // Lists count from 1, so the index of the last operation is the size.
    const ZORISpecObject_var last = operations[operations.Size()];
    try {
      last->Update(nullptr);
    } catch (ZORError* error) {
      // The error arrives as a pointer, and its texts are read before it is flushed. The volume is
      // measured even then, so a test shows both failures.
      ADD_FAILURE() << error->IsA() << ": " << error->GetNLSMessage().GetText();
      error->Flush();
    }
    return ::VolumeOf(TrevalonBasicServices::GetResultOut(last, TRUE));
  }

  const ZORISpecObject_var m_cfs = AddThinCFS();
};

TEST_F(Solid, IsWhatIsAddedLessWhatIsRemoved) {
  const ZORISpecObject_var removal = GetOperations(m_cfs)[2];
  // It spans x 30 to 70 and y 5 to 15, which lies wholly in the slab added next: 60000 - 4000 =
  // 56000.
  AddBlock("Removed", {40, 10, 10}, {30, 5, 0});
  EXPECT_EQ(UpdatedVolume(), 0);  // nothing to cut from is no error
  EXPECT_TRUE(IsFrozen(removal));
  AddBlock("Added", {100, 60, 10});
  EXPECT_NEAR(UpdatedVolume(), 56000, 1e-6);
  EXPECT_FALSE(IsFrozen(removal));
  // Of its 12000, the lowest 10 in height, 4000, already lie in the slab, so 8000 are gained. The
  // last cut then takes 5 * 5 * 5 = 125.
  AddBlock("Added", {20, 20, 30}, {70, 30, 0});
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);
  AddBlock("Removed", {5, 5, 5}, {0, 0, 5});
  EXPECT_NEAR(UpdatedVolume(), 63875, 1e-6);
}

TEST_F(Solid, OfAnAssemblyNeedsOnlyOneOfItsOperands) {
  const ZORISpecAttrAccess_var assembly(GetOperations(m_cfs)[2]);
  assembly->SetInteger(KeyNamed(assembly, "_BooleanOperationType"), ZORMbiBooleanOperationType_Assemble);
  // It starts at x = 200, clear of the slab that ends at 100, so the volumes simply add up: 4000 +
  // 60000.
  AddBlock("Removed", {40, 10, 10}, {200, 0, 0});
  EXPECT_NEAR(UpdatedVolume(), 4000, 1e-6);
  AddBlock("Added", {100, 60, 10});
  EXPECT_NEAR(UpdatedVolume(), 64000, 1e-6);
}

}  // namespace
