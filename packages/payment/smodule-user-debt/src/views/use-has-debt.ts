import {hasDebt} from '../state';
import {useDebt} from './use-debt';

/** Whether the customer has a debt. If a number is given, whether the debt is for that shipment. */
export const useHasDebt = (shipmentNumber?: string): boolean => hasDebt(useDebt(), shipmentNumber);
