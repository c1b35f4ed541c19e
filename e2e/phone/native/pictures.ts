import type {Device} from '../device';
import type {Node} from '../views/nodes';
import type {Surface} from '../views/surface';

/**
 * Loads the pictures of `expo-image`. Those that aren't cached fail without a connection, and only Android loads them
 * again by itself when it is back.
 */
export const createPictures = (
  {app, isAndroid, network}: Device,
  {getPlaced, findPlaced, onRender, send}: Surface,
) => {
  /** The URLs by the tags of the views. */
  const requested = new Map<number, string>();
  const cached = new Set<string>();
  const failed = new Set<number>();

  const load = (node: Node) => {
    const url = requested.get(node.tag) ?? '';
    failed.delete(node.tag);
    if (network.isConnected) cached.add(url);
    if (cached.has(url) || !url.startsWith('http')) return;
    failed.add(node.tag);
    setTimeout(() => send(node, 'topOnError', {error: 'No connection'}), 0);
  };
  onRender(() => {
    for (const {node} of getPlaced().values()) {
      if (!node.view.endsWith('_ExpoImage')) continue;
      const url = node.props.source?.[0]?.uri ?? '';
      if (requested.get(node.tag) === url) continue;
      requested.set(node.tag, url);
      load(node);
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
    expo: {ExpoImage: () => ({ViewPrototypes: {ExpoImage: viewFunctions}})},
    /** The URLs of the visible pictures that are missing. */
    getMissing: (): string[] =>
      isAndroid && network.isConnected
        ? []
        : [...failed].flatMap(tag => (findPlaced(tag) ? requested.get(tag)! : [])),
  };
};
