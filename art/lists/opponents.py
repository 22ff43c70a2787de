"""Computer players for challenges, leagues, cups and the tour: as the game stores people, with looks that fit their level."""
import json
import random

import wardrobe
from tables import rows, save_json, words

GENERATED = 30
# Out of 82: levels 1 and 2 play easily, from 8 on they are hard.
LEVELS = {1: 16, 2: 16, 3: 12, 4: 11, 5: 8, 6: 6, 7: 5, 8: 4, 9: 2, 10: 2}
LANGUAGES = {'es': 'arg col crc esp mex pan per uru bol ven chi ecu', 'pt': 'bra por', 'pl': 'pol', 'fr': 'fra bel sen cgo tun mar', 'de': 'ger aut sui'}
COMMON_HAIR, RARE_HAIR = range(7), range(7, 11)
# How many of ten wear something of a kind: the field for its number, and the one for its type where hands, legs and shirts need it
CLOTHES = [('beard', 'hair2', None, 3), ('head', 'head', None, 6), ('sneakers', 'Snickers', None, 8), ('cheer', 'Cheer', None, 8),
           ('torso', 'torso', 'torsoType', 4), ('legs', 'leg', 'legType', 4), ('hands', 'hand', 'handType', 3)]


def people(chance):
    """Names and countries: those of players.txt, then some as the game names newcomers."""
    known = [(row['name'], row['country']) for row in rows('players.txt', None)]
    countries = [country for _, country in known]
    adjectives, nouns = ([word for word in words(f'{kind}.txt') if len(word) < 8] for kind in ('adjectives', 'nouns'))
    for country in chance.sample(countries, GENERATED):
        known.append((f'{chance.choice(adjectives).title()} {chance.choice(nouns).title()}', country))
    return known


def look(chance, level):
    """Newcomers wear simple things, old hands anything."""
    pieces = list(wardrobe.pieces())

    def one(kind):
        return chance.choice([number for this, number, _, worth in pieces if this == kind and worth <= 2 + level / 2])

    found = dict(hair1=one('hair'), colorSkin=chance.randrange(5), colorHair=chance.choice(RARE_HAIR if chance.random() < .15 else COMMON_HAIR))
    for kind, field, _, often in CLOTHES:
        if chance.random() < often / 10:
            found[field] = one(kind)
    return found


def profile(chance, number, name, country, level):
    played = level * 9 + chance.randrange(9)
    won = round(played * (.32 + .03 * level))
    drawn = round(played * .15)
    stats = [min(100, max(10, 10 * round(level + chance.uniform(-1, 2)))) for _ in range(3)]
    wears = dict(Snickers=-1, Cheer=-1, Accessory=0, hair1=-1, hair2=-1, extraHair='', head=-1, leg=-1, legType=0, torso=-1, torsoType=0, hand=-1, handType=0,
                 stadium=chance.randrange(5), colorHair=0, colorSkin=0) | look(chance, level)
    return dict(username=name.replace(' ', '_'), displayName=name, hublineID=f'local-{number:02}', hublineSecret='', fbId='', steamId='', qorId='',
                notificationToken='', appVersionString='', appInternalVersion=0,
                language=next((language for language, places in LANGUAGES.items() if country in places.split()), 'en'),
                lvl=level, currentXP=0, win=won, draw=drawn, lose=played - won - drawn, country=country, shirtNumber=chance.randrange(2), gkShirtNumber=0,
                Ball=chance.randrange(15), **wears, statsSpeed=stats[0], statsPrecition=stats[1], statsTackle=stats[2])


def make():
    chance = random.Random(7)
    levels = [level for level, count in LEVELS.items() for _ in range(count)]
    chance.shuffle(levels)
    save_json('Players/opponents', {'opponents': [profile(chance, number, *who, level)
                                                  for number, (who, level) in enumerate(zip(people(chance), levels, strict=True), 1)]})
