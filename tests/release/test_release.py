"""When tools/release.py asks for a higher version, tried on a copy of a few sources."""
import re
import shutil
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

ROOT = Path(__file__).parents[2]
COPIED = ["tools/release.py", "tools/schema", "tools/last_release.json", "src/GameProto/schema", "src/QorFixLib",
          "content/StreamingAssets/Config.bytes", "content/tables/fight", "content/tables/login"]

VERSION, BATTLE_VERSION = "content/StreamingAssets/Config.bytes", "content/tables/fight/FuncParamConfig.json"

# What changes, by file, and the versions that must then be raised.
CASES = {
    "a text": ("content/tables/login/TextConfig.json", []),
    "a message": ("src/GameProto/schema/net/HorseMessages.schema", ["version"]),
    "a rule of battles": ("src/QorFixLib/FP.h", ["version", "BattleVersion"]),
    "a table that battles read": ("content/tables/fight/BuffConfig.json", ["BattleVersion"]),
}


class ReleaseTest(unittest.TestCase):
    def setUp(self):
        self.copy = Path(self.enterContext(tempfile.TemporaryDirectory()))
        for name in COPIED:
            (self.copy / name).parent.mkdir(parents=True, exist_ok=True)
            copy = shutil.copytree if (ROOT / name).is_dir() else shutil.copy
            copy(ROOT / name, self.copy / name)
        self.set_version(VERSION, "version", "2.9.0")
        self.set_version(BATTLE_VERSION, "BattleVersion", "7")
        self.assertEqual(self.run_guard("record", "70"), "")

    def set_version(self, file, name, version):
        path = self.copy / file
        path.write_text(re.sub(rf'("{name}": "?)[\d.]+', rf"\g<1>{version}", path.read_text()))

    def run_guard(self, *arguments):
        guard = subprocess.run([sys.executable, "-B", self.copy / "tools/release.py", *arguments],
                               stdout=subprocess.PIPE, text=True)
        self.assertEqual(guard.returncode, 1 if guard.stdout else 0)
        return guard.stdout

    def test_what_has_changed_needs_a_higher_version(self):
        for name, (file, due) in CASES.items():
            with self.subTest(name):
                path = self.copy / file
                before = path.read_text()
                path.write_text(before + "\n")
                self.assertEqual(re.findall(r"What (\w+) stands for", self.run_guard("check")), due)
                path.write_text(before)

        (self.copy / "src/QorFixLib/FP.h").write_text("")
        self.set_version(VERSION, "version", "2.10.0")
        self.set_version(BATTLE_VERSION, "BattleVersion", "8")
        self.assertEqual(self.run_guard("check"), "")

    def test_a_release_that_would_reach_nobody_is_not_recorded(self):
        recorded = (self.copy / "tools/last_release.json").read_text()
        self.assertIn("GAME_RESOURCE_VERSION 70", self.run_guard("record", "70"))
        self.set_version(VERSION, "version", "2.8.0")
        self.assertIn("version 2.9.0", self.run_guard("record", "71"))
        self.assertEqual((self.copy / "tools/last_release.json").read_text(), recorded)


if __name__ == "__main__":
    unittest.main()
