import {preloadScreens} from '@lmco/smodule-navigation';
import {useEffect} from 'react';
import {RESTAURANTS_COMBO_CUSTOMIZATION, RESTAURANTS_COMBO_OPTIONS} from '../../ids';

/** Customers who see a combo will soon change or order it, so the code for that is loaded in advance. */
export const usePreloadComboScreens = (hasCombos: boolean): void => {
  useEffect(() => {
    if (hasCombos) preloadScreens([RESTAURANTS_COMBO_CUSTOMIZATION, RESTAURANTS_COMBO_OPTIONS]);
  }, [hasCombos]);
};
