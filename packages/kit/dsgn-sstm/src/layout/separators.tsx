import {createStyleSheet, EBackgroundLightColor, useStyles} from '@lmco/core-theme';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Path, Svg} from '../svg/svg';

/** The line between the rows of a list, which begins under their texts. */
export const Separator = memo(() => <View style={useStyles(stylesheet).styles.hairline} />);

/** The gap between groups of a form. */
export const GapSeparator = () => <View style={useStyles(stylesheet).styles.gap} />;

export interface WithSeparatorProps extends PropsWithChildren {
  showSeparator?: boolean;
}

export const WithSeparator = ({showSeparator = false, children}: WithSeparatorProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      {children}
      {showSeparator && <View style={styles.under} />}
    </>
  );
};

/** Two points of dash, two of gap, over the whole width. */
export const LineDashes = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <Svg width="100%" height={1} aria-hidden>
      <Path
        d={`M0 .5H${styles.dashes.width}`}
        stroke={theme.colors.text.textTertiary}
        strokeWidth={1}
        strokeDasharray="2 2"
      />
    </Svg>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {screen}) => ({
  hairline: {
    height: 1,
    marginLeft: paddings.x24,
    backgroundColor: colors.surface.surfaceSolidTertiary,
  },
  gap: {height: 24},
  under: {height: 1, backgroundColor: EBackgroundLightColor.backgroundPrimary},
  dashes: {width: 4 * Math.floor(screen.width / 4)},
}));
