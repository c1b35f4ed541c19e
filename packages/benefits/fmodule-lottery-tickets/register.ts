import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens} from '@lmco/smodule-navigation';
import {lottery, LOTTERY_TICKETS_SCREEN as name} from './src/ids';

regModuleLoader(lottery.moduleId, () => import('./src/module'));

registerScreens('RootStack', {
  name,
  isRestoredAfterReload: true,
  load: async () => {
    const {LotteryTicketsScreen, t} = await import('./src/views/lottery-tickets-screen');
    return {default: LotteryTicketsScreen, title: t('title')};
  },
});
