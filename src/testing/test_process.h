// Other processes for tests, and their kills.
#pragma once
#include <csignal>
#include <functional>
#include <gtest/gtest.h>
#include <QDir>
#include <QFileInfo>
#include <sys/wait.h>
#include <unistd.h>

/// For a QTemporaryDir that needs no disk, if there is such a place: most kills then hit a write to the tables, not
/// the wait for the disk.
inline QString inMemory()
{
    const QString memory = QStringLiteral("/dev/shm");
    return (QFileInfo(memory).isWritable() ? memory : QDir::tempPath()) + "/test-XXXXXX";
}

/// Another process of a test, made from this one. It must begin while nothing of the data is open here, since it
/// would inherit that. Numbers go back and forth through two pipes.
class TestProcess
{
public:
    explicit TestProcess(const std::function<void(TestProcess&)>& run)
    {
        int up[2], down[2];
        if (pipe(up) != 0 || pipe(down) != 0)
            throw std::runtime_error("no pipe");
        id_ = fork();
        const bool isChild = id_ == 0;
        in_ = isChild ? down[0] : up[0];
        out_ = isChild ? up[1] : down[1];
        close(isChild ? up[0] : up[1]);
        close(isChild ? down[1] : down[0]);
        if (!isChild)
            return;
        try {
            run(*this);
        } catch (const std::exception& error) {
            ADD_FAILURE() << error.what();
        }
        _exit(testing::Test::HasFailure() ? 1 : 0);
    }
    ~TestProcess()
    {
        if (id_ > 0) {
            EXPECT_EQ(end(), 0) << "the other process failed";
        }
        close(in_);
        close(out_);
    }

    void tell(int number) { EXPECT_EQ(write(out_, &number, sizeof number), ssize_t(sizeof number)); }
    /// Waits for a number; -1 when the other one has ended.
    int hear()
    {
        int number;
        return read(in_, &number, sizeof number) == sizeof number ? number : -1;
    }
    int end()
    {
        int state = 0;
        waitpid(std::exchange(id_, 0), &state, 0);
        return state;
    }
    void kill()
    {
        ::kill(id_, SIGKILL);
        EXPECT_TRUE(WIFSIGNALED(end())) << "the other process had failed before";
    }

private:
    pid_t id_;
    int in_, out_;
};
