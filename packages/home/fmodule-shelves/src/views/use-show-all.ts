import type {Shelf} from '@lmco/smodule-shelves';
import {makeOpenJobOrShelfMsg} from '@lmco/smodule-shelves';
import {useShelvesModule} from '@lmco/smodule-shelves/views';
import {useMemo} from 'react';

/** Functions that open the list of all stores of a shelf, one for each button. */
export const useShowAll = ({code}: Pick<Shelf, 'code'>) => {
  const {dispatch} = useShelvesModule();
  return useMemo(() => {
    const makeOpenHandler = (showAllClickedSource: string) => () =>
      dispatch(makeOpenJobOrShelfMsg({code, sourceToFilteredScreen: 'from_shelf', showAllClickedSource}));
    return {byArrow: makeOpenHandler('arrow_button'), byButton: makeOpenHandler('show_all_button')};
  }, [dispatch, code]);
};
