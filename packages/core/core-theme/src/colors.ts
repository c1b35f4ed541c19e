import {type BannerColorToken, lightColors, type SurfaceColorToken, type TextColorToken} from './palette';

/** Red, green and blue from 0 to 255, alpha from 0 to 1. */
type Channels = [red: number, green: number, blue: number, alpha: number];

const namedColors: Record<string, Channels> = {
  white: [255, 255, 255, 1],
  black: [0, 0, 0, 1],
  transparent: [0, 0, 0, 0],
};

const parseColor = (color: string): Channels | undefined => {
  const text = color.trim().toLowerCase();
  if (Object.hasOwn(namedColors, text)) return namedColors[text];
  const [, digits] = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/.exec(text) ?? [];
  if (digits) {
    const long = digits.length < 6 ? digits.replace(/./g, '$&$&') : digits;
    const [red = 0, green = 0, blue = 0, alpha = 255] = (long.match(/../g) ?? []).map(pair =>
      parseInt(pair, 16),
    );
    return [red, green, blue, alpha / 255];
  }
  const [, list] = /^rgba?\(([^)]*)\)$/.exec(text) ?? [];
  const [red, green, blue, alpha = 1] = (list?.match(/[\d.]+/g) ?? []).map(Number);
  return red === undefined || green === undefined || blue === undefined
    ? undefined
    : [red, green, blue, alpha];
};

const toHexDigits = (value: number) => Math.round(value).toString(16).padStart(2, '0').toUpperCase();

const formatColor = ([red, green, blue, alpha]: Channels) =>
  `#${toHexDigits(red)}${toHexDigits(green)}${toHexDigits(blue)}${alpha < 1 ? toHexDigits(alpha * 255) : ''}`;

/** Returns the colour as "#" and six digits, whatever its form in the palette. */
const withoutAlpha = (color: string) => {
  const [red, green, blue] = parseColor(color) ?? [0, 0, 0];
  return formatColor([red, green, blue, 1]);
};

/** Returns the colour with this opacity, from 0 to 1. Returns an invalid colour unchanged. */
export const setTransparency = (color: string, alpha: number) => {
  const channels = parseColor(color);
  if (!channels) return color;
  const [red, green, blue] = channels;
  return formatColor([red, green, blue, Math.min(1, Math.max(0, alpha))]);
};

/**
 * Like `setTransparency`, but the opacity can also be the two hexadecimal digits of the alpha channel. Opaque
 * by default.
 */
export const makeTransparentColor = (color: string, alpha: number | string = 1) =>
  setTransparency(color, typeof alpha === 'number' ? alpha : parseInt(alpha, 16) / 255);

const changeLightness = (color: string, change: (light: number) => number) => {
  const channels = parseColor(color);
  if (!channels) return color;
  const [red, green, blue] = channels.map(value => value / 255) as Channels;
  const top = Math.max(red, green, blue);
  const bottom = Math.min(red, green, blue);
  const before = (top + bottom) / 2;
  const light = Math.min(1, Math.max(0, change(before * 100) / 100));
  const reach = (value: number) => Math.min(value, 1 - value);
  // Keeps hue and saturation: each channel's distance from the lightness is scaled to the range that is left.
  const stretch = reach(before) === 0 ? 0 : reach(light) / reach(before);
  const move = (value: number) => (light + (value - before) * stretch) * 255;
  return formatColor([move(red), move(green), move(blue), channels[3]]);
};

/** Changes the lightness by points on a scale of 100. Negative values are darker. */
export const modifyLight = (color: string, delta: number) => changeLightness(color, light => light + delta);

/** Sets the lightness, from 0 to 100. */
export const setLight = (color: string, lightness: number) => changeLightness(color, () => lightness);

export const textColors = (token: TextColorToken) => withoutAlpha(lightColors.text[token]);
export const surfaceColors = (token: SurfaceColorToken) => withoutAlpha(lightColors.surface[token]);
export const bannerColors = (token: BannerColorToken) => withoutAlpha(lightColors.banner[token]);

export const getSymbolColor = (isUnavailable: boolean, isError: boolean): TextColorToken => {
  if (isUnavailable) return 'textTertiary';
  return isError ? 'textNegative' : 'textPrimary';
};
