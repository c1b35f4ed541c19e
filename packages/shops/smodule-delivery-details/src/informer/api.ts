import type {AnswerType, Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {LoadedStoreConditions, StoreConditionsState, TermsStore} from '@lmco/smodule-delivery-terms';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {t} from './texts';
import {ENotificationType, EWeightModalType, overloadEventsCreator} from './weight';

type Ready = LoadedStoreConditions;

type Change = {
  readonly before: StoreConditionsState;
  readonly after: StoreConditionsState;
  /** Receives a message when the customer presses "Почему так". */
  readonly infoPress: {readonly moduleId: string; readonly resultMsg: AnswerType<unknown>};
};

/**
 * Whether the marketplace's own courier delivers. In a "hybrid" store both couriers are possible, and the
 * marketplace sends its own if it can.
 */
const isMarketplaceCourier = ({storeDeliveryType}: TermsStore): boolean => storeDeliveryType !== 'dbs';

/**
 * Whether the terms belong to an order. Lists of stores know neither the courier nor the weight, and an empty
 * cart has no order.
 */
const areOrderTerms = (state: StoreConditionsState): state is Ready =>
  state.type === 'loaded' &&
  state.shippingMethod === EShippingMethodKind.COURIER &&
  state.conditions.dataSource === 'dcs';

const showTermsChange = ({before, after, infoPress}: Change): Effects => {
  if (!areOrderTerms(before) || !areOrderTerms(after) || before.storeId !== after.storeId) return none();
  const {overweight} = after.conditions;
  if (overweight.isOverload)
    return before.conditions.overweight.isOverload
      ? none()
      : showWeightExceeded(after.storeId, overweight.limit);
  const isInternal = isMarketplaceCourier(after.store);
  if (!after.cartTotal || isInternal === isMarketplaceCourier(before.store)) return none();
  return publicSnackbarApi.showSnackbar({
    title: t('deliveryMethodChanged.title'),
    text: t(`deliveryMethodChanged.message.${isInternal ? 'internalDelivery' : 'externalDelivery'}`),
    buttons: [
      {
        text: t('deliveryMethodChanged.buttonTitle'),
        msg: {type: infoPress.resultMsg},
        moduleId: infoPress.moduleId,
      },
    ],
  });
};

const {overloadModalView} = overloadEventsCreator((eventName, eventData: Readonly<Record<string, unknown>>) =>
  publicAnalyticsApi.trackEvent({eventName, eventData}),
);

/** The order is too heavy for a courier in any time slot. */
const showWeightExceeded = (
  storeId: number,
  {valueText: weightLimit}: {readonly valueText: string},
): Effects => [
  publicSnackbarApi.showSnackbar({
    title: t('weightExceeded.title', {weightLimit}),
    text: t('weightExceeded.message'),
  }),
  overloadModalView({
    type: EWeightModalType.OVER_HEAVE_CARGO_SLOTS,
    notificationType: ENotificationType.OVERWEIGHT_OVER_HEAVY_CARGO_SLOTS,
    storeId,
  }),
];

/** Tells the customer if the terms of their order have changed in a way that matters. */
export const publicTermsChangedApi = {showTermsChange};
