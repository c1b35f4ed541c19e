import {service} from '@lmco/smodule-navigation';
import {useOnceRefocus} from '@lmco/utils-views/views';
import type {Flags} from '../ids';
import {LOTTERY_TICKETS_SCREEN} from '../ids';

/** Returns a function that opens the lottery tickets of an order item. */
export const useNavigateToLotteryTicketsScreen = ({lineItemUuid}: Flags) =>
  useOnceRefocus(() => service.navigate({name: LOTTERY_TICKETS_SCREEN, params: {lineItemUuid}}));
