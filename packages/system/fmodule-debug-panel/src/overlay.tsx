import {useAtom} from '@lmco/core-models/views';
import {AnalyticsEventsTrackerView} from './events/views/tracker';
import {DebugButton} from './panel/views/debug-button';
import {isFrameRateShown} from './performance/shown';
import {PerfMonitor} from './performance/views/perf-monitor';

/** Everything that the tools show over the screens. */
export const Overlay = () => {
  const [isFrameRateOn] = useAtom(isFrameRateShown);
  return (
    <>
      <AnalyticsEventsTrackerView />
      <DebugButton />
      {isFrameRateOn ? <PerfMonitor /> : null}
    </>
  );
};
