import regular from '../../assets/fonts/OVSansTorven-Regular.woff2';
import semibold from '../../assets/fonts/OVSansTorven-SemiBold.woff2';
import type {LoadFonts} from './load-fonts.types';

const makeFontFace = (name: string, weight: number, source: string, rest: string) =>
  `@font-face {font-family: "${name}"; font-weight: ${weight}; src: ${source}; ${rest}}`;

/**
 * The fallback font has the same metrics as the real one, so the layout doesn't shift when the real one has
 * loaded.
 */
const makeFallbackFontFace = (weight: number, names: string[], size: number) =>
  makeFontFace(
    'OVSansTorven Fallback',
    weight,
    names.map(name => `local("${name}")`).join(', '),
    `size-adjust: ${size}%; ascent-override: ${9700 / size}%; descent-override: ${3050 / size}%; line-gap-override: 0%`,
  );

/** Texts are shown immediately in the fallback font, and change to the real one when it has loaded. */
export const loadFonts: LoadFonts = () => {
  const sheet = document.createElement('style');
  sheet.textContent = [
    makeFontFace('OVSansTorven-Regular', 400, `url(${regular}) format("woff2")`, 'font-display: swap'),
    makeFontFace('OVSansTorven-SemiBold', 600, `url(${semibold}) format("woff2")`, 'font-display: swap'),
    makeFallbackFontFace(400, ['Arial', 'Roboto', 'Liberation Sans'], 103.2),
    makeFallbackFontFace(600, ['Arial Bold', 'Roboto Bold', 'Liberation Sans Bold'], 101),
  ].join('\n');
  document.head.append(sheet);
  // Otherwise the fonts would start to load only after the first text has been rendered.
  for (const name of ['OVSansTorven-Regular', 'OVSansTorven-SemiBold'])
    document.fonts?.load(`1em "${name}"`).catch(() => {});
};
