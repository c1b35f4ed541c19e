import type {AnswerType, Effects, SpawnAnswer, Subscriber} from '@lmco/core-runtime';
import {NEW_WIDGETS_REDESIGN, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {msgs, widgets} from './ids';

/** The looks of the row. All but the classic one count as its redesign. */
export const featureWidgetsStateMap = {
  0: 'old_widgets',
  1: 'new_widgets',
  2: 'new_widget_bottom',
  3: 'new_colored_widgets',
} as const;
export type FeatureWidgetsState = (typeof featureWidgetsStateMap)[keyof typeof featureWidgetsStateMap];

/** The flag of the redesign names the look by its number. */
export const getFeatureWidgetsState = (): FeatureWidgetsState => {
  const {featureState} = publicFeatureFlagsApi.getFeatureState(NEW_WIDGETS_REDESIGN).first;
  return Object.hasOwn(featureWidgetsStateMap, featureState)
    ? featureWidgetsStateMap[Number(featureState) as keyof typeof featureWidgetsStateMap]
    : 'old_widgets';
};

export const spawnWidgetsOnStoreScreen = <Extra>(
  resultMsg: AnswerType<SpawnAnswer<Extra>>,
  extra: Extra,
): Effects => widgets.start({resultMsg, extra});

export const widgetsOnStoreScreenApi = {
  /** The subscriber is told at once which widgets the row has, and again whenever they change. */
  subscribeToWidgets: (instanceId: string, subscriber: Subscriber): Effects =>
    widgets.send(msgs.ADD_SUBSCRIBER(subscriber), instanceId),
  unsubscribeFromWidgets: (instanceId: string, moduleId: string): Effects =>
    widgets.send(msgs.REMOVE_SUBSCRIBER({moduleId}), instanceId),
};
