import type {Device} from '../device';

interface Options {
  preferredAssetRepresentationMode?: string;
}

/**
 * The customer's photos. If one of the chosen photos can't be read, the library returns none. Android converts photos to
 * JPEG, but describes the original files.
 */
export const createPhotoPicker = (device: Device) => ({
  launchImageLibraryAsync: ({preferredAssetRepresentationMode}: Options) => {
    const {app, files, isAndroid, photos} = device;
    const isDescribedAsJpeg = !isAndroid && preferredAssetRepresentationMode === 'compatible';
    const describe = (uri: string) => {
      const name = uri.split('/').at(-1)!;
      return isDescribedAsJpeg
        ? {uri, type: 'image', fileName: name.replace('.heic', '.jpg'), mimeType: 'image/jpeg'}
        : {uri, type: 'image', fileName: name, mimeType: 'image/heic'};
    };
    return app.promise((resolve, reject) => {
      if (photos?.every(uri => files.has(uri)) ?? true)
        resolve(app.data({canceled: !photos, assets: photos?.map(describe) ?? null}));
      else reject(app.error('Failed to read the picked image'));
    });
  },
});
