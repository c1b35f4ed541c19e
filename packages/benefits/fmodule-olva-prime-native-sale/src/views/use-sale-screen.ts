import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useEffect} from 'react';
import type {SaleSource} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

/** The sale goes on without its screens, so they tell it when they come and go. */
export const useSaleScreen = (dispatch: (msg: Msg) => void, source: SaleSource | undefined): void => {
  useScreenNameAnnounce(t('accessibility.mainScreeTitle'));
  useEffect(() => {
    dispatch(msgs.handleScreenMount(source));
    return () => dispatch(msgs.handleCloseScreen());
  }, [dispatch, source]);
};
