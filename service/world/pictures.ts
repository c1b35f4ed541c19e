/** Light grounds behind goods, one for each kind of colour. */
const grounds = {
  green: 'eef5e6',
  cream: 'faf3e3',
  rose: 'fbedea',
  sky: 'e9f2f9',
  lilac: 'f1eef9',
  grey: 'f2f5f7',
} as const;
export type Ground = keyof typeof grounds;

/** Which ground each thing stands on; what isn't named stands on grey. */
const things: Readonly<Record<Exclude<Ground, 'grey'>, string>> = {
  green: '🥦🥬🥒🥑🍏🍐🥝🫑🫛🍈🌿🌱🍃🥗🫒🍾🌵🧉🪴☘🍀🐢🐍🦎🐛🧩🧤🍉🌲',
  cream:
    '🍋🍌🍍🥭🍊🥔🥕🌽🧅🧄🫚🍑🥐🥖🍞🥨🥯🥞🧇🧀🧈🍯🍮🥜🌰🍪🥠🥧🥟🍺🍻🌻🍜🍝🍕🍔🌮🌯🥙🥪🍟🍗🫓🥮🍘🍦🐕🐶🐈🧽🧺🌾🫔🧆🥥🍠🌭🥡🐹🐿🐥🐤🥃📦🧸🦁🍚🐣',
  rose: '🍅🍎🍓🍒🌶🥩🥓🍖🦐🦞🦀🍣🍤🍲🥫🍫🍬🍰🧁🥤🍿🦑🐙🌹🌷🌺🌸💄💅🩷❤🍡🎂🫀🪥🩸🧴🐷🍄🐽💋🍙🍥🦃🎀🍛🥘',
  sky: '🥛🥚🐟🐠🍼🧊💧🫗🧂🧻🪣🧼🫧🚿🪒🥣🩹🩺🌡🫙🐋🧦🧷🧢🦷❄🪟🛁🍵🧋💊🥄🧪🧫🍶',
  lilac: '🫐🍇🍆🍷🫘🪻🐰🐇🐭🔋🍸🍹🍭🍨🍩🪮🧶👁🥂🦄🎈🍱☕🪷🕯🫖🍧',
};

const codeOf = (thing: string) => thing.codePointAt(0)!.toString(16);
const thingsIn = (text: string) => text.match(/\p{Extended_Pictographic}/gu) ?? [];

const groundOf = (thing: string | undefined): Ground => {
  const known = Object.entries(things).find(([, list]) => thing !== undefined && list.includes(thing));
  return known ? (known[0] as Ground) : 'grey';
};

/** One picture: the main thing, perhaps a small one beside it, and what lies behind them. */
export interface Picture {
  /** Code points as in `1f345`, the main thing first. */
  codes: readonly string[];
  /** A colour without its "#", or "clear". */
  ground: string;
}

/** "🥣🍓" is a bowl with a strawberry beside it; the small thing, if there is one, gives the colour behind them. */
export const pictureOf = (text: string, ground?: Ground): Picture => {
  const [main = '📦', ...others] = thingsIn(text);
  const small = others.at(-1);
  return {
    codes: [main, ...(small ? [small] : [])].map(codeOf),
    ground: grounds[small ? groundOf(small) : (ground ?? groundOf(main))],
  };
};

export const onColour = (text: string, colour: string): Picture => ({
  codes: thingsIn(text).map(codeOf),
  ground: colour.replace('#', '').toLowerCase(),
});

export const bare = (text: string): Picture => ({codes: thingsIn(text).map(codeOf), ground: 'clear'});

/**
 * How the things lie on the ground. `whole`, `near` and `many` are a product's views; `emblem` fills a square of the
 * shop's colour, `bare` the whole picture; `cover` is wide, with a large dish cut by the edge; `banner` has a large and a
 * small thing side by side; `tile` is low, with room around the thing; `slide` fills a phone and has room for words below.
 */
export const layouts = [
  'whole',
  'near',
  'many',
  'emblem',
  'bare',
  'cover',
  'banner',
  'tile',
  'slide',
] as const;
export type Layout = (typeof layouts)[number];

/** Widths in which pictures are drawn. */
export const pictureSizes = [120, 240, 360, 480, 800, 1200] as const;
export type PictureSize = (typeof pictureSizes)[number];

export const PICTURES_PATH = '/pictures';

/** Ends with the whole picture's recipe, so an address always shows the same and may be kept for ever. */
export const picturePath = ({codes, ground}: Picture, layout: Layout, size: PictureSize) =>
  `${PICTURES_PATH}/size-${size}/${layout}/${ground}/${codes.join('_')}.webp`;

/** The five addresses of a photo, as products carry them; `service` is where this service answers. */
export const photoAt = (service: string, picture: Picture, layout: Layout = 'whole') => {
  const at = (size: PictureSize) => service + picturePath(picture, layout, size);
  return {
    miniUrl: at(120),
    smallUrl: at(360),
    previewUrl: at(240),
    productUrl: at(800),
    originalUrl: at(1200),
  };
};

/** A product's photos, the main one first. */
export const photosAt = (service: string, picture: Picture) =>
  (['whole', 'near', 'many'] as const).map(layout => photoAt(service, picture, layout));
