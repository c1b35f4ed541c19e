import {CartService} from '@lmco/cart-service';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {t} from '../checkout/texts';

const EMBLEM = 32;

/** The shop that the order is for. */
const useRetailer = (storeId: number | undefined) =>
  useMemo(() => {
    const {retailers = [], stores = []} = CartService.getExtendedCartLegacy() ?? {};
    const retailerId = stores.find(({id}) => Number(id) === storeId)?.retailerId;
    const retailer = retailers.find(({id}) => id === retailerId);
    return retailer && {...retailer, source: retailer.logoUrl ? {uri: retailer.logoUrl} : undefined};
  }, [storeId]);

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
          source={retailer.source}
          color={retailer.logoBackgroundColor ?? undefined}
          size={EMBLEM}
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
