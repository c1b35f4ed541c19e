import type {Device} from '../device';
import type {Node} from '../views/nodes';
import type {Surface} from '../views/surface';

/** Loads the pages of web views. They stay empty, but report whether they have loaded. */
export const loadWebPages = ({network}: Device, {getPlaced, findPlaced, onRender, send}: Surface) => {
  /** The source of each web view, by its tag. */
  const sources = new Map<number, string>();

  const load = ({tag, props}: Node) => {
    const url = props.newSource?.uri ?? 'about:blank';
    const page = {url, title: '', canGoBack: false, canGoForward: false, lockIdentifier: 0};
    const report = (event: string, data: object) => {
      const found = findPlaced(tag);
      if (found) send(found.node, event, {...page, ...data});
    };
    report('topLoadingStart', {loading: true, navigationType: 'other'});
    const hasPage = network.isConnected || !url.startsWith('http');
    setTimeout(() => {
      if (hasPage) report('topLoadingFinish', {loading: false});
      else report('topLoadingError', {loading: false, code: -2, description: 'No connection'});
    }, 0);
  };

  onRender(() => {
    for (const {node} of getPlaced().values()) {
      const source = JSON.stringify(node.props.newSource);
      if (node.view !== 'RNCWebView' || source === sources.get(node.tag)) continue;
      sources.set(node.tag, source);
      setTimeout(() => load(node), 0);
    }
  });
};
