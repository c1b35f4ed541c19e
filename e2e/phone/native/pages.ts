import {setTimeout as sleep} from 'node:timers/promises';
import type {Node} from '../views/nodes';
import type {Surface} from '../views/surface';

const FRAME_MS = 16;
/** Counts only the pauses, so that a busy machine has time to render the page. */
const MAX_FRAMES = 60;

/** Whether nothing of the view is visible. */
const isBlank = ({view, props, children}: Node): boolean =>
  view === 'RCTView' && !props.backgroundColor && children.every(isBlank);

/** The native part of pages beside each other: the app and the customer's finger turn them. */
export const createPages = ({change, commands, findPlaced, send}: Surface) => {
  const turn = (pager: Node, page: number) => {
    change(pager, {page});
    setTimeout(() => send(pager, 'topPageSelected', {position: page}), 0);
  };
  commands.setPage = (pager, [page]) => turn(pager, page);
  commands.setPageWithoutAnimation = commands.setPage;

  return {
    /** Finds the pages that a finger on the view can turn. */
    findPager: ({tag}: Node): Node | undefined =>
      findPlaced(tag)?.parents.findLast(
        ({view, props}) => view === 'RNCViewPager' && props.scrollEnabled !== false,
      ),
    /** Swipes to the next page, or to the previous one. Only then does the app hear which page is selected. */
    swipe: async ({tag}: Node, step: 1 | -1) => {
      const findPage = () => {
        const pager = findPlaced(tag)?.node;
        const page = (pager?.props.page ?? pager?.props.initialPage ?? 0) + step;
        const content = pager?.children[page];
        if (!content) throw new Error('There is no other page in this direction');
        return {pager, page, content};
      };
      send(findPage().pager, 'topPageScrollStateChanged', {pageScrollState: 'dragging'});
      // The app renders the page during the swipe.
      for (let frame = 0; frame < MAX_FRAMES; frame += 1) {
        await sleep(FRAME_MS);
        if (!isBlank(findPage().content)) break;
      }
      const {pager, page, content} = findPage();
      if (isBlank(content)) throw new Error('The page that the customer swipes to is still empty');
      turn(pager, page);
      send(pager, 'topPageScrollStateChanged', {pageScrollState: 'idle'});
    },
  };
};

export type Pages = ReturnType<typeof createPages>;
