import {
  ESurfaceLightColor,
  ETextLightColor,
  type SurfaceColorToken,
  type TextColorToken,
} from '@lmco/core-theme';

const makeNameTable = <Token extends string>(colors: Record<Token, string>) =>
  Object.fromEntries(Object.keys(colors).map(name => [name, name])) as {[Name in Token]: Name};

/** The names of colour tokens, for components that look up the colour themselves. */
export const TextColorName = makeNameTable<TextColorToken>(ETextLightColor);
export const SurfaceColorName = makeNameTable<SurfaceColorToken>(ESurfaceLightColor);
