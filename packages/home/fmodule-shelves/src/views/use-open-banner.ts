/*
 * Gives banners a press handler that reports the click and then lets the page open the link.
 */
import type {ShelfBanner} from '@lmco/smodule-shelves';
import {trackBlockPromoClickedEffect} from '@lmco/smodule-shelves';
import {useShelvesModule} from '@lmco/smodule-shelves/views';
import {useCallback} from 'react';
import {useShelvesPage} from './page-context';

/** Returns a function that opens the link of a banner. */
export const useOpenBanner = () => {
  const {openLink} = useShelvesPage();
  const {dispatch} = useShelvesModule();
  return useCallback(
    ({id, title, link}: ShelfBanner) => {
      // Without a link, or with an empty one, the press is neither reported nor opened.
      if (!link) return;
      dispatch(trackBlockPromoClickedEffect({id, title, link}));
      openLink(link);
    },
    [dispatch, openLink],
  );
};
