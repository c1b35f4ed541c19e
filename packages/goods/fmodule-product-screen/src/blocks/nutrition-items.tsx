import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

export type NutritionItemProps = {
  /** What it is: "белки". */
  readonly label: string;
  readonly value: string;
};

type CellProps = NutritionItemProps & {readonly isNarrow?: boolean};

const Cell = ({label, value, isNarrow = false}: CellProps) => {
  const {styles} = useStyles(stylesheet, {isNarrow});
  return (
    <View style={styles.cell} accessible>
      <Typography.BodyLBold numberOfLines={1}>{value}</Typography.BodyLBold>
      <Typography.BodyM numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE} style={styles.label}>
        {label}
      </Typography.BodyM>
    </View>
  );
};

/** Four of them fill a row. */
export const NutritionItem = memo((props: NutritionItemProps) => <Cell {...props} />);

export type KbzhuItemProps = NutritionItemProps & {readonly isProductCardRedesignEnabled: boolean};

/** Without its unit, and with a comma: "2.5 г" is "2,5". */
export const shortenAmount = (value: string): string => value.replace('.', ',').split(/\s/, 1)[0] ?? '';

/** The same where cells take no more room than they need. */
export const KbzhuItem = memo(({label, value, isProductCardRedesignEnabled}: KbzhuItemProps) =>
  isProductCardRedesignEnabled ? (
    <Cell label={label} value={shortenAmount(value)} isNarrow />
  ) : (
    <Cell label={label} value={value} />
  ),
);

/** With a larger system font "углеводы" would else be cut. */
const MAX_SCALE = 1.1;

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  cell: {width: '25%', variants: {isNarrow: {true: {width: 'auto', marginRight: paddings.x16}}}},
  label: {marginTop: -paddings.x1, color: colors.text.textSecondary},
}));
