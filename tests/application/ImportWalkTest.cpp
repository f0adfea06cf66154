// Random changes of a body that is imported: into another body of its part, and into another part, which is
// imported by a third one. One more import is pasted into any of the parts. The rule is plain: all have the
// solid of the source.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "PlainBody.h"
#include "RandomWalks.h"
#include "TrevalonBasicServices.h"

namespace {

// Holds three parts that are chained by imports and applies one random change at a time, mostly to
// the source body. A step draws its change in Act, which may call itself once while the import is
// switched off. Check then updates the parts in order, from the source to the last importer, and
// compares the volumes of the importing bodies with that of the source. The blocks, the pasted
// body and the part it lives in are kept between steps, so that later draws can change or replace
// them.
class ImportWalk {
 public:
  explicit ImportWalk(unsigned seed) : m_dice(seed) {
    m_body = AddAnyBody(m_part);
    m_second = AddAnyBody(m_part);
    for (int i = 0; i < 4; ++i) AddBlock();
    m_part.Update();
    m_part.Import(m_body, m_second);
    m_import = m_other.Import(m_body);
    m_other.Update();
    m_last.Import(m_other.GetBody());
    m_pastedInto = &m_last;
    m_pasted = AddAnyBody(m_last);
    m_last.Copy({m_import}, m_pasted);
  }

  std::string Step(Dice& dice) {
    m_dice = dice;
    return Act();
  }

  void Check() {
    std::string trouble = Update();
    const double expected = m_part.GetVolume(m_body);
    for (const double volume : {m_part.GetVolume(m_second), m_other.GetVolume(), m_last.GetVolume(),
                                m_pastedInto->GetVolume(m_pasted)}) {
      if (std::abs(volume - expected) > 1e-3)
        trouble += " " + std::to_string(volume) + " for " + std::to_string(expected);
    }
    if (!m_part.IsUpToDate() || !m_other.IsUpToDate() || !m_last.IsUpToDate()) trouble += " not up to date";
    if (!trouble.empty()) throw std::runtime_error(trouble);
  }

 private:
  // A draw has to lie from 0 to count - 1, since it is used as an index into m_blocks and into the
  // list of parts.
  int Below(std::size_t count) { return m_dice(count); }
  ZORISpecObject_var AddAnyBody(DesignedPart& part) { return Below(3) ? part.AddBody() : AddPlainBody(part); }
  Triple AnyCorner() { return {10.0 * Below(4), 10.0 * Below(4), 10.0 * Below(4)}; }
  const char* AnyOperand() { return Below(3) ? operand::Added : operand::Removed; }
  ZORISpecObject_var& AnyBlock() {
    return m_blocks[static_cast<std::size_t>(Below(static_cast<int>(m_blocks.size())))];
  }

  void AddBlock() {
    m_blocks.push_back(m_part.AddBlock("", {10.0 + 10 * Below(3), 10.0 + 10 * Below(3), 10.0 + 10 * Below(3)},
                                       AnyCorner(), AnyOperand(), m_body));
  }
  std::string Update() {
    std::string trouble;
    for (DesignedPart* part : {&m_part, &m_other, &m_last}) trouble += part->Update();
    return trouble;
  }
  std::string Act() {
    // Adding below two blocks keeps at least one: a removal from two leaves one, and the next call
    // adds again. AnyBlock relies on this, as it cannot draw from an empty list.
    if (m_blocks.size() < 2) {
      AddBlock();
      return "add";
    }
    ZORISpecObject_var& block = AnyBlock();
    const std::string name = std::string(" ") + block->GetName().ConvertToChar();
    switch (Below(12)) {
      case 0:
        DesignedPart::SetHeight(block, 10.0 + 10 * Below(4));
        return "height" + name;
      case 1:
        DesignedPart::SetCorner(block, AnyCorner());
        return "corner" + name;
      case 2:
        DesignedPart::SetOperand(block, AnyOperand());
        return "operand" + name;
      case 3:
        DesignedPart::SetActive(block, Below(2) != 0);
        return "activity" + name;
      case 4:
        DesignedPart::Remove(block);
        std::erase(m_blocks, block);
        return "remove" + name;
      case 5: {
        if (IsAPlainBody(m_body)) return "nothing";
        const ZORISpecObject_var set = m_part.AddSet(m_body);
        DesignedPart::MoveInto(set, block);
        return "into a set" + name;
      }
      case 7: {
        const ZORISpecObject_var modifier = m_part.AddModifier("", {20, 20, 20}, AnyCorner(), m_body);
        DesignedPart::Modify(block, modifier);
        return "modify" + name;
      }
      case 8:
        m_part.Instantiate(DesignedPart::MakeTemplate("", {block}), m_body);
        return "instance" + name;
      case 9: {
        if (m_isOff) return "nothing";
        m_isOff = true;
        DesignedPart::SetActive(m_import, false);
        // A draw of 1 updates the parts without the import first; a draw of 0 lets the change meet
        // an import that is switched off but not yet updated.
        if (Below(2)) Update();
        // The nested call may add to or erase from m_blocks, so block must not be used after it.
        // m_isOff limits the nesting to one level and keeps the nested call from pasting the
        // import that is off.
        const std::string meanwhile = Act();
        DesignedPart::SetActive(m_import, true);
        m_isOff = false;
        return "while the import is off, " + meanwhile;
      }
      case 10:
        return m_isOff ? "nothing" : PasteImport();
      case 6:
        m_part.Copy({block}, m_body);
        return "copy" + name;
      default:
        AddBlock();
        return "add";
    }
  }

  // Pastes into a body of any part: a copy of the import, or the result of what it follows.
  std::string PasteImport() {
    // The earlier paste goes first, so that there is one extra import at a time. m_pastedInto and
    // m_pasted must then change together, because Check asks that part for the volume of that
    // body.
    TrevalonBasicServices::RemoveFeature(m_pasted);
    DesignedPart* const parts[] = {&m_part, &m_other, &m_last};
    m_pastedInto = parts[Below(3)];
    m_pasted = AddAnyBody(*m_pastedInto);
    if (Below(2)) {
      m_pastedInto->Copy({m_import}, m_pasted);
      return "copy the import";
    }
    m_pastedInto->CopyAsResult({m_body}, m_pasted);
    return "paste the result";
  }

  Dice m_dice;
  DesignedPart m_part, m_other, m_last;
  ZORISpecObject_var m_body, m_second, m_import, m_pasted;
  DesignedPart* m_pastedInto = nullptr;
  bool m_isOff = false;
  std::vector<ZORISpecObject_var> m_blocks;
};

}  // namespace

TEST(Imports, HaveTheSolidOfTheirSourceWhateverHappensToIt) { TakeWalks<ImportWalk>(10, 12); }
