// Random lives of two documents, of which one imports a body of the other: they are changed, saved under any
// name, closed and opened in any order, and the link is switched off and on. Whenever both are open and up to
// date, both have the same solid; while the source is closed, the import stays as it is.
#include <gtest/gtest.h>
#include <unistd.h>

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <random>

#include "DesignedPart.h"
#include "TrevalonMMLServices.h"
#include "ZORIActivateInternal.h"

namespace {

class LinkWalk {
 public:
  explicit LinkWalk(unsigned int seed) : m_random(seed) {
    for (const char* place : {"here", "there"}) std::filesystem::create_directories(m_folder / place);
    m_source = std::make_unique<DesignedPart>();
    m_target = std::make_unique<DesignedPart>();
    AddBlock();
    m_source->Update();
    m_target->Import(m_source->GetBody());
    m_target->Update();
    Save(*m_source, m_sourceFile);
    Save(*m_target, m_targetFile);
  }
  ~LinkWalk() { std::filesystem::remove_all(m_folder); }

  // Empty when the rule holds.
  std::string Step() {
    const std::string action = m_source && Below(2) ? ChangeSource() : ChangeDocuments();
    if (!Below(4)) return "";  // some changes wait for the next one
    const double before = m_target->GetVolume();
    const bool isSourceRight = !m_source || m_source->Update().empty();
    const std::string trouble = m_target->Update();
    const double expected = m_source && m_isLinkOn ? m_source->GetVolume() : m_isLinkOn ? -1 : before;
    if (!trouble.empty() || !m_target->IsUpToDate()) return action + ": not up to date " + trouble;
    const bool isReported = !m_target->TakeFailures().empty();
    if (!isSourceRight) return "";
    if (isReported) return action + ": a failure is reported";
    const double volume = m_target->GetVolume();
    return expected < 0 || std::abs(volume - expected) < 1e-3
               ? ""
               : action + ": " + std::to_string(volume) + " in place of " + std::to_string(expected);
  }

 private:
  int Below(int count) { return static_cast<int>(m_random() % static_cast<unsigned int>(count)); }

  void AddBlock() {
    const double height = 10.0 + 10 * Below(3), x = 10.0 * Below(4);
    m_source->AddBlock("", {20, 20, height}, {x, 0, 0}, Below(4) ? operand::Added : operand::Removed);
  }
  std::string ChangeSource() {
    const ZORListValZORISpecObject_var blocks = m_source->ListSpecifications();
    const ZORISpecObject_var block = blocks[1 + Below(blocks.Size())];
    switch (Below(4)) {
      case 0:
        DesignedPart::SetHeight(block, 10.0 + 10 * Below(4));
        return "height";
      case 1:
        DesignedPart::SetActive(block, Below(2) != 0);
        return "activity";
      case 2:
        if (blocks.Size() == 1) return "";
        DesignedPart::Remove(block);
        return "remove";
      default:
        AddBlock();
        return "add";
    }
  }

  // Sometimes under another name.
  void Save(const DesignedPart& part, std::string& file) {
    if (file.empty() || Below(2))
      file = (m_folder / (Below(2) ? "here" : "there") / std::to_string(++m_files)).string();
    part.Save(file);
  }
  ZORISpecObject_var Import() const { return m_target->ListSpecifications()[1]; }

  std::string ChangeDocuments() {
    switch (Below(6)) {
      case 0:
        if (m_source) Save(*m_source, m_sourceFile);
        return "save the source";
      case 1:
        m_source.reset();
        return "close the source";
      case 2:
        Save(*m_target, m_targetFile);
        m_target.reset();
        m_target = std::make_unique<DesignedPart>(m_targetFile);
        return "reopen the target";
      case 3:
        TrevalonMMLServices::ForceLoadMML(Import());
        return "load the source";
      case 4: {
        if (!m_source) return "";
        m_isLinkOn = !m_isLinkOn;
        const ZORIActivateInternal_var link(Import());
        m_isLinkOn ? link->Activate() : link->Deactivate();
        return "switch the link";
      }
      default:
        if (!m_source) m_source = std::make_unique<DesignedPart>(m_sourceFile);
        return "open the source";
    }
  }

  std::mt19937 m_random;
  std::filesystem::path m_folder =
      std::filesystem::path(testing::TempDir()) / ("link-walk-" + std::to_string(getpid()));
  std::unique_ptr<DesignedPart> m_source, m_target;  // the source may be closed
  std::string m_sourceFile, m_targetFile;
  int m_files = 0;
  bool m_isLinkOn = true;
};

}  // namespace

// WALKS=5000 in the environment looks for more.
TEST(Links, HoldWhateverHappensToTheDocuments) {
  const char* const walks = std::getenv("WALKS");
  const unsigned int count = walks ? static_cast<unsigned int>(std::atoi(walks)) : 10;
  for (unsigned int seed = 1; seed <= count; ++seed) {
    SCOPED_TRACE("walk " + std::to_string(seed));
    LinkWalk walk(seed);
    for (int step = 0; step < 30; ++step) {
      const std::string fault = walk.Step();
      EXPECT_EQ(fault, "") << "step " << step;
      if (!fault.empty()) break;
    }
  }
}
