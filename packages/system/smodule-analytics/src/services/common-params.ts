import type {ReadableAtom} from '@lmco/core-models';
import type {Observable} from '@lmco/core-utils';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {getIp} from '@lmco/smodule-net-info';
import type {Traits} from '../state';
import type {AnalyticsClient} from './client';

type Order = {
  readonly number: string;
  readonly shippingMethodKind?: string | null;
  readonly address?: {readonly city?: string | null} | null;
};

type OrderState = {readonly type: string; readonly data: {readonly order?: Order | null | undefined}};

type Store = {
  readonly id: number | string;
  readonly retailer?: {readonly id?: number | string | null} | null;
};

export type CommonParamsSources = {
  readonly analyticsClient: Pick<AnalyticsClient, 'setCommonParams'>;
  readonly User: {readonly userInfoObservable: () => Observable<{readonly id: string} | null>};
  readonly getSelectedStoreObservable: () => Observable<Store | null | undefined>;
  readonly apiUrl: string;
  /** Missing if the cart service is used. */
  readonly currentOrderStore?: {readonly state: Pick<ReadableAtom<OrderState>, 'subscribe'>};
  /** Missing if the older cart is used. */
  readonly cartService?: {
    readonly createSubscriptionToCartWasUpdatedEvent: (callback: () => void) => unknown;
    readonly getAnalyticCommonParams: () => Traits;
  };
};

const NO_ORDER = '-1';

const describeOrder = ({type, data: {order}}: OrderState): Traits => ({
  orderId: type === 'createError' ? NO_ORDER : order?.number,
  deliveryMethod: order?.shippingMethodKind ?? '',
  cityName: order?.address?.city ?? undefined,
});

/** Keeps the data that is sent with every event up to date: network, customer, order and store. */
export const commonParamsUpdater = ({
  analyticsClient: {setCommonParams},
  User,
  getSelectedStoreObservable,
  apiUrl,
  currentOrderStore,
  cartService,
}: CommonParamsSources): void => {
  void getIp().then(ip => setCommonParams({ip}));
  User.userInfoObservable().subscribe(user => setCommonParams({backendUserUuid: user?.id, apiUrl}));
  if (cartService) {
    cartService.createSubscriptionToCartWasUpdatedEvent(() =>
      setCommonParams(cartService.getAnalyticCommonParams()),
    );
  } else {
    currentOrderStore?.state.subscribe((state, previous) => {
      if (state.type === 'createError') setCommonParams({orderId: NO_ORDER});
      if (state.data.order !== previous.data.order) setCommonParams(describeOrder(state));
    });
  }
  getSelectedStoreObservable().subscribe(store =>
    setCommonParams({
      storeId: toNotNanNumberOrZero(store?.id),
      retailerId: toNotNanNumberOrZero(store?.retailer?.id),
    }),
  );
};
