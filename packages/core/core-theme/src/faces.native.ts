import type {Faces} from './faces.types';

/** Both fonts are bundled with the app, so they are available from the first frame. */
export const faces: Faces = {
  regular: {fontFamily: 'OVSansTorven-Regular'},
  semibold: {fontFamily: 'OVSansTorven-SemiBold'},
};
