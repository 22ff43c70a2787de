import clothes
import competitions
import kit_room

clothes.make()
kit_room.make()
competitions.make()
