"""What tools/release.py takes for a change that older programs or battles can't bear, tried on a copy of the sources.

usage: test_release.py PACK_TABLES
"""
import re
import shutil
import subprocess
import sys
import tempfile
import unittest
from pathlib import Path

ROOT = Path(__file__).parents[2]
COPIED = ["tools", "src/BattleCore", "src/QorFixLib", "src/GameProto/schema", "content/tables", "content/UI/companion",
          "content/StreamingAssets"]
PACK_TABLES = sys.argv.pop()

REWARD = '[{"BootyID": %d, "BootyType": 1, "RandParam": 5, "ItemType": "BOOTY_ITEM_TYPE_GOODS", "ItemID": 2004}]'
HORSE = "content/UI/companion/Horse.ui"
MESSAGES = "src/GameProto/schema/net/HorseMessages.schema"
TEXTS = "src/GameProto/schema/texts/CompanionTexts.schema"

# Changes that go together, each with its file, a pattern and what takes its place (without a pattern the file is new), and
# what the guard then names under each version.
CASES = {
    "harmless": ([
        ("content/tables/login/FuncParamConfig.json", '("RoleNameMaxLen": )', r"\g<1>1"),
        ("content/tables/new/BootyConfig.json", "", REWARD % 123456),
        ("content/tables/bianshen/BianShenBaseConfig.json", '("BianShenName": ")', r"\1新"),
        (MESSAGES, r"\A", "# A comment.\n"),
        (HORSE, "m_goSkill fill", 'm_goSkill top 4,8 *x90 #ffffff "text" shrink a=l'),
        (TEXTS, r"\{", "{ ID_LABEL_NEW = 1,"),
    ], {}),
    "a rule, a parameter, a column, a node's name, a text's number": ([
        ("src/BattleCore/levels/LevelBootyHelper.cpp", "kMaxPackDepth = ", "kMaxPackDepth = 1"),
        ("content/tables/fight/FuncParamConfig.json", '("RecoverBuffId": )', r"\g<1>1"),
        ("src/GameProto/schema/ResDef/HorseRows.schema", "u32 FashionID", "u32 Star, FashionID"),
        (HORSE, "m_goSkill fill", "m_goTalent fill"),
        (TEXTS, r"(ID_TIPS_\w+ = )", r"\g<1>1"),
    ], {"version": "templates, the form of rows or messages, battle code, texts",
        "BattleVersion": "battle code, the battle's tables"}),
    "what a monster drops, a message, a word that older programs lack, a missing text": ([
        ("content/tables/new/BootyConfig.json", "", REWARD % 112),
        (MESSAGES, "u32 Level", "u16 Level"),
        (HORSE, "m_goSkill fill", "m_goSkill fill unheardof"),
        ("content/tables/horse/TextConfig.json", r'"ID_\w+":.*\n', ""),
    ], {"version": "templates, the form of rows or messages, texts", "BattleVersion": "the battle's tables"}),
}


class ReleaseTest(unittest.TestCase):
    def setUp(self):
        self.copy = Path(self.enterContext(tempfile.TemporaryDirectory()))
        for folder in COPIED:
            shutil.copytree(ROOT / folder, self.copy / folder)
        (self.copy / "CMakeCache.txt").write_text("GAME_RESOURCE_VERSION:STRING=7\n")
        self.assertEqual(self.run_guard("record"), {})

    def run_guard(self, action):
        subprocess.run([PACK_TABLES, self.copy / "content/tables", self.copy / "content/tables"], check=True)
        guard = subprocess.run([sys.executable, "-B", self.copy / "tools/release.py", action, self.copy],
                               stdout=subprocess.PIPE, text=True)
        due = dict(re.findall("the same (.*), but since then (.*) changed", guard.stdout))
        self.assertEqual(guard.returncode, 1 if due else 0)
        return due

    def change(self, name, pattern, replacement):
        path = self.copy / name
        before = path.read_text(encoding="utf-8") if pattern else None
        after = re.sub(pattern, replacement, before, count=1) if pattern else replacement
        self.assertNotEqual(before, after)
        path.parent.mkdir(exist_ok=True)
        path.write_text(after, encoding="utf-8")
        self.undo.append(lambda: path.write_text(before, encoding="utf-8") if pattern else path.unlink())

    def test_only_what_older_programs_and_battles_cannot_bear_needs_a_new_version(self):
        for name, (changes, due) in CASES.items():
            with self.subTest(name):
                self.undo = []
                for change in changes:
                    self.change(*change)
                self.assertEqual(self.run_guard("check"), due)
                for undo in self.undo:
                    undo()


if __name__ == "__main__":
    unittest.main()
