"""The FTP server behind ftp_server.h."""
import os
import sys

from control import obey, settings

if not settings["certificate"]:
    sys.modules["OpenSSL"] = None  # loading it takes longer than most tests do

from pyftpdlib import handlers
from pyftpdlib.authorizers import DummyAuthorizer
from pyftpdlib.servers import FTPServer

Plain = handlers.TLS_FTPHandler if settings["certificate"] else handlers.FTPHandler


class Data(Plain.dtp_handler):
    def readable(self):
        # By itself it hangs up on a TLS handshake that begins before the command, which RFC 4217 allows.
        return getattr(self, "_ssl_accepting", False) or super().readable()

    def send(self, data):
        if server.fault != "breaksTransfers":
            return super().send(data)
        super().send(data[: len(data) // 2])
        self.cmd_channel.close()
        return 0

    def recv(self, size):
        if server.fault != "breaksTransfers":
            return super().recv(size)
        self.file_obj.write(super().recv(1))
        self.cmd_channel.close()
        return b""


class Session(Plain):
    dtp_handler = Data
    authorizer = DummyAuthorizer()
    certfile = settings["certificate"]
    tls_control_required = tls_data_required = True
    auth_failed_timeout = 0.001
    use_sendfile = False

    def pre_process_command(self, line, command, argument):
        if server.fault == "neverAnswers" and command not in ("USER", "PASS", "PWD"):
            return
        if server.fault == "refusesChanges" and command in ("STOR", "DELE", "MKD"):
            return self.respond("553 Not allowed: " + argument)
        super().pre_process_command(line, command, argument)

    def respond(self, reply, *more, **named):
        if server.fault == "losesAnswer" and reply.startswith(("250 Renaming", "250 File removed")):
            return self.close()
        super().respond(reply, *more, **named)

    def on_file_received(self, path):
        if server.fault == "losesEndOfUploads":
            os.truncate(path, 1)

    def ftp_NLST(self, path):
        if server.fault == "listsNoEmptyFolder" and not os.listdir(path):
            return self.respond("550 No files found.")
        return super().ftp_NLST(path)

    def ftp_RNTO(self, path):
        if server.fault == "neverRenamesOver" and os.path.exists(path):
            return self.respond("550 The file exists.")
        return super().ftp_RNTO(path)


class Server:
    def __init__(self):
        self.fault = "none"
        Session.authorizer.add_user(settings["user"], settings["password"], settings["root"], perm="elradfmw")
        self.listener = FTPServer(("127.0.0.1", 0), Session)

    # What the test calls.

    def port(self):
        return self.listener.address[1]

    def fail(self, fault):
        self.fault = fault


server = Server()
obey(server, server.listener.serve_forever)
