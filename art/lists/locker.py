"""The old locker's shelves: shirts of some countries, and what the shop has, too, at the same prices."""
import wardrobe
from tables import country, lines, record, rows, save_json

REGULAR = 'Rallying'                                                    # the cheer of somebody who has bought none


def jerseys():
    """Country file, name and price of each shirt. A name is a text's key, and behind a blank what follows the text."""
    prices = record('locker.txt', 'prices')
    for row in rows('locker.txt', 'jerseys'):
        key = 'Countries/' + country(row['country'])['longName'].replace(' ', '')
        yield row['country'], key, prices['first']
        if row['shirts'] == 2:
            yield row['country'], f'{key} 2', prices['second']


def make():
    countries, names, costs = zip(*jerseys())
    shelves = {'Jerseys': list(zip(names, costs)),
               # the first pair and the first ball are the regular ones, which everybody has
               'Snickers': [(text, price) for number, text, price in wardrobe.in_coins('sneakers') if number],
               'Balls': [(f'balls/{row["description"]}', row['coins'] or row['bills'] * 50) for row in rows('shop.txt', 'balls')[1:]],
               'Cheers': [(text, price) for _, text, price in wardrobe.in_coins('cheer')],
               'Accessories': [(text, price) for _, text, price in wardrobe.in_coins('head')]}
    content = {'countries': countries}
    for shelf, goods in shelves.items():
        content[f'{shelf}Texts'] = [text for text, _ in goods]
        content[f'{shelf}Prices'] = [str(price) for _, price in goods]
    content['AccessoryAnimation'] = lines('locker.txt', 'poses')[0]
    content['CheerAnimation'] = [REGULAR] + [row['animation'] for row in rows('wardrobe.txt', 'cheers')]
    save_json('Menus/locker', content)
