// Bracket around a feature's operators. The modeler needs none, so it is only handed on, as a null pointer.
#pragma once

class ZORVGXOperatorRunTransaction;
