// How a report is stored. This host knows one way only.
#pragma once

enum ZORMfStoreProcReportType : int {
  ZORMfStoreProcReportType_Default = 0,
};
