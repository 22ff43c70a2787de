"""The kit room's shelves: shirts of some countries, and what the shop has, too, at the same prices."""
import clothes
from tables import CONTENT, read, rows, save_json

POSES = 'Standing Idle', 'Cheering', 'Strong Gesture', 'Victory'        # of the figures that show shirts and hats
COINS_PER_BILL = 50                                                     # the kit room takes coins only


def jerseys():
    """Country file, name and price of each shirt. A name is a text's key, and behind a blank what follows the text."""
    for row in rows('clothes.txt', 'country shirts'):
        key = 'Countries/' + read(f'content/Countries/{row["country"]}.json')['longName'].replace(' ', '')
        yield row['country'], key, row['second']
        if row['third'] != '-':
            yield row['country'], f'{key} 2', row['third']


def balls():
    """All but the first, which everybody has."""
    for ball in read('content/IconsData/balls.json')['array'][1:]:
        yield f'balls/{ball["description"]}', ball['coins'] * (COINS_PER_BILL if ball.get('coinIcon') == clothes.BILLS else 1)


def make():
    countries, names, costs = zip(*jerseys())
    shelves = {'Jerseys': list(zip(names, costs)),
               'Snickers': [(text, price) for number, text, price in clothes.in_coins('sneakers') if number],     # the first pair is the regular one
               'Balls': list(balls()),
               'Cheers': [(text, price) for _, text, price in clothes.in_coins('cheer')],
               'Accessories': [(text, price) for _, text, price in clothes.in_coins('head')]}
    content = {'countries': countries}
    for shelf, goods in shelves.items():
        content[f'{shelf}Texts'] = [text for text, _ in goods]
        content[f'{shelf}Prices'] = [str(price) for _, price in goods]
    content['AccessoryAnimation'] = POSES
    content['CheerAnimation'] = (CONTENT / 'ItemLists/cheers.txt').read_text().splitlines()
    save_json('IconsData/kitRoom', 'clothes.txt', content)
