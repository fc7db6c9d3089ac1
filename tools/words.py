#!/usr/bin/env python3
"""The words of the content and of the stand-in server, and their translations in content/locale/<language>.po.

  words.py extract en             brings the catalogue up to date with the words that are there now
  words.py check en               names each word without a sound translation or against the house style, by file and line
  words.py translate en US FOLDER writes the content as the area US has it into FOLDER

A word is a text in quotes that holds Chinese, or two places side by side as Chinese has them: "{0}{1}", "{0}·{1}".
Where one word has two meanings, an entry with a context such as msgctxt "UI/equip" serves the files whose paths below
content/ (or tools/) begin so. Rewards such as "玄铁×3, 元宝×100" are translated name by name.
Files below content/locale/<language>/ replace those of the same path below content/.
The stand-in finds the translations of what it says in C++ in standin/area/translations.json of the area's content.
"""
import collections
import json
import pathlib
import re
import shutil
import subprocess
import sys

ROOT = pathlib.Path(__file__).resolve().parent.parent
CONTENT = ROOT / 'content'
LOCALE = CONTENT / 'locale'
# No player sees the model screens and the words for developers.
NOT_TRANSLATED = ('UI/models/', 'UI/gm/', 'Other/')
TEXT_FILES = {'.ui', '.json', '.html'}

HAN = re.compile('[\u3001-\u303f\u3400-\u9fff\uff00-\uffef]')  # with the signs that belong to it
# The fonts draw these as wide as a Chinese character, which tears other texts apart.
WIDE = re.compile('[·•“”‘’×…]')
# Other languages part what Chinese joins.
WORD = re.compile(HAN.pattern + r'|\}·?\{')
COMMENT_OR_TEXT = re.compile(r'//[^\n]*|/\*.*?\*/|"((?:[^"\\\n]|\\.)*)"', re.S)
HTML_TEXT = re.compile(r'>([^<>]*)<')
ADJACENT_LITERALS = re.compile(r'"((?:[^"\\\n]|\\.)*)"(?:\s*"((?:[^"\\\n]|\\.)*)")*', re.S)
REWARDS = re.compile(r'[^×,，。！？；：\n]+(×\d+)?(, ?[^×,，。！？；：\n]+(×\d+)?)*')
PLACE = re.compile(r'\{\d+(?::[^}]*)?\}|\{[a-z]+\}|\{[A-Z][^}]*\}|</?[a-zA-Z][^>]*>|\\n')
RATE = re.compile(r'\d+(?:\.\d+)?%')
HOUSE_STYLE = {
    re.compile(r'(^|\n)[一二三四五六七八九十]+、'): 'rules are numbered "1. "',
    re.compile(r'^[\u3400-\u9fff]\s+[\u3400-\u9fff]$'): 'no space parts two characters',
}
BRITISH = re.compile('artefact|cancell|centre|defence|grey|licence|travell|afterwards|(?:arm|col|fav|hon|val|vap)our', re.I)
ESCAPES = {'n': '\n', 't': '\t', '"': '"', '\\': '\\'}


def unescape(text):
    return re.sub(r'\\(.)', lambda found: ESCAPES.get(found[1], found[0]), text)


def escape(text):
    return text.replace('\\', '\\\\').replace('"', '\\"').replace('\n', '\\n').replace('\t', '\\t')


class Catalogue:
    """The entries of a .po file that are in use and not marked fuzzy."""

    def __init__(self, path):
        self.path = path
        self.entries = {}  # (context, word) -> (translation, line)
        self.contexts = collections.defaultdict(list)  # word -> contexts, the longest first
        if path.exists():
            self.read(path.read_text(encoding='utf-8'))
        for contexts in self.contexts.values():
            contexts.sort(key=len, reverse=True)

    def read(self, text):
        entry, field, fuzzy = {}, None, False
        for number, line in enumerate(text.split('\n') + [''], 1):
            if line.startswith('#,') and 'fuzzy' in line:
                fuzzy = True
            found = re.match(r'(?:(msgctxt|msgid|msgstr) )?"(.*)"$', line)
            if found:
                field = found[1] or field
                entry[field] = entry.get(field, '') + unescape(found[2])
                entry.setdefault('line', number)
            elif not line.strip() and entry:
                word, context = entry.get('msgid', ''), entry.get('msgctxt', '')
                if word and not fuzzy:
                    self.entries[context, word] = (entry.get('msgstr', ''), entry['line'])
                    if context:
                        self.contexts[word].append(context)
                entry, field, fuzzy = {}, None, False

    def context_of(self, word, path):
        return next((context for context in self.contexts.get(word, ()) if path.startswith(context)), '')

    def translation(self, word, path):
        return self.entries.get((self.context_of(word, path), word), ('', 0))[0]


def rewards_in(word, path):
    """The names in a list of rewards, or None."""
    if not path.startswith('standin/') or not re.search('×|, ', word) or not REWARDS.fullmatch(word):
        return None
    return [re.sub(r'×\d+$', '', part.strip()) for part in word.split(',')]


def texts_in(source, path):
    """Each text in quotes, or between the tags of a page, with Chinese in it: (start, end, text)."""
    if path.endswith('.html'):
        yield from ((*found.span(1), found[1]) for found in HTML_TEXT.finditer(source) if WORD.search(found[1]))
        return
    for found in COMMENT_OR_TEXT.finditer(source):
        if found[1] is not None and WORD.search(found[1]):
            yield found.start(), found.end(), unescape(found[1])


def literals_in(source):
    """The same in C++, where adjacent literals are one text."""
    position = 0
    while found := COMMENT_OR_TEXT.search(source, position):
        position = found.end()
        if found[1] is None:
            continue
        whole = ADJACENT_LITERALS.match(source, found.start())
        position = whole.end()
        text = ''.join(unescape(part) for part in re.findall(r'"((?:[^"\\\n]|\\.)*)"', whole[0]))
        if HAN.search(text):
            yield found.start(), position, text


def content_files():
    for file in sorted(CONTENT.rglob('*')):
        path = file.relative_to(CONTENT).as_posix()
        if file.is_file() and not path.startswith('locale/'):
            yield file, path


def has_words(file, path):
    return file.suffix in TEXT_FILES and not path.startswith(NOT_TRANSLATED)


def occurrences(language):
    """Each use of a word: (word, path, file, line)."""
    for file, path in content_files():
        if has_words(file, path) and not (LOCALE / language / path).exists():
            source = file.read_text(encoding='utf-8-sig')
            for start, _, text in texts_in(source, path):
                line = source.count('\n', 0, start) + 1
                for word in rewards_in(text, path) or [text]:
                    if WORD.search(word):
                        yield word, path, file, line
    for file in sorted((ROOT / 'tools/standin').rglob('*.cpp')) + sorted((ROOT / 'tools/standin').rglob('*.h')):
        source = file.read_text(encoding='utf-8-sig')
        for start, _, text in literals_in(source):
            yield text, file.relative_to(ROOT / 'tools').as_posix(), file, source.count('\n', 0, start) + 1


def extract(language):
    catalogue = Catalogue(LOCALE / f'{language}.po')
    uses = collections.OrderedDict()
    for word, path, file, line in occurrences(language):
        key = (catalogue.context_of(word, path), word)
        uses.setdefault(key, []).append(f'{file.relative_to(ROOT).as_posix()}:{line}')
    template = ['msgid ""\nmsgstr ""\n"Content-Type: text/plain; charset=UTF-8\\n"\n"Language: %s\\n"\n' % language]
    for (context, word), places in uses.items():
        # The first places say enough; all would make every entry change with every line.
        lines = [f'#: {re.sub(":[0-9]+$", "", places[0])}']
        if context:
            lines.append(f'msgctxt "{escape(context)}"')
        template.append('\n'.join(lines + [f'msgid "{escape(word)}"', 'msgstr ""', '']))
    LOCALE.mkdir(exist_ok=True)
    new = LOCALE / 'words.pot'
    new.write_text('\n'.join(template), encoding='utf-8')
    if catalogue.path.exists():
        subprocess.run(['msgmerge', '--quiet', '--no-fuzzy-matching', '--no-wrap', '--update', '--backup=none',
                        str(catalogue.path), str(new)], check=True)
        subprocess.run(['msgattrib', '--no-obsolete', '--no-wrap', '-o', str(catalogue.path), str(catalogue.path)], check=True)
        new.unlink()
    else:
        new.rename(catalogue.path)
    return 0


def check(language):
    catalogue = Catalogue(LOCALE / f'{language}.po')
    mistakes, seen = [], set()
    for word, path, file, line in occurrences(language):
        key = (catalogue.context_of(word, path), word)
        if key in seen:
            continue
        seen.add(key)
        mistakes += [f'{file.relative_to(ROOT)}:{line}: {rule}: {word}'
                     for form, rule in HOUSE_STYLE.items() if form.search(word)]
        translation, entry_line = catalogue.entries.get(key, ('', 0))
        if not translation:
            mistakes.append(f'{file.relative_to(ROOT)}:{line}: no translation: {word}')
        elif sorted(PLACE.findall(word)) != sorted(PLACE.findall(translation)):
            mistakes.append(f'{catalogue.path.relative_to(ROOT)}:{entry_line}: other places than in: {word}')
        elif missing := set(RATE.findall(word)) - set(RATE.findall(translation)):
            mistakes.append(f'{catalogue.path.relative_to(ROOT)}:{entry_line}: {missing.pop()} is missing for: {word}')
        elif british := BRITISH.search(translation):
            mistakes.append(f'{catalogue.path.relative_to(ROOT)}:{entry_line}: American spelling, not: {british[0]}')
        elif HAN.search(translation):
            mistakes.append(f'{catalogue.path.relative_to(ROOT)}:{entry_line}: Chinese is left in: {translation}')
        elif sign := WIDE.search(translation):
            mistakes.append(f'{catalogue.path.relative_to(ROOT)}:{entry_line}: {sign[0]} is too wide in: {translation}')
    for (context, word), (_, line) in catalogue.entries.items():
        if (context, word) not in seen:
            mistakes.append(f'{catalogue.path.relative_to(ROOT)}:{line}: nothing uses: {word}')
    print('\n'.join(mistake.replace('\n', '\\n') for mistake in mistakes) or f'{len(seen)} words are translated')
    if mistakes:
        print(f'Run tools/words.py extract {language}, then write what is missing into content/locale/{language}.po')
    return 1 if mistakes else 0


def translated(source, path, catalogue):
    pieces, position = [], 0
    for start, end, text in texts_in(source, path):
        names = rewards_in(text, path)
        if names:
            translation = text
            for name in sorted(set(names), key=len, reverse=True):
                translation = translation.replace(name, catalogue.translation(name, path) or name)
        else:
            translation = catalogue.translation(text, path) or text
        pieces += [source[position:start], translation if path.endswith('.html') else f'"{escape(translation)}"']
        position = end
    return ''.join(pieces) + source[position:]


def write_translations(file, language, catalogue):
    """For the stand-in: all whole words, and behind them its own words with places, the longest first."""
    words = {}
    for word, path, _, _ in occurrences(language):
        if '{' in word and not path.startswith('standin/'):
            continue
        # What is said so in one place only comes last.
        if word not in words or path.startswith('standin/') or not catalogue.context_of(word, path):
            words[word] = catalogue.translation(word, path)
    entries = [{'word': word, 'translation': words[word]}
               for word in sorted(words, key=lambda word: ('{' in word, -len(word))) if words[word]]
    file.parent.mkdir()
    file.write_text(json.dumps(entries, ensure_ascii=False, indent=1), encoding='utf-8')


def translate(language, area, folder):
    catalogue = Catalogue(LOCALE / f'{language}.po')
    out = pathlib.Path(folder)
    shutil.rmtree(out, ignore_errors=True)
    for file, path in content_files():
        replacement = LOCALE / language / path
        target = out / path
        target.parent.mkdir(parents=True, exist_ok=True)
        if replacement.exists():
            shutil.copyfile(replacement, target)
        elif has_words(file, path):
            target.write_text(translated(file.read_text(encoding='utf-8-sig'), path, catalogue), encoding='utf-8')
        else:
            shutil.copyfile(file, target)
    for file in (LOCALE / language).rglob('*'):
        target = out / file.relative_to(LOCALE / language)
        if file.is_file() and not target.exists():
            target.parent.mkdir(parents=True, exist_ok=True)
            shutil.copyfile(file, target)
    write_translations(out / 'standin/area/translations.json', language, catalogue)
    build = out / 'StreamingAssets/Config.bytes'
    build.write_text(build.read_text().replace('"local_area_name": "CN"', f'"local_area_name": "{area}"'))
    return 0


def main(arguments):
    commands = {('extract', 2): extract, ('check', 2): check, ('translate', 4): translate}
    command = commands.get((arguments[0] if arguments else '', len(arguments)))
    if command is None:
        print(__doc__, file=sys.stderr)
        return 2
    return command(*arguments[1:])


if __name__ == '__main__':
    sys.exit(main(sys.argv[1:]))
