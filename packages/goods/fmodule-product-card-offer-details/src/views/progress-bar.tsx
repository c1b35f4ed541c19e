import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {BNPL_COLOR} from '@lmco/smodule-dolyame-installment';
import {dateFormatter} from '@lmco/utils-formatters';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {PaymentPart} from '../ids';
import {t} from '../texts';

/** Limits the font size, because four sums share a row. */
const MAX_SCALE = 1.1;

const ProgressBarItem = memo(({item, isFirst}: {readonly item: PaymentPart; readonly isFirst: boolean}) => {
  const {styles} = useStyles(stylesheet, {isFirst});
  return (
    <View style={styles.item} accessible>
      <View style={styles.line} />
      <Typography.BodySBold maxFontSizeMultiplier={MAX_SCALE}>
        {t('price', {price: item.amount})}
      </Typography.BodySBold>
      <Typography.BodyXs style={styles.date} maxFontSizeMultiplier={MAX_SCALE}>
        {isFirst ? t('today') : dateFormatter.getDayWithFullLocalizedMonth(item.date)}
      </Typography.BodyXs>
    </View>
  );
});

export type ProgressBarProps = {
  /** The price as it is displayed. */
  readonly paymentPrice: number | string;
  readonly scheduleItems?: readonly PaymentPart[] | undefined;
  readonly testID?: string;
};

/** The payment schedule: dates and sums. */
export const ProgressBar = ({paymentPrice, scheduleItems = [], testID}: ProgressBarProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.bar} testID={combineTestID(testID, 'ProgressBar')}>
      <Typography.BodyLBold>{t('offerLabel', {price: paymentPrice})}</Typography.BodyLBold>
      <View style={styles.items}>
        {scheduleItems.map((item, index) => (
          <ProgressBarItem key={item.date} item={item} isFirst={index === 0} />
        ))}
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors: {surface, text}}) => ({
  bar: {gap: paddings.x4, marginTop: paddings.x6},
  items: {...components.row, gap: paddings.x2},
  item: {flex: 1},
  line: {
    height: 4,
    marginBottom: paddings.x4,
    borderRadius: 2,
    backgroundColor: surface.surfaceSolidTertiary,
    variants: {isFirst: {true: {backgroundColor: BNPL_COLOR}}},
  },
  date: {color: text.textTertiary},
}));
