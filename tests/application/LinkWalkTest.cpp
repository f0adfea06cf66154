// Random lives of two documents. One imports a body of the other, which changes. Both are saved under any
// name, closed and opened again, and the link is switched off and on. While both are open and the link is on,
// an update gives both the same solid. While the link is off, the import stays as it is.
#include <gtest/gtest.h>
#include <cmath>
#include <filesystem>
#include <memory>

#include "DesignedPart.h"
#include "RandomWalks.h"
#include "ScratchFolder.h"
#include "TrevalonMMLServices.h"
#include "ZORIActivateInternal.h"

namespace {

class LinkWalk {
 public:
  explicit LinkWalk(unsigned seed) : m_dice(seed) {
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

  std::string Step(Dice& dice) {
    m_dice = dice;
    return m_source && Below(2) ? ChangeSource() : ChangeDocuments();
  }

  void Check() {
    const double before = m_target->GetVolume();
    const bool isSourceRight = !m_source || m_source->Update().empty();
    const std::string trouble = m_target->Update();
    if (!trouble.empty() || !m_target->IsUpToDate()) throw std::runtime_error("Not up to date. " + trouble);
    const std::vector<std::string> failures = m_target->TakeFailures();
    if (!isSourceRight) return;
    if (!failures.empty()) throw std::runtime_error("Not taken over: " + failures[0]);
    if (!m_source && m_isLinkOn) return;  // a closed source tells nothing
    const double expected = m_isLinkOn ? m_source->GetVolume() : before, volume = m_target->GetVolume();
    if (std::abs(volume - expected) > 1e-3)
      throw std::runtime_error(std::to_string(volume) + " in place of " + std::to_string(expected));
  }

 private:
  int Below(std::size_t count) { return m_dice(count); }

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

  // Saves the part, sometimes under another name.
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

  Dice m_dice;
  const ScratchFolder m_folder;
  std::unique_ptr<DesignedPart> m_source, m_target;  // the source may be closed
  std::string m_sourceFile, m_targetFile;
  int m_files = 0;
  bool m_isLinkOn = true;
};

}  // namespace

TEST(Links, HoldWhateverHappensToTheDocuments) { TakeWalks<LinkWalk>(10, 30); }
