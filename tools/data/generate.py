#!/usr/bin/env python3
"""Writes every table and both text files under assets/Data/ from the sources in this folder."""

import bosses
import economy
import enemies
import ships
import texts
from table import write


def main():
    player_guns = ships.generate()
    enemy_rows, enemy_guns = enemies.generate()
    boss_rows, boss_guns = bosses.generate()
    write("Enemy", enemy_rows + boss_rows)
    write("Main", player_guns + sorted(enemy_guns + boss_guns, key=lambda row: row["ID"]))
    economy.generate()
    texts.generate()


if __name__ == "__main__":
    main()
