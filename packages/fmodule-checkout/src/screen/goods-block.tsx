/*
 * Draws the block with the ordered goods: a shelf of photos, the count of positions, the assembly
 * choice and, for pickup, the terms of sale. The order comes from `useOrder`; the lines of its
 * shipments are joined into one list, and each becomes a `Goods` tile. Without lines the block
 * isn't drawn.
 */
import {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Photo, ShelfRow, Typography} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import type {CurrentShipment} from '@lmco/smodule-current-order';
import {
  getCurrentShipments,
  hasAdultShipment,
  hasPrescriptionDrugShipment,
} from '@lmco/smodule-current-order';
import {getShownImages} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {t} from '../checkout/texts';
import {AssemblyBlock} from './assembly-block';
import {SaleTerms} from './sale-terms';
import {useOrder} from './use-order';

/**
 * Taken from the shipment's own type, so a change there shows up here at compile time.
 */
type Line = CurrentShipment['lineItems'][number];

const PHOTO = 48;

/**
 * Memoised: a tile is drawn anew when its line or what its hooks give changes, not with each
 * render of the block.
 */
const Goods = memo(({line: {product, packs}}: {readonly line: Line}) => {
  const {styles} = useStyles(stylesheet);
  const isMasked = useCheckAdult();
  // The second argument is the flag turned round. A product without a suitable image gives
  // undefined here, and the photo gets no source.
  const uri = getShownImages(product, !isMasked)[0]?.smallUrl;
  // A literal in the props would be a new object on each render; this one changes with the address
  // alone.
  const source = useMemo(() => (uri ? {uri} : undefined), [uri]);
  const label = getQuantityLabel(product, packs);
  // The badge is left out for a single pack that isn't priced per kilo, yet the label is still
  // read aloud. Two packs, or one pack priced `per_kilo`, show it on the photo too.
  return (
    <View role="img" accessible aria-label={`${product.name}, ${label}`}>
      <Photo source={source} width={PHOTO} radius={8}>
        {packs > 1 || product.priceType === 'per_kilo' ? (
          <View style={styles.count}>
            <Typography.BodyXxsBold style={styles.countText}>{label}</Typography.BodyXxsBold>
          </View>
        ) : null}
      </Photo>
    </View>
  );
});

/**
 * Kept outside the component, so the shelf gets the same function on each render.
 */
const renderLine = (line: Line) => <Goods line={line} />;
const getKey = ({uuid}: Line) => uuid;

// Awaits its feature: fmodule-checkout-product-list. It leads from here to the whole list.
/** What is ordered, at a glance. */
export const GoodsBlock = ({formInstanceId}: {readonly formInstanceId: string}) => {
  const order = useOrder();
  const {styles} = useStyles(stylesheet);
  // Shipments lose their borders here: two of them with 2 and 3 lines give one shelf of 5.
  const lines = useMemo(() => getCurrentShipments(order).flatMap(({lineItems}) => lineItems), [order]);
  // This return has to stay below the hooks, which React needs in the same order on each render.
  if (lines.length === 0) return null;
  // Such goods are sold at the till only.
  const isPickup = order?.shippingMethodKind === EShippingMethodKind.PICKUP;
  // The count is of lines, not packs: 3 packs of one product and 1 of another make 2 positions.
  return (
    <PageBlock
      title={t('goods.title')}
      side={
        <Typography.BodyM style={styles.quiet}>
          {t('goods.positions', {count: lines.length})}
        </Typography.BodyM>
      }
    >
      <ShelfRow data={lines} renderItem={renderLine} keyExtractor={getKey} />
      <AssemblyBlock formInstanceId={formInstanceId} testID="CheckoutReplacement" />
      {isPickup && hasAdultShipment(order) ? <SaleTerms kind="adult" /> : null}
      {isPickup && hasPrescriptionDrugShipment(order) ? <SaleTerms kind="pharm" /> : null}
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  quiet: {color: colors.text.textTertiary},
  count: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 34,
    paddingHorizontal: paddings.x3,
    paddingVertical: paddings.x1,
    borderBottomLeftRadius: roundings.x4,
    backgroundColor: colors.background.backgroundOverlay,
  },
  countText: {color: colors.text.onDarkTextPrimary, textAlign: 'center'},
}));
