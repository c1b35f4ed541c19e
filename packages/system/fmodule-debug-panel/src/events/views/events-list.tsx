import type {ReadableSignal} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {memo, useMemo} from 'react';
import type {ListRenderItem} from 'react-native';
import {FlatList, StyleSheet} from 'react-native';
import type {AnalyticEvent} from '../state';
import {findEvents} from '../state';
import {AnalyticEventItem} from './event-item';

export type AnalyticEventsListProps = {
  readonly events: readonly AnalyticEvent[];
  readonly searchText: ReadableSignal<string>;
  readonly onEventClick: (id: string) => void;
};

const getId = ({id}: AnalyticEvent) => id;

export const AnalyticEventsList = memo<AnalyticEventsListProps>(({events, searchText, onEventClick}) => {
  const {state: text} = useSignal(searchText);
  const found = useMemo(() => findEvents(events, text), [events, text]);
  const renderItem = useMemo<ListRenderItem<AnalyticEvent>>(
    () =>
      ({item: {id, eventName, date}}) => (
        <AnalyticEventItem
          id={id}
          eventName={eventName}
          date={date}
          appearance="dark"
          onPress={onEventClick}
        />
      ),
    [onEventClick],
  );
  return (
    <FlatList
      data={found}
      keyExtractor={getId}
      renderItem={renderItem}
      indicatorStyle="white"
      style={styles.list}
    />
  );
});

const styles = StyleSheet.create({list: {width: '100%'}});
