"""Compares the six languages with keys.md and with each other. Prints what is wrong and ends with 1, or one line and 0."""
import json
import re
import sys
from pathlib import Path

HERE = Path(__file__).parent
CODE = HERE / '../../src'
CONTENT = HERE / '../../content'
TEXTS = CONTENT / 'Texts'
LANGUAGES = ['en', 'es', 'pt', 'pl', 'fr', 'de']
MARK = re.compile(r'\{\d\}|<sprite=\w+>|XXX')   # what the game fills in: values, button pictures, the other player's name
ROOM = 9                                          # letters that fit on every button, however short its English is


def rows(path):
    """Key -> (longest length, is it a button) from the tables of keys.md."""
    found = re.findall(r'^\| `(.+?)` \|.*\| (\d+)( button)? \|$', path.read_text(encoding='utf-8'), re.M)
    return {key: (int(most), bool(button)) for key, most, button in found}


def length(text):
    """A button picture is as wide as two letters, a value as wide as three."""
    return len(re.sub(r'\{\d\}', '...', re.sub(r'<sprite=\w+>', '..', text)))


def unread(keys):
    """Keys that neither code nor data names. One that starts as a quoted "tips/" does, or joins two quoted parts, counts as read."""
    files = [*CODE.rglob('*.cs'), *(path for path in CONTENT.rglob('*.json') if path.parent.name != TEXTS.name)]
    named = set()
    for path in files:
        for quoted in re.findall(r'(?<=["=])[^"=<>\n]+(?=[">])', path.read_text(encoding='utf-8')):
            named.add(quoted.split('{')[0])
    for key in keys:
        cuts = [i for i, letter in enumerate(key) if letter in ' /']
        if key not in named and not any(key[:i + 1] in named or {key[:i], key[i:]} <= named for i in cuts):
            yield key


def faults():
    known = rows(HERE / 'keys.md')
    for key in unread(known):
        yield f'{key!r} is read by neither code nor data'
    texts = {}
    for language in LANGUAGES:
        source = (TEXTS / f'{language}.json').read_text(encoding='utf-8')
        pairs = json.loads(source, object_pairs_hook=list)
        texts[language] = dict(pairs)
        keys = [key for key, _ in pairs]
        if keys != sorted(set(keys)):
            yield f'{language}: keys are not sorted, or one stands there twice'
        if len(source.splitlines()) != len(keys) + 2:
            yield f'{language}: not one key a line'
        for key in sorted(known.keys() ^ set(keys)):
            yield f'{language}: {key!r} is only in ' + ('keys.md' if key in known else 'the file')

    for key, (most, button) in known.items():
        english = texts['en'].get(key, '')
        for language in LANGUAGES:
            text = texts[language].get(key, '')
            where = f'{language}: {key!r}: {text!r}'
            if not text or text != text.strip() or '  ' in text:
                yield f'{where} is empty or has blanks too many'
            if sorted(MARK.findall(text)) != sorted(MARK.findall(english)):
                yield f'{where} has other marks than {english!r}'
            if language == 'fr' and re.search('[^\u00a0!?][!?:;]', text):
                yield f'{where} has no fixed blank (U+00A0) before ! ? : or ;'
            if length(text) > most:
                yield f'{where} has {length(text)} letters, {most} fit'
            if button and language in ('de', 'pl') and length(text) > max(ROOM, 1.4 * length(english)):
                yield f'{where} is too long for the button {english!r}'


found = list(faults())
print('\n'.join(found) or f'{len(rows(HERE / "keys.md"))} keys in {len(LANGUAGES)} languages, all well')
sys.exit(bool(found))
