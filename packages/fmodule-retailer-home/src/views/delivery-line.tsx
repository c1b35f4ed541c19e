/*
 * Turns a store's delivery terms into a line with an icon, a bold title and a quieter subtitle.
 * The texts are worked out by a plain function of the store and the shipping method, apart from
 * the component, which only lays them out. Courier and pickup read different fields for the
 * minimum, and the price is told for courier only.
 */
import {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {Store} from '@lmco/smodule-stores';
import {NumberFormatter} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Terms = Pick<
  Store,
  | 'nextDelivery'
  | 'estimateMinutesMin'
  | 'estimateMinutesMax'
  | 'minimumOrderAmount'
  | 'minimumOrderAmountPickup'
  | 'onDemand'
>;

/**
 * The non-breaking space keeps the amount and the sign on one line.
 */
const roubles = (value: number): string => `${NumberFormatter.format(value)}\u00a0₽`;

/**
 * Zero and unknown differ: 0 is told as free, while null or undefined adds no text at all.
 */
const describePrice = (price: number | null | undefined): string | undefined => {
  if (price === null || price === undefined) return undefined;
  return price === 0 ? t('delivery.free') : t('delivery.price', {price: roubles(price)});
};

/**
 * Only an explicit false rules out the minutes; an undefined onDemand still allows them. With 30
 * and 45 the time reads 30–45 мин. Without a maximum, or with 0, the next delivery window is told,
 * and without that, that the store is closed.
 */
const describeTime = ({nextDelivery, estimateMinutesMin, estimateMinutesMax, onDemand}: Terms): string => {
  if (onDemand !== false && estimateMinutesMax) {
    return t('delivery.soon', {time: `${estimateMinutesMin}–${estimateMinutesMax}\u00a0мин`});
  }
  const time = nextDelivery?.summary;
  return time ? t('delivery.window', {time: time.toLowerCase()}) : t('delivery.closed');
};

/** What the store's record says of the delivery: the time first, then what it costs. */
export const describeTerms = (store: Terms, method: EShippingMethodKind) => {
  const isPickup = method === EShippingMethodKind.PICKUP;
  const minimum = isPickup ? store.minimumOrderAmountPickup : store.minimumOrderAmount;
  const summary = store.nextDelivery?.summary;
  // Pickup without a summary gets an empty title, not the closed text that a courier delivery
  // would get.
  const title = isPickup
    ? summary
      ? t('delivery.collect', {time: summary.toLowerCase()})
      : ''
    : describeTime(store);
  // Missing parts are dropped before joining, so no stray comma appears. A price of 0 with a
  // minimum of 500 gives the free text, a comma, then the minimum; a minimum of 0 isn't mentioned.
  const details = [
    isPickup ? undefined : describePrice(store.nextDelivery?.price),
    minimum ? t('delivery.minimum', {sum: roubles(minimum)}) : undefined,
  ];
  return {title, subtitle: details.filter(Boolean).join(', ')};
};

type Props = {readonly store: Store; readonly method: EShippingMethodKind};

// Awaits its feature: smodule-delivery-terms, which also counts what is missing to a cheaper delivery.
export const DeliveryLine = memo(({store, method}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {title, subtitle} = describeTerms(store, method);
  // Happens for pickup when the store gives neither a summary nor a minimum, and then not even the
  // icon is drawn.
  if (!title && !subtitle) return null;
  const isPickup = method === EShippingMethodKind.PICKUP;
  return (
    <View style={styles.line} accessible>
      <Icon name={isPickup ? IconNames.deliverySoftBag24 : IconNames.deliveryCourier24} />
      <View style={styles.texts}>
        {title ? <Typography.BodyMBold numberOfLines={1}>{title}</Typography.BodyMBold> : null}
        {subtitle ? (
          <Typography.BodyS numberOfLines={1} style={styles.quiet}>
            {subtitle}
          </Typography.BodyS>
        ) : null}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  line: {...components.rowAI, gap: paddings.x6, minHeight: 44, paddingHorizontal: paddings.x2},
  texts: {flex: 1},
  quiet: {color: colors.text.textTertiary},
}));
