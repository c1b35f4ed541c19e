import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {CART_STOCK_CHANGES_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: CART_STOCK_CHANGES_SCREEN,
  options: {...modalScreenOptions, ...whiteScreenOptions},
  initialParams: {screenTestID: 'CartStockChangesScreen'},
  load: async () => {
    const {StockChangesScreen, t} = await import('./src/views/stock-changes-screen');
    return {default: StockChangesScreen, title: t('somethingHasBeenChanged')};
  },
});
