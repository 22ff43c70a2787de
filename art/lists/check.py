"""What must be true of the lists. Each check yields what is wrong, in words that say what to change."""
import json
import re
import sys
from collections import Counter

import tables
from tables import CONTENT

LANGUAGES = 'en', 'es', 'pt', 'pl', 'fr', 'de'
COUNTRIES = {file.stem: tables.country(file.stem) for file in (CONTENT / 'Countries').glob('*.json')}
WARDROBE = Counter(piece['kind'] for piece in tables.pieces())
STATES = {state['name'] for state in json.loads((CONTENT / 'Match/footballer.json').read_text())['states']}
# How many of each item there are. The numbers of balls and stadiums are their places in the list.
SIZES = {'hair1': WARDROBE['hair'], 'hair2': WARDROBE['beard'], 'head': WARDROBE['head'], 'torso': WARDROBE['torso'], 'legs': WARDROBE['legs'],
         'hands': WARDROBE['hands'] + WARDROBE['wristband'], 'snicker': WARDROBE['sneakers'], 'cheer': 23, 'colorHair': 11, 'colorSkin': 5,
         'balls': 15, 'stadiums': 5, 'formation': 4}
SHELVES = 'hair', 'accessories', 'sneakers', 'cheers', 'hairColor', 'skinColor', 'balls', 'stadiums', 'formations'
FORMS = dict(dict.fromkeys(SHELVES, tables.LOOK), coinShop=tables.COIN, coinShopLimited=tables.COIN_LIMITED, coinShopPack=tables.COIN_PACK,
             drinks=tables.DRINK, drinksLimited=tables.DRINK_LIMITED, drinksPack=tables.DRINK_PACK, drinkTypes=tables.DRINK_TYPE, packsSettings=tables.PACK,
             surprise=tables.SURPRISE, upgrades=tables.UPGRADE, missions=tables.MISSION, medals=tables.MEDAL, trophies=tables.TROPHY)
SETTINGS = {'energySettings': 2, 'consumeSettings': 26, 'coinShopSettings': 1, 'energyDrinkStoreSettings': 1, 'seassonSettings': 4, 'generalSettings': 3}
# First entry of the jersey shelf for each country that has one: saved lockers count on it
JERSEYS = {0: 0, 2: 2, 5: 4, 6: 24, 7: 26, 9: 27, 12: 6, 13: 8, 14: 29, 17: 14, 19: 16, 20: 18, 23: 20, 24: 22, 25: 31, 31: 33, 36: 12, 38: 10}


def read(name):
    return json.loads((CONTENT / f'{name}.json').read_text(encoding='utf-8'))


def items(name):
    return read(f'IconsData/{name}')['array']


def forms():
    for file in sorted((CONTENT / 'IconsData').rglob('*.json')):
        records = json.loads(file.read_text(encoding='utf-8'))['array']
        form = tables.PACK_LINE if file.parent.name == 'packs' else FORMS.get(file.stem)
        if form and any(list(record) != list(form) for record in records):
            yield f'{file.name}: fields differ from the form.'
        if not form and SETTINGS.get(file.stem) != len(records[0]):
            yield f'{file.name}: {len(records[0])} values, {SETTINGS.get(file.stem)} are needed.'


def texts():
    known = {language: json.loads((CONTENT / f'Texts/{language}.json').read_text(encoding='utf-8')) for language in LANGUAGES}
    asked = {f'{prefix}{item["description"]}' for shelf, prefix in (('balls', 'balls/'), ('stadiums', 'Stadiums/')) for item in items(shelf)}
    for name in ('hair', 'accessories', 'sneakers', 'cheers', 'coinShop', 'coinShopPack', 'drinks', 'drinksPack', 'drinkTypes', 'medals'):
        asked |= {item['description'] for item in items(name)}
    asked |= {item['title'] for name in ('missions', 'medals') for item in items(name)} | {cup['cupNameCode'] for cup in read('Menus/tournaments')}
    asked |= {line['description'] for pack in items('packsSettings')[1:] for line in items(f'packs/{pack["packID"]}') if not re.match(r'(x )?\d', line['description'])}
    locker = read('Menus/locker')
    asked |= {text.split(' ')[0] for shelf in locker if shelf.endswith('Texts') for text in locker[shelf]}
    for key in sorted(asked):
        for language in LANGUAGES:
            if key not in known[language]:
                yield f'The text {key!r} is missing in {language}.'


def pictures():
    known = {str(file.relative_to(CONTENT).with_suffix('')) for file in (CONTENT / 'Icons').rglob('*.png')}
    known |= {line.split(' = ')[0] for line in (CONTENT / 'aliases.txt').read_text().splitlines()}
    asked = {f'Icons/{name}/{item["icon"]}' for name in ('missions', 'medals', 'trophies') for item in items(name)}
    asked |= {f'Icons/coins/{cup["rewardImgName"]}' for cup in read('Menus/tournaments')}
    for name, fields in dict(coinShop=['itemID'], drinks=['itemID'], coinShopPack=['image1', 'image2'], drinksPack=['image1', 'image2']).items():
        asked |= {f'Icons/{item[field].split("_")[0]}/{item[field]}' for item in items(name) for field in fields}
    for name in sorted(asked - known):
        yield f'The picture {name} is missing.'


def shelves():
    every = [item for shelf in SHELVES for item in items(shelf)]
    ids = [item['itemID'] for item in every]
    for item, count in Counter(ids).items():
        if count > 1:
            yield f'{item} is offered {count} times.'
    kinds = Counter(item.split('_')[0] for item in ids)
    if kinds != SIZES:
        yield f'There are {dict(kinds)} instead of {SIZES}.'
    for shelf in 'balls', 'stadiums', 'formations', 'hairColor', 'skinColor':
        if [int(item['itemID'].split('_')[1]) for item in items(shelf)] != list(range(len(items(shelf)))):
            yield f'{shelf}: a number is a place in the list, so they must stand in order.'
    for shelf in 'balls', 'stadiums':
        if items(shelf)[0]['coins']:
            yield f'{shelf}: everybody has the first one, so it costs nothing.'
    for shelf in 'hair', 'hairColor', 'skinColor':
        gifts = {item['itemID'].split('_')[0] for item in items(shelf) if not item['coins']}
        if len(gifts) != 1 or 'hair2' in gifts:
            yield f'{shelf}: newcomers wear one of the free things, so these must be of one kind, and no beards: {gifts}.'
    for item in every:
        if not 0 <= item['coins'] <= (100 if item['coinIcon'] else 5000):
            yield f'{item["itemID"]} costs {item["coins"]}.'


def shop():
    offers, days, pack = items('coinShop'), items('coinShopLimited'), items('coinShopPack')[0]
    products = [one['shopID'] for one in (*offers, *days, pack) if one['shopID'] != 'ad']
    if len(set(products)) < len(products) or not all(products):
        yield 'Each offer for real money needs a product of its own.'
    if any((offer['shopID'] == 'ad') != (offer['coins'] == 0) for offer in offers):
        yield 'An offer is free exactly when one watches an advert for it.'
    if not {day['itemID'] for day in days} <= {offer['itemID'] for offer in offers}:
        yield 'The offer of the day must be in the coin shop.'
    drinks = {drink['productID']: drink for drink in items('drinkTypes')}
    if not {day['itemID'] for day in items('drinksLimited')} <= drinks.keys() or any(drink['heal'] < 1 for drink in drinks.values()):
        yield 'The drink of the day must be in the shop, and every drink must help.'
    packs = items('packsSettings')
    if [one['packID'] for one in packs] != ['pack000', 'pack001', 'pack002', 'pack003'] or packs[0]['timeInMinutes']:
        yield 'The first pack is never offered: it must be pack000 without any time, before pack001 to pack003.'
    goods = {item['itemID'] for shelf in SHELVES for item in items(shelf)} | {offer['itemID'] for offer in offers} | drinks.keys()
    for one in packs[1:]:
        lines = items(f'packs/{one["packID"]}')
        if not {line['itemID'] for line in lines} <= goods or any(bool(line['drinkID']) != (line['drinkCuantity'] > 0) for line in lines):
            yield f'{one["packID"]} holds something that the game does not know.'
        if max(Counter(line['drinkID'] for line in lines if line['drinkID']).values(), default=1) > 1:
            yield f'{one["packID"]}: a drink may stand there once only.'


def purse():
    costs = items('consumeSettings')[0]
    first = max(costs[f'energyPerMatch{match}'] for match in ('SeasonOne', 'ChallengeOne', 'ChallengeTwo', 'TournamentOne', 'WorldTour'))
    if first * 10 > 100:
        yield f'A newcomer must be able to play ten matches in a row: {first} energy is too much.'
    if costs['energyPerMatchLocal'] or costs['coinsPerMatchLocal']:
        yield 'Local and quick matches are free, so that nobody is ever stuck.'
    if items('energySettings')[0]['recoverSeconds'] <= 0:
        yield 'Energy needs time to come back: recoverSeconds must be above 0.'
    levels = read('Experience/xp')['lvlxp']
    if len(levels) < 2 or levels != sorted(levels) or levels[-1][1] != levels[-2][1]:
        yield 'Levels need two rows or more in rising order, the last two with the same experience.'
    upgrades = {row['type']: row for row in items('upgrades')}
    if upgrades.keys() != {'stamina', 'speed', 'tackle', 'precision'} or upgrades['precision']['minValue'] < 1:
        yield 'There are four kinds of training, and precision begins at 1: with less the captain could not aim.'
    breath = [upgrades['stamina'][f'value{n}'] for n in range(1, 11)]
    if breath[0] != 100 or breath != sorted(breath):
        yield f'Energy begins at 100 and never shrinks: {breath}.'
    gift = items('surprise')[0]
    if any(gift[f'{kind}Min'] > gift[f'{kind}Max'] or gift[f'{kind}Min'] < 1 for kind in ('Soft', 'Hard', 'Energy')):
        yield 'A surprise needs something in it, and the most must not be less than the least.'


def progress():
    missions = items('missions')
    if [one['id'] for one in missions] != [f'mission{n:03}' for n in range(1, 33)]:
        yield 'There must be mission001 to mission032 in order.'
    for one in missions:
        if one['steps'] < 1 or bool(one['soft']) == bool(one['hard']):
            yield f'{one["id"]} needs a step or more, and coins or bills: the bar shows one number for both.'
        if one['areLast'] != (one['id'] in ('mission011', 'mission018', 'mission025', 'mission032')):
            yield f'{one["id"]}: exactly the last mission of each chain starts again.'
    if [one['id'] for one in items('medals')] != [f'medal{n:03}' for n in range(1, 15)]:
        yield 'There must be medal001 to medal014 in order.'
    cups = read('Menus/tournaments')
    if [one['id'] for one in items('trophies')] != [cup['trophieName'] for cup in cups]:
        yield 'Each cup gives the trophy of its number.'
    if [cup['tournamentToUnlock'] for cup in cups] != ['', *('tournament' + cup['tournamentJsonName'] for cup in cups[:-1])]:
        yield 'Each cup opens the next.'
    leagues = read('Menus/seasons')
    if [league['seasonToUnlock'] for league in leagues] != ['', *('season' + league['seasonJsonName'] for league in leagues[:-1])]:
        yield 'Each league opens the next.'


def places():
    tour = read('Menus/worldTour')['countries']
    if len(tour) != 14 or len(set(tour)) < 14 or not set(tour) <= COUNTRIES.keys():
        yield 'The world tour has 14 different stops, named like the files of the countries.'
    locker = read('Menus/locker')
    shirts = [COUNTRIES[country]['ID'] for country in locker['countries']]
    if {country: shirts.index(country) for country in shirts} != JERSEYS or len(shirts) != 35:
        yield 'The shirts of the locker stand in other places than saved lockers expect.'
    for shelf in 'Jerseys', 'Snickers', 'Balls', 'Cheers', 'Accessories':
        if not 5 <= len(locker[f'{shelf}Texts']) == len(locker[f'{shelf}Prices']):
            yield f'{shelf} in the locker need five things or more, each with a price.'
    for state in {*locker['AccessoryAnimation'], *locker['CheerAnimation']} - STATES:
        yield f'Nobody can move like "{state}".'


def screens():
    lists = {file.stem: file.read_text().split() for file in (CONTENT / 'IntegrationScene').glob('*.txt')}
    known = tables.words('screens.txt', 'components')
    used = {component for components in lists.values() for component in components}
    if len(lists) != 26 or len(known) != 49 or used != set(known):
        yield f'26 screens use 49 pieces, each at least once. Unknown or unused: {used ^ set(known)}.'
    ways = tables.words('screens.txt', 'transitions')
    order = [screen for screen, *_ in tables.lines('screens.txt', 'screens')]
    changes = read('UITransitions/TransitionManager')
    for name, screen in ('inAnimation', 'screen'), ('outAnimation', 'screenOut'):
        for change in changes[name]:
            piece, way = known[change['component']], ways[change['transition']]
            if piece not in lists[order[change[screen]]]:
                yield f'{order[change[screen]]} has no {piece} that could move.'
            if way in ('fade_enter', 'from_left', 'from_right', 'to_left', 'to_right'):
                yield f'{piece}: "{way}" never ends, and the menu would wait for ever.'
    for name, entries in changes.items():
        keys = [tuple(value for field, value in entry.items() if field != 'transition') for entry in entries]
        if len(set(keys)) < len(keys):
            yield f'{name}: the second entry for the same change is never used.'


def names():
    nouns, adjectives = ((CONTENT / f'Names/{kind}.txt').read_text().split() for kind in ('nouns', 'adjectives'))
    twice = Counter(adjectives)
    rules = {
        '1083 different nouns of 2 to 14 small letters': len(set(nouns)) == len(nouns) == 1083 and all(re.fullmatch('[a-z]{2,14}', word) for word in nouns),
        'the nouns from player to witness': nouns[:6] == 'player variety video week security country'.split() and nouns[-3:] == 'tower truck witness'.split(),
        '1346 adjectives of 3 to 15 letters': len(adjectives) == 1346 and all(re.fullmatch('[A-Za-z-]{3,15}', word) for word in adjectives),
        'the adjectives from abandoned to zesty': adjectives[:4] == 'abandoned able absolute adorable'.split() and adjectives[-3:] == 'zany zealous zesty'.split(),
        '34 adjectives with hyphens, French and Spanish in capitals': sum('-' in word for word in twice) == 34 and
            {word for word in twice if word != word.lower()} == {'French', 'Spanish'},
        'eight adjectives twice': sorted(word for word in twice if twice[word] == 2) == 'adorable dismal distant downright dreary oblong precious tremendous'.split(),
        '31 words in both lists': len(set(nouns) & set(adjectives)) == 31}
    yield from (f'Names need {rule}.' for rule, holds in rules.items() if not holds)


def opponents():
    people = read('Players/opponents')['opponents']
    codes = {country['shortName'] for country in COUNTRIES.values()}
    most = dict(hair1='hair', hair2='beard', head='head', torso='torso', leg='legs', hand='hands', Snickers='sneakers')
    if len(people) < 40 or {one['country'] for one in people} != codes:
        yield 'There must be forty opponents or more, from all countries.'
    for field in 'hublineID', 'displayName':
        if len({one[field] for one in people}) < len(people) or not all(one[field] for one in people):
            yield f'Two opponents have the same {field}, or one has none.'
    for one in people:
        if any(not -1 <= one[field] < WARDROBE[kind] for field, kind in most.items()) or not -1 <= one['Cheer'] <= 23:
            yield f'{one["displayName"]} wears something that does not exist.'
        if len(one['displayName']) > 16:
            yield f'{one["displayName"]} is too long for a plate.'


if __name__ == '__main__':
    found = [fault for check in (forms, texts, pictures, shelves, shop, purse, progress, places, screens, names, opponents) for fault in check()]
    print('\n'.join(found) or 'All lists are well.')
    sys.exit(bool(found))
