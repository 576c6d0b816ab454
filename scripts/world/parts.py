"""What people are put together from, as SVG on a ground 300 wide and 440 high: the light comes from the upper left."""

SKINS = {  # skin, its shadow, its lines, lips
    "pale": ("#f6d6bb", "#e3b294", "#a9735a", "#b9605a"),
    "fair": ("#f0c8a4", "#d9a37d", "#9a6644", "#ac5247"),
    "tan": ("#dca878", "#c08558", "#85553a", "#9c493c"),
    "brown": ("#b27a4e", "#935c37", "#633a24", "#87392e"),
    "dark": ("#85533a", "#683d29", "#3f2318", "#662c27"),
}
HEADS = {  # half the width, of the jaw, its height, half the chin, its height
    "oval": (48, 37, 196, 8, 223),
    "round": (51, 42, 196, 13, 222),
    "heart": (49, 34, 194, 6, 221),
    "long": (45, 37, 202, 12, 230),
    "square": (50, 44, 199, 19, 226),
    "broad": (55, 50, 199, 24, 227),
    "gaunt": (45, 33, 200, 10, 230),
}
INK, LINEN, GOLD = "#211d22", "#f1e6cb", "#e8c36a"


def mix(a, b, share):
    """Of two colours."""
    parts = ((int(a[i : i + 2], 16), int(b[i : i + 2], 16)) for i in (1, 3, 5))
    return "#" + "".join(f"{round(x + (y - x) * share):02x}" for x, y in parts)


def dark(colour, share=0.25):
    return mix(colour, "#120c1c", share)


def light(colour, share=0.15):
    return mix(colour, "#fff2d8", share)


def area(d, fill, opacity=1):
    return f'<path d="{d}" fill="{fill}"' + (f' opacity="{opacity}"' if opacity < 1 else "") + "/>"


def line(d, colour, width=2, opacity=1):
    return (
        f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" '
        'stroke-linejoin="round"' + (f' opacity="{opacity}"' if opacity < 1 else "") + "/>"
    )


def dot(x, y, r, fill, ry=None):
    return f'<ellipse cx="{x}" cy="{y}" rx="{r}" ry="{ry or r}" fill="{fill}"/>'


def both(shape):
    """A shape at the left and its mirror image."""
    return shape + f'<g transform="translate(300 0) scale(-1 1)">{shape}</g>'


# ---- The head


def head(kind, skin, age, ears=True):
    w, jaw, jaw_y, chin, chin_y = HEADS[kind]
    base, shade, lines, _ = SKINS[skin]

    def side(s):
        return (
            f"C{150 + s * w} {168} {150 + s * (jaw + 5)} {jaw_y - 14} {150 + s * jaw} {jaw_y}"
            f"C{150 + s * (jaw - 6)} {jaw_y + 14} {150 + s * (chin + 10)} {chin_y} {150 + s * chin * 0.6:.0f} {chin_y}"
        )

    skull = f"C{150 - w} 118 {150 - w * 0.6:.0f} 103 150 103C{150 + w * 0.6:.0f} 103 {150 + w} 118 {150 + w} 150"
    outline = (
        f"M{150 - w} 150{skull}{side(1)}L{150 - chin * 0.6:.0f} {chin_y}"
        f"C{150 - chin - 10} {chin_y} {150 - jaw + 6} {jaw_y + 14} {150 - jaw} {jaw_y}"
        f"C{150 - jaw - 5} {jaw_y - 14} {150 - w} 168 {150 - w} 150Z"
    )
    shadow = (
        f"M{150 + w} 150{side(1)}C{150 + jaw - 18} {chin_y - 8} {150 + jaw - 8} {jaw_y - 16} {150 + w - 12} 168"
        f"Q{150 + w - 9} 150 {150 + w - 12} 128Q{150 + w - 2} 132 {150 + w} 150Z"
    )
    drawn = ""
    if ears:
        drawn = (
            dot(150 - w, 167, 6.5, base, 11)
            + dot(150 + w, 167, 6.5, shade, 11)
            + line(f"M{147 - w} 162q-3 5 1 10", shade)
        )
    drawn += area(outline, base) + area(shadow, shade, 0.75)
    if age > 1:
        drawn += line("M127 188q-6 6-7 13M173 188q6 6 7 13", lines, 1.8, 0.5)
    if age > 2:
        drawn += line("M123 174q7 4 14 1M163 175q7 3 14-1M134 132q16-4 32 0M139 139q11-3 22 0", lines, 1.8, 0.45)
    return drawn


def shadow_of_a_hat(skin):
    return area("M103 152Q100 130 106 122Q150 104 194 122Q200 130 197 152Q150 132 103 152Z", SKINS[skin][1], 0.8)


def neck(skin, width, low):
    base, shade, _, _ = SKINS[skin]
    left, right = 150 - width, 150 + width
    bare = 22 if low > 280 else 6  # of the shoulders
    return area(
        f"M{left} 196V246Q{left - 4} 258 {left - bare} 264L150 {low}L{right + bare} 264Q{right + 4} 258 {right} 246V196Z",
        base,
    ) + area(f"M{left} 198H{right}V246Q{right + 1} 252 {right + 6} 257Q{right - 12} 254 {left} 228Z", shade, 0.8)


# ---- What it says: brows (height inside, in the middle, outside), eyelids, mouth

MOODS = {
    "calm": (149, 144, 149, 0, "soft"),
    "warm": (148, 141, 148, 0, "smile"),
    "merry": (146, 139, 147, 1, "grin"),
    "sly": (150, 143, 144, 1, "smirk"),
    "grave": (146, 146, 152, 1, "down"),
    "stern": (153, 146, 146, 1, "straight"),
    "proud": (147, 141, 150, 1, "straight"),
    "fierce": (156, 147, 142, 1, "snarl"),
}


def expression(mood, skin, brow, sex, patch=False, has_chin=True):
    inner, middle, outer, lids, mouth = MOODS[mood]
    _, shade, lines, lip = SKINS[skin]
    thick = 5.5 if sex == "m" else 3.6
    drawn = ""
    for s in (-1, 1):
        x = 150 + s * 20
        if not (patch and s == 1):
            drawn += dot(x, 165, 4.6, INK, 5.6) + dot(x - 1.6, 163, 1.4, "#fff")
            if lids or sex == "f":
                top = 160.5 if lids else 159
                drawn += line(
                    f"M{x - 8} {top + 3}Q{x - 2} {top - 2} {x + 8} {top + 3}", INK if sex == "f" else lines, 2.6
                )
            if sex == "f":
                drawn += line(f"M{x + s * 8} {163}l{s * 4} -3", INK, 2)
        drawn += area(
            f"M{150 + s * 9} {inner}Q{150 + s * 21} {middle - 2} {150 + s * 35} {outer}"
            f"Q{150 + s * 21} {middle + thick} {150 + s * 10} {inner + thick}Z",
            brow,
        )
    if mood in ("stern", "fierce"):
        drawn += line("M146 150v7M154 150v7", lines, 1.8, 0.55)
    drawn += area("M151 162L157 184Q152 190 146 186Q150 176 151 162Z", shade) + line("M144 184q5 5 11 1", lines, 2)
    shapes = {
        "soft": line("M138 203Q150 208 162 203", lip, 3.2),
        "smile": line("M135 201Q150 213 165 201", lip, 3.4),
        "smirk": line("M137 206Q153 209 165 199", lip, 3.2) + line("M166 196q3 3 1 6", lines, 1.6, 0.6),
        "straight": line("M138 205Q150 203.5 162 205", lip, 3.2),
        "down": line("M138 207Q150 201 162 207", lip, 3.2),
        "snarl": area("M133 210Q140 199 150 200Q160 199 167 208Q158 206 150 207Q142 207 133 210Z", "#f3ead6")
        + line("M133 210Q140 199 150 200Q160 199 167 208M133 210Q142 206 150 207Q158 206 167 208", lip, 2.6),
        "grin": area("M133 199Q150 205 167 199Q162 216 150 216Q138 216 133 199Z", "#8c3733")
        + area("M136 200.5Q150 205.5 164 200.5L161 207Q150 210 139 207Z", "#fff8ea"),
    }
    drawn += shapes[mouth]
    if sex == "f" and mouth in ("soft", "smile", "straight", "down", "smirk"):
        bend = {"smile": 2, "soft": 1, "smirk": 1, "straight": 0.5, "down": -1.5}[mouth]
        drawn += area(
            f"M139 {203 + max(0, -bend)}Q145 {199 + bend} 150 {201 + bend}Q155 {199 + bend} 161 {203 + max(0, -bend)}"
            f"Q150 {213 + bend * 1.5} 139 {203 + max(0, -bend)}Z",
            lip,
            0.8,
        )
    elif mouth != "grin" and has_chin:
        drawn += line("M143 214q7 3 14 0", shade, 2.2)
    return drawn


# ---- Hair: what lies behind the shoulders, what frames the face


def hair_behind(kind, c):
    d = mix(c, "#3c1210", 0.26)
    shapes = {
        "long": area(
            "M91 176Q84 94 150 93Q216 94 209 176Q212 250 222 306Q186 322 150 318Q114 322 78 306Q88 250 91 176Z", d
        ),
        "loose": area(
            "M92 168Q84 92 150 92Q216 92 208 168Q224 206 214 240Q232 268 216 300Q186 316 150 308Q114 316 84 300"
            "Q68 268 86 240Q76 206 92 168Z",
            d,
        ),
        "bob": area(
            "M92 170Q84 92 150 92Q216 92 208 170Q214 206 206 236Q176 246 150 240Q124 246 94 236Q86 206 92 170Z", d
        ),
        "curls": "".join(
            dot(150 + x, y, r, d)
            for x, y, r in (
                (-48, 128, 24),
                (48, 128, 24),
                (-60, 158, 22),
                (60, 158, 22),
                (-62, 190, 22),
                (62, 190, 22),
                (-54, 220, 22),
                (54, 220, 22),
                (-24, 108, 26),
                (24, 108, 26),
                (-40, 240, 18),
                (40, 240, 18),
            )
        ),
        "bun": dot(150, 86, 25, c, 21) + line("M134 82q14-12 32 0M138 92q12-8 26 0", d, 2.4),
        "braid": area("M96 170Q88 92 150 92Q212 92 204 170L196 202H104Z", d),
        "mop": "".join(
            dot(150 + x, y, r, d) for x, y, r in ((-46, 140, 17), (46, 140, 17), (-50, 160, 12), (50, 160, 12))
        ),
        "tied": area("M96 170Q90 96 150 94Q210 96 204 170L198 214Q214 236 208 268Q196 262 188 240L100 214Z", d),
        "wig": "".join(
            dot(150 + s * x, y, 17, d, 13) for s in (-1, 1) for x, y in ((54, 168), (57, 190), (59, 212), (60, 234))
        ),
        "afro": dot(150, 140, 74, d, 68),
    }
    return shapes.get(kind, "")


def hair(kind, c):
    d, l = dark(c, 0.3), light(c, 0.22)
    cap = "M99 164Q90 92 150 91Q210 92 201 164"
    parted = area(cap + "Q199 138 172 121Q150 140 112 138Q102 146 99 164Z", c)
    middle = area(cap + "Q200 140 178 132Q158 126 150 114Q142 126 122 132Q100 140 99 164Z", c)
    shine = line("M112 126Q124 104 148 102", l, 4, 0.8)
    shapes = {
        "bald": line("M118 118q10-9 24-11", "#fff4e0", 5, 0.5),
        "short": parted + shine + line("M172 121Q184 110 178 100", d, 2.2),
        "cropped": area("M101 156Q94 98 150 96Q206 98 199 156L194 140Q188 126 150 126Q112 126 106 140Z", c) + shine,
        "receding": area(
            "M100 166Q90 96 150 92Q210 96 200 166Q192 148 191 132Q184 108 166 116Q150 104 134 116Q116 108 109 132Q108 148 100 166Z",
            c,
        )
        + line("M112 122Q122 104 142 101", l, 3.6, 0.8),
        "long": middle + shine + line("M188 136q9 14 8 40", d, 2.2),
        "loose": parted
        + area("M101 148Q88 190 98 226Q108 250 96 284Q82 262 84 238Q74 200 99 148Z", c)
        + shine
        + line("M94 176q-6 30 2 56M172 121Q196 132 200 170", d, 2.2),
        "bob": area(cap + "L197 182Q196 146 150 140Q104 146 103 182Z", c)
        + shine
        + line("M126 142q2-20 14-30M168 142q0-14-6-26", d, 2.2),
        "curls": "".join(
            dot(150 + x, y, r, c)
            for x, y, r in (
                (-42, 128, 17),
                (-24, 112, 19),
                (0, 106, 20),
                (24, 112, 19),
                (42, 128, 17),
                (-51, 148, 12),
                (51, 148, 12),
            )
        )
        + line("M108 122q6-12 16-10M136 102q8-8 18-2M170 110q10 0 12 10", l, 3, 0.7),
        "mop": "".join(
            dot(150 + x, y, r, c)
            for x, y, r in (
                (-42, 128, 15),
                (-26, 112, 18),
                (0, 104, 20),
                (26, 110, 19),
                (43, 126, 15),
                (-14, 122, 13),
                (14, 120, 14),
            )
        )
        + line("M108 122q6-12 16-10M136 100q8-8 18-2M170 108q10 0 12 10M140 126q6 6 12 0", l, 3, 0.7),
        "bun": middle + shine,
        "braid": parted
        + shine
        + "".join(
            dot(95 + n % 2 * 3, 214 + n * 17, 13 - n * 0.9, c if n % 2 else light(c, 0.08), 11) for n in range(7)
        )
        + area("M90 326h14l3 22q-10 8-20 0z", "#b8403a"),
        "tied": parted + shine,
        "wig": area(cap + "Q196 132 150 126Q104 132 99 164Z", c)
        + "".join(
            dot(150 + s * x, y, 14, c, 11) + line(f"M{150 + s * x - 7} {y + 1}q7 6 14 0", d, 2)
            for s in (-1, 1)
            for x, y in ((54, 164), (57, 186), (59, 208), (60, 230))
        )
        + shine,
        "afro": area("M98 160Q88 100 150 96Q212 100 202 160Q198 134 150 128Q102 134 98 160Z", c),
    }
    return shapes[kind]


def beard(kind, c, mouth_skin):
    d, l = dark(c, 0.28), light(c, 0.2)
    lip = area(
        "M134 194Q143 185 150 190Q157 185 166 194Q170 199 174 200Q160 204 150 197Q140 204 126 200Q130 199 134 194Z", c
    )
    full = "M102 164Q100 214 118 236Q134 254 150 254Q166 254 182 236Q200 214 198 164Q192 188 174 194Q160 186 150 190Q140 186 126 194Q108 188 102 164Z"
    shapes = {
        "stubble": area(
            "M103 172Q104 208 126 224Q150 236 174 224Q196 208 197 172Q190 192 170 194Q150 188 130 194Q110 192 103 172Z",
            c,
            0.28,
        ),
        "moustache": lip,
        "handlebar": lip + line("M130 199Q116 204 112 192M170 199Q184 204 188 192", c, 4.5),
        "goatee": lip
        + area("M136 213Q150 208 164 213Q164 238 150 246Q136 238 136 213Z", c)
        + line("M150 218v18", d, 2),
        "full": area(full, c)
        + line("M120 216q5 16 16 24M180 216q-5 16-16 24M150 226v20", d, 2.4)
        + line("M109 190q2 14 8 24", l, 3, 0.7),
        "long": area(
            "M102 164Q98 220 112 256Q128 306 150 320Q172 306 188 256Q202 220 198 164Q192 188 174 194Q160 186 150 190Q140 186 126 194Q108 188 102 164Z",
            c,
        )
        + line("M124 222q4 38 20 74M176 222q-4 38-20 74M150 228v66", d, 2.4)
        + line("M110 196q2 26 10 46", l, 3, 0.7),
        "braided": area(full, c)
        + "".join(
            dot(150 + s * 13, 252 + n * 12, 8 - n * 0.8, c if n % 2 else d, 8) for s in (-1, 1) for n in range(4)
        )
        + line("M130 290h14M156 290h14", GOLD, 4),
        "chops": area(
            "M101 160Q100 200 116 222Q128 220 130 208Q116 200 112 166ZM199 160Q200 200 184 222Q172 220 170 208Q184 200 188 166Z",
            c,
        ),
    }
    if kind in ("full", "long", "braided"):
        return shapes[kind] + area("M139 201Q150 198 161 201Q158 209 150 209Q142 209 139 201Z", mouth_skin)
    return shapes[kind]


# ---- On the head


def hat_behind(kind, c):
    return area("M88 290Q80 104 150 104Q220 104 212 290Z", dark(c, 0.5)) if kind == "hood" else ""


def hat(kind, c):
    d, l = dark(c, 0.3), light(c, 0.12)
    return {
        "tricorn": area("M56 126Q92 106 104 72Q150 46 196 72Q208 106 244 126Q190 112 150 133Q110 112 56 126Z", c)
        + area("M196 72Q208 106 244 126Q206 115 172 122Q190 100 180 64Q189 67 196 72Z", d)
        + line("M112 80Q128 66 146 64", l, 4, 0.8)
        + line("M57 126Q110 112 150 133Q190 112 243 126", GOLD, 4.5),
        "bicorn": area("M52 132Q64 58 150 52Q236 58 248 132Q200 112 150 112Q100 112 52 132Z", c)
        + area("M150 52Q236 58 248 132Q214 118 176 114Q196 84 150 52Z", d)
        + line("M54 131Q100 111 150 111Q200 111 246 131", GOLD, 4.5)
        + dot(150, 84, 12, "#b8403a")
        + dot(150, 84, 6, LINEN),
        "feather": dot(150, 122, 88, d, 17)
        + area("M62 120Q70 106 108 110H192Q230 106 238 120Q190 128 150 128Q110 128 62 120Z", c)
        + area("M106 116Q108 62 150 64Q192 62 194 116Q150 126 106 116Z", c)
        + area("M194 116Q192 66 160 64Q180 84 172 121Q186 120 194 116Z", d)
        + area("M106 104Q150 116 194 104V116Q150 127 106 116Z", "#8c2f28")
        + area("M176 106Q190 50 252 40Q248 88 190 110Z", "#f1e6cb")
        + line("M182 106Q208 72 246 46", "#cdbb92", 2.4),
        "bandana": area("M97 146Q96 88 150 87Q204 88 203 146Q150 122 97 146Z", c)
        + area("M203 146Q204 88 164 88Q190 104 184 131Q194 138 203 146Z", d)
        + area("M199 132Q222 128 242 146Q226 148 214 146Q222 160 218 176Q202 160 197 142Z", d)
        + line("M112 116q10-16 28-19", l, 4, 0.8),
        "kerchief": area("M92 176Q82 84 150 84Q218 84 208 176Q206 134 150 124Q94 134 92 176Z", c)
        + area("M208 176Q218 84 166 85Q200 104 196 140Q205 150 208 176Z", d)
        + line("M108 118q12-20 32-22", l, 4, 0.8),
        "cap": area("M98 138Q92 78 150 76Q208 78 202 138Q150 120 98 138Z", c)
        + area("M202 138Q208 78 168 78Q192 98 186 130Z", d)
        + area("M95 142Q150 114 205 142V126Q150 98 95 126Z", l)
        + "".join(
            line(f"M{x} {134 - (1 - ((x - 150) / 55) ** 2) * 15:.0f}v-13", d, 2, 0.5) for x in range(104, 200, 12)
        ),
        "flatcap": area("M86 122Q84 82 150 80Q222 80 216 118Q212 136 150 128Q96 136 86 122Z", c)
        + area("M216 118Q222 80 172 81Q200 100 184 130Q212 134 216 118Z", d)
        + line("M104 106q14-14 36-15", l, 4, 0.8),
        "straw": dot(150, 124, 92, d, 17)
        + dot(150, 120, 92, c, 16)
        + area("M108 118Q112 68 150 68Q188 68 192 118Q150 128 108 118Z", l)
        + area("M108 106Q150 118 192 106V117Q150 128 108 117Z", "#7d3b30")
        + line("M74 120q30-8 60-9M170 111q30 2 54 9", d, 2, 0.6),
        "turban": area("M92 140Q78 70 150 66Q222 70 208 140Q180 118 150 118Q120 118 92 140Z", c)
        + area("M208 140Q222 70 168 68Q204 92 186 126Z", d)
        + line("M94 128Q130 84 200 84M90 112Q116 74 176 72M122 124Q160 98 210 108", d, 2.6)
        + dot(150, 104, 8, GOLD, 10)
        + dot(150, 104, 4, "#a8322c", 5),
        "fez": area("M106 132L114 72Q150 60 186 72L194 132Q150 114 106 132Z", c)
        + area("M194 132L186 72Q176 68 166 67L174 121Z", d)
        + line("M150 66Q196 62 200 108", INK, 3)
        + dot(200, 114, 5, INK, 9),
        "helmet": area("M92 138Q88 70 150 62Q212 70 208 138Q150 122 92 138Z", "#aebbc8")
        + area("M208 138Q212 70 158 62Q192 84 186 131Z", "#8493a4")
        + area("M58 130Q104 142 150 120Q196 142 242 130Q214 156 150 138Q86 156 58 130Z", "#c3ced9")
        + area("M144 126Q138 62 150 48Q162 62 156 126Z", "#d7e0e8")
        + line("M110 100q8-18 24-26", "#e6edf3", 4),
        "crown": area("M98 128L88 66L120 92L150 52L180 92L212 66L202 128Q150 108 98 128Z", "#e8c04e")
        + area("M202 128L212 66L184 90L180 117Z", "#c4922f")
        + area("M98 128Q150 108 202 128V140Q150 120 98 140Z", "#c4922f")
        + dot(150, 96, 7, "#b8322c", 9)
        + dot(118, 106, 4, "#2f6f9a")
        + dot(182, 106, 4, "#2f6f9a")
        + "".join(dot(x, y, 5, "#fff2c4") for x, y in ((88, 64), (150, 50), (212, 64))),
        "tophat": area("M112 112L106 26Q150 14 194 26L188 112Z", c)
        + area("M188 112L194 26Q182 22 168 20L172 112Z", d)
        + dot(150, 114, 78, d, 14)
        + dot(150, 110, 78, c, 13)
        + area("M111 88H189L188 108Q150 118 112 108Z", "#8c2f28")
        + line("M118 38v40", l, 4, 0.8),
        "mobcap": area("M92 132Q74 74 150 70Q226 74 208 132Q150 112 92 132Z", c)
        + "".join(dot(150 + x, 134 - (1 - (x / 62) ** 2) * 16, 11, l if x < 20 else c) for x in range(-60, 61, 15))
        + line("M98 122Q150 102 202 122", "#5a7fa6", 4),
        "hood": area(
            "M84 200Q66 76 150 70Q234 76 216 200Q226 250 236 276L196 262Q206 220 203 166Q200 114 150 112Q100 114 97 166Q94 220 104 262L64 276Q74 250 84 200Z",
            c,
        )
        + area("M216 200Q234 76 160 70Q206 96 206 166Q206 220 196 262L236 276Q226 250 216 200Z", d)
        + line("M96 130q10-32 34-42", l, 4, 0.8),
    }[kind]


# ---- Clothes, from the shoulders down


def torso(w, c):
    outline = (
        f"M{150 - w} 440C{150 - w - 4} 360 {150 - w + 2} 300 {150 - w * 0.68:.0f} 277Q{150 - 52} 267 {150 - 32} 256"
        f"H{150 + 32}Q{150 + 52} 267 {150 + w * 0.68:.0f} 277C{150 + w - 2} 300 {150 + w + 4} 360 {150 + w} 440Z"
    )
    shade = (
        f"M{150 + w * 0.68:.0f} 277C{150 + w - 2} 300 {150 + w + 4} 360 {150 + w} 440H{150 + w * 0.62:.0f}"
        f"C{150 + w * 0.66:.0f} 360 {150 + w * 0.72:.0f} 320 {150 + w * 0.5:.0f} 272Z"
    )
    return (
        area(outline, c)
        + area(shade, dark(c, 0.3), 0.7)
        + line(f"M{150 - w + 27} 440Q{150 - w + 26} 370 {150 - w + 36} 338", dark(c, 0.4), 3, 0.8)
        + line(f"M{150 + w - 27} 440Q{150 + w - 26} 370 {150 + w - 36} 338", dark(c, 0.5), 3, 0.8)
        + line(f"M{150 - w + 10} 322Q{150 - w + 18} 296 {150 - w * 0.62:.0f} 286", light(c, 0.2), 4, 0.7)
    )


def buttons(x, ys, colour=GOLD):
    return "".join(dot(x, y, 4.2, dark(colour, 0.35)) + dot(x - 0.7, y - 0.8, 3.4, colour) for y in ys)


def clothes(look, w, skin):
    kind, c, trim = look
    d, l = dark(c, 0.3), light(c, 0.14)
    shirt = area("M118 250Q150 292 182 250L176 440H124Z", LINEN) + area(
        "M150 282L182 250L176 440H150Z", "#d9caa6", 0.55
    )
    cravat = (
        area("M126 246Q150 262 174 246L170 262Q150 272 130 262Z", "#fffaf0")
        + area("M140 262Q150 258 160 262L168 312Q150 326 132 312Z", "#fffaf0")
        + line("M144 272l-4 36M156 272l4 36M150 270v44", "#cfc2a4", 2)
    )
    lapels = (
        area("M124 242L108 262L128 352L142 440H118Q112 350 92 276Q104 258 112 252Z", l)
        + area("M176 242L192 262L172 352L158 440H182Q188 350 208 276Q196 258 188 252Z", d)
        + line("M118 250L130 352L142 440M182 250L170 352L158 440", trim, 4.5)
    )
    collar = area("M126 236Q150 250 174 236L206 280H94Z", d)
    coat = (
        torso(w, c)
        + collar
        + neck(skin, 21, 276)
        + shirt
        + cravat
        + lapels
        + buttons(106, (330, 362, 394, 426), trim)
        + buttons(194, (330, 362, 394, 426), trim)
    )
    fringe = "".join(line(f"M{x} 292v12", trim, 3) for x in range(150 - w + 12, 150 - w + 46, 6))
    stripes = "".join(
        line(f"M{150 - w + 32 - (y - 300) * 0.02:.0f} {y}Q150 {y + 14} {150 + w - 32} {y}", trim, 7)
        for y in range(312, 440, 26)
    )
    fur = "M126 246Q112 240 98 252Q84 256 82 270Q70 280 78 294Q72 308 84 318Q82 334 94 342Q94 358 104 366Q106 382 112 390Q112 408 118 440H140Q132 340 136 300Q134 270 126 246Z"
    hairs = "M92 268l10 12M86 294l14 8M92 318l13 5M102 342l12 3M110 368l11 2M116 394l11 1M118 418l11 1M112 254l8 12M112 290l10 10M116 320l10 5M122 350l8 4"
    spots = "".join(
        line(f"M{x} {y}v7", INK, 3.4)
        for x, y in (
            (84, 300),
            (104, 318),
            (128, 308),
            (172, 308),
            (196, 318),
            (216, 300),
            (112, 290),
            (188, 290),
            (150, 324),
        )
    )
    return {
        "coat": coat,
        "officer": coat
        + both(
            area(f"M{150 - w + 8} 292Q{150 - w + 14} 274 {150 - w + 48} 274L{150 - w + 46} 294Z", trim) + fringe
        ),
        "waistcoat": torso(w, LINEN)
        + neck(skin, 20, 288)
        + area("M112 252L150 300L188 252L206 270Q196 340 200 440H100Q104 340 94 270Z", c)
        + area("M188 252L206 270Q196 340 200 440H166Q168 340 164 284Z", d, 0.6)
        + area("M112 250L122 246L150 292L140 306ZM188 250L178 246L150 292L160 306Z", "#fffaf0")
        + line("M150 304V440", d, 2.4)
        + buttons(142, (326, 356, 386, 416), trim),
        "jerkin": torso(w, trim)
        + neck(skin, 22, 300)
        + area("M106 254L150 330L194 254L216 276Q202 350 208 440H92Q98 350 84 276Z", c)
        + area("M194 254L216 276Q202 350 208 440H170Q172 350 168 298Z", d, 0.7)
        + line("M136 312l28 16M164 312l-28 16M137 344h26M137 372h26", "#cdb27a", 3)
        + area(f"M{150 - w * 0.62:.0f} 282L{150 - w * 0.62 + 20:.0f} 272L206 400V428Z", "#2e2019")
        + area("M128 326l20-6 10 20-20 8z", GOLD)
        + area("M135 329l9-3 5 9-9 4z", "#2e2019"),
        "jersey": torso(w, c)
        + stripes
        + neck(skin, 22, 280)
        + area("M110 252Q150 290 190 252L198 268Q150 316 102 268Z", "#b8403a")
        + area("M140 288l22 0 14 44-20-8-14 14-8-30z", "#9c322e")
        + line("M112 262Q150 298 188 262", "#d9695a", 2.6),
        # over a shirt: the yard, the kitchen
        "apron": torso(w, trim)
        + neck(skin, 23, 292)
        + area("M112 250L126 244L150 288L138 302ZM188 250L174 244L150 288L162 302Z", light(trim, 0.4))
        + line(f"M104 264L{112} 330M196 264L188 330", d, 11)
        + area("M106 324Q150 334 194 324L206 440H94Z", c)
        + area("M172 330L194 324L206 440H174Z", d, 0.6)
        + area("M126 372h48v34q-24 10-48 0z", l)
        + line("M126 372h48v34q-24 10-48 0z", d, 2.4)
        + line("M138 380v-24M150 380v-30", "#d8b765", 5)
        + line("M162 380v-20", "#9fb0bd", 5),
        # a laced one over a blouse, and an apron
        "bodice": torso(w, LINEN)
        + neck(skin, 18, 304)
        + area(
            "M92 282Q122 262 128 272Q150 318 172 272Q178 262 208 282Q172 290 150 330Q128 290 92 282Z", "#fffaf0"
        )
        + line("M100 284Q128 292 150 324Q172 292 200 284", "#cfc2a4", 2.2)
        + area("M100 294Q128 300 150 334Q172 300 200 294Q194 360 198 400H102Q106 360 100 294Z", c)
        + area("M200 294Q194 360 198 400H168Q174 350 172 312Z", d, 0.7)
        + line("M138 340l24 14M162 340l-24 14M138 364l24 14M162 364l-24 14", trim, 3)
        + area("M96 396Q150 410 204 396L216 440H84Z", "#fffaf0")
        + line("M98 398Q150 412 202 398", trim, 5),
        "gown": torso(w, c)
        + neck(skin, 18, 300)
        + area(
            "M96 274Q118 262 126 268Q150 312 174 268Q182 262 204 274Q176 296 150 328Q124 296 96 274Z", "#fffaf0"
        )
        + line("M96 276Q124 298 150 328Q176 298 204 276", trim, 4)
        + area("M150 330L184 440H116Z", l)
        + line("M150 330L116 440M150 330L184 440", trim, 3.4)
        + line("M128 250Q150 282 172 250", trim, 3)
        + dot(150, 276, 6, "#3e8f8a", 8),
        "robe": torso(w, c)
        + neck(skin, 20, 286)
        + area("M108 250Q118 242 126 244L168 322L150 352Z", l)
        + area("M192 250Q182 242 174 244L110 400L134 440H150Z", d, 0.8)
        + line("M126 246L168 322M174 246L112 398", trim, 6)
        + area(f"M{150 - w + 30} 392Q150 412 {150 + w - 30} 392V424Q150 442 {150 - w + 30} 424Z", trim)
        + line(f"M{150 - w + 34} 404Q150 424 {150 + w - 34} 404", dark(trim, 0.3), 2.4),
        "armour": torso(w, c)
        + neck(skin, 23, 280)
        + area(
            "M104 262Q150 282 196 262Q220 300 208 372Q180 404 150 410Q120 404 92 372Q80 300 104 262Z", "#aebbc8"
        )
        + area("M196 262Q220 300 208 372Q180 404 150 410Q184 350 172 270Z", "#8493a4")
        + line("M150 276V408", "#dfe7ee", 3.4)
        + line("M102 296q-6 32 2 62", "#e6edf3", 5, 0.8)
        + area("M112 244Q150 268 188 244L196 264Q150 290 104 264Z", "#c3ced9")
        + line("M106 264Q150 288 194 264", "#6b7a8b", 2.4)
        + line("M96 284h10M194 284h10M94 366l10 4M196 370l10-4", GOLD, 5)
        + area("M86 394Q150 424 214 394L222 440H78Z", trim),
        "doublet": torso(w, c)
        + neck(skin, 22, 270)
        + "".join(line(f"M{x} {300 + abs(x - 150) * 0.1:.0f}V440", l, 3, 0.7) for x in (100, 118, 182, 200))
        + line("M150 276V440", d, 3)
        + buttons(150, range(296, 440, 24), trim)
        + "".join(
            dot(150 + x, 252 + (1 - (x / 62) ** 2) * 12, 11, "#fffaf0" if x < 20 else "#ded3ba", 14)
            for x in range(-56, 57, 14)
        )
        + line("M96 286Q112 366 150 372Q188 366 204 286", GOLD, 5)
        + dot(150, 378, 13, GOLD)
        + dot(150, 378, 7, "#8c2f28"),
        "fur": torso(w, c)
        + neck(skin, 22, 276)
        + shirt
        + area("M126 246Q150 262 174 246L172 268Q150 284 128 268Z", "#f1e6cb")
        + line("M130 264Q150 278 170 264", "#cfc2a4", 2)
        + area(fur, trim)
        + line(hairs, light(trim, 0.25), 3, 0.8)
        + f'<g transform="translate(300 0) scale(-1 1)">{area(fur, dark(trim, 0.25)) + line(hairs, trim, 3, 0.8)}</g>',
        # a king's
        "mantle": torso(w, c)
        + neck(skin, 22, 276)
        + area("M150 330L186 440H114Z", LINEN)
        + line("M150 330L114 440M150 330L186 440", GOLD, 4.5)
        + area(
            "M112 248Q150 276 188 248Q226 268 244 318Q200 346 150 344Q100 346 56 318Q74 268 112 248Z", "#fbf6ea"
        )
        + area("M188 248Q226 268 244 318Q214 336 182 342Q206 300 188 248Z", "#dcd2bd")
        + spots
        + line("M104 262Q150 330 196 262", GOLD, 6)
        + dot(150, 304, 12, GOLD)
        + dot(150, 304, 6, "#2f6f9a"),
        "smock": torso(w, c)
        + neck(skin, 22, 290)
        + area("M110 250L126 244L150 286L174 244L190 250L154 312H146Z", l)
        + line("M150 312v40M143 320l14 8M143 334l14 8", trim, 3)
        + area("M92 398Q150 414 208 398V414Q150 430 92 414Z", trim),
    }[kind]


# ---- What else one knows them by


def extra(kind, skin):
    _, shade, lines, _ = SKINS[skin]
    wood, steel = "#6b4527", "#b9c6d2"
    return {
        "patch": line("M100 138L201 178", INK, 4)
        + area("M156 155Q170 149 185 157Q185 176 171 179Q157 174 156 155Z", INK)
        + line("M161 158q8-4 16-1", "#4a444c", 2),
        "scar": line("M178 136L187 182", lines, 2.6, 0.7)
        + line("M176 146l8-2M180 160l8-2M182 173l8-2", lines, 1.6, 0.7),
        "spectacles": line(
            "M118 165a12 12 0 1 0 24 0a12 12 0 1 0 -24 0M158 165a12 12 0 1 0 24 0a12 12 0 1 0 -24 0M142 163q8-5 16 0M118 162l-15-4M182 162l15-4",
            "#b88a3a",
            2.6,
        ),
        "monocle": line("M157 165a13 13 0 1 0 26 0a13 13 0 1 0 -26 0M182 172Q194 214 186 262", "#d0a54c", 2.6),
        "earring": line("M98 178a5 5 0 1 0 8 0", GOLD, 3),
        "earrings": both(dot(101, 184, 4, GOLD, 6)),
        "freckles": "".join(
            dot(x, y, 1.4, lines) for x, y in ((126, 181), (132, 185), (121, 186), (174, 181), (168, 185), (179, 186))
        ),
        "blush": '<g opacity=".28">' + dot(122, 186, 11, "#d8503f", 7) + dot(178, 186, 11, "#d8503f", 7) + "</g>",
        "mole": dot(170, 193, 1.9, lines),
        "pipe": line("M160 206Q184 214 190 208", "#4b2d1c", 5)
        + area("M182 190h17l-2 22q-7 6-13 0z", "#6b4527")
        + line("M190 184q-6-10 2-18t0-18", "#e8e4da", 3, 0.5),
        "pike": line("M268 440V84", wood, 8)
        + line("M265 440V96", "#8a6038", 2)
        + area("M268 14L282 62L268 92L254 62Z", steel)
        + area("M268 14L282 62L268 92Z", "#8c9cab")
        + area("M250 92h36v9h-36z", "#8c2f28"),
        "mallet": line("M262 440L252 330", wood, 10)
        + area("M218 290l64-12 6 38-64 12z", "#8a5a33")
        + area("M268 281l14-3 6 38-14 3z", wood)
        + dot(258, 400, 17, SKINS[skin][0], 14)
        + line("M246 396q12-4 24 0M247 404q12-4 24 0", shade, 2.4),
        "purse": area("M206 396Q168 440 196 446H250Q268 430 232 396Z", "#b67a42")
        + area("M232 396Q268 430 250 446H226Q244 420 222 396Z", "#8f5b30")
        + line("M202 398q16 8 34 0", "#5d3a20", 5)
        + dot(214, 424, 9, GOLD)
        + line("M214 419v10", "#a8792c", 2.4),
        "chart": area("M196 330L270 306L284 390L210 414Z", "#f3e3b8")
        + area("M196 330l10-3 14 84-10 3z", "#d9c28a")
        + line("M220 344q14-12 24 2t22-8M224 372q18-10 30 0", "#5d8593", 2.6)
        + line("M246 380l8 8m0-8l-8 8", "#b8403a", 3),
        "ledger": area("M196 344h74v88h-74z", "#7a2f2a")
        + area("M204 338h62v8h-62z", "#f3e3b8")
        + line("M208 362h50M208 374h50", GOLD, 2.6)
        + line("M276 320l-22 62", "#f1e6cb", 5)
        + line("M254 382l-3 9", INK, 3),
        "mug": area("M200 356h50v62q-25 10-50 0z", "#b98a4c")
        + line("M200 372q25 8 50 0M200 402q25 8 50 0", "#7a8794", 5)
        + line("M250 370q22 2 18 20t-18 16", "#8a6438", 7)
        + dot(212, 352, 12, "#fffaf0", 9)
        + dot(228, 348, 14, "#fffaf0", 10)
        + dot(242, 353, 11, "#fffaf0", 8)
        + "".join(
            dot(260, y, 11, SKINS[skin][0], 6.5) + line(f"M254 {y + 5}q8 3 14-1", shade, 1.8)
            for y in (376, 387, 398, 408)
        ),
        "staff": line("M262 440L246 70", "#6b4f33", 10) + line("M246 70q-6-26 14-26t10 22", "#6b4f33", 9),
        "basket": line("M196 396Q230 330 264 396", "#8a6438", 6)
        + "".join(
            area(f"M{x} 396q-10-28 0-44q12 18 0 44z", g)
            for x, g in ((212, "#5c8a4a"), (230, "#74a552"), (248, "#5c8a4a"))
        )
        + dot(222, 366, 5, "#d8a0c8")
        + dot(240, 360, 5, "#f1d26a")
        + area("M190 394h80l-9 46h-62z", "#b98a4c")
        + line("M194 408h72M197 422h66", "#8a6438", 3),
    }[kind]
