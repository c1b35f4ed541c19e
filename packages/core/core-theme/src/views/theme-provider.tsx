import type {PropsWithChildren} from 'react';
import {DarkTheme, LightTheme, OlderThemeContext} from '../older-theme';

export interface ThemeProviderProps extends PropsWithChildren {
  /** The look of the content: "light" is for content that lies over something dark. */
  themeStyle: 'light' | 'dark';
}

export const ThemeProvider = ({themeStyle, children}: ThemeProviderProps) => (
  <OlderThemeContext value={themeStyle === 'light' ? DarkTheme : LightTheme}>{children}</OlderThemeContext>
);
