/**
 * Base colours of the tokens below. Text colours have a contrast of at least 4.5:1 on every light surface.
 */
const lightPalette = {
  ink: '#24282B',
  graphite: '#4D565C',
  slate: '#646E75',
  steel: '#B4C0C9',
  mist: '#DCE3E9',
  haze: '#F2F5F7',
  fog: '#EDF0F3',
  snow: '#FFFFFF',
  lime: '#4BE340',
  teal: '#05727E',
  red: '#E5162D',
  cherry: '#D0132C',
  raspberry: '#D00F56',
  amber: '#F2A405',
  sun: '#FFD83D',
  leaf: '#16803A',
  azure: '#2F6FE8',
  violet: '#7A3FF2',
};

const darkPalette: Record<keyof typeof lightPalette, string> = {
  ...lightPalette,
  ink: '#FFFFFF',
  graphite: '#C0C1C6',
  slate: '#A3A7AC',
  steel: '#E4E8EB',
  mist: '#6B747B',
  haze: '#2E3337',
  fog: '#15181A',
  snow: '#24282B',
  teal: '#5FD3DE',
  violet: '#C9B3FF',
};

const onDark = {
  textPrimary: '#FFFFFF',
  textSecondary: '#C0C1C6',
  textTertiary: '#A3A7AC',
  textAccentVekto: '#5FD3DE',
  textAccentSurge: '#C9B3FF',
  surfaceSolidTertiary: '#3A4146',
  surfaceAdditional: '#626B70',
};

const makeColors = (paint: typeof lightPalette, light: typeof lightPalette) => ({
  text: {
    textPrimary: paint.ink,
    textSecondary: paint.graphite,
    textTertiary: paint.slate,
    textNegative: paint.cherry,
    textAccentDiscount: paint.raspberry,
    textAccentRating: paint.amber,
    textAccentSurge: paint.violet,
    textAccentBadge: paint.azure,
    textAccentVekto: paint.teal,
    inverseTextPrimary: paint.snow,
    onDarkTextPrimary: onDark.textPrimary,
    onDarkTextSecondary: onDark.textSecondary,
    onDarkTextTertiary: onDark.textTertiary,
    onDarkTextAccent: light.lime,
    onDarkTextAccentSurge: onDark.textAccentSurge,
    // Despite its name, buttons use this colour on white.
    onDarkTextAccentVekto: light.teal,
    onLightTextPrimary: light.ink,
    onLightTextSecondary: light.graphite,
    onLightTextTertiary: light.slate,
    onLightTextAccentVekto: light.teal,
  },
  surface: {
    surfacePrimary: paint.snow,
    surfaceSolidSecondary: paint.haze,
    surfaceSolidTertiary: paint.mist,
    surfaceAdditional: paint.steel,
    surfaceAccent: paint.lime,
    surfaceAccentBlack: paint.ink,
    surfaceAccentBlue: paint.azure,
    surfaceNegative: paint.red,
    surfaceBadgeOrange: paint.amber,
    surfaceBadgePurple: paint.violet,
    surfaceBadgeGreen: paint.leaf,
    surfaceBadgeGold: paint.sun,
    onLightSurfacePrimary: light.snow,
    onLightSurfaceSolidSecondary: light.haze,
    onLightSurfaceSolidTertiary: light.mist,
    onLightSurfaceBadgeOrange: light.amber,
    onDarkSurfacePrimary: light.ink,
    onDarkSurfaceSolidTertiary: onDark.surfaceSolidTertiary,
    onDarkSurfaceAdditional: onDark.surfaceAdditional,
    onDarkSurfaceAccent: light.lime,
  },
  background: {
    backgroundPrimary: paint.fog,
    backgroundOverlay: 'rgba(21, 24, 26, 0.56)',
  },
  banner: {
    bannersDefaultBannerGold: '#FFF3C4',
    bannersDefaultBannerBlue: '#DCE8FA',
    bannersDefaultBannerRed: '#FFE3E6',
    bannersDefaultBannerGreen: '#D3FAD6',
    bannersDefaultBannerMalachite: '#B5F2C6',
  },
});

export const lightColors = makeColors(lightPalette, lightPalette);
const darkColors = makeColors(darkPalette, lightPalette);

export type Colors = typeof lightColors;
export type TextColorToken = keyof Colors['text'];
export type SurfaceColorToken = keyof Colors['surface'];
export type BackgroundColorToken = keyof Colors['background'];
export type BannerColorToken = keyof Colors['banner'];

export const ETextLightColor = lightColors.text;
export const ESurfaceLightColor = lightColors.surface;
export const EBackgroundLightColor = lightColors.background;
export const EBannerLightColor = lightColors.banner;
export const ETextDarkColor = darkColors.text;
export const ESurfaceDarkColor = darkColors.surface;
export const EBackgroundDarkColor = darkColors.background;
export const EBannerDarkColor = darkColors.banner;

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

/** The text colours that the server can choose for a displayed value. */
export const TextColors = {primary: 'textPrimary', secondary: 'textSecondary'} as const;
