import {glyphs} from '../packages/kit/dsgn-sstm/src/icons/glyphs.generated';

const drawSvg = async (width: number, height: number, content: string): Promise<Buffer> => {
  const {default: sharp} = await import('sharp');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${content}</svg>`;
  return sharp(Buffer.from(svg)).webp({quality: 90}).toBuffer();
};

/** The logo of the loyalty programme, for a coloured background. */
export const drawBonusLogo = () =>
  drawSvg(48, 48, `<path transform="scale(${48 / 256})" fill="#FFF" d="${glyphs.paymentVekto24}"/>`);

/** A background for text: one colour with a soft light in a corner. */
export const drawBonusBackground = (colour: string) =>
  drawSvg(
    720,
    320,
    `<radialGradient id="light" cx=".85" cy="0" r=".9"><stop stop-color="#FFF" stop-opacity=".45"/>
    <stop offset="1" stop-color="#FFF" stop-opacity="0"/></radialGradient>
    <rect width="720" height="320" fill="#${colour}"/><rect width="720" height="320" fill="url(#light)"/>`,
  );
