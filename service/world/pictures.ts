/** Light background colours for products. */
const grounds = {
  green: 'eef5e6',
  cream: 'faf3e3',
  rose: 'fbedea',
  sky: 'e9f2f9',
  lilac: 'f1eef9',
  grey: 'f2f5f7',
} as const;
export type Ground = keyof typeof grounds;

/** The background of each emoji. All others are on grey. */
const emojiByGround: Readonly<Record<Exclude<Ground, 'grey'>, string>> = {
  green: '🥦🥬🥒🥑🍏🍐🥝🫑🫛🍈🌿🌱🍃🥗🫒🍾🌵🧉🪴☘🍀🐢🐍🦎🐛🧩🧤🍉🌲',
  cream:
    '🍋🍌🍍🥭🍊🥔🥕🌽🧅🧄🫚🍑🥐🥖🍞🥨🥯🥞🧇🧀🧈🍯🍮🥜🌰🍪🥠🥧🥟🍺🍻🌻🍜🍝🍕🍔🌮🌯🥙🥪🍟🍗🫓🥮🍘🍦🐕🐶🐈🧽🧺🌾🫔🧆🥥🍠🌭🥡🐹🐿🐥🐤🥃📦🧸🦁🍚🐣',
  rose: '🍅🍎🍓🍒🌶🥩🥓🍖🦐🦞🦀🍣🍤🍲🥫🍫🍬🍰🧁🥤🍿🦑🐙🌹🌷🌺🌸💄💅🩷❤🍡🎂🫀🪥🩸🧴🐷🍄🐽💋🍙🍥🦃🎀🍛🥘',
  sky: '🥛🥚🐟🐠🍼🧊💧🫗🧂🧻🪣🧼🫧🚿🪒🥣🩹🩺🌡🫙🐋🧦🧷🧢🦷❄🪟🛁🍵🧋💊🥄🧪🧫🍶',
  lilac: '🫐🍇🍆🍷🫘🪻🐰🐇🐭🔋🍸🍹🍭🍨🍩🪮🧶👁🥂🦄🎈🍱☕🪷🕯🫖🍧',
};

const codeOf = (thing: string) => thing.codePointAt(0)!.toString(16);
const emojiIn = (text: string) => text.match(/\p{Extended_Pictographic}/gu) ?? [];

const groundOf = (thing: string | undefined): Ground => {
  const known = Object.entries(emojiByGround).find(([, list]) => thing !== undefined && list.includes(thing));
  return known ? (known[0] as Ground) : 'grey';
};

/** A picture: an emoji, optionally a small one beside it, and the background. */
export interface Picture {
  /** Code points as in `1f345`, the main emoji first. */
  codes: readonly string[];
  /** A colour without "#", or "clear". */
  ground: string;
}

/**
 * Reads a picture from emoji: "🥣🍓" is a bowl with a strawberry beside it. The last emoji decides the
 * background colour.
 */
export const pictureOf = (text: string, ground?: Ground): Picture => {
  const [main = '📦', ...others] = emojiIn(text);
  const small = others.at(-1);
  return {
    codes: [main, ...(small ? [small] : [])].map(codeOf),
    ground: grounds[small ? groundOf(small) : (ground ?? groundOf(main))],
  };
};

export const onColour = (text: string, colour: string): Picture => ({
  codes: emojiIn(text).map(codeOf),
  ground: colour.replace('#', '').toLowerCase(),
});

export const withoutBackground = (text: string): Picture => ({
  codes: emojiIn(text).map(codeOf),
  ground: 'clear',
});

/**
 * How the emoji are arranged. `whole`, `near` and `many` are the photos of a product. `emblem` is a logo on
 * the retailer's colour, `bare` fills the whole picture. `cover` is wide, and its edge cuts a large dish.
 * `banner` has a large and a small emoji side by side, `tile` has space around the emoji. `slide` fills a
 * phone and leaves room for text below.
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

/** Available widths in pixels. */
export const pictureSizes = [120, 240, 360, 480, 800, 1200] as const;
export type PictureSize = (typeof pictureSizes)[number];

export const PICTURES_PATH = '/pictures';

/**
 * The path contains everything needed to draw the picture, so the picture at an address never changes and can
 * be cached for ever.
 */
export const picturePath = ({codes, ground}: Picture, layout: Layout, size: PictureSize) =>
  `${PICTURES_PATH}/size-${size}/${layout}/${ground}/${codes.join('_')}.webp`;

/**
 * Returns the five URLs of a photo in the format of products. `service` is the base URL of the local service.
 */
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

/** Returns the photos of a product, the main one first. */
export const photosAt = (service: string, picture: Picture) =>
  (['whole', 'near', 'many'] as const).map(layout => photoAt(service, picture, layout));
