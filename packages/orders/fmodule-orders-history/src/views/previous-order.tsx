import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {EShipmentState} from '@lmco/smodule-current-order';
import {NoLayoutShift} from '@lmco/smodule-navigation/views';
import {usePreviousOrder} from '@lmco/smodule-order-repository/views';
import type {Store} from '@lmco/smodule-stores';
import {combineTestID} from '@lmco/utils-views';
import {type ComponentProps, memo, useCallback, useMemo} from 'react';
import type {ListRenderItemInfo} from 'react-native';
import type {PreviousShipment} from './previous-order-card';
import {PreviousOrderCard} from './previous-order-card';
import {ShipmentCarousel} from './shipment-carousel';

type Props = {
  readonly testID?: string;
  readonly previousOrder: Pick<CurrentOrder, 'shipments'> | null;
  readonly store: Pick<Store, 'retailerId'>;
};

const NONE: readonly PreviousShipment[] = [];

/** What was delivered from this store with the previous order. */
export const PreviousOrderSimpleComponent = memo(({testID, previousOrder, store: {retailerId}}: Props) => {
  const shipments = previousOrder?.shipments ?? NONE;
  const own = useMemo(
    () =>
      shipments.filter(
        ({retailer, state}) => String(retailer.id) === retailerId && state === EShipmentState.SHIPPED,
      ),
    [shipments, retailerId],
  );
  const cardID = combineTestID(testID, 'ShipmentCarousel');
  const renderItem = useCallback(
    ({item}: ListRenderItemInfo<PreviousShipment>) => (
      <PreviousOrderCard key={item.id} shipment={item} testID={cardID} />
    ),
    [cardID],
  );
  return own.length === 0 ? null : (
    <ShipmentCarousel shipments={own} renderItem={renderItem} testID={testID} />
  );
});

export type PreviousOrderProps = Omit<Props, 'previousOrder'> &
  Pick<ComponentProps<typeof NoLayoutShift>, 'isCodeLate' | 'scrollY'>;

/** Loads the previous order by itself. Most customers have none from this store, so no space is reserved. */
export const LoadedPreviousOrder = ({isCodeLate, scrollY, ...props}: PreviousOrderProps) => {
  const {styles} = useStyles(stylesheet);
  const previousOrder = usePreviousOrder();
  return (
    <NoLayoutShift
      isKnown={Boolean(previousOrder)}
      until="closed"
      isCodeLate={isCodeLate}
      scrollY={scrollY}
      gap={styles.page.gap}
    >
      <PreviousOrderSimpleComponent {...props} previousOrder={previousOrder} />
    </NoLayoutShift>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  /** Space between the blocks on the screen of a store. */
  page: {gap: paddings.x4},
}));
