// Questions that tell of which kind a feature is.
#include "Tree.h"
#include "TrevalonKeysServices.h"
#include "ZORFeatureCatalog.h"
#include "ZORICst.h"

namespace {

// The catalog that Add and Make need for the functional types below; without it they are asked for
// types by name alone.
constexpr const char* Functional = "TrevalonFeatures.feat";

class Kinds : public Tree {
 protected:
  // Makes a feature of a host type that callers can't instantiate.
  ZORISpecObject_var MakeOfHost(const char* type, const ZORISpecObject_var& father) {
    // The container makes the feature without a father, so it must be appended before questions
    // about its place make sense. The type has to be in the catalog, because the result of
    // FindType is dereferenced at once.
    ZORISpecObject_var made(&m_document->GetContainer()->Make(*ZORFeatureCatalog::FindType(type)));
    EXPECT_EQ(TrevalonBasicServices::AppendChild(father, made), S_OK);
    return made;
  }
  static bool IsInternal(const ZORISpecObject_var& feature) {
    ZORBoolean answer = FALSE;
    EXPECT_EQ(TrevalonBasicServices::IsInternal(feature, answer), S_OK);
    return answer != FALSE;
  }
  static bool IsChildOf(const ZORISpecObject_var& child, const ZORISpecObject_var& father) {
    ZORBoolean answer = FALSE;
    EXPECT_EQ(TrevalonBasicServices::IsAChildOf(child, father, answer), S_OK);
    return answer != FALSE;
  }

  // This is read while the fixture is being built, so the base class must have m_part ready by the
  // end of its constructor. GoogleTest calls SetUp only afterwards.
  const ZORISpecObject_var m_body = Child(m_part, "PartBody");
};

// At first the operation holds no body, and so has no operand. Of two bodies that it holds, the first one is
// the operand.
TEST_F(Kinds, ABooleanOperationOfTheHostTellsItsKindAndOperand) {
  const ZORISpecObject_var cut = MakeOfHost("Remove", m_body);
  ZORBoolean is = FALSE;
  EXPECT_EQ(TrevalonBasicServices::IsABooleanOperation(cut, is), S_OK);
  EXPECT_TRUE(is);
  ZORISpecObject_var operand;
  // The question just succeeded without asking for the operand. Asking for one that doesn't exist
  // turns the answer into a failure.
  EXPECT_EQ(TrevalonBasicServices::IsABooleanOperation(cut, is, &operand.Receive()), E_FAIL);

  // The order of these two lines matters: the body that is appended first becomes the operand.
  const ZORISpecObject_var tool = MakeOfHost("Body", cut);
  const ZORISpecObject_var unused = MakeOfHost("Body", cut);
  ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
  EXPECT_EQ(TrevalonBasicServices::IsABooleanOperation(cut, is, type, &operand.Receive(), FALSE), S_OK);
  EXPECT_EQ(type, ZORMbiBooleanOperationType_Remove);
  EXPECT_EQ(operand, tool);
  // With TRUE as the last argument the same operation is no longer counted as one, yet the call
  // still succeeds.
  EXPECT_EQ(TrevalonBasicServices::IsABooleanOperation(cut, is, type, &operand.Receive(), TRUE), S_OK);
  EXPECT_FALSE(is);

  const auto used = ZORFmToolUsedByBooleanType_FatherOnly;
  ZORISpecObject_var operation;
  EXPECT_EQ(TrevalonBasicServices::IsAToolUsedByBooleanOperation(tool, used, is, &operation.Receive()), S_OK);
  EXPECT_EQ(operation, cut);
  // Lying in the operation isn't enough: the second body has the right father but isn't the
  // operand, which is a failure.
  EXPECT_EQ(TrevalonBasicServices::IsAToolUsedByBooleanOperation(unused, used, is, nullptr), E_FAIL);
  // No Boolean operation holds this body, so the answer is a plain no with S_OK. The operation
  // itself, asked about below, isn't a body at all and gives S_FALSE.
  EXPECT_EQ(TrevalonBasicServices::IsAToolUsedByBooleanOperation(m_body, used, is, nullptr), S_OK);
  EXPECT_FALSE(is);
  EXPECT_EQ(TrevalonBasicServices::IsAToolUsedByBooleanOperation(cut, used, is, nullptr), S_FALSE);
}

TEST_F(Kinds, OperandsOfBooleanOperationsCountAsChildren) {
  const ZORISpecObject_var operand = Add("operand", "PrtCFE", Functional);
  const ZORISpecObject_var leaf = Make("leaf", operand, "ShapeContribution", Functional);
  const ZORISpecObject_var operation = Make("operation", m_body, "BooleanOperationPrtCFS", Functional);
  const ZORISpecAttrAccess_var access(operation);
  // This attribute is the link from the operation to the operand. It makes the way down run from
  // the body to the operation, on to the operand and then to "leaf".
  access->SetSpecObject(TrevalonKeysServices::GetKey_GenericBooleanOperation_SecondOperandBO(access),
                        operand);
  EXPECT_TRUE(IsChildOf(operand, m_body));
  EXPECT_TRUE(IsChildOf(leaf, m_body));
  EXPECT_FALSE(IsChildOf(m_body, operand));

  // A damaged document: the operand holds its own operation.
  TrevalonBasicServices::AppendChild(operand, operation);
  // The links now form a ring: operand, operation, operand. The search has to notice that and end
  // with a no instead of going round forever.
  EXPECT_FALSE(IsChildOf(m_body, operand));
}

TEST_F(Kinds, TheDesignerDoesNotSeeWhatTheCombiningShapeIsMadeOf) {
  EXPECT_TRUE(IsInternal(Add("contribution", "ShapeContribution", Functional)));
  EXPECT_FALSE(IsInternal(Add("plain")));
}

TEST_F(Kinds, GeometryIsToldByItsBehaviour) {
  // Folds code and answer into one number: -1 for a failure, otherwise 0 or 1. The kind is an int
  // so that a value such as 5 can be passed too.
  const auto is = [](const ZORISpecObject_var& feature, int kind) {
    ZORBoolean answer = FALSE;
    const HRESULT result =
        TrevalonBasicServices::IsAGeometricalElement(feature, static_cast<ZORMbiGeomElemType>(kind), answer);
    return Failed(result) ? -1 : answer;
  };
  const ZORISpecObject_var solid = Add("solid", "MfSolidGeom");
  const ZORISpecObject_var plain = Add("plain");
  EXPECT_EQ(is(solid, ZORMbiGeomElemType_Any), 1);
  EXPECT_EQ(is(solid, ZORMbiGeomElemType_Solid), 1);
  EXPECT_EQ(is(plain, ZORMbiGeomElemType_Any), 0);
  // Asked for geometry of any kind, a plain feature gives 0; asked for one certain kind, it gives
  // a failure instead.
  EXPECT_EQ(is(plain, ZORMbiGeomElemType_Solid), -1);
  EXPECT_EQ(is(solid, 5), -1);

  ZORBoolean answer = FALSE;
  EXPECT_EQ(TrevalonBasicServices::IsASolid(solid, answer), S_OK);
  EXPECT_TRUE(answer);
  // "answer" is TRUE from the question before, so this call has to write FALSE itself.
  EXPECT_EQ(TrevalonBasicServices::IsAQORGeom(solid, answer), S_OK);
  EXPECT_FALSE(answer);
}

// A constraint on the given element, or on nothing when this is null.
class Constraint : public ZORICst {
 public:
  explicit Constraint(ZORBaseUnknown* first) : m_first(first) {}
  // Ranks count from 1, and only rank 1 can give an element. Any other rank hands out null, as
  // does rank 1 when the constraint was made on nothing.
  HRESULT GetElement(int rank, ZORBaseUnknown*& element) override {
    ZORBaseUnknown_var found = rank == 1 ? m_first : nullptr;
    return HandOut(found, element);
  }

 private:
  ZORBaseUnknown_var m_first;
};

TEST_F(Kinds, AConstraintIsInternalWhenAllThatItTouchesIs) {
  const ZORISpecObject_var specification = Add("specification");
  const auto isInternal = [&](ZORBaseUnknown* element) {
    const auto constraint = ZORICst_var::Adopt(new Constraint(element));
    ZORBoolean answer = FALSE;
    EXPECT_EQ(TrevalonBasicServices::IsACSTIntenalOf(constraint, specification, answer), S_OK);
    return answer != FALSE;
  };
  // With no element touched there is none that isn't internal, so the answer is yes. The body
  // doesn't belong to the specification, so touching it makes the answer no.
  EXPECT_TRUE(isInternal(nullptr));
  EXPECT_FALSE(isInternal(m_body));
}

}  // namespace
