"""Writes all lists of the game's economy and progress into content, under the names by which the game asks for them."""
import locker
import opponents
import wardrobe
from tables import (COIN, COIN_LIMITED, COIN_PACK, DRINK, DRINK_LIMITED, DRINK_PACK, DRINK_TYPE, LOOK, MEDAL, MISSION, PACK, PACK_LINE, SURPRISE,
                    TROPHY, UPGRADE, lines, record, rows, save_json, save_lines, save_list, words)

NUMBERS = 'One', 'Two', 'Three', 'Four', 'Five'


def purse():
    costs = {row['match']: row for row in rows('economy.txt', 'match')}
    order = [(what, f'{kind}{number}') for kind, most in (('Season', 3), ('Challenge', 5), ('Tournament', 3))
             for what in ('energy', 'coins') for number in NUMBERS[:most]]
    order += [(what, kind) for what in ('energy', 'coins') for kind in ('WorldTour', 'Local')]
    save_list('IconsData/consumeSettings', None, [{f'{what}PerMatch{match}': costs[match][what] for what, match in order}])
    for name in 'energySettings', 'seassonSettings', 'generalSettings', 'coinShopSettings', 'energyDrinkStoreSettings':
        save_list(f'IconsData/{name}', None, [record('economy.txt', name)])
    save_list('IconsData/surprise', SURPRISE, [record('economy.txt', 'surprise')])
    breath = {f'value{n}': int(most) for n, most in enumerate(lines('economy.txt', 'breath')[0][1:], 1)}
    save_list('IconsData/upgrades', UPGRADE, [
        dict(type=row['type'], minValue=row['from'], maxValue=row['to'], price1=row['step2'],          # the stats begin at 10, so nobody ever pays price1
             **{f'price{n}': row[f'step{n}'] for n in range(2, 11)}, **(breath if row['type'] == 'stamina' else {}))
        for row in rows('economy.txt', 'upgrades')])
    save_json('Experience/xp', {'lvlxp': [[row['level'], row['experience']] for row in rows('economy.txt', 'xp')]})


def shop():
    def table(name):
        return rows('shop.txt', name)

    save_list('IconsData/coinShop', COIN, [dict(row, extraIcon=0 if row['shopID'] == 'ad' else -1) for row in table('coinShop')])
    save_list('IconsData/coinShopLimited', COIN_LIMITED, table('coinShopLimited'))
    save_list('IconsData/coinShopPack', COIN_PACK, table('coinShopPack'))
    drinks = table('drinks')
    save_list('IconsData/drinkTypes', DRINK_TYPE, [{k: row[k] for k in DRINK_TYPE} for row in drinks])
    save_list('IconsData/drinks', DRINK, [dict(itemID=row['productID'], productID=row['productID'], coins=row['coins'], description=row['description'])
                                          for row in drinks])
    save_list('IconsData/drinksLimited', DRINK_LIMITED, table('drinksLimited'))
    save_list('IconsData/drinksPack', DRINK_PACK, table('drinksPack'))
    packs = table('packsSettings')
    save_list('IconsData/packsSettings', PACK, [dict(row, fenrimoID=row['packID']) for row in packs])
    for pack in packs[1:]:
        save_list(f'IconsData/packs/{pack["packID"]}', PACK_LINE, table(pack['packID']))
    for name in 'balls', 'stadiums':
        save_list(f'IconsData/{name}', LOOK, [dict(itemID=row['itemID'], description=row['description'], coins=row['coins'] or row['bills'],
                                                   coinIcon=int(row['bills'] > 0)) for row in table(name)])
    save_list('IconsData/formations', LOOK, table('formations'))


def progress():
    numbers = {'missions/goals': [1, *range(5, 12)], 'missions/level': [2, *range(12, 19)],
               'missions/tackles': [3, *range(19, 26)], 'missions/shopping': [4, *range(26, 33)]}
    missions = []
    for title, icon, *chain in lines('progress.txt', 'missions')[1:]:
        for number, step in zip(numbers[title], chain, strict=True):
            times, reward = step.split(' for ')
            money = 'hard' if reward.endswith(' bills') else 'soft'
            missions.append({'id': f'mission{number:03}', 'icon': icon, 'title': title, 'steps': times, money: reward.split()[0],
                             'areLast': number == numbers[title][-1]})
    save_list('IconsData/missions', MISSION, sorted(missions, key=lambda one: one['id']))
    save_list('IconsData/medals', MEDAL, [dict(row, icon=row['id'], title=f'medals/{row["id"]}', description=f'medals/{row["id"]} text')
                                          for row in rows('progress.txt', 'medals')])
    save_list('IconsData/trophies', TROPHY, rows('progress.txt', 'trophies'))


def competitions():
    save_json('Menus/seasons', [dict(row, seasonJsonName=str(row['seasonJsonName'])) for row in rows('competitions.txt', 'seasons')])
    save_json('Menus/tournaments', rows('competitions.txt', 'tournaments'))
    save_json('Menus/worldTour', {'countries': words('competitions.txt', 'worldTour')})
    save_json('Menus/advertRewards', {'rewards': rows('economy.txt', 'adverts')})


def screens():
    pieces = lines('screens.txt', 'screens')
    for screen, *components in pieces:
        save_lines(f'IntegrationScene/{screen}', components)
    order = {'screens': [screen for screen, *_ in pieces], 'components': words('screens.txt', 'components'), 'transitions': words('screens.txt', 'transitions')}

    def numbered(section, **kinds):
        return [{field: order[kind].index(row[field]) for field, kind in kinds.items()} for row in rows('screens.txt', section)]

    fades = [dict(screenOut=row['screenOut'], transition=1, screen=row['screen']) for row in numbered('fade', screenOut='screens', screen='screens')]
    save_json('UITransitions/TransitionManager', {
        'inAnimation': numbered('enter', screen='screens', transition='transitions', component='components'),
        'outAnimation': numbered('leave', screenOut='screens', component='components', transition='transitions', screen='screens'),
        'screenFadeTransition': fades})


def names():
    save_lines('Names/nouns', words('nouns.txt'))
    found = words('adjectives.txt')
    for word in 'adorable', 'dismal', 'distant', 'downright', 'dreary', 'oblong', 'precious', 'tremendous':    # these come twice as often
        found.insert(found.index(word) + 4, word)
    save_lines('Names/adjectives', found)


wardrobe.make()
purse()
shop()
progress()
competitions()
screens()
names()
locker.make()
opponents.make()
