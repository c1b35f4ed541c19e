import {NativePackagesPlatform} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import {effects, msgs} from './messages';

const getPicker = () => NativePackagesPlatform.mediaPickerModule?.module;

regEffect(effects.pickPhotos, ({data: {count}}, dispatch) =>
  getPicker()?.pick({mediaType: 'photo', selectionLimit: count}, media => dispatch(msgs.photosPicked(media))),
);

regEffect(effects.readPhoto, ({data: {id, uri}}, dispatch) =>
  getPicker()
    ?.read(uri)
    .then(
      content => dispatch(msgs.photoRead({id, content})),
      () => dispatch(msgs.photoUnreadable(id)),
    ),
);
