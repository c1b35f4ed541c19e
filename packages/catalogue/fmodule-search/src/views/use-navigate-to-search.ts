import {EScreens} from '@lmco/smodule-navigation';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useCallback} from 'react';
import type {SearchParams} from '../ids';

/** Returns a function that opens a search, or returns to an open one with the same key. */
export const useNavigateToSearch = () => {
  const navigation = useNavigation();
  return useCallback(
    (params: SearchParams, key?: string) => navigation.navigate({name: EScreens.SEARCH_SCREEN, params, key}),
    [navigation],
  );
};
