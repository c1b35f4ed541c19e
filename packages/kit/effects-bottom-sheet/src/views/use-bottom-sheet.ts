import {useEffect, useRef} from 'react';
import type {SheetHandle} from '../service';
import {BottomSheetService} from '../service';

/**
 * Returns a ref for a bottom sheet. Modules can open and close it by this id while the component is mounted.
 */
export const useBottomSheet = (id: string) => {
  const ref = useRef<SheetHandle>(null);
  useEffect(() => {
    BottomSheetService.shared.register(id, ref);
    return () => BottomSheetService.shared.clear(id);
  }, [id]);
  return ref;
};
