import type {Device} from '../device';
import type {Node} from '../views/nodes';
import type {Surface} from '../views/surface';

/** Returns the URL of a remote picture, and the event with which its library reports a failure. */
const readPicture = ({view, props}: Node): {url?: string; failureEvent?: string} => {
  if (view.endsWith('_ExpoImage')) return {url: props.source?.[0]?.uri, failureEvent: 'topOnError'};
  if (view === 'RCTImageView') return {url: props.source?.[0]?.uri, failureEvent: 'topError'};
  // This library doesn't report failures.
  return view === 'RNSVGImage' ? {url: props.src?.uri} : {};
};

/**
 * Loads pictures. Those that aren't cached fail without a connection, and only `expo-image` on Android loads them again
 * by itself when it is back.
 */
export const createPictures = (
  {app, isAndroid, network}: Device,
  {getPlaced, findPlaced, onRender, send}: Surface,
) => {
  /** The URLs by the tags of the views. */
  const requested = new Map<number, string>();
  const cached = new Set<string>();
  const failed = new Set<number>();

  const isLoaded = (url: string): boolean => {
    if (network.isConnected) cached.add(url);
    return cached.has(url);
  };
  const load = (node: Node) => {
    const {url = '', failureEvent} = readPicture(node);
    requested.set(node.tag, url);
    failed.delete(node.tag);
    if (!url.startsWith('http') || isLoaded(url)) return;
    failed.add(node.tag);
    if (failureEvent) setTimeout(() => send(node, failureEvent, {error: 'No connection'}), 0);
  };
  onRender(() => {
    for (const {node} of getPlaced().values()) {
      const {url} = readPicture(node);
      if (url !== requested.get(node.tag)) load(node);
    }
  });

  const viewFunctions = {
    reloadAsync(this: {nativeTag: number}) {
      const found = findPlaced(this.nativeTag);
      if (found) load(found.node);
      return app.resolved(undefined);
    },
  };
  return {
    /** The connection has been lost while the visible pictures were still loading. */
    interrupt: () => {
      cached.clear();
      for (const tag of requested.keys()) viewFunctions.reloadAsync.call({nativeTag: tag});
    },
    modules: {
      ImageLoader: () => ({
        prefetchImage: (url: string) =>
          app.promise((resolve, reject) =>
            isLoaded(url) ? resolve(true) : reject(app.error('No connection')),
          ),
      }),
    },
    expo: {ExpoImage: () => ({ViewPrototypes: {ExpoImage: viewFunctions}})},
    /** The URLs of the visible pictures that are missing. */
    getMissing: (): string[] =>
      [...failed].flatMap(tag => {
        const view = findPlaced(tag)?.node.view;
        const isReloaded = isAndroid && network.isConnected && view?.endsWith('_ExpoImage');
        return view && !isReloaded ? requested.get(tag)! : [];
      }),
  };
};
