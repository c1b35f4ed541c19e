import path from 'node:path';
import {emojiFileOf} from './picture-maker';

/** Two short lines of text on the left, and an emoji on the right that the bottom edge cuts off. */
export interface Banner {
  title: string;
  text: string;
  /** Code point of the emoji, as in `1f6cd`. */
  emoji: string;
  ground: string;
  /** In points. The picture has three times as many pixels. */
  width: number;
  height: number;
  /** Font size of the title. */
  titleSize?: number;
  /** Places the text at the top edge and leaves room below it. */
  isTextAtTop?: boolean;
  /** Free space to the left of the text, and above it if `isTextAtTop`. */
  margins?: {left: number; top: number};
  /** Height of the emoji, as a share of the banner's height. */
  emojiHeight?: number;
  /** Corner radius, in points. */
  radius?: number;
}

const SCALE = 3;
/**
 * The share of the emoji's height that the banner shows, and the share of its width that no text may cover.
 */
const VISIBLE_EMOJI_SHARE = 0.9;
const RESERVED_WIDTH_SHARE = 0.85;
/** Line height. The font's own is too large for a heading. */
const LINE_HEIGHT = 0.93;
const TEXT_COLOUR = '#24282B';
const FONTS = path.resolve(__dirname, '../packages/kit/dsgn-sstm/assets/fonts');

const escapeText = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Draws the banner at three times its size, or `maxWidth` pixels wide if that is less. */
export const drawBanner = async (banner: Banner, maxWidth = Number.POSITIVE_INFINITY): Promise<Buffer> => {
  const {default: sharp} = await import('sharp');
  const [width, height] = [banner.width * SCALE, banner.height * SCALE];

  const {titleSize = 18, isTextAtTop = false, emojiHeight = 0.96, radius = 20} = banner;
  const {margins = isTextAtTop ? {left: 12, top: 12} : {left: 16, top: 0}} = banner;
  const emojiSize = Math.round(height * emojiHeight);
  const left = margins.left * SCALE;
  /** Width of the text, which must not run over the emoji. */
  const textWidth = Math.round(width - 2 * left - (isTextAtTop ? 0 : emojiSize * RESERVED_WIDTH_SHARE));

  // At 72 dpi, the font size equals the height in pixels.
  const drawText = async (text: string, size: number, weight: 'Regular' | 'SemiBold', opacity: number) => {
    const {data, info} = await sharp({
      text: {
        text: `<span foreground="${TEXT_COLOUR}" alpha="${opacity}%" line_height="${LINE_HEIGHT}">${escapeText(text)}</span>`,
        font: `OVSansTorven-${weight}, ${size * SCALE}`,
        fontfile: path.join(FONTS, `OVSansTorven-${weight}.ttf`),
        rgba: true,
        width: textWidth,
        dpi: 72,
        spacing: SCALE,
      },
    })
      .png()
      .toBuffer({resolveWithObject: true});
    return {input: data, height: info.height};
  };
  const title = await drawText(banner.title, titleSize, 'SemiBold', 100);
  const text = banner.text ? await drawText(banner.text, 14, 'Regular', 72) : {input: undefined, height: 0};

  const emoji = await sharp(emojiFileOf(banner.emoji)!)
    .resize(emojiSize, emojiSize)
    // The bottom edge cuts off a part.
    .extract({left: 0, top: 0, width: emojiSize, height: Math.round(emojiSize * VISIBLE_EMOJI_SHARE)})
    .png()
    .toBuffer();

  const gap = Math.round(titleSize / 3) * SCALE;
  const top = isTextAtTop ? margins.top * SCALE : Math.round((height - title.height - gap - text.height) / 2);
  const cornerRadius = radius * SCALE;
  const ground = `<svg width="${width}" height="${height}"><rect width="100%" height="100%" rx="${cornerRadius}" fill="${banner.ground}"/></svg>`;
  const drawn = sharp(Buffer.from(ground)).composite([
    {input: emoji, left: width - emojiSize - left, top: height - Math.round(emojiSize * VISIBLE_EMOJI_SHARE)},
    {input: title.input, left, top},
    ...(text.input ? [{input: text.input, left, top: top + title.height + gap}] : []),
  ]);
  // sharp resizes before it adds layers, so they are flattened first.
  const finalImage = maxWidth < width ? sharp(await drawn.png().toBuffer()).resize(maxWidth) : drawn;
  return finalImage.webp({quality: 88, effort: 2}).toBuffer();
};
