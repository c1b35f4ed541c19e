import {createMemo, stateProvider} from '@lmco/core-runtime';
import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDispatchMapper} from '@lmco/core-runtime/views';
import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import {t} from '../../tool-texts';
import {eventTracking} from '../ids';
import type {Msg} from '../messages';
import {
  clearMsg,
  closeAnalyticsEventMsg,
  makeChangeSearchTextMsg,
  makeCopyEventDataMsg,
  makeOpenAnalyticsEventMsg,
  makeSetPositionMsg,
  toggleEnableToolMsg,
  toggleMinimize,
  toggleSearchMsg,
} from '../messages';
import type {AnalyticEvent, State} from '../state';
import {AnalyticEventsList} from './events-list';
import {SearchView} from './search-view';

type Props = BoundProps<State, Msg>;

type ToolProps = {readonly icon: IconName; readonly label: string; readonly onPress: () => void};

const Tool = ({icon, label, onPress}: ToolProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      aria-label={label}
      onPress={onPress}
      style={({pressed}) => [styles.tool, pressed && styles.pressed]}
    >
      <Icon name={icon} size={16} color={theme.colors.text.onDarkTextPrimary} />
    </PressArea>
  );
};

const searchText = createMemo(() => eventTracking.read(stateProvider)?.data.searchText ?? '');

const EventData = ({event, dispatch}: {readonly event: AnalyticEvent} & Pick<Props, 'dispatch'>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.row}>
        <Tool
          icon="chevronsChevronLeft16"
          label={t('back')}
          onPress={() => dispatch(closeAnalyticsEventMsg)}
        />
        <Typography.BodyMBold style={styles.title} numberOfLines={2}>
          {event.eventName}
        </Typography.BodyMBold>
        <Tool
          icon="generalCopy16"
          label={t('copy')}
          onPress={() => dispatch(makeCopyEventDataMsg(event.eventData))}
        />
      </View>
      <ScrollView indicatorStyle="white">
        <Typography.BodyS style={styles.data} selectable>
          {JSON.stringify(event.eventData, null, 2)}
        </Typography.BodyS>
      </ScrollView>
    </>
  );
};

const EventsList = ({state: {data}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const handle = useDispatchMapper(dispatch);
  const isAtTop = data.position === 'top';
  return (
    <>
      <View style={styles.row}>
        <Typography.BodyMBold style={styles.title} numberOfLines={1}>
          {t('events.title', {count: data.analyticEvents.length})}
        </Typography.BodyMBold>
        <Tool icon="catalogSearch16" label={t('events.search')} onPress={() => dispatch(toggleSearchMsg)} />
        <Tool icon="cartDelete16" label={t('events.clear')} onPress={() => dispatch(clearMsg)} />
        <Tool
          icon={isAtTop ? 'chevronsChevronDown16' : 'chevronsChevronUp16'}
          label={t(isAtTop ? 'events.toBottom' : 'events.toTop')}
          onPress={() => dispatch(makeSetPositionMsg(isAtTop ? 'bottom' : 'top'))}
        />
        <Tool icon="lineMinus16" label={t('events.minimize')} onPress={() => dispatch(toggleMinimize)} />
        <Tool icon="lineCross16" label={t('close')} onPress={() => dispatch(toggleEnableToolMsg)} />
      </View>
      {data.isSearchEnabled ? (
        <SearchView defaultValue={data.searchText} onTextChange={handle(makeChangeSearchTextMsg)} />
      ) : null}
      {data.analyticEvents.length === 0 ? (
        <Typography.BodyS style={styles.data}>
          {t(data.isEventTrackingEnabled ? 'events.none' : 'events.switchedOff')}
        </Typography.BodyS>
      ) : (
        <AnalyticEventsList
          events={data.analyticEvents}
          searchText={searchText}
          onEventClick={handle(makeOpenAnalyticsEventMsg)}
        />
      )}
    </>
  );
};

const Tracker = (props: Props) => {
  const {data} = props.state;
  const {styles} = useStyles(stylesheet, {position: data.position, isExpanded: data.isExpanded});
  if (!data.isEnabled) return null;
  if (data.isMinimized) {
    return (
      <PressArea style={[styles.place, styles.pill]} onPress={() => props.dispatch(toggleMinimize)}>
        <Typography.BodySBold style={styles.title} numberOfLines={1}>
          {t('events.title', {count: data.analyticEvents.length})}
        </Typography.BodySBold>
      </PressArea>
    );
  }
  const selected = data.analyticEvents.find(({id}) => id === data.selectedEventId);
  return (
    <View style={[styles.place, styles.panel]}>
      {selected ? <EventData event={selected} dispatch={props.dispatch} /> : <EventsList {...props} />}
    </View>
  );
};

const ConnectedTracker = connect<State, Msg, unknown, State, Props>(eventTracking.moduleId, Tracker);

/** The events of the running app, shown over its screens. The instance continues when this view unmounts. */
export const AnalyticsEventsTrackerView = () => <ConnectedTracker instanceID={eventTracking.id} />;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets, screen}) => ({
  place: {
    position: 'absolute',
    zIndex: 1,
    backgroundColor: colors.surface.surfaceAccentBlack,
    borderRadius: roundings.x8,
    variants: {
      position: {top: {top: insets.top + paddings.x4}, bottom: {bottom: insets.bottom + paddings.x4}},
    },
  },
  panel: {
    left: paddings.x4,
    right: paddings.x4,
    padding: paddings.x6,
    gap: paddings.x4,
    opacity: 0.94,
    variants: {
      isExpanded: {true: {maxHeight: screen.height * 0.7}, false: {maxHeight: screen.height * 0.4}},
    },
  },
  pill: {right: paddings.x4, paddingHorizontal: paddings.x6, minHeight: 44, justifyContent: 'center'},
  row: {...components.rowAI, gap: paddings.x2},
  title: {flexShrink: 1, marginRight: 'auto', color: colors.text.onDarkTextPrimary},
  data: {color: colors.text.onDarkTextSecondary},
  tool: {width: 36, height: 36, alignItems: 'center', justifyContent: 'center'},
  pressed: {opacity: 0.6},
}));
