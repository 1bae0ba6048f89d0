"""The gifts of the calendar's month, each grander than the one before."""
from chests_pictures import GIFT, gift_body, gift_head
from drawing import drawn

for look, colours in enumerate((("green", "ivory"), ("blue", "ivory"), ("purple", "gold"), ("red", "gold")), 1):
    drawn(f"calendar_gift_{look}_body", *colours, sheet=GIFT)(gift_body)
    drawn(f"calendar_gift_{look}_head", *colours, sheet=GIFT)(gift_head)
