import {swallowClick} from '@lmco/dsgn-sstm/views';

// Rows that go sideways have no bar, and most mice no wheel for them: a mouse pulls them as a finger does.

/** Points that tell a pull from a press. */
const THRESHOLD = 5;
/** A row that is let go runs on as far as its speed takes it in this time, but never past the next page. */
const RUN_MS = 500;
/** Whoever holds still for so long has stopped the row. */
const STILL_MS = 60;
/** By then a row that was let go has come to rest. */
const REST_MS = 800;

const findRow = (target: EventTarget | null): HTMLElement | undefined => {
  let element = target instanceof Element ? target.closest<HTMLElement>('div, input, textarea') : null;
  for (; element && !element.matches('input, textarea'); element = element.parentElement) {
    const isWider = element.scrollWidth > element.clientWidth;
    if (isWider && /auto|scroll/.test(getComputedStyle(element).overflowX)) return element;
  }
  return undefined;
};

/** Photos and cards that fill their row stop one by one. */
const findStops = (row: HTMLElement): readonly number[] =>
  [...(row.firstElementChild?.children ?? [])]
    .filter(page => getComputedStyle(page).scrollSnapAlign !== 'none')
    .map(page => (page as HTMLElement).offsetLeft);

let held: HTMLElement | undefined;

const follow = (row: HTMLElement, down: PointerEvent) => {
  let last = down;
  let speed = 0;

  const move = (event: PointerEvent) => {
    const pulled = last.clientX - event.clientX;
    if (!held) {
      if (Math.abs(pulled) < THRESHOLD) return;
      held = row;
      row.style.scrollSnapType = 'none';
    }
    speed = (speed + pulled / Math.max(event.timeStamp - last.timeStamp, 1)) / 2;
    last = event;
    row.scrollLeft += pulled;
  };
  const end = ({timeStamp}: PointerEvent) => {
    for (const [name, listener] of listeners) window.removeEventListener(name, listener, true);
    if (!held) return;
    held = undefined;
    swallowClick();
    const most = row.clientWidth / 2;
    const run = timeStamp - last.timeStamp > STILL_MS ? 0 : speed * RUN_MS;
    const goal = row.scrollLeft + Math.max(-most, Math.min(run, most));
    const [left = goal] = findStops(row).toSorted((a, b) => Math.abs(a - goal) - Math.abs(b - goal));
    // `scrollTo` of a list's element takes other words.
    row.scroll({left, behavior: 'smooth'});
    setTimeout(() => {
      if (held !== row) row.style.scrollSnapType = '';
    }, REST_MS);
  };
  // A browser else marks the words over which the mouse goes, or lifts a picture.
  const keep = (event: Event) => event.preventDefault();
  const listeners = Object.entries({
    pointermove: move,
    pointerup: end,
    pointercancel: end,
    selectstart: keep,
    dragstart: keep,
  }) as [string, EventListener][];
  for (const [name, listener] of listeners) window.addEventListener(name, listener, true);
};

window.addEventListener(
  'pointerdown',
  event => {
    const row = event.pointerType === 'mouse' && event.button === 0 ? findRow(event.target) : undefined;
    if (row) follow(row, event);
  },
  // Before the press changes anything: measuring costs nothing yet.
  true,
);

// In a wide window the wheel works over the empty sides too.

const page = document.documentElement;
/** What a wheel counts in: points, lines or pages. */
const unitsOf = () => [1, 16, page.clientHeight];

/** What would scroll if the mouse were beside its place, in the app. */
const findColumn = ({clientY, deltaY}: WheelEvent): HTMLElement | undefined => {
  let element = document.elementFromPoint(page.clientWidth / 2, clientY)?.closest('div') ?? null;
  for (; element; element = element.parentElement?.closest('div') ?? null) {
    const {scrollTop, scrollHeight, clientHeight} = element;
    const left = deltaY > 0 ? scrollHeight - clientHeight - scrollTop : scrollTop;
    if (left >= 1 && /auto|scroll/.test(getComputedStyle(element).overflowY)) return element;
  }
  return undefined;
};

let rolled: {readonly column: HTMLElement; readonly top: number; readonly at: number} | undefined;
/** Further turns go on from where the one before will end. */
const TURN_MS = 150;

window.addEventListener(
  'wheel',
  event => {
    // The page's own ground shows only there.
    if (event.target !== page || event.ctrlKey) return;
    const column = findColumn(event);
    if (!column) return;
    const isGoingOn = rolled?.column === column && event.timeStamp - rolled.at < TURN_MS;
    const from = isGoingOn && rolled ? rolled.top : column.scrollTop;
    const by = event.deltaY * (unitsOf()[event.deltaMode] ?? 1);
    const top = Math.max(0, Math.min(from + by, column.scrollHeight - column.clientHeight));
    rolled = {column, top, at: event.timeStamp};
    column.scroll({top, behavior: 'smooth'});
  },
  {passive: true},
);
