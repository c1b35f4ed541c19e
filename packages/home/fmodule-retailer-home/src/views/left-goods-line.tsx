import {useComputed} from '@lmco/core-runtime/views';
import type {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {Store} from '@lmco/smodule-stores';
import {View} from 'react-native';
import {findGoodsInOtherStore} from '../left-goods';
import {t} from '../texts';

type Props = {
  readonly store: Store;
  readonly method: EShippingMethodKind;
  /** Without it, the line is only an empty placeholder. */
  readonly onPress?: () => void;
};

/**
 * Explains why the shelves don't show what the customer has already taken from this retailer, and opens the
 * cart.
 */
export const GoodsInOtherStoreLine = ({store, method, onPress}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const goodsInOtherStore = useComputed(() => findGoodsInOtherStore(store, method), [store, method]);
  if (!goodsInOtherStore) return null;
  if (!onPress) return <View style={styles.line} />;
  return (
    <PressArea
      onPress={onPress}
      style={({pressed}) => [styles.line, pressed && styles.pressed]}
      testID="LeftGoods"
    >
      <Icon name={IconNames.deliverySoftBag24} />
      <Typography.BodyM style={styles.text}>{t(`leftGoods.${goodsInOtherStore}`)}</Typography.BodyM>
      <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  line: {...components.rowAI, gap: paddings.x6, minHeight: 48, paddingHorizontal: paddings.x2},
  pressed: {opacity: 0.6},
  text: {flex: 1},
}));
