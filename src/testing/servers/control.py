"""The side of python_server.h that runs in the server."""
import json
import logging
import os
import sys
import threading
import warnings

settings = json.loads(sys.argv[1])

# Tests make the servers fail on purpose, and nobody reads what they have to say to that.
logging.disable()
warnings.simplefilter("ignore")


def obey(server, serve):
    """Runs `serve` in a thread, and calls the methods of `server` that the test asks for until the test is gone."""
    threading.Thread(target=serve, daemon=True).start()
    for line in sys.stdin.buffer:
        method, arguments = json.loads(line)
        print(json.dumps([getattr(server, method)(*arguments)]), flush=True)
    os._exit(0)
