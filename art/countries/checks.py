"""What must be true of all countries together. Each check yields what is wrong, in words that say what to change."""
import json
from itertools import permutations, product

import numpy as np

from common.dressing import pieces_of
from common.folders import made
from countries.kit_pictures import Seen, difference, file_names, lab
from countries.team_file import JERSEYS, KEEPER_JERSEYS
from countries.words import CONTINENTS

CONTINENT_SIZES = [7, 15, 6, 23, 1]
ROWS = JERSEYS + KEEPER_JERSEYS
LETTERS = set('ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyzÁáÀàÂâÃãÄäÇçĆćÉéÈèÊêËëÍíÑñÓóÔôÕõÖöÚúÙùÛûÜüŚśŹźŻżŁłŃńĄąĘę')  # in both fonts

# Distances between colours: 20 is red against crimson, 35 tells teams apart from afar, 110 is red against blue
TEAMS_DIFFER = 35
KEEPER_DIFFERS = 28
HOME_LIGHTER = 12
NUMBER_READABLE = 28
GRASS_DIFFERS = 27
REFEREE_DIFFERS = 24
GRASS = lab((84, 168, 56))
REFEREE = np.tile(lab((23, 23, 31)), (3, 1))


def lists(countries):
    if sorted(country['ID'] for country in countries) != list(range(len(countries))):
        yield 'The IDs must run from 0 to 51, each once.'
    for number, size in enumerate(CONTINENT_SIZES):
        count = sum(country['continent'] == number for country in countries)
        if count != size:
            yield f'{CONTINENTS[number]} has {count} countries, the menus show {size}.'
    with open(made('interface', 'flags', 'countries.json')) as file:
        flags = {row['name']: row['ID'] for row in json.load(file)}
    for country in countries:
        if flags.get(country['name']) != country['ID']:
            yield f'{country["name"]} has no flag of that name and ID in ../interface/made/flags.'


def squads(countries):
    with open(made('wardrobe', 'wardrobe.json')) as file:
        wardrobe = {piece['name'] for piece in json.load(file)}
    owners = {}
    for country in countries:
        team, squad = country['name'], country['jugador']
        numbers = [man['numeroCamiseta'] for man in squad]
        if len(squad) != 7 or numbers[0] != 1 or len(set(numbers)) < 7 or not all(1 <= n <= 98 for n in numbers):
            yield f'{team} needs seven footballers with seven numbers up to 98, the goalkeeper first with number 1.'
        if len({tuple(piece for piece in pieces_of(man) if 'hair' in piece) for man in squad}) < 7:
            yield f'{team}: two have the same haircut. From afar it is all that tells them apart.'
        if len({man['nariz'] for man in squad}) < 3:
            yield f'{team} has fewer than three kinds of noses.'
        for man in squad:
            name = man['name']
            if len(name) > 10 or not set(name) <= LETTERS:
                yield f'{team}: "{name}" has more than 10 letters, or one that the fonts lack.'
            if name in owners:
                yield f'{name} plays for {owners[name]} and for {team}.'
            owners[name] = team
            for piece in set(pieces_of(man)) - wardrobe:
                yield f'{team}: {name} wears {piece}, which the wardrobe does not have.'


def own_kits(country, kits):
    team, home, away = country['name'], kits[0].zones, kits[1].zones
    if home[0][0] - away[0][0] < HOME_LIGHTER or difference(home, away) < TEAMS_DIFFER:
        yield f'{team}: the away kit must be clearly darker than the home kit.'
    for number, kit in enumerate(kits):
        colour = country['colorNumCamiseta'] if number == 0 else country['colorNumCamisetaSuplente'] if number < 4 else '#ffffff'
        if kit.number_contrast(colour) < NUMBER_READABLE:
            yield f'{team}: the number on "{ROWS[number]}" is hard to read ({kit.number_contrast(colour):.0f}).'
        if np.linalg.norm(kit.zones[0] - GRASS) < GRASS_DIFFERS:
            yield f'{team}: the shirt of "{ROWS[number]}" drowns in the grass.'
        if difference(kit.zones, REFEREE) < REFEREE_DIFFERS:
            yield f'{team}: "{ROWS[number]}" looks like the referee ({difference(kit.zones, REFEREE):.0f}).'


def designs(countries):
    """Goalkeepers may share a design, nobody else."""
    owners = {}
    for country in countries:
        for row, jersey in zip(JERSEYS, country['jerseys']):
            other = owners.setdefault(json.dumps(jersey), country['name'])
            if other != country['name']:
                yield f'{country["name"]} and {other} wear the same: "{row}".'


def matches(countries, kits):
    """Whatever a team wears, every opponent has a home or away kit that differs, and a keeper kit stands out from both."""
    zones = np.array([[kit.zones for kit in kits[ID]] for ID in range(len(kits))])
    apart = difference(zones[:, :, None, None], zones[None, None])          # country, kit, country, kit
    for a, b in permutations(countries, 2):
        team, other = a['ID'], b['ID']
        for kit in range(4):
            answers = [answer for answer in (0, 1) if apart[team, kit, other, answer] >= TEAMS_DIFFER]
            if not answers:
                yield f'{b["name"]} has nothing to wear against "{ROWS[kit]}" of {a["name"]} ({apart[team, kit, other, :2].max():.0f}).'
            elif kit < 2 and not any(
                    min(apart[team, keeper, team, kit], apart[team, keeper, other, answer]) >= KEEPER_DIFFERS
                    for keeper, answer in product((4, 5), answers)):
                yield f'{a["name"]}: no keeper kit stands out in "{ROWS[kit]}" against {b["name"]}.'


def all_problems(countries):
    yield from lists(countries)
    yield from squads(countries)
    yield from designs(countries)
    kits = {country['ID']: [Seen(path) for path, _ in file_names(country)] for country in countries}
    for country in countries:
        yield from own_kits(country, kits[country['ID']])
    yield from matches(countries, kits)
