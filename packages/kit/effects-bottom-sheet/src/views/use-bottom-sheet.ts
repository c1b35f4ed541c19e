import {useEffect, useRef} from 'react';
import type {SheetHandle} from '../service';
import {BottomSheetService} from '../service';

/** A reference for a sheet that modules open and close by its id, for as long as the view is there. */
export const useBottomSheet = (id: string) => {
  const ref = useRef<SheetHandle>(null);
  useEffect(() => {
    BottomSheetService.shared.register(id, ref);
    return () => BottomSheetService.shared.clear(id);
  }, [id]);
  return ref;
};
