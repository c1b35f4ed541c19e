import path from 'node:path';
import {fileOf} from './picture-maker';

/** Two short lines at the left, a thing at the right that the lower edge cuts. */
export interface Banner {
  title: string;
  text: string;
  /** Code point, as in `1f6cd`. */
  thing: string;
  ground: string;
  /** In points; drawn three times as large. */
  width: number;
  height: number;
  /** Of the title's letters. */
  titleSize?: number;
  /** The words begin at the upper edge and leave room below them. */
  isTop?: boolean;
  /** What is left free of words at the left, and above them where they begin there. */
  margins?: {left: number; top: number};
  /** How high the thing is, in shares of the banner. */
  thingSize?: number;
  /** Of the corners, in points. */
  radius?: number;
}

const SCALE = 3;
/** Of the thing. */
const SHOWN = 0.9;
const BESIDE = 0.85;
/** The font leaves more between its lines than a heading wants. */
const LINE = 0.86;
const INK = '#24282B';
const FONTS = path.resolve(__dirname, '../packages/kit/dsgn-sstm/assets/fonts');

const escapeText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Three times as large as it says, or so many pixels wide if that is less. */
export const drawBanner = async (banner: Banner, most = Number.POSITIVE_INFINITY): Promise<Buffer> => {
  const {default: sharp} = await import('sharp');
  const [width, height] = [banner.width * SCALE, banner.height * SCALE];

  const {titleSize = 18, isTop = false, thingSize = 0.96, radius = 20} = banner;
  const {margins = isTop ? {left: 12, top: 12} : {left: 16, top: 0}} = banner;
  const side = Math.round(height * thingSize);
  const left = margins.left * SCALE;
  /** Words don't run over the thing beside them: it has a little air of its own. */
  const room = Math.round(width - 2 * left - (isTop ? 0 : side * BESIDE));

  // At 72 dots an inch a font's size is its height in pixels.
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
    // The lower edge cuts a little off.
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
  // Layers would be put onto the smaller picture.
  const whole = most < width ? sharp(await drawn.png().toBuffer()).resize(most) : drawn;
  return whole.webp({quality: 88, effort: 2}).toBuffer();
};
