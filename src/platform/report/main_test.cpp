// The start of the tests of reports, which need fonts.
#include <gtest/gtest.h>
#include <QGuiApplication>

// Letters are measured, and that needs an application with fonts.
int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    return RUN_ALL_TESTS();
}
