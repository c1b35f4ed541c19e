import {loadModule} from '@lmco/core-runtime';
import {ORDER_TIPS_SCREEN_NAME, definitionId as tipsId} from '@lmco/fmodule-order-tips';
import {preloadScreens} from '@lmco/smodule-navigation';
import {useEffect} from 'react';

/** Preloads the screen that follows a rating, so that it can open at once. */
export const usePreloadedTips = (): void =>
  useEffect(() => {
    void loadModule(tipsId);
    preloadScreens([ORDER_TIPS_SCREEN_NAME]);
  }, []);
