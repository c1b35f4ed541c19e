import {getLosses} from '../address';
import type {TransferParams} from '../messages';
import {msgs, syncOrderMsg} from '../messages';
import type {CurrentOrderStore} from './store';
import {makeCurrentOrderStoreV2} from './store';

type FeatureFlags = NonNullable<Parameters<typeof getLosses>[3]>;

/** Returns what the cart would lose at another address, or with another delivery method. */
export const createLossesServiceV2 = (flags: FeatureFlags) => ({
  getLosses: (...[address, shippingMethodKind, pickupStoreId]: Parameters<typeof getLosses>) =>
    getLosses(address, shippingMethodKind, pickupStoreId, flags),
});
export const createLossesServiceFromRawV2 = createLossesServiceV2;

/** What model-based features can do with the order. The outcome appears in the store's state. */
const createCurrentOrderService = ({state, dispatch}: Pick<CurrentOrderStore, 'state' | 'dispatch'>) => ({
  getOrder: () => state.deref().data.order,
  getLastShipAddress: () => state.deref().data.lastShipAddress,
  sync: () => dispatch(syncOrderMsg),
  transferOrder: (transferParams: TransferParams) => dispatch(msgs.TRANSFER_ORDER({transferParams})),
  applyPromotions: (params: Readonly<Record<string, string | number>>) =>
    dispatch(msgs.APPLY_PROMOTIONS({params})),
  removePromotions: (promotionCode: string) => dispatch(msgs.REMOVE_PROMOTIONS({promotionCode})),
});

/** The current order for features that are built from models and services. */
export const createCurrentOrderModuleV2 = async ({
  featureFlagService,
}: {
  readonly featureFlagService: FeatureFlags;
}) => {
  const currentOrderStore = await makeCurrentOrderStoreV2();
  return {
    Services: {
      currentOrderStore,
      currentOrderService: createCurrentOrderService(currentOrderStore),
      lossesService: createLossesServiceV2(featureFlagService),
    },
    Models: {},
    Screens: {},
    analyticsScreenNames: {},
  };
};
