export {
  bannerColors,
  getSymbolColor,
  makeTransparentColor,
  modifyLight,
  setLight,
  setTransparency,
  surfaceColors,
  textColors,
} from './src/colors';
export {
  DarkTheme,
  EBackgroundDarkColor,
  EBannerDarkColor,
  ESurfaceDarkColor,
  ETextDarkColor,
} from './src/dark-theme';
export {faces} from './src/faces';
export {
  CustomColors,
  DarkColors,
  DarkPlainColors,
  DeprecatedColors,
  LightColors,
  LightPlainColors,
} from './src/older-colors';
export type {OlderTheme} from './src/older-theme';
export {LightTheme, ThemeName, useTheme} from './src/older-theme';
export type {
  BackgroundColorToken,
  Colors,
  SurfaceColorToken,
  TextColorToken,
} from './src/palette';
export {
  EBackgroundLightColor,
  EBannerLightColor,
  ESurfaceLightColor,
  ETextLightColor,
  lightColors,
  TextColors,
} from './src/palette';
export {prepareSheets} from './src/prepare-sheets';
export {
  FontScaleContext,
  StyleRuntime,
  StyleRuntime as StylingRuntime,
  StyleRuntime as UnistylesRuntime,
} from './src/readings';
export {DISABLED_OPACITY, EPaddings, ERoundings} from './src/scales';
export type {ShadowStyleName} from './src/shadows';
export {ShadowSize, Shadows, shadowAt} from './src/shadows';
export {buttonContentSheet, selectionMarkSheet} from './src/shared-sheets';
export type {Selection, Sheet} from './src/style-sheet';
export {createStyleSheet} from './src/style-sheet';
export type {Theme} from './src/theme';
export {constants, lightTheme} from './src/theme';
export type {TextStyleRecord} from './src/typography';
export {deprecatedTypography, typography} from './src/typography';
export {useStyles} from './src/use-styles';
