import type {Device} from '../device';
import {listScreensAbove, type Node} from '../views/nodes';
import type {Surface} from '../views/surface';

const isModalScreen = ({props}: Node) => /modal/i.test(props.stackPresentation);

/** Closes modal screens as iOS does, and reports those that it shows in the wrong place. */
export const watchModalScreens = ({browser, isAndroid, reportProblem}: Device, surface: Surface) => {
  /** In the order in which they have opened. */
  let shown: readonly Node[] = [];
  surface.onRender(() => {
    const placed = [...surface.getPlaced().values()].filter(({node}) => isModalScreen(node));
    const isOpen = ({tag}: Node) => placed.some(({node}) => node.tag === tag);
    const lowestClosed = shown.findIndex(node => !isOpen(node));
    const above = lowestClosed < 0 ? [] : shown.slice(lowestClosed).filter(isOpen);
    if (lowestClosed >= 0) browser.screenClosedAt = performance.now();
    const opened = placed.flatMap(({node}) => (shown.some(({tag}) => tag === node.tag) ? [] : node));
    shown = [...shown.filter(isOpen), ...opened];
    if (isAndroid) return;
    // iOS can't close a modal screen without those above it.
    for (const node of above) setTimeout(() => surface.send(node, 'topDismissed', {dismissCount: 1}), 0);
    for (const one of placed) {
      const {screenId, stackPresentation} = one.node.props;
      if (stackPresentation === 'modal')
        reportProblem(`iOS shows ${screenId} as a card below the status bar, not as a whole screen`);
      // iOS shows modal screens above all others, also above those that open later in a stack around them.
      const hidden = listScreensAbove(one).find(screen => !isModalScreen(screen));
      if (hidden) reportProblem(`iOS shows ${hidden.props.screenId} behind the modal screen ${screenId}`);
    }
  });
};
