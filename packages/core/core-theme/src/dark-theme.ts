import {type OlderTheme, ThemeName} from './older-theme';
import {lightPalette, makeColors} from './palette';
import {Shadows} from './shadows';

export const darkPalette: Record<keyof typeof lightPalette, string> = {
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

const darkColors = makeColors(darkPalette, lightPalette);

export const ETextDarkColor = darkColors.text;
export const ESurfaceDarkColor = darkColors.surface;
export const EBackgroundDarkColor = darkColors.background;
export const EBannerDarkColor = darkColors.banner;

export const DarkTheme: OlderTheme = {
  name: ThemeName.Dark,
  textColors: ETextDarkColor,
  surfaceColors: ESurfaceDarkColor,
  backgroundColors: EBackgroundDarkColor,
  bannerColors: EBannerDarkColor,
  shadows: Shadows,
  isDark: true,
};
