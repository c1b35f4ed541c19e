import type {PropsWithChildren} from 'react';
import {DarkTheme} from '../dark-theme';
import {LightTheme, OlderThemeContext} from '../older-theme';

export interface ThemeProviderProps extends PropsWithChildren {
  /** Colour of the content: "light" is for content on a dark background. */
  themeStyle: 'light' | 'dark';
}

export const ThemeProvider = ({themeStyle, children}: ThemeProviderProps) => (
  <OlderThemeContext value={themeStyle === 'light' ? DarkTheme : LightTheme}>{children}</OlderThemeContext>
);
