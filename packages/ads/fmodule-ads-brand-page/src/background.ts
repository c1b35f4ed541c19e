import type {BrandPageData} from './server';

const PLAIN = '#F2F5F7';
const HEX_COLOR = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i;

/** Returns the gradient from top to bottom. Without valid colours it is the app's own background. */
export const getBackgroundGradient = ({
  startColor,
  endColor,
}: BrandPageData['style']): readonly [string, string] => {
  const [start, end] = [startColor, endColor].map(colour => (HEX_COLOR.test(colour) ? colour : undefined));
  return [start ?? end ?? PLAIN, end ?? start ?? PLAIN];
};

/** Whether text on this colour must be light. Green looks lighter than red, and blue darker. */
export const isDark = (colour: string): boolean => {
  const [, red = 0, green = 0, blue = 0] = (HEX_COLOR.exec(colour) ?? []).map(part =>
    Number.parseInt(part, 16),
  );
  return red * 0.299 + green * 0.587 + blue * 0.114 < 140;
};
