// A fast run compares parameters with their last values. Parameters with the same name are told apart by
// their order. When their number has changed, all of them count as changed.
#include "CollectedInput.h"
#include "FastRunParameters.h"
#include "FeatureTest.h"
#include "ZORContextForFastRun.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMbiUpdateDataCollectorElem.h"

namespace {

class ParametersOfRuns : public FeatureTest {
 protected:
  void AddLength(double value) {
    const ZORISpecObject_var input = Make();
    const ZORISpecAttrAccess_var access(input);
    const ZORISpecAttrKey_var key = Add(input, "Length", tk_double, sp_IN);
    access->SetDouble(key, value);
    m_owned.push_back(std::make_unique<ZORMbiUpdateDataCollectorElem>(access, key, nullptr,
                                                                      ZORMbiUpdateDataCollector_Param));
    m_elements.Append(m_owned.back().get());
  }
  // Tells for each parameter whether it still has the stored value.
  std::vector<bool> Compare(const ZOROmxAny& stored) const {
    FastRunParameters parameters(m_built);
    EXPECT_EQ(parameters.Add(m_elements), S_OK);
    const ZOROmxAny values = parameters.GetValues();
    ZORContextForFastRun context;
    std::vector<bool> answers;
    for (int position = 1; position <= m_elements.Size(); ++position) {
      ZOROmxAny old;
      bool same = false;
      if (parameters.FindStored(stored, AttributeOf(*m_elements[position]), old)) {
        CompareParameterValues(context, old, values.Get(position).Get(2), same);
      }
      answers.push_back(same);
    }
    return answers;
  }
  ZOROmxAny Store() const {
    FastRunParameters parameters(m_built);
    parameters.Add(m_elements);
    return parameters.GetValues();
  }

  const ZORISpecObject_var m_built = Make();
  std::vector<std::unique_ptr<ZORMbiUpdateDataCollectorElem>> m_owned;
  ZORListPtrZORMbiUpdateDataCollectorElem m_elements;
};

TEST_F(ParametersOfRuns, MayShareTheirName) {
  AddLength(10);
  AddLength(20);
  const ZOROmxAny stored = Store();
  EXPECT_EQ(Compare(stored), std::vector({true, true}));

  const Attribute second = AttributeOf(*m_elements[2]);
  second.access->SetDouble(second.key, 10);
  EXPECT_EQ(Compare(stored), std::vector({true, false}));
  second.access->SetDouble(second.key, 20 + 1e-13);
  EXPECT_EQ(Compare(stored), std::vector({true, true}));

  AddLength(30);
  EXPECT_EQ(Compare(stored), std::vector({false, false, false})) << "nobody knows which one is new";
}

TEST(ValuesOfRuns, DifferWhenAListGetsLongerOrShorter) {
  ZOROmxAny number, one, two;
  number.SetDouble(10);
  one.Append(number);
  two = one;
  two.Append(number);
  ZORContextForFastRun context;
  for (const auto& [old, current] :
       {std::pair(one, two), {two, one}, {ZOROmxAny(), one}, {one, ZOROmxAny()}}) {
    bool same = true;
    EXPECT_EQ(CompareParameterValues(context, old, current, same), S_OK);
    EXPECT_FALSE(same);
  }
}

}  // namespace
