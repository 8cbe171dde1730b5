"""Gives a tool Python packages of its own. They lie in the user's cache folder: HOME."""
import os
import shutil
import subprocess
import sys
from pathlib import Path

HOME = Path(os.environ.get("XDG_CACHE_HOME") or Path.home() / ".cache") / "inkleaf-build/record"
LIBRARY = HOME / f"lib/python3.{sys.version_info.minor}"  # an upgrade of the system brings another Python


def use(*lists):
    """Starts the tool again with the packages of these lists, files beside this one. Installs them the first time.

    The lists have the SHA-256 of each file. pip installs nothing that differs.
    """
    if Path(sys.prefix) == HOME:
        return
    wanted = [Path(__file__).with_name(name) for name in lists]
    installed = [LIBRARY / name for name in lists]
    if not all(old.exists() and old.read_text() == new.read_text() for old, new in zip(installed, wanted)):
        shutil.rmtree(HOME / "bin", ignore_errors=True)  # it may belong to the Python before
        subprocess.run([sys.executable, "-m", "venv", HOME], check=True)
        files = [word for file in wanted for word in ("--requirement", file)]
        pip = [HOME / "bin/python", "-m", "pip", "install", "--quiet", "--require-hashes"]
        if subprocess.run([*pip, *files]).returncode:
            sys.exit(
                "The packages can't be installed. If pip says that one doesn't match its hash, it isn't the file that "
                f"this tool was written with. Find out why before you change tools/lib/{' or '.join(lists)}."
            )
        (HOME / "prepared").unlink(missing_ok=True)  # speaker.py made it of the models before
        for old, new in zip(installed, wanted):
            shutil.copy(new, old)
    os.execv(HOME / "bin/python", [HOME / "bin/python", *sys.orig_argv[1:]])
