import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Price, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {getPriceMode} from './cost-block';

type Props = {
  readonly title: string;
  readonly promoName: string;
  /** Roubles. */
  readonly value: number;
  readonly isDiscounted?: boolean;
  readonly isDiscountVektoColor?: boolean;
  readonly withoutMinHeight?: boolean;
};

/** The discount of a promotion, with its name. */
export const PromoBlock = memo(
  ({
    title,
    promoName,
    value,
    isDiscounted = false,
    isDiscountVektoColor = false,
    withoutMinHeight = false,
  }: Props) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={[styles.row, !withoutMinHeight && styles.high]}>
        <View style={styles.names}>
          <Typography.BodyM style={styles.title}>{title}</Typography.BodyM>
          <Typography.BodyM numberOfLines={1} style={styles.promo}>
            {promoName}
          </Typography.BodyM>
        </View>
        <Price value={value} decimal size="m" mode={getPriceMode(isDiscounted, isDiscountVektoColor)} />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, justifyContent: 'space-between', paddingVertical: paddings.x2},
  high: {minHeight: 40},
  names: {...components.rowAI, flex: 1, marginRight: paddings.x4},
  title: {marginRight: paddings.x2},
  promo: {flexShrink: 1, color: colors.text.textSecondary, textTransform: 'uppercase'},
}));
