import {AdsPageSheet} from '@lmco/fmodule-ads/views';
import {useMemo} from 'react';
import {getBottomSheetPlacementByStoreType} from '../sheet-placements';

/** An advertiser's sheet over a list of stores, once there are some. */
export const ListSheet = ({storeType}: {readonly storeType: string}) => {
  const flags = useMemo(() => {
    const placement = getBottomSheetPlacementByStoreType(storeType);
    return placement && {placement};
  }, [storeType]);
  return flags ? <AdsPageSheet flags={flags} /> : null;
};
