import {useMemo} from 'react';

interface DaysState {
  readonly data: {
    readonly availableDays: readonly {readonly day: string; readonly formattedDay: string}[];
    readonly selectedTabName?: string | null;
  };
}

/** One page per delivery day. The index is -1 if the selected day isn't available. */
export const useTabViewNavigationState = ({data: {availableDays, selectedTabName}}: DaysState) =>
  useMemo(
    () => ({
      routes: availableDays.map(({day, formattedDay}) => ({key: day, title: formattedDay})),
      index: availableDays.findIndex(({day}) => day === selectedTabName),
    }),
    [availableDays, selectedTabName],
  );
