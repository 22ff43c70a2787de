"""Leagues, cups and what matches cost. The game reads each column from another file."""
from tables import lines, rows, save_json, save_list

TABLE = 'competitions.txt'
NUMBERS = 'One', 'Two', 'Three', 'Four', 'Five'
TEAMS = 8


def make():
    leagues, cups, challenges = (rows(TABLE, section) for section in ('leagues', 'cups', 'challenges'))
    costs = {}
    for kind, matches in ('Season', leagues), ('Challenge', challenges), ('Tournament', cups):
        costs |= {f'energyPerMatch{kind}{number}': match['energy'] for number, match in zip(NUMBERS, matches)}
        costs |= {f'coinsPerMatch{kind}{number}': match['stake'] for number, match in zip(NUMBERS, matches)}
    tour, free = rows(TABLE, 'other matches')
    costs |= dict(energyPerMatchWorldTour=tour['energy'], energyPerMatchLocal=free['energy'],
                  coinsPerMatchWorldTour=tour['stake'], coinsPerMatchLocal=free['stake'])
    save_list('IconsData/consumeSettings', TABLE, [costs])

    minutes = int(lines(TABLE, 'match days')[0][1])
    prizes = {f'winHC{number}': league['prize'] for number, league in zip(NUMBERS, leagues)}
    save_list('IconsData/seassonSettings', TABLE, [dict(minutesPerMatch=minutes, **prizes)])

    save_json('IconsData/seasons', TABLE, [
        dict(seasonJsonName=str(number), seasonToUnlock=f'season{number - 1}' if number > 1 else '', price=league['entry'],
             screen=f'screen_season_{number}', teams=TEAMS)
        for number, league in enumerate(leagues, 1)])
    save_json('IconsData/tournaments', TABLE, [
        dict(tournamentJsonName=f't{number}', tournamentToUnlock=f'tournamentt{number - 1}' if number > 1 else '', price=cup['entry'],
             screen=f'screen_tournament_{number}', teams=TEAMS, cupNameCode=f'cup/{number}', rewardHC=cup['prize'], rewardImgName='coins_bills',
             trophieName=f'trophie{number:03}')
        for number, cup in enumerate(cups, 1)])
