import {NativePackagesPlatform, readMedia} from '@lmco/core-device';
import {regEffect} from '@lmco/core-runtime';
import {effects, msgs} from './messages';

regEffect(effects.pickPhotos, ({data: {count}}, dispatch) =>
  NativePackagesPlatform.mediaPickerModule?.module.pick({mediaType: 'photo', selectionLimit: count}, media =>
    dispatch(msgs.photosPicked(media)),
  ),
);

regEffect(effects.readPhoto, ({data: {id, uri}}, dispatch) =>
  readMedia(uri).then(
    content => dispatch(msgs.photoRead({id, content})),
    () => dispatch(msgs.photoUnreadable(id)),
  ),
);
