import type {EDeliveryMethod} from '@lmco/smodule-analytics';
import type {PublicState as ChosenStoreState} from '@lmco/smodule-chosen-store';
import {selectLastChosenStoreById} from '@lmco/smodule-chosen-store';

type Dependencies<Sent> = {
  readonly chosenStoreService: {readonly state: {readonly deref: () => ChosenStoreState | undefined}};
  readonly analyticsClient: {
    readonly trackEvent: (name: string, data: Readonly<Record<string, unknown>>) => Sent;
  };
};

type DeliveryMethod = {
  readonly selectedStore: number;
  readonly deliveryMethod: EDeliveryMethod;
  readonly userAddress: unknown;
};

/** Analytics events of the checkout for an order from a restaurant. */
export const restaurantsEventsCreator = <Sent>({
  chosenStoreService,
  analyticsClient,
}: Dependencies<Sent>) => ({
  restaurantDeliveryMethod: ({selectedStore, deliveryMethod, userAddress}: DeliveryMethod): Sent => {
    const store = selectLastChosenStoreById(chosenStoreService.state.deref(), selectedStore);
    const cost = store?.deliveryConditions;
    return analyticsClient.trackEvent('Restaurant Delivery Method', {
      deliveryCost: cost ? {max: cost.maxDeliveryPrice ?? 0, min: cost.minDeliveryPrice ?? 0} : {},
      deliveryMethod,
      selectedStore,
      source: 'checkout',
      userAddress,
    });
  },
});
