import {
  darkPalette,
  EBackgroundDarkColor,
  EBannerDarkColor,
  ESurfaceDarkColor,
  ETextDarkColor,
} from './dark-theme';
import {
  EBackgroundLightColor,
  EBannerLightColor,
  ESurfaceLightColor,
  ETextLightColor,
  lightPalette,
} from './palette';

export const CustomColors = {
  transparent: 'transparent',
  shadowGreen: '#0f0',
  statusBarBackgroundColor: 'transparent',
};

/** Colours of the first design, which older screens still use. */
export const DeprecatedColors = {
  white: '#FFFFFF',
  black100: '#24282bff',
  black110: '#24282bff',
  black200: '#96959B',
  black300: '#C0C1C6',
  black350: '#C0C1C6',
  black400: '#e4ebf0ff',
  black500: '#f2f5f7ff',
  black600: '#f7f8faff',
  mainPrimary: '#21A038FF',
  mainSecondary: '#ffd83dff',
  notificationError: '#f31b31ff',
  notificationSuccess: '#32D74B',
  colorAccentSecondary: '#ff1f78ff',
  colorAccentTertiary: '#3f81fdff',
  colorNotificationSolid: '#fff7d6ff',
  colorMainPrimaryLighten: '#25b53f',
  skeletonWhite: '#FFFE',
  skeletonBlack: '#000E',
};

export const LightPlainColors = {...DeprecatedColors, ...CustomColors, ...lightPalette};
export const LightColors = {
  ...LightPlainColors,
  ...ETextLightColor,
  ...ESurfaceLightColor,
  ...EBackgroundLightColor,
  ...EBannerLightColor,
};
export const DarkPlainColors = {...DeprecatedColors, ...CustomColors, ...darkPalette};
export const DarkColors = {
  ...DarkPlainColors,
  ...ETextDarkColor,
  ...ESurfaceDarkColor,
  ...EBackgroundDarkColor,
  ...EBannerDarkColor,
};
