import {AdsPageSheet} from '@lmco/fmodule-ads/views';
import {useMemo} from 'react';
import {getBottomSheetPlacementByStoreType} from '../sheet-placements';

/** Ads sheet over a list of stores. Render it once the list has stores. */
export const ListSheet = ({storeType}: {readonly storeType: string}) => {
  const flags = useMemo(() => {
    const placement = getBottomSheetPlacementByStoreType(storeType);
    return placement && {placement};
  }, [storeType]);
  return flags ? <AdsPageSheet flags={flags} /> : null;
};
