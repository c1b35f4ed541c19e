import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {CustomBadge} from '@lmco/smodule-stores/views';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import {
  freeMetric,
  getBadgeContentWidth,
  Metrics,
  takeMetric,
  useMetricsShow,
  useShortText,
} from './badge-metrics';

/** On both sides of a badge's text. */
const PADDINGS = 20;

export type CoverBadgeData = {readonly text: string; readonly color?: string | undefined};

const CoverBadge = ({text, color}: CoverBadgeData) => {
  useEffect(() => {
    takeMetric(text, getBadgeContentWidth(StyleRuntime.screen.width) - PADDINGS);
    return () => freeMetric(Metrics.map, text);
  }, [text]);
  const isShown = useMetricsShow(text);
  const shortText = useShortText(text);
  return isShown ? <CustomBadge text={shortText} color={color} /> : null;
};

/** What speaks for a restaurant, in a row on its picture. */
export const CoverBadges = memo(({badges}: {readonly badges: readonly CoverBadgeData[]}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {badges.map(badge => (
        <CoverBadge key={badge.text} {...badge} />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}, {screen}) => ({
  row: {
    ...components.row,
    flexWrap: 'wrap',
    gap: paddings.x2,
    maxWidth: getBadgeContentWidth(screen.width),
  },
}));
