import type {Theme} from '@lmco/core-theme';

type Typography = Theme['typography'];

const mainStyles = ({H3Bold, H4Bold, BodyL, BodyLBold, BodyM, BodyMBold, BodyS, BodySBold}: Typography) => ({
  xxl: {bold: H3Bold, regular: {...BodyL, fontSize: 24, lineHeight: 32}},
  xl: {bold: H4Bold, regular: {...BodyL, fontSize: 20, lineHeight: 26}},
  l: {bold: BodyLBold, regular: BodyL},
  m: {bold: BodyMBold, regular: BodyL},
  s: {bold: BodySBold, regular: BodyM},
  xs: {bold: BodySBold, regular: BodyS},
});

const secondaryStyles = ({H4Bold, BodyL, BodyLBold, BodyM, BodyMBold, BodyS, BodySBold}: Typography) => {
  const tiny = {...BodyS, fontSize: 10, lineHeight: 12};
  return {
    xxl: {bold: H4Bold, regular: {...BodyL, fontSize: 18, lineHeight: 24}},
    xl: {bold: BodyLBold, regular: BodyM},
    l: {bold: BodyMBold, regular: BodyM},
    m: {bold: BodySBold, regular: BodyS},
    s: {bold: BodySBold, regular: BodyS},
    xs: {bold: tiny, regular: tiny},
  };
};

/** Throws for an unknown key, because that is a mistake in the code. */
const getOrThrow = <Choice>(table: Record<string, Choice>, kind: string, word: string) => {
  const choice = Object.hasOwn(table, word) ? table[word] : undefined;
  if (!choice) throw new Error(`${kind} ${word} doesnt support`);
  return choice;
};

export type ElementSize = keyof ReturnType<typeof mainStyles>;

/** Returns the style of an element's first text by the element's size. */
export const useMainTextStyle = (
  {typography}: Pick<Theme, 'typography'>,
  size: ElementSize,
  isBold: boolean,
) => getOrThrow(mainStyles(typography), 'Size', size)[isBold ? 'bold' : 'regular'];

export const useSecondaryTextStyle = (
  {typography}: Pick<Theme, 'typography'>,
  size: ElementSize,
  isBold: boolean,
) => getOrThrow(secondaryStyles(typography), 'Size', size)[isBold ? 'bold' : 'regular'];

export const getTitle = (
  type: 'xlh2' | 'lh3' | 'mh4' | 'sh5',
  {H2Bold, H3Bold, H4Bold, H5Bold}: Typography,
) => getOrThrow({xlh2: H2Bold, lh3: H3Bold, mh4: H4Bold, sh5: H5Bold}, 'Type', type);
