import {getSupervisor, provideEnv} from '@lmco/core-runtime';
import {createAsyncStorage, getPersistedAtomAsync} from '@lmco/core-storage';
import {translate} from '@lmco/core-translation';
import {instanceModuleId as analyticsId, makeUpdateTraitsMsg} from '@lmco/smodule-analytics';
import {
  createDeprecatedApi,
  createStoresContainer,
  isTheSameShippingAddress,
  isTheSameShippingMethod,
  makeNavigateToStoreDetails,
  setModuleDeps,
  transferToStore,
} from '@lmco/smodule-chosen-store';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {navigationService, service} from '@lmco/smodule-navigation';
import {createSavedPickupStoreIdRepository} from '@lmco/smodule-pickup-store-select';
import {dependencies} from '@lmco/utils-views';

/** Passes the dependencies to the module that stores the chosen store. */
export const setUpChosenStore = async (): Promise<void> => {
  const env = provideEnv('chosen-store', undefined);
  const {getLocalItem, setLocalItem} = createAsyncStorage(ErrorMonitor);
  const savedPickupStoreIdRepository = await createSavedPickupStoreIdRepository(
    getPersistedAtomAsync(getLocalItem, setLocalItem),
    env,
  );
  // The customer can't choose a store before `setModuleDeps` below has run.
  const {storeUseCase} = createStoresContainer({
    translate,
    savedPickupStoreIdRepository,
    chosenStoreService: createDeprecatedApi(),
  });
  dependencies.register('storeUseCase', () => storeUseCase);
  setModuleDeps({
    checkIsTheSameShippingAddress: address => isTheSameShippingAddress(env, address),
    checkIsTheSameShippingMethod: method => isTheSameShippingMethod(env, method),
    transferOrder: transfer => transferToStore(env, transfer),
    navigateToStoreDetails: makeNavigateToStoreDetails({
      getRootState: navigationService.getRootState,
      reset: service.reset,
      pop: service.pop,
    }),
    setAnalyticsCommonParams: params => getSupervisor().dispatch(analyticsId, makeUpdateTraitsMsg(params)),
    savedPickupStoreIdRepository,
  });
};
