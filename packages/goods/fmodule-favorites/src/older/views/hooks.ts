import {useSwiper} from '@lmco/dsgn-sstm/views';
import {favoritesMsgs} from '@lmco/smodule-favorites';
import {dispatchToFavorites} from '@lmco/smodule-favorites/views';
import {useCallback} from 'react';

type Options = Parameters<typeof useSwiper>[0];

/** Props of a row that unlikes its product when it is swiped away. */
export const useDeleteFavoriteBySwipe = (options: Options) =>
  useSwiper(
    options,
    useCallback((sku: string) => dispatchToFavorites(favoritesMsgs.makeDeleteToFavorites({sku})), []),
  );
