import {CartService} from '@lmco/cart-service';
import {createMemo} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../checkout/texts';
import {useOrder} from './use-order';

const LOGO_SIZE = 32;

const retailers = createMemo(() => CartService.getExtendedCartLegacy()?.retailers);

/**
 * Returns the retailer of the order. If another of its stores has the goods by now, only the order knows it.
 */
const useRetailer = (storeId: number | undefined) => {
  const known = useSignal(retailers).state;
  const shipment = useOrder()?.shipments.find(other => other.storeId === storeId);
  const retailerId = Number(shipment?.retailer.id ?? CartService.getRetailerByStoreId(storeId ?? 0)?.id);
  return known?.find(({id}) => Number(id) === retailerId);
};

type Props = {readonly storeId: number | undefined; readonly onBackPress: () => void};

export const CheckoutHeader = memo(({storeId, onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const retailer = useRetailer(storeId);
  return (
    <View style={styles.header}>
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        style="secondary"
        onPress={onBackPress}
        prefixTestID="CheckoutBack"
      />
      <Typography.H4Bold accessibilityRole="header" aria-level={1} style={styles.title}>
        {t('title')}
      </Typography.H4Bold>
      {retailer ? (
        <ShopEmblem
          uri={retailer.logoUrl}
          color={retailer.logoBackgroundColor}
          size={LOGO_SIZE}
          accessibilityLabel={t('accessibility.shop', {name: retailer.name ?? ''})}
        />
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}, {insets}) => ({
  header: {
    ...components.rowAI,
    gap: paddings.x6,
    minHeight: 56 + insets.top,
    paddingTop: insets.top,
    paddingHorizontal: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {flex: 1},
}));
