import {useSwiper} from '@lmco/dsgn-sstm/views';
import {favoritesMsgs} from '@lmco/smodule-favorites';
import {dispatchToFavorites} from '@lmco/smodule-favorites/views';
import {useCallback} from 'react';

type Options = Parameters<typeof useSwiper>[0];

/** The properties of a row that takes its product out of the liked ones when it is pulled away. */
export const useDeleteFavoriteBySwipe = (options: Options) =>
  useSwiper(
    options,
    useCallback((sku: string) => dispatchToFavorites(favoritesMsgs.makeDeleteToFavorites({sku})), []),
  );
