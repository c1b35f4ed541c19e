import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {FadingView} from './fading-view';

/** The bar at the top of a sheet, which fades in when the sheet has come. */
export const Backgrop = () => <FadingView opacity={0.32} style={useStyles(stylesheet).styles.bar} />;

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  bar: {
    position: 'absolute',
    alignSelf: 'center',
    top: paddings.x3,
    width: paddings.x20,
    height: paddings.x2,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
}));
