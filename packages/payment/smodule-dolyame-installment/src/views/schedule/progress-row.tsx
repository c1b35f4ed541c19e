import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ScheduleItem} from '../../state';
import {writeAmount} from '../../texts';
import {BNPL_COLOR, PROGRESS_BAR_SIZES} from './sizes';

type ProgressRowProps = {
  readonly data: readonly ScheduleItem[];
  /** The colour of the instalments that are paid later. */
  readonly lineColor?: string;
};

/** Limited, because four instalments share a row. */
const MAX_SCALE = 1.1;

/** The dates and amounts of the instalments. A long date or amount gets more space than a short one. */
export const ProgressRow = memo(({data, lineColor}: ProgressRowProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const later = lineColor ?? theme.colors.surface.onLightSurfacePrimary;
  return (
    <View style={styles.row}>
      {data.map(({date, amount}, index) => (
        <View key={date} style={styles.column} accessible>
          <View style={[styles.bar, {backgroundColor: index === 0 ? BNPL_COLOR : later}]} />
          <Typography.BodyS style={styles.date} maxFontSizeMultiplier={MAX_SCALE}>
            {date}
          </Typography.BodyS>
          <Typography.BodyM style={styles.amount} maxFontSizeMultiplier={MAX_SCALE}>
            {writeAmount(amount)}
          </Typography.BodyM>
        </View>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {text}}) => ({
  row: {...components.row, gap: paddings.x2},
  column: {flexGrow: 1, flexShrink: 1, flexBasis: 'auto'},
  bar: {height: PROGRESS_BAR_SIZES.s, borderRadius: roundings.x2},
  date: {marginTop: paddings.x4, color: text.textSecondary},
  amount: {marginTop: paddings.x1},
}));
