import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ScheduleItem} from '../../state';
import {writeAmount} from '../../texts';
import type {ProgressBarSize} from './sizes';
import {BNPL_COLOR, MIN_ACTIVE_PROGRESSBAR_WIDTH, PROGRESS_BAR_SIZES} from './sizes';

type ItemProps = {
  readonly item: ScheduleItem;
  /** Paid immediately. */
  readonly isActive: boolean;
  readonly progressBarSize: ProgressBarSize;
  readonly testID?: string | undefined;
};

/** Limited, because four instalments share a row. */
const MAX_SCALE = 1.1;

export const PaymentScheduleProgressItem = memo(({item, isActive, progressBarSize, testID}: ItemProps) => {
  const {styles} = useStyles(stylesheet, {isActive});
  return (
    <View style={styles.item} testID={combineTestID(testID, 'Item')} accessible>
      <View style={[styles.bar, {height: PROGRESS_BAR_SIZES[progressBarSize]}]} />
      <Typography.BodyMBold maxFontSizeMultiplier={MAX_SCALE} numberOfLines={1}>
        {writeAmount(item.amount)}
      </Typography.BodyMBold>
      <Typography.BodyS style={styles.date} maxFontSizeMultiplier={MAX_SCALE}>
        {item.date}
      </Typography.BodyS>
    </View>
  );
});

export type PaymentScheduleProgressProps = {
  readonly schedule: readonly ScheduleItem[];
  readonly progressBarSize: ProgressBarSize;
  readonly testID?: string | undefined;
};

/** All instalments, starting with the one that is paid today. */
export const PaymentScheduleProgress = memo(
  ({schedule, progressBarSize, testID}: PaymentScheduleProgressProps) => {
    const {styles} = useStyles(stylesheet, {isActive: false});
    const id = combineTestID(testID, 'PaymentScheduleProgress');
    return (
      <View style={styles.row} testID={id}>
        {schedule.map((item, index) => (
          <PaymentScheduleProgressItem
            key={item.date}
            item={item}
            isActive={index === 0}
            progressBarSize={progressBarSize}
            testID={id}
          />
        ))}
      </View>
    );
  },
);

export const PaymentScheduleProgressItemSkeleton = () => {
  const {styles} = useStyles(stylesheet, {isActive: false});
  return (
    <View style={styles.shape}>
      <Skeleton borderRadius={ROUNDING} padding={0}>
        <Rectangle width="100%" height={50} borderRadius={ROUNDING} />
      </Skeleton>
    </View>
  );
};

const ROUNDING = 12;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  row: {...components.row, gap: paddings.x2},
  // A long date gets more space than a short one, so that all of them fit on a narrow phone.
  item: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 'auto',
    variants: {isActive: {true: {minWidth: MIN_ACTIVE_PROGRESSBAR_WIDTH}}},
  },
  bar: {
    marginBottom: paddings.x3,
    borderRadius: roundings.x2,
    backgroundColor: surface.surfaceSolidTertiary,
    variants: {isActive: {true: {backgroundColor: BNPL_COLOR}}},
  },
  date: {color: text.textTertiary},
  shape: {flexGrow: 1, flexShrink: 1, flexBasis: '25%'},
}));
