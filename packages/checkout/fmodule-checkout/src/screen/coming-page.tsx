import {CartService} from '@lmco/cart-service';
import {EShippingMethodKind, noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader, PageBlock, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {CheckoutAddress, componentTexts as t} from '@lmco/fmodule-checkout-components/views';
import {isStadium} from '@lmco/smodule-stadiums';
import {writeRoubles} from '@lmco/utils-formatters';
import {useIsLate} from '@lmco/utils-views';
import {View} from 'react-native';
import {writeAddress} from '../checkout/address';
import {CheckoutHeader} from './header';

/** As the order will write it. Where its goods are collected, or that they go to a seat, the order says itself. */
const readAddress = (storeId: number): string | undefined => {
  const address = CartService.getCurrentAddress();
  const isPickup = CartService.getShippingMethodKindOf(storeId)?.toLowerCase() === EShippingMethodKind.PICKUP;
  return isPickup || !address || isStadium(address) ? undefined : writeAddress(address);
};

/** The order takes two requests. */
const PATIENCE_MS = 300;

/** Where the order goes, its hours, and the ways to pay: as high as what comes. */
const ISLANDS = [140, 132, 112];

const Outlines = ({height}: {readonly height: number}) => (
  <Skeleton padding={0}>
    <Rectangle width="50%" height={24} borderRadius={8} />
    <Rectangle width="100%" height={height - 24 - 12} borderRadius={12} marginTop={12} />
  </Skeleton>
);

type Props = {readonly storeId?: number | undefined; readonly onBackPress?: () => void};

/** The checkout while the cart becomes an order: what the cart knows, and nothing to order with. */
export const ComingPage = ({storeId = 0, onBackPress = noop}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isLate = useIsLate(PATIENCE_MS);
  const address = readAddress(storeId);
  const price = CartService.getTotalPriceByStoreId(storeId);
  return (
    <View style={styles.screen}>
      <CheckoutHeader storeId={storeId} onBackPress={onBackPress} />
      <View style={styles.blocks}>
        {ISLANDS.map((height, place) => (
          <PageBlock key={height} isTop={place === 0} style={place === 0 && styles.top}>
            {place === 0 && address ? <CheckoutAddress address={address} /> : null}
            <View style={{height}}>{isLate ? <Outlines height={height} /> : null}</View>
          </PageBlock>
        ))}
      </View>
      <View style={styles.footer}>
        {price ? (
          <View>
            <Typography.BodyXs style={styles.quiet}>{t('cost.products')}</Typography.BodyXs>
            <Typography.BodyMBold>{writeRoubles(price)}</Typography.BodyMBold>
          </View>
        ) : null}
        <View style={styles.button}>{isLate ? <Loader size="xs" /> : null}</View>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  blocks: {...components.hidden, flex: 1, gap: paddings.x4},
  // The header above it belongs to the same island.
  top: {paddingTop: paddings.x4},
  footer: {
    ...components.rowAI,
    gap: paddings.x8,
    paddingTop: paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingBottom: insets.bottom || paddings.x8,
    borderTopWidth: 1,
    borderColor: colors.surface.surfaceSolidTertiary,
    backgroundColor: colors.surface.surfacePrimary,
  },
  quiet: {color: colors.text.textTertiary},
  // What orders will stand there.
  button: {
    ...components.aic,
    flex: 1,
    justifyContent: 'center',
    height: 48,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceAccent,
  },
}));
