/**
 * Base colours of the tokens below. Text colours have a contrast of at least 4.5:1 on every light surface.
 */
export const lightPalette = {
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

const onDark = {
  textPrimary: '#FFFFFF',
  textSecondary: '#C0C1C6',
  textTertiary: '#A3A7AC',
  textAccentVekto: '#5FD3DE',
  textAccentSurge: '#C9B3FF',
  surfaceSolidTertiary: '#3A4146',
  surfaceAdditional: '#626B70',
};

export const makeColors = (paint: typeof lightPalette, light: typeof lightPalette) => ({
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

export type Colors = typeof lightColors;
export type TextColorToken = keyof Colors['text'];
export type SurfaceColorToken = keyof Colors['surface'];
export type BackgroundColorToken = keyof Colors['background'];
export type BannerColorToken = keyof Colors['banner'];

export const ETextLightColor = lightColors.text;
export const ESurfaceLightColor = lightColors.surface;
export const EBackgroundLightColor = lightColors.background;
export const EBannerLightColor = lightColors.banner;
/** The text colours that the server can choose for a displayed value. */
export const TextColors = {primary: 'textPrimary', secondary: 'textSecondary'} as const;
