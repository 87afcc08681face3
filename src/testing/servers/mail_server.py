"""The mail server behind mail_server.h. Python's own reader of mails says what has arrived."""
import asyncio
import base64
import email
import email.header
import email.policy
import email.utils
import ssl

from aiosmtpd.smtp import SMTP, AuthResult

from control import obey, settings


def as_read(envelope):
    mail = email.message_from_bytes(envelope.content, policy=email.policy.default)
    # The newer reader of addresses puts a blank between the encoded words of a long name, against RFC 2047.
    name, _ = email.utils.parseaddr(" ".join(email.message_from_bytes(envelope.content)["From"].split()))
    body = mail.get_body()
    return {
        "from": envelope.mail_from,
        "to": envelope.rcpt_tos,
        "fromName": str(email.header.make_header(email.header.decode_header(name))),
        "subject": mail["Subject"],
        "headers": mail.keys(),
        "text": body.get_content().replace("\r\n", "\n"),
        "isHtml": body.get_content_subtype() == "html",
        "attachments": [
            {
                "name": part.get_filename(),
                "type": part.get_content_type(),
                "content": base64.b64encode(part.get_payload(decode=True)).decode(),
            }
            for part in mail.iter_attachments()
        ],
    }


class Session(SMTP):
    async def smtp_DATA(self, arg):
        if self.event_handler.fault() != "diesHalfWay":
            return await super().smtp_DATA(arg)
        await self.push("354 Go on")
        await self._reader.readline()
        self.transport.abort()

    async def smtp_QUIT(self, arg):
        if self.event_handler.fault() != "neverSaysGoodbye":
            await super().smtp_QUIT(arg)


class Server:
    def __init__(self):
        self.taken, self.refused, self.login_count = [], set(), 0
        self.fail("none", 0)
        self.tls = None
        if settings["certificate"]:
            self.tls = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
            self.tls.load_cert_chain(settings["certificate"])
        self.loop = asyncio.new_event_loop()
        from_start = self.tls if settings["tlsFromStart"] else None
        self.listener = self.loop.run_until_complete(
            self.loop.create_server(self.session, "127.0.0.1", 0, ssl=from_start))

    def session(self):
        # It takes a password in the clear too, so that a client that sends one is caught.
        return Session(self, loop=self.loop, hostname="localhost", authenticator=self.log_in, auth_required=True,
                       auth_require_tls=False, tls_context=None if settings["tlsFromStart"] else self.tls)

    def log_in(self, smtp, session, envelope, mechanism, given):
        self.login_count += 1
        user, password = given.login.decode(), given.password.decode()
        if (user, password) == (settings["user"], settings["password"]):
            return AuthResult(success=True)
        return AuthResult(success=False, handled=False, message="535 Wrong: " + password)

    def fault(self):
        return self.fault_name if len(self.taken) >= self.fault_from else "none"

    async def handle_RCPT(self, smtp, session, envelope, address, options):
        if address in self.refused:
            return "550 No such user"
        envelope.rcpt_tos.append(address)
        return "250 OK"

    async def handle_DATA(self, smtp, session, envelope):
        fault = self.fault()
        if fault == "refusesMail":
            return "554 Looks like spam"
        self.taken.append(envelope)
        if fault == "losesAnswer":
            smtp.transport.abort()
        if fault in ("losesAnswer", "neverAnswers"):
            await asyncio.Event().wait()
        return "250 OK"

    # What the test calls.

    def port(self):
        return self.listener.sockets[0].getsockname()[1]

    def refuse(self, address):
        self.refused.add(address)

    def fail(self, fault, after):
        self.fault_name, self.fault_from = fault, len(self.taken) + after

    def mails(self):
        return [as_read(envelope) for envelope in self.taken]

    def logins(self):
        return self.login_count


server = Server()
obey(server, server.loop.run_forever)
