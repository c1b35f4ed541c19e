import {makeLateComponentHook} from '@lmco/core-runtime/views';
import {noop} from '@lmco/core-utils';
import type {FeatureWidgetsState} from '../api';
import {RedesignWidgetsOnStoreScreenSkeleton} from './skeletons';
import {ClassicWidgets} from './widgets-row';

type Props = {readonly instanceID: string; readonly widgetsState: FeatureWidgetsState};

const useRedesignedWidgets = makeLateComponentHook(
  async () => (await import('./redesign-widgets')).RedesignWidgetsOnboarding,
);

/** Shortcuts to what customers open most. The screen that started the instance also ends it. */
export const WidgetsOnStoreScreen = ({instanceID, widgetsState}: Props) => {
  const isClassic = widgetsState === 'old_widgets';
  const Redesign = useRedesignedWidgets(!isClassic);
  if (isClassic) return <ClassicWidgets instanceID={instanceID} addOnDisposeCallback={noop} />;
  return Redesign ? (
    <Redesign instanceID={instanceID} widgetsState={widgetsState} />
  ) : (
    <RedesignWidgetsOnStoreScreenSkeleton isUpPlace={widgetsState !== 'new_widget_bottom'} />
  );
};
