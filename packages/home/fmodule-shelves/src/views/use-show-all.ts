import type {Shelf} from '@lmco/smodule-shelves';
import {makeOpenJobOrShelfMsg} from '@lmco/smodule-shelves';
import {useShelvesModule} from '@lmco/smodule-shelves/views';
import {useMemo} from 'react';

/** Functions that open the list of all stores of a shelf, one for each button. */
export const useShowAll = ({code}: Pick<Shelf, 'code'>) => {
  const {dispatch} = useShelvesModule();
  return useMemo(() => {
    const openBy = (showAllClickedSource: string) => () =>
      dispatch(makeOpenJobOrShelfMsg({code, sourceToFilteredScreen: 'from_shelf', showAllClickedSource}));
    return {byArrow: openBy('arrow_button'), byButton: openBy('show_all_button')};
  }, [dispatch, code]);
};
