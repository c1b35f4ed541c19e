import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

export type NutritionItemProps = {
  /** The name, for example "белки". */
  readonly label: string;
  readonly value: string;
};

/** Four of them fill a row. */
export const NutritionItem = memo(({label, value}: NutritionItemProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.cell} accessible>
      <Typography.BodyLBold numberOfLines={1}>{value}</Typography.BodyLBold>
      <Typography.BodyM numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE} style={styles.label}>
        {label}
      </Typography.BodyM>
    </View>
  );
});

/** With a larger font, "углеводы" would be cut off. */
const MAX_SCALE = 1.05;

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  cell: {width: '25%'},
  label: {marginTop: -paddings.x1, color: colors.text.textSecondary},
}));
