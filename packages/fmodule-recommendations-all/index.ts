import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

type ToInstance = (instanceId: string, data?: unknown) => Effects;
const nobody: ToInstance = () => none();

// Awaits its feature: fmodule-recommendations-all itself. Until then no list of recommendations runs that could hear it.
/** Everything goes to one list, by the id of its instance. */
export const publicApiAllRecommendations = {
  openRecommendation: nobody,
  addRecommendation: nobody,
  removeRecommendation: nobody,
  loadMore: nobody,
  viewItemChange: nobody,
  viewBlockRecs: nobody,
  /** Tells of the list whenever it changes. */
  subscribeToLoadState: (_moduleId: string, _resultMsg: string, _instanceId: string): Effects => none(),
  removeSubscribeLoadState: (_moduleId: string, _instanceId: string): Effects => none(),
};
