import {service} from '@lmco/smodule-navigation';
import {useOnceRefocus} from '@lmco/utils-views/views';
import type {Flags} from '../ids';
import {LOTTERY_TICKETS_SCREEN} from '../ids';

/** Opens the tickets that came with these goods. */
export const useNavigateToLotteryTicketsScreen = ({lineItemUuid}: Flags) =>
  useOnceRefocus(() => service.navigate({name: LOTTERY_TICKETS_SCREEN, params: {lineItemUuid}}));
