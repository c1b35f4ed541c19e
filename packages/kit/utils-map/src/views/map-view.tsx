import type {MapHandle, MapViewProps} from '@lmco/core-device';
import {useLayoutEffect, useRef} from 'react';
import {getDGisComponent} from '../native-views';
import {DGisService} from '../service';

export type MapProps = Omit<MapViewProps, 'ref'> & {
  /** By which `DGisService` knows this map while it is on the screen. */
  readonly id: string;
};

/** Fills its container. Its code comes when the first map is opened; what it is told until then isn't lost. */
export const MapView = ({id, ...props}: MapProps) => {
  const ref = useRef<MapHandle>(null);
  useLayoutEffect(() => {
    DGisService.shared.register(id, ref);
    return () => DGisService.shared.clear(id);
  }, [id]);
  const Component = getDGisComponent()?.component;
  return Component ? <Component {...props} ref={ref} /> : null;
};
