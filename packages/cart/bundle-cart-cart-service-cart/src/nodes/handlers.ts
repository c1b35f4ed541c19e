import {regEffect} from '@lmco/core-runtime';
import {layOutNodes} from './effects';
import {layOut, toNodesMap} from './layout';

/** Each layout waits for the previous one, so that the newest rows arrive last. */
let previousLayout: Promise<unknown> = Promise.resolve();

regEffect(layOutNodes, async ({data: {nodes, resultMsg}}, dispatch) => {
  const currentLayout = previousLayout.then(() => layOut(nodes));
  previousLayout = currentLayout;
  const rows = await currentLayout;
  dispatch({type: resultMsg, data: {nodes: rows, nodesMap: toNodesMap(rows)}});
});
