import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {useShipAddress} from '@lmco/smodule-current-order/views';
import {getStoreDeliveryInfo, getStoresAt} from '@lmco/smodule-stores';

/** When a store delivers. Empty until the stores are known. */
export const useDeliveryTime = (storeId: number): string => {
  const address = useShipAddress();
  return useComputed(() => {
    const stores = address ? getStoresAt(stateProvider, address) : [];
    const store = stores.find(({serverId}) => serverId === storeId);
    return store ? getStoreDeliveryInfo(store) : '';
  }, [address, storeId]);
};
