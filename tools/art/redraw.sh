#!/bin/sh
# Draws every picture anew; some minutes' work, most of it the worlds and the bosses.
cd "$(dirname "$0")" || exit 1
for script in ui fighters skeletons items effects enemies bosses screens menu hub guidance title voyage worlds landmarks painted flags; do
    /usr/bin/python3 $script.py || exit 1
done
