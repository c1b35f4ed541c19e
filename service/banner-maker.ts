import path from 'node:path';
import {fileOf} from './picture-maker';

/** Two short lines of text on the left, and an emoji on the right that the bottom edge cuts off. */
export interface Banner {
  title: string;
  text: string;
  /** Code point of the emoji, as in `1f6cd`. */
  thing: string;
  ground: string;
  /** In points. The picture has three times as many pixels. */
  width: number;
  height: number;
  /** Font size of the title. */
  titleSize?: number;
  /** Places the text at the top edge and leaves room below it. */
  isTop?: boolean;
  /** Free space to the left of the text, and above it if `isTop`. */
  margins?: {left: number; top: number};
  /** Height of the emoji, as a share of the banner's height. */
  thingSize?: number;
  /** Corner radius, in points. */
  radius?: number;
}

const SCALE = 3;
/** Shares of the emoji: how much of its height is visible, and how much of its width the text leaves free. */
const SHOWN = 0.9;
const BESIDE = 0.85;
/** Line height. The font's own is too large for a heading. */
const LINE = 0.86;
const INK = '#24282B';
const FONTS = path.resolve(__dirname, '../packages/kit/dsgn-sstm/assets/fonts');

const escapeText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Draws the banner at three times its size, or `most` pixels wide if that is less. */
export const drawBanner = async (banner: Banner, most = Number.POSITIVE_INFINITY): Promise<Buffer> => {
  const {default: sharp} = await import('sharp');
  const [width, height] = [banner.width * SCALE, banner.height * SCALE];

  const {titleSize = 18, isTop = false, thingSize = 0.96, radius = 20} = banner;
  const {margins = isTop ? {left: 12, top: 12} : {left: 16, top: 0}} = banner;
  const side = Math.round(height * thingSize);
  const left = margins.left * SCALE;
  /** Width of the text, which must not run over the emoji. */
  const room = Math.round(width - 2 * left - (isTop ? 0 : side * BESIDE));

  // At 72 dpi, the font size equals the height in pixels.
  const write = async (text: string, size: number, weight: 'Regular' | 'SemiBold', opacity: number) => {
    const {data, info} = await sharp({
      text: {
        text: `<span foreground="${INK}" alpha="${opacity}%" line_height="${LINE}">${escapeText(text)}</span>`,
        font: `OVSansTorven-${weight}, ${size * SCALE}`,
        fontfile: path.join(FONTS, `OVSansTorven-${weight}.ttf`),
        rgba: true,
        width: room,
        dpi: 72,
        spacing: SCALE,
      },
    })
      .png()
      .toBuffer({resolveWithObject: true});
    return {input: data, height: info.height};
  };
  const title = await write(banner.title, titleSize, 'SemiBold', 100);
  const text = banner.text ? await write(banner.text, 14, 'Regular', 72) : {input: undefined, height: 0};

  const thing = await sharp(fileOf(banner.thing)!)
    .resize(side, side)
    // The bottom edge cuts off a part.
    .extract({left: 0, top: 0, width: side, height: Math.round(side * SHOWN)})
    .png()
    .toBuffer();

  const gap = Math.round(titleSize / 3) * SCALE;
  const top = isTop ? margins.top * SCALE : Math.round((height - title.height - gap - text.height) / 2);
  const corner = radius * SCALE;
  const ground = `<svg width="${width}" height="${height}"><rect width="100%" height="100%" rx="${corner}" fill="${banner.ground}"/></svg>`;
  const drawn = sharp(Buffer.from(ground)).composite([
    {input: thing, left: width - side - left, top: height - Math.round(side * SHOWN)},
    {input: title.input, left, top},
    ...(text.input ? [{input: text.input, left, top: top + title.height + gap}] : []),
  ]);
  // sharp resizes before it adds layers, so they are flattened first.
  const whole = most < width ? sharp(await drawn.png().toBuffer()).resize(most) : drawn;
  return whole.webp({quality: 88, effort: 2}).toBuffer();
};
