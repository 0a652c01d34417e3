/*
 * Holds the one Popups object; setPopups must run before popups() dereferences the pointer.
 */
#include "Widgets/Popups.h"

#include "base/Shared.h"

struct PopupsHolder {
    std::unique_ptr<Popups> popups;
};

Popups& popups() { return *shared<PopupsHolder>().popups; }
void setPopups(std::unique_ptr<Popups> popups) { shared<PopupsHolder>().popups = std::move(popups); }
