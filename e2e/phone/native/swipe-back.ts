import {setTimeout as sleep} from 'node:timers/promises';
import type {Node} from '../views/nodes';
import type {Surface} from '../views/surface';

const FRAME_MS = 16;

interface Pop {
  /** The screen that closes. */
  readonly from: Node;
  /** The screen below it. */
  readonly to: Node;
}

/** The native part of the swipe that closes a screen on iPhones: `RNSScreenStack.mm`, and what iOS does around it. */
export const createSwipeBack = (
  {findPlaced, send}: Surface,
  /** The transition of a swipe has its own events, so the app's next update must not cause others. */
  setShownScreen: (before: Node, after: Node) => void,
) => {
  /** Finds the screen that a swipe closes if it starts at the view: that of the innermost stack that has two screens. */
  const findPop = ({tag}: Node): Pop | undefined => {
    for (const {view, children} of [...(findPlaced(tag)?.parents ?? [])].reverse()) {
      if (view !== 'RNSScreenStack') continue;
      const screens = children.filter(({props}) => props.activityState !== 0);
      const from = screens.at(-1);
      // iOS shows modal screens outside of the stack, so the stack doesn't get their touches.
      if (from?.props.stackPresentation !== 'push') return undefined;
      const to = screens.findLast(screen => screen !== from && screen.props.stackPresentation === 'push');
      if (to && from.props.gestureEnabled !== false) return {from, to};
    }
    return undefined;
  };

  return {
    findPop,
    /** Whether a drag to the right closes the screen, wherever it starts. That is the default since iOS 26. */
    closesFromAnywhere: (node: Node): boolean => {
      const {fullScreenSwipeEnabled, gestureResponseDistance} = findPop(node)?.from.props ?? {};
      return (
        fullScreenSwipeEnabled !== undefined &&
        fullScreenSwipeEnabled !== 'false' &&
        gestureResponseDistance.end === -1
      );
    },
    /** Sends the events of a swipe, which the customer may end before the screen has closed. */
    pop: async ({from, to}: Pop, isCancelled: boolean) => {
      send(from, 'topWillDisappear');
      send(to, 'topWillAppear');
      await sleep(FRAME_MS);
      const {preventNativeDismiss} = findPlaced(from.tag)?.node.props ?? from.props;
      if (preventNativeDismiss) send(from, 'topNativeDismissCancelled', {dismissCount: 1});
      if (preventNativeDismiss || isCancelled) {
        await sleep(FRAME_MS);
        send(from, 'topGestureCancel');
        return;
      }
      setShownScreen(from, to);
      send(from, 'topDismissed', {dismissCount: 1});
      send(from, 'topDisappear');
      send(to, 'topAppear');
    },
  };
};

export type SwipeBack = ReturnType<typeof createSwipeBack>;
