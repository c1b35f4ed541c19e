import {StyleSheet} from 'react-native';
import {lightColors} from './palette';
import {getDeviceMetrics} from './readings';
import {paddings, roundings} from './scales';
import {Shadows} from './shadows';
import {deprecatedTypography, typography} from './typography';

/**
 * Screens narrower than this are small. Many cheap phones have exactly this width and get the full design.
 */
const SMALL_SCREEN_WIDTH = 360;

/**
 * Sizes of the screen and its fixed parts. Those of the window can change, so read them where you use them.
 */
export const constants = {
  get windowWidth() {
    return getDeviceMetrics().screen.width;
  },
  get windowHeight() {
    return getDeviceMetrics().screen.height;
  },
  get statusBarHeight() {
    return getDeviceMetrics().statusBar.height;
  },
  get isScreenSmall() {
    return getDeviceMetrics().screen.width < SMALL_SCREEN_WIDTH;
  },
  headerHeight: 56,
  headerMargin: 24,
  headerExtraBarHeight: 56,
  headerExtraBarContentHeight: 40,
  tabbarHeight: 56,
};

/** Common layout styles to spread into the styles of a sheet. */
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
/** An interface, so that compiler errors show "Theme" instead of the whole record. */
export interface Theme extends ThemeRecord {}

/** The only theme. The current design has no dark one. */
export const lightTheme: Theme = theme;
