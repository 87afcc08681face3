// On X11 a window says by a property of its own which questions it answers. Other systems have no such thing.
#include "hang_question.h"
#include <QGuiApplication>
#include <QWindow>
#if QT_CONFIG(xcb)
#include <memory>
#include <QEvent>
#include <QPlatformSurfaceEvent>
#include <xcb/xcb.h>

namespace
{

template <class Reply> std::unique_ptr<Reply, decltype(&free)> owned(Reply* reply)
{
    return {reply, free};
}

xcb_atom_t atomOf(xcb_connection_t* screen, const QByteArray& name)
{
    const auto request = xcb_intern_atom(screen, false, quint16(name.size()), name.constData());
    const auto reply = owned(xcb_intern_atom_reply(screen, request, nullptr));
    return reply ? reply->atom : xcb_atom_t(XCB_ATOM_NONE);
}

std::vector<xcb_atom_t> readAtoms(xcb_connection_t* screen, xcb_window_t window, xcb_atom_t property)
{
    const auto request = xcb_get_property(screen, false, window, property, XCB_ATOM_ATOM, 0, 100);
    const auto reply = owned(xcb_get_property_reply(screen, request, nullptr));
    if (!reply)
        return {};
    const auto* first = static_cast<const xcb_atom_t*>(xcb_get_property_value(reply.get()));
    return {first, first + reply->value_len};
}

/// Before the window is shown, since not all desktops look again.
class Unasked : public QObject
{
public:
    using QObject::QObject;

    bool eventFilter(QObject* object, QEvent* event) override
    {
        if (event->type() == QEvent::PlatformSurface &&
            static_cast<QPlatformSurfaceEvent*>(event)->surfaceEventType() == QPlatformSurfaceEvent::SurfaceCreated)
            if (const auto* window = qobject_cast<QWindow*>(object))
                withdrawAnswer(xcb_window_t(window->winId()));
        return false;
    }

private:
    static void withdrawAnswer(xcb_window_t window)
    {
        xcb_connection_t* screen = qGuiApp->nativeInterface<QNativeInterface::QX11Application>()->connection();
        const xcb_atom_t answered = atomOf(screen, "WM_PROTOCOLS");
        std::vector<xcb_atom_t> atoms = readAtoms(screen, window, answered);
        if (std::erase(atoms, atomOf(screen, "_NET_WM_PING")))
            xcb_change_property(screen, XCB_PROP_MODE_REPLACE, window, answered, XCB_ATOM_ATOM, 32,
                                quint32(atoms.size()), atoms.data());
    }
};

} // namespace

void letNoDesktopAsk()
{
    if (QGuiApplication::platformName() == "xcb")
        qGuiApp->installEventFilter(new Unasked(qGuiApp));
}
#else
void letNoDesktopAsk() {}
#endif
