// Whatever a designer does to an element of any kind, the solids are what plain data say, also after blocks
// have changed, and after reopening. The tests try a table: each kind in each holder with each operation.
// The cells of the table have names, such as "import of a set in a body, cut and pasted".
#include <gtest/gtest.h>

#include <algorithm>
#include <regex>

#include "BuiltAnew.h"
#include "RandomWalks.h"
#include "ReasonOf.h"
#include "Workbench.h"
#include "ZORMbiErrorServices.h"

namespace {

struct Rule {
  const char* why;
  const char* cells;         // a regular expression for the names of the cells that it is about
  const char* message = "";  // the refusal must contain this text
};

const std::vector<Rule> Refusals = {
    {"Bodies lie in no set or other body.", ".* in a body.*, moved .*", "can't be moved"},
    {"Templates hold no bodies.", ".* in a body.*, made into .*", "can't be inserted"},
    {"Templates hold no imports.", "import.*, made into .*", "can't be inserted"},
    {"What modifies stays with what is modified.",
     "(modif(?!.* and its).*|instance with a modifier.*), moved to another.*", "can't be moved"},
    {"What is off stays in its body.", "inactive.*, moved to another.*", "can't be moved"},
    {"A template must have a shape.", "failed block( in a set)?, made into a template", "template"},
    {"The import of a chamfer alone lacks its block.", "block and chamfer, pasted as result",
     "selects can't be copied"},
};

// Cells of the table that fail. Whoever mends one takes it out.
const std::vector<Rule> KnownFaults = {};

const Rule* Find(const std::vector<Rule>& rules, const std::string& cell) {
  const auto found = std::ranges::find_if(
      rules, [&](const Rule& rule) { return std::regex_match(cell, std::regex(rule.cells)); });
  return found == rules.end() ? nullptr : &*found;
}

// Tries an operation on one kind of element. It must be refused as `refusal` tells, or succeed when `refusal`
// is null. Raises a std::exception when it does otherwise, or when something is wrong afterwards.
void Try(const Kind& kind, Holder holder, const Operation& operation, const Rule* refusal) {
  Workbench bench(kind, holder, operation.startsOld);
  bench.Check("made");
  const int count = bench.CountSpecifications();
  const std::string reason = ReasonOf([&] { operation.act(bench); });
  const bool isRefused = !reason.empty();
  if (isRefused && (!refusal || reason.find(refusal->message) == std::string::npos))
    throw Fault("refused: " + reason);
  if (!isRefused && refusal) throw Fault(std::string("not refused. ") + refusal->why);
  if (isRefused && bench.CountSpecifications() != count) throw Fault("the refusal leaves something");
  bench.Check("done");
  CheckBuiltAnew();
  bench.SetHeight(3);
  bench.Check("changed");
  bench.Reopen();
  bench.Check("reopened");
  bench.SetHeight(4);
  bench.Check("changed once more");
}

class EveryOperation : public testing::TestWithParam<Kind> {};

constexpr std::pair<Holder, const char*> Holders[] = {{Holder::None, ""},
                                                      {Holder::Set, " in a set"},
                                                      {Holder::Body, " in a body"},
                                                      {Holder::PlainBody, " in a body of the old form"}};

std::string NameOf(const Kind& kind, const char* place, const Operation& operation) {
  return kind.name + std::string(place) + ", " + operation.name;
}

TEST_P(EveryOperation, LeavesTheRightSolids) {
  for (const auto& [holder, place] : Holders) {
    for (const Operation& operation : Operations) {
      const std::string cell = NameOf(GetParam(), place, operation);
      const Rule* const known = Find(KnownFaults, cell);
      try {
        Try(GetParam(), holder, operation, Find(Refusals, cell));
        if (known) ADD_FAILURE() << cell << " is right by now: take it out of the known faults";
      } catch (const NotOffered&) {
      } catch (const std::exception& fault) {
        if (!known) ADD_FAILURE() << cell << ": " << fault.what();
      }
    }
  }
}

std::string TestNameOf(const testing::TestParamInfo<Kind>& kind) {
  std::string name = kind.param.name;
  std::ranges::replace(name, ' ', '_');
  return name;
}

INSTANTIATE_TEST_SUITE_P(On, EveryOperation, testing::ValuesIn(Kinds), TestNameOf);

// Tries random operations on one element, one after another.
class OperationsWalk {
 public:
  explicit OperationsWalk(unsigned seed)
      : m_kind(Kinds[seed % Kinds.size()]), m_holder(Holders[seed / Kinds.size() % std::size(Holders)]) {
    if (Find(KnownFaults, NameOf(m_kind, m_holder.second, Operations[0]))) return;
    try {
      m_bench = std::make_unique<Workbench>(m_kind, m_holder.first, false);
    } catch (const NotOffered&) {
    }
  }

  std::string Step(Dice& dice) {
    if (!m_bench || m_bench->selection.empty()) return "";
    const Operation& operation = Operations[static_cast<std::size_t>(dice(Operations.size()))];
    if (operation.startsOld || Find(KnownFaults, NameOf(m_kind, m_holder.second, operation))) return "";
    try {
      const std::string reason = ReasonOf([&] { operation.act(*m_bench); });
      return operation.name + (reason.empty() ? "" : ", refused: " + reason);
    } catch (const NotOffered&) {
      return "";
    }
  }
  void Check() {
    if (m_bench) m_bench->Check(m_kind.name + std::string(m_holder.second));
  }

 private:
  const Kind& m_kind;
  const std::pair<Holder, const char*>& m_holder;
  std::unique_ptr<Workbench> m_bench;  // null: there is nothing to try
};

TEST(Operations, FollowOneAnother) { TakeWalks<OperationsWalk>(100, 4); }

}  // namespace
