// The business areas as jobs, for which users are given rights (install/prava/SYS310.tsv). A form belongs to the area
// of the folder in which it lies, so none can forget its job.
#pragma once
#include <stdexcept>
#include <string_view>

struct Area {
    std::string_view folder; ///< below src
    const char* posao;
};

inline constexpr Area areas[] = {
    {"maticni/forms/firme/", "FIRME"},
    {"maticni/forms/radnici/", "RADNICI"},
    {"maticni/forms/sifarnici/", "SIFARNICI"},
    {"exchange_rates/", "KURSLISTA"},
    {"obustave/", "OBUSTAVE"},
    {"obracuni/", "OBRACUNI"},
    {"other_incomes/", "PRIHODI"},
    {"eporezi/", "EPOREZI"},
    {"virmani/", "VIRMANI"},
    {"izvestaji/", "IZVESTAJI"},
    {"statutory_forms/", "OBRASCI"},
    {"erv/", "ERV"},
    {"putni_nalozi/", "PUTNI"},
    {"rob/", "ROBA"},
    {"fin/", "FINANSIJE"},
    {"uvoz_izvoz/", "RAZMENA"},
    {"einvoice/", "EFAKTURE"},
    {"system/", "ODRZAVANJE"},
    {"frame/", ""}, // login, calculator and the like are for everybody
    {"libs/", ""},
};

/// The job of a source file. A form in a folder that is not listed above does not compile.
consteval const char* posaoOf(std::string_view file)
{
    file.remove_prefix(file.rfind("src/") + 4);
    for (const Area& area : areas)
        if (file.starts_with(area.folder))
            return area.posao;
    throw std::logic_error("this folder is no business area");
}
