import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import {CustomBadge} from '@lmco/smodule-stores/views';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import {
  freeMetric,
  getBadgeContentWidth,
  Metrics,
  registerMetric,
  useMetricsShow,
  useShortText,
} from './badge-metrics';

/** Padding on both sides of a badge's text, together. */
const HORIZONTAL_PADDINGS = 20;
/** Width of the bonus icon with the gap before it. */
const BONUS_ICON_WIDTH = 16;

export type CoverBadgeData = {
  readonly text: string;
  readonly color?: string | undefined;
  readonly textColor?: string | undefined;
  /** Whether it is about the loyalty programme. */
  readonly isAboutBonuses?: boolean | undefined;
};

const BonusIcon = () => (
  <Icon name={IconNames.paymentVekto12} size={12} color={useStyles().theme.colors.text.textAccentVekto} />
);

const CoverBadge = ({text, isAboutBonuses, ...colors}: CoverBadgeData) => {
  useEffect(() => {
    const reservedWidth = HORIZONTAL_PADDINGS + (isAboutBonuses ? BONUS_ICON_WIDTH : 0);
    registerMetric(text, getBadgeContentWidth(StyleRuntime.screen.width) - reservedWidth);
    return () => freeMetric(Metrics.map, text);
  }, [text, isAboutBonuses]);
  const isShown = useMetricsShow(text);
  const shortText = useShortText(text);
  return isShown ? <CustomBadge {...colors} text={shortText} sign={isAboutBonuses && <BonusIcon />} /> : null;
};

/** The offers of a restaurant, in a row on its picture. */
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
