import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useEffect} from 'react';
import type {SaleSource} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

/** The module keeps running without its screens, so they notify it when they mount and unmount. */
export const useSaleScreen = (dispatch: (msg: Msg) => void, source: SaleSource | undefined): void => {
  useScreenNameAnnounce(t('accessibility.mainScreeTitle'));
  useEffect(() => {
    dispatch(msgs.handleScreenMount(source));
    return () => dispatch(msgs.handleCloseScreen());
  }, [dispatch, source]);
};
