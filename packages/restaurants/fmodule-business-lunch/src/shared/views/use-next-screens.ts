import {preloadScreens} from '@lmco/smodule-navigation';
import {useEffect} from 'react';
import {RESTAURANTS_COMBO_CUSTOMIZATION, RESTAURANTS_COMBO_OPTIONS} from '../../ids';

/** Whoever sees a combo will soon change or order it: by then the code for that is there. */
export const useNextScreens = (hasCombos: boolean): void => {
  useEffect(() => {
    if (hasCombos) preloadScreens([RESTAURANTS_COMBO_CUSTOMIZATION, RESTAURANTS_COMBO_OPTIONS]);
  }, [hasCombos]);
};
