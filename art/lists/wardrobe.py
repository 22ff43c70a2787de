"""What the captain can buy: everything in the wardrobe at the price of its worth, the cheapest first."""
import tables
from tables import LOOK, rows, save_list, words

# kind of piece -> item's name, the file that offers it
SHELVES = {'hair': ('hair1_{}', 'hair'), 'beard': ('hair2_{}', 'hair'), 'head': ('head_{}', 'accessories'), 'torso': ('torso_{}_t', 'accessories'),
           'hands': ('hands_{}_t', 'accessories'), 'wristband': ('hands_{}_o', 'accessories'), 'legs': ('legs_{}_t', 'accessories'),
           'sneakers': ('snicker_{}', 'sneakers'), 'cheer': ('cheer_{}', 'cheers')}
BILLS = 1


def pieces():
    """Kind, number, text and worth of everything that can be worn or danced."""
    for piece in tables.pieces():
        if piece['kind'] in SHELVES:
            yield piece['kind'], int(piece['name'].rsplit('_', 1)[1]), f'items/{piece["name"]}', piece['worth']
    for cheer in rows('wardrobe.txt', 'cheers'):                       # the first celebration is 1, its text 00
        yield 'cheer', cheer['number'], f'items/cheer_{cheer["number"] - 1:02}', cheer['worth']


def rounded(price):
    """Prices that look like prices: 75, 230, 1250."""
    step = 5 if price < 100 else 10 if price < 500 else 50
    return round(price / step) * step


def price(kind, worth):
    coins = {row['worth']: row['coins'] for row in rows('economy.txt', 'worth')}
    shares = {row['kind']: row['share'] for row in rows('economy.txt', 'kinds')}
    return rounded(coins[worth] * shares[kind])


def in_coins(kind):
    """Number, text and price of all pieces of a kind, also of those that the shop sells for bills. What is free there is free here."""
    free = words('wardrobe.txt', 'free')
    return [(number, text, 0 if SHELVES[kind][0].format(number) in free else price(kind, worth)) for this, number, text, worth in pieces() if this == kind]


def items():
    """Item -> its record, in the order of the shelves."""
    in_bills = {row['worth']: row['bills'] for row in rows('economy.txt', 'worth')}
    free, bills = set(words('wardrobe.txt', 'free')), set(words('wardrobe.txt', 'bills'))
    found = {}
    for kind, number, text, worth in pieces():
        item = SHELVES[kind][0].format(number)
        coins = 0 if item in free else in_bills[worth] if item in bills else price(kind, worth)
        found[item] = dict(itemID=item, coins=coins, coinIcon=BILLS if item in bills else 0, description=text, shelf=SHELVES[kind][1],
                           order=(list(SHELVES).index(kind), coins and price(kind, worth), number))
    for name in (free | bills) - found.keys():
        raise SystemExit(f'wardrobe.txt names {name}, which nobody can wear.')
    return dict(sorted(found.items(), key=lambda one: one[1]['order']))


def tones(kind):
    """Colours cost nothing. A price only keeps the rare ones from those who start."""
    rare = words('wardrobe.txt', 'rare colours')
    for number, colour in enumerate(colour.lstrip('#') for colour in tables.colours()[kind]):
        yield dict(itemID=f'color{kind.title()}_{number}_{colour.upper()}', coins=int(colour in rare))


def make():
    everything = items().values()
    for shelf in dict.fromkeys(item['shelf'] for item in everything):
        save_list(f'IconsData/{shelf}', LOOK, [{k: v for k, v in item.items() if k in LOOK} for item in everything if item['shelf'] == shelf])
    save_list('IconsData/hairColor', LOOK, tones('hair'))
    save_list('IconsData/skinColor', LOOK, tones('skin'))
