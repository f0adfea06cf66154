// Data for operators: the configuration to compute with, and the journal to write, if there is one. Owns
// neither.
#pragma once

class ZORSoftwareConfiguration;
class ZORVGXJournalList;

class ZORTopData {
 public:
  ZORTopData(ZORSoftwareConfiguration* configuration, ZORVGXJournalList* journal)
      : m_configuration(configuration), m_journal(journal) {}

  ZORVGXJournalList* GetJournal() const { return m_journal; }
  ZORSoftwareConfiguration* GetSoftwareConfiguration() const { return m_configuration; }
  // Null takes the journal away.
  void SetJournal(ZORVGXJournalList* journal) { m_journal = journal; }

 private:
  ZORSoftwareConfiguration* m_configuration;
  ZORVGXJournalList* m_journal;
};
