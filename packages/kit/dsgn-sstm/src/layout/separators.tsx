import {createStyleSheet, EBackgroundLightColor, useStyles} from '@lmco/core-theme';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Path, Svg} from '../svg/svg';

/** The line between rows of a list. It starts below their texts, not below their icons. */
export const Separator = memo(() => <View style={useStyles(stylesheet).styles.hairline} />);

/** The gap between the groups of a form. */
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

/** A dashed line over the full width. Dashes and gaps are two points long. */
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
