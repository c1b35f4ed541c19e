import {useEffect} from 'react';
import type {Msg, ViewedCities} from '../messages';
import {makeCityChangeSearchResultsViewedMsg} from '../messages';
import type {Cities, State} from '../state';

/** Returns the cities that have just become visible: those of the latest page. */
export const getViewedCities = ({data, meta}: Cities): ViewedCities | undefined => {
  if (!meta) return undefined;
  const {currentPage: page, perPage} = meta;
  const cities = data.slice((page - 1) * perPage, page * perPage).map(({name}) => name);
  return {cities, page, isEmpty: data.length === 0};
};

export const useTrackCityChangeSearchResultViewed = (
  state: State,
  dispatch: (message: Msg) => void,
): void => {
  const {cities} = state.data;
  useEffect(() => {
    const viewed = getViewedCities(cities);
    if (viewed) dispatch(makeCityChangeSearchResultsViewedMsg(viewed));
  }, [cities, dispatch]);
};
