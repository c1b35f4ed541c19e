import {glyphs as first} from '../packages/kit/dsgn-sstm/src/icons/first-glyphs.generated';
import {glyphs as others} from '../packages/kit/dsgn-sstm/src/icons/glyphs.generated';

const glyphs = {...first, ...others};

const CARD_COLOUR = '#24282B';
const [WIDTH, HEIGHT, SCALE] = [32, 24, 3];

/** A card is drawn in its colour with a chip and a line. All others have an icon. */
const logoDesigns: Readonly<Record<string, {colour: string; icon?: string}>> = {
  'card-0': {colour: CARD_COLOUR},
  'card-1': {colour: '#2F6FE8'},
  'card-2': {colour: '#1F7A4D'},
  'card-3': {colour: '#6C4AB6'},
  partner: {colour: '#F2A33A', icon: glyphs.paymentBank24},
  add: {colour: '#F2F5F7', icon: glyphs.linePlus16},
  bank: {colour: '#DCE8FA', icon: glyphs.paymentBank24},
  parts: {colour: '#FFF3C4', icon: glyphs.paymentParts24},
  cash: {colour: '#D3FAD6', icon: glyphs.paymentCash24},
  invoice: {colour: '#F1EEF9', icon: glyphs.paymentBusiness24},
  qr: {colour: '#F2F5F7', icon: glyphs.cartQRSquare24},
};

const CHIP = `<rect x="5" y="6" width="7" height="5" rx="1.5" fill="#FFD83D"/>
  <rect x="5" y="17" width="14" height="2" rx="1" fill="#FFF" fill-opacity=".6"/>`;

/** Icons are drawn on a square of 256 by 256. */
const drawIcon = (icon: string) =>
  `<path transform="translate(8 4) scale(${16 / 256})" fill="${CARD_COLOUR}" d="${icon}"/>`;

/** Draws the logo of a payment method, 32 by 24 points. Returns `undefined` for an unknown name. */
export const drawPaymentLogo = async (name: string): Promise<Buffer | undefined> => {
  const design = logoDesigns[name];
  if (!design) return undefined;
  const {default: sharp} = await import('sharp');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH * SCALE}" height="${HEIGHT * SCALE}" viewBox="0 0 ${WIDTH} ${HEIGHT}">
  <rect width="${WIDTH}" height="${HEIGHT}" rx="4" fill="${design.colour}"/>${design.icon ? drawIcon(design.icon) : CHIP}</svg>`;
  return sharp(Buffer.from(svg)).webp({lossless: true}).toBuffer();
};
