#!/usr/bin/env python3
"""Runs programs that must all print the same, and names the first line in which one differs from the first.

usage: compare_outputs.py DIGEST PROGRAM...   (the SHA-256 that the output must have, or - for any)
A program that needs an emulator is named with it, as one argument.
"""

import hashlib
import itertools
import os
import shlex
import subprocess
import sys


def lines_of(program):
    run = subprocess.run(shlex.split(program), stdout=subprocess.PIPE, text=True, check=False)
    if run.returncode != 0:
        sys.exit(f"{program} ended with status {run.returncode}")
    if not run.stdout:
        sys.exit(f"{program} printed nothing")
    return run.stdout.splitlines()


def main(stored_digest, first, *others):
    expected = lines_of(first)
    for other in others:
        pairs = itertools.zip_longest(expected, lines_of(other), fillvalue="(nothing more)")
        for number, (wanted, got) in enumerate(pairs, start=1):
            if wanted != got:
                sys.exit(f"line {number} differs\n"
                         f"  {os.path.basename(first)}: {wanted}\n"
                         f"  {os.path.basename(other)}: {got}")
    digest = hashlib.sha256("\n".join(expected).encode()).hexdigest()
    if stored_digest not in ("-", digest):
        sys.exit(f"A rule of the battle has changed: the output's digest is {digest}, not {stored_digest}.\n"
                 "The server replays battles by the old rule. If it changes too, store the new digest.")
    print(f"{1 + len(others)} programs printed the same {len(expected)} lines")


if __name__ == "__main__":
    main(*sys.argv[1:])
