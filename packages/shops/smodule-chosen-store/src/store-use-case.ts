import type {Variables} from '@lmco/core-translation';
import type {Store} from '@lmco/smodule-stores';
import {getStoreDeliveryInfo} from '@lmco/smodule-stores';
import type {createDeprecatedApi} from './api';
import {selectChosenStore, selectLastChosenStoreById} from './state';
import './texts';

type Translate = (key: string, variables?: Variables) => string;
type ChosenStoreService = ReturnType<typeof createDeprecatedApi>;

/** Says in one line when the goods of a store come, for the chosen one or any that was chosen before. */
export const createStoreDeliveryInfoUseCase = (
  translate: Translate,
  {state}: Pick<ChosenStoreService, 'state'>,
) => ({
  /** "Бодрый барсук: 30–45 мин"; nothing for a store that was never chosen. */
  getDeliveryInfo: (storeId?: number | string): string => {
    const known = state.deref();
    const store: Store | undefined =
      storeId === undefined ? selectChosenStore(known) : selectLastChosenStoreById(known, storeId);
    if (!store) return '';
    return translate('chosenStore.deliveryInfo', {
      name: store.retailer.name,
      info: getStoreDeliveryInfo(store),
    });
  },
});

type Parts<Repository> = {
  readonly translate: Translate;
  readonly savedPickupStoreIdRepository: Repository;
  readonly chosenStoreService: ChosenStoreService;
};

/** What can be done with stores beside the modules. */
export const createStoreUseCase = <Repository>({
  translate,
  savedPickupStoreIdRepository,
  chosenStoreService,
}: Parts<Repository>) => ({
  storeUseCase: {
    storeDeliveryInfoUseCase: createStoreDeliveryInfoUseCase(translate, chosenStoreService),
    savedPickupStoreIdRepository,
  },
});

/** The app begins without a chosen store, whatever was chosen before. */
export const createStoresContainer = <Repository>(parts: Parts<Repository>) => {
  parts.chosenStoreService.resetChosenStoreId();
  return createStoreUseCase(parts);
};
