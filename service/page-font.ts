import {readFile} from 'node:fs/promises';
import path from 'node:path';

const FOLDER = path.resolve(__dirname, '../packages/kit/dsgn-sstm/assets/fonts');
const FILES: Readonly<Record<string, string>> = {
  400: 'OVSansTorven-Regular.woff2',
  600: 'OVSansTorven-SemiBold.woff2',
};

const addressOf = (weight: string) => `/page-fonts/${weight}.woff2`;
export const PAGE_FONT_ROUTE = addressOf(':weight');

/** The app's own font, because the app shows these pages between its own screens. */
export const pageFont = Object.keys(FILES)
  .map(
    weight => `
  @font-face {font-family: Onest; font-weight: ${weight}; font-display: swap; src: url(${addressOf(weight)}) format('woff2')}`,
  )
  .join('');

export const readPageFont = (weight: string): Promise<Buffer> | undefined => {
  const file = Object.hasOwn(FILES, weight) ? FILES[weight] : undefined;
  return file === undefined ? undefined : readFile(path.join(FOLDER, file));
};
