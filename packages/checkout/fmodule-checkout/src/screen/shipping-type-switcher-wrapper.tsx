import {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {ShippingTypeSwitcherWidget} from '@lmco/fmodule-shipping-type-switcher/views';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../checkout/texts';
import {useOrder} from './use-order';

type Props = {readonly source: string; readonly currentShipmentStoreId: number | undefined};

/** Whether the pickup store has fewer goods than the customer wants, so that the others stay in the cart. */
const useHasLeftGoods = (): boolean => {
  const order = useOrder();
  const retailerId = getFirstCurrentShipment(order)?.retailer.id;
  return (
    order?.shippingMethodKind === EShippingMethodKind.PICKUP &&
    order.shipments.some(({checkout, retailer}) => !checkout && retailer.id === retailerId)
  );
};

/** Part of the same card as the header above and the address below. */
export const ShippingTypeSwitcherWrapper = memo((props: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <ShippingTypeSwitcherWidget {...props} prefixTestID="Checkout_DeliveryTypeSwitcher" />
      {useHasLeftGoods() ? <Typography.BodyS style={styles.left}>{t('leftGoods')}</Typography.BodyS> : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  block: {
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x8,
    paddingBottom: paddings.x4,
    backgroundColor: colors.surface.surfacePrimary,
  },
  left: {marginTop: paddings.x6, color: colors.text.textSecondary},
}));
