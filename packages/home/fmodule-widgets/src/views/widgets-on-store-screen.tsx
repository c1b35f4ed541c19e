import {noop} from '@lmco/core-utils';
import type {FeatureWidgetsState} from '../api';
import {RedesignWidgetsOnboarding} from './redesign-widgets';
import {ClassicWidgets} from './widgets-row';

type Props = {readonly instanceID: string; readonly widgetsState: FeatureWidgetsState};

/** Shortcuts to what customers open most, drawn for a running instance: it ends with the page that started it. */
export const WidgetsOnStoreScreen = ({instanceID, widgetsState}: Props) =>
  widgetsState === 'old_widgets' ? (
    <ClassicWidgets instanceID={instanceID} addOnDisposeCallback={noop} />
  ) : (
    <RedesignWidgetsOnboarding instanceID={instanceID} widgetsState={widgetsState} />
  );
