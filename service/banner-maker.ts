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
}

const SCALE = 3;
const INK = '#24282B';
const FONTS = path.resolve(__dirname, '../packages/kit/dsgn-sstm/assets/fonts');

const escapeText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

export const drawBanner = async (banner: Banner): Promise<Buffer> => {
  const {default: sharp} = await import('sharp');
  const [width, height] = [banner.width * SCALE, banner.height * SCALE];

  // At 72 dots an inch a font's size is its height in pixels.
  const write = async (text: string, size: number, weight: 'Regular' | 'SemiBold', opacity: number) => {
    const {data, info} = await sharp({
      text: {
        text: `<span foreground="${INK}" alpha="${opacity}%">${escapeText(text)}</span>`,
        font: `OVSansTorven-${weight}, ${size * SCALE}`,
        fontfile: path.join(FONTS, `OVSansTorven-${weight}.ttf`),
        rgba: true,
        dpi: 72,
        spacing: SCALE,
      },
    })
      .png()
      .toBuffer({resolveWithObject: true});
    return {input: data, height: info.height};
  };
  const title = await write(banner.title, 18, 'SemiBold', 100);
  const text = await write(banner.text, 14, 'Regular', 72);

  const side = Math.round(height * 0.96);
  const thing = await sharp(fileOf(banner.thing)!)
    .resize(side, side)
    .extract({left: 0, top: 0, width: side, height: Math.round(height * 0.86)})
    .png()
    .toBuffer();

  const gap = 6 * SCALE;
  const top = Math.round((height - title.height - gap - text.height) / 2);
  const left = 16 * SCALE;
  const corner = 20 * SCALE;
  const ground = `<svg width="${width}" height="${height}"><rect width="100%" height="100%" rx="${corner}" fill="${banner.ground}"/></svg>`;
  return sharp(Buffer.from(ground))
    .composite([
      {input: thing, left: width - side - 16 * SCALE, top: Math.round(height * 0.14)},
      {input: title.input, left, top},
      {input: text.input, left, top: top + title.height + gap},
    ])
    .webp({quality: 88, effort: 2})
    .toBuffer();
};
