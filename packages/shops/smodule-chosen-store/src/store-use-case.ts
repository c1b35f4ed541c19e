import type {Variables} from '@lmco/core-translation';
import type {Store} from '@lmco/smodule-stores';
import {getStoreDeliveryInfo} from '@lmco/smodule-stores';
import type {createDeprecatedApi} from './api';
import {selectChosenStore, selectLastChosenStoreById} from './state';
import './texts';

type Translate = (key: string, variables?: Variables) => string;
type ChosenStoreService = ReturnType<typeof createDeprecatedApi>;

/** Describes the delivery time of a store in one line, for the chosen store or an earlier one. */
export const createStoreDeliveryInfoUseCase = (
  translate: Translate,
  {state}: Pick<ChosenStoreService, 'state'>,
) => ({
  /** Returns for example "Бодрый барсук: 30–45 мин", or an empty string for a store that was never chosen. */
  getDeliveryInfo: (storeId?: number | string): string => {
    const currentState = state.deref();
    const store: Store | undefined =
      storeId === undefined
        ? selectChosenStore(currentState)
        : selectLastChosenStoreById(currentState, storeId);
    if (!store) return '';
    return translate('chosenStore.deliveryInfo', {
      name: store.retailer.name,
      info: getStoreDeliveryInfo(store),
    });
  },
});

type StoreUseCaseDeps<Repository> = {
  readonly translate: Translate;
  readonly savedPickupStoreIdRepository: Repository;
  readonly chosenStoreService: ChosenStoreService;
};

/** Functions about stores for code outside of the modules. */
export const createStoreUseCase = <Repository>({
  translate,
  savedPickupStoreIdRepository,
  chosenStoreService,
}: StoreUseCaseDeps<Repository>) => ({
  storeUseCase: {
    storeDeliveryInfoUseCase: createStoreDeliveryInfoUseCase(translate, chosenStoreService),
    savedPickupStoreIdRepository,
  },
});

/** Resets the chosen store, because the app always starts without one. */
export const createStoresContainer = <Repository>(parts: StoreUseCaseDeps<Repository>) => {
  parts.chosenStoreService.resetChosenStoreId();
  return createStoreUseCase(parts);
};
