import {
  ESurfaceLightColor,
  ETextLightColor,
  type SurfaceColorToken,
  type TextColorToken,
} from '@lmco/core-theme';

const namesOf = <Token extends string>(colors: Record<Token, string>) =>
  Object.fromEntries(Object.keys(colors).map(name => [name, name])) as {[Name in Token]: Name};

/** Names of tokens, for views that look the colour up themselves. */
export const TextColorName = namesOf<TextColorToken>(ETextLightColor);
export const SurfaceColorName = namesOf<SurfaceColorToken>(ESurfaceLightColor);
