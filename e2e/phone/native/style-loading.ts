import type {Device} from '../device';
import type {NativeModules} from '../engine/bridge';
import type {Node} from '../views/nodes';
import type {Surface} from '../views/surface';
import type {CameraStop, Maps} from './maps';

const STYLE_LOADING_MS = 100;

const isMap = ({view}: Node) => view === 'MLRNMapView';

/** The native map. Until its style has loaded, Android's map drops camera moves, and other calls crash the app. */
export const createStyleLoading = (
  {app, reportProblem}: Device,
  {getPlaced, findPlaced, onRender, send}: Surface,
  {fly}: Maps,
): NativeModules => {
  /** For each map, whether its style has loaded. */
  const maps = new Map<number, boolean>();
  onRender(() => {
    for (const {node} of getPlaced().values()) {
      if (!isMap(node) || maps.has(node.tag)) continue;
      maps.set(node.tag, false);
      setTimeout(() => {
        maps.set(node.tag, true);
        send(node, 'topDidFinishLoadingStyle');
      }, STYLE_LOADING_MS);
    }
  });
  const findLoaded = (call: string, tag: number) => {
    const found = findPlaced(tag);
    const map = found && [found.node, ...found.parents].find(isMap);
    if (map && !maps.get(map.tag))
      reportProblem(`The app called "${call}" of a map before its style has loaded`);
    return map;
  };
  return {
    MLRNCameraModule: () => ({
      setStop: (tag: number, stop: CameraStop) => {
        const map = findLoaded('setStop', tag);
        if (map) fly(map, stop);
        return app.resolved(undefined);
      },
    }),
    MLRNMapViewModule: () => ({
      project: (tag: number) => {
        findLoaded('project', tag);
        return app.resolved([0, 0]);
      },
    }),
  };
};
