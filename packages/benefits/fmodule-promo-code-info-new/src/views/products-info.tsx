import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly subtitle: string;
  /** A price. */
  readonly subtitleRightCorner: string;
};

/** Products in one row: their name, quantity and price. */
export const ProductsInfo = memo(({title, subtitle, subtitleRightCorner: price}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <View style={styles.goods}>
        <Typography.BodyM style={styles.title} numberOfLines={1}>
          {title}
        </Typography.BodyM>
        <Typography.BodyM style={styles.quiet}>{subtitle}</Typography.BodyM>
      </View>
      <Typography.BodyM aria-label={formatAccessibilityPrice(price) || price}>{price}</Typography.BodyM>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4},
  goods: {flex: 1, flexDirection: 'row', gap: paddings.x2},
  title: {flexShrink: 1},
  quiet: {color: colors.text.textSecondary},
}));
