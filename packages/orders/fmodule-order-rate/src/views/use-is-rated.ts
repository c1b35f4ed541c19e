import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {selectRatedShipmentNumsFromStateProvider} from '../combined/api';

const rated = createMemo(() => selectRatedShipmentNumsFromStateProvider(stateProvider));

/** Known at once, before the service tells it of the order. */
export const useIsRated = (shipmentNumber: string): boolean =>
  useSignal(rated).state.includes(shipmentNumber);
