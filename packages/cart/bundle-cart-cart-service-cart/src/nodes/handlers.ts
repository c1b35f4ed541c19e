import {regEffect} from '@lmco/core-runtime';
import {layOutNodes} from './effects';
import {layOut, toNodesMap} from './layout';

/** Each layout waits for the previous one, so that the newest rows arrive last. */
let former: Promise<unknown> = Promise.resolve();

regEffect(layOutNodes, async ({data: {nodes, resultMsg}}, dispatch) => {
  const laidOut = former.then(() => layOut(nodes));
  former = laidOut;
  const rows = await laidOut;
  dispatch({type: resultMsg, data: {nodes: rows, nodesMap: toNodesMap(rows)}});
});
