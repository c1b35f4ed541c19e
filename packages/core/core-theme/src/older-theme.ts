import {createContext, useContext} from 'react';
import {EBackgroundLightColor, EBannerLightColor, ESurfaceLightColor, ETextLightColor} from './palette';
import {Shadows} from './shadows';

export enum ThemeName {
  Light = 'Light',
  Dark = 'Dark',
}

export const LightTheme = {
  name: ThemeName.Light as ThemeName,
  textColors: ETextLightColor,
  surfaceColors: ESurfaceLightColor,
  backgroundColors: EBackgroundLightColor,
  bannerColors: EBannerLightColor,
  shadows: Shadows,
  isDark: false,
};

export type OlderTheme = typeof LightTheme;

export const OlderThemeContext = createContext(LightTheme);

/** The theme for components of the older design. */
export const useTheme = () => useContext(OlderThemeContext);
