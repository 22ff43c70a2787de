"""Reads the tables of this folder, and writes the lists that the game reads."""
import json
import re
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
CONTENT = ROOT / 'content'


def value(text):
    if re.fullmatch(r'-?\d+', text):
        return int(text)
    return float(text) if re.fullmatch(r'-?\d+\.\d+', text) else text


def lines(file, section):
    """The cells of each line of a section."""
    here, found = False, []
    for line in (ROOT / 'prices' / file).read_text(encoding='utf-8').splitlines():
        line = re.sub(r'(^|\s\s+)# .*', '', line).strip()
        if line.startswith('['):
            here = line == f'[{section}]'
        elif line and here:
            found.append(re.split(r'\s{2,}', line))
    if not found:
        raise SystemExit(f'{file} has no section [{section}], or nothing stands in it.')
    return found


def rows(file, section):
    """A table whose first line names the columns."""
    names, *cells = lines(file, section)
    for row in cells:
        if len(row) != len(names):
            raise SystemExit(f'{file} [{section}]: "{row[0]}" has {len(row)} columns instead of {len(names)}.')
    return [dict(zip(names, map(value, row))) for row in cells]


def words(file, section):
    return [word for row in lines(file, section) for word in row]


def read(path):
    """A JSON file of the game. Lines of it may be comments."""
    text = (ROOT / path).read_text(encoding='utf-8')
    return json.loads(re.sub(r'^\s*//.*', '', text, flags=re.M))


def save_list(path, table, records):
    """One record a line, so that one sees what a change has changed."""
    save(path, table, '{"array":[\n' + ',\n'.join(json.dumps(one, ensure_ascii=False) for one in records) + '\n]}')


def save_json(path, table, content):
    save(path, table, json.dumps(content, ensure_ascii=False).replace('}, {', '},\n{').replace('], "', '],\n"'))


def save(path, table, text):
    (CONTENT / f'{path}.json').write_text(f'// Written by prices/build: change prices/{table} instead.\n{text}\n', encoding='utf-8')
