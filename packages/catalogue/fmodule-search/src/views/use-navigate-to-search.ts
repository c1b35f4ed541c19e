import {EScreens} from '@lmco/smodule-navigation';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import type {SearchParams} from '../ids';

/** Opens a search from a view; an open one with the same key is returned to. */
export const useNavigateToSearch = () => {
  const navigation = useNavigation();
  return useCallback(
    (params: SearchParams, key?: string) => navigation.navigate({name: EScreens.SEARCH_SCREEN, params, key}),
    [navigation],
  );
};
