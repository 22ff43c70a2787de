"""Reads the tables beside it and writes lists in the forms that the game reads."""
import json
import re
from pathlib import Path

HERE = Path(__file__).resolve().parent
ART = HERE.parent
CONTENT = ART.parent / 'content'


def value(text):
    if text == '-':
        return ''
    if re.fullmatch(r'-?\d+', text) and not re.fullmatch(r'0\d+', text):
        return int(text)
    return float(text) if re.fullmatch(r'-?\d+\.\d+', text) else text


def lines(file, section=None):
    """The cells of each line: of a section, or of a whole file without any."""
    here, found = section is None, []
    for line in (HERE / file).read_text(encoding='utf-8').splitlines():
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


def record(file, section):
    """A table of names and values, one pair a line."""
    return {name: value(text) for name, text in lines(file, section)}


def words(file, section=None):
    return [word for row in lines(file, section) for cell in row for word in cell.split()]


# Each list's record: its fields in the game's order, with the values they have when nothing is said
LOOK = dict(itemID='', coins=0, background=0, coinIcon=0, extraIcon=0, description='', extraState=0)
COIN = dict(itemID='', coins=0.0, background=0, coinIcon=-1, extraIcon=-1, description='', extraState=0, soft=0, hard=0, shopID='', discount=0)
COIN_LIMITED = dict(itemID='', coins=0.0, shopID='', discount=0)
COIN_PACK = dict(itemID='', image1='', image2='', coins=0.0, background=0, coinIcon=-1, extraIcon=-1, description='', extraState=0,
                 soft=0, hard=0, shopID='', discount=0)
DRINK = dict(LOOK, extraIcon=-1, productID='', productCuantity=1)
DRINK_LIMITED = dict(itemID='', coins=0)
DRINK_PACK = dict(itemID='', image1='', image2='', coins=0, background=0, coinIcon=0, extraIcon=-1, description='', extraState=0,
                  productID1='', productID2='', productCuantity1=1, productCuantity2=1)
DRINK_TYPE = dict(productID='', heal=0, description='')
PACK = dict(packID='', timeInMinutes=0, price=0.0, level=0, matches=0, discount=0, fenrimoID='')
PACK_LINE = dict(itemID='', description='', hard=0, soft=0, drinkID='', drinkCuantity=0)
SURPRISE = dict(matches=0, SoftMin=0, SoftMax=0, HardMin=0, HardMax=0, EnergyMin=0, EnergyMax=0)
UPGRADE = dict(type='', minCapacity=10, maxCapacity=100, fraction=10, minValue=0.0, maxValue=0.0,
               **{f'price{n}': 0 for n in range(1, 11)}, **{f'value{n}': 0 for n in range(1, 11)})
MISSION = dict(id='', icon='', title='', steps=1, soft=0, hard=0, areLast=False)
MEDAL = dict(id='', icon='', title='', description='', steps=1)
TROPHY = dict(id='', icon='')


def fill(form, values):
    strange = values.keys() - form.keys()
    if strange:
        raise SystemExit(f'{values} has fields that the game does not know: {", ".join(strange)}.')
    return {name: type(usual)(values.get(name, usual)) for name, usual in form.items()}


def pieces():
    """Everything in the wardrobe: name, kind and worth."""
    file = ART / 'wardrobe/made/wardrobe.json'
    if not file.exists():
        raise SystemExit('Prices follow from the pieces of the wardrobe: run ../wardrobe/build once, which makes them in ten seconds.')
    return json.loads(file.read_text(encoding='utf-8'))


def colours():
    return json.loads((CONTENT / 'Models/palette.json').read_text())


def country(name):
    return json.loads((CONTENT / f'Countries/{name}.json').read_text(encoding='utf-8'))


def save(path, text):
    file = CONTENT / path
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(text, encoding='utf-8')


def save_list(path, form, records):
    """One record a line, so that one sees what a change has changed."""
    body = ',\n'.join(json.dumps(fill(form, one) if form else one, ensure_ascii=False) for one in records)
    save(f'{path}.json', '{"array":[\n' + body + '\n]}\n')


def save_json(path, content):
    text = json.dumps(content, ensure_ascii=False)
    save(f'{path}.json', text.replace('}, {', '},\n{').replace('], "', '],\n"') + '\n')


def save_lines(path, entries):
    save(f'{path}.txt', '\n'.join(entries) + '\n')
