import type {StoreDTO} from '@lmco/smodule-stores';
import {SelectStoreLine} from '@lmco/smodule-stores/views';
import {getFormattedDistance} from '@lmco/utils-formatters';
import {memo, useCallback} from 'react';
import {getWorkHours} from '../work-hours';

type Props = {
  readonly store: StoreDTO;
  readonly currentStoreId: number | undefined;
  readonly onSelectStore: (storeId: number) => void;
  readonly isPharmacy?: boolean;
  readonly shippingMethodKind: string;
};

export const SelectStoreLineWrapper = memo(
  ({store, currentStoreId, onSelectStore, isPharmacy = false, shippingMethodKind}: Props) => {
    const {id} = store;
    const select = useCallback(() => onSelectStore(id), [onSelectStore, id]);
    return (
      <SelectStoreLine
        // For delivery, the current store is only where the courier comes from.
        selected={id === currentStoreId && shippingMethodKind === 'pickup'}
        location={store.location?.fullAddress ?? ''}
        distance={getFormattedDistance(store.distance)}
        workHours={getWorkHours(store, isPharmacy)}
        isPharmacy={isPharmacy}
        isPickupPoint={store.pickupPoint ?? false}
        onPress={select}
        prefixTestID={`PickupStore-${id}`}
      />
    );
  },
);
