import type {MapHandle, MapViewProps} from '@lmco/core-device';
import {useLayoutEffect, useRef} from 'react';
import {getDGisComponent} from '../native-views';
import {DGisService} from '../service';

export type MapProps = Omit<MapViewProps, 'ref'> & {
  /** The id of this map in `DGisService` while it is mounted. */
  readonly id: string;
};

/**
 * Fills its container. The map's code loads when the first map opens. Earlier calls to the map are queued.
 */
export const MapView = ({id, ...props}: MapProps) => {
  const ref = useRef<MapHandle>(null);
  useLayoutEffect(() => {
    DGisService.shared.register(id, ref);
    return () => DGisService.shared.clear(id);
  }, [id]);
  const Component = getDGisComponent()?.component;
  return Component ? <Component {...props} ref={ref} /> : null;
};
