/*
 * Holds the hand-made layout of the town as data: districts, crossings, main streets, quarters,
 * water, woods and the railway. Crossings are the shared base, because main streets run through
 * them and quarters take their corners from them, so moving one crossing moves everything that
 * names it. Spots are [x, y] in metres, x growing to the east and y to the north. Longer lists are
 * written as compact texts, which `chain`, `names` and `spots` take apart once, when the module
 * loads.
 */
import type {Spot} from './geometry';

/**
 * The town as its planners drew it: main streets through crossings, and quarters between them. Everything smaller
 * follows by rules.
 */

export interface District {
  /**
   * Repeats the key of the entry in `districts`. The type doesn't tie the two together, so rename
   * both at once.
   */
  id: string;
  /**
   * The map writes this as the district's label. For a settlement it is the bare name, while
   * `settlement` adds the type of place.
   */
  name: string;
  /** How many shops reach it: nearly all, the two or three with the widest radius, or none. */
  served: 'well' | 'few' | 'none';
  /** The settlement's name where it isn't the town itself. */
  settlement?: string;
  /**
   * Text rather than a number, because it is a label and not a quantity. Each district has its
   * own.
   */
  postcode: string;
}

/**
 * `as const` keeps the exact keys, from which `Quarter` takes its allowed districts, and
 * `satisfies` still checks each entry against `District`. With these exact types, `settlement` is
 * known only on `pines` and `springs`, so code that reads it from any district has to treat the
 * entry as a `District`. The order matters a little too: the map lists its district labels in it.
 */
export const districts = {
  old: {id: 'old', name: 'Старый город', served: 'well', postcode: '607001'},
  north: {id: 'north', name: 'Северный район', served: 'well', postcode: '607002'},
  east: {id: 'east', name: 'Восточный район', served: 'well', postcode: '607003'},
  south: {id: 'south', name: 'Южный район', served: 'well', postcode: '607004'},
  works: {id: 'works', name: 'Заводской район', served: 'few', postcode: '607005'},
  river: {id: 'river', name: 'Заречный район', served: 'well', postcode: '607006'},
  pines: {
    id: 'pines',
    name: 'Сосновка',
    served: 'few',
    settlement: 'посёлок Сосновка',
    postcode: '607021',
  },
  springs: {
    id: 'springs',
    name: 'Малые Ключи',
    served: 'none',
    settlement: 'деревня Малые Ключи',
    postcode: '607022',
  },
} as const satisfies Readonly<Record<string, District>>;

/** Crossings of main streets, from south (0) to north (5), and from the far bank (U, V, W) to the east (E). */
export const crossings = {
  U2: [-3380, -560],
  U3: [-3480, 520],
  U4: [-3420, 1500],
  V1: [-2230, -1640],
  V2: [-2330, -470],
  V3: [-2560, 640],
  V4: [-2540, 1660],
  V5: [-2130, 2480],
  W1: [-1420, -1500],
  W2: [-1080, -480],
  W3: [-1620, 520],
  W4: [-1760, 1500],
  W5: [-1320, 2480],
  A0: [-1180, -2640],
  A1: [-860, -1480],
  A2: [-560, -520],
  A3: [-1100, 460],
  A4: [-1260, 1380],
  A5: [-860, 2440],
  B0: [-280, -2700],
  B1: [-60, -1600],
  B2: [260, -380],
  B3: [-180, 640],
  B4: [-340, 1600],
  B5: [120, 2580],
  C0: [820, -2660],
  C1: [960, -1500],
  C2: [1130, -300],
  C3: [860, 760],
  C4: [690, 1700],
  C5: [1060, 2600],
  D0: [1960, -2560],
  D1: [2060, -1340],
  D2: [2100, -160],
  D3: [1900, 920],
  D4: [1790, 1840],
  D5: [2080, 2640],
  E1: [3180, -1160],
  E2: [3260, -40],
  E3: [3120, 1060],
  E4: [2920, 1960],
  // Beyond the town.
  far: [4300, -820],
  north: [1300, 3400],
  P1: [-3560, -2560],
  P2: [-2760, -2700],
  P3: [-2700, -2060],
  P4: [-3520, -1940],
  S1: [-3760, 2300],
  S2: [-3120, 2240],
  S3: [-3060, 2720],
  S4: [-3720, 2800],
} as const satisfies Readonly<Record<string, Spot>>;

/**
 * Follows from the keys, so a new crossing is allowed at once. After removing or renaming one,
 * search the texts given to `chain` as well, because the compiler doesn't look into them. The
 * crossing `north` has nothing to do with the district of the same key.
 */
export type Crossing = keyof typeof crossings;

/** `avenue` is the widest, `lane` the narrowest; a `road` has no houses. */
export type StreetKind = 'avenue' | 'main' | 'street' | 'lane' | 'road';

/**
 * Turns 'B3 C2 D1' into ['B3', 'C2', 'D1']. The cast takes the parts over unchecked, so each must
 * be a key of `crossings`, and exactly one space may stand between two: a double space would yield
 * an empty key.
 */
const chain = (text: string) => text.split(' ') as Crossing[];

/**
 * The order in `through` is the course of the street, and neighbours in it needn't be neighbours
 * in the grid: 'B3 C2 D1' runs diagonally. Streets that name the same crossing meet there, as
 * three do at C2. The river flows between W and A, so a chain with both, such as 'V4 W4 A4',
 * crosses it. Among these entries, only the two of kind `road` tie the P and S crossings of the
 * settlements to the town; without them, routes to there would lose this link.
 */
export const mainStreets: readonly {name: string; kind: StreetKind; through: readonly Crossing[]}[] = [
  {name: 'проспект Победы', kind: 'avenue', through: chain('north C5 C4 C3 C2 C1 C0')},
  {name: 'проспект Ямашева', kind: 'avenue', through: chain('V4 W4 A4 B4 C4 D4 E4')},
  {name: 'улица Ленина', kind: 'main', through: chain('B3 C2 D1')},
  {name: 'улица Чистопольская', kind: 'street', through: chain('B3 C4 D5')},
  {name: 'улица Декабристов', kind: 'main', through: chain('B0 B1 B2 B3 B4 B5')},
  {name: 'Оренбургский тракт', kind: 'main', through: chain('A1 B1 C1 D1 E1 far')},
  {name: 'улица Николая Ершова', kind: 'main', through: chain('U2 V2 W2 A2 B2 C2 D2 E2')},
  {name: 'улица Карла Маркса', kind: 'main', through: chain('A3 B3 C3 D3 E3')},
  {name: 'улица Рихарда Зорге', kind: 'main', through: chain('D0 D1 D2 D3 D4 D5')},
  {name: 'улица Гагарина', kind: 'main', through: chain('V5 W5 A5 B5 C5 D5')},
  {name: 'Кремлёвская набережная', kind: 'street', through: chain('A0 A1 A2 A3 A4 A5')},
  {name: 'Заречная набережная', kind: 'street', through: chain('W1 W2 W3 W4 W5')},
  {name: 'улица Салавата Юлаева', kind: 'street', through: chain('V1 V2 V3 V4 V5')},
  {name: 'Лесная улица', kind: 'street', through: chain('U2 U3 U4 V4')},
  {name: 'Восточная улица', kind: 'street', through: chain('E1 E2 E3 E4 D5')},
  {name: 'Южная улица', kind: 'street', through: chain('A0 B0 C0 D0 E1')},
  {name: 'улица Степана Разина', kind: 'street', through: chain('V3 W3')},
  {name: 'Слободская улица', kind: 'street', through: chain('V1 W1')},
  {name: 'Сосновское шоссе', kind: 'road', through: chain('V1 P3')},
  {name: 'Ключевское шоссе', kind: 'road', through: chain('U4 S2')},
  {name: 'Центральная улица', kind: 'street', through: chain('P3 P4 P1')},
  {name: 'улица Мира', kind: 'lane', through: chain('P3 P2 P1')},
  {name: 'Родниковая улица', kind: 'lane', through: chain('S2 S1 S4')},
  {name: 'Колодезная улица', kind: 'lane', through: chain('S2 S3 S4')},
];

/** How a quarter is built: dense fronts, long slabs with green yards, small houses with gardens, or halls. */
export type Building = 'dense' | 'slabs' | 'gardens' | 'halls';

/**
 * One cell of the plan, cut into blocks by its inner streets: n streets up make n + 1 columns, and
 * m streets over make m + 1 rows. Three up and three over thus give 4 × 4 blocks. The order of
 * `corners` defines which side is south and which is west, so turning it would turn the meaning of
 * `up`, `over` and `parks` with it.
 */
export interface Quarter {
  /**
   * The key, not the entry itself. Several quarters may share a district, as the four of `old` do.
   */
  district: keyof typeof districts;
  /**
   * Holds for the whole quarter. A district can still be mixed, because each of its quarters
   * chooses for itself: `river` has both gardens and slabs.
   */
  building: Building;
  /** South-west, south-east, north-east, north-west. */
  corners: readonly Crossing[];
  /** Streets from south to north, from the west on. A name that goes on in the next quarter is one street. */
  up: readonly string[];
  /** Streets from west to east, from the south on. */
  over: readonly string[];
  /** How far the streets inside swing aside, as a share of the quarter. */
  swing?: number;
  /** Parks take the place of blocks: columns and rows from the south-west, the last ones included. */
  parks?: readonly {
    name: string;
    /**
     * Pairs of column and row, counted from 0, with `from` not beyond `to`. The highest column
     * equals the number of streets in `up`, the highest row that in `over`. In a quarter with two
     * of each, [0, 0] to [1, 2] takes two columns and three rows, so 6 of 9 blocks. A park of a
     * single block repeats its pair.
     */
    blocks: readonly [from: readonly [number, number], to: readonly [number, number]];
  }[];
}

/**
 * Splits at a comma with a space, because the names contain spaces themselves. A comma without the
 * space would leave two streets as one name.
 */
const names = (text: string) => (text === '' ? [] : text.split(', '));

/**
 * Streets go on across a border when both quarters list the name: 'улица Баумана' is in the middle
 * of `over` on both sides of B2–B3, so rename it in each quarter. Corners are four even for a
 * triangle, which repeats a crossing: in 'D4 E4 D5 D5' the north side shrinks to a point. A
 * quarter with empty `up` and `over` is a single block, and a park at [0, 0] then fills it
 * entirely, as in 'Лебяжий лес'.
 */
export const quarters: readonly Quarter[] = [
  {
    district: 'old',
    building: 'dense',
    corners: chain('A2 B2 B3 A3'),
    up: names('Кремлёвская улица, улица Пушкина, Астрономическая улица'),
    over: names('улица Бутлерова, улица Баумана, Профсоюзная улица'),
    swing: 0.05,
    parks: [
      {
        name: 'Кремлёвский сад',
        blocks: [
          [0, 2],
          [0, 3],
        ],
      },
    ],
  },
  {
    district: 'old',
    building: 'dense',
    corners: chain('B2 C2 C3 B3'),
    up: names('улица Щапова, улица Горького, улица Лобачевского'),
    over: names('улица Бутлерова, улица Баумана, Профсоюзная улица'),
    swing: -0.04,
    parks: [
      {
        name: 'сквер Тукая',
        blocks: [
          [1, 1],
          [1, 1],
        ],
      },
    ],
  },
  {
    district: 'old',
    building: 'dense',
    corners: chain('A3 B3 B4 A4'),
    up: names('Кремлёвская улица, улица Пушкина, Астрономическая улица'),
    over: names('улица Вишневского, улица Островского, Большая Красная улица'),
    swing: -0.05,
    parks: [
      {
        name: 'Лядской сад',
        blocks: [
          [2, 1],
          [2, 1],
        ],
      },
    ],
  },
  {
    district: 'old',
    building: 'dense',
    corners: chain('B3 C3 C4 B4'),
    up: names('улица Толстого, улица Чехова'),
    over: names('улица Вишневского, улица Островского'),
    swing: 0.04,
  },
  {
    district: 'north',
    building: 'slabs',
    corners: chain('A4 B4 B5 A5'),
    up: names('улица Королёва'),
    over: names('улица Циолковского, улица Терешковой'),
    swing: 0.06,
  },
  {
    district: 'north',
    building: 'slabs',
    corners: chain('B4 C4 C5 B5'),
    up: names('улица Ломоносова'),
    over: names('улица Циолковского, улица Терешковой'),
    swing: -0.05,
    parks: [
      {
        name: 'сквер Космонавтов',
        blocks: [
          [0, 1],
          [0, 1],
        ],
      },
    ],
  },
  {
    district: 'north',
    building: 'slabs',
    corners: chain('C4 D4 D5 C5'),
    up: names('улица Курчатова'),
    over: names('улица Павлова'),
    swing: 0.05,
  },
  {
    district: 'east',
    building: 'slabs',
    corners: chain('C3 D3 D4 C4'),
    up: names('Парковая улица, улица Лермонтова'),
    over: names('улица Аделя Кутуя, Озёрная улица'),
    swing: 0.03,
    parks: [
      {
        name: 'парк Победы',
        blocks: [
          [0, 0],
          [1, 2],
        ],
      },
    ],
  },
  {
    district: 'east',
    building: 'slabs',
    corners: chain('D3 E3 E4 D4'),
    up: names('улица Сахарова, улица Вавилова'),
    over: names('улица Ломжинская'),
    swing: -0.06,
  },
  {
    district: 'east',
    building: 'slabs',
    corners: chain('C2 D2 D3 C3'),
    up: names('улица Гвардейская, улица Латышских Стрелков'),
    over: names('улица Красной Позиции, улица Баумана, улица Аделя Кутуя'),
    swing: 0.04,
  },
  {
    district: 'east',
    building: 'slabs',
    corners: chain('D2 E2 E3 D3'),
    up: names('улица Сахарова, улица Вавилова'),
    over: names('улица Красной Позиции, улица Аделя Кутуя'),
    swing: 0.05,
    parks: [
      {
        name: 'Молодёжный сквер',
        blocks: [
          [1, 1],
          [1, 1],
        ],
      },
    ],
  },
  {
    district: 'east',
    building: 'gardens',
    corners: chain('D4 E4 D5 D5'),
    up: [],
    over: [],
    parks: [
      {
        name: 'Дубовая роща',
        blocks: [
          [0, 0],
          [0, 0],
        ],
      },
    ],
  },
  {
    district: 'south',
    building: 'slabs',
    corners: chain('A1 B1 B2 A2'),
    up: names('улица Тихомирнова, улица Спартаковская'),
    over: names('улица Эсперанто, улица Менделеева'),
    swing: -0.04,
  },
  {
    district: 'south',
    building: 'slabs',
    corners: chain('B1 C1 C2 B2'),
    up: names('улица Шмидта, улица Калинина'),
    over: names('улица Эсперанто, улица Менделеева'),
    swing: 0.05,
    parks: [
      {
        name: 'сад Эрмитаж',
        blocks: [
          [1, 1],
          [1, 1],
        ],
      },
    ],
  },
  {
    district: 'south',
    building: 'slabs',
    corners: chain('C1 D1 D2 C2'),
    up: names('улица Гвардейская, улица Хади Такташа'),
    over: names('улица Отрадная, улица Родины'),
    swing: -0.04,
  },
  {
    district: 'works',
    building: 'halls',
    corners: chain('D1 E1 E2 D2'),
    up: names('улица Складская'),
    over: names('Заводская улица, улица Родины'),
  },
  {
    district: 'south',
    building: 'gardens',
    corners: chain('A0 B0 B1 A1'),
    up: names('Садовая улица, Вишнёвая улица'),
    over: names('Яблоневая улица, Грушевая улица, Рябиновая улица, Сиреневая улица'),
    swing: 0.07,
  },
  {
    district: 'south',
    building: 'gardens',
    corners: chain('B0 C0 C1 B1'),
    up: names('Берёзовая улица, Кленовая улица'),
    over: names('Яблоневая улица, Грушевая улица, Рябиновая улица, Сиреневая улица'),
    swing: -0.06,
    parks: [
      {
        name: 'Берёзовая роща',
        blocks: [
          [1, 0],
          [2, 1],
        ],
      },
    ],
  },
  {
    district: 'south',
    building: 'slabs',
    corners: chain('C0 D0 D1 C1'),
    up: names('улица Фучика'),
    over: names('улица Завойского, улица Жуковского'),
    swing: 0.05,
  },
  {
    district: 'works',
    building: 'halls',
    corners: chain('D0 E1 E1 D1'),
    up: [],
    over: names('Вагонная улица'),
  },
  {
    district: 'river',
    building: 'gardens',
    corners: chain('V1 W1 W2 V2'),
    up: names('Луговая улица, Рыбацкая улица'),
    over: names('Песчаная улица, Лодочная улица, Ивовая улица'),
    swing: 0.08,
  },
  {
    district: 'river',
    building: 'slabs',
    corners: chain('V2 W2 W3 V3'),
    up: names('улица Лукина'),
    over: names('улица Айдарова, улица Ленская'),
    swing: -0.05,
  },
  {
    district: 'river',
    building: 'gardens',
    corners: chain('V3 W3 W4 V4'),
    up: names('Тополиная улица'),
    over: names('Черёмуховая улица, Ольховая улица, Осиновая улица'),
    swing: 0.06,
    parks: [
      {
        name: 'парк Крылья',
        blocks: [
          [1, 0],
          [1, 3],
        ],
      },
    ],
  },
  {
    district: 'river',
    building: 'slabs',
    corners: chain('V4 W4 W5 V5'),
    up: names('улица Гудованцева'),
    over: names('улица Беломорская'),
    swing: -0.04,
  },
  {
    district: 'river',
    building: 'gardens',
    corners: chain('U2 V2 V3 U3'),
    up: names('Сосновая улица'),
    over: names('Грибная улица, Земляничная улица, Брусничная улица'),
    swing: -0.07,
  },
  {
    district: 'river',
    building: 'gardens',
    corners: chain('U3 V3 V4 U4'),
    up: [],
    over: [],
    parks: [
      {
        name: 'Лебяжий лес',
        blocks: [
          [0, 0],
          [0, 0],
        ],
      },
    ],
  },
  {
    district: 'pines',
    building: 'gardens',
    corners: chain('P1 P2 P3 P4'),
    up: names('Школьная улица'),
    over: names('Хвойная улица'),
  },
  {
    district: 'springs',
    building: 'gardens',
    corners: chain('S1 S2 S3 S4'),
    up: names('Овражная улица'),
    over: [],
  },
];

/**
 * Turns '-1020,3500 -1060,2480' into [[-1020, 3500], [-1060, 2480]]. Spaces separate spots, so
 * none may follow a comma: '-1020, 3500' would become the two spots [-1020, 0] and [3500]. The
 * cast is needed because `map` returns a plain array of numbers, not a pair, and it doesn't check
 * the length.
 */
const spots = (text: string) => text.split(' ').map(pair => pair.split(',').map(Number) as unknown as Spot);

/** The Серебрянка, from where it comes in to where it leaves. */
export const river = spots(
  '-1020,3500 -1060,2480 -1500,1560 -1380,500 -830,-460 -1120,-1480 -1560,-2500 -1500,-3500',
);

/**
 * Shores are listed without repeating the first spot at the end. The place of each lake fits the
 * quarters: the first lies in the one that 'Лебяжий лес' fills, which has no inner streets, and
 * the pond lies in the quarter of 'парк Победы'. After moving a shore or a crossing nearby, check
 * that the water still lies in its park.
 */
export const lakes: readonly {name: string; shore: readonly Spot[]}[] = [
  {name: 'озеро Лебяжье', shore: spots('-3140,900 -2960,860 -2860,1010 -2920,1220 -3080,1260 -3200,1080')},
  {name: 'пруд', shore: spots('1060,1110 1230,1060 1330,1190 1290,1400 1130,1440 1020,1280')},
];

/** Woods around the town. */
export const woods: readonly (readonly Spot[])[] = [
  spots('-4600,-1700 -3900,-1500 -3300,-1150 -2700,-1250 -2500,-1900 -2350,-2500 -2450,-3600 -4600,-3600'),
  spots('-4600,3600 -4600,1900 -3950,1800 -3700,1200 -3800,200 -3650,-700 -3950,-1200 -4600,-1100'),
  spots('2500,3600 2500,2950 3100,2500 3300,1700 3500,900 3750,300 4700,500 4700,3600'),
  spots('2300,-3600 2350,-2850 3000,-2250 3500,-1700 4000,-1500 4700,-1400 4700,-3600'),
];

/**
 * An open line from the eastern edge to the southern one. It passes outside D0 and E1: at x = 1960
 * the straight line is at y = -2640, 80 metres south of D0. Moving it further north-west would
 * lead it through the quarters of `works`.
 */
export const railway = spots('4700,-1240 3500,-1420 2700,-1900 1700,-2900 1300,-3600');
