/** The edge of the screen at which the list is shown. */
export type Position = 'top' | 'bottom';

export type AnalyticEvent = {
  readonly id: string;
  readonly eventName: string;
  /** The time of day, formatted for display. */
  readonly date: string;
  readonly eventData: Readonly<Record<string, unknown>>;
};

export const StateType = {IDLE: 'IDLE'} as const;

export type State = {
  readonly type: typeof StateType.IDLE;
  readonly data: {
    /** Whether analytics passes its events to this tool. A remote flag decides that. */
    readonly isEventTrackingEnabled: boolean;
    /** The latest first. */
    readonly analyticEvents: readonly AnalyticEvent[];
    readonly selectedEventId: string | null;
    readonly isMinimized: boolean;
    /** The data of an event needs more space than the list. */
    readonly isExpanded: boolean;
    /** Whether the list is shown over the screens. */
    readonly isEnabled: boolean;
    readonly isSearchEnabled: boolean;
    readonly position: Position;
    readonly searchText: string;
  };
};

/** How many events the tool keeps. */
export const EVENT_LIMIT = 200;

export const makeIdleState = (isEventTrackingEnabled: boolean, searchText: string): State => ({
  type: StateType.IDLE,
  data: {
    isEventTrackingEnabled,
    analyticEvents: [],
    selectedEventId: null,
    isMinimized: false,
    isExpanded: false,
    isEnabled: false,
    isSearchEnabled: false,
    position: 'top',
    searchText,
  },
});

export const updateState = (state: State, changes: Partial<State['data']>): State => ({
  ...state,
  data: {...state.data, ...changes},
});

/**
 * Returns the events whose name contains the text, in upper or lower case. An empty text returns all events.
 */
export const findEvents = (
  events: readonly AnalyticEvent[],
  searchText: string,
): readonly AnalyticEvent[] => {
  const wanted = searchText.trim().toLowerCase();
  return wanted ? events.filter(({eventName}) => eventName.toLowerCase().includes(wanted)) : events;
};
