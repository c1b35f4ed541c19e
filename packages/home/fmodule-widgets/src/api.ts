import type {AnswerType, Effects, SpawnAnswer, Subscriber} from '@lmco/core-runtime';
import {NEW_WIDGETS_REDESIGN, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {msgs, widgets} from './ids';

/** Designs of the row of shortcuts. All but `old_widgets` belong to the redesign. */
export const featureWidgetsStateMap = {
  0: 'old_widgets',
  1: 'new_widgets',
  2: 'new_widget_bottom',
  3: 'new_colored_widgets',
} as const;
export type FeatureWidgetsState = (typeof featureWidgetsStateMap)[keyof typeof featureWidgetsStateMap];

/** Reads the design from the feature flag, which contains its number. */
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
  /** Sends the subscriber the visible widgets at once, and again whenever they change. */
  subscribeToWidgets: (instanceId: string, subscriber: Subscriber): Effects =>
    widgets.send(msgs.ADD_SUBSCRIBER(subscriber), instanceId),
  unsubscribeFromWidgets: (instanceId: string, moduleId: string): Effects =>
    widgets.send(msgs.REMOVE_SUBSCRIBER({moduleId}), instanceId),
};
