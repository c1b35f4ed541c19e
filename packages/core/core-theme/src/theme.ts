import {StyleSheet} from 'react-native';
import {lightColors} from './palette';
import {getReadings} from './readings';
import {paddings, roundings} from './scales';
import {Shadows} from './shadows';
import {deprecatedTypography, typography} from './typography';

/** Many cheap phones are just as wide: they get the whole design. */
const SMALL_SCREEN_WIDTH = 360;

/** Measures of the screen and its furniture. The window's follow the window: read them where they are used. */
export const constants = {
  get windowWidth() {
    return getReadings().screen.width;
  },
  get windowHeight() {
    return getReadings().screen.height;
  },
  get statusBarHeight() {
    return getReadings().statusBar.height;
  },
  get isScreenSmall() {
    return getReadings().screen.width < SMALL_SCREEN_WIDTH;
  },
  headerHeight: 56,
  headerMargin: 24,
  headerExtraBarHeight: 56,
  headerExtraBarContentHeight: 40,
  tabbarHeight: 56,
};

/** Layout fragments that sheets spread under their own fields. */
const components = StyleSheet.create({
  row: {flexDirection: 'row'},
  rowAI: {flexDirection: 'row', alignItems: 'center'},
  rowSB: {flexDirection: 'row', justifyContent: 'space-between'},
  rowAISB: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  aic: {alignItems: 'center'},
  flex: {flex: 1},
  hidden: {overflow: 'hidden'},
});

const theme = {
  colors: lightColors,
  paddings,
  roundings,
  typography,
  deprecatedTypography,
  components,
  shadows: Shadows,
  constants,
};

type ThemeRecord = typeof theme;
/** An interface only so that messages of the type checker say "Theme" and not the whole record. */
export interface Theme extends ThemeRecord {}

/** The one theme: there is no dark one for the current views. */
export const lightTheme: Theme = theme;
