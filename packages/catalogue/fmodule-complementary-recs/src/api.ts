import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import type {ComplementaryRecsFlags, RecsData} from './ids';
import {complementaryRecs} from './ids';
import {msgs} from './messages';

export const publicComplementaryRecsApi = {
  spawn: (resultMsg: AnswerType<SpawnAnswer<RecsData>>, flags: ComplementaryRecsFlags) =>
    complementaryRecs.start({flags, resultMsg, extra: flags.recsData}),
  /** When the block is ready for the list, it sends `resultMsg` with the payload of a started module. */
  setRecsData: (data: RecsData, instanceId: string, resultMsg: string) =>
    complementaryRecs.send(msgs.setRecsData({data, resultMsg}), instanceId),
  setStopTaxonId: (taxonId: RecsData['taxonId'], instanceId: string) =>
    complementaryRecs.send(msgs.setStopTaxonId(taxonId), instanceId),
  dispose: (instanceId: string) => complementaryRecs.send(msgs.dispose(), instanceId),
};
