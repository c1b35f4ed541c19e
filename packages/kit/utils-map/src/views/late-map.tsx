import type {MapHandle, MapMarkerProps, MapViewProps} from '@lmco/core-device';
import {noop} from '@lmco/core-utils';
import {useCallback, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {View} from 'react-native';
import {EDGisNativeMethods} from '../enums';
import {getLoadedCanvas, loadCanvas} from '../load-canvas';

/** A map whose library is loaded when the first map opens. */
export const LateMap = ({ref, ...props}: MapViewProps) => {
  const [canvas, setCanvas] = useState(getLoadedCanvas);
  useEffect(() => {
    if (canvas) return noop;
    let isShown = true;
    void loadCanvas().then(came => isShown && setCanvas(came));
    return () => {
      isShown = false;
    };
  }, [canvas]);

  const handle = useRef<MapHandle>(null);
  const waiting = useRef<((map: MapHandle) => void)[]>([]);
  const setMap = useCallback((map: MapHandle | null) => {
    handle.current = map;
    if (map) for (const act of waiting.current.splice(0)) act(map);
  }, []);

  // Calls made before the map has loaded are queued.
  useImperativeHandle(ref, () => {
    const makeQueuedCall =
      <Name extends EDGisNativeMethods>(name: Name) =>
      (...args: Parameters<MapHandle[Name]>): void => {
        const act = (map: MapHandle) => (map[name] as (...args: unknown[]) => void)(...args);
        if (handle.current) act(handle.current);
        else waiting.current.push(act);
      };
    return {
      moveToPoint: makeQueuedCall(EDGisNativeMethods.MOVE_TO_POINT),
      moveToPoints: makeQueuedCall(EDGisNativeMethods.MOVE_TO_POINTS),
      moveToPointWithScale: makeQueuedCall(EDGisNativeMethods.MOVE_TO_POINT_WITH_SCALE),
      addUserLocationLayer: makeQueuedCall(EDGisNativeMethods.ADD_USER_LOCATION_LAYER),
      findUser: makeQueuedCall(EDGisNativeMethods.FIND_USER),
      moveToUser: makeQueuedCall(EDGisNativeMethods.MOVE_TO_USER),
      zoomIn: makeQueuedCall(EDGisNativeMethods.ZOOM_IN),
      zoomOut: makeQueuedCall(EDGisNativeMethods.ZOOM_OUT),
    };
  }, []);

  return (
    <View style={{flex: 1, backgroundColor: LAND_COLOR}}>
      {canvas && <canvas.MapCanvas {...props} ref={setMap} />}
    </View>
  );
};

/**
 * The colour of land on the map, so that the map doesn't flash when it appears. `scripts/native-projects.js` contains
 * it too, for Android.
 */
const LAND_COLOR = '#EFF2F4';

/** Rendered only inside a map, so the library has already been loaded. */
export const LateMarker = (props: MapMarkerProps) => {
  const canvas = getLoadedCanvas();
  return canvas && <canvas.CanvasMarker {...props} />;
};
