#!/usr/bin/python3 -B
"""Plays sixty days with eight kinds of players, who never pay and never watch an advert, and tells what they can afford when.

    ./simulate.py [PLAYERS OF EACH KIND]

It reads the finished lists in content, so run ./build after a change of the tables."""
import math
import random
import sys
from statistics import mean, median

from scripts.tables import read

DAYS = 60
HABITS = {'casual': [(18, 5)], 'keen': [(8, 10), (19, 15)]}          # hour of the day and matches
MINUTES = 5                                                            # from one kick-off to the next
DRAWS = .15
DIARY = 'challenge', 'league', 'tour', 'challenge', 'cup'              # what is played in turn
POCKET = 300                                                           # coins kept for the next matches


def items(name):
    """A list's records. They leave out what is 0."""
    return [{'coinIcon': 0, 'soft': 0, 'hard': 0} | record for record in read(f'content/IconsData/{name}.json')['array']]


COSTS, ENERGY, SEASON, UPGRADES = items('consumeSettings')[0], items('energySettings')[0], items('seassonSettings')[0], items('upgrades')
XP, LEAGUES, CUPS = read('content/Experience/xp.json')['lvlxp'], read('content/IconsData/seasons.json'), read('content/IconsData/tournaments.json')
NUMBERS = 'One', 'Two', 'Three', 'Four', 'Five'
CHAINS = {}
for mission in items('missions'):
    CHAINS.setdefault(mission['title'].split('/')[1], []).append(mission)
GOODS = [item for shelf in ('hair', 'accessories', 'sneakers', 'cheers', 'balls', 'stadiums') for item in items(shelf)]
FREE = sum(not item['coins'] for item in GOODS)
SHOW_PIECES = sorted((item for item in GOODS if item['coinIcon']), key=lambda item: item['coins'])
HATS = sorted(item['coins'] for item in GOODS if item['itemID'].startswith('head_') and not item['coinIcon'])
DRINK = min(items('drinks'), key=lambda drink: drink['coins'])
DRINK_HEALS = next(kind['heal'] for kind in items('drinkTypes') if kind['productID'] == DRINK['productID'])
# A player's first three wishes. The middle of each part of the shelf, so that he has a choice.
WISHES = {'small': HATS[len(HATS) // 6], 'nice': HATS[len(HATS) // 2], 'best': HATS[-1]}


def experience_for(level):
    """The game's own lines between the rows of the table."""
    last = (1, 1)
    for row in XP:
        if row[0] == level:
            return row[1]
        if row[0] > level:
            break
        last = row
    else:
        last, row = XP[-1], XP[-2]
    return math.floor(last[1] + (row[1] - last[1]) * (level - last[0]) / (row[0] - last[0]))


def some(chance, average):
    """A small number around an average: goals, tackles."""
    count, rest = 0, chance.random()
    while rest > math.exp(-average):
        count, rest = count + 1, rest * chance.random()
    return count


class Player:
    def __init__(self, chance, wins):
        self.chance, self.wins = chance, wins
        self.coins, self.bills, self.energy, self.level, self.xp = 1500, 30, 100.0, 1, 0
        self.matches, self.earned, self.earned_bills, self.waits, self.broke = 0, 0, 0, 0, 0
        self.done, self.chain = dict.fromkeys(CHAINS, 0), dict.fromkeys(CHAINS, 0)
        self.owned = {item['itemID'] for item in GOODS if not item['coins']}
        self.steps = dict.fromkeys((row['type'] for row in UPGRADES), 1)
        self.league, self.leagues_open, self.cup, self.cups_open = [], 0, 0, 0
        self.titles, self.cups = 0, 0
        self.first, self.level_at, self.wish = {}, {1: 0}, None

    def gain(self, coins=0, bills=0):
        self.coins, self.bills = self.coins + coins, self.bills + bills
        self.earned, self.earned_bills = self.earned + coins, self.earned_bills + bills

    def claim(self):
        """What a mission counts beyond its end is lost: the next one begins at nothing when this one's prize is taken."""
        for kind, chain in CHAINS.items():
            mission = chain[self.chain[kind]]
            if self.done[kind] >= mission['steps']:
                self.done[kind] = 0
                self.chain[kind] = min(self.chain[kind] + 1, len(chain) - 1)
                self.gain(mission['soft'], mission['hard'])

    def play(self, mode):
        """One match: 1 won, 0 drawn, -1 lost; nothing when he has to wait for energy."""
        number = {'challenge': min(self.level, 5) - 1, 'league': self.leagues_open, 'cup': self.cups_open, 'tour': None}[mode]
        match = 'WorldTour' if number is None else {'challenge': 'Challenge', 'league': 'Season', 'cup': 'Tournament'}[mode] + NUMBERS[number]
        energy, stake = COSTS[f'energyPerMatch{match}'], COSTS[f'coinsPerMatch{match}']
        if self.coins < stake:                                          # a quick match costs nothing, and its goals count for missions
            energy = stake = 0
            self.broke += 1
        while self.energy < energy:
            if self.coins < POCKET + DRINK['coins']:
                self.waits += 1
                return None
            self.coins, self.energy = self.coins - DRINK['coins'], self.energy + DRINK_HEALS
        self.energy -= energy
        self.matches += 1
        luck = self.chance.random()
        result = 1 if luck < self.wins else 0 if luck < self.wins + DRAWS else -1
        self.gain(stake * result)                                       # back twice, once or not at all
        length = .5 if mode == 'challenge' else 1                       # a challenge is half a match
        self.done['goals'] += (result == 1) + some(self.chance, length * (.6, .8, 1)[result + 1])
        self.done['tackles'] += some(self.chance, 2.5 * length)
        return result

    def challenge(self):
        result = self.play('challenge')
        if result is None:
            return
        lead = result * (1 if self.chance.random() < .65 else 2) + self.chance.randrange(2) - self.chance.randrange(3)    # the other half is the opponent's
        self.xp += 3 if lead > 0 else lead == 0
        if self.xp >= experience_for(self.level):
            self.xp, self.level = 0, self.level + 1
            self.level_at[self.level] = self.matches
            self.done['level'] += 1

    def tour(self):
        self.play('tour')

    def season(self):
        if not self.league:
            price = LEAGUES[self.leagues_open]['price']
            if self.coins < price + POCKET:
                return self.tour()
            self.coins -= price
        result = self.play('league')
        if result is None:
            return
        self.league.append(result)
        if len(self.league) == 7:
            points = sum((0, 1, 3)[result + 1] for result in self.league)
            best = max(sum(self.chance.choices((3, 1, 0), (3, 2, 3))[0] for _ in range(7)) for _ in range(7))
            if points + self.chance.random() > best + .5:
                self.titles += 1
                self.gain(bills=SEASON['winHC' + NUMBERS[self.leagues_open]])
                self.leagues_open = min(self.leagues_open + 1, 2)
            self.league = []

    def knockout(self):
        if not self.cup:
            price = CUPS[self.cups_open]['price']
            if self.coins < price + POCKET:
                return self.tour()
            self.coins -= price
        result = self.play('cup')
        if result is None:
            return
        self.cup = self.cup + 1 if result == 1 or result == 0 and self.chance.random() < .5 else 0
        if self.cup == 3:
            self.cups += 1
            self.gain(bills=CUPS[self.cups_open]['rewardHC'])
            self.cup, self.cups_open = 0, min(self.cups_open + 1, 2)

    def shop(self):
        """First the three wishes in turn, then whatever takes his fancy, every third time some training. Bills go at once."""
        for item in SHOW_PIECES:
            if item['itemID'] not in self.owned and self.bills >= item['coins']:
                self.bills -= item['coins']
                self.owned.add(item['itemID'])
                self.first.setdefault('bills', self.matches)
                self.done['shopping'] += item['itemID'].split('_')[0] != 'balls'
                break
        for wish, price in WISHES.items():
            if wish not in self.first:
                if self.coins >= price + POCKET:
                    self.coins -= price
                    self.first[wish] = self.matches
                    self.owned.add(next(item['itemID'] for item in GOODS if item['coins'] == price and item['itemID'].startswith('head_')
                                        and item['itemID'] not in self.owned))
                    self.done['shopping'] += 1
                return
        if not self.wish:
            open_steps = [row for row in UPGRADES if self.steps[row['type']] < 10]
            left = [item for item in GOODS if item['itemID'] not in self.owned and not item['coinIcon']]
            if open_steps and (self.chance.random() < .33 or not left):
                row = min(open_steps, key=lambda row: row[f'price{self.steps[row["type"]] + 1}'])
                self.wish = row['type'], row[f'price{self.steps[row["type"]] + 1}']
            elif left:
                item = self.chance.choice(left)
                self.wish = item['itemID'], item['coins']
        if self.wish and self.coins >= self.wish[1] + POCKET:
            what, price = self.wish
            self.coins, self.wish = self.coins - price, None
            if what in self.steps:
                self.steps[what] += 1
            else:
                self.owned.add(what)
                self.done['shopping'] += 1

    def ceiling(self):
        return next(row for row in UPGRADES if row['type'] == 'stamina')[f'value{self.steps["stamina"]}']

    def rest(self, minutes):
        self.energy = min(self.ceiling(), self.energy + minutes * 60 / ENERGY['recoverSeconds'] * ENERGY['recoverCuantity'])


def live(chance, habit, wins):
    player, diary, clock, after = Player(chance, wins), 0, 0, {}
    for day in range(1, DAYS + 1):
        for hour, matches in HABITS[habit]:
            now = (day * 24 + hour) * 60
            player.rest(now - clock)
            clock = now
            for _ in range(matches):
                {'challenge': player.challenge, 'league': player.season, 'tour': player.tour, 'cup': player.knockout}[DIARY[diary % len(DIARY)]]()
                diary += 1
                if player.matches % 2 == 0:
                    player.claim()
                player.shop()
                player.rest(MINUTES)
                clock += MINUTES
        after[day] = len(player.owned), player.level, sum(player.steps.values()) - len(player.steps)
    player.after = after
    return player


def report(habit, wins, count):
    chance = random.Random(f'{habit} {wins}')
    people = [live(chance, habit, wins) for _ in range(count)]

    def usual(value):
        return median(map(value, people))

    def average(value):
        return mean(map(value, people))

    def matches_for(level):
        return mean([one.level_at[level + 1] - one.level_at[level] for one in people if level + 1 in one.level_at] or [math.nan])

    return (habit, f'{wins:.0%}',
            *(f'{usual(lambda one: one.first.get(wish, math.inf)):.0f}' for wish in (*WISHES, 'bills')),
            f'{average(lambda one: one.earned / one.matches):.0f}', f'{average(lambda one: one.earned_bills / DAYS):.0f}',
            *(f'{usual(lambda one: one.after[day][0]) - FREE:.0f}' for day in (7, 30, 60)),
            *(f'{usual(lambda one: one.after[day][1]):.0f}' for day in (7, 30, 60)), f'{usual(lambda one: one.after[60][2]):.0f}',
            f'{average(lambda one: one.titles):.0f}', f'{average(lambda one: one.cups):.0f}', f'{average(lambda one: one.waits) / DAYS:.2f}',
            f'{average(lambda one: 1 - one.broke / one.matches):.1%}',
            *(f'{matches_for(level):.0f}' for level in (1, 10, 20)))


HEADS = (('', 'player'), ('', 'wins'), ('buys', 'small'), ('after', 'nice'), ('match', 'best'), ('', 'bills'), ('coins', 'match'), ('bills', 'day'),
         ('things', '7 d'), ('bought', '30 d'), ('after', '60 d'), ('level', '7 d'), ('after', '30 d'), ('', '60 d'), ('of 36', 'steps'),
         ('titles', 'league'), ('', 'cup'), ('waits', 'day'), ('pays', 'stake'), ('matches', '1st'), ('for a', '10th'), ('level', '20th'))


def main():
    count = int(sys.argv[1]) if len(sys.argv) > 1 else 100
    energy = COSTS['energyPerMatchChallengeOne']
    print(f'A newcomer plays {100 // energy} matches in a row, then one every {energy * ENERGY["recoverSeconds"] / ENERGY["recoverCuantity"] / 60:.0f} minutes;'
          f' empty is full again after {100 * ENERGY["recoverSeconds"] / ENERGY["recoverCuantity"] / 3600:.1f} hours.')
    print(f'The shop holds {len(GOODS) - FREE} things for money. Three hats to wish for: {", ".join(f"{wish} {price}" for wish, price in WISHES.items())} coins.\n')
    for row in (*zip(*HEADS), *(report(habit, wins, count) for habit in HABITS for wins in (.15, .35, .5, .65))):
        print(''.join(cell.rjust(8 if n else 6) for n, cell in enumerate(row)))


if __name__ == '__main__':
    main()
