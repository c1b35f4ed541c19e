import {readdirSync} from 'node:fs';
import {createRequire} from 'node:module';
import path from 'node:path';
import type {Layout} from './world/pictures';

/** Size, centre and rotation of one emoji. Size and centre are shares of the picture's height. */
interface EmojiPlacement {
  size: number;
  x: number;
  y: number;
  turn?: number;
}

/**
 * Width divided by height. On covers, the right edge always cuts off a part of the dish, however the app
 * crops the picture. A slide fills a phone, with room for text below.
 */
const ratios: Partial<Record<Layout, number>> = {
  cover: 16 / 9,
  banner: 3 / 2,
  tile: 3 / 2,
  slide: 390 / 844,
};
const heightOf = (layout: Layout, width: number) => Math.round(width / (ratios[layout] ?? 1));

const placementsByLayout: Record<Layout, (count: number) => readonly EmojiPlacement[]> = {
  whole: count =>
    count === 1
      ? [{size: 0.65, x: 0.5, y: 0.5}]
      : [
          {size: 0.62, x: 0.45, y: 0.47},
          {size: 0.3, x: 0.76, y: 0.72},
        ],
  near: count =>
    count === 1
      ? [{size: 1.2, x: 0.56, y: 0.58, turn: -14}]
      : [
          {size: 1.1, x: 0.4, y: 0.42, turn: -10},
          {size: 0.5, x: 0.78, y: 0.76, turn: 12},
        ],
  many: () => [
    {size: 0.4, x: 0.27, y: 0.36, turn: -12},
    {size: 0.4, x: 0.73, y: 0.36, turn: 12},
    {size: 0.54, x: 0.5, y: 0.62},
  ],
  emblem: () => [{size: 0.72, x: 0.5, y: 0.5}],
  bare: () => [{size: 1, x: 0.5, y: 0.5}],
  tile: () => [{size: 0.78, x: 0.75, y: 0.5}],
  cover: () => [
    {size: 1.26, x: 1.24, y: 0.56},
    {size: 0.66, x: 0.42, y: 0.78, turn: -14},
  ],
  slide: count => [
    {size: 0.3, x: 0.231, y: 0.36},
    ...(count === 1 ? [] : [{size: 0.14, x: 0.36, y: 0.49, turn: 10}]),
  ],
  banner: count => [
    {size: 0.86, x: 1.01, y: 0.54},
    ...(count === 1 ? [] : [{size: 0.56, x: 0.33, y: 0.62, turn: -8}]),
  ],
};

const findEmojiFolder = () =>
  path.join(
    path.dirname(createRequire(import.meta.url).resolve('@lobehub/fluent-emoji-3d/package.json')),
    'assets',
  );

let files: Map<string, string> | undefined;
/**
 * Finds the picture of an emoji by its code point. The names of some files also contain the variation
 * selector.
 */
export const emojiFileOf = (code: string) => {
  if (!files) {
    const emojiFolder = findEmojiFolder();
    files = new Map(
      readdirSync(emojiFolder).map(file => [
        file.replace(/(-fe0f)?\.webp$/, ''),
        path.join(emojiFolder, file),
      ]),
    );
  }
  return files.get(code);
};

export const hasPicture = (code: string) => emojiFileOf(code) !== undefined;

export interface Recipe {
  codes: readonly string[];
  /** Six hexadecimal digits, or "clear" for a transparent background. */
  ground: string;
  layout: Layout;
  width: number;
  blurred: boolean;
}

/** The emoji set has only a fly agaric, which no shop sells. With less red it looks like a champignon. */
const FLY_AGARIC = '1f344';
const champignonColours = {saturation: 0.22, brightness: 1.15, hue: 30};

/** Blurred pictures are drawn this small, so that the product can't be recognised. */
const BLURRED_WIDTH = 96;
const BLUR_RADIUS = 9;

/** Out of 255. Pixels that are fainter belong to a shadow. */
const MIN_VISIBLE_ALPHA = 10;

type Sharp = typeof import('sharp')['default'];
interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Returns the visible part of an emoji, because some are small or low in their picture. */
const visibleBoxOf = async (sharp: Sharp, file: string): Promise<Box> => {
  const {data, info} = await sharp(file)
    .ensureAlpha()
    .extractChannel('alpha')
    .raw()
    .toBuffer({resolveWithObject: true});
  const box = {left: info.width, top: info.height, right: 0, bottom: 0};
  data.forEach((alpha, index) => {
    if (alpha < MIN_VISIBLE_ALPHA) return;
    const x = index % info.width;
    const y = Math.floor(index / info.width);
    box.left = Math.min(box.left, x);
    box.right = Math.max(box.right, x);
    box.top = Math.min(box.top, y);
    box.bottom = y;
  });
  const {left, top, right, bottom} = box;
  return {left, top, width: right - left + 1, height: bottom - top + 1};
};

const drawEmoji = async (
  sharp: Sharp,
  code: string,
  {size, turn}: EmojiPlacement,
  layout: Layout,
  height: number,
) => {
  const file = emojiFileOf(code)!;
  const side = Math.round(size * height);
  // The layout of a cover includes the empty space around its dishes.
  const emoji = layout === 'cover' ? sharp(file) : sharp(file).extract(await visibleBoxOf(sharp, file));
  emoji.resize(side, side, {fit: 'contain', background: '#0000'});
  if (code === FLY_AGARIC) emoji.modulate(champignonColours);
  const {data, info} = await emoji.ensureAlpha().raw().toBuffer({resolveWithObject: true});
  if (!turn) return {data, info};
  return sharp(data, {raw: info})
    .rotate(turn, {background: '#0000'})
    .raw()
    .toBuffer({resolveWithObject: true});
};

export const drawPicture = async ({
  codes,
  ground,
  layout,
  width: requestedWidth,
  blurred,
}: Recipe): Promise<Buffer> => {
  // Loaded with the first picture, because the local service also starts without `sharp`.
  const {default: sharp} = await import('sharp');
  const width = blurred ? BLURRED_WIDTH : requestedWidth;
  const height = heightOf(layout, width);

  const layers = await Promise.all(
    placementsByLayout[layout](codes.length).map(async (placement, index) => {
      const {data, info} = await drawEmoji(sharp, codes[index] ?? codes[0]!, placement, layout, height);
      const left = Math.round(placement.x * height - info.width / 2);
      const top = Math.round(placement.y * height - info.height / 2);
      // Cut what lies outside of the picture: `sharp` accepts no layer that is larger.
      const cut = {
        left: Math.max(-left, 0),
        top: Math.max(-top, 0),
        width: Math.min(left + info.width, width) - Math.max(left, 0),
        height: Math.min(top + info.height, height) - Math.max(top, 0),
      };
      const isWhole = cut.width === info.width && cut.height === info.height;
      return {
        input: isWhole ? data : await sharp(data, {raw: info}).extract(cut).raw().toBuffer(),
        raw: {width: cut.width, height: cut.height, channels: info.channels},
        left: Math.max(left, 0),
        top: Math.max(top, 0),
      };
    }),
  );

  const background = ground === 'clear' ? '#0000' : `#${ground}`;
  const drawn = sharp({create: {width, height, channels: 4, background}}).composite(layers);
  if (!blurred) return drawn.webp({quality: 82, effort: 2}).toBuffer();
  const small = await drawn.raw().toBuffer({resolveWithObject: true});
  const blurredImage = await sharp(small.data, {raw: small.info})
    .blur(BLUR_RADIUS)
    .raw()
    .toBuffer({resolveWithObject: true});
  return sharp(blurredImage.data, {raw: blurredImage.info})
    .resize(requestedWidth)
    .webp({quality: 60, effort: 2})
    .toBuffer();
};
