import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ShippingTypeSwitcherWidget} from '@lmco/fmodule-shipping-type-switcher/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {readonly source: string; readonly currentShipmentStoreId: number | undefined};

/** Belongs to the island of the header above it and the address below. */
export const ShippingTypeSwitcherWrapper = memo((props: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <ShippingTypeSwitcherWidget {...props} prefixTestID="Checkout_DeliveryTypeSwitcher" />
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
}));
