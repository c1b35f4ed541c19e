import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {selectRatedShipmentNumsFromStateProvider} from '../combined/api';

const rated = createMemo(() => selectRatedShipmentNumsFromStateProvider(stateProvider));

/**
 * Whether the customer has rated the shipment. It is known at once, before the server includes it in the
 * order.
 */
export const useIsRated = (shipmentNumber: string): boolean =>
  useSignal(rated).state.includes(shipmentNumber);
