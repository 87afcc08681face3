// Packing the result of a repair, and reading it from the repair program.
#include "repair_result.h"
#include <QCoreApplication>
#include <QDir>
#include <QProcess>

constexpr int largestRepairCount = 511;

quint32 KodirajRezultat(const RepairResult& result)
{
    quint32 code = quint32(result.outcome);
    for (const int count : {result.examined, result.corrupted, result.repaired})
        code = code << 9 | quint32(std::min(count, largestRepairCount));
    return code;
}

RepairResult DekodirajRezultat(quint32 code)
{
    const auto countAt = [code](int bit) { return int(code >> bit) & largestRepairCount; };
    return {int(code >> 27), countAt(18), countAt(9), countAt(0)};
}

QString repareProgram()
{
    for (const QDir& folder : {QDir::current(), QDir(QCoreApplication::applicationDirPath())})
        for (const QFileInfo& file : folder.entryInfoList({"repare", "repare.exe"}, QDir::Files | QDir::Executable))
            return file.absoluteFilePath();
    return {};
}

RepairResult runRepare(const QString& programFolder, const std::function<void(const QString&)>& atTable)
{
    QProcess repare;
    repare.setWorkingDirectory(programFolder);
    repare.start(repareProgram(), {});
    RepairResult result;
    QStringList remarks;
    while (repare.canReadLine() || repare.waitForReadyRead(-1)) {
        if (!repare.canReadLine())
            continue;
        const QString line = QString::fromUtf8(repare.readLine()).trimmed();
        if (line.startsWith('?'))
            atTable(line.mid(2));
        else if (line.startsWith('!'))
            remarks += line.mid(2);
        else if (line.startsWith('='))
            result = DekodirajRezultat(line.mid(2).toUInt());
    }
    repare.waitForFinished(-1);
    result.remarks = remarks;
    return result;
}
