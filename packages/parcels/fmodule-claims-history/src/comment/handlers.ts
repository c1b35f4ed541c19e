import {NativePackagesPlatform} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {createSchemaStorage} from '@lmco/core-storage';
import {UNSENT_KEY} from './ids';
import {effects, msgs} from './messages';
import type {Draft} from './state';
import {DraftSchema} from './state';

const getPicker = () => NativePackagesPlatform.mediaPickerModule?.module;

regEffect(effects.pickPhotos, ({data: {count}}, dispatch) =>
  getPicker()
    ?.pick({mediaType: 'photo', selectionLimit: count}, media => dispatch(msgs.photosPicked(media)))
    .catch(() => dispatch(msgs.pickingFailed())),
);

regEffect(effects.readPhoto, ({data: {id, uri}}, dispatch) =>
  getPicker()
    ?.read(uri)
    .then(
      content => dispatch(msgs.photoRead({id, content})),
      () => dispatch(msgs.photoUnreadable(id)),
    ),
);

const unsentStorage = createSchemaStorage({storageKey: UNSENT_KEY, schema: z.array(DraftSchema)});
let last: Promise<unknown> = Promise.resolve();

/** Applies the changes one after another, because a lost connection makes several comments fail at once. */
const updateUnsent = (change: (drafts: readonly Draft[]) => Draft[]): void => {
  last = last.then(async () => unsentStorage.save(change((await unsentStorage.load()) ?? [])));
};

regEffect(effects.saveUnsent, ({data: draft}) => updateUnsent(drafts => [...drafts, draft]));

regEffect(effects.restoreUnsent, ({data: claimId}, dispatch) =>
  updateUnsent(drafts => {
    const own = drafts.findLast(draft => draft.claimId === claimId);
    if (own) dispatch(msgs.draftFound(own));
    return drafts.filter(draft => draft.claimId !== claimId);
  }),
);
