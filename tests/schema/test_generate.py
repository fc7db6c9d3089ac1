"""The generator's complaints and its care for unchanged files; what it makes is tested through the C++."""
import os
import sys
import tempfile
import unittest
from pathlib import Path

sys.path.insert(0, str(Path(__file__).parents[2] / "tools" / "schema"))
import generate


class GenerateTest(unittest.TestCase):
    def setUp(self):
        self.folder = Path(self.enterContext(tempfile.TemporaryDirectory()))
        (self.folder / "schema" / "net").mkdir(parents=True)

    def run_generator(self, text):
        (self.folder / "schema" / "net" / "Sample.schema").write_text(text)
        return generate.main(self.folder / "schema", self.folder / "out")

    def test_a_mistake_names_its_line(self):
        cases = [
            ("A { u8 X }\n# note\nB { u8 X", "3: can't read 'B { u8 X'"),
            ("A { u8 X[] }", "1: can't read 'X[]'"),
            ("A { u9 X }", "1: net::A.X has the unknown type u9"),
            ("A { u8 X; i32 X }", "1: A has two fields X"),
            ("A { u8 X[Count <= 3] }", "1: A has no number Count before"),
            ("1 A { u8 X }\n1 B { u8 X }", "2: command 1 is already declared"),
            ("texts A { ID_X = 1 }\ntexts B { ID_Y = 1 }", "2: ID_Y = 1 is already taken"),
            ("enum A { X = 1, Y = 2, Z = 1 }", "1: Z = 1 is already taken by X"),
            ("A by Y { u8 X }", "1: A has no plain column Y"),
            ("1 A -> 2 { u8 X }", "1: no message has the command 2"),
            ("events IA {\n  OnChange(Thing thing)\n}", "1: IA uses the unknown type Thing"),
        ]
        for text, complaint in cases:
            with self.subTest(text):
                self.assertIn(f"Sample.schema:{complaint}", self.run_generator(text))

    def test_only_what_changed_is_written_and_what_is_gone_is_removed(self):
        self.run_generator("Kept { u8 X }\nChanged { u8 X }\nGone { u8 X }")
        headers = self.folder / "out" / "GameProto" / "net"
        for header in headers.iterdir():
            os.utime(header, (0, 0))

        self.assertEqual(self.run_generator("Kept { u8 X }\nChanged { u16 X }"), 0)
        rewritten = {header.stem: header.stat().st_mtime != 0 for header in headers.iterdir()}
        self.assertEqual(rewritten, {"Kept": False, "Changed": True, "Sample": True})


if __name__ == "__main__":
    unittest.main()
