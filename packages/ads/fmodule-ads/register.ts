import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, sheetScreenOptions} from '@lmco/smodule-navigation';
import {moduleId} from './src/ids';
import {ADS_ORD_BOTTOM_SHEET, adsOrd} from './src/ord-sheet/ids';
import {ADS_BOTTOM_SHEET_SCREEN_NAME, adsSheet} from './src/sheet/ids';
import {adsShelf} from './src/shelf/ids';

// The views load together with the module, so they are ready for the first ads.
regModuleLoader(moduleId, async () => {
  const [module] = await Promise.all([import('./src/module'), import('./src/views/ads-content')]);
  return module;
});
regModuleLoader(adsShelf.moduleId, async () => {
  const [module] = await Promise.all([import('./src/shelf/module'), import('./src/shelf/views/ads-shelf')]);
  return module;
});
regModuleLoader(adsSheet.moduleId, () => import('./src/sheet/module'));
regModuleLoader(adsOrd.moduleId, () => import('./src/ord-sheet/module'));

// The bottom sheets handle their own gestures and animations.
const options = {...sheetScreenOptions, gestureEnabled: false};

registerScreens('RootStack', [
  {
    name: ADS_BOTTOM_SHEET_SCREEN_NAME,
    options,
    load: async () => {
      const {AdsBottomSheetScreen, t} = await import('./src/sheet/views/sheet-screen');
      return {default: AdsBottomSheetScreen, title: t('title')};
    },
  },
  {
    name: ADS_ORD_BOTTOM_SHEET,
    options,
    load: async () => {
      const {AdsOrdBottomSheetScreen, t} = await import('./src/ord-sheet/view');
      return {default: AdsOrdBottomSheetScreen, title: t('title')};
    },
  },
]);
