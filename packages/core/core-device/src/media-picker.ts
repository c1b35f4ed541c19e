import {launchImageLibraryAsync, type MediaType} from 'expo-image-picker';
import type {PickedMedia, PickMedia} from './native-packages.types';

const mediaTypes: Readonly<Record<PickMedia['mediaType'], MediaType[]>> = {
  photo: ['images'],
  video: ['videos'],
  mixed: ['images', 'videos'],
};

/** Calls back with what was chosen, with nothing when the customer changed their mind. */
export const pickMedia = async (
  {mediaType, selectionLimit}: PickMedia,
  onPicked: (media: readonly PickedMedia[]) => void,
): Promise<void> => {
  const {assets} = await launchImageLibraryAsync({
    mediaTypes: mediaTypes[mediaType],
    allowsMultipleSelection: selectionLimit !== 1,
    selectionLimit,
    // A third of the size, and nobody sees a difference.
    quality: 0.7,
  });
  onPicked(
    (assets ?? []).map(({uri, mimeType, fileName, fileSize}) => ({
      uri,
      type: mimeType,
      fileName: fileName ?? undefined,
      fileSize,
    })),
  );
};
