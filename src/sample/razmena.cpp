// All posted documents of the firm, as another installation would be sent them.
#include "platform/os/files.h"
#include "sample.h"
#include "uvoz_izvoz/izvoz.h"

void addExchangeFile(const Sample& sample)
{
    files::makeFolder(sample.primeri());
    files::save(sample.primeri() + "/razmena.xml", Izvoz(sample.data(), sample.ok, {}, "ADMIN").xml());
}
