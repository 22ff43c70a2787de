"""What the captain can buy to wear: everything in the wardrobe at the price of its worth, the cheapest first."""
from tables import read, rows, save_list, words

TABLE = 'clothes.txt'
# kind of piece -> item's name, the file that offers it
SHELVES = {'hair': ('hair1_{}', 'hair'), 'beard': ('hair2_{}', 'hair'), 'head': ('head_{}', 'accessories'), 'torso': ('torso_{}_t', 'accessories'),
           'hands': ('hands_{}_t', 'accessories'), 'wristband': ('hands_{}_o', 'accessories'), 'legs': ('legs_{}_t', 'accessories'),
           'sneakers': ('snicker_{}', 'sneakers'), 'cheer': ('cheer_{}', 'cheers')}
BILLS = 1


def pieces():
    """Kind, number, text and worth of everything that can be worn or danced."""
    for piece in read('art/wardrobe/made/wardrobe.json'):
        if piece['kind'] in SHELVES:
            yield piece['kind'], int(piece['name'].rsplit('_', 1)[1]), f'items/{piece["name"]}', piece['worth']
    for number, cheer in enumerate(rows(TABLE, 'cheers'), 1):           # the first is 1, its text 00
        yield 'cheer', number, f'items/cheer_{number - 1:02}', cheer['worth']


def rounded(price):
    """Prices that look like prices: 75, 230, 1250."""
    step = 5 if price < 100 else 10 if price < 500 else 50
    return round(price / step) * step


def price(kind, worth):
    coins = {row['worth']: row['coins'] for row in rows(TABLE, 'worth')}
    shares = {row['kind']: row['share'] for row in rows(TABLE, 'kinds')}
    return rounded(coins[worth] * shares[kind])


def in_coins(kind):
    """Number, text and price of all pieces of a kind, also of those that the shop sells for bills. What is free there is free here."""
    free = words(TABLE, 'free')
    return [(number, text, 0 if SHELVES[kind][0].format(number) in free else price(kind, worth)) for this, number, text, worth in pieces() if this == kind]


def items():
    """Item -> its record, in the order of the shelves."""
    in_bills = {row['worth']: row['bills'] for row in rows(TABLE, 'worth')}
    free, bills = set(words(TABLE, 'free')), set(words(TABLE, 'bills'))
    found = {}
    for kind, number, text, worth in pieces():
        item = SHELVES[kind][0].format(number)
        coins = 0 if item in free else in_bills[worth] if item in bills else price(kind, worth)
        found[item] = dict(record=record(item, coins, BILLS if item in bills else 0, text), shelf=SHELVES[kind][1],
                           order=(list(SHELVES).index(kind), coins and price(kind, worth), number))
    for name in (free | bills) - found.keys():
        raise SystemExit(f'{TABLE} names {name}, which nobody can wear.')
    return sorted(found.values(), key=lambda one: one['order'])


def record(item, coins, currency=0, text=''):
    return dict(itemID=item, coins=coins, background=0, coinIcon=currency, extraIcon=0, description=text, extraState=0)


def tones(kind):
    """Colours cost nothing. A price only keeps the rare ones from those who start."""
    rare = words(TABLE, 'rare colours')
    for number, colour in enumerate(colour.lstrip('#') for colour in read('content/Models/palette.json')[kind]):
        yield record(f'color{kind.title()}_{number}_{colour.upper()}', int(colour in rare))


def make():
    everything = items()
    for shelf in dict.fromkeys(item['shelf'] for item in everything):
        save_list(f'IconsData/{shelf}', TABLE, [item['record'] for item in everything if item['shelf'] == shelf])
    save_list('IconsData/hairColor', TABLE, tones('hair'))
    save_list('IconsData/skinColor', TABLE, tones('skin'))
